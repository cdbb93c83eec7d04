using System.Numerics;
using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Roads;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Tests;

/// <summary>Plays the real game as a player does: walks, talks to people, reads, answers, fights.</summary>
public sealed class Traveller : IDisposable
{
    /// <summary>So many frames nothing must ask for the player before he walks on.</summary>
    const int Calm = 12;

    /// <summary>Seconds from a press until it has had its effect: buttons sink and rise first.</summary>
    const double PressTime = 0.5;

    /// <summary>Seconds until the next screen is there.</summary>
    const double ScreenTime = 1.2;

    readonly PlayedGame _game;
    readonly Player _player;
    bool _fights, _fallen;

    /// <summary>Goes on with a game that was saved at this moment; without one a new game begins.</summary>
    public Traveller(Moment? saved = null, int seed = 1)
    {
        _game = new PlayedGame(seed);
        _player = _game.Player;
        _player.Stepped += CountBattles;
        _game.Begin("1");
        _game.WaitForTitle();
        if (saved != null)
        {
            saved.Prepare();
            Train();
            // The story's own battles are enough.
            Events.Flags[ConstantName.FLAG_ENCOUNTER_DISABLE] = true;
        }
        FieldRoad.StartGame(anew: saved == null);
        WaitForField();
    }

    /// <summary>How many battles the party has begun, and how many of them it lost outside the tower and tried again.</summary>
    public int Battles { get; private set; }
    public int Defeats { get; private set; }

    public void Dispose() => _game.Dispose();

    static UserSceneManager Scenes => UserSceneManager.Instance;
    static MapScene? Field => Scenes.GetScene<MapScene>();
    static EventManager Events => EventManager.Instance;
    static MainPlayerController Leader => CharacterManager.Instance.MainPlayer_GetCtrl()!;
    static (string, int) Place => (UserCacheManager.Instance.m_map_name, SaveDataManager.Instance.Rogue_GetLevel());

    /// <summary>Whether battles are fair is not asked here: the party wins them.</summary>
    public static void Train()
    {
        var save = SaveDataManager.Instance;
        for (var i = 0; i < save.Party_GetCount(); i++)
            save.Chara_SetLevel(save.Party_GetCharacterIDAtOrder(i), 30);
    }

    /// <summary>Walks from chip to chip, or as near as one gets. What leads to another map ends a stretch.</summary>
    public void Walk(params (int X, int Y)[] way)
    {
        ReadOn();
        foreach (var (x, y) in way)
            for (var (place, tries) = (Place, 0); tries < 20 && !IsAt(x, y) && Place == place; tries++)
            {
                Approach(Middle(x, y));
                ReadOn();
            }
    }

    public void WalkTo(int person) =>
        Walk(Util_Game.ConvertMapCoordinateToGrid(CharacterManager.Instance.NPC_GetCtrl(person)!.Coll_GetRect().Center));

    /// <summary>Goes to somebody and talks to him. Answers are counted from the top.</summary>
    public void TalkTo(int person, params int[] answers) =>
        Ask(() => CharacterManager.Instance.NPC_GetCtrl(person)!.Coll_GetRect().Center, $"{person} answers", answers);

    /// <summary>Goes to a thing and looks at it.</summary>
    public void LookAt(int x, int y, params int[] answers) => Ask(() => Middle(x, y), $"there is something at {x},{y}", answers);

    /// <summary>Reads, answers, and fights whatever comes on auto battle, until the party may walk again or the player may save.</summary>
    /// <param name="answers">Once they are given, it is always the first one.</param>
    public void ReadOn(params int[] answers)
    {
        var (asked, calm) = (0, 0);
        _player.WaitUntil(() =>
        {
            calm = IsBusy() ? 0 : calm + 1;
            Check(calm < Calm || LeaderIsFollowed, "The camera has lost the leader.");
            if (calm > 0 || LoadingManager.Instance.IsNowLoadingProc())
                return calm == Calm;
            if (UIManager.Instance.m_sel_ctrl.IsOpen)
                Answer(asked < answers.Length ? answers[asked++] : 0);
            else if (UIManager.Instance.m_input_field_ctrl.IsOpen)
                Press(Keys.Right, Keys.Enter);
            else if (_game.Scene<BattleScene>() is { State: BattleState.TURN_COMMAND, Rules.Auto.m_auto_mode: AutoMode.AUTO_OFF })
                SwitchToAuto();
            else if (PlayedGame.ScreenIsOpen && _game.Shows("Choose a job."))
                Press(Keys.X); // A key meant for a battle's last window has touched a crystal of the tower.
            else if (_fallen && UIManager.Instance.m_sysmes_ctrl.IsOpen)
                Press(Keys.Right, Keys.Enter);
            else
                _player.Press(Keys.Enter);
            _player.Step(3);
            return _game.Engine.Tree.First<SaveUIController>() != null;
        }, "the party may walk again", atMost: 1800, static () => PlayedGame.RunningScripts);
    }

    /// <summary>Keys one after the other, each when its screen has had time to appear.</summary>
    public void Press(params Keys[] keys)
    {
        foreach (var key in keys)
        {
            _player.Wait(ScreenTime);
            _player.Press(key);
        }
    }

