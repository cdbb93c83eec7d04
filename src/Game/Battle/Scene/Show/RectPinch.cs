using System.Collections;
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Battle;

/// <summary>
/// Brings the scene nearer and shakes it, to give weight to a blow. What zooms lies in boxes of the screen's size; each of those lies in
/// another one, which shakes. Centre and shift are kept in pixels from the middle of the screen.
/// </summary>
public sealed class RectPinch : Component
{
    public const int PINCH_TARGET_KIND_SELECT = 0, PINCH_TARGET_KIND_CENTER = 1, PINCH_TARGET_KIND_CENTER_TOP = 2,
        PINCH_TARGET_KIND_CENTER_BOTTOM = 3, PINCH_TARGET_KIND_OFF = 4;

    Vector2 m_centerPosition, m_addPosition, m_prevAddPosition, m_AddTotalPosition, m_pinch_prevPos;
    float m_zoomRate = 1, m_prevZoomRate = 1;
    bool m_isAddPosition;
    int m_pinch_prevKind = -1;
    Routine? m_pinch_routine, m_shake_routine;

    public required BattleSceneObject Settings { get; init; }
    public required BattleSpeed Speed { get; init; }
    public required Camera Camera { get; init; }
    public required UiRect[] m_targets { get; init; }

    /// <summary>How far the zoom has come, by the progress of its time.</summary>
    public Curve ZoomCurve { get; init; } = new((0, 0), (0.25f, 0.44f), (0.5f, 0.75f), (0.75f, 0.94f), (1, 1));

    public void SetCenterPositionAtWorld(Vector2 point) => m_centerPosition = Camera.ToScreen(point) - Screen.Size / 2;
    public void SetCenterPositionAtView(Vector2 point) => m_centerPosition = (point - new Vector2(0.5f)) * Screen.Size;

    /// <summary>The shift to blend to, in fractions of the screen.</summary>
    public void SetAddPositionAtView(Vector2 shift) =>
        (m_prevAddPosition, m_addPosition, m_isAddPosition) = (m_addPosition, shift * Screen.Size, true);

    public void SetZoomRate(float rate) => (m_prevZoomRate, m_zoomRate) = (m_zoomRate, rate);
    public void ResetZoomRate() => m_prevZoomRate = m_zoomRate;

    /// <summary>Shows the way from the previous zoom and shift to the new ones.</summary>
    public void UpdatePinch(float rate)
    {
        var zoom = float.Lerp(m_prevZoomRate, m_zoomRate, Math.Clamp(ZoomCurve[rate], 0, 1));
        if (m_isAddPosition)
            m_AddTotalPosition = Vector2.Lerp(m_prevAddPosition, m_addPosition, Math.Clamp(rate, 0, 1));
        m_isAddPosition &= rate < 1;
        foreach (var target in m_targets)
        {
            target.Object.Scale = new Vector2(zoom);
            target.AnchoredPosition = m_centerPosition * (1 - zoom) + m_AddTotalPosition;
        }
    }

    /// <summary>An effect asks for a zoom, which replaces the running one. Levels outside the tables are ignored.</summary>
    public void Pinch_RequestProc(int level, int kind, Vector2 selfWorldPos)
    {
        if (kind != PINCH_TARGET_KIND_OFF && (level < 0 || level >= Settings.m_zoomValues.Length))
            return;
        m_pinch_routine?.Stop();
        m_pinch_routine = Run(Pinch_ProcAsync(level, kind, selfWorldPos));
    }

    /// <summary>One shake at a time. Levels outside the tables are ignored.</summary>
    public void Shake_Proc(int level)
    {
        if (level >= 0 && level < Settings.m_shakeLevels.Length && m_shake_routine is not { Running: true })
            m_shake_routine = Run(Shake_ProcAsync(level));
    }

    IEnumerator Pinch_ProcAsync(int level, int kind, Vector2 pos)
    {
        var back = kind == PINCH_TARGET_KIND_OFF;
        // A zoom goes back about the point at which it went in.
        (var about, pos) = back && m_pinch_prevKind != -1 ? (m_pinch_prevKind, m_pinch_prevPos) : (kind, pos);
        SetCenter(about, pos);
        (m_pinch_prevKind, m_pinch_prevPos) = (kind, pos);
        SetZoomRate(back ? 1 : Settings.m_zoomValues[level]);
        var seconds = (back ? Settings.m_zoomOffTime : Settings.m_zoomTimes[level]) * Speed.GetBtlSpeed();
        for (var zoom = TimedStep.Follow(seconds, UpdatePinch); zoom.MoveNext();)
            yield return null;
        if (!back)
            yield break;
        m_pinch_prevKind = -1;
        SetCenterPositionAtView(Settings.DefaultZoomCenterViewPort);
        ResetZoomRate();
    }

    void SetCenter(int kind, Vector2 pos)
    {
        if (kind == PINCH_TARGET_KIND_SELECT)
            SetCenterPositionAtWorld(pos);
        else if (kind is PINCH_TARGET_KIND_CENTER or PINCH_TARGET_KIND_OFF)
            SetCenterPositionAtView(new(0.5f, 0.5f));
        else if (kind is PINCH_TARGET_KIND_CENTER_TOP or PINCH_TARGET_KIND_CENTER_BOTTOM)
            SetCenterPositionAtView(new(0.5f, kind == PINCH_TARGET_KIND_CENTER_TOP ? 0.9f : 0.1f));
    }

    IEnumerator Shake_ProcAsync(int level) => TimedStep.Follow(Settings.m_shakeTimes[level] * Speed.GetBtlSpeed(), progress =>
    {
        var swing = Settings.m_shakeCurve.EvaluateRepeatCorrect(progress, Settings.m_shakeCurveRepeatScales[level]);
        var aside = progress < 1 ? Settings.m_shakeLevels[level] * swing : 0;
        foreach (var target in m_targets)
            target.Object.Parent!.Rect.At(aside, 0);
    });
}
