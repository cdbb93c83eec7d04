/*
 * Creates, starts, moves and pauses the effects that scripts keep in numbered slots of the event
 * manager. Run looks an effect up by number through ReadEffect, which may give null, and then acts
 * on it. Create fetches the effect's data through a cache by asset key and waits until it has
 * loaded. Operands must be consumed even where there is no effect, or the next command would be
 * read from the wrong place.
 */
using Fernway.Effects;
using Fernway.Field;
using Fernway.Script;
using static Fernway.Effects.SpriteEffectManager;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>What scripts can do with the effects of a map: its own, and those that they put in slots. An empty slot ignores all.</summary>
sealed class EffectCommands(EventManager events) : ICommands
{
    /// <summary>
    /// Loads by asset key, running and finished alike. Entries are not removed, so a key is loaded
    /// once in the life of this object.
    /// </summary>
    readonly Dictionary<string, AssetLoad<KeyframeData>> _templates = [];

    static CharacterManager Actors => CharacterManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_MAP_EFF or EV_MAP_EFF_KEEP or EV_MAP_EFF_STAY: return Create(slot, command);
            case EV_MAP_EFF_WAIT: return slot.WaitWhile(events.Map_Effect_EndWait(slot.ReadShort()));
            case EV_MAP_EFF_PLAY: events.Map_Effect_Play(slot.ReadShort()); return false;
            case EV_MAP_EFF_PAUSE: ReadEffect(slot)?.PauseOn(replaySkip: false); return false;
            case EV_MAP_EFF_RESUME: ReadEffect(slot)?.PauseOff(replaySkip: false); return false;
            case EV_MAP_EFF_TRACK_END: ReadEffect(slot)?.TrackingRelease(); return true;
            case EV_MAP_EFF_LAYER:
                events.Map_Effect_SetLayer(
                    slot.ReadShort(), ((CharaLayerManager.eLayerType)slot.ReadShort()).GetSortingLayerID(), slot.ReadShort());
                return false;
            case EV_MAP_EFF_ACTION:
                // Both operands are read before the null test. Inside changed?.SetAction(...) the
                // read would be skipped for an empty slot, and the script would lose its place.
                // The shift, move and track commands do the same.
                var (changed, action) = (ReadEffect(slot), slot.ReadShort());
                changed?.SetAction(action);
                return false;
            case EV_MAP_EFF_SHIFT:
                var (shifted, shift) = (ReadEffect(slot), slot.ReadShift());
                shifted?.ShiftPosition(shift);
                return false;
            case EV_MAP_EFF_MOVE:
                var (moved, seconds, goal) = (ReadEffect(slot), slot.GetReadEvent_FloatToShort(), slot.ReadPlace());
                if (moved != null)
                    events.Run(moved.MovePositionAtRoutine(goal, seconds));
                return true;
            case EV_MAP_EFF_TRACK:
                // An operand of 1 puts the effect at the camera's centre before it starts to
                // follow. Any other value lets it follow from where it is.
                var (following, atCamera) = (ReadEffect(slot), slot.ReadShort() == 1);
                if (atCamera && Camera.Main is { } camera)
                    following?.SetPosition(camera.Center);
                following?.TrackingSet(Camera.Main?.Object);
                return true;

            case EV_MAP_EFF_ALL_SHOW or EV_MAP_EFF_ALL_HIDE:
                Actors.Effect_SetAllActive(command == EV_MAP_EFF_ALL_SHOW);
                return false;
            case EV_MAP_EFF_ROOT_RESET:
                var (root, before) = (Actors.m_eff_root, Actors.m_eff_root.Active);
                // Going off and then on makes the root pass through both states whatever it began
                // with. A root that was hidden is hidden again at the end.
                root.Active = false;
                root.Active = true;
                root.Active = before;
                return false;
            default: throw ScriptFault.Unhandled(command);
        }
    }

    EffectViewCtrl? ReadEffect(EventSlot slot) => events.Map_Effect_Get(slot.ReadShort());

    /// <summary>Makes an effect, which waits for its start. A slot that holds the same one already keeps it.</summary>
    bool Create(EventSlot slot, EventNames command)
    {
        var (number, id, place) = (slot.ReadShort(), slot.ReadShort(), slot.ReadPlace());
        // Tested after the operands are read and before anything is loaded, so repeating the
        // command neither restarts the effect nor waits.
        if (events.Map_Effect_Holds(number, id))
            return true;
        var template = Map_EffPreLoad(LoadDataManager.Instance.m_eff_s[id, LoadDataManager.EFF_S_PREFAB]);
        // There is no Result while the data loads, so creation relies on the command being run
        // again until Done. The cast to uint checks both ends of the range at once: -1 becomes
        // 4294967295 and fails. If loading ends without a Result, the wait ends too and the slot
        // stays as it was.
        if (template.Result is { } data && (uint)number < EventManager.MAP_EFF_LENGTH)
            events.Map_Effect_Create(data, command == EV_MAP_EFF_KEEP ? TYPE_EVENT_MAP_NON_DESTROY : TYPE_EVENT_MAP, number, id, place,
                afterHide: command != EV_MAP_EFF_STAY);
        return slot.WaitWhile(!template.Done);
    }

    AssetLoad<KeyframeData> Map_EffPreLoad(string key)
    {
        if (!_templates.TryGetValue(key, out var template))
            _templates.Add(key, template = Engine.Current.Assets.Load<KeyframeData>(key));
        return template;
    }
}
