/*
 * Checks how music and sound effects start, fade and stop, with silent clips built for the
 * purpose. The constructor adds the clips before it makes the player and the AudioManager, and
 * keeps the first sound source as the music channel; Heard counts the others. Nothing moves unless
 * a test steps or waits, so volumes and durations can be compared with numbers.
 */
namespace Fernway.Tests;

public sealed class AudioManagerTests : IDisposable
{
    readonly ContentFolder _content = new();
    readonly Player _player;
    readonly AudioManager _audio;
    readonly AudioSource _music;

    public AudioManagerTests()
    {
        (string, byte[])[] songs = [.. new[] { "bgm00", "bgm09", "bgm10", "jingle01" }.Select(name => (name + ".wav", Wav.Silence(4)))];
        // Each piece lasts four seconds, which A_jingle_plays_once relies on.
        _content.AddGroup("Audio_BGM", songs);
        _content.AddGroup("Audio_SE", ("se003.wav", Wav.Silence(1)), ("se072.wav", Wav.Silence(1)));
        _player = new Player(_content.Engine);
        _audio = _content.Engine.Tree.Persistent.Add<AudioManager>();
        _music = _content.Engine.Sounds.Sources[0];
    }

    public void Dispose() => _content.Dispose();

    void StartAtFullVolume(string name)
    {
        // With zeros for the fades the piece is at full volume after two steps, a known start for
        // the tests of fading.
        _audio.BGM_Play(name, 0, 0, true);
        _player.Step(2);
        Assert.Equal((name, 1f), (_audio.BGM_GetPlayingName(), _music.Volume));
    }

    /// <summary>
    /// Measures by the engine's clock and not by real time, so the result does not depend on the
    /// speed of the machine.
    /// </summary>
    double TimeUntil(Func<bool> done)
    {
        var start = _content.Engine.Time.Now;
        _player.WaitUntil(done, "the music changes");
        return _content.Engine.Time.Now - start;
    }

    [Fact]
    public void Another_piece_waits_until_the_old_one_has_faded_out()
    {
        StartAtFullVolume("bgm00");
        _audio.BGM_Play("bgm09", -1, -1, true);
        _player.Step();
        // Takes the place of bgm09, which has not begun yet. The old piece keeps fading, and bgm10
        // is the one that follows.
        _audio.BGM_Play("bgm10", -1, -1, true);

        Assert.Equal(1.11, TimeUntil(() => !_music.IsPlaying), 0.05);
        // Its first note is heard.
        Assert.Equal(0.05, TimeUntil(() => _audio.BGM_GetPlayingName() == "bgm10" && _music.Volume >= 1), 0.05);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Music_asked_for_again_while_it_fades_out_goes_on(bool forAnother)
    {
        StartAtFullVolume("bgm00");
        if (forAnother)
            _audio.BGM_Play("bgm09", -1, 0.5f, true);
        else
            _audio.BGM_FadeOut(0.5f, -1);
        // The fade value is volume per second: 0.5 for one second takes the music from 1 to 0.5.
        // Asked for again, it rises from there and does not start anew at zero.
        _player.Wait(1);
        _audio.BGM_Play("bgm00", 1, -1, true);
        Assert.Equal(0.5f, _music.Volume, 0.02f);
        _player.Wait(3);
        Assert.Equal(("bgm00", 1f), (_audio.BGM_GetPlayingName(), _music.Volume));
    }

    [Fact]
    public void A_change_while_the_music_still_fades_in_ends_with_the_new_piece()
    {
        _audio.BGM_Play("bgm00", 0.5f, 0.5f, true);
        _player.Wait(1);
        _audio.BGM_Play("bgm09", 0, 0.5f, true);
        // One second at 0.5 has brought the volume to 0.5, and falling at the same rate takes one
        // more second, after which the new piece begins.
        Assert.Equal(1, TimeUntil(() => _audio.BGM_GetPlayingName() == "bgm09"), 0.1);
        _player.Wait(3);
        Assert.Equal(1, _music.Volume);
    }

    [Fact]
    public void Music_asked_for_while_it_is_being_loaded_is_heard()
    {
        _audio.BGM_Load(["bgm09"], false);
        // No step lies between the two calls, so the load is still under way when the piece is
        // asked for.
        _audio.BGM_Play("bgm09", 0, 0, true);
        _player.Step(2);
        Assert.Equal("bgm09", _audio.BGM_GetPlayingName());
    }

    [Fact]
    public void A_jingle_plays_once()
    {
        StartAtFullVolume("jingle01");
        _player.Wait(4);
        Assert.Equal("", _audio.BGM_GetPlayingName());
        // The content has no piece called none; asking for it must leave the channel silent.
        _audio.BGM_Play("none", 0, 0, true);
        _player.Step(2);
        Assert.False(_music.IsPlaying);
    }

    int Heard => _content.Engine.Sounds.Sources.Skip(1).Count(source => source.IsPlaying);

    [Fact]
    public void An_effect_sounds_once_a_frame_and_a_scene_change_ends_it()
    {
        _audio.SE_Play(3);
        // The same effect asked for twice in one frame takes a single channel.
        _audio.SE_Play(3);
        _player.Step(2);
        Assert.Equal(1, Heard);
        _audio.SE_Play(3);
        // A loop is not merged with the single sound of the same frame: one from before, one new
        // and one loop make three.
        _audio.SE_PlayLoop(3);
        Assert.Equal(3, Heard);

        _audio.SE_Play(72);
        _player.Step(2);
        // Four channels are busy by now, and this call leaves one of them sounding.
        _audio.SE_AllStop(true);
        Assert.Equal(1, Heard);

        // Muting keeps a new effect from starting but does not end the one that still sounds.
        _audio.SE_SetMuteRoot(true);
        _audio.SE_Play(72);
        Assert.Equal(1, Heard);
    }

    [Fact]
    public void Busy_channels_leave_no_room_for_one_more()
    {
        for (var i = 0; i < 12; i++)
        {
            // One request a frame, as requests in the same frame would be merged. Twelve are made,
            // and ten channels are all that sound.
            _audio.SE_Play(3);
            _player.Step();
        }
        Assert.Equal(10, Heard);
    }
}
