using Fernway.Frame;

namespace Fernway.Ui;

public sealed record ButtonSelectColorSetting
{
    public Color DefaultColor { get; init; } = Color.White;
    public Color ChangeColor { get; init; } = Color.White;
    public float ShowTime { get; init; } = 0.2f;
    public float HideTime { get; init; } = 0.2f;
    public float ExtendWidth { get; init; } = 1086;

    /// <summary>The button keeps its width, and so tells its press at once.</summary>
    public bool ExtendCancel { get; init; }
}

/// <summary>Changes a colour at once and widens, until another one of its group is chosen. The press is told when it is wide.</summary>
public sealed class ButtonSelectColorAnimation : ButtonGroupAnimation
{
    float InitWidth;

    public ButtonSelectColorSetting AnimData { get; init; } = new();
    public required Graphic ColorChangeTarget { get; init; }

    float ExtendWidth => AnimData.ExtendCancel ? InitWidth : AnimData.ExtendWidth;

    protected override float PushTime => ExtendWidth == InitWidth ? 0 : AnimData.ShowTime;
    protected override float PullTime => AnimData.HideTime;

    /// <summary>Shows the button as chosen at once, without a press.</summary>
    public void RequestStatePush() => Push(atOnce: true);

    protected override void Press()
    {
        PlaySE();
        PushAndTell();
    }

    protected override void Started()
    {
        InitWidth = Object.Rect.SizeDelta.X;
        base.Started();
    }

    protected override void Show(float pushed)
    {
        ColorChangeTarget.Color = IsPushed ? AnimData.ChangeColor : AnimData.DefaultColor;
        Object.Rect.SetSizeDeltaW(float.Lerp(InitWidth, ExtendWidth, pushed));
    }
}
