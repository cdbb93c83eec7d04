using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>Swings its box about the place where it starts, or lets its picture pulse, so that it is noticed.</summary>
public sealed class UtilUIAnim : Component
{
    public enum eAnim { None, Pingpong_X, Pingpong_Y, Pingpong_Alpha }

    /// <summary>How far a swing goes to either side.</summary>
    public const float Reach = ConstNames.UI_CURSOR_ANIM_DIS / 2;

    Vector2 _home;

    public eAnim m_anim { get; set; }

    /// <summary>Where everything that swings is just now.</summary>
    public static float Swing => Util.PingPong(Engine.Current.Time.Now * ConstNames.UI_CURSOR_ANIM_TIME_RATE, 2 * Reach) - Reach;

    protected override void Started() => _home = Object.Rect.AnchoredPosition;

    protected override void LateStep()
    {
        if (m_anim is eAnim.Pingpong_X or eAnim.Pingpong_Y)
            Object.Rect.AnchoredPosition = _home + Swing * (m_anim == eAnim.Pingpong_X ? Vector2.UnitX : Vector2.UnitY);
        else if (m_anim == eAnim.Pingpong_Alpha && Get<Graphic>() is { } picture)
            picture.SetAlpha(Util.PingPong(Engine.Current.Time.Now * ConstNames.UI_UTIL_FADE_TIME, 1));
    }
}
