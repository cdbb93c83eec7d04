using System.Collections;
using System.Numerics;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Fades, and what the camera does. None of it is waited for.</summary>
sealed class ScreenCommands(StagedScene scene) : ICommands
{
    /// <summary>What the camera does for scripts.</summary>
    readonly List<Routine> _shots = [];

    /// <summary>How late the camera followed before a script changed it.</summary>
    float? _lateTimeBefore;

    static FadeManager Fades => FadeManager.Instance;

    /// <summary>
    /// The party is seen again, the camera is the leader's, and the picture clear. A map that is on its way brings a picture of its own.
    /// </summary>
    public void TakeBack(MapScene field)
    {
        _shots.ForEach(static shot => shot.Stop());
        _shots.Clear();
        field.View.m_tracking_late_time = _lateTimeBefore ?? field.View.m_tracking_late_time;
        _lateTimeBefore = null;
        if (field.IsOnItsWay)
            return;
        CharacterManager.Instance.Player_AllSetActive(true);
        field.FollowLeader();
        Fades.FadeIn(0, color: Color.Black);
    }

    public bool Run(EventSlot slot, EventNames command)
    {
        EventManager.Instance.Take(Holding.Picture);
        switch (command)
        {
            case EV_FAD_COLOR: Fades.SetFadeColor(((eColorList)slot.ReadShort()).GetColor()); return false;
            case EV_FAD_SET_B_TIME: scene.m_fad_b_time = slot.GetReadEvent_FloatToShort(); return false;
            case EV_FAD_IN: Fades.FadeIn(slot.GetReadEvent_FloatToShort()); return true;
            case EV_FAD_OUT: Fades.FadeOut(slot.GetReadEvent_FloatToShort()); return true;
            case EV_FAD_IN_RANGE:
                Fades.FadeIn(slot.GetReadEvent_FloatToShort(), min: slot.GetReadEvent_FloatToShort(), max: slot.GetReadEvent_FloatToShort());
                return true;
            case EV_FAD_OUT_RANGE:
                Fades.FadeOut(slot.GetReadEvent_FloatToShort(), min: slot.GetReadEvent_FloatToShort(), max: slot.GetReadEvent_FloatToShort());
                return true;
            case >= EV_CAM_ZOOM and <= EV_CAM_MOVE_POSITION_2 when Camera.Main?.Get<MoveCamera>() is { } camera:
                return Direct(camera, slot, command);
            case >= EV_CAM_ZOOM and <= EV_CAM_MOVE_POSITION_2:
                slot.SkipOperands(command);
                return command is EV_CAM_ZOOM or EV_CAM_MOVE_POSITION or EV_CAM_MOVE_POSITION_2;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    bool Direct(MoveCamera camera, EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_CAM_TRACK_ON or EV_CAM_TRACK_OFF:
                camera.m_tracking_enable = command == EV_CAM_TRACK_ON;
                return false;
            case EV_CAM_TRACK_CHARA:
                var (kind, id) = (slot.ReadShort(), slot.ReadShort());
                camera.SetTrackingTarget(CharacterManager.Instance.GetCharacterObject(kind, id));
                return false;
            case EV_CAM_TRACK_LATE:
                _lateTimeBefore ??= camera.m_tracking_late_time;
                camera.m_tracking_late_time = slot.GetReadEvent_FloatToShort();
                return false;
            case EV_CAM_ZOOM:
                Film(camera, camera.SetZoom_Routine(slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort()));
                return true;
            case EV_CAM_MOVE_POSITION or EV_CAM_MOVE_POSITION_2:
                camera.m_tracking_enable = false;
                Film(camera, Camera_MoveProc(camera, slot.ReadPlace(), slot.GetReadEvent_FloatToShort(), command == EV_CAM_MOVE_POSITION_2));
                return true;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    void Film(MoveCamera camera, IEnumerator shot)
    {
        _shots.RemoveAll(static shot => !shot.Running);
        _shots.Add(camera.Run(shot));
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
