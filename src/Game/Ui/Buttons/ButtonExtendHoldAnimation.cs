using System.Numerics;

namespace Fernway.Ui;

public sealed record ButtonExtendHoldSetting(float ExtendTime = 0.2f, float ReduceTime = 0.2f, float ExtendScale = 1.2f);

/// <summary>Grows when pressed and stays so until another one of its group is chosen. The press is told when it has grown.</summary>
public sealed class ButtonExtendHoldAnimation : ButtonGroupAnimation
{
    Vector2 InitScale;

    public ButtonExtendHoldSetting AnimData { get; init; } = new();

    protected override float PushTime => AnimData.ExtendTime;
    protected override float PullTime => AnimData.ReduceTime;

    /// <summary>Shows the button as chosen, without a press.</summary>
    public void RequestStatePush(bool animCancel)
    {
        Push(atOnce: true);
        MoveGuide(animCancel);
    }

    protected override void Press()
    {
        PlaySE();
        PushAndTell();
        MoveGuide(false);
    }

    protected override void Started()
    {
        InitScale = Object.Scale;
        base.Started();
    }

    protected override void Show(float pushed) => Object.Scale = Vector2.Lerp(InitScale, new Vector2(AnimData.ExtendScale), pushed);
}
