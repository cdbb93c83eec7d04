/*
 * Tells a press through the base Press, then joins the group's push and pull, which drive Show
 * with the current depth. Step turns the pictures once growth is complete; during a pull, Show
 * sets their angle instead.
 */
using System.Numerics;

namespace Fernway.Ui;

/// <param name="RotateFrontTime">Seconds for one turn.</param>
public sealed record ButtonRotateSetting(
    float ExtendTime = 0.2f, float ExtendRate = 1.3f, float ReduceTime = 0.2f, float RotateFrontTime = 1);

/// <summary>Tells its press at once, grows, and then keeps some of its pictures turning until another one of its group is chosen.</summary>
public sealed class ButtonRotateAnimation : ButtonGroupAnimation
{
    Vector2 InitScale;
    float _angle, _pulledAt, _pushed;

    public ButtonRotateSetting AnimData { get; init; } = new();
    public required UiRect[] RotateTargets { get; init; }

    protected override float PushTime => AnimData.ExtendTime;
    protected override float PullTime => AnimData.ReduceTime;

    public override void AllInitialize() => Move(push: false, atOnce: true);

    protected override void Press()
    {
        base.Press();
        if (!IsPushed)
            Push();
    }

    protected override void Started()
    {
        // Must come before the base call, which already runs Show and scales from this value.
        InitScale = Object.Scale;
        base.Started();
    }

    protected override void Step()
    {
        if (IsPushed && _pushed == 1)
            Turn((_angle + 360 * Engine.Current.Time.Delta / AnimData.RotateFrontTime) % 360);
        base.Step();
    }

    protected override void Show(float pushed)
    {
        _pushed = pushed;
        Object.Scale = Vector2.Lerp(InitScale, new Vector2(AnimData.ExtendRate), pushed);
        // Pulled at 90 degrees and halfway back, the angle is 90 + 0.5 * 450 = 315.
        if (!IsPushed)
            Turn(pushed == 0 ? 0 : _pulledAt + (1 - pushed) * (_pulledAt + 360));
    }

    void Turn(float angle)
    {
        _angle = angle;
        // Follows the angle while pushed, then holds still during the pull, because Show computes
        // each angle from it.
        _pulledAt = IsPushed || angle == 0 ? angle : _pulledAt;
        foreach (var target in RotateTargets)
            target.Object.Angle = angle;
    }
}
