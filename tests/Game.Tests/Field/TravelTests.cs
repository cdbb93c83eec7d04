/*
 * Plays whole journeys through the running game by pressing keys, and reads the outcome from the
 * game's global managers. Begin jumps straight to a map and waits for the party to arrive, whereas
 * BeginInTheSky prepares saved data at the title and continues from it. The tests then ride, land,
 * change maps or warp, and check rider, map and position. Since loading and fading take time, a
 * test must wait through Arrive or WaitForField before it looks at the result.
 */
using System.Numerics;
using static Fernway.Script.EventNames;

namespace Fernway.Tests.Field;

/// <summary>Somebody travels through the real game, with the keys.</summary>
public sealed class TravelTests : IDisposable
{
    const string Islands = "F00_Fernway", Cave = "D01_EchoCave", Village = "T01_Taperton";

    readonly PlayedGame _game = new();
    readonly Player _player;

    public TravelTests() => _player = _game.Player;

    public void Dispose() => _game.Dispose();

    static eRider Rider => SaveDataManager.Instance.User_GetRiderType();
    static MapScene Field => UserSceneManager.Instance.GetScene<MapScene>()!;
    static string Map => UserCacheManager.Instance.m_map_name;

    /// <summary>
    /// Flags are switched on only after the arrival, so they act on what the test does next and not
    /// on the loading of the map.
    /// </summary>
    void Begin(string place, params ReadOnlySpan<int> flags)
    {
        _game.Begin("map " + place);
        // The scene manager may not exist yet this early, hence InstanceOrNull; the properties
        // above rely on it being there.
        _player.WaitUntil(static () => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() != null, "there is a field");
        Arrive();
        foreach (var flag in flags)
            EventManager.Instance.Flags[flag] = true;
    }

    /// <summary>
    /// Starts the party on the dragon at a given chip. The moment is prepared first, the rider is
    /// set on top of it, and only then does the game continue from that data.
    /// </summary>
    void BeginInTheSky(int x, int y)
    {
        _game.Begin("1");
        _game.WaitForTitle();
        (Moment.OnTheCrag with { Map = Islands, X = x, Y = y }).Prepare();
        SaveDataManager.Instance.User_SetRiderEnable(true, eRider.Sora);
        Fernway.Roads.FieldRoad.StartGame(anew: false);
        _game.WaitForField();
    }

    void Arrive()
    {
        // Loading and fading have to be over together, as keys pressed during either could be lost
        // to the test.
        _player.WaitUntil(static () => !LoadingManager.Instance.IsNowLoadingProc() && !FadeManager.Instance.CheckNowFadeProc(), "the party has arrived");
        _player.Wait(1);
    }

