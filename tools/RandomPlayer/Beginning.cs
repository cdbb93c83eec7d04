using Fernway.Frame;
using Fernway.Roads;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.RandomPlayer;

/// <summary>Where a session begins: random play alone would never reach the later chapters, nor own enough to fill the menus.</summary>
static class Beginning
{
    static readonly Moment[] Moments =
    [
        Moment.Friends, Moment.OnErrand, Moment.WithOil, Moment.GateOpen, Moment.AtTheTower, Moment.WithShard, Moment.OnTheCrag,
        OnTheWorldMap(171, 117) with { Deeds = [.. Moment.OnTheCrag.Deeds, Deed.StoryDone] },
    ];

    /// <summary>On the road, over the mountains and on the sea.</summary>
    static readonly (eRider Vehicle, Moment Moment)[] Rides =
    [
        (eRider.Riku, OnTheWorldMap(134, 103)), (eRider.Sora, OnTheWorldMap(137, 77)), (eRider.Umi, OnTheWorldMap(60, 85)),
    ];

    /// <summary>Here the ending plays, and leads back to the title.</summary>
    const string LampRoom = "E01_LampRoom";

    const int HighestFloor = 50;

    static Moment OnTheWorldMap(int x, int y) => Moment.OnTheCrag with { Map = Moment.World, X = x, Y = y };

    /// <summary>Starts the game, and says in words where.</summary>
    public static string Make(PlayedGame game, Random random)
    {
        if (random.Next(12) == 0)
        {
            game.Begin(null, agreed: false);
            return "the very first start";
        }
        game.Begin("1");
        game.WaitForTitle();
        // A player has no debug tool.
        game.Engine.Tree.First<DebugGui>()!.Destroy();
        Debug.DebugManager.Instance.Destroy();

        var vehicle = eRider.None;
        var moment = Moments[random.Next(Moments.Length)];
        if (random.Next(6) == 0)
            (vehicle, moment) = Rides[random.Next(Rides.Length)];
        moment.Prepare();
        var (rich, level) = (random.Next(2) == 0, random.Next(4) == 0 ? random.Next(1, 100) : random.Next(5, 20));
        if (rich)
            ScreenShortcut.FillGame();
        var save = SaveDataManager.Instance;
        save.User_SetRiderEnable(vehicle != eRider.None, vehicle);
        for (var i = 0; i < save.Party_GetCount(); i++)
            save.Chara_SetLevel(save.Party_GetCharacterIDAtOrder(i), level);
        save.SaveLoadProc(isSave: true, SaveDataManager.FILE_AUTO);
        FieldRoad.StartGame(anew: false);
        game.WaitForField();

        var further = random.Next(12) switch
        {
            0 or 1 or 2 => LoadDataManager.RogueMapName,
            3 => ScreenShortcut.Map,
            4 => Moment.World,
            5 => LampRoom,
            _ => null,
        };
        if (further != null && !EventManager.Instance.CheckNowEvtPlaying())
            GoTo(further, game, random);
        if (random.Next(4) == 0)
            OpenAScreen(game, random);
        return $"{UserCacheManager.Instance.m_map_name}{(vehicle != eRider.None ? $" on {vehicle}" : "")}, floor {save.Rogue_GetLevel()}, "
            + $"level {level}{(rich ? ", rich" : "")}";
    }

    static void GoTo(string map, PlayedGame game, Random random)
    {
        var climbsOn = map == LoadDataManager.RogueMapName && random.Next(2) == 0;
        if (climbsOn)
            BeginHighUp(random);
        game.Field!.Load_RequestMapChange(map, -1, rogueLikeNext: climbsOn);
        game.Player.Step();
        game.WaitForField();
    }

    /// <summary>Two heroes who have come that far are about as strong as what waits there.</summary>
    static void BeginHighUp(Random random)
    {
        var save = SaveDataManager.Instance;
        save.Rogue_Setup(nextLevel: false, Engine.Current.Random);
        var below = save.Rogue.m_rogue_i[SaveDataManager.ROGUE_STAGE_LEVEL] = random.Next(1, HighestFloor);
        for (var hero = 0; hero < save.Party_GetCount(); hero++)
            save.Chara_SetLevel(hero, Math.Min(2 * below, ConstantName.PLAYER_LEVEL_MAX));
    }

    /// <summary>The screens that only a talk with the right person opens.</summary>
    static void OpenAScreen(PlayedGame game, Random random)
    {
        if (EventManager.Instance.CheckNowEvtPlaying())
            return;
        if (random.Next(3) == 0)
            game.Field!.Job_RequestProcStart();
        else
            game.Field!.Shop_RequestProcStart(random.Next(2));
    }
}
