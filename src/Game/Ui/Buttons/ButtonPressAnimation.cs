using System.Collections;

namespace Fernway.Ui;

/// <summary>
/// A button that shows the press first and tells it when that is over, so that the screen changes after it. Taps in between are
/// ignored; a press that is broken off is never told.
/// </summary>
public abstract class ButtonPressAnimation : ButtonController
{
    Routine? m_routine;
    bool _untold;

    public bool CheckNowAnimationProc() => m_routine is { Running: true };

    public void KillRoutine()
    {
        m_routine?.Stop();
        _untold = false;
    }

    public override void EndPress()
    {
        base.EndPress();
        if (!_untold)
            return;
        KillRoutine();
        Show(0);
    }

    protected override void Step()
    {
        if (_untold && !PressStillCounts)
            EndPress();
    }

    /// <summary>Takes the place and shape that the button has now as the one in which it rests. Call it after moving a button.</summary>
    public abstract void Reset();

    public override void ButtonProc()
    {
        if (SelfEvent == null || CheckNowAnimationProc())
            return;
        Show(0);
        PlaySE();
        _untold = true;
        m_routine = Run(AnimationProc(SelfEvent));
    }

    protected abstract float PressTime { get; }
    protected abstract float ReturnTime { get; }

    /// <summary>0 is at rest, 1 is pressed all the way.</summary>
    protected abstract void Show(float pressed);

    protected override void Started()
    {
        base.Started();
        Reset();
    }

    IEnumerator AnimationProc(Action tell)
    {
        var time = Engine.Current.Time;
        for (double start = time.Now; time.Now < start + PressTime;)
        {
            Show((float)(time.Now - start) / PressTime);
            yield return null;
        }
        Show(1);
        for (double start = time.Now; time.Now < start + ReturnTime;)
        {
            yield return null;
            Show(Math.Max(0, 1 - (float)(time.Now - start) / ReturnTime));
        }
        Show(0);
        _untold = false;
        if (PressStillCounts)
            tell();
        // A tap in the next frame still belongs to this press.
        yield return null;
    }
}
