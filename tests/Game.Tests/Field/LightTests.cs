using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Field;

public sealed class LightTests : IDisposable
{
    const int Cave = 3, Meadow = 1;

    readonly TestField _field = new(Maps.Draw(90, 90, 128));
    readonly PostEffectLight _light;
    readonly Camera _camera;

    public LightTests()
    {
        var root = Engine.Current.Tree.Persistent;
        root.Add<ShaderBinderManager>();
        var tables = root.Add<LoadDataManager>();
        tables.Light_Create(2);
        AddLamp(0, 30, 40, LIGHT_TRACKING_NONE);
        AddLamp(1, 0, 0, LIGHT_TRACKING_PLAYER_HAND);

        _light = SceneObject.Make(null, "camera", o => { o.Add<Camera>(); o.Add<PostEffectLight>(); }).Get<PostEffectLight>()!;
        _camera = _light.Get<Camera>()!;
        _light.Load(Cave);

        void AddLamp(int row, int x, int y, int tracking) =>
            (tables.m_light_i[row, LIGHT_I_ID], tables.m_light_i[row, LIGHT_I_MAP], tables.m_light_i[row, LIGHT_I_POS_X],
                tables.m_light_i[row, LIGHT_I_POS_Y], tables.m_light_i[row, LIGHT_I_TRACKING], tables.m_light_i[row, LIGHT_I_RANGE]) =
            (row + 1, Cave, x, y, tracking, 200);
    }

    public void Dispose() => _field.Dispose();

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
    public void Shadows_point_away_from_a_lamp()
    {
        _light.Light_SetRange(2, 0);
        _field.Put(34, 40);
        _camera.Object.Position = new Vector3(_field.Place, -10);
        _field.Walk(Vector2.Zero, 1);
        var shadow = Engine.Current.Picture.Passes[0].Batches.Single(batch => batch.Material?.Shader == GameShaders.All[(int)ShaderBinderID.CharaShadow]);
        var corners = Engine.Current.Picture.Vertices.Slice(shadow.FirstVertex, 4).ToArray().Select(corner => corner.Position.X - _field.Place.X);
        Assert.Equal(0, corners.Min(), 0.02);
        Assert.InRange(corners.Max(), 0.3, 0.35);
    }

    [Fact]
    public void A_map_without_lamps_lies_in_daylight()
    {
        _light.Load(Meadow);
        Assert.Null(_camera.Post);
    }
}
