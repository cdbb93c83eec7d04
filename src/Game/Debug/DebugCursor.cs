namespace Fernway.Debug;

/// <summary>
/// Which widget of the tool the keys act on. Widgets are numbered while they are drawn: the back button is 0, the first row goes on
/// from 1, the second from 101, so that up and down stay in their column.
/// </summary>
public sealed class DebugCursor
{
    const int RowStep = 100;

    readonly List<int> _drawn = [];
    int _next;

    public int At { get; private set; }

    public void ToFirst() => At = 1;
    public void ToBackButton() => At = 0;

    public void BeginPass()
    {
        _drawn.Clear();
        _next = 0;
    }

    /// <summary>Numbers the next widget.</summary>
    /// <returns>Whether it is the one under the cursor.</returns>
    public bool Pass()
    {
        _drawn.Add(_next);
        return _next++ == At;
    }

    public void EndRow() => _next += RowStep + 1 - _next % RowStep;

    public void Up() => At = Math.Max(0, At - RowStep);
    public void Down() => StayIn(At + RowStep);

    /// <summary>To the widget drawn before, also over the end of a row.</summary>
    public void Left()
    {
        var place = _drawn.IndexOf(At);
        At = place > 0 ? _drawn[place - 1] : Math.Max(0, At - 1);
    }

    public void Right()
    {
        var place = _drawn.IndexOf(At);
        StayIn(place >= 0 && place < _drawn.Count - 1 ? _drawn[place + 1] : At + 1);
    }

    void StayIn(int wanted) => At = _drawn.Count == 0 || _drawn.Contains(wanted) ? wanted : _drawn[^1];
}
