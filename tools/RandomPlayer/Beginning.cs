using Fernway.Frame;
using Fernway.Roads;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.RandomPlayer;

/// <summary>Where a session begins: random play alone would never reach the later chapters, nor own enough to fill the menus.</summary>
static class Beginning
{
    static readonly Moment[] Moments =
        [Moment.Friends, Moment.OnErrand, Moment.WithOil, Moment.GateOpen, Moment.AtTheTower, Moment.WithShard, Moment.OnTheCrag];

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

        var moment = Moments[random.Next(Moments.Length)];
        moment.Prepare();
        var (rich, level) = (random.Next(2) == 0, random.Next(4) == 0 ? random.Next(1, 100) : random.Next(5, 20));
        if (rich)
            ScreenShortcut.FillGame();
        var save = SaveDataManager.Instance;
        for (var i = 0; i < save.Party_GetCount(); i++)
            save.Chara_SetLevel(save.Party_GetCharacterIDAtOrder(i), level);
        save.SaveLoadProc(isSave: true, SaveDataManager.FILE_AUTO);
        FieldRoad.StartGame(anew: false);
        game.WaitForField();

        var further = random.Next(10) switch
        {
            0 or 1 => LoadDataManager.RogueMapName,
            2 => ScreenShortcut.Map,
            3 => Moment.World,
            _ => null,
        };
        if (further != null && !EventManager.Instance.CheckNowEvtPlaying())
        {
            game.Field!.Load_RequestMapChange(further, -1);
            game.Player.Step();
            game.WaitForField();
        }
        if (random.Next(4) == 0)
            OpenAScreen(game, random);
        return $"{UserCacheManager.Instance.m_map_name}, level {level}{(rich ? ", rich" : "")}";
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
