using static Fernway.Effects.SpriteEffectManager;

namespace Fernway.Tests.Effects;

public sealed class EffectTests : IDisposable
{
    readonly Engine _engine = new();
    readonly SpriteEffectManager _effects;

    public EffectTests()
    {
        _engine.Tree.Persistent.Add<AudioManager>();
        _effects = _engine.Tree.Persistent.Add<SpriteEffectManager>();
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>Two animations, the second one half as long; after two frames the first tells something.</summary>
    static KeyframeData Data => new()
    {
        Rate = 10,
        Texture = new Texture(1, 1),
        Animations = [new(4, [], [new(2, USER_DATA_DAMAGE, null, null)]), new(2, [], [])],
    };

    EffectViewCtrl Create(int type, EffectPlay? play = null) => _effects.Create(type, Data, null, play ?? new());

    void Step(int frames)
    {
        for (; frames > 0; frames--)
            _engine.Step(0.1);
    }

    [Fact]
    public void Handles_outlive_the_effects_of_another_scene()
    {
        EffectViewCtrl[] made = [Create(TYPE_BATTLE), Create(TYPE_EVENT_MAP), Create(TYPE_BATTLE), Create(TYPE_MAP)];
        _effects.DataClear(TYPE_BATTLE);
        Assert.Null(_effects[0, TYPE_ALL]);
        Assert.Same(made[3], _effects[3, TYPE_MAP]);
        Assert.Same(made[1], _effects[1, TYPE_MAP]);
        Assert.Null(_effects[3, TYPE_BATTLE]);
        Assert.Equal([0, 2, 4], [Create(TYPE_MENU).Handle, Create(TYPE_MENU).Handle, Create(TYPE_MENU).Handle]);
    }

    [Theory]
    [InlineData(eEffectEnd.Destroy, false), InlineData(eEffectEnd.Keep, true)]
    public void An_effect_waits_for_its_start_and_ends_in_its_own_way(eEffectEnd end, bool stays)
    {
        var effect = Create(TYPE_BATTLE, new() { End = end, Delay = 0.25f });
        Step(20);
        Assert.True(effect.m_is_waiting);
        effect.PlayWaiting();
        Step(5);
        Assert.False(effect.m_is_play_end);
        Step(5);
        Assert.Equal((true, stays), (effect.m_is_play_end, effect.Alive));
    }

    [Fact]
    public void A_motion_ends_where_it_was_begun_even_when_another_one_interrupts_it()
    {
        var effect = Create(TYPE_BATTLE, new() { Loop = true, End = eEffectEnd.Keep });
        effect.PlayWaiting();
        effect.SetAction(1, 1, loop: false, after_restore: true);
        Step(1);
        effect.SetAction(1, 1, loop: false, after_restore: true);
        Assert.True(effect.EndWaitAtAction(1));
        Step(4);
        Assert.False(effect.EndWaitAtAction(1));
        Assert.Equal((0, 0), (effect.Object.Get<KeyframePlayer>()!.AnimationIndex, effect.Object.Get<KeyframePlayer>()!.PlayCount));
    }

    [Fact]
    public void What_an_effect_tells_comes_with_what_its_maker_wrote_on_it()
    {
        var told = new List<(int, int)>();
        _effects.Told += (effect, _) => told.Add(effect.UserEntry);
        var effect = Create(TYPE_BATTLE);
        effect.UserEntry = (0, 7);
        effect.PlayWaiting();
        Step(8);
        Assert.Equal([(0, 7)], told);
    }

    [Fact]
    public void Whoever_is_followed_keeps_his_distance()
    {
        var leader = SceneObject.Make(null, "leader", _ => { });
        var effect = Create(TYPE_MAP, new() { Position = new(0.1f, 0.2f, 5) });
        effect.TrackingSet(leader);
        leader.Position = new(3, 4, 0);
        Step(1);
        Assert.Equal(new(3.1f, 4.2f, 5), effect.Object.WorldPosition);
    }
}
