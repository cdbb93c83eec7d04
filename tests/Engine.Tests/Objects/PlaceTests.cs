/*
 * Tests that positions, angles and scales convert between parents and the world, by handing a
 * place from a child of one turned parent to a child of another.
 */
using System.Numerics;

namespace Engine2D.Tests.Objects;

public class PlaceTests
{
    [Fact]
    public void A_place_in_the_world_is_the_same_one_below_any_parent()
    {
        using var engine = new Engine();
        var ship = SceneObject.Make(null, "ship", o => (o.Position, o.Angle, o.Scale) = (new Vector3(10, 0, 1), 90, new Vector2(2)));
        var island = SceneObject.Make(null, "island", o => (o.Position, o.Angle) = (new Vector3(0, 5, 0), 180));
        var passenger = ship.Add("passenger");
        passenger.Position = new Vector3(3, 0, 0);
        // (3, 0) doubled is (6, 0), turned by 90 degrees (0, 6), and moved by the ship (10, 6).
        Assert.Equal((10, 6, 1), Rounded(passenger.WorldPosition));

        var swimmer = island.Add("swimmer");
        swimmer.WorldPlace = passenger.WorldPlace;

        Assert.Equal((10, 6, 1), Rounded(swimmer.WorldPosition));
        // Seen from the island the place is (10, 6) - (0, 5) = (10, 1), and turning back by 180
        // degrees makes it (-10, -1). The angle is 90 - 180 = -90.
        Assert.Equal((-10, -1, 1), Rounded(swimmer.Position));
        Assert.Equal(-90, swimmer.Angle, 1e-3);
        Assert.Equal(2, swimmer.Scale.X, 1e-4);

        static (double, double, double) Rounded(Vector3 place) => (Math.Round(place.X, 3), Math.Round(place.Y, 3), Math.Round(place.Z, 3));
    }
}
