using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Save;

/// <summary>
/// What all owned materials do together. Every status value asks, so the totals are kept until something changes: the
/// materials, the tower, or the job and the stage for which the caller asks.
/// </summary>
public sealed class ItemEffects
{
    readonly int[] _totals = new int[(int)eItemEff.Dmg_Plus_Boss + 1];
    bool _stale = true, _rogue;
    int _job = -1, _element = -1;

    public void SetNeedUpdate() => _stale = true;

    /// <summary>The totals by effect, for a job and a stage; -1 for none.</summary>
    public ReadOnlySpan<int> Totals(SaveDataManager save, int job, int element)
    {
        var rogue = save.Rogue_CheckEnable();
        if (_stale || rogue != _rogue || job != _job || element != _element)
        {
            (_stale, _rogue, _job, _element) = (false, rogue, job, element);
            AddUp(save.Items.m_mat_sh, LoadDataManager.Instance);
        }
        return _totals;
    }

    void AddUp(short[,] held, LoadDataManager tables)
    {
        Array.Clear(_totals);
        var materials = tables.m_mat_i;
        for (var i = 0; i < Math.Min(held.GetLength(0), materials.GetLength(0)); i++)
        {
            int count = held[i, SaveDataManager.MAT_SH_COUNT];
            var effect = (eItemEff)materials[i, LoadDataManager.MAT_I_EFF_TYPE];
            // The others need a wearer: they mean something only on equipment.
            if (count > 0 && effect is >= eItemEff.HP and <= eItemEff.Reflect or eItemEff.Dmg_Plus_Boss && Works(tables, i))
                _totals[(int)effect] += count * materials[i, LoadDataManager.MAT_I_EFF_VALUE];
        }
    }

    bool Works(LoadDataManager tables, int material)
    {
        var wanted = tables.m_mat_i[material, LoadDataManager.MAT_I_FLAG_VALUE];
        return tables.m_mat_i[material, LoadDataManager.MAT_I_FLAG] switch
        {
            LoadDataManager.MAT_FLAG_ROGUELIKE => _rogue,
            LoadDataManager.MAT_FLAG_ELEMENT => _element != -1 && _element == wanted,
            LoadDataManager.MAT_FLAG_JOB => _job != -1 && (_job == wanted || tables.Job_GetOverwriteID(_job) == wanted),
            _ => true,
        };
    }
}

public sealed partial class SaveDataManager
{
    /// <summary>The total of an effect over the owned materials; materials bound to a job or a stage count only when it is named.</summary>
    public int ItemEff_GetValue(eItemEff effect, int job = -1, int element = -1) => ItemEffectTotals(job, element)[(int)effect];

    ReadOnlySpan<int> ItemEffectTotals(int job, int element) => Items.Effects.Totals(this, job, element);

    /// <summary>Code that changes material counts directly calls this afterwards.</summary>
    public void ItemEff_SetNeedUpdate() => Items.Effects.SetNeedUpdate();

    /// <summary>Hands over every effect of the weapon, armour and ring that a character wears: the effect and its two values.</summary>
    public void ItemEff_SetEquipData(int charaId, Action<eItemEff, int, int> add)
    {
        for (var kind = ITEM_KIND_WEAPON; kind <= ITEM_KIND_RING; kind++)
        {
            var (row, strength) = PieceInSlot(Util.Row(Characters.m_chara_sh, charaId), kind);
            if (row == -1)
                continue;
            var item = Util.Row(Tables.m_equip_i[kind], row);
            add((eItemEff)item[LoadDataManager.EQUIP_I_EFF], item[LoadDataManager.EQUIP_I_EFF_VALUE_1], item[LoadDataManager.EQUIP_I_EFF_VALUE_2]);
            if (strength > 0)
                add((eItemEff)item[LoadDataManager.EQUIP_I_STR_EFF_KIND], item[LoadDataManager.EQUIP_I_STR_EFF_VALUE_TYPE],
                    item[LoadDataManager.EQUIP_I_STR_EFF_VALUE_1 + strength - 1]);
        }
    }
}
