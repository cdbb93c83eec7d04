/*
 * Walks through the first chapter by the same keys and targets a player has, and takes flags set
 * by the story as proof of progress. PlayUntil carries it all: while IsFree holds it asks the
 * given condition and plays one frame, and otherwise it confirms texts, answers and fights. GoTo,
 * Leave, TalkTo and WaitForFlag are conditions handed to it, so whatever interrupts a walk is
 * dealt with and the walk then goes on. The steps of the chapter must keep their order, as each
 * waits for what the one before has set off.
 */
using System.Numerics;

namespace Fernway.Tests.Scenario;

/// <summary>
/// Plays the real game from the first scene on: walks to places and people, confirms whatever it sees, and fights whoever comes along.
/// </summary>
public sealed class ChapterTests : IDisposable
{
    const string Meadow = "D00_A_草原_入口", Village = "T01_Taperton", Cave = "D01_EchoCave", World = "F00_Fernway";

    // What the story remembers.
    const int Harebell = 10, Errand = 12, Mofflet = 13, EchoBeaten = 14, OilBrought = 15, Ploddle = 16, Bobkin = 17;

    readonly PlayedGame _game = new();
    readonly Player _player;

    public ChapterTests()
    {
        _player = _game.Player;
        _game.Begin("map " + Meadow);
        // The scene manager may not be there yet in the first frames, hence InstanceOrNull.
        _player.WaitUntil(() => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() != null, "the party is on the field");
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Looked up anew each time, so that nobody holds on to a leader from a map that has been left.
    /// </summary>
    static MainPlayerController Leader => CharacterManager.Instance.MainPlayer_GetCtrl()!;

    /// <summary>The party stands on the field, and nobody wants anything from the player.</summary>
    bool IsFree => !LoadingManager.Instance.IsNowLoadingProc()
        && UserSceneManager.Instance.GetScene<MapScene>() is { WindowIsOpen: false } map && !map.Btl_CheckEff()
        && !FadeManager.Instance.CheckNowFadeProc() && !EventManager.Instance.CheckInputStop() && !_game.ScriptIsBusy;

    /// <summary>Asked in each frame in which the party is free; meanwhile everything else is confirmed.</summary>
    void PlayUntil(Func<bool> done, string what) => _player.WaitUntil(() =>
    {
        if (IsFree)
        {
            // The condition may register a target or press a key, so it is asked before the step
            // that carries this out.
            var isDone = done();
            _player.Step();
            return isDone;
        }
        // A screen is left as it is; of answers, the one on the right leads on.
        if (PlayedGame.ScreenIsOpen && !UIManager.Instance.m_sysmes_ctrl.IsOpen)
            _player.Press(Keys.X);
        else
        {
            // Right picks the answer on the right where there is a choice, and Enter confirms it.
            _player.Press(Keys.Right);
            _player.Press(Keys.Enter);
        }
        _player.Step(5);
        return false;
    }, what, atMost: 1500, static () => PlayedGame.RunningScripts);

    void WaitForFlag(int flag) => PlayUntil(() => EventManager.Instance.Flags[flag], $"flag {flag} is set");

    /// <summary>
    /// Meant to be called frame after frame: it sets a target when none is active, so a walk that
    /// was cut short by a fight or a scene starts again.
    /// </summary>
    static bool RunTo(Vector2 place, float near)
    {
        if (Vector2.Distance(Leader.Place, place) < near)
            return true;
        if (!Leader.Tgt_CheckEnable())
            Leader.Tgt_Register(place);
        return false;
    }

    void GoTo(int x, int y) => PlayUntil(() => RunTo(Util_Game.ConvertGridToMapCoordinate(x, y), 0.05f), $"the party gets to {x},{y}");

    void Leave(int x, int y, Vector2 way, string map)
    {
        GoTo(x, y);
        // At the edge the party is pushed one chip further until the name of the map changes; the
        // target is set again whenever it has run out.
        PlayUntil(() =>
        {
            if (UserCacheManager.Instance.m_map_name == map)
                return true;
            if (!Leader.Tgt_CheckEnable())
                Leader.Tgt_Register(Leader.Place + way * Util_Game.MAP_CHIP_SIZE_UNIT);
            return false;
        }, $"the party gets to {map}");
    }

    void TalkTo(int id)
    {
        var person = CharacterManager.Instance.NPC_GetCtrl(id)!;
        PlayUntil(() =>
        {
            // The person's place is read in each round, so somebody who walks about is followed.
            if (!RunTo(person.Place, 0.3f))
                return false;
            Leader.Tgt_Stop();
            Leader.Face(person.Place - Leader.Place);
            _player.Press(Keys.Enter);
            // The talk has begun when the party is no longer free after the press. Otherwise the
            // next free frame tries again.
            return !IsFree;
        }, $"person {id} listens");
    }

    [Fact]
    public void The_first_chapter_leads_from_the_meadow_to_the_sea()
    {
        WaitForFlag(Harebell);
        Leave(71, 14, Vector2.UnitX, Village);
        TalkTo(1);
        WaitForFlag(Errand);
        TalkTo(4);
        WaitForFlag(Mofflet);

        Leave(30, 2, Vector2.UnitY, Cave);
        // Heroes 0 and 1 are lifted to level 10, so that the fight with Echo does not hang on how
        // many fights came before it.
        foreach (var hero in (int[])[0, 1])
            SaveDataManager.Instance.Chara_SetLevel(hero, 10);
        // The flag is asked as well, because the scene and its fight may be over before the party
        // has come to the spot.
        PlayUntil(static () => EventManager.Instance.Flags[EchoBeaten] || RunTo(Util_Game.ConvertGridToMapCoordinate(24, 12), 0.05f), "Master Echo appears");
        WaitForFlag(EchoBeaten);
        Leave(24, 33, -Vector2.UnitY, Village);
        TalkTo(1);
        WaitForFlag(OilBrought);

        Leave(37, 15, Vector2.UnitX, World);
        // Ids belong to a map: person 1 here is not the one who was spoken to in the village.
        TalkTo(1);
        WaitForFlag(Ploddle);
        TalkTo(2);
        WaitForFlag(Bobkin);
    }
}
