using System.Numerics;
using Fernway.Effects;

namespace Fernway.Menus;

/// <summary>The shadows in the camp: each a dark spot with a streak that points away from the fire and flickers with it.</summary>
sealed class CampShadows
{
    /// <summary>The fire and the four things around it come first; the seats follow in the reverse order of their effects.</summary>
    const int EFF_SHADOW_HERO = 5, EFF_SHADOW_LENGTH = 9;

    const float m_m_shadow_frequency_rate = 10, m_shadow_noise_rate = 0.05f;

    /// <summary>The light, seen from the foot of the fire.</summary>
    static readonly Vector2 m_light_add_pos = new(0, 0.1f);

    /// <summary>The fire, the pack, the stump, the bedroll and the kettle, where the camp's animation draws them.</summary>
    static readonly (Vector2 Place, Vector2 Spot, Vector2 Streak)[] Things =
    [
        (new(0, -0.04f), new(2.6f, 1.6f), new(0.08f, 0.3f)),
        (new(1.5f, 0.2f), new(1.4f, 1.2f), new(0.26f, 0.1f)),
        (new(-1.5f, 0.2f), new(1.4f, 1.2f), new(0.26f, 0.1f)),
        (new(-0.5f, -0.5f), new(1.2f, 1.6f), new(0.14f, 0.14f)),
        (new(0.46f, -0.48f), new(1.2f, 1.2f), new(0.16f, 0.11f)),
    ];

    readonly (SceneObject Streak, Vector2 Scale, float Seed)[] m_eff_shadows = new (SceneObject, Vector2, float)[EFF_SHADOW_LENGTH];

    /// <param name="space">Lies at the foot of the fire.</param>
    /// <param name="effects">The places of the camp's effects in it.</param>
    public CampShadows(SceneObject space, Vector2[] effects)
    {
        var assets = Engine.Current.Assets;
        var spot = assets.Get<Texture>("Texture/drop_shadow") is { } round ? new Sprite(round) : null;
        var streak = assets.Get<Texture>("Texture/ImgEff/shadow") is { } dark ? new Sprite(dark, pivot: new Vector2(0, 0.5f)) : null;
        var material = ShaderBinderManager.Instance.GetMaterial(ShaderBinderID.CharaShadow);
        for (var i = 0; i < EFF_SHADOW_LENGTH; i++)
        {
            var (place, spotScale, scale) = i < EFF_SHADOW_HERO
                ? Things[i]
                : (effects[EFF_SHADOW_LENGTH - i] + new Vector2(0, 0.03f), new Vector2(1.2f, 3), new Vector2(0.36f, 0.1f));
            var away = place - m_light_add_pos;
            var shadow = space.Add($"shadows_{i}");
            (shadow.Position, shadow.Angle) = (new Vector3(place, 0), float.RadiansToDegrees(MathF.Atan2(away.Y, away.X)));

            var point = shadow.Add("point");
            (point.Scale, point.Angle) = (spotScale, 90);
            point.Add(new SpriteRenderer { Sprite = spot, Order = 1, Color = new Color(0.2f, 0.2f, 0.2f) });

            var cast = shadow.Add("shadow");
            cast.Scale = scale;
            cast.Add(new SpriteRenderer { Sprite = streak, Order = 2, Material = material, Color = Color.White.WithAlpha(0.6f) });
            m_eff_shadows[i] = (cast, scale, Engine.Current.Random.Range(0f, 100f));
        }
    }

    /// <param name="effect">One of the camp's four seats.</param>
    public void ShowSeat(int effect, bool taken) => m_eff_shadows[EFF_SHADOW_LENGTH - effect].Streak.Parent!.Active = taken;

    public void Flicker()
    {
        var time = (float)(Engine.Current.Time.Now * m_m_shadow_frequency_rate);
        foreach (var (streak, scale, seed) in m_eff_shadows)
            streak.Scale = scale + new Vector2((Noise.At(time, seed) - 0.5f) * m_shadow_noise_rate);
    }
}
