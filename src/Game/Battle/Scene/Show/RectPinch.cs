using System.Collections;
using System.Numerics;

namespace Fernway.Battle;

/// <summary>
/// Brings the scene nearer and shakes it, to give weight to a blow. What zooms lies in boxes of the screen's size; each of those lies in
/// another one, which shakes.
/// </summary>
public sealed class RectPinch : Component
{
    const int PINCH_TARGET_KIND_SELECT = 0, PINCH_TARGET_KIND_CENTER = 1, PINCH_TARGET_KIND_CENTER_TOP = 2,
        PINCH_TARGET_KIND_CENTER_BOTTOM = 3;

    Vector2 _center, _shift, _shiftBefore;
    float _zoom = 1, _zoomBefore = 1;
    Routine? m_pinch_routine, m_shake_routine;

    public required BattleSceneObject Settings { get; init; }
    public required BattleSpeed Speed { get; init; }
    public required UiRect[] m_targets { get; init; }

    /// <summary>From where the view is to a new zoom about a point, in pixels from the middle of the screen.</summary>
    public void Aim(Vector2? center = null, float? zoom = null, Vector2? shift = null)
    {
        _center = center ?? _center;
        (_zoomBefore, _zoom) = (_zoom, zoom ?? _zoom);
        (_shiftBefore, _shift) = (_shift, shift ?? _shift);
    }

    /// <summary>Shows the way to where it was aimed.</summary>
    public void UpdatePinch(float rate)
    {
        var zoom = float.Lerp(_zoomBefore, _zoom, rate);
        var shift = Vector2.Lerp(_shiftBefore, _shift, rate);
        foreach (var target in m_targets)
        {
            target.Object.Scale = new Vector2(zoom);
            target.AnchoredPosition = _center * (1 - zoom) + shift;
        }
    }

    /// <summary>An effect asks for a zoom: onto itself, or onto a part of the screen.</summary>
    public void ZoomOn(int level, int kind, Vector2 self)
    {
        if (level < 0 || level >= Settings.m_zoomValues.Length)
            return;
        Vector2? center = kind switch
        {
            PINCH_TARGET_KIND_SELECT => self,
            PINCH_TARGET_KIND_CENTER => Vector2.Zero,
            PINCH_TARGET_KIND_CENTER_TOP => new Vector2(0, Screen.Height * 0.4f),
            PINCH_TARGET_KIND_CENTER_BOTTOM => new Vector2(0, Screen.Height * -0.4f),
            _ => null,
        };
        Zoom(center, Settings.m_zoomValues[level], Settings.m_zoomTimes[level]);
    }

    /// <summary>Back to normal, about the point at which it zoomed in.</summary>
    public void ZoomOff() => Zoom(null, 1, Settings.m_zoomOffTime);

    /// <summary>One shake at a time. Levels that there are not shake nothing.</summary>
    public void Shake_Proc(int level)
    {
        if (level >= 0 && level < Settings.m_shakeLevels.Length && m_shake_routine is not { Running: true })
            m_shake_routine = Run(Shake(level));
    }

    void Zoom(Vector2? center, float zoom, float time)
    {
        m_pinch_routine?.Stop();
        Aim(center, zoom);
        m_pinch_routine = Run(Follow(time * Speed.GetBtlSpeed(), UpdatePinch));
    }

    IEnumerator Shake(int level) => Follow(Settings.m_shakeTimes[level] * Speed.GetBtlSpeed(), rate =>
    {
        foreach (var target in m_targets)
            target.Object.Parent!.Rect.AnchoredPosition = new Vector2(Settings.m_shakeLevels[level] * Settings.m_shakeCurve[rate], 0);
    });

    static IEnumerator Follow(float seconds, Action<float> show)
    {
        var time = Engine.Current.Time;
        for (var end = time.Now + seconds; time.Now < end;)
        {
            show(1 - Util.Remaining(end, time.Now, seconds));
            yield return null;
        }
        show(1);
    }
}
