using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <param name="ScaleRate">The flash ends at this rate, less 1, times its size.</param>
public sealed record ButtonFlashSetting(float FlashTime = 0.1f, float FadeTime = 0.1f, float ScaleTime = 0.1f, float ScaleRate = 1.2f);

/// <summary>A picture over the button lights up when it is pressed, burns down from white to black, and fades as it shrinks.</summary>
public sealed class ButtonFlashAnimation : ButtonPressAnimation
{
    Vector2 m_start_size;

    public ButtonFlashSetting AnimData { get; init; } = new();

    /// <summary>Seen only during the flash.</summary>
    public required Image TargetImage { get; init; }

    protected override float PressTime => AnimData.FlashTime;
    protected override float ReturnTime => Math.Max(AnimData.FadeTime, AnimData.ScaleTime);

    public override void Reset()
    {
        m_start_size = TargetImage.Object.Rect.Size;
        ShowRest();
    }

    protected override void Show(float pressed)
    {
        TargetImage.Object.Active = true;
        TargetImage.Color = Color.Lerp(Color.White, Color.Black, pressed);
    }

    protected override void ShowReturn(float seconds)
    {
        TargetImage.Color = Color.Black.WithAlpha(Util.Remaining(AnimData.FadeTime, seconds, AnimData.FadeTime));
        var left = Util.Remaining(AnimData.ScaleTime, seconds, AnimData.ScaleTime);
        TargetImage.Object.Rect.Size = m_start_size * float.Lerp(AnimData.ScaleRate - 1, 1, left);
    }

    protected override void ShowRest()
    {
        TargetImage.Object.Rect.Size = m_start_size;
        TargetImage.Object.Active = false;
    }
}
