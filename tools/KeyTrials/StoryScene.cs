/*
 * Names the scenes that the trials play, and brings a fresh game to the point where one of them
 * starts. All goes through Places and then the moments after the end. For each pair it plays a
 * game as far as the arrival with Begin, and EventersOf reads which triggers that game's flags let
 * through. Begin is also what Trial calls before it plays a scene, so both see a map in the same
 * state.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.KeyTrials;

/// <summary>A scene or conversation: where it is played, what has happened before, and which eventer starts it.</summary>
/// <param name="Eventer">Null for what happens by itself when the party arrives.</param>
sealed record StoryScene(string Map, Moment Before, bool AfterTheEnd, MapData_Event_Res? Eventer)
{
    const string ShowRoom = "Test_1", LampRoom = "E01_LampRoom";

    static readonly (string Map, Moment[] Moments)[] Places =
    [
        (Moment.Meadow, [Moment.Friends, Moment.OnErrand, Moment.GateOpen]),
        (Moment.Village, [Moment.Friends, Moment.OnErrand, Moment.WithOil, Moment.GateOpen, Moment.OnTheCrag]),
        (Moment.Cave, [Moment.OnErrand, Moment.WithOil]),
        (Moment.World, [Moment.GateOpen, Moment.AtTheTower, Moment.WithShard]),
        (Moment.TowerFoot, [Moment.AtTheTower, Moment.WithShard, Moment.OnTheCrag]),
        (Moment.Crag, [Moment.OnTheCrag]),
        (LoadDataManager.RogueMapName, [Moment.AtTheTower]),
        (LampRoom, [Moment.OnTheCrag]),
        (ShowRoom, [Moment.OnTheCrag]),
    ];

    /// <summary>All that a trigger of the story can start at some moment.</summary>
    public static List<StoryScene> All()
    {
        var scenes = new List<StoryScene>();
        // Each Add starts a whole game: the table holds 20 pairs of map and moment, and the loop
        // below adds 5 more, so 25 games run before the first trial.
        foreach (var (map, moments) in Places)
            foreach (var before in moments)
                Add(map, before, afterTheEnd: false);
        foreach (var map in new[] { Moment.Meadow, Moment.Village, Moment.World, Moment.TowerFoot, Moment.Crag })
            Add(map, Moment.OnTheCrag, afterTheEnd: true);
        return scenes;

        void Add(string map, Moment before, bool afterTheEnd)
        {
            var arrival = new StoryScene(map, before, afterTheEnd, null);
            scenes.Add(arrival);
            using var game = new PlayedGame();
            arrival.Begin(game);
            // The query is lazy and asks the running game for its map data and flags. AddRange
            // reads it to the end before the game is disposed.
            scenes.AddRange(EventersOf(map).Select(eventer => arrival with { Eventer = eventer }));
        }
    }

    public override string ToString() =>
        $"{Map}, {(AfterTheEnd ? "after the end" : Before.Deeds[^1].ToString())}, {Eventer?.m_file_name ?? "arriving"}";

    /// <summary>Up to the frame before the scene begins.</summary>
    public void Begin(PlayedGame game)
    {
        game.Begin("1");
        game.WaitForTitle();
        // A player has no debug tool.
        game.Engine.Tree.First<DebugGui>()!.Destroy();
        Debug.DebugManager.Instance.Destroy();
        Before.Prepare();
        Traveller.Train();
        var events = EventManager.Instance;
        events.Flags[ConstantName.FLAG_ENCOUNTER_DISABLE] = true;
        // Only ever sets the flag: without AfterTheEnd it stays as Before.Prepare left it.
        events.Flags[(int)Deed.StoryDone] |= AfterTheEnd;
        // Deeds, training and flags must be in place before this save, because the start below
        // goes on from a save instead of beginning anew.
        SaveDataManager.Instance.SaveLoadProc(isSave: true, SaveDataManager.FILE_AUTO);
        Roads.FieldRoad.StartGame(anew: false);
        game.Player.WaitUntil(game.Stands<MapScene>, "the party is on the field");
        if (Map == Before.Map)
            return;
        // The moment's own map may have a scene on arrival, which has to finish before the party
        // can be sent elsewhere.
        game.Player.WaitUntil(() => game.Field!.TakesMapChange && !game.ScriptIsBusy, "the party may leave", instead: static () => PlayedGame.RunningScripts);
        game.Field!.Load_RequestMapChange(Map, -1);
        game.Player.WaitUntil(() => UserCacheManager.Instance.m_map_name == Map && game.Stands<MapScene>(), $"the party is on {Map}");
    }

    /// <summary>
    /// A trigger without flag conditions counts. Otherwise its skip flags must not hold and its
    /// required flags must. People without an event drop out, and a scene shared by several
    /// triggers is listed once.
    /// </summary>
    static IEnumerable<MapData_Event_Res> EventersOf(string map)
    {
        if (map == LoadDataManager.RogueMapName)
            return new[] { "EV_EXIT", "EV_BOSS", "EV_CHANGE_JOB" }.Select(static eventer => new MapData_Event_Res("ev_RogueLike", eventer));
        var data = Engine.Current.Assets.Get<MapDataObject>("MapData/" + map)!;
        return data.m_evt_datas.Concat(data.m_npc_datas.Select(static person => person.m_event_data).OfType<MapDataEvent>())
            .Where(static trigger => trigger.m_skip_flags?.Check(EventManager.Instance) != true
                && trigger.m_flag_data?.Check(EventManager.Instance) != false)
            .Select(static trigger => trigger.m_res_data).Distinct();
    }
}
