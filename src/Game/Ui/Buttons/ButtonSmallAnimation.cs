/*
 * Shrinks a button by blending its scale between the one that Reset noted, which must be there
 * before Show runs, and MinScale.
 */
using System.Numerics;

namespace Fernway.Ui;

public sealed record ButtonSmallSetting(float SmallTime = 0.1f, float ReverseTime = 0.1f, float MinScale = 0.8f);

/// <summary>Shrinks when pressed and grows back.</summary>
public sealed class ButtonSmallAnimation : ButtonPressAnimation
{
    Vector2 m_start_scale;

    public ButtonSmallSetting AnimData { get; init; } = new();

    protected override float PressTime => AnimData.SmallTime;
    protected override float ReturnTime => AnimData.ReverseTime;

    public override void Reset() => m_start_scale = Object.Scale;

    /// <summary>
    /// MinScale is a scale of its own, not a factor: from a start of 2, half a press gives 1.4.
    /// </summary>
    protected override void Show(float pressed) => Object.Scale = Vector2.Lerp(m_start_scale, new Vector2(AnimData.MinScale), pressed);
}
