using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>
/// Makes a map dark, and lights it with up to five lamps: some stand in their place, others go with the leader, his hand or the camera.
/// Everybody near one throws a shadow.
/// </summary>
public sealed class PostEffectLight : Renderer
{
    const int LIGHT_LENGTH = 5;

    /// <summary>On the ground, over all that lies there.</summary>
    const int ShadowOrder = 1001;

    const float ShadowLength = 0.22f, ShadowWidth = 0.13f, ShadowStrength = 0.5f;

    /// <summary>Where the drawing of somebody touches the ground, from his own point.</summary>
    static readonly Vector2 Feet = new(0, 0.11f);

    static readonly string[] LightPos = Names("_LightPos_"), LightRange = Names("_LightRange_");

    readonly record struct cLightData(int Id, int Tracking, Vector2 Offset, float Range);

    readonly List<cLightData> m_lights = [];
    readonly Vector2[] _places = new Vector2[LIGHT_LENGTH];
    Material _night = null!, _shadow = null!;

    /// <summary>Nobody throws shadows until this is off again.</summary>
    public bool m_shadow_hide { get; set; }

    /// <summary>Takes the lamps of a map. One without any lies in daylight.</summary>
    public void Load(int map)
    {
        var tables = LoadDataManager.Instance;
        m_lights.Clear();
        foreach (var row in tables.Light_GetRows(map).Take(LIGHT_LENGTH))
        {
            var (x, y, tracking) = (tables.m_light_i[row, LIGHT_I_POS_X], tables.m_light_i[row, LIGHT_I_POS_Y], tables.m_light_i[row, LIGHT_I_TRACKING]);
            m_lights.Add(new cLightData(
                tables.m_light_i[row, LIGHT_I_ID], tracking,
                Util_Game.ConvertGridToMapCoordinate(x, y, _center_cancel: tracking != LIGHT_TRACKING_NONE),
                tables.m_light_i[row, LIGHT_I_RANGE] / 100f));
        }
        Get<Camera>()!.Post = m_lights.Count > 0 ? _night : null;
        m_shadow_hide = false;
    }

    /// <summary>How far a lamp reaches, in world units. Nothing when the map has no such lamp.</summary>
    public void Light_SetRange(int id, float range)
    {
        var at = m_lights.FindIndex(light => light.Id == id);
        if (at >= 0)
            m_lights[at] = m_lights[at] with { Range = range };
    }

    protected override void Created()
    {
        (Layer, Order) = (SortingLayers.MapUnder, ShadowOrder);
        _night = ShaderBinderManager.Instance.GetMaterial(ShaderBinderID.PostDarkness)!;
        _shadow = ShaderBinderManager.Instance.GetMaterial(ShaderBinderID.CharaShadow)!;
    }

    protected override void Draw(Painter painter)
    {
        if (m_lights.Count == 0)
            return;
        var camera = Get<Camera>()!;
        for (var i = 0; i < LIGHT_LENGTH; i++)
        {
            var range = 0f;
            if (i < m_lights.Count)
            {
                _places[i] = PlaceOf(m_lights[i]);
                range = m_lights[i].Range * Flicker(i);
                _night.Set(LightPos[i], camera.ToScreen(_places[i]));
            }
            _night.Set(LightRange[i], range * camera.PixelsPerUnit);
        }
        if (m_shadow_hide)
            return;
        var people = CharacterManager.Instance;
        if (people.Leader.Live() is { } leader)
            Cast(painter, leader.Graphic);
        for (var i = 0; i < people.Followers.Count; i++)
            Cast(painter, people.Followers[i].Graphic);
        for (var i = 0; i < people.People.Count; i++)
            Cast(painter, people.People[i].Graphic);
    }

    /// <summary>Each flame has its own unrest.</summary>
    static float Flicker(int light)
    {
        var time = (float)(Engine.Current.Time.Now % 1000);
        return 1 + 0.012f * (MathF.Sin(time * 7 + light * 2) + MathF.Sin(time * 11.3f + light * 6));
    }

    Vector2 PlaceOf(cLightData light) => light.Offset + light.Tracking switch
    {
        LIGHT_TRACKING_PLAYER => CharacterManager.Instance.Leader?.Place ?? default,
        LIGHT_TRACKING_PLAYER_HAND => CharacterManager.Instance.Leader?.Hand ?? default,
        LIGHT_TRACKING_CAMERA => Get<Camera>()!.Center,
        _ => default,
    };

    /// <summary>One shadow for each lamp that reaches him, away from it: longer and fainter, the farther off it is.</summary>
    void Cast(Painter painter, Chara_Xml somebody)
    {
        if (!somebody.StandsOnGround)
            return;
        var feet = somebody.Object.WorldPosition.AsVector2() + Feet;
        for (var i = 0; i < m_lights.Count; i++)
        {
            var way = feet - _places[i];
            var distance = way.Length();
            var strength = ShadowStrength * (1 - distance / m_lights[i].Range);
            if (strength <= 0)
                continue;
            var place = Matrix3x2.CreateScale(distance * 0.5f + 1, 1)
                * Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(feet);
            var area = new Rect(0, -ShadowWidth / 2, ShadowLength, ShadowWidth);
            painter.Quad(Texture.White, _shadow, place, area, new Rect(0, 0, 1, 1), Color.Black.WithAlpha(strength));
        }
    }

    static string[] Names(string start) => [.. Enumerable.Range(1, LIGHT_LENGTH).Select(i => start + i)];
}
