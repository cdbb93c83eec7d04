using System.Numerics;

namespace Fernway.Ui;

public sealed record ButtonExtendSetting(float ExtendScale = 1.2f, float ExtendTime = 0.1f, float ReduceTime = 0.1f);

/// <summary>Grows about its middle when pressed and shrinks back.</summary>
public sealed class ButtonExtendAnimation : ButtonPressAnimation, IButtonAnimation
{
    Vector2 m_start_scale, m_start_pivot;

    public ButtonExtendSetting AnimData { get; set; } = new();

    protected override float PressTime => AnimData.ExtendTime;
    protected override float ReturnTime => AnimData.ReduceTime;

    public Image GetImageComponent() => Get<Image>()!;

    public override void Reset() => (m_start_scale, m_start_pivot) = (Object.Scale, Object.Rect.Pivot);

    protected override void Show(float pressed)
    {
        // A changed pivot keeps the place only at the scale at which it changes.
        Object.Scale = m_start_scale;
        Object.Rect.MovePivot(pressed > 0 ? new Vector2(0.5f) : m_start_pivot);
        Object.Scale = Vector2.Lerp(m_start_scale, new Vector2(AnimData.ExtendScale), pressed);
    }
}
