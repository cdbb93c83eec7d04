/*
 * Plays the real game on the test map and checks what its scripts do to people, flags and markers.
 * The tests give key presses or move the leader, let the game run until a flag or state changes,
 * and then look at the managers' shared state. ReadUntil confirms messages on the way, whereas a
 * plain WaitUntil leaves them open, and some tests depend on that difference. A new game is
 * started for each test.
 */
namespace Fernway.Tests.Field;

/// <summary>The east wing of the Show Room, from its source to what the player meets there.</summary>
public sealed class ShowRoomTests : IDisposable
{
    /// <summary>
    /// Ids of two people on the map; the constants below are indices into the event flags.
    /// </summary>
    const int Flame = 11, Sheep = 35;
    const int OnPlate = 1270, OnRug = 1271, Praised = 1274;

    readonly PlayedGame _game = PlayedGame.On("Test_1 25,5");

    static CharacterManager Actors => CharacterManager.Instance;
    static EventManager Events => EventManager.Instance;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Presses Enter whenever the events hold up input, and only then asks whether the wait is
    /// over, so the condition sees the state after the key.
    /// </summary>
    void ReadUntil(Func<bool> done, string what) => _game.Player.WaitUntil(() =>
    {
        if (Events.CheckInputStop())
            _game.Player.Press(Keys.Enter);
        return done();
    }, what);

    /// <summary>
    /// Needs the leader at his starting place, with the flame above him. The check at the end makes
    /// a missed talk fail here and not in a later wait.
    /// </summary>
    void TalkToTheFlame()
    {
        Actors.MainPlayer_SetDirection(ePlayDir.Up);
        _game.Press(Keys.Enter);
        Assert.True(Events.CheckSameEventPlaying("ev_Test", "FLAME"));
    }

    [Fact]
    public void A_person_who_is_an_effect_speaks_walks_and_goes_out()
    {
        var flame = Actors.NPC_GetCtrl(Flame)!;
        // Place and picture are kept before the script moves them.
        var (picture, home) = ((SpriteAnimRoot)flame.Anim_GetCtrl().GetMeshRenderer(), flame.Place);
        TalkToTheFlame();
        ReadUntil(() => picture.Invisible, "the flame goes out");
        // The picture has gone 0.48, two chips of 0.24, to the left when it vanishes; at the end
        // of the script the flame is back home and visible.
        Assert.Equal(home.X - 0.48f, picture.Object.WorldPosition.X, 0.001f);
        ReadUntil(() => !Events.CheckSameEventPlaying("ev_Test", "FLAME"), "the flame has done");
        Assert.Equal((home, false), (flame.Place, picture.Invisible));
    }

    [Fact]
    public void A_person_from_a_template_sets_off_triggers_by_coming_and_going()
    {
        _game.Player.WaitUntil(static () => Events.Flags[OnPlate], "the sheep comes to its plate");
        // The sheep is within half a chip of 32 × 0.24 when the flag comes on, and beyond 32.4 ×
        // 0.24 once it is off again.
        Assert.InRange(Actors.NPC_GetCtrl(Sheep)!.Place.X, 31.5f * 0.24f, 32.5f * 0.24f);
        _game.Player.WaitUntil(static () => !Events.Flags[OnPlate], "it leaves");
        Assert.True(Actors.NPC_GetCtrl(Sheep)!.Place.X > 32.4f * 0.24f);
    }

    [Fact]
    public void Markers_stay_hidden_under_a_balloon_when_another_script_ends()
    {
        TalkToTheFlame();
        // WaitUntil presses no key, so the flame's balloon stays open while the sheep's coming and
        // going runs other scripts to their end.
        _game.Player.WaitUntil(static () => Events.Flags[OnPlate], "the sheep comes to its plate");
        _game.Player.WaitUntil(static () => !Events.Flags[OnPlate], "it leaves");
        Assert.True(Actors.m_emo_hide_keep);
    }

    [Fact]
    public void A_trigger_without_a_rectangle_starts_once_all_of_its_flags_allow()
    {
        TalkToTheFlame();
        ReadUntil(() => !Events.CheckSameEventPlaying("ev_Test", "FLAME"), "the flame has done");
        Actors.MainPlayer_GotoMapIndex(26, 10, null);
        ReadUntil(static () => Events.Flags[OnRug] && !Events.CheckInputStop(), "the rug is felt");
        // Half a second gives the trigger time to start too early. At (26, 10) it must not, though
        // the flame and the rug are done; after the move to (22, 10) it must.
        _game.Player.Wait(0.5);
        Assert.False(Events.Flags[Praised]);
        Actors.MainPlayer_GotoMapIndex(22, 10, null);
        _game.Player.WaitUntil(static () => Events.Flags[Praised], "the visitor is thanked");
    }

    [Fact]
    public void Waiting_under_the_balloon_of_a_touched_trigger_allocates_nothing()
    {
        // The tool of the development start is no part of the game.
        Fernway.Debug.DebugManager.Instance.Get<DebugGui>()!.Destroy();
        Fernway.Debug.DebugManager.Instance.Destroy();
        // The sheep would set off scripts of its own during the measurement.
        Actors.NPC_SetActive(Sheep, false);
        Actors.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(26, 10));
        _game.Player.WaitUntil(static () => HukidashiManager.Instance.CheckNowWaiting(), "the rug has spoken");
        Events.Flags[OnRug] = false;
        // Lets ten seconds go by first, so that what opening the balloon allocates is not counted;
        // the 60 steps after it must allocate nothing.
        _game.Player.Wait(10);
        Assert.Equal(0, Allocations.Of(() => _game.Player.Step(60)));
    }

    [Fact]
    public void A_script_creates_a_flame_that_others_find_and_that_goes_with_the_scene()
    {
        var creation = Actors.NPC_Create(50, row: 2, 12, 9, 0, evtAfterDestroy: true);
        // The creation is a coroutine: each check advances it once, until it has no more to do.
        _game.Player.WaitUntil(() => !creation.MoveNext(), "the flame is made");
        var picture = Assert.IsType<Chara_Effect>(Actors.NPC_GetAnimCtrl(50)).GetMeshRenderer();
        Actors.NPC_EventAfter();
        // After NPC_EventAfter the deletion is still pending; it takes one step until the wait is
        // over and the picture is gone.
        Assert.True(Actors.NPC_DeletedUntilWait());
        _game.Player.Step();
        Assert.Equal((false, false), (Actors.NPC_DeletedUntilWait(), picture.Alive));
    }
}