    /// <summary>The chapter has led to this moment, and one hears where one is.</summary>
    public void HasReached(Moment moment)
    {
        Check(moment.Map == Place.Item1, $"The party is on {Place.Item1}, not on {moment.Map}.");
        foreach (var deed in moment.Deeds)
            Check(Events.Flags[(int)deed], $"{deed} is still to come.");
        foreach (var id in moment.Party)
            Check(SaveDataManager.Instance.Chara_CheckEntry(id), $"Character {id} has not joined.");
        foreach (var id in moment.Materials)
            Check(SaveDataManager.Instance.Mat_CheckHave(id), $"Material {id} was not found.");
        var music = AssetNames.BgmNames.GetFileName(LoadDataManager.Instance.Map_GetBGM(UserCacheManager.Instance.m_map_data_p, true));
        _player.WaitUntil(() => AudioManager.Instance.BGM_GetPlayingName() == music, $"{music} is heard", atMost: 3);
    }

    /// <summary>Where the story offers to save before it ends: takes the first slot, then goes to the title.</summary>
    public void SaveAndLeave()
    {
        Press(Keys.Enter, Keys.Right, Keys.Enter);
        Leave();
    }

    /// <summary>To the title, by the back key and its question.</summary>
    public void Leave()
    {
        Press(Keys.Escape, Keys.Right, Keys.Enter);
        _game.WaitForTitle();
    }

    /// <summary>Goes on from the title with what the game has saved by itself.</summary>
    public void Continue()
    {
        _player.Wait(2 * ScreenTime);
        Press(Keys.Enter, Keys.Enter);
        WaitForField();
    }

    /// <summary>Loads from the title what was saved last.</summary>
    public void Load()
    {
        _player.Wait(2 * ScreenTime);
        Press(Keys.Enter, Keys.Right, Keys.Right, Keys.Enter, Keys.Enter, Keys.Right, Keys.Enter);
        WaitForField();
    }

    /// <summary>A scene that moved the camera has to hand it back to the leader.</summary>
    static bool LeaderIsFollowed => Field!.View is { m_tracking_enable: true } view && view.m_tracking_target == Leader.Object;

    static void Check(bool holds, string fault)
    {
        if (!holds)
            throw new InvalidOperationException(fault);
    }

    void SwitchToAuto()
    {
        _player.Press(Keys.PageUp);
        _player.Wait(PressTime);
    }

    void CountBattles()
    {
        var battle = _game.Scene<BattleScene>();
        var (fights, fallen) = (battle != null, battle is { Rules: not null, State: BattleState.TURN_GAMEOVER });
        Battles += fights && !_fights ? 1 : 0;
        Defeats += fallen && !_fallen ? 1 : 0;
        (_fights, _fallen) = (fights, fallen);
    }

    void WaitForField() => _player.WaitUntil(() => Field != null && !LoadingManager.Instance.IsNowLoadingProc(), "the party is on the field");

    /// <summary>The chip's edge is not enough: a battle may stop the leader there, short of what the chip sets off.</summary>
    static bool IsAt(int x, int y) => Vector2.Distance(Leader.Place, Util_Game.ConvertGridToMapCoordinate(x, y)) < 0.02f;

    static Vector2 Middle(int x, int y) => Util_Game.ConvertGridToMapCoordinate(x, y) + new Vector2(0, Util_Game.MAP_CHIP_SIZE_UNIT_HALF);

    /// <summary>Whoever is sought may have walked on, and others may come between.</summary>
    void Ask(Func<Vector2> place, string what, int[] answers)
    {
        ReadOn();
        var start = (Place.Item1, SaveDataManager.Instance.User_GetRiderType());
        _player.WaitUntil(() =>
        {
            ReadOn();
            // A lost battle on the way ends a climb of the tower; a key meant for a battle's last window may have begun the talk already.
            if ((Place.Item1, SaveDataManager.Instance.User_GetRiderType()) != start)
                return true;
            Approach(place());
            if (IsBusy() || Vector2.Distance(place(), Leader.Coll_GetRect().Center) > 2 * Util_Game.MAP_CHIP_SIZE_UNIT)
                return false;
            Leader.Face(place() - Leader.Coll_GetRect().Center);
            _player.Press(Keys.Enter);
            _player.Wait(PressTime);
            return IsBusy();
        }, what, atMost: 900, static () => PlayedGame.RunningScripts);
        ReadOn(answers);
    }

    /// <summary>Goes there until the way ends or something happens.</summary>
    void Approach(Vector2 place)
    {
        if (Leader.Root_Search(place, skip: SaveDataManager.Instance.User_GetRiderType() == eRider.Sora))
            Leader.Tgt_Register();
        while (Leader.Tgt_CheckEnable() && !IsBusy())
            _player.Step();
        Leader.Tgt_Stop();
    }

    void Answer(int down)
    {
        _player.Wait(PressTime);
        for (; down > 0; down--, _player.Step(6))
            _player.Press(Keys.Down);
        _player.Press(Keys.Enter);
        _player.Wait(PressTime);
    }

    bool IsBusy() => LoadingManager.Instance.IsNowLoadingProc() || PlayedGame.ScreenIsOpen
        || Field is not { Riding.m_rider_eff_enable: false }
        || Events.CheckInputStop() || _game.ScriptIsBusy || FadeManager.Instance.CheckNowFadeProc()
        || UIManager.Instance.m_sysmes_ctrl.IsOpen;
}
