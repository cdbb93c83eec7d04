using System.Numerics;
using Fernway.Effects;
using Fernway.Field;
using static Fernway.Effects.SpriteEffectManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Script;

// The effects that scripts put on a map, each in a slot of the script's choice.
public sealed partial class EventManager
{
    public const int MAP_EFF_LENGTH = 30;

    readonly (EffectViewCtrl? Effect, int Id)[] _mapEffects = new (EffectViewCtrl?, int)[MAP_EFF_LENGTH];

    /// <summary>The effect in a slot; null for a free slot and for a number outside the table.</summary>
    public EffectViewCtrl? Map_Effect_Get(int slot) =>
        (uint)slot < MAP_EFF_LENGTH && _mapEffects[slot].Effect is { Alive: true } effect ? effect : null;

    /// <summary>Whether a slot holds the effect of this row of the table.</summary>
    public bool Map_Effect_Holds(int slot, int id) => Map_Effect_Get(slot) != null && _mapEffects[slot].Id == id;

    /// <summary>
    /// Makes a row of the effect table, which waits for its start. An effect that was in the slot lives on until its kind goes.
    /// </summary>
    public void Map_Effect_Create(KeyframeData data, int kind, int slot, int id, Vector2 place, bool afterHide)
    {
        var tables = LoadDataManager.Instance;
        var effect = SpriteEffectManager.Instance.Create(kind, data, CharacterManager.Instance.m_eff_root, new EffectPlay
        {
            Position = new Vector3(place, 0),
            Scale = new Vector2(tables.m_eff_f[id, EFF_F_SCALE_MAP]),
            Action = tables.m_eff_i[id, EFF_I_ACTION],
            Speed = tables.m_eff_f[id, EFF_F_SPEED],
            Loop = tables.m_eff_b[id, EFF_B_LOOP],
            End = afterHide ? EffectEnd.Hide : EffectEnd.Keep,
        });
        _mapEffects[slot] = (effect, id);
        var layer = (CharaLayerManager.eLayerType)tables.m_eff_i[id, EFF_I_LAYER];
        if (tables.Eff_CheckViewPosY(id))
            effect.EntryLayerManager();
        else
            effect.SetLayer(layer.GetSortingLayerID(), tables.m_eff_i[id, EFF_I_ORDER]);
    }

    public void Map_Effect_Play(int slot) => Map_Effect_Get(slot)?.PlayWaiting();

    /// <summary>An effect that was sorted by its height keeps this order from now on.</summary>
    public void Map_Effect_SetLayer(int slot, int layer, int order)
    {
        if (Map_Effect_Get(slot) is not { } effect)
            return;
        CharaLayerManager.Instance.RemoveList(effect.GetEffectObject());
        effect.SetLayer(layer, order);
    }

    /// <summary>True while the slot's effect has not played out.</summary>
    public bool Map_Effect_EndWait(int slot) => Map_Effect_Get(slot)?.PlayEndCheck() == false;

    /// <param name="nonDestroyCancel">The effects that were made to outlast a staged scene stay.</param>
    public void Map_Effect_Destroy(bool nonDestroyCancel)
    {
        SpriteEffectManager.Instance.DataClear(TYPE_EVENT_MAP);
        if (!nonDestroyCancel)
            SpriteEffectManager.Instance.DataClear(TYPE_EVENT_MAP_NON_DESTROY);
    }
}
