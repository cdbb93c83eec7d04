/*
 * Checks the lights of the field through what reaches the shader and the picture. The constructor
 * puts lamp 1 on a fixed chip and lamp 2 in the leader's hand, then binds a camera. The tests walk
 * or add lamps and read the camera's post values or the drawn vertices.
 */
using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Field;

public sealed class LightTests : IDisposable
{
    readonly TestField _field = new(Maps.Draw(90, 90, 128));
    readonly PostEffectLight _light;
    readonly Camera _camera;

    public LightTests()
    {
        var root = Engine.Current.Tree.Persistent;
        root.Add<ShaderBinderManager>();
        _camera = SceneObject.Make(null, "camera", o => o.Add<Camera>()).Get<Camera>()!;
        _light = root.Add<PostEffectLight>();
        _light.Light_Add(1, 30, 40, range: 0.5f, LIGHT_TRACKING_NONE);
        _light.Light_Add(2, 0, 0, range: 2, LIGHT_TRACKING_PLAYER_HAND);
        _light.Light_TrackingTargetBind(_camera);
    }

    public void Dispose() => _field.Dispose();

    /// <summary>
    /// The shader holds the lamp's place in the camera's terms, so it is turned back into world
    /// units to compare with the map.
    /// </summary>
    Vector2 Lamp(int number) => _camera.ToWorld(_camera.Post!.Get($"_LightPos_{number}") is var at ? new Vector2(at.X, at.Y) : default);

    [Fact]
    public void One_lamp_stays_and_the_other_goes_with_the_leader()
    {
        _field.Put(34, 40);
        _field.Walk(Vector2.UnitX, 30);
        _field.Walk(Vector2.Zero, 60);
        Assert.Equal(0, Vector2.Distance(Util_Game.ConvertGridToMapCoordinate(30, 40), Lamp(1)), 1e-3);
        Assert.Equal(0, Vector2.Distance(_field.Place + new Vector2(0.2f, 0.12f), Lamp(2)), 1e-3);
    }

    [Fact]
    public void Each_light_casts_a_shadow_away_from_it_however_far_it_is()
    {
        _field.Put(34, 40);
        _camera.Object.Position = new Vector3(_field.Place, -10);
        _field.Walk(Vector2.Zero, 1);
        var picture = Engine.Current.Picture;
        var shadows = picture.Passes[0].Batches.Single(batch => batch.Material?.Shader == GameShaders.All[(int)ShaderBinderID.CharaShadow]);
        // With two lamps, a caster needs a quad for each of them, so the count is even.
        Assert.Equal(0, shadows.Quads % 2);
        var along = picture.Vertices[shadows.FirstVertex + 1].Position - picture.Vertices[shadows.FirstVertex].Position;
        // The edge between the first two vertices gives the shadow's direction and length; 7.125
        // degrees is a slope of 1 in 8.
        Assert.Equal(7.125, float.RadiansToDegrees(MathF.Atan2(along.Y, along.X)), 0.01);
        Assert.Equal(0.16 * 1.4837, along.Length(), 0.001);
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(4, 5)]
    public void One_switch_tells_the_number_of_lights(int more, int count)
    {
        for (var i = 0; i < more; i++)
            _light.Light_Add(3 + i, 0, 0, range: 1, LIGHT_TRACKING_CAMERA);
        _light.Light_TrackingTargetBind(_camera);
        // The constructor's two lamps count too: 2 + 1 sets switch 3, while 2 + 4 would be 6 and
        // stays at 5.
        Assert.Equal([count], Enumerable.Range(1, 5).Where(n => _camera.Post!.Get($"_COUNT_LIGHT_{n}").X == 1));
    }
}
