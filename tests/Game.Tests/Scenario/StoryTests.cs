/*
 * Plays whole stretches of the game, from the opening to the tower, and checks that the scripts
 * come to their end and give control back. A test enters a map with GoTo, starts a script by name
 * or by clicking a clerk, and hands ReadOn a condition to reach. ReadOn then leaves screens, picks
 * answers and presses Enter until that condition holds. Several tests also read the game's log, in
 * which only the line "There." is allowed.
 */
using System.Numerics;

namespace Fernway.Tests.Scenario;

/// <summary>The story of the real game, played by reading on and confirming every question.</summary>
public sealed class StoryTests : IDisposable
{
    readonly PlayedGame _game = new();
    readonly Player _player;

    public StoryTests() => _player = _game.Player;

    public void Dispose() => _game.Dispose();

    static EventManager Events => EventManager.Instance;
    /// <summary>
    /// Without a manager or a MapScene the first half is false, and LoadingManager is not asked at
    /// all.
    /// </summary>
    static bool OnField => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() != null && !LoadingManager.Instance.IsNowLoadingProc();

    /// <summary>
    /// The argument is passed on as it is, so it may hold more than the map's name, as in "Test_1
    /// 2,6".
    /// </summary>
    void GoTo(string map)
    {
        _game.Begin("map " + map);
        _game.WaitForField();
    }

    /// <summary>
    /// A missing message controller counts like a closed one. With a message open this is false, so
    /// that ReadOn answers the message and does not press X.
    /// </summary>
    static bool InScreen => PlayedGame.ScreenIsOpen
        && UIManager.Instance.Get<SysMesController>() is not { IsOpen: true };

    /// <summary>
    /// The condition is polled, and each round makes at most one Enter press. It is tested both
    /// before and after that press, so a goal reached by leaving a screen ends the wait with no
    /// further key.
    /// </summary>
    void ReadOn(Func<bool> done, string what) => _player.WaitUntil(() =>
    {
        // Screens in which one could stay for ever are left, step by step. The answer on the right goes on.
        for (var step = 0; step < 2 && InScreen; step++)
        {
            // InScreen is asked again before the second press, so X stops as soon as the screen is
            // gone or a message has come up.
            _player.Press(Keys.X);
            _player.Wait(0.2);
        }
        if (UIManager.Instance.SysMes_CheckEnabled())
            _player.Press(Keys.Right);
        // In front of a person one press too many would begin the talk anew.
        if (done())
            return true;
        _player.Press(Keys.Enter);
        // A button takes its time to answer; a second press would land in the screen behind the message.
        _player.Step(UIManager.Instance.SysMes_CheckEnabled() ? 30 : 5);
        return done();
    }, what, atMost: 1000);

    [Fact]
    public void The_opening_leads_through_a_battle_to_a_party_of_two()
    {
        const int harebell = 10;
        GoTo("D00_A_草原_入口");
        ReadOn(() => Events.Flags[harebell], "Harebell comes along");
        _player.Wait(1);
        Assert.Contains(CharacterManager.Instance.Followers, static follower => follower.CheckActive());
        Assert.False(Events.CheckInputStop());
        Assert.DoesNotContain(_game.Log, static line => line != "There.");
    }

    [Theory]
    [InlineData("SOUND")]
    [InlineData("TALK")]
    [InlineData("ASK")]
    [InlineData("SCREEN")]
    [InlineData("CAMERA")]
    [InlineData("ACTORS")]
    [InlineData("EFFECTS")]
    [InlineData("PARTY")]
    [InlineData("LEADER")]
    public void Every_trick_of_the_show_room_comes_to_its_end(string booth)
    {
        GoTo("Test_1");
        _player.Wait(1);
        // The script has to be started before ReadOn, whose condition is already true while no
        // event is playing.
        Events.SetEventer("ev_Test", booth);
        ReadOn(static () => !Events.CheckNowEvtPlaying(), "the show is over");
        _player.Wait(1);
        Assert.False(Events.CheckInputStop());
        Assert.DoesNotContain(_game.Log, static line => line != "There.");
    }

