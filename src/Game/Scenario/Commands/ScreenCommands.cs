using System.Collections;
using System.Numerics;

namespace Fernway.Scenario;

/// <summary>Fades, and what the camera does. None of it is waited for.</summary>
sealed class ScreenCommands(StagedScene scene) : ICommands
{
    static FadeManager Fades => FadeManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.FAD_COLOR: Fades.SetFadeColor(((eColorList)slot.ReadShort()).GetColor()); return false;
            case Command.FAD_SET_B_TIME: scene.m_fad_b_time = slot.ReadHundredths(); return false;
            case Command.FAD_IN: Fades.FadeIn(slot.ReadHundredths()); return true;
            case Command.FAD_OUT: Fades.FadeOut(slot.ReadHundredths()); return true;
            case Command.FAD_IN_RANGE:
                Fades.FadeIn(slot.ReadHundredths(), _min: slot.ReadHundredths(), _max: slot.ReadHundredths());
                return true;
            case Command.FAD_OUT_RANGE:
                Fades.FadeOut(slot.ReadHundredths(), _min: slot.ReadHundredths(), _max: slot.ReadHundredths());
                return true;
            case >= Command.CAM_ZOOM and <= Command.CAM_MOVE_POSITION_2 when Camera.Main?.Get<MoveCamera>() is { } camera:
                return Direct(camera, slot, command);
            case >= Command.CAM_ZOOM and <= Command.CAM_MOVE_POSITION_2:
                slot.SkipOperands(command);
                return command is Command.CAM_ZOOM or Command.CAM_MOVE_POSITION or Command.CAM_MOVE_POSITION_2;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    static bool Direct(MoveCamera camera, EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.CAM_TRACK_ON or Command.CAM_TRACK_OFF:
                camera.m_tracking_enable = command == Command.CAM_TRACK_ON;
                return false;
            case Command.CAM_TRACK_CHARA:
                var (kind, id) = (slot.ReadShort(), slot.ReadShort());
                camera.SetTrackingTarget(CharacterManager.Instance.GetCharacterObject(kind, id));
                return false;
            case Command.CAM_TRACK_LATE:
                camera.m_tracking_late_time = slot.ReadHundredths();
                return false;
            case Command.CAM_ZOOM:
                camera.Run(camera.SetZoom_Routine(slot.ReadHundredths(), slot.ReadHundredths()));
                return true;
            case Command.CAM_MOVE_POSITION or Command.CAM_MOVE_POSITION_2:
                camera.m_tracking_enable = false;
                camera.Run(Camera_MoveProc(camera, slot.ReadPlace(), slot.ReadHundredths(), command == Command.CAM_MOVE_POSITION_2));
                return true;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    static IEnumerator Camera_MoveProc(MoveCamera camera, Vector2 to, float seconds, bool slowsDown)
    {
        var (time, from) = (Engine.Current.Time, camera.Place);
        for (var end = time.Now + seconds; time.Now < end;)
        {
            var left = Util.Remaining(end, time.Now, seconds);
            camera.LookAt(Vector2.Lerp(to, from, slowsDown ? left * left : left));
            yield return null;
        }
        camera.LookAt(to);
    }
}
