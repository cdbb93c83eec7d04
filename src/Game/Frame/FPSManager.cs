namespace Fernway.Frame;

/// <summary>Measures how the game runs: pictures a second, and the time that the player has played.</summary>
public sealed class FPSManager : Component
{
    double _secondEnds;
    int _frames, _framesOfLastSecond;
    float _unsavedSeconds;
    bool _resumed;

    /// <summary>Told whole seconds of real time; a pause does not count.</summary>
    public event Action<int>? SecondsPlayed;

    /// <summary>The pictures of the last whole second.</summary>
    public int GetFPS() => _framesOfLastSecond;

    protected override void Started() => _secondEnds = Engine.Current.Time.Real + 1;

    protected override void Resumed() => _resumed = true;

    protected override void Step()
    {
        CountPlayTime();
        _frames++;
        if (Engine.Current.Time.Real < _secondEnds)
            return;
        _secondEnds++;
        (_framesOfLastSecond, _frames) = (_frames, 0);
    }

    void CountPlayTime()
    {
        if (_resumed)
        {
            _resumed = false;
            return;
        }
        _unsavedSeconds += Engine.Current.Time.RealDelta;
        if (_unsavedSeconds < 1)
            return;
        var whole = (int)_unsavedSeconds;
        _unsavedSeconds -= whole;
        SecondsPlayed?.Invoke(whole);
    }
}
