/*
 * Checks the life of sprite effects: how they start, pause, loop, follow something and are cleared
 * away by scene. Every test gets its own engine with an effect manager and makes its effects
 * through Create, from animation data so short that single frames can be counted. The data runs at
 * ten frames a second and Step moves the engine by a tenth of a second, so one step is one frame
 * of animation. An effect made by Create stands still until PlayWaiting is called, and most tests
 * call that before they step.
 */
using static Fernway.Effects.SpriteEffectManager;

namespace Fernway.Tests.Effects;

public sealed class EffectTests : IDisposable
{
    readonly Engine _engine = new();
    readonly SpriteEffectManager _effects;

    public EffectTests()
    {
        // The effect manager is added after the audio manager, so that sound is there from its
        // first moment.
        _engine.Tree.Persistent.Add<AudioManager>();
        _effects = _engine.Tree.Persistent.Add<SpriteEffectManager>();
    }

    /// <summary>
    /// xUnit makes a new object of this class for each case and disposes it afterwards, so no
    /// engine outlives its test.
    /// </summary>
    public void Dispose() => _engine.Dispose();

    /// <summary>Two animations, the second one half as long; after two frames the first tells something.</summary>
    static KeyframeData Data => new()
    {
        Rate = 10,
        Texture = new Texture(1, 1),
        Animations = [new(4, [], [new(2, USER_DATA_DAMAGE, null, null)]), new(2, [], [])],
    };

    EffectViewCtrl Create(int type, EffectPlay? play = null) => _effects.Create(type, Data, null, play ?? new());

    /// <summary>
    /// Ten steps make one second, and the first animation of Data, with four frames, takes four of
    /// them.
    /// </summary>
    void Step(int frames)
    {
        for (; frames > 0; frames--)
            _engine.Step(0.1);
    }

    [Fact]
    public void A_scene_clears_its_own_effects_and_the_map_those_of_its_scripts_too()
    {
        EffectViewCtrl[] made = [Create(TYPE_BATTLE), Create(TYPE_EVENT_MAP), Create(TYPE_BATTLE), Create(TYPE_MAP)];
        _effects.DataClear(TYPE_BATTLE);
        // The two of the battle are gone and the two of the map are untouched, though they were
        // made in turns.
        Assert.Equal([false, true, false, true], made.Select(effect => effect.Alive));
        // A cleared effect counts as ended, so that whoever waits for its end does not wait for
        // ever.
        Assert.True(made[0].PlayEndCheck());
        var menu = Create(TYPE_MENU);
        // Takes both TYPE_MAP and TYPE_EVENT_MAP, so only the menu's effect is left.
        _effects.DataClear(TYPE_MAP);
        Assert.Equal([menu], _effects.Matching(TYPE_ALL));
    }

    [Theory]
    [InlineData(true, true), InlineData(false, false)]
    public void After_a_pause_an_effect_goes_on_or_starts_anew(bool replaySkip, bool endsSoon)
    {
        var effect = Create(TYPE_MAP, new() { End = EffectEnd.Keep });
        effect.PlayWaiting();
        // Brings the effect to the end of its four frames without letting it finish, so that going
        // on and starting anew can be told apart later.
        Step(4);
        _effects.PauseOn(TYPE_MAP, replaySkip);
        // Asks with the opposite value and must therefore change nothing: ten more steps would
        // otherwise be plenty to end the effect.
        _effects.PauseOff(TYPE_MAP, !replaySkip);
        Step(10);
        Assert.False(effect.PlayEndCheck());
        _effects.PauseOff(TYPE_MAP, replaySkip);
        // Two steps are enough for the rest of a pass that goes on, but not for the four frames of
        // one that starts anew.
        Step(2);
        Assert.Equal(endsSoon, effect.PlayEndCheck());
    }

    [Fact]
    public void A_loop_that_is_asked_to_end_plays_one_more_pass()
    {
        var effect = Create(TYPE_TITLE, new() { Loop = true });
        effect.PlayWaiting();
        // Seven frames are one pass and most of the second. The request lets the third pass be
        // played, so the effect is alive after ten steps and gone after thirteen.
        Step(7);
        effect.RequestDestroy();
        Step(3);
        Assert.True(effect.Alive);
        Step(3);
        Assert.False(effect.Alive);
    }

    [Theory]
    [InlineData(EffectEnd.Destroy, false), InlineData(EffectEnd.Keep, true)]
    public void An_effect_waits_for_its_start_and_ends_in_its_own_way(EffectEnd end, bool stays)
    {
        var effect = Create(TYPE_BATTLE, new() { End = end, Delay = 0.25f });
        // Two seconds are far longer than the delay, which shows that the delay does not begin
        // before PlayWaiting.
        Step(20);
        Assert.True(effect.m_is_waiting);
        effect.PlayWaiting();
        // The delay of 0.25 s and the four frames of 0.4 s make 0.65 s. After 0.5 s the effect
        // still plays, and after 1 s it has ended.
        Step(5);
        Assert.False(effect.PlayEndCheck());
        Step(5);
        Assert.Equal((true, stays), (effect.PlayEndCheck(), effect.Alive));
    }

