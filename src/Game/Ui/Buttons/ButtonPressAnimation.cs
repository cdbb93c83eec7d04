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

    protected abstract float PressTime { get; }
    protected abstract float ReturnTime { get; }

    /// <summary>Whether the last frame of the way back is seen before the press is told.</summary>
    protected virtual bool RestsBeforeTelling => true;

    /// <summary>It was pressed, and will tell so when it has come up again.</summary>
    public bool IsAboutToTell => _untold;

    public bool CheckNowAnimationProc() => m_routine is { Running: true };

    /// <summary>Breaks off the press that is being shown, and puts the button back to rest.</summary>
    public void KillRoutine()
    {
        m_routine?.Stop();
        if (_untold)
            ShowRest();
        _untold = false;
    }

    public override void EndPress()
    {
        base.EndPress();
        if (_untold)
            KillRoutine();
    }

    /// <summary>Takes the place and shape that the button has now as the one in which it rests. Call it after moving a button.</summary>
    public abstract void Reset();

    /// <summary>0 is at rest, 1 is pressed all the way.</summary>
    protected abstract void Show(float pressed);
    protected virtual void ShowReturn(float seconds) => Show(Math.Max(0, 1 - seconds / ReturnTime));
    protected virtual void ShowRest() => Show(0);

    protected override void Press()
    {
        if (CheckNowAnimationProc())
            return;
        PlaySE();
        _untold = true;
        m_routine = Run(AnimationProc());
    }

    protected override void Started()
    {
        base.Started();
        Reset();
    }

    protected override void Step()
    {
        if (_untold && !PressStillCounts)
            KillRoutine();
    }

    IEnumerator AnimationProc()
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
            ShowReturn((float)(time.Now - start));
        }
        if (RestsBeforeTelling)
            yield return null;
        ShowRest();
        _untold = false;
        if (PressStillCounts)
            SelfEvent?.Invoke();
        // A tap in the next frame still belongs to this press.
        yield return null;
    }
}
