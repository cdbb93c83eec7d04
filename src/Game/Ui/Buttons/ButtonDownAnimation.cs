/*
 * Supplies the times and the sinking movement for the press sequence that the base class runs.
 */
using System.Numerics;

namespace Fernway.Ui;

public sealed record ButtonDownSetting(float DownTime = 0.1f, float UpTime = 0.1f, float DownDistance = 50);

/// <summary>Sinks when pressed and comes up again.</summary>
public sealed class ButtonDownAnimation : ButtonPressAnimation
{
    Vector2 m_start_pos;

    public ButtonDownSetting AnimData { get; set; } = new();

    protected override float PressTime => AnimData.DownTime;
    protected override float ReturnTime => AnimData.UpTime;
    protected override bool RestsBeforeTelling => false;

    /// <summary>
    /// Show measures from this position, so a stale one would pull a moved button back at its next
    /// press.
    /// </summary>
    public override void Reset() => m_start_pos = Object.Rect.AnchoredPosition;

    protected override void Show(float pressed) =>
        Object.Rect.AnchoredPosition = m_start_pos - new Vector2(0, AnimData.DownDistance * pressed);
}
