using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>
/// Makes a map dark and lights it with up to five lights, which stand on a chip or go with the leader, the leader's hand or the camera.
/// Every character throws one shadow for each. It lies on the persistent root, so what scripts have changed outlasts a battle.
/// </summary>
public sealed class PostEffectLight : Renderer
{
    public const int LIGHT_LENGTH = 5;

    /// <summary>Under all characters.</summary>
    const int ShadowOrder = -30100;

    /// <summary>
    /// Beside the light a shadow has this size; it is flattened by <see cref="ShadowFlatness"/> and grows with the distance.
    /// </summary>
    const float ShadowLength = 0.16f, ShadowWidth = 0.27f, ShadowFlatness = 0.48f;

    /// <summary>From a character's position: the point whose direction from the light counts, and where the shadow begins.</summary>
    static readonly Vector2 m_root_offset = new(0, 0.12f), m_shadow_offset = new(0, 0.11f);

    static readonly string[] LightPos = Names("_LightPos_"), LightRange = Names("_LightRange_"), LightCount = Names("_COUNT_LIGHT_");

    /// <param name="m_tracking_offset">Of a fixed light, its position.</param>
    readonly record struct cLightData(int m_id, int m_tracking_type, Vector2 m_tracking_offset, float m_range);

    readonly List<cLightData> m_lights = [];
    readonly Vector2[] _places = new Vector2[LIGHT_LENGTH];
    Material m_mat = null!, _shadowMaterial = null!;
    Texture? m_shadow_sp_temp;
    Camera? m_cam;
    bool m_shadow_hide;

    /// <summary>The lights of the current map; null where it lies in daylight.</summary>
    public static PostEffectLight? Current => Engine.Current.Tree.Persistent.Get<PostEffectLight>().Live();

    /// <summary>Darkens a camera's image from now on. While there is no such camera, as in a battle, the lights rest.</summary>
    public void Light_TrackingTargetBind(Camera camera)
    {
        var materials = ShaderBinderManager.Instance;
        m_mat = materials.GetMaterial(ShaderBinderID.PostDarkness)!;
        _shadowMaterial = materials.GetMaterial(ShaderBinderID.CharaShadow)!;
        (m_cam, camera.Post) = (camera, m_mat);
        Light_UpdateShaderCompile();
    }

    public void Light_Reset() => m_lights.Clear();

    /// <summary>Adds a light; a sixth one is ignored.</summary>
    /// <param name="x">The chip of a fixed light; of a travelling one, its distance from what it follows.</param>
    /// <param name="range">In world units.</param>
    public void Light_Add(int id, int x, int y, float range, int trackingType)
    {
        var offset = Util_Game.ConvertGridToMapCoordinate(x, y, trackingType != LIGHT_TRACKING_NONE);
        if (m_lights.Count < LIGHT_LENGTH)
            m_lights.Add(new cLightData(id, trackingType, offset, range));
    }

    /// <summary>Does nothing when the map has no light of this id.</summary>
    public void Light_SetRange(int id, float range)
    {
        if (m_lights.FindIndex(light => light.m_id == id) is >= 0 and var at)
            m_lights[at] = m_lights[at] with { m_range = range };
    }

    public void Shadow_SetHide(bool hide) => m_shadow_hide = hide;

    protected override void Created()
    {
        (Layer, Order) = (SortingLayers.Default, ShadowOrder);
        m_shadow_sp_temp = Engine.Current.Assets.Get<Texture>("Texture/ImgEff/shadow");
    }

    protected override void Destroyed() => m_cam.Live()?.Post = null;

    protected override void Draw(Painter painter)
    {
        // The menu's camp has a camera of its own.
        if (m_cam.Live() is not { } camera || camera != Camera.Main)
            return;
        Light_Update(camera);
        if (m_shadow_hide)
            return;
        var people = CharacterManager.Instance;
        if (people.MainPlayer_GetCtrl() is { } leader)
            Cast(painter, leader.GetAnimController());
        for (var i = 0; i < people.Followers.Count; i++)
            Cast(painter, people.Followers[i].GetAnimController());
        for (var i = 0; i < people.People.Count; i++)
            Cast(painter, people.People[i].Anim_GetCtrl());
    }

    /// <summary>Tells the shader how many lights count: exactly one of its five switches is on.</summary>
    void Light_UpdateShaderCompile()
    {
        for (var i = 0; i < LIGHT_LENGTH; i++)
            m_mat.Set(LightCount[i], i + 1 == m_lights.Count);
    }

    void Light_Update(Camera camera)
    {
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl();
        for (var i = 0; i < m_lights.Count; i++)
        {
            _places[i] = m_lights[i].m_tracking_offset + m_lights[i].m_tracking_type switch
            {
                LIGHT_TRACKING_PLAYER => leader?.Place ?? default,
                LIGHT_TRACKING_PLAYER_HAND => leader?.GetHand() ?? default,
                LIGHT_TRACKING_CAMERA => camera.Center,
                _ => default,
            };
            m_mat.Set(LightPos[i], camera.ToScreen(_places[i]));
            m_mat.Set(LightRange[i], m_lights[i].m_range * camera.PixelsPerUnit);
        }
    }

    /// <summary>One shadow for each light, pointing away from it, and longer the farther off the light is.</summary>
    void Cast(Painter painter, Chara_GraphicInterface character)
    {
        if (!character.StandsOnGround || m_shadow_sp_temp is not { } picture)
            return;
        var root = character.Object.WorldPosition.AsVector2();
        var area = new Rect(0, -ShadowWidth / 2, ShadowLength, ShadowWidth);
        for (var i = 0; i < m_lights.Count; i++)
        {
            var way = root + m_root_offset - _places[i];
            var place = Matrix3x2.CreateScale(way.Length() * 0.5f + 1, ShadowFlatness)
                * Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(root + m_shadow_offset);
            if (painter.Sees(area, place))
                painter.Quad(picture, _shadowMaterial, place, area, new Rect(0, 0, 1, 1), Color.White);
        }
    }

    static string[] Names(string start) => [.. Enumerable.Range(1, LIGHT_LENGTH).Select(i => start + i)];
}
