/*
 * Tells whether a played game has come back to free walking, and proves it by doing so. Stands is
 * the test; WalkAndOpenTheMenu expects a game that passes it, and throws through Require when the
 * leader or the menu doesn't respond. If the game stops passing on the way, that is no failure.
 * The other two methods just read the screen.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.KeyTrials;

/// <summary>What every trial comes down to: the party is the player's again.</summary>
static class FreeParty
{
    static readonly Keys[] Ways = [Keys.Left, Keys.Up, Keys.Right, Keys.Down];

    public static bool Stands(PlayedGame game) => game.Stands<MapScene>() && game.Field is { HoldsEnemiesBack: false, TakesKeys: true }
        && !EventManager.Instance.CheckInputStop() && !FadeManager.Instance.CheckNowFadeProc();

    public static bool AsksForTitle(PlayedGame game) =>
        UIManager.Instance.SysMes_CheckEnabled() && game.Shows(LocaleTextNames.GetLocaleText(LocaleTextNames.CONFIG_TITLE_BACK_TEXT_ID));

    public static void WalkAndOpenTheMenu(PlayedGame game)
    {
        var (leader, field) = (CharacterManager.Instance.MainPlayer_GetCtrl()!, game.Field!);
        Require(game.Engine.Tree.First<FadeSetting>()!.Range == 0, "the screen stays covered");
        Require(Camera.Main!.View.Contains(leader.Coll_GetRect().Center), "the leader is out of view");
        // Each way gets up to 30 steps, and once the leader has moved the remaining keys are
        // pressed without a step.
        var start = leader.Place;
        foreach (var way in Ways)
        {
            game.Player.Hold(way);
            for (var i = 0; i < 30 && leader.Place == start; i++)
                game.Player.Step();
            game.Player.Release(way);
        }
        // A leader who hasn't moved is excused if something has taken the controls meanwhile.
        Require(leader.Place != start || !Stands(game), "the leader cannot walk");
        if (!Stands(game))
            return;
        game.Press(Keys.V);
        Require(field.Get<MenuScene>()!.IsOpen || !Stands(game), "the menu does not open");
    }

    /// <summary>
    /// The last twelve labels with text on an enabled canvas, each on one line.
    /// </summary>
    public static string OnTheScreen(PlayedGame game) => string.Join(" | ", game.Labels()
        .Where(static label => label.Text != "" && label.Object.Above<Canvas>() is { Enabled: true })
        .Select(static label => label.Text.ReplaceLineEndings(" ")).TakeLast(12));

    static void Require(bool holds, string otherwise)
    {
        if (!holds)
            throw new InvalidOperationException(otherwise);
    }
}
