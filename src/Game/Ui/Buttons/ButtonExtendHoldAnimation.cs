using System.Numerics;

namespace Fernway.Ui;

public sealed record ButtonExtendHoldSetting(float ExtendTime = 0.2f, float ReduceTime = 0.2f, float ExtendScale = 1.2f);

/// <summary>Grows when pressed and stays so until another one of its group is chosen. The press is told when it has grown.</summary>
public sealed class ButtonExtendHoldAnimation : ButtonGroupAnimation
{
    Vector2 InitScale;
    bool _pressed;

    public ButtonExtendHoldSetting AnimData { get; init; } = new();

    protected override float PushTime => AnimData.ExtendTime;
    protected override float PullTime => AnimData.ReduceTime;

    public override void ButtonProc()
    {
        if (SelfEvent == null)
            return;
        PlaySE();
        _pressed = true;
        Push();
        MoveGuide(false);
    }

    /// <summary>Shows the button as chosen, without a press.</summary>
    public void RequestStatePush(bool _anim_cancel)
    {
        if (SelfEvent == null)
            return;
        _pressed = false;
        Push(atOnce: true);
        MoveGuide(_anim_cancel);
    }

    public override void EndPress()
    {
        base.EndPress();
        _pressed = false;
    }

    protected override void Step()
    {
        _pressed = _pressed && PressStillCounts;
        base.Step();
    }

    protected override void Started()
    {
        InitScale = Object.Scale;
        base.Started();
    }

    protected override void Show(float pushed) => Object.Scale = Vector2.Lerp(InitScale, new Vector2(AnimData.ExtendScale), pushed);

    protected override void Arrived()
    {
        if (!_pressed)
            return;
        _pressed = false;
        SelfEvent?.Invoke();
    }

    void MoveGuide(bool atOnce) => Object.Parent?.Above<ButtonItemListControl>()?.RequestMove(Object, atOnce);
}
