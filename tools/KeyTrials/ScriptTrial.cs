using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Roads;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.KeyTrials;

/// <summary>
/// Up to three scripts at once, made of what an author may write, while somebody presses odd keys, and often beside a START that never ends.
/// However they cross each other, in the end the party walks and the menu opens.
/// </summary>
sealed class ScriptTrial(int seed)
{
    const int OddFrames = 900, FramesToGetOut = 60 * 240, Calm = 90, ReadingTime = 25;

    static readonly Keys[] OddKeys = [Keys.Enter, Keys.Escape, Keys.X, Keys.V, Keys.Q, Keys.Left, Keys.Right, Keys.Up, Keys.Down, Keys.C];

    static readonly Keys[] Answers = [Keys.Enter, Keys.Enter, Keys.Right, Keys.X];

    /// <summary>What never ends on its own, and takes nothing.</summary>
    const string Endless = "CRICKETS";

    readonly Random _random = new(seed);
    string _source = "";
    bool _chirps;
    PlayedGame _game = null!;

    public long Frames { get; private set; }

    /// <returns>What went wrong; null when nothing did.</returns>
    public string? Play()
    {
        _chirps = _random.Next(2) == 0;
        var starts = _chirps || _random.Next(3) == 0;
        _source = string.Join('\n', Enumerable.Range(0, _random.Next(1, 4)).Select(i => Eventer(i == 0 && starts ? "START" : $"TRIAL_{i}")))
            + $"\n{Eventer("MORE")}\n{Eventer("LESS")}\neventer {Endless}\nchirp:  WAIT_TIME 70\n        SE_PLAY SeBell\n        JUMP chirp 0\n";
        using var game = _game = PlayedGame.Telling(_source);
        game.Player.Stepped += () => Frames++;
        // Who walks off to the meadow is not to begin the story there.
        EventManager.Instance.Flags[(int)Deed.HarebellJoined] = true;
        try
        {
            foreach (var name in _source.Split('\n').Where(static line => line.StartsWith("eventer TRIAL_")))
            {
                EventManager.Instance.SetEventer("ev_Test", name[8..]);
                game.Player.Step(_random.Next(60));
            }
            for (var frame = 0; frame < OddFrames && game.Scene<TitleScene>() == null; frame++)
            {
                LeaveBattle();
                if (_random.Next(12) == 0)
                    game.Player.Press(OddKeys[_random.Next(OddKeys.Length)]);
                else
                    game.Player.Step();
            }
            // The title is a way out like any other.
            if (GetOut())
                FreeParty.WalkAndOpenTheMenu(game);
            return null;
        }
        catch (Exception fault)
        {
            var running = EventManager.Instance.Slots.Where(static slot => slot.Active).Select(static slot => $"{slot.Eventer} {slot.Position} ({slot.Line.Held})");
            return $"Scripts {seed}: {fault.Message}\n{string.Join('\n', fault.StackTrace?.Split('\n').Take(6) ?? [])}\nRunning: {string.Join(", ", running)}"
                + $"\nOn the screen: {FreeParty.OnTheScreen(game)}\n{_source}\n";
        }
    }

    void LeaveBattle()
    {
        if (!_game.Stands<BattleScene>())
            return;
        if (_random.Next(2) == 0)
            EventManager.Instance.Btl_UseWinEf();
        EventManager.Instance.Btl_ClearEf();
        FieldRoad.ComeBack(null);
    }

    /// <summary>Reads and leaves whatever is open until nobody wants anything any more.</summary>
    /// <returns>False when that has led to the title.</returns>
    bool GetOut()
    {
        for (int frame = 0, calm = 0; calm < Calm; frame++)
        {
            if (frame > FramesToGetOut)
                throw new TimeoutException("no key leads back to the field");
            LeaveBattle();
            if (_game.Scene<TitleScene>() != null)
                return false;
            calm = IsOver() ? calm + 1 : 0;
            if (calm == 0 && frame % ReadingTime == 0)
                _game.Player.Press(FreeParty.AsksForTitle(_game)
                    || PlayedGame.ScreenIsOpen && !UIManager.Instance.SysMes_CheckEnabled() && _random.Next(4) > 0
                    ? Keys.X : Answers[_random.Next(Answers.Length)]);
            else
                _game.Player.Step();
        }
        return true;
    }

    bool IsOver() => _game.Stands<MapScene>() && _game.Field is { IsInView: true, TakesKeys: true } && !EventManager.Instance.CheckInputStop()
        && !FadeManager.Instance.CheckNowFadeProc()
        && EventManager.Instance.Slots.All(static slot => !slot.Active || slot.Eventer == Endless);

    string Eventer(string name)
    {
        var (lines, blocks) = (new List<string>(), _random.Next(1, 6));
        for (var i = 0; i < blocks; i++)
            lines.AddRange(Block(name, depth: 0));
        lines.AddRange(_random.Next(6) switch
        {
            0 => [$"BATTLE_ENCOUNTER 30 {_random.Next(1, 4)}"],
            1 => ["BATTLE_SET 30 1", "BATTLE_EFF", "BATTLE_EFF_WAIT", "BATTLE_START"],
            2 when Next(name) is { } next => [$"CHANGE_EVENT \"\" \"{next}\" 0"],
            // Forgotten at the end, a scene keeps nobody waiting, unless somebody whom he has started still runs.
            3 when Forgets(name) && !lines.Exists(static line => line.StartsWith("START_")) =>
                ["C_EVENT_INIT", "C_EVENT_INIT_WAIT", "C_EVENT_START", "C_EVENT_START_WAIT", "WAIT_TIME 50"],
            _ => [],
        });
        // Its battle ends a script.
        if (lines.FindIndex(static line => line.StartsWith("BATTLE_ENCOUNTER") || line == "BATTLE_START") is var fight and >= 0)
            lines.RemoveRange(fight + 1, lines.Count - fight - 1);
        // One that leads away and begins again there would never let go.
        if (name == "START")
            lines = [.. _chirps ? [$"START_EVENT \"\" \"{Endless}\" 0"] : Array.Empty<string>(), "JUMP over 1200", "EF_ON 1200", .. lines];
        return $"eventer {name}\n" + string.Concat(lines.Append("FINISH").Select(static line => $"        {line}\n")) + "over:   FINISH\n";
    }

