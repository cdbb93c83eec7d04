namespace Fernway.Scenario;

/// <summary>Music and sounds.</summary>
sealed class SoundCommands(EventManager events) : ICommands
{
    /// <summary>The speed that the music always fades with.</summary>
    const float Usual = -1;

    static AudioManager Audio => AudioManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.BGM_PLAY: Audio.BGM_Play(Music(slot.ReadShort()), Usual, Usual, true); break;
            case Command.BGM_PLAY_FADE: Audio.BGM_Play(Music(slot.ReadShort()), slot.ReadHundredths(), slot.ReadHundredths(), true); break;
            case Command.BGM_VOLUME: Audio.BGM_SetVolume(slot.ReadHundredths()); break;
            case Command.BGM_MUTE_ON or Command.BGM_MUTE_OFF: Audio.BGM_SetMute(command == Command.BGM_MUTE_ON); break;
            case Command.BGM_STOP: Audio.BGM_Stop(); break;
            case Command.BGM_FADE_OUT: Audio.BGM_FadeOut(slot.ReadHundredths(), Usual); break;
            case Command.BGM_LOAD: Audio.BGM_Load(Music(slot.ReadShort()), null); break;
            case Command.BGM_LOAD_LIST: Audio.BGM_Load(Array.ConvertAll(slot.ReadCounted(), Music), false); break;
            case Command.BGM_KEEP_MAX: Audio.BGM_SetLoadMaxCount(slot.ReadShort()); break;
            case Command.BGM_DELETE: Audio.BGM_Delete(slot.ReadShort()); break;
            case Command.BGM_DELETE_ALL: Audio.BGM_Reset(); break;

            case Command.SE_PLAY: Audio.SE_Play(slot.ReadShort()); break;
            case Command.SE_PLAY_DELAY:
                int sound = slot.ReadShort();
                events.Run(Util.DelayMethodTime(slot.ReadHundredths(), true, () => Audio.SE_Play(sound)));
                break;
            case Command.SE_VOLUME: Audio.SE_SetVolume(slot.ReadHundredths()); break;
            case Command.SE_MUTE_ON or Command.SE_MUTE_OFF: Audio.SE_SetMute(command == Command.SE_MUTE_ON); break;
            case Command.SE_LOAD: Audio.SE_Load(slot.ReadShort(), null); break;
            case Command.SE_LOAD_LIST:
                foreach (var id in slot.ReadCounted())
                    Audio.SE_Load(id, null);
                break;
            case Command.SE_KEEP_MAX: Audio.SE_SetLoadMaxCount(slot.ReadShort()); break;
            case Command.SE_DELETE: Audio.SE_Delete(slot.ReadShort()); break;
            case Command.SE_DELETE_ALL: Audio.SE_Reset(); break;
            case Command.SE_PLAY_LOOP: Audio.SE_PlayLoop(slot.ReadShort()); break;
            case Command.SE_STOP_LOOP: Audio.SE_StopLoop(); break;
            default: throw ScriptFault.Unhandled(command);
        }
        return false;
    }

    static string Music(int id) => BgmNames.GetFileName(id);
}
