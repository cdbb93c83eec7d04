/*
 * Draws the controls for music on the left and for sounds on the right, and hands what is chosen
 * to AudioManager. Both mute states are read once per pass, and Sides leaves out the widgets of a
 * muted side. The list buttons open a SoundListPage, which gets a name table and a function that
 * plays an id.
 */
using System.Numerics;
using Fernway.Frame;
using static Fernway.Frame.AssetNames;

namespace Fernway.Debug;

/// <summary>Mutes, volumes, and everything that can be heard. A muted side has only its mute.</summary>
public sealed class AudioPage : DebugPage
{
    protected override float FontSize => BTN_MAIN_FONT;

    protected override void Draw()
    {
        var audio = AudioManager.Instance;
        var (musicMuted, soundsMuted) = (audio.BGM_CheckMute(), audio.SE_CheckMute());
        UseHorizontalScope(() =>
        {
            Switch(musicMuted, "BGM ミュート ON", "BGM ミュート OFF", audio.BGM_SetMute);
            Switch(soundsMuted, "SE ミュート ON", "SE ミュート OFF", audio.SE_SetMute);
        });
        Sides(
            () => Button("BGM再生", () => Open(new SoundListPage(BgmNames, id => audio.BGM_Play(BgmNames.GetFileName(id), -1, -1, true)))),
            () => Button("SE再生", () => Open(new SoundListPage(SeNames, audio.SE_Play))));
        Sides(
            () => Volume("BGM音量：", audio.BGM_GetVolume(), audio.BGM_SetVolume),
            () => Volume("SE音量：", audio.SE_GetVolume(), audio.SE_SetVolume));

        // The gap keeps the sounds in the right column. It takes no cursor number, so the button
        // for sounds is then 101 in the second row.
        void Sides(Action music, Action sounds) => UseHorizontalScope(() =>
        {
            if (musicMuted)
                UseSpace(Half.X, 1);
            else
                music();
            if (!soundsMuted)
                sounds();
        });
    }

    void Volume(string text, float volume, Action<float> set)
    {
        // One key slide is a tenth of the range: 0.5 becomes 0.6, and the ends hold at 0 and 1.
        var chosen = Tuner(text, volume, 0, 1);
        if (chosen != volume)
            set(chosen);
    }
}

/// <summary>Every tune or every sound by its file name, to be pressed and heard.</summary>
public sealed class SoundListPage(NameTable names, Action<int> play) : DebugPage
{
    readonly int[] _ids = [.. names];

    protected override void Draw() =>
        Rows(_ids.Length, 3, i => Button(names.GetFileName(_ids[i]), () => play(_ids[i]), size: new Vector2(477.36f, 117)));
}
