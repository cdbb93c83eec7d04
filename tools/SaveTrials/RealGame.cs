using Fernway.Battle;
using Fernway.Menus;
using Fernway.Tests;

namespace Fernway.SaveTrials;

/// <summary>Plays files that the loader has taken, since a number that it lets through may still be one that the game cannot use.</summary>
static class RealGame
{
    /// <summary>From the title to the field, into the menu and its settings, then some steps and the battle that may wait there.</summary>
    /// <param name="slot">The automatic save; it is also the game that waits outside while the party climbs the tower.</param>
    /// <returns>What went wrong; null when nothing did.</returns>
    public static string? Play(byte[] settings, byte[] slot)
    {
        try
        {
            using var game = new PlayedGame();
            foreach (var (name, file) in new[] { ("SD_SHARE.sav", settings), ("SD_PRIVATE_1.sav", slot), ("SD_PRIVATE_100.sav", slot) })
                File.WriteAllBytes(Path.Combine(game.Engine.Storage.Folder, name), file);
            game.Begin("1");
            game.WaitForTitle();
            game.Player.Wait(2.5);
            game.Press(Keys.Enter, Keys.Enter);
            game.WaitForField();
            game.Press(Keys.V);
            // The settings come last: they store what their sliders can show.
            game.Field!.Get<MenuScene>()!.RequestChangeMenu(MenuScene.MENU_CONFIG);
            game.Press(Keys.Down, Keys.X, Keys.X);
            game.Player.Hold(Keys.Down);
            game.Player.Wait(2);
            if (game.Field == null)
                game.Player.WaitUntil(() => game.Scene<BattleScene>() is { State: BattleState.TURN_COMMAND }, "the battle has begun");
            return null;
        }
        catch (Exception e)
        {
            return e.ToString();
        }
    }
}
