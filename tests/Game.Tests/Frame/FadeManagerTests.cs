/*
 * Checks how fades follow, join and replace one another. FadeManager drives the Range of the
 * FadeSetting, 0 for an open view and 1 for a covered one; After steps the engine and reads it,
 * and End notes which callbacks have run and in what order.
 */
namespace Fernway.Tests;

public sealed class FadeManagerTests : IDisposable
{
    readonly Engine _engine = new();
    readonly FadeManager _fade;
    readonly FadeSetting _cover;
    readonly List<string> _ended = [];

    public FadeManagerTests()
    {
        _fade = _engine.Tree.Persistent.Add<FadeManager>();
        // Adding the manager has put the cover into the tree, so it has to be looked up
        // afterwards.
        _cover = _engine.Tree.First<FadeSetting>()!;
    }

    public void Dispose() => _engine.Dispose();

    Action End(string name) => () => _ended.Add(name);

    float After(double seconds)
    {
        _engine.Step(seconds);
        return _cover.Range;
    }

    [Fact]
    public void Turning_back_waits_where_the_old_fade_stopped_and_forgets_its_end()
    {
        _fade.FadeOut(1, End("out"));
        Assert.Equal(0.5f, After(0.5));
        // The new fade starts when the old one would have ended, half a second later. Until then
        // the cover rests at 0.5, then falls by 0.25 in each quarter second. The callback of the
        // old fade is dropped.
        _fade.FadeIn(1, End("in"));
        Assert.Equal(0.5f, After(0.25));
        Assert.Equal(0.5f, After(0.25));
        Assert.Equal(0.25f, After(0.25));
        Assert.Equal(0, After(0.25));
        Assert.Equal(["in"], _ended);
        Assert.False(_fade.CheckNowFadeProc());
    }

    [Fact]
    public void A_second_request_only_joins_the_fade_under_way()
    {
        _fade.FadeOut(1, End("first"));
        After(0.25);
        // The five seconds are ignored: the cover is full after 0.25 + 0.75 = 1 second, and both
        // callbacks run.
        _fade.FadeOut(5, End("second"));
        Assert.Equal(1, After(0.75));
        Assert.Equal(["first", "second"], _ended);
    }

    [Fact]
    public void A_fade_without_time_is_over_at_once_and_leaves_the_way_free()
    {
        _fade.FadeOut(0, End("out"));
        Assert.Equal(1, _cover.Range);
        Assert.Equal(["out"], _ended);
        Assert.False(_fade.CheckNowFadeProc());

        _fade.FadeIn(1);
        Assert.Equal(0.5f, After(0.5));
        // The callback asks for the next fade itself, so the finished one must be out of the way
        // before the callback runs.
        _fade.FadeOut(0, () => _fade.FadeIn(0, End("back")));
        Assert.Equal(0, _cover.Range);
        Assert.Equal("back", _ended[^1]);
    }

    [Fact]
    public void Ignored_requests_never_call_back()
    {
        // With this set the request is dropped whole, its callback included.
        _fade.m_out_cancel = true;
        _fade.FadeOut(0, End("out"));
        After(1);
        Assert.Empty(_ended);
    }
}
