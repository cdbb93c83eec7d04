using System.Numerics;
using static Fernway.Effects.SpriteEffectManager;

namespace Fernway.Scenario;

/// <summary>Effects that scripts put on a map. A script gives each a number, and tells it by that what to do.</summary>
sealed class EffectCommands(EventManager events) : ICommands
{
    const int MAP_EFF_LENGTH = 30;

    readonly (EffectViewCtrl? Effect, int Id)[] _placed = new (EffectViewCtrl?, int)[MAP_EFF_LENGTH];
    readonly Dictionary<string, AssetLoad<KeyframeData>> _templates = [];

    static LoadDataManager Tables => LoadDataManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.MAP_EFF or Command.MAP_EFF_KEEP or Command.MAP_EFF_STAY:
                return Create(slot, command);
            case >= Command.MAP_EFF_PLAY and <= Command.MAP_EFF_SHIFT or Command.MAP_EFF_LAYER
                or Command.MAP_EFF_TRACK or Command.MAP_EFF_TRACK_END when this[slot.PeekShort()] is { } effect:
                slot.ReadShort();
                return Direct(effect, slot, command);
            default:
                slot.PassOver(command);
                return command is Command.MAP_EFF_MOVE or Command.MAP_EFF_TRACK or Command.MAP_EFF_TRACK_END;
        }
    }

    /// <summary>Those of a scene go when it ends; the others stay until the party leaves the map.</summary>
    public void EndScene()
    {
        SpriteEffectManager.Instance.DataClear(TYPE_EVENT_MAP);
    }

    EffectViewCtrl? this[int number] => (uint)number < MAP_EFF_LENGTH && _placed[number].Effect is { Alive: true } effect ? effect : null;

    /// <summary>Makes an effect, which waits for its start. A script that asks for the same one again has it already.</summary>
    bool Create(EventSlot slot, Command command)
    {
        var (number, id) = (slot.ReadShort(), slot.ReadShort());
        var isThere = this[number] != null && _placed[number].Id == id;
        var template = TemplateOf(id);
        if (!isThere && !template.Done)
            return slot.WaitWhile(true);
        var place = slot.ReadPlace();
        if (isThere || (uint)number >= MAP_EFF_LENGTH || template.Result is not { } data)
            return isThere;

        var type = command == Command.MAP_EFF_KEEP ? TYPE_EVENT_MAP_NON_DESTROY : TYPE_EVENT_MAP;
        var effect = SpriteEffectManager.Instance.Create(type, data, CharacterManager.Instance.Space, new EffectPlay
        {
            Position = new Vector3(place, 0),
            Scale = new Vector2(Tables.m_eff_f[id, LoadDataManager.EFF_F_SCALE_MAP]),
            Action = Tables.m_eff_i[id, LoadDataManager.EFF_I_ACTION],
            Speed = Tables.m_eff_f[id, LoadDataManager.EFF_F_SPEED],
            Loop = Tables.m_eff_b[id, LoadDataManager.EFF_B_LOOP],
            End = command == Command.MAP_EFF_STAY ? EffectEnd.Keep : EffectEnd.Hide,
        });
        _placed[number] = (effect, id);
        var layer = Tables.Eff_CheckViewPosY(id) ? 0 : Tables.m_eff_i[id, LoadDataManager.EFF_I_LAYER];
        SetLayer(effect, (CharaLayerManager.eLayerType)layer, Tables.m_eff_i[id, LoadDataManager.EFF_I_ORDER]);
        return false;
    }

    AssetLoad<KeyframeData> TemplateOf(int id)
    {
        var key = Tables.m_eff_s[id, LoadDataManager.EFF_S_PREFAB];
        if (!_templates.TryGetValue(key, out var template))
            _templates.Add(key, template = Engine.Current.Assets.Load<KeyframeData>(key));
        return template;
    }

    internal static void SetLayer(EffectViewCtrl effect, CharaLayerManager.eLayerType layer, int order)
    {
        CharaLayerManager.Instance.RemoveList(effect.GetEffectObject());
        effect.EntryLayerManager(layer, order);
    }

    bool Direct(EffectViewCtrl effect, EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.MAP_EFF_PLAY: effect.PlayWaiting(); break;
            case Command.MAP_EFF_PAUSE: effect.PauseOn(replaySkip: false); break;
            case Command.MAP_EFF_RESUME: effect.PauseOff(replaySkip: false); break;
            case Command.MAP_EFF_WAIT: return slot.WaitWhile(!effect.PlayEndCheck());
            case Command.MAP_EFF_ACTION: effect.SetAction(slot.ReadShort()); break;
            case Command.MAP_EFF_SHIFT: effect.ShiftPosition(slot.ReadShift()); break;
            case Command.MAP_EFF_LAYER: SetLayer(effect, (CharaLayerManager.eLayerType)slot.ReadShort(), slot.ReadShort()); break;
            case Command.MAP_EFF_MOVE:
                var seconds = slot.ReadHundredths();
                events.Run(effect.MovePositionAtRoutine(slot.ReadPlace(), seconds));
                return true;
            case Command.MAP_EFF_TRACK:
                var camera = Camera.Main;
                if (slot.ReadShort() == 1 && camera != null)
                    effect.SetPosition(camera.Center);
                effect.TrackingSet(camera?.Object);
                return true;
            case Command.MAP_EFF_TRACK_END:
                effect.TrackingRelease();
                return true;
        }
        return false;
    }
}
