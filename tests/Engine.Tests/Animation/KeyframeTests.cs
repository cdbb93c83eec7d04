/*
 * Checks when a SpriteAnimRoot reports its cues and its end while the engine steps through time.
 * The constructor builds one player whose callbacks write to _told, and Play advances the engine
 * by given seconds. The tests then compare the whole list, so a report that is doubled, missing or
 * out of order shows up. Several replace a callback or the data on the way.
 */
namespace Engine2D.Tests;

public sealed class KeyframeTests : IDisposable
{
    readonly Engine _engine = new();
    readonly List<string> _told = [];
    readonly SpriteAnimRoot _player;

    public KeyframeTests()
    {
        // At a rate of 10, the ten frames last one second, and the cues at frames 0, 4 and 9 fall
        // due at 0, 0.4 and 0.9 seconds.
        KeyframeData.Cue[] cues = [new(0, 1, null, null), new(4, 2, null, null), new(9, 3, null, null)];
        var data = new KeyframeData { Rate = 10, Texture = Texture.White, Animations = [new(10, [], cues)] };
        _player = SceneObject.Make(null, "effect", o => o.Add(new SpriteAnimRoot { Data = data, TimesPlay = 1 })).Get<SpriteAnimRoot>()!;
        _player.CuePassed = cue => _told.Add($"{cue.Number}");
        _player.Ended = () => Tell("end", true);
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// Lets a callback note its call and give its answer in one expression. For Ended, false has
    /// the object destroyed.
    /// </summary>
    bool Tell(string what, bool answer)
    {
        _told.Add(what);
        return answer;
    }

    /// <summary>
    /// Each number is the length in seconds of one engine step, not a frame of the animation.
    /// </summary>
    void Play(params double[] frames)
    {
        foreach (var seconds in frames)
            _engine.Step(seconds);
    }

    [Fact]
    public void Everything_on_the_way_is_told_however_long_a_frame_lasts()
    {
        // The 5 seconds of the first step do not count, or all would be told at once. After 0.1
        // the step of 0.85 reaches 0.95 and passes two cues; the next 0.1 passes the end, which is
        // told once.
        Play(5, 0.1);
        Assert.Equal(["1"], _told);
        Play(0.85);
        Assert.Equal(["1", "2", "3"], _told);
        Play(0.1, 1);
        Assert.Equal(["1", "2", "3", "end"], _told);
    }

    [Fact]
    public void The_end_may_start_it_anew_or_destroy_it()
    {
        var again = true;
        _player.Ended = () =>
        {
            if (again)
                _player.AnimationPlay();
            return again;
        };
        Play(0, 1, 0);
        again = false;
        Play(1);
        Assert.False(_player.Object.Alive);
        Assert.Equal(["1", "2", "3", "1", "2", "3"], _told);
    }

    [Fact]
    public void Other_data_count_from_the_next_start_on()
    {
        // Without data the running animation still tells cue 2 at 0.4 seconds; only the next start
        // finds nothing to play and ends.
        Play(0);
        _player.Data = null;
        Play(0.5);
        Assert.Equal(["1", "2"], _told);
        _player.AnimationPlay();
        Play(0);
        Assert.Equal(["1", "2", "end"], _told);
    }

    [Fact]
    public void Destroyed_on_its_way_it_tells_nothing_more()
    {
        // This callback notes nothing, so an empty list means that the end was not told either,
        // although 5 seconds would reach it.
        _player.CuePassed = _ => _player.Object.Destroy();
        Play(0, 5);
        Assert.Empty(_told);
    }

    [Fact]
    public void Endless_ones_go_on_and_an_unknown_one_ends_at_once()
    {
        _player.TimesPlay = 0;
        _player.AnimationPlay();
        // 2.5 seconds are two full rounds and half of a third, which has passed the cues at 0 and
        // 0.4.
        Play(0, 2.5);
        Assert.Equal(["1", "2", "3", "1", "2", "3", "1", "2"], _told);
        _told.Clear();
        _player.IndexAnimation = 7;
        _player.AnimationPlay();
        Play(0.1, 0.1);
        Assert.Equal(["end"], _told);
    }

    [Fact]
    public void A_part_without_its_picture_is_refused()
    {
        var data = new KeyframeData
        {
            Texture = Texture.White,
            Animations = [new(1, [new("spark", -1, [new KeyframeData.Key { Picture = "spark" }])], [])],
        };
        // The data is made in code here, so the check after reading has to be called by hand.
        Assert.Contains("spark", Assert.Throws<InvalidDataException>(data.OnDeserialized).Message);
    }
}
