using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// Hit points as a bar. A loss is first seen as a pale part that melts away; what was broken off the maximum is dark at the right end.
/// </summary>
public sealed class HpGauge
{
    /// <summary>The gauge of a living fighter never looks empty, and that of a hurt one never looks full.</summary>
    const float HP_MIN_W = 9, HP_MAX_W = 14;
    const float Rim = 5;

    readonly BaseData _fighter;
    readonly UiRect _inner, m_hp_gauge, m_hp_gauge_dmg, m_hp_gauge_break;
    int m_hp_now_value;

    public HpGauge(UiRect frame, BaseData fighter)
    {
        _fighter = fighter;
        _inner = frame.Frame("gauge").Box("inner").Fill(Rim, Rim, Rim, Rim);
        m_hp_gauge_dmg = Part("lost", 0).Fill(new Color32(253, 225, 146));
        m_hp_gauge = Part("main", 0).Frame("gauge_hp");
        m_hp_gauge_break = Part("broken", 1).Fill(new Color32(88, 74, 106));
        Hp_SetNowValue(fighter.m_hp, fighter.m_hp, fighter.m_hp);
    }

    public int Hp_GetNowValue() => m_hp_now_value;

    /// <summary>Shows a value on the way from one to another.</summary>
    public void Hp_SetNowValue(int value, int from, int to)
    {
        m_hp_now_value = value;
        var max = _fighter.m_hp_max;
        SetWidth(m_hp_gauge, HP_GetWidth(_inner.Size.X, Rate(to < from ? to : value, max)));
        m_hp_gauge_dmg.AnchoredPosition = new(m_hp_gauge.Size.X, 0);
        SetWidth(m_hp_gauge_dmg, to < from ? _inner.Size.X * Rate(value - to, max) : 0);
        SetWidth(m_hp_gauge_break, HP_GetWidth(_inner.Size.X, Rate(_fighter.m_hp_break, max)));
    }

    /// <summary>As wide as a share of a gauge looks.</summary>
    public static float HP_GetWidth(float full, float rate) => rate switch
    {
        <= 0 => 0,
        >= 1 => full,
        _ => Math.Min(Math.Max(full * rate, HP_MIN_W), full - HP_MAX_W),
    };

    static float Rate(int value, int max) => max > 0 ? Math.Clamp((float)value / max, 0, 1) : 0;

    UiRect Part(string name, float side)
    {
        var part = _inner.Box(name);
        part.Pin(side, 0.5f).AnchorMin = new(side, 0);
        part.AnchorMax = new(side, 1);
        part.SizeDelta = default;
        return part;
    }

    static void SetWidth(UiRect part, float width)
    {
        part.SizeDelta = new(width, 0);
        part.Object.Active = width > 0;
    }
}
