/*
 * Plays a row of keys on one screen and asks the game after each key for its steady cost, which
 * must be zero. A row starts its own game, and a key acts on whatever the keys before it left
 * open, so the order within a row matters.
 */
using Fernway.Roads;

namespace Fernway.Tests.Menus;

/// <summary>Every window of the menu and of the screens over the field, left alone after the key that opened it.</summary>
public sealed class WaitingScreenTests
{
    [Theory]
    [InlineData("shop 1", "Enter C X Enter X Q Enter Enter X X X Right Enter V")]
    [InlineData("menu equipment", "Down C X V")]
    [InlineData("menu characters", "V E Up Enter X Down Enter")]
    [InlineData("menu party", "V X C X Left Enter Left Enter")]
    [InlineData("jobs", "E Enter")]
    [InlineData("reward item 2", "V")]
    [InlineData("reward friend 2", "V")]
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
        // The condition itself asks for the screen and is repeated until Open succeeds.
        game.Player.WaitUntil(() => ScreenShortcut.Open(place.Split(' '), game.Field!), "the screen is open");
        game.Player.Wait(1);
        foreach (var (step, key) in keys.Split(' ').Select(Enum.Parse<Keys>).Index())
        {
            game.Press(key);
            game.Player.Wait(1);
            // The step stands on both sides only so that a failure tells at which key it happened.
            Assert.Equal((step, 0L), (step, game.SteadyCost()));
        }
    }
}