    [Fact]
    public void A_visitor_clicks_through_all_booths_in_one_visit()
    {
        const int draw = 9;
        GoTo("Test_1 2,6");
        var actors = CharacterManager.Instance;
        var leader = actors.MainPlayer_GetCtrl()!;
        // The lucky draw ends at the title, so it comes last.
        foreach (var clerk in (int[])[1, 2, 3, 4, 5, 6, 7, 8, 10, draw])
        {
            var booth = actors.NPC_GetCtrl(clerk)!.Place;
            // The spot to stand on lies one chip below the clerk in y.
            var before = booth - new Vector2(0, Util_Game.MAP_CHIP_SIZE_UNIT);
            _player.WaitUntil(() =>
            {
                // Each axis is limited by itself, so a click lands near the leader and a long way
                // is made in pieces. With 2.0 to go in x and -0.3 in y, the click is at (0.72,
                // -0.3) from the leader; the next round aims anew from where the leader then
                // stands.
                ClickAt(leader.Place + Vector2.Clamp(before - leader.Place, -Vector2.One * 0.72f, Vector2.One * 0.72f));
                _player.Wait(1);
                return Vector2.Distance(leader.Place, before) < 0.01f;
            }, $"clicks lead to clerk {clerk}");
            // Clicks are repeated until an event plays, and end there, so none falls into the
            // talk.
            _player.WaitUntil(() =>
            {
                ClickAt(booth);
                return Events.CheckNowEvtPlaying();
            }, $"clerk {clerk} answers a click");
            ReadOn(static () => !Events.CheckNowEvtPlaying(), $"clerk {clerk} has done");
            _player.Wait(1.5);
            // After the draw the game is on its way to the title, so the leader is checked only
            // for the other clerks.
            if (clerk != draw)
                Assert.True(leader.CheckActive() && Camera.Main!.View.Contains(leader.Place), $"The leader is lost after clerk {clerk}.");
        }
        _game.WaitForTitle();

        void ClickAt(Vector2 feet) => _player.Tap(Camera.Main!.ToScreen(feet + BaseCharacterController.ToCentre));
    }

    [Fact]
    public void A_script_walks_the_leader_from_chip_to_chip()
    {
        GoTo("Test_1");
        _player.Wait(1);
        Events.SetEventer("ev_Test", "LEADER");
        // The balloon must be seen first, because "no balloon" is also true before the clerk
        // begins.
        _player.WaitUntil(Events.BalloonIsUp, "the clerk speaks");
        ReadOn(static () => !Events.BalloonIsUp(), "the clerk has spoken");
        // walks starts as true, so a leader who stands still at the first poll has that chip noted
        // as the first stop.
        var (leader, walks, stops) = (CharacterManager.Instance.MainPlayer_GetCtrl()!, true, new List<(int, int)>());
        _player.WaitUntil(() =>
        {
            // A stop is noted only in the round in which walking turns into standing. walks is
            // updated afterwards, since this line needs the value of the round before; standing on
            // adds nothing.
            if (walks && !leader.Tgt_CheckEnable())
                stops.Add(Util_Game.ConvertMapCoordinateToGrid(leader.Place + new Vector2(0, 0.12f)));
            walks = leader.Tgt_CheckEnable();
            return !Events.CheckNowEvtPlaying();
        }, "the exercise is over");
        Assert.Equal([(12, 10), (14, 10), (12, 10), (12, 12)], stops);
    }

    [Fact]
    public void The_tower_is_climbed_floor_by_floor()
    {
        GoTo("T02_TowerFoot");
        _player.Wait(1);
        Events.SetEventer("ev_T02", "DOOR");
        // Both halves are needed: the climb must be on and its map loaded before the level is read
        // and the next script is set.
        ReadOn(static () => OnField && SaveDataManager.Instance.Rogue_CheckEnable(), "the climb begins");
        Assert.Equal(1, SaveDataManager.Instance.Rogue_GetLevel());
        _player.Wait(1);
        Events.SetEventer("ev_RogueLike", "EV_EXIT");
        ReadOn(static () => OnField && SaveDataManager.Instance.Rogue_GetLevel() == 2, "the party is on the second floor");
    }
}
