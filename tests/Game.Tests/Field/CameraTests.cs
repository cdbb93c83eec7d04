/*
 * Checks the camera that follows somebody over the map: how much it shows, where it stops at the
 * edges and how it moves. The constructor sets up a map object, a walker without any looks and a
 * camera that tracks him. PlaceAt puts the walker somewhere and moves the camera there at once,
 * while the test of gliding steps the engine instead. A chip is 0.24 units wide, and y grows
 * upwards, so places on the map have a negative y.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

public sealed class CameraTests : IDisposable
{
    readonly Engine _engine = new();
    readonly MoveCamera _camera;
    readonly SceneObject _walker;

    public CameraTests()
    {
        SceneObject.Make(null, "map", o => o.Add<FieldTileMap>());
        _walker = SceneObject.Make(null, "walker", _ => { });
        _camera = SceneObject.Make(null, "camera", o => o.Add<MoveCamera>(c => c.SetTrackingTarget(_walker))).Get<MoveCamera>()!;
        _camera.SetZoom(3.5f);
    }

    public void Dispose() => _engine.Dispose();

    Vector2 Place => _camera.Get<Camera>()!.Center;

    Vector2 PlaceAt(float x, float y)
    {
        _walker.Position = new Vector3(x, y, 0);
        // Jumps to the target without gliding, so the place can be read with no frame in between.
        _camera.SetTrackingPosition();
        return Place;
    }

    [Theory]
    [InlineData(1, 4.8f)]
    [InlineData(3.5f, 1.371429f)]
    [InlineData(4, 1.2f)]
    [InlineData(3.2f, 1.5f)]
    public void A_larger_zoom_shows_less(float zoom, float halfHeight)
    {
        _camera.SetZoom(zoom);
        // Half the height is 4.8 divided by the zoom, for example 4.8 / 3.2 = 1.5.
        Assert.Equal(halfHeight, _camera.Get<Camera>()!.Size, 5);
    }

    [Fact]
    public void The_view_never_leaves_the_map()
    {
        FieldTileMap.Instance.LoadMap(Maps.Draw(40, 30, 128));
        Assert.Equal(new Vector2(5, -4), PlaceAt(5, -4));
        // The map is 9.6 by 7.2 units. At zoom 3.5 the view reaches 2.438 to each side and 1.371
        // up and down, so the centre stops at 9.6 - 2.438 = 7.162 and at -7.2 + 1.371 = -5.829.
        Assert.Equal(0, Vector2.Distance(new Vector2(7.162f, -5.829f), PlaceAt(9.5f, -7.1f)), 1e-3);
        Assert.Equal(0, Vector2.Distance(new Vector2(2.438f, -1.371f), PlaceAt(0.1f, -0.1f)), 1e-3);
        // The camera still stands in the upper left corner, where a unit is 393.75 pixels: 1.32
        // units are 519.75 pixels from the left, and 0.48 units are 189 below the top of 1080.
        Assert.Equal(0, Vector2.Distance(new Vector2(519.75f, 891), _camera.Get<Camera>()!.ToScreen(new Vector2(1.32f, -0.48f))), 0.1);
    }

    [Fact]
    public void A_map_smaller_than_the_view_stands_in_its_middle()
    {
        FieldTileMap.Instance.LoadMap(Maps.Draw(16, 30, 128));
        // Sixteen chips are 3.84 units, less than the 4.876 in view, so x is fixed at half of
        // that. The height is large enough, and y follows as usual.
        Assert.Equal(0, Vector2.Distance(new Vector2(1.92f, -4), PlaceAt(3, -4)), 1e-5);
    }

    [Fact]
    public void It_glides_after_whoever_walks_and_comes_to_rest_on_him()
    {
        FieldTileMap.Instance.LoadMap(Maps.Draw(40, 30, 128));
        PlaceAt(4, -4);
        _walker.Position = new Vector3(5, -4, 0);
        var way = new List<float>();
        for (var i = 0; i < 60; i++)
        {
            _engine.Step(1 / 60.0);
            way.Add(Place.X);
        }
        // The first frame moves the camera, but only by a small part of the way.
        Assert.InRange(way[0], 4.001f, 4.1f);
        // A sorted copy equals the list only if the camera never swings back.
        Assert.Equal(way.Order(), way);
        Assert.Equal(5, way[^1], 3);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(1, -1)]
    public void Whoever_it_follows_does_not_tremble(float x, float y)
    {
        using var field = new TestField(Maps.Draw(90, 90, 128));
        var camera = SceneObject.Make(null, "camera", o => o.Add<MoveCamera>(c => c.SetTrackingTarget(field.Leader.Object))).Get<MoveCamera>()!;
        camera.SetZoom(3.5f);
        field.Put(30, 40);
        camera.SetTrackingPosition();
        // Gives the camera time to reach its steady distance behind the leader; before that he
        // would shift on the screen.
        field.Walk(new Vector2(x, y), 120);
        var seen = new HashSet<Vector2>();
        for (var i = 0; i < 60; i++)
        {
            field.Walk(new Vector2(x, y), 1);
            // Rounded to whole pixels, the leader must stay on a single one for sixty frames. The
            // map has to be large enough for the whole walk, since a camera stopped at an edge
            // would let him move on.
            seen.Add(Vector2.Round(field.PixelOfLeader()));
        }
        Assert.Single(seen);
    }
}
