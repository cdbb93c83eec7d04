/*
 * Steps an engine by hand to check how ViewQueue runs timed jobs. Step moves the clock on and only
 * then lets the queue work. Add notes the start of a job as "(a" and its end, at rate 1, as "a".
 * Queued jobs stand still until Begin is called.
 */
namespace Fernway.Tests.Battle.Scene;

public sealed class ViewQueueTests : IDisposable
{
    readonly Engine _engine = new();
    readonly ViewQueue _queue = new();
    readonly List<string> _seen = [];

    public void Dispose() => _engine.Dispose();

    void Step()
    {
        // An eighth of a second is exact in binary, so the rates can be compared without a
        // tolerance.
        _engine.Step(0.125);
        _queue.ViewDataProc();
    }

    void Add(string name, float seconds, bool next) => _queue.Over(seconds, rate =>
    {
        if (rate == 1)
            _seen.Add(name);
    }, next, () => _seen.Add("(" + name));

    [Fact]
    public void A_job_lets_the_next_one_run_beside_it_or_makes_it_wait()
    {
        Add("a", 0.5f, next: false);
        Add("b", 0.25f, next: true);
        Add("c", 0.375f, next: false);
        _queue.Do(() => _seen.Add("d"));
        _queue.Begin();
        // Job a takes 4 frames alone, then b with 2 and c with 3 run side by side, and d follows
        // in the frame that ends c: 4 + 3 = 7.
        for (var frame = 0; frame < 7; frame++)
        {
            Assert.True(_queue.Busy);
            Step();
        }
        Assert.False(_queue.Busy);
        Assert.Equal(["(a", "a", "(b", "(c", "b", "c", "d"], _seen);
    }

    [Fact]
    public void Nothing_moves_before_a_change_of_state_asks_for_it()
    {
        Add("a", 0.125f, next: false);
        Step();
        Step();
        Assert.Empty(_seen);
    }

    [Fact]
    public void Things_that_come_one_by_one_arrive_one_by_one()
    {
        var rates = new float[3];
        _queue.OneByOne(3, seconds: 0.25f, delay: 0.125f, (i, rate) => rates[i] = rate);
        _queue.Begin();
        Step();
        // The first needs 0.25 seconds and is half done after one step; the second spreads over
        // 0.25 + 0.125 and has a third.
        Assert.Equal([0.5f, 0.125f / 0.375f, 0], rates);
        Step();
        Assert.Equal([1, 0.25f / 0.375f, 0.5f], rates);
        Step();
        Step();
        Assert.Equal([1, 1, 1], rates);
    }
}
