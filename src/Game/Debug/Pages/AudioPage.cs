using System.Globalization;

namespace Fernway.Debug;

/// <summary>Mutes, volumes, and everything that can be heard.</summary>
public sealed class AudioPage : DebugPage
{
    protected override void Draw()
    {
        var audio = AudioManager.Instance;
        Row(() =>
        {
            Switch(audio.BGM_CheckMute(), "BGM ミュート ON", "BGM ミュート OFF", audio.BGM_SetMute);
            Switch(audio.SE_CheckMute(), "SE ミュート ON", "SE ミュート OFF", audio.SE_SetMute);
        });
        Row(() =>
        {
            Button("BGM再生", () => Open(new SoundListPage(BgmNames, id => audio.BGM_Play(BgmNames.GetFileName(id), -1, -1, true))));
            Button("SE再生", () => Open(new SoundListPage(SeNames, audio.SE_Play)));
        });
        Row(() =>
        {
            Volume("BGM音量：", audio.BGM_GetVolume(), audio.BGM_SetVolume);
            Volume("SE音量：", audio.SE_GetVolume(), audio.SE_SetVolume);
        });
    }

    void Volume(string text, float volume, Action<float> set)
    {
        var chosen = Slider(text + volume.ToString("G7", CultureInfo.InvariantCulture), volume, 0, 1);
        if (chosen != volume)
            set(chosen);
    }
}

public sealed class SoundListPage(NameTable names, Action<int> play) : DebugPage
{
    readonly int[] _ids = [.. names];

    protected override void Draw() => Rows(_ids.Length, 3, i => Button(names.GetFileName(_ids[i]), () => play(_ids[i]), size: Third));
}
