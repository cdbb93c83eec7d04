/*
 * Opens one screen over the map, presses the row's keys one by one, and demands that waiting after
 * each of them allocates no managed memory on the test's thread.
 */
using Fernway.Roads;

namespace Fernway.Tests.Menus;

public sealed class WaitingPageTests
{
    [Theory]
    [InlineData("menu", "Up Enter")]
    [InlineData("menu quests", "Down E Enter")]
    [InlineData("menu story", "Down")]
    [InlineData("menu monsters", "Down Down V")]
    [InlineData("menu help", "Down Enter")]
    [InlineData("menu settings", "Right E Down Down Enter")]
    [InlineData("menu bonus", "Right")]
    [InlineData("menu save", "Down Enter Right Enter Enter")]
    [InlineData("tower_result", "Down")]
    [InlineData("name", "Enter X Left Enter")]
    public void A_window_that_waits_allocates_nothing(string place, string keys)
    {
        using var game = PlayedGame.On(ScreenShortcut.Map);
        // The debug GUI goes before the screen opens, so nothing it would allocate per frame can
        // enter the count.
        Fernway.Debug.DebugManager.Instance.Get<DebugGui>()!.Destroy();
        Fernway.Debug.DebugManager.Instance.Destroy();
        game.Player.WaitUntil(() => ScreenShortcut.Open(place.Split(' '), game.Field!), "the screen is open");
        game.Player.Wait(1);
        foreach (var (step, key) in keys.Split(' ').Select(Enum.Parse<Keys>).Index())
        {
            game.Press(key);
            game.Player.Wait(1);
            // The smaller of two half-second measurements counts: a single allocation in one
            // passes, one that recurs in both fails. The step is there to name the key in a
            // failure.
            Assert.Equal((step, 0L), (step, Math.Min(Allocated(), Allocated())));
        }

        long Allocated()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Player.Wait(0.5);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }
}
