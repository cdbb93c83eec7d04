using System.Numerics;

namespace Engine2D.Tests.Objects;

public class PlaceTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_new_parent_changes_the_place_in_the_world_or_not_as_wanted(bool keep)
    {
        using var engine = new Engine();
        var ship = SceneObject.Make(null, "ship", o => (o.Position, o.Angle, o.Scale) = (new Vector3(10, 0, 1), 90, new Vector2(2)));
        var island = SceneObject.Make(null, "island", o => (o.Position, o.Angle) = (new Vector3(0, 5, 0), 180));
        var passenger = ship.Add("passenger");
        passenger.Position = new Vector3(3, 0, 0);
        Assert.Equal((10, 6, 1), Rounded(passenger.WorldPosition));

        passenger.SetParent(island, keep);

        Assert.Equal(keep ? (10, 6, 1) : (-3, 5, 0), Rounded(passenger.WorldPosition));
        Assert.Equal(keep ? (-10, -1, 1) : (3, 0, 0), Rounded(passenger.Position));
        Assert.Equal(keep ? -90 : 0, passenger.Angle, 1e-3);
        Assert.Equal(keep ? 2 : 1, passenger.Scale.X, 1e-4);
        Assert.Equal(0, ship.ChildCount);

        static (double, double, double) Rounded(Vector3 place) => (Math.Round(place.X, 3), Math.Round(place.Y, 3), Math.Round(place.Z, 3));
    }
}