    IEnumerable<string> Block(string name, int depth)
    {
        string[] inner() => depth > 1 ? [] : [.. Enumerable.Range(0, _random.Next(3)).SelectMany(_ => Block(name, depth + 1))];
        return _random.Next(36) switch
        {
            0 => ["TALK_PLAYER 200 RightTop \"A\" \"Words.%w%F\""],
            1 => ["TALK 1 RightTop \"B\" \"More words.%w%F\""],
            2 => ["SYS_MES 1 \"A notice.\"", "SYS_MES_WAIT"],
            3 => ["SYS_MES_PAGES 1 2 \"One.\" \"Two.\"", "SYS_MES_WAIT"],
            4 => ["SELECT_PLAIN \"Well?\" 2 0 \"Yes\" \"No\"", "SELECT_WAIT"],
            5 => ["TELOP 0 \"A caption.\" 0.1 0.1 0.4 0.2", "TELOP_WAIT"],
            6 => ["TELOP 0 \"It goes by itself.\" 0.1 0.1 0.4 0.2", "TELOP_HIDE_TIME 2", "TELOP_WAIT"],
            7 => ["MAP_NAME 0", "MAP_NAME_WAIT"],
            8 => ["MAP_SHOP 0"],
            9 => ["MAP_ITEM_GET Gold 0 50", "MAP_ITEM_GET_WAIT"],
            10 => ["JOB_UI"],
            11 => ["PARTY_EDIT", "PARTY_EDIT_END"],
            12 => ["MAP_SAVE 0", "MAP_SAVE_WAIT"],
            13 => ["C_INPUT_DISABLE", .. inner(), "C_INPUT_ENABLE"],
            14 when Forgets(name) => ["C_INPUT_DISABLE", .. inner()],
            15 => ["C_EVENT_INIT", "C_EVENT_INIT_WAIT", "C_EVENT_START", "C_EVENT_START_WAIT", .. inner(),
                "C_EVENT_AFTER", "C_EVENT_AFTER_WAIT", "C_EVENT_END", "C_EVENT_END_WAIT"],
            16 => ["C_EVENT_INIT", "C_EVENT_INIT_WAIT", .. inner(), "C_EVENT_END_NOW", "FAD_IN 0.2"],
            17 => ["MAP_CHANGE \"T01_Taperton\"", "NULL"],
            18 => ["MAP_CHANGE \"Test_1\"", "NULL"],
            19 => ["BATTLE_EFF", "BATTLE_EFF_WAIT", .. inner(), "FAD_IN 0.2"],
            20 => ["FAD_OUT 0.2", "WAIT_TIME 30", .. inner(), "FAD_IN 0.2"],
            21 when Next(name) is { } next => [$"START_EVENT \"\" \"{next}\" 0"],
            22 => ["PLAYER_MOVE_DIR Left 1", "PLAYER_MOVE_WAIT"],
            23 => ["PLAYER_PARTY_HIDE", .. inner(), "PLAYER_PARTY_SHOW"],
            24 => ["CAM_MOVE_POSITION 5 5 0.5", .. inner(), "CAM_TRACK_ON"],
            25 => ["CAM_TRACK_CHARA 1 5", "CAM_ZOOM 5 0.3", .. inner(), "CAM_ZOOM 3.5 0.3", "CAM_TRACK_CHARA 0 0"],
            // Who stages a scene and waits in it for another's fighter waits for ever.
            26 when Next(name) is { } next && depth == 0 => [$"START_SUB_EVENT \"\" \"{next}\" 0"],
            27 => ["MAP_REVIEW", "MAP_REVIEW_WAIT"],
            28 when _random.Next(4) == 0 => ["MAP_TITLE", "NULL"],
            29 when _random.Next(3) == 0 => ["MAP_ROGUE_START", "NULL"],
            30 => ["MAP_CHANGE_SEA \"F00_Fernway\" 86 85", "NULL"],
            31 => ["BATTLE_WIN_FLAG_ON 1199", $"BATTLE_ENCOUNTER 30 {_random.Next(1, 4)}"],
            // Who leaves, or stages a scene, over his own editor may wait for somebody who waits for the editor.
            32 => ["PARTY_EDIT", "PARTY_EDIT_WAIT", .. inner().Where(static line => line.Split(' ')[0] is "TALK" or "TALK_PLAYER" or "WAIT_TIME"), "PARTY_EDIT_END"],
            33 when Forgets(name) => ["PLAYER_PARTY_HIDE", .. inner()],
            34 => ["C_HIDE 1", .. inner(), "C_SHOW 1"],
            _ => [$"WAIT_TIME {_random.Next(10, 200)}"],
        };
    }

    /// <summary>Whatever somebody takes whose line never ends, he has to give back himself.</summary>
    bool Forgets(string name) => !(_chirps && name is "START" or "MORE" or "LESS");

    static string? Next(string name) => name switch { "LESS" => null, "MORE" => "LESS", _ => "MORE" };
}