    [Fact]
    public void A_motion_ends_where_it_was_begun_even_when_another_one_interrupts_it()
    {
        var effect = Create(TYPE_BATTLE, new() { Loop = true, End = EffectEnd.Keep });
        effect.PlayWaiting();
        effect.SetAction(1, 1, loop: false, afterRestore: true);
        Step(1);
        // The second motion starts while the first one is running. If it took the present state as
        // the one to return to, the effect would be left in animation 1.
        effect.SetAction(1, 1, loop: false, afterRestore: true);
        Assert.True(effect.EndWaitAtAction(1));
        Step(4);
        Assert.False(effect.EndWaitAtAction(1));
        // Back at animation 0 and at the play count of 0 that belongs to the loop it was made
        // with.
        Assert.Equal((0, 0), (effect.GetEffectObject().Get<SpriteAnimRoot>()!.IndexAnimation, effect.GetEffectObject().Get<SpriteAnimRoot>()!.TimesPlay));
    }

    [Fact]
    public void What_an_effect_tells_comes_with_what_its_maker_wrote_on_it()
    {
        var told = new List<(int, int)>();
        _effects.Told += (effect, _) => told.Add((effect.m_user_entry_kind, effect.m_user_entry_id));
        var effect = Create(TYPE_BATTLE);
        effect.SetUserEntryID(0, 7);
        effect.PlayWaiting();
        // Eight steps are more than the whole pass, so the note in frame 2 is told, and told only
        // once.
        Step(8);
        Assert.Equal([(0, 7)], told);
    }

    [Fact]
    public void A_following_effect_keeps_its_distance_and_depth()
    {
        var leader = SceneObject.Make(null, "leader", _ => { });
        var effect = Create(TYPE_MAP, new() { Position = new(0.1f, 0.2f, 5) });
        effect.PlayWaiting();
        // The distance is taken here, while the leader has not moved yet: 0.1 to the side and 0.2
        // up.
        effect.TrackingSet(leader);
        leader.Position = new(3, 4, 0);
        Step(1);
        // The leader's new place plus that distance, while the depth stays at the effect's own 5.
        Assert.Equal(new(3.1f, 4.2f, 5), effect.GetEffectObject().WorldPosition);

        effect.TrackingPauseOn();
        leader.Position = new(1, 1, 0);
        Step(1);
        Assert.Equal(new(3.1f, 4.2f), effect.Position);
        // After the pause the old distance holds again. If it were measured anew, the effect would
        // stay at 3.1 and 4.2.
        effect.TrackingPauseOff();
        Step(1);
        Assert.Equal(new(1.1f, 1.2f), effect.Position);
    }

    [Fact]
    public void A_loop_that_is_switched_off_ends_after_its_next_start()
    {
        var effect = Create(TYPE_BATTLE, new() { Loop = true });
        effect.PlayWaiting();
        effect.SetLoop(false);
        // Three whole passes go by without an end, because the pass that is running was started as
        // a loop. The new setting counts only from PlayRestart on.
        Step(12);
        Assert.False(effect.PlayEndCheck());
        effect.PlayRestart();
        Step(6);
        Assert.True(effect.PlayEndCheck());
    }

    [Fact]
    public void An_effect_that_is_handed_to_another_scene_goes_with_that_one()
    {
        var effect = Create(TYPE_EVENT_MAP);
        // Made for a script on the map, it would go with DataClear(TYPE_MAP); the new kind takes
        // it out of that group.
        effect.ChangeSceneKind(TYPE_MENU);
        _effects.DataClear(TYPE_MAP);
        Assert.True(effect.Alive);
        _effects.DataClear(TYPE_MENU);
        Assert.False(effect.Alive);
    }

    [Fact]
    public void Scale_layer_and_depth_change_one_by_one()
    {
        var effect = Create(TYPE_MAP, new() { Position = new(1, 2, 0), Scale = new(2, 3), Order = 7 });
        effect.MulScale(new(2, 0.5f));
        effect.SetSortingLayer(SortingLayers.MapOverlay);
        effect.OrderSet(5);
        var (thing, picture) = (effect.GetEffectObject(), effect.GetMeshRenderer());
        // The scale is multiplied part by part, 2 by 2 and 3 by 0.5, and the place stays.
        Assert.Equal((new(4, 1.5f), new(1, 2)), (thing.Scale, effect.Position));
        Assert.Equal((SortingLayers.MapOverlay, 7), (picture.Layer, picture.Order));
        // OrderSet moves the depth by a thousandth for each step, so 5 becomes 0.005, and leaves
        // the drawing order of 7 alone.
        Assert.Equal(0.005f, thing.WorldPosition.Z, 1e-6f);
    }

    [Theory]
    [InlineData(false, 2), InlineData(true, 0)]
    public void An_effect_is_made_by_name_unless_its_parent_has_gone_meanwhile(bool goes, int count)
    {
        var (parent, made) = (SceneObject.Make(null, "parent", _ => { }), new List<EffectViewCtrl>());
        _effects.CreateEffectAtResource(made.Add, TYPE_DEBUG, "eff_fire1_Control", parent, new());
        _effects.CreateEffectAtResourceEnemy(made.Add, TYPE_DEBUG, "enemy_wolf_4_Control", parent, new());
        // The effects are handed over only in a later frame, so the parent can vanish between the
        // request and the answer. Then neither callback may be called.
        if (goes)
            parent.Destroy();
        Step(2);
        Assert.Equal(count, made.Count);
    }
}
