namespace Fernway.Ui;

/// <summary>
/// One of several buttons of a kind under the same parent, of which one is down: pressing another brings it up again. It shows the way
/// down and up, from wherever it is.
/// </summary>
public abstract class ButtonGroupAnimation : ButtonController
{
    readonly List<ButtonGroupAnimation> _group = [];
    float _from;
    double _start;
    bool _moves;

    /// <summary>Down, or on its way there.</summary>
    public bool IsPushed { get; private set; }

    /// <summary>Already down when it is first seen.</summary>
    public bool IsInitPush { get; init; }

    /// <summary>How far down it is: 0 is up, 1 is all the way.</summary>
    float Depth => Math.Clamp(IsPushed ? _from + Passed(PushTime) : _from - Passed(PullTime), 0, 1);

    /// <summary>On its way down.</summary>
    protected bool IsPushing => IsPushed && _moves;

    protected abstract float PushTime { get; }
    protected abstract float PullTime { get; }
    protected abstract void Show(float pushed);

    /// <summary>It has come down after a press.</summary>
    protected virtual void Arrived() { }

    protected override void Started()
    {
        base.Started();
        IsPushed = IsInitPush;
        _from = IsInitPush ? 1 : 0;
        Show(_from);
    }

    protected void Push(bool atOnce = false)
    {
        Object.Parent?.Below(_group);
        foreach (var other in _group)
            if (other != this && other.IsPushed)
                other.Move(false, false);
        _group.Clear();
        Move(true, atOnce);
    }

    protected override void Step()
    {
        if (_moves)
            Go();
    }

    void Move(bool push, bool atOnce)
    {
        _from = atOnce ? push ? 1 : 0 : Depth;
        (IsPushed, _start, _moves) = (push, Engine.Current.Time.Now, !atOnce);
        if (atOnce)
            Show(_from);
        else
            Go();
    }

    void Go()
    {
        var depth = Depth;
        _moves = depth != (IsPushed ? 1 : 0);
        Show(depth);
        if (!_moves && IsPushed)
            Arrived();
    }

    float Passed(float time) => !_moves ? 0 : time > 0 ? (float)(Engine.Current.Time.Now - _start) / time : 1;
}
