/*
 * Fades the screen and directs the camera for scripts, and tidies up when a script is done or cut
 * off. Run notes which slot last used the fades or the camera, then starts the fade or shot
 * without waiting. Settle is the counterpart: it releases the hold on the picture, clears a screen
 * that nobody keeps dark, and undoes the work of a script that was cut off. Shots run as routines
 * on the camera and are remembered, so that EndShots can stop them.
 */
using System.Collections;
using System.Numerics;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Fades, and what the camera does. None of it is waited for.</summary>
sealed class ScreenCommands(EventManager events, StagedScene scene) : ICommands
{
    const float ClearingTime = 0.15f;

    /// <summary>What the camera does for scripts.</summary>
    readonly List<Routine> _shots = [];

    /// <summary>How late the camera followed before a script changed it.</summary>
    float? _lateTimeBefore;

    /// <summary>Who has faded last, and who has moved the camera last: what they have done stays, unless they are cut off.</summary>
    EventSlot? _painter, _director;

    static FadeManager Fades => FadeManager.Instance;

    /// <summary>A screen that nobody keeps dark clears. Of a script that was cut off no colour, no shade and no shot is left.</summary>
    public void Settle(MapScene? field)
    {
        // Done before the early return below, so shots end even while the map is out of view or
        // the picture is held.
        if (_director is { IsCutOff: true })
            EndShots(field);
        // The hold that a fade-out takes is given up only when the screen is clear and no fade is
        // running.
        if (!Fades.IsCovered && !Fades.CheckNowFadeProc())
            events.Release(Holding.Picture);
        // Leaving here keeps _painter, so a script that was cut off is still dealt with on a later
        // call.
        if (field is not { IsInView: true } || events.IsHeld(Holding.Picture | Holding.Scene))
            return;
        // After a cut-off the screen clears at once and in black, so that the script's colour does
        // not remain. Otherwise a covered screen clears over ClearingTime.
        if (_painter is { IsCutOff: true })
            Fades.FadeIn(0, color: Color.Black);
        else if (Fades.IsCovered && !Fades.CheckNowFadeProc())
            Fades.FadeIn(ClearingTime);
        _painter = null;
    }

    void EndShots(MapScene? field)
    {
        _shots.ForEach(static shot => shot.Stop());
        _shots.Clear();
        // If no script changed the delay, the camera keeps its present one. Without a map nothing
        // is assigned, but the remembered value is still dropped below.
        field?.View.m_tracking_late_time = _lateTimeBefore ?? field.View.m_tracking_late_time;
        field?.FollowLeader();
        (_director, _lateTimeBefore) = (null, null);
    }

    public bool Run(EventSlot slot, EventNames command)
    {
        // Relies on the order of the event names: camera commands start at EV_CAM_ZOOM, and
        // whatever is lower counts as a fade.
        if (command >= EV_CAM_ZOOM)
            _director = slot;
        else
            _painter = slot;
        switch (command)
        {
            case EV_FAD_COLOR: Fades.SetFadeColor(((eColorList)slot.ReadShort()).GetColor()); return false;
            case EV_FAD_SET_B_TIME: scene.m_fad_b_time = slot.GetReadEvent_FloatToShort(); return false;
            case EV_FAD_IN or EV_FAD_IN_RANGE:
                Fades.FadeIn(slot.GetReadEvent_FloatToShort(), min: ReadShare(0), max: ReadShare(1));
                return true;
            case EV_FAD_OUT or EV_FAD_OUT_RANGE:
                // Held before the fade starts, so that Settle does not clear the screen again
                // while this line wants it dark.
                slot.Line.Held |= Holding.Picture;
                Fades.FadeOut(slot.GetReadEvent_FloatToShort(), min: ReadShare(0), max: ReadShare(1));
                return true;
            case >= EV_CAM_ZOOM and <= EV_CAM_MOVE_POSITION_2 when Camera.Main?.Get<MoveCamera>() is { } camera:
                return Direct(camera, slot, command);
            // Reached when there is no camera to move. The operands are skipped, and the result is
            // the one that Direct would give: true for the zoom and the two moves, false for the
            // rest.
            case >= EV_CAM_ZOOM and <= EV_CAM_MOVE_POSITION_2:
                slot.SkipOperands(command);
                return command is EV_CAM_ZOOM or EV_CAM_MOVE_POSITION or EV_CAM_MOVE_POSITION_2;
            default:
                throw ScriptFault.Unhandled(command);
        }

        // Only the RANGE forms have the two extra operands. A plain fade reads one number and runs
        // from 0 to 1; a range fade reads three: time, min, max.
        float ReadShare(float usual) => command is EV_FAD_IN_RANGE or EV_FAD_OUT_RANGE ? slot.GetReadEvent_FloatToShort() : usual;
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
                // Only the first change is remembered. If the delay was 0.5 and scripts set 1 and
                // then 2, EndShots goes back to 0.5, not to 1.
                _lateTimeBefore ??= camera.m_tracking_late_time;
                camera.m_tracking_late_time = slot.GetReadEvent_FloatToShort();
                return false;
            case EV_CAM_ZOOM:
                Film(camera, camera.SetZoom_Routine(slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort()));
                return true;
            case EV_CAM_MOVE_POSITION or EV_CAM_MOVE_POSITION_2:
                // The shot does not turn tracking on again when it ends.
                camera.m_tracking_enable = false;
                // The operands are read here, at the call, although the body of the iterator
                // starts only when the routine runs.
                Film(camera, Camera_MoveProc(camera, slot.ReadPlace(), slot.GetReadEvent_FloatToShort(), command == EV_CAM_MOVE_POSITION_2));
                return true;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    void Film(MoveCamera camera, IEnumerator shot)
    {
        // Finished shots are dropped so that the list does not grow. Running ones are kept and not
        // stopped, so shots can overlap.
        _shots.RemoveAll(static shot => !shot.Running);
        _shots.Add(camera.Run(shot));
    }

    static IEnumerator Camera_MoveProc(MoveCamera camera, Vector2 to, float seconds, bool slowsDown)
    {
        var (time, from) = (Engine.Current.Time, camera.Place);
        // With 0 seconds the loop is skipped and the camera jumps straight to its goal.
        for (var end = time.Now + seconds; time.Now < end;)
        {
            var left = Util.Remaining(end, time.Now, seconds);
            // The share left falls towards 0, hence the lerp from goal to start. With 0.5 left, an
            // even shot is halfway; a slowing one has 0.25 left and is already three quarters
            // there.
            camera.LookAt(Vector2.Lerp(to, from, slowsDown ? left * left : left));
            yield return null;
        }
        // The loop stops before the share left is used at 0, so the exact goal is set here.
        camera.LookAt(to);
    }
}
