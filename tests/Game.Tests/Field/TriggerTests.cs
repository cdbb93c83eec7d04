/*
 * Checks when standing near an event starts its script. Add registers a trigger on a chip, Starts
 * runs one pass of the event check and reports whether the named script is now playing. A running
 * script blocks further starts, so a test that expects a refusal asks for it before the start that
 * succeeds.
 */
using System.Numerics;
using static Fernway.Field.MapDataEvent;

namespace Fernway.Tests.Field;

/// <summary>The leader stands on chip (5, 5); the scripts are those of the village.</summary>
public sealed class TriggerTests : IDisposable
{
    const string File = "ev_T01";

    readonly TestField _field = new(Maps.Draw(12, 12, 128));

    public TriggerTests() => _field.Put(5, 5);

    public void Dispose() => _field.Dispose();

    /// <summary>
    /// Gives a trigger of one chip by default; the change function returns an altered copy with
    /// whatever the test is about.
    /// </summary>
    static EventController Add(string eventer, int x, int y, Func<MapDataEvent, MapDataEvent> change)
    {
        var trigger = CharacterManager.Instance.Space.Add(eventer).Add<EventController>();
        trigger.Register(change(new MapDataEvent
        {
            m_res_data = new(File, eventer), m_pos_x = x, m_pos_y = y, m_coll_enable = true, m_coll_rect = new Rect(0, 0, 1, 1),
        }));
        return trigger;
    }

    /// <summary>
    /// Such a trigger reacts only when the leader asks, not when he merely stands close.
    /// </summary>
    static MapDataEvent Asked(MapDataEvent data) => data with { m_coll_trigger = eCollTrigger.PlayerFront, m_emo_icon = eEmoIcon.Question };

    /// <summary>
    /// The front check stands for the player pressing to ask. If the pass starts nothing, the
    /// result is false without looking at the script.
    /// </summary>
    bool Starts(string eventer, bool asks = false)
    {
        CharacterManager.Instance.MainPlayer_SetFrontCheck(asks);
        return CharacterManager.Instance.Event_MainProc() && EventManager.Instance.CheckSameEventPlaying(File, eventer);
    }

    void Look(ePlayDir direction) => _field.Leader.Face(direction.GetVector());

    [Theory]
    [InlineData(5, 4, ePlayDir.Up, true)]
    [InlineData(5, 4, ePlayDir.Down, false)]
    [InlineData(6, 5, ePlayDir.Right, true)]
    [InlineData(8, 5, ePlayDir.Right, false)]
    public void A_person_answers_only_when_faced(int x, int y, ePlayDir facing, bool answers)
    {
        Add("BAKER", x, y, Asked);
        Look(facing);
        // Without asking, even a person straight ahead stays silent.
        Assert.False(Starts("BAKER"));
        Assert.Equal(answers, Starts("BAKER", asks: true));
    }

    [Fact]
    public void Asked_from_the_side_a_person_makes_the_leader_turn()
    {
        Add("BAKER", 4, 5, Asked);
        Look(ePlayDir.Up);
        // The first question is spent on turning towards the person, and only the second one
        // starts the script.
        Assert.False(Starts("BAKER", asks: true));
        Assert.Equal(ePlayDir.Left, _field.Leader.GetAnimController().Direction);
        Assert.True(Starts("BAKER", asks: true));
    }

    [Fact]
    public void The_nearest_one_answers_and_at_the_same_distance_the_one_ahead()
    {
        Look(ePlayDir.Up);
        Add("BAKER", 5, 6, data => data with { m_coll_rect = new Rect(0, 0, 5, 5) });
        Add("SHEEP", 5, 4, data => data with { m_coll_rect = new Rect(0, -3, 5, 5) });
        // Both stand one chip away from the leader. He looks up, so SHEEP wins although BAKER was
        // added first.
        Assert.True(Starts("SHEEP"));
        Assert.False(EventManager.Instance.CheckSameEventPlaying(File, "BAKER"));
    }

    [Fact]
    public void Flags_decide_and_a_running_script_does_not_start_twice()
    {
        // A negative number wants its flag off: with 3 on and 4 still off the condition holds.
        Add("BAKER", 5, 5, data => data with { m_flag_data = new(FlagChecker.eCheckType.And, [3, -4]) });
        Assert.False(Starts("BAKER"));
        EventManager.Instance.Flags[3] = true;
        Assert.True(Starts("BAKER"));
        Assert.False(CharacterManager.Instance.Event_MainProc());
    }

    [Fact]
    public void A_missing_script_does_not_hold_the_party()
    {
        // The fault that is logged has to name the script that was not found.
        Engine.Current.Device.Log = static fault => Assert.Contains("NOBODY", fault);
        Add("NOBODY", 5, 5, data => data with { m_player_stop = true });
        _field.Walk(new Vector2(1, 0), 1);
        Assert.False(CharacterManager.Instance.Event_MainProc());
        var before = _field.Place;
        // The trigger asks for the party to stop, so moving on proves that the failed start left
        // no hold behind.
        _field.Walk(new Vector2(1, 0), 5);
        Assert.True(_field.Place.X > before.X);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0.03f, 0.03f, true)]
    [InlineData(0.2f, 0, false)]
    public void A_place_can_want_the_leader_to_stand_on_it(float x, float y, bool starts)
    {
        // The rectangle is in chips and reaches 0.25 chip past either side. A shift of 0.03 is
        // 0.125 chip and stays inside, while 0.2 is about 0.83 chip and sticks out.
        Add("BAKER", 5, 5, static data => data with { m_coll_type = eCollCheck.Contain, m_coll_rect = new Rect(-0.25f, -0.5f, 1.5f, 1.5f) });
        _field.Leader.Move_SetPosition(_field.Place + new Vector2(x, y));
        Assert.Equal(starts, Starts("BAKER"));
    }
}
