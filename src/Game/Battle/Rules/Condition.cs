namespace Fernway.Battle;

/// <summary>The conditions that passives, skills and effect rows have in common, judged on one fighter.</summary>
public static class Condition
{
    const int FLAG_STATUS_TYPE_HP = 0, FLAG_STATUS_TYPE_AT = 1, FLAG_STATUS_TYPE_DF = 2, FLAG_STATUS_TYPE_SPEED = 3, FLAG_STATUS_TYPE_SPLIT = 4,
        FLAG_STATUS_TYPE_BTL = 5, FLAG_STATUS_TYPE_SP = 6;

    // Values of Equip that are no weapon category.
    const int EquipArmor = 8, EquipRing = 9;

    /// <summary>
    /// A skill's condition on <paramref name="subject"/>. Where it asks for an event, <paramref name="observer"/> must still see it; where
    /// it compares values, it compares with <paramref name="reference"/>.
    /// </summary>
    public static bool CheckFlag(BattleRules battle, ePsv_FlagType type, BaseData subject, int value, int observer, BaseData reference) =>
        // Skills use this condition to be kept from those who are of the element already.
        type == ePsv_FlagType.Element ? subject.m_element_default != (eElement)value : Holds(battle, type, subject, value, observer, reference);

    /// <summary>The same for a passive.</summary>
    public static bool Holds(BattleRules battle, ePsv_FlagType type, BaseData subject, int value, int observer, BaseData reference) => type switch
    {
        ePsv_FlagType.Always => true,
        ePsv_FlagType.Hp_Up => subject.Status_GetHpRate() >= value / 100f,
        ePsv_FlagType.Hp_Down => subject.Status_GetHpRate() <= value / 100f,
        ePsv_FlagType.Sp_Up => subject.m_sp >= value,
        ePsv_FlagType.Sp_Down => subject.m_sp <= value,
        ePsv_FlagType.Status => subject.Buff_CheckActive(BuffSet.OfValue(value)),
        ePsv_FlagType.Status_Other => !subject.Buff_CheckActive(BuffSet.OfValue(value)),
        ePsv_FlagType.Element => subject.m_element_default == (eElement)value,
        ePsv_FlagType.Flag => battle.Events.CheckFlag(value),
        ePsv_FlagType.Buff_Str_Count => subject.Buff_GetCount(BuffSet.Strength) >= Math.Max(1, value),
        ePsv_FlagType.Buff_Weak_Count => subject.Buff_GetCount(BuffSet.Weak) >= Math.Max(1, value),
        ePsv_FlagType.Stage => value == -1 || battle.Encounter.StageElement == (eElement)value,
        ePsv_FlagType.Chara => subject.m_self_player && subject.m_self_id == value,
        ePsv_FlagType.Job => subject.m_self_player && subject.m_job == value,
        ePsv_FlagType.Chara_Alive => subject.m_now_alive && subject.m_self_player && subject.m_self_id == value,
        ePsv_FlagType.Job_Alive => subject.m_now_alive && subject.m_self_player && subject.m_job == value,
        ePsv_FlagType.Enemy_Alive => subject.m_now_alive && !subject.m_self_player && battle.Data.Enemy_GetMonsterID(subject.m_self_id) == value,
        ePsv_FlagType.Status_Strong => StatusValue(subject, value) > StatusValue(reference, value),
        ePsv_FlagType.Status_Weak => StatusValue(subject, value) < StatusValue(reference, value),
        ePsv_FlagType.Rate => battle.Percent() < value,
        >= ePsv_FlagType.Stack_Enable_1 and <= ePsv_FlagType.Stack_Enable_5 =>
            subject.Buff_GetStackCount(eBuff.Stack_01 + value) > type - ePsv_FlagType.Stack_Enable_1,
        ePsv_FlagType.Equip => subject is PlayerData member && value switch
        {
            EquipRing => member.m_ring_id >= 0,
            EquipArmor => member.m_armor_id >= 0,
            _ => member.m_weapon_id >= 0 && battle.Data.Equip_GetCategory(LoadDataManager.EQUIP_KIND_WEAPON, member.m_weapon_id) == value,
        },
        ePsv_FlagType.Boss => !subject.m_self_player && subject.m_self_boss == (value == 0),
        _ => EventLatches.IsEvent(type) && subject.Events.Get(type, value, observer),
    };

    static int StatusValue(BaseData fighter, int type) => type switch
    {
        FLAG_STATUS_TYPE_HP => fighter.m_hp,
        FLAG_STATUS_TYPE_AT => fighter.Status_GetAttackValue(),
        FLAG_STATUS_TYPE_DF => fighter.Status_GetGuardValue(),
        FLAG_STATUS_TYPE_SPEED => fighter.Status_GetSpeedValue(),
        FLAG_STATUS_TYPE_SPLIT => fighter.Status_GetSplitValue(),
        FLAG_STATUS_TYPE_BTL => fighter.GetBtlPower(),
        FLAG_STATUS_TYPE_SP => fighter.m_sp,
        _ => 0,
    };
}
