using Fernway.Script;

namespace Fernway.Battle;

/// <summary>A condition on one fighter, as passives, skills and effects have it in common.</summary>
public readonly record struct Condition(ePsv_FlagType Type, int Value)
{
    const int FLAG_STATUS_TYPE_HP = 0, FLAG_STATUS_TYPE_AT = 1, FLAG_STATUS_TYPE_DF = 2, FLAG_STATUS_TYPE_SPEED = 3,
        FLAG_STATUS_TYPE_SPLIT = 4, FLAG_STATUS_TYPE_BTL = 5, FLAG_STATUS_TYPE_SP = 6;

    // Values of Equip that are no weapon category.
    const int EquipArmor = 8, EquipRing = 9;

    /// <summary>It waits for an event, not for a state.</summary>
    public bool IsEvent => EventLatches.IsEvent(Type);

    /// <summary>
    /// Whether it holds for <paramref name="subject"/> as a skill's condition. Where it waits for an event, <paramref name="observer"/>
    /// must still see it; where it compares values, it compares with <paramref name="reference"/>.
    /// </summary>
    public bool CheckFlag(BattleRules battle, BaseData subject, int observer, BaseData reference) =>
        // Skills use this one to be kept from those who are of the element already.
        Type == ePsv_FlagType.Element
            ? subject.m_element_default != (eElement)Value
            : Holds(battle, subject, observer, reference);

    /// <summary>The same for a passive.</summary>
    public bool Holds(BattleRules battle, BaseData subject, int observer, BaseData reference) => Type switch
    {
        ePsv_FlagType.Always => true,
        ePsv_FlagType.Hp_Up => subject.Status_GetHpRate() >= Value / 100f,
        ePsv_FlagType.Hp_Down => subject.Status_GetHpRate() <= Value / 100f,
        ePsv_FlagType.Sp_Up => subject.m_sp >= Value,
        ePsv_FlagType.Sp_Down => subject.m_sp <= Value,
        ePsv_FlagType.Status => subject.Buff_CheckActive(BuffSet.OfValue(Value)),
        ePsv_FlagType.Status_Other => !subject.Buff_CheckActive(BuffSet.OfValue(Value)),
        ePsv_FlagType.Element => subject.m_element_default == (eElement)Value,
        ePsv_FlagType.Flag => battle.Scripts.CheckFlag(Value),
        ePsv_FlagType.Buff_Str_Count => subject.Buff_GetCount(BuffSet.Strength) >= Math.Max(1, Value),
        ePsv_FlagType.Buff_Weak_Count => subject.Buff_GetCount(BuffSet.Weak) >= Math.Max(1, Value),
        ePsv_FlagType.Stage => Value == -1 || battle.Encounter.StageElement == Value,
        ePsv_FlagType.Chara => subject.m_self_player && subject.m_self_id == Value,
        ePsv_FlagType.Job => subject.m_self_player && subject.m_job == Value,
        ePsv_FlagType.Chara_Alive => subject.m_now_alive && subject.m_self_player && subject.m_self_id == Value,
        ePsv_FlagType.Job_Alive => subject.m_now_alive && subject.m_self_player && subject.m_job == Value,
        ePsv_FlagType.Enemy_Alive => subject.m_now_alive && subject is EnemyData enemy && enemy.MonsterId == Value,
        ePsv_FlagType.Status_Strong => StatusValue(subject) > StatusValue(reference),
        ePsv_FlagType.Status_Weak => StatusValue(subject) < StatusValue(reference),
        ePsv_FlagType.Rate => battle.Percent() < Value,
        >= ePsv_FlagType.Stack_Enable_1 and <= ePsv_FlagType.Stack_Enable_5 =>
            subject.Buff_GetStackCount(eBuff.Stack_01 + Value) > Type - ePsv_FlagType.Stack_Enable_1,
        ePsv_FlagType.Equip => subject is PlayerData member && Wears(battle, member),
        ePsv_FlagType.Boss => !subject.m_self_player && subject.m_self_boss == (Value == 0),
        _ => IsEvent && subject.Events.Get(Type, Value, observer),
    };

    int StatusValue(BaseData fighter) => Value switch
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

    bool Wears(BattleRules battle, PlayerData member) => Value switch
    {
        EquipRing => member.RingId >= 0,
        EquipArmor => member.ArmorId >= 0,
        _ => member.WeaponId >= 0 && battle.Data.Equip_GetCategory(LoadDataManager.EQUIP_KIND_WEAPON, member.WeaponId) == Value,
    };
}
