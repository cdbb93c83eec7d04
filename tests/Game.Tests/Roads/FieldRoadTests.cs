/*
 * Plays the field from the title onwards by keys, taps and direct map requests, and reads the
 * outcome from the game's singleton managers. Each test gets a temporary content folder in which
 * the map files are its own, while the rest is linked to the real content, so maps can be written,
 * damaged or deleted. Such changes are made before the map in question is loaded. Messages that a
 * test provokes are announced with Expect beforehand, and the helpers return only after a wait, so
 * that assertions meet a settled field.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Fernway.Roads;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Roads;

/// <summary>The field of the real game, with a small second map for a village.</summary>
public sealed class FieldRoadTests : IDisposable
{
    const string Meadow = "D00_A_草原_入口", Village = "T01_Taperton";
    static readonly string MeadowFile = AssetPath.FileOf(Meadow) + ".json";

    readonly PlayedGame _game = new();
    readonly Player _player;
    readonly string _content = Directory.CreateTempSubdirectory("field-").FullName;

    /// <summary>
    /// Links every entry of the content folder except MapData and TileMap, which become real
    /// folders holding only a copy of the meadow. Tests write into these two, and through a link
    /// they would change the game's own files. No village exists until WriteVillage is called.
    /// </summary>
    public FieldRoadTests()
    {
        var original = _game.Engine.ContentFolder;
        foreach (var entry in Directory.EnumerateFileSystemEntries(original))
            if (Path.GetFileName(entry) is var name && name is "MapData" or "TileMap")
                foreach (var file in Directory.EnumerateFiles(entry, MeadowFile))
                    File.Copy(file, Path.Combine(Directory.CreateDirectory(Path.Combine(_content, name)).FullName, Path.GetFileName(file)));
            else
                File.CreateSymbolicLink(Path.Combine(_content, name), Path.GetFullPath(entry));
        // Needs the copied map file, and has to come before a game loads it.
        BeginWithoutOpening();
        _game.Engine.ContentFolder = _content;
        _player = _game.Player;
    }

    /// <summary>
    /// The game ends before its content folder is taken away. The recursive delete removes the
    /// links themselves, not what they point to.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_content, recursive: true);
    }

    /// <summary>The party may walk at once.</summary>
    void BeginWithoutOpening()
    {
        var file = Path.Combine(_content, "MapData", MeadowFile);
        var map = JsonNode.Parse(File.ReadAllText(file))!.AsObject();
        map.Remove("m_start_evt");
        File.WriteAllText(file, map.ToJsonString());
    }

    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();
    static MainPlayerController Leader => CharacterManager.Instance.MainPlayer_GetCtrl()!;
    /// <summary>
    /// The grid cell of the leader, taken 0.12 beside his place on the y axis. Taps aimed at a cell
    /// add the same offset.
    /// </summary>
    static (int X, int Y) Chip => Util_Game.ConvertMapCoordinateToGrid(Leader.Place + new Vector2(0, 0.12f));
    /// <summary>
    /// Empty when no toast is up, so a missing message fails an assertion instead of raising a null
    /// reference.
    /// </summary>
    string Told => _game.Engine.Tree.First<Toast>()?.Text ?? "";

    void Write<T>(string path, T record) => File.WriteAllText(Path.Combine(_content, path + ".json"), JsonSerializer.Serialize(record));

    /// <summary>
    /// Writes a valid village of 12 by 9 chips. Location 0 is at (3, 2) and location 1 at (8, 6)
    /// facing left, which the arrival tests expect again. The change may return an altered record;
    /// without one the map is written as it stands.
    /// </summary>
    void WriteVillage(Func<MapDataObject, MapDataObject>? change = null)
    {
        var map = new MapDataObject
        {
            m_tile_set = "field_a", m_tile_map = Village,
            m_locat_datas = [new() { m_self_number = 0, m_pos_x = 3, m_pos_y = 2 }, new() { m_self_number = 1, m_pos_x = 8, m_pos_y = 6, m_direction = ePlayDir.Left }],
        };
        Write("MapData/" + Village, change?.Invoke(map) ?? map);
        Write("TileMap/" + Village, new TileMapData
        {
            TileMapWidth = 12, TileMapHeight = 9, TileData = [new TileLayer { Tiles = [-108, 128] }],
        });
    }

    /// <summary>
    /// A scene alone is not enough, since the loading may still be running over it.
    /// </summary>
    void WaitForField()
    {
        _player.WaitUntil(() => Field != null && !LoadingManager.Instance.IsNowLoadingProc(), "the party is on the field");
        _player.Wait(0.5);
    }

    void StartGame()
    {
        _game.Begin("1");
        _game.WaitForTitle();
        ChooseOnTitle();
        WaitForField();
    }

    /// <summary>Touches the title and presses a button of its menu, counted from the left.</summary>
    void ChooseOnTitle(int button = 0)
    {
        _player.Wait(2.5);
        _player.Press(Keys.Enter);
        _player.Wait(0.5);
        // With 0 no key is pressed here and Enter takes the button on which the hand already is.
        for (; button > 0; button--)
            _player.Press(Keys.Right);
        _player.Press(Keys.Enter);
    }

    /// <summary>
    /// Also used for changes that are refused: the wait then ends on the old map, once loading is
    /// over.
    /// </summary>
    void Leave(string map, int location)
    {
        Field!.Load_RequestMapChange(map, location);
        WaitForField();
    }

    /// <summary>
    /// The last half second lets the movement come to rest before a place is read.
    /// </summary>
    void Walk(Keys key, double seconds)
    {
        _player.Hold(key);
        _player.Wait(seconds);
        _player.Release(key);
        _player.Wait(0.5);
    }

    [Fact]
    public void A_new_game_saves_where_it_begins()
    {
        StartGame();
        Assert.Equal((6, 14), Chip);
        Assert.DoesNotContain(CharacterManager.Instance.Followers, follower => follower.CheckActive());

        Walk(Keys.Right, 1);
        Assert.True(Chip.X > 8);
        SaveDataManager.Instance.Auto_All(true, true);
        var place = Leader.Place;
        // Loads the file just written, so the assertions below compare saved values and not those
        // left in memory.
        Assert.True(SaveDataManager.Instance.SaveLoadProc(isSave: false, FILE_AUTO));
        Assert.Equal(Meadow, LoadDataManager.Instance.Map_GetResName(SaveDataManager.Instance.User.m_user_i[USER_MAP_ID]));
        Assert.Equal(0, Vector2.Distance(place, SaveDataManager.Instance.User_GetMainPlayerPosition()), 1e-4);
        Assert.Equal((int)ePlayDir.Right, SaveDataManager.Instance.User_GetMainPlayerDirection());
    }

    [Theory]
    [InlineData(SYS_MOVE_TYPE_TOUCH, SYS_TOUCH_KIND_CLICK, false)]
    [InlineData(SYS_MOVE_TYPE_TOUCH, SYS_TOUCH_KIND_HOLD, true)]
    [InlineData(SYS_MOVE_TYPE_PAD, SYS_TOUCH_KIND_CLICK, true)]
    public void The_mouse_leads_him_as_the_player_has_set_it_and_keys_do_always(int moveType, int touchKind, bool whileHeld)
    {
        StartGame();
        SaveDataManager.Instance.Sys_SetMoveType(moveType);
        SaveDataManager.Instance.Sys_SetTouchKind(touchKind);
        var start = Leader.Place;
        var mouse = Camera.Main!.ToScreen(start + new Vector2(1.2f, 0));
        // The finger lands 60 pixels to the left of the goal and is moved there without being
        // lifted, so the last row and the holding row see a finger that is dragged, not only one
        // that is put down.
        _player.FingerDown(mouse - new Vector2(60, 0));
        _player.Step(2);
        _player.FingerDown(mouse);
        _player.Wait(0.5);
        // With clicks he must still stand here while the finger is down, and sets out only after
        // it is lifted. In the other two rows he is already on his way.
        Assert.Equal(whileHeld, Leader.Place.X > start.X + 0.2f);
        _player.FingerUp();
        _player.Wait(1);
        Assert.True(Leader.Place.X > start.X + 0.2f);

        var reached = Leader.Place.X;
        Walk(Keys.Left, 0.5);
        Assert.True(Leader.Place.X < reached - 0.2f);
    }

    [Theory]
    [InlineData(Keys.Right, SaveDataManager.SYS_TOUCH_KIND_HOLD, 4)]
    [InlineData(Keys.Right | Keys.Shift, SaveDataManager.SYS_TOUCH_KIND_HOLD, 2)]
    [InlineData(Keys.Right | Keys.Shift, SaveDataManager.SYS_TOUCH_KIND_CLICK, 4)] // with clicks all steps sound like running
    public void Steps_are_heard_as_fast_as_the_leader_goes(Keys keys, int touchKind, int steps)
    {
        StartGame();
        SaveDataManager.Instance.Sys_SetTouchKind(touchKind);
        // Starts are summed over all sources since the engine began, so only the difference
        // belongs to this walk.
        var before = Starts();
        Walk(keys, 1);
        Assert.Equal(steps, Starts() - before);

        int Starts() => _game.Engine.Sounds.Sources.Sum(source => source.Starts);
    }

    [Fact]
    public void On_a_slow_machine_the_picture_has_fewer_pixels_and_clicks_still_hit()
    {
        StartGame();
        SaveDataManager.Instance.Sys_SetLowMode(SYS_LOW_MODE_ON);
        Leave(Meadow, 0);
        Assert.Equal(new Vector2(1024, 576), Camera.Main!.RenderSize);
        Assert.True(FieldTileMap.Instance.m_chip_anim_cancel);
        // The goal goes from grid to map to screen, and the leader must end on exactly that chip.
        // A camera that mixed up the reduced render size with the screen would send him elsewhere.
        _player.Tap(Camera.Main.ToScreen(Util_Game.ConvertGridToMapCoordinate(10, 14) + new Vector2(0, 0.12f)));
        _player.Wait(2);
        Assert.Equal((10, 14), Chip);
    }

    [Fact]
    public void The_party_arrives_on_another_map_and_does_not_walk_on_to_where_it_was_going()
    {
        WriteVillage();
        StartGame();
        // The goal is far enough away that he still has it after 0.3 seconds, which the assertion
        // confirms. Otherwise the map change would have no target to clear.
        _player.Tap(Camera.Main!.ToScreen(Leader.Place + new Vector2(2.4f, 0)));
        _player.Wait(0.3);
        Assert.True(Leader.Tgt_CheckEnable());

        AudioManager.Instance.BGM_Play("bgm01", -1, -1, true);
        _game.Expect("cannot set out");
        // The second request comes before any frame has passed, while the first is pending. It is
        // turned down with the announced message, and the party arrives in the village at location
        // 1.
        Field!.Load_RequestMapChange(Village, 1);
        Field.Load_RequestMapChange(Meadow, 0);
        WaitForField();
        _player.Wait(1);
        Assert.Equal((Village, (8, 6), ePlayDir.Left), (UserCacheManager.Instance.m_map_name, Chip, Leader.GetAnimController().Direction));
        // The village has other music, and no script that would start it.
        Assert.Equal("", AudioManager.Instance.BGM_GetPlayingName());
        Walk(Keys.Left, 0.5);
        Assert.True(Chip.X < 8);
    }

    [Fact]
    public void Chips_at_the_edge_lead_to_the_village()
    {
        WriteVillage();
        StartGame();
        // From chip 71 half a second to the right is enough to step on the edge, which leads to
        // location 0 of the village, at (3, 2).
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(71, 14));
        Walk(Keys.Right, 0.5);
        WaitForField();
        Assert.Equal((Village, (3, 2)), (UserCacheManager.Instance.m_map_name, Chip));
    }

    [Fact]
    public void When_the_village_is_damaged_the_party_stays_at_the_edge_and_can_walk_back()
    {
        // WriteVillage is not called here, so the edge leads to a map that has no files.
        _game.Expect(Village);
        StartGame();
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(71, 14));
        Walk(Keys.Right, 0.5);
        WaitForField();
        Assert.Contains(Village, Told);
        Walk(Keys.Left, 1);
        Assert.Equal((Meadow, true), (UserCacheManager.Instance.m_map_name, Chip.X < 72));
    }

    [Fact]
    public void A_chest_gives_what_it_holds_once()
    {
        StartGame();
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(8, 7));
        Walk(Keys.Up, 0.3);
        var gold = SaveDataManager.Instance.User_GetGold();
        _player.Press(Keys.Enter);
        _player.Wait(0.5);
        // The chest holds 50 gold, and its message window stays open until the next Enter.
        Assert.Equal((gold + 50, true), (SaveDataManager.Instance.User_GetGold(), Field!.WindowIsOpen));
        _player.Press(Keys.Enter);
        _player.Wait(0.5);
        Assert.False(Field.WindowIsOpen);

        // Enter once more before the opened chest, then the map is loaded anew. The gold must not
        // grow, and exactly one chest must still be open, so its state outlives the reload.
        _player.Press(Keys.Enter);
        Leave(Meadow, 0);
        Assert.Equal(gold + 50, SaveDataManager.Instance.User_GetGold());
        Assert.Single(CharacterManager.Instance.Chests, static chest => !chest.IsClosed);
        CharacterManager.Instance.Treasure_AllClose();
        Assert.DoesNotContain(CharacterManager.Instance.Chests, static chest => !chest.IsClosed);
    }

    /// <summary>
    /// The file is the one the message must name. Damage starting with a brace replaces its
    /// content, null deletes it, and the text about the location only chooses a changed record:
    /// column 12 on a map whose columns run from 0 to 11.
    /// </summary>
    [Theory]
    [InlineData("MapData/T01_Taperton", "{\"m_tile_set\":\"fie")]
    [InlineData("MapData/T01_Taperton", null)]
    [InlineData("TileMap/T01_Taperton", null)]
    [InlineData("TileMap/" + Village, """{"TileMapWidth":12,"TileMapHeight":9,"m_tiles_step":[-999,4]}""")]
    [InlineData("TileMap/T01_Taperton", "{\"TileMapWidth\":-3,\"TileMapHeight\":9}")]
    [InlineData("TileSet/nowhere", null)]
    [InlineData("MapData/T01_Taperton", "location 0 lies outside")]
    public void A_damaged_map_is_named_and_the_party_stays(string file, string? damage)
    {
        // The tile set row works by naming a set that does not exist. The delete below then finds
        // nothing, which File.Delete accepts.
        WriteVillage(map => file.StartsWith("TileSet") ? map with { m_tile_set = "nowhere" }
            : damage?.StartsWith("location") == true ? map with { m_locat_datas = [new() { m_self_number = 0, m_pos_x = 12 }] } : map);
        if (damage?.StartsWith('{') == true)
            File.WriteAllText(Path.Combine(_content, file + ".json"), damage);
        else if (damage == null)
            File.Delete(Path.Combine(_content, file + ".json"));
        StartGame();

        _game.Expect(file);
        Leave(Village, 0);
        Assert.Contains(file, Told);
        // The refusal leaves him on the chip where a new game begins, and the walk that follows
        // shows that input is not left blocked.
        Assert.Equal((Meadow, (6, 14)), (UserCacheManager.Instance.m_map_name, Chip));
        Walk(Keys.Right, 0.5);
        Assert.True(Chip.X > 6);
    }

    [Fact]
    public void A_climb_that_cannot_begin_takes_nothing_from_the_party()
    {
        StartGame();
        // Gives the party something to lose, as equal gold would prove little with an empty purse.
        SaveDataManager.Instance.User_AddGold(70);
        var gold = SaveDataManager.Instance.User_GetGold();
        // The content folder holds no tile map but the meadow's, so the tower cannot be built.
        _game.Expect("TileMap/tower");
        Leave(LoadDataManager.RogueMapName, -1);
        Assert.Contains("TileMap/tower", Told);
        Assert.Equal((false, gold), (SaveDataManager.Instance.Rogue_CheckEnable(), SaveDataManager.Instance.User_GetGold()));
    }

    [Fact]
    public void Without_its_first_map_the_game_stays_at_the_title()
    {
        File.Delete(Path.Combine(_content, "TileMap", MeadowFile));
        _game.Expect("TileMap/" + Meadow);
        _game.Begin("1");
        _game.WaitForTitle();
        // Starts the game directly instead of through the title's buttons, after the title has
        // come up. Once the missing map is named, the title must be there again.
        FieldRoad.StartGame(anew: true);
        _player.WaitUntil(() => Told.Contains("TileMap/" + Meadow), "the missing map is named");
        _game.WaitForTitle();
    }

    [Fact]
    public void Whoever_joins_the_party_walks_along()
    {
        StartGame();
        SaveDataManager.Instance.Chara_NewEntry(1);
        SaveDataManager.Instance.Party_Entry(1, 1, -1);
        Field!.Party_Changed();
        _player.Wait(0.1);
        // One member beside the leader makes one active follower; the other two controllers exist
        // but stay inactive.
        Assert.Equal([true, false, false], CharacterManager.Instance.Followers.Select(follower => follower.CheckActive()));
        Walk(Keys.Right, 1);
        Assert.Equal(0.3, Vector2.Distance(Leader.Place, CharacterManager.Instance.Followers[0].Place), 1e-3);
    }

    [Fact]
    public void After_a_battle_everybody_is_where_he_was_and_the_game_has_saved_itself()
    {
        StartGame();
        Walk(Keys.Right, 1);
        var (place, sheep) = (Leader.Place, CharacterManager.Instance.NPC_GetCtrl(20)!);
        // Stores the gold from before the 7 are added. Only a save made later, by the game itself,
        // can contain them.
        Assert.True(SaveDataManager.Instance.SaveLoadProc(isSave: true, FILE_AUTO));
        SaveDataManager.Instance.User_AddGold(7);
        UserCacheManager.Instance.SetEncounterTable(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(1, 0), false, false, false, -1);
        Field!.Btl_StartProc(effSkip: true, effOnly: false);
        _player.WaitUntil(() => UserSceneManager.Instance.GetScene<BattleScene>() is { State: BattleState.TURN_COMMAND or BattleState.TURN_TUTORIAL }, "the battle begins");
        UserSceneManager.Instance.GetScene<BattleScene>()!.Debug_BattleEnd();
        WaitForField();
        Assert.Equal(0, Vector2.Distance(place, Leader.Place), 1e-4);
        // The same controller object, not just an equal one: the field's characters are kept
        // through the battle and not built anew.
        Assert.Same(sheep, CharacterManager.Instance.NPC_GetCtrl(20));

        // Takes the 7 away in memory so that the load has to bring them back. The game begins with
        // 0 gold, so an old save would give 0 and the game's own gives 7.
        SaveDataManager.Instance.User_AddGold(-7);
        Assert.True(SaveDataManager.Instance.SaveLoadProc(isSave: false, FILE_AUTO));
        Assert.Equal(7, SaveDataManager.Instance.User_GetGold());
    }
}
