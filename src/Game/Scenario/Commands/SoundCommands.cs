using Fernway.Frame;
using Fernway.Script;
using static Fernway.Frame.AssetNames;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Music and sounds.</summary>
sealed class SoundCommands(EventManager events) : ICommands
{
    /// <summary>The speed that the music always fades with.</summary>
    const float Usual = -1;

    static AudioManager Audio => AudioManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_BGM_PLAY: Audio.BGM_Play(Music(slot.ReadShort()), Usual, Usual, true); break;
            case EV_BGM_PLAY_FADE: Audio.BGM_Play(Music(slot.ReadShort()), slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort(), true); break;
            case EV_BGM_VOLUME: Audio.BGM_SetVolume(slot.GetReadEvent_FloatToShort()); break;
            case EV_BGM_MUTE_ON or EV_BGM_MUTE_OFF: Audio.BGM_SetMute(command == EV_BGM_MUTE_ON); break;
            case EV_BGM_STOP: Audio.BGM_Stop(); break;
            case EV_BGM_FADE_OUT: Audio.BGM_FadeOut(slot.GetReadEvent_FloatToShort(), Usual); break;
            case EV_BGM_LOAD: Audio.BGM_Load(Music(slot.ReadShort()), null); break;
            case EV_BGM_LOAD_LIST: Audio.BGM_Load(Array.ConvertAll(slot.ReadCounted(), Music), false); break;
            case EV_BGM_KEEP_MAX: Audio.BGM_SetLoadMaxCount(slot.ReadShort()); break;
            case EV_BGM_DELETE: Audio.BGM_Delete(slot.ReadShort()); break;
            case EV_BGM_DELETE_ALL: Audio.BGM_Reset(); break;

            case EV_SE_PLAY: Audio.SE_Play(slot.ReadShort()); break;
            case EV_SE_PLAY_DELAY:
                int sound = slot.ReadShort();
                events.Run(Util.DelayMethodTime(slot.GetReadEvent_FloatToShort(), true, () => Audio.SE_Play(sound)));
                break;
            case EV_SE_VOLUME: Audio.SE_SetVolume(slot.GetReadEvent_FloatToShort()); break;
            case EV_SE_MUTE_ON or EV_SE_MUTE_OFF: Audio.SE_SetMute(command == EV_SE_MUTE_ON); break;
            case EV_SE_LOAD: Audio.SE_Load(slot.ReadShort(), null); break;
            case EV_SE_LOAD_LIST:
                foreach (var id in slot.ReadCounted())
                    Audio.SE_Load(id, null);
                break;
            case EV_SE_KEEP_MAX: Audio.SE_SetLoadMaxCount(slot.ReadShort()); break;
            case EV_SE_DELETE: Audio.SE_Delete(slot.ReadShort()); break;
            case EV_SE_DELETE_ALL: Audio.SE_Reset(); break;
            case EV_SE_PLAY_LOOP: Audio.SE_PlayLoop(slot.ReadShort()); break;
            case EV_SE_STOP_LOOP: Audio.SE_StopLoop(); break;
            default: throw ScriptFault.Unhandled(command);
        }
        return false;
    }

    static string Music(int id) => BgmNames.GetFileName(id);
}
