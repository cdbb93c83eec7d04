namespace Fernway.Ui;

/// <summary>
/// A member of the radio group of the nearest <see cref="ButtonGroupEntry"/> above it. It shows the way between rest and pushed, from
/// wherever it is.
/// </summary>
public abstract class ButtonGroupAnimation : ButtonController, IButtonGroup
{
    float _from;
    double _start;
    bool _moves, _started, _untold;

    /// <summary>Pushed, or on its way there.</summary>
    public bool IsPushed { get; private set; }

    /// <summary>Already pushed when it is first seen.</summary>
    public bool IsInitPush { init => IsPushed = value; }

    /// <summary>On its way to the pushed look.</summary>
    protected bool IsPushing => IsPushed && _moves;

    protected abstract float PushTime { get; }
    protected abstract float PullTime { get; }

    float Depth => Math.Clamp(IsPushed ? _from + Passed(PushTime) : _from - Passed(PullTime), 0, 1);

    public void RequestPullAnimation()
    {
        if (IsPushed)
            Move(push: false, atOnce: false);
    }

    public virtual void AllInitialize() { }

    public override void EndPress()
    {
        base.EndPress();
        _untold = false;
    }

    /// <summary>0 is at rest, 1 is pushed all the way.</summary>
    protected abstract void Show(float pushed);

    protected override void Started()
    {
        base.Started();
        _started = true;
        Move(IsPushed, atOnce: true);
    }

    /// <summary>Pulls the other members back and goes to the pushed look, without telling a press.</summary>
    protected void Push(bool atOnce = false)
    {
        Object.Above<ButtonGroupEntry>()?.PullOthers(this);
        Move(push: true, atOnce);
    }

    /// <summary>The same, and the press is told on arrival: within this call when the button is there already.</summary>
    protected void PushAndTell()
    {
        _untold = true;
        Push();
    }

    protected override void Step()
    {
        _untold = _untold && PressStillCounts;
        if (_moves)
            Go();
    }

    protected void Move(bool push, bool atOnce)
    {
        atOnce |= !_started;
        _untold &= push && !atOnce;
        _from = atOnce ? push ? 1 : 0 : Depth;
        (IsPushed, _start, _moves) = (push, Engine.Current.Time.Now, !atOnce);
        if (_started)
            Go();
    }

    void Go()
    {
        var depth = Depth;
        _moves = depth != (IsPushed ? 1 : 0);
        Show(depth);
        if (_moves || !_untold)
            return;
        _untold = false;
        SelfEvent?.Invoke();
    }

    float Passed(float time) => time > 0 ? (float)(Engine.Current.Time.Now - _start) / time : 1;
}
