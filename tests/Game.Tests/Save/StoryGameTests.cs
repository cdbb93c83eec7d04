/*
 * Runs the save manager on a started engine and checks settings, new games, refused saves and the
 * tower. Start adds the managers and reads the system save; StartAndLoadTables also runs the
 * loading of the story's tables to its end, which a new game needs. Most tests call the save
 * manager directly on _first, while the climb of the tower plays a whole game through PlayedGame.
 * The managers are reached through static instances, so a test has to take them after the engine
 * it means has been started.
 */
using System.Numerics;
using Fernway.Menus;
using Fernway.Roads;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Save;

/// <summary>Games as the player has them: started as the program starts them, with the story's own tables.</summary>
public sealed class StoryGameTests : IDisposable
{
    readonly Engine _first = new();
    /// <summary>
    /// Set just by the test that restarts, and it then uses the storage of _first, which is why
    /// Dispose ends it before the other.
    /// </summary>
    Engine? _second;

    public void Dispose()
    {
        _second?.Dispose();
        _first.Dispose();
    }

    static SaveDataManager Start(Engine engine)
    {
        GameStart.AddManagers(engine);
        LogoScene.SystemSaveDataLoading();
        return SaveDataManager.Instance;
    }

    static SaveDataManager StartAndLoadTables(Engine engine)
    {
        var save = Start(engine);
        engine.Tree.Persistent.Add<EventManager>();
        // No frames run here, so the loading is stepped by hand until it has nothing more to do.
        for (var tables = engine.Tree.Persistent.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
        return save;
    }

    [Fact]
    public void Settings_are_kept_over_a_restart()
    {
        var save = Start(_first);
        // Nothing has been stored yet, so this is the setting a first start gives.
        Assert.Equal(SYS_MOVE_TYPE_TOUCH, save.Sys_GetMoveType());
        save.Sys_SetMoveType(SYS_MOVE_TYPE_PAD);
        save.Sys_SetBgmVolume(30);
        Assert.Equal(0.3f, AudioManager.Instance.BGM_GetVolume());
        Assert.True(save.SaveLoadProc(isSave: true, FILE_SHARE));

        // Sharing the storage is what makes this a restart: the engine is new, and just the files
        // remain.
        _second = new Engine { Storage = _first.Storage };
        save = Start(_second);
        Assert.Equal((SYS_MOVE_TYPE_PAD, 30), (save.Sys_GetMoveType(), save.Sys_GetBgmVolume()));
        // Nobody sets the volume after the restart, so 30 out of 100 must have gone from the file
        // to the audio by itself.
        Assert.Equal(0.3f, AudioManager.Instance.BGM_GetVolume());
    }

    [Fact]
    public void A_new_game_has_its_hero_equipped()
    {
        var save = StartAndLoadTables(_first);
        Assert.True(save.Private_FirstPlayCheck());
        save.Private_FirstPlaySetting();
        // An empty place in the party holds -1, so one hero with id 0 is left after the filter.
        Assert.Equal([0], Enumerable.Range(0, PARTY_MAX).Select(p => save.Party_GetID(p)).Where(id => id != -1));
        Assert.Equal((1, 101, -1), (save.Chara_GetEquipID(0, CHARA_KIND_SH_WEAPON), save.Chara_GetEquipID(0, CHARA_KIND_SH_ARMOR),
            save.Chara_GetEquipID(0, CHARA_KIND_SH_RING)));
        // Level 1 gives 124, 20 and 10; the pole adds 8, the coat 4.
        Assert.Equal((124, 28, 14), (save.Chara_GetStatus(0, STATUS_HP), save.Chara_GetStatus(0, STATUS_AT), save.Chara_GetStatus(0, STATUS_DF)));
        Assert.Equal(0, LoadDataManager.Instance.Warp_GetLength());
    }

    [Theory]
    [InlineData(2680, true, "column of the map")]
    [InlineData(2, false, "the party is empty")]
    public void A_game_that_could_not_be_played_is_neither_saved_nor_loaded(float x, bool withHero, string reason)
    {
        var (save, storage, log) = (StartAndLoadTables(_first), _first.Storage, new List<string>());
        // The log is caught from here on, so that exactly one message can be asked for after the
        // refused save.
        _first.Device.Log = log.Add;
        save.Private_FirstPlaySetting();
        // A sound game is saved first; its bytes are what the refused save must leave in the file.
        save.Auto_All(slot: true, share: true);
        Assert.True(storage.Read("SD_PRIVATE_1.sav", out var sound, out _));

        save.User_SetMainPlayerData("T01_Taperton", new Vector2(x, -2), 0);
        // The place of the second case is a good one, so that the empty party alone is at fault.
        if (!withHero)
            save.Party.m_party_sh[0, PARTY_KIND_SH_ID] = -1;
        save.Auto_All(slot: true, share: true);
        Assert.Contains(reason, Assert.Single(log));
        Assert.Contains("could not be saved", _first.Tree.First<Toast>()?.Text);
        Assert.True(storage.Read("SD_PRIVATE_1.sav", out var kept, out _));
        Assert.Equal(sound, kept);

        // Writing the bytes straight into the storage goes round the check in Auto_All, so that
        // loading has to find the same fault by itself.
        storage.Write("SD_PRIVATE_1.sav", save.Game.Write(EventManager.Instance.Flags).Bytes, out _);
        Assert.False(save.SaveLoadProc(isSave: false, FILE_AUTO));
        Assert.Contains(reason, save.Fault);
    }

    [Fact]
    public void The_party_climbs_the_tower_and_the_old_game_is_back()
    {
        using var game = new PlayedGame();
        game.Begin("1");
        WaitFor<TitleScene>();
        FieldRoad.StartGame(anew: true);
        WaitFor<MapScene>();
        var save = SaveDataManager.Instance;
        // Gold and materials are given before the climb so that it can be seen that the tower
        // takes them away and the way out brings them back.
        save.User_AddGold(500);
        save.Item_NewAdd(ITEM_KIND_MATERIAL, 0, 3);

        GoTo(LoadDataManager.RogueMapName);
        Assert.Equal((0, 2, false), (save.User_GetGold(), save.Party_GetCount(), save.Mat_CheckHave(0)));
        Assert.Equal(save.Rogue_GetStartPos(), CharacterManager.Instance.MainPlayer_GetCtrl()!.Place);
        Assert.Contains(CharacterManager.Instance.People, person => person.GetID() == ROGUE_NPC_ID_EXIT);

        GoTo("T02_TowerFoot");
        Assert.Equal((500, 1, true), (save.User_GetGold(), save.Party_GetCount(), save.Mat_CheckHave(0)));
        // The test has never given material 98, so it comes from the visit to the tower and
        // outlasts the return of the old game.
        Assert.True(save.Mat_CheckHave(98));

        void GoTo(string map)
        {
            UserSceneManager.Instance.GetScene<MapScene>()!.Load_RequestMapChange(map, -1);
            WaitFor<MapScene>();
        }

        void WaitFor<T>() where T : BaseScene
        {
            // Standing in the scene is not enough for the next step, so half a second more is
            // played.
            game.Player.WaitUntil(game.Stands<T>, $"{typeof(T).Name} is reached");
            game.Player.Wait(0.5);
        }
    }

    [Fact]
    public void On_every_floor_of_the_tower_the_stairs_and_the_finds_can_be_reached()
    {
        var save = StartAndLoadTables(_first);
        save.Private_FirstPlaySetting();
        var cache = _first.Tree.Persistent.Add<UserCacheManager>();
        // The fixed seed makes the same fifty floors in each run, so a floor that fails can be
        // looked at again.
        _first.Random = new SeededRandom(7);
        for (var floor = 1; floor <= 50; floor++)
        {
            var map = cache.GetMapData(LoadDataManager.RogueMapName, next: true);
            var tiles = new TileGrid(_first.Assets.Get<FieldTileSet>("TileSet/" + map.m_tile_set)!,
                _first.Assets.Get<TileMapData>("TileMap/" + map.m_tile_map)!);
            // Each call goes up one level, which the next check relies on, and the tiles walked
            // below are the ones handed over here.
            map = save.Rogue_CreateFloor(map, tiles, cache.m_rogue_like_create, _first.Random);

            Assert.Equal((floor, floor % 5 == 0), (save.Rogue_GetLevel(), save.Rogue_AliveBoss()));
            Assert.True(floor % 5 != 0 || save.Rogue_GetBossID(0) > 0);
            // Treasures and the people who change jobs stand in the way, so they must be reachable
            // without walking through one another.
            var things = Enumerable.Range(0, save.Rogue_TreasureGetCreateLength()).Select(row => Chip(save.Rogue_TreasureGetPos(row)))
                .Concat(map.m_npc_datas.Where(npc => npc.m_self_id == ROGUE_NPC_ID_CHANGE_JOB).Select(npc => (npc.m_pos_x, npc.m_pos_y))).ToHashSet();
            var reached = Walk(tiles, Chip(save.Rogue_GetStartPos()), things);
            // Assert.Subset takes the larger set first. The first of the map's people is looked
            // for too, but is no obstacle to the walk.
            Assert.Subset(reached, things.Append((map.m_npc_datas[0].m_pos_x, map.m_npc_datas[0].m_pos_y)).ToHashSet());
        }
        // The game is still in the tower here, so this also shows that a climb can be saved and
        // loaded again.
        Assert.True(save.SaveLoadProc(isSave: true, FILE_AUTO));
        Assert.True(save.SaveLoadProc(isSave: false, FILE_AUTO), save.Fault);
        save.Rogue_Reset();
        Assert.Equal(1, save.Party_GetCount());

        // Rows count downwards while Y falls, hence the minus. A place 3.6 chips down gives 3.1
        // and so row 3; half a chip is taken off because places from 3.5 up to 4.5 belong to that
        // row.
        static (int, int) Chip(Vector2 place) =>
            ((int)(place.X / Util_Game.MAP_CHIP_SIZE_UNIT), (int)(-place.Y / Util_Game.MAP_CHIP_SIZE_UNIT - 0.5f));
    }

    /// <summary>All chips beside which one can stand; what is in the way ends a walk.</summary>
    static HashSet<(int, int)> Walk(TileGrid tiles, (int X, int Y) start, HashSet<(int, int)> inTheWay)
    {
        var reached = new HashSet<(int, int)> { start };
        var next = new Queue<(int X, int Y)>(reached);
        // The bounds are tested before the tile is read by its index. A chip with something on it
        // is still added to reached, but not queued, so it can be found and not passed through.
        // Add returns false for a known chip, which keeps the search from running in circles.
        while (next.TryDequeue(out var at))
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1)])
                if (x >= 0 && y >= 0 && x < tiles.Width && y < tiles.Height && tiles.m_tiles_step[y * tiles.Width + x] == 4
                    && tiles.IsPassable(new Vector2(x + 0.5f, -y - 0.5f) * Util_Game.MAP_CHIP_SIZE_UNIT)
                    && reached.Add((x, y)) && !inTheWay.Contains((x, y)))
                    next.Enqueue((x, y));
        return reached;
    }
}