    /// <summary>
    /// Pauses after each key so that a menu can open or move its cursor before the next key
    /// arrives.
    /// </summary>
    void Press(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            _player.Press(key);
            _player.Wait(0.3);
        }
    }

    [Fact]
    public void The_dragon_flies_everywhere_and_lands_only_on_land()
    {
        Begin(Islands + " 94,87", ConstantName.FLAG_RIDER_SORA);
        // Taken before mounting, because the flight is measured against it: 0.8 less in the air,
        // and back to this value after landing.
        var zoom = Field.View.m_zoom;
        // The map, transport, the only one who can help here, yes.
        Press(Keys.Q, Keys.Down, Keys.Enter, Keys.Enter, Keys.Enter);
        _player.Wait(2);
        Assert.Equal(eRider.Sora, Rider);
        Assert.Equal(zoom - 0.8f, Field.View.m_zoom, 3);

        // Flies out over a place where landing is refused; the message has to be closed with Enter
        // before the dragon obeys the keys again.
        _player.Hold(Keys.Left);
        _player.Wait(1.2);
        _player.Release(Keys.Left);
        Press(Keys.X);
        _game.WaitForText("You can't get off here.");
        _player.Wait(1);
        _game.Press(Keys.Enter);
        Assert.Equal(eRider.Sora, Rider);

        // As long to the right as before to the left, which brings the dragon back over the land
        // where it started.
        _player.Hold(Keys.Right);
        _player.Wait(1.2);
        _player.Release(Keys.Right);
        Press(Keys.Escape);
        _player.Wait(2);
        Assert.Equal(eRider.None, Rider);
        Assert.Equal(zoom, Field.View.m_zoom, 3);
    }

    [Fact]
    public void The_dragon_stays_in_the_picture_at_the_northern_edge_of_the_world()
    {
        BeginInTheSky(94, 4);
        // Four rows lie above the start, and the key is held long enough to run into the edge of
        // the map.
        _player.Hold(Keys.Up);
        _player.Wait(2);
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl()!;
        // A figure's place is the middle of its chip's lower edge, so -0.24 is the place of row 0.
        Assert.InRange(leader.Place.Y, -0.24f, -0.22f);
        var (picture, sheet) = (_game.Engine.Picture, leader.GetAnimController().GetXmlData()!.m_texture);
        // The leader is found in the picture by the texture of his sheet, and the pass is kept
        // because its ToPixels is needed to turn a vertex into screen pixels.
        var pass = picture.Passes.Find(pass => pass.Batches.Exists(batch => batch.Texture == sheet));
        Assert.NotNull(pass);
        var corner = picture.Vertices[pass.Batches.Find(batch => batch.Texture == sheet).FirstVertex].Position;
        Assert.InRange(Vector2.Transform(corner, pass.ToPixels).Y, 0, Screen.Height);
    }

    [Fact]
    public void Who_flies_is_in_front_of_the_peaks()
    {
        BeginInTheSky(125, 95);
        var (figures, tiles) = (CharacterManager.Instance.MainPlayer_GetCtrl()!.GetAnimController().GetXmlData()!.m_texture,
            FieldTileMap.Instance.Grid.Atlas.Set.m_atlasTexture);
        var drawn = _game.Engine.Picture.Passes.SelectMany(static pass => pass.Batches).Select(static batch => batch.Texture).ToList();
        // What is painted later covers what came before, so the last batch of figures has to
        // follow the last batch of tiles.
        Assert.True(drawn.LastIndexOf(figures) > drawn.LastIndexOf(tiles));
    }

    [Fact]
    public void Bobkin_waits_at_sea_and_stays_there()
    {
        Begin(Islands, ConstantName.FLAG_RIDER_UMI);
        Field.Load_RequestSeaArrival(Islands, 86, 85);
        Arrive();
        Assert.Equal(eRider.Umi, Rider);
        Assert.Equal(Util_Game.ConvertGridToMapCoordinate(86, 85), CharacterManager.Instance.MainPlayer_GetCtrl()!.Place);

        // The village is reached by an ordinary map change, which must take the party off the
        // raft.
        Field.Load_RequestMapChange(Village, 0);
        Arrive();
        Assert.Equal(eRider.None, Rider);
    }

    [Theory]
    [InlineData(168, 121, Keys.Left, 0, -0.08f), InlineData(36, 84, Keys.Up, 0.03f, 0)]
    public void Along_a_beach_the_raft_keeps_off_the_sand_beside_it(int x, int y, Keys way, float driftX, float driftY)
    {
        Begin(Islands);
        Field.Load_RequestSeaArrival(Islands, x, y);
        Arrive();
        Press(way);
        // The drift is at right angles to the way: going left it points down by 0.08, going up it
        // points right by 0.03. Rounding to two places absorbs small differences.
        Assert.Equal((driftX, driftY), (MathF.Round(Field.Riding.Drift.X, 2), MathF.Round(Field.Riding.Drift.Y, 2)));
    }

    [Fact]
    public void Whom_a_scene_puts_ashore_stands_on_his_feet_and_back_at_sea_he_sits_in_the_boat()
    {
        Begin(Islands);
        Field.Load_RequestSeaArrival(Islands, 86, 85);
        Arrive();
        // The script puts the leader on a road, waits, and puts him back at sea. The first look
        // below falls into that wait, the second after the return.
        Tests.Script.ScriptContent.Play(EV_PLAYER_POS, 134, 103, EV_WAIT_TIME, 100, EV_PLAYER_POS, 86, 85, EV_FINISH);
        _player.Wait(0.5);
        Assert.Equal(eRider.None, Rider);
        _player.Wait(1);
        Assert.Equal(eRider.Umi, Rider);
    }

    [Theory]
    [InlineData(60, 85, eRider.None, false)] // On foot in the sea.
    [InlineData(137, 77, eRider.None, false)] // In the mountains.
    [InlineData(134, 103, eRider.Umi, false)] // Afloat on the road.
    [InlineData(134, 103, eRider.None, true)]
    [InlineData(60, 85, eRider.Umi, true)]
    [InlineData(137, 77, eRider.Sora, true)]
    public void A_party_saved_where_it_cannot_move_goes_on_at_the_village(int x, int y, eRider rider, bool stays)
    {
        _game.Begin("1");
        _game.WaitForTitle();
        Moment.GateOpen.Prepare();
        var saved = Util_Game.ConvertGridToMapCoordinate(x, y);
        SaveDataManager.Instance.User_SetMainPlayerData(Islands, saved, (int)ePlayDir.Down);
        // The rider is stored with the place, since the same chip can be good or bad depending on
        // it: 60,85 holds with the raft but not on foot.
        SaveDataManager.Instance.User_SetRiderEnable(rider != eRider.None, rider);
        Fernway.Roads.FieldRoad.StartGame(anew: false);
        _game.WaitForField();
        // A party that cannot stay is sent to chip 169,115, and it also loses its rider, as the
        // road case with the raft shows.
        var expected = stays ? saved : Util_Game.ConvertGridToMapCoordinate(169, 115);
        Assert.True(Vector2.Distance(expected, CharacterManager.Instance.MainPlayer_GetCtrl()!.Place) < 0.001f);
        Assert.Equal(stays ? rider : eRider.None, Rider);
    }

    [Fact]
    public void The_map_leads_out_of_the_cave()
    {
        Begin(Cave);
        // With this flag off the map may lead out of the cave, so it is cleared before the menu
        // opens.
        EventManager.Instance.Flags[ConstantName.FLAG_ESC_CANCEL] = false;
        Press(Keys.Q, Keys.Enter, Keys.Right, Keys.Enter);
        Arrive();
        Assert.Equal(Village, Map);
    }

    [Fact]
    public void From_the_islands_one_warps_to_a_known_place()
    {
        Begin(Islands);
        EventManager.Instance.Flags[ConstantName.FLAG_WARP_CANCEL] = false;
        // Unlocks the warp places; the cursor movement below counts on the cave being the second
        // one listed.
        LoadDataManager.Instance.Warp_SetAllFlag(locked: false);
        // The second of two in the first line; pressed once more it asks.
        Press(Keys.Q, Keys.Enter, Keys.Right, Keys.Enter, Keys.Right, Keys.Enter);
        Arrive();
        Assert.Equal(Cave, Map);
    }
}
