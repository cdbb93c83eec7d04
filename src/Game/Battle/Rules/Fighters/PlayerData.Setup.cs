/*
 * Builds a party member for a battle from the saved game. Create constructs it, then reads its
 * stats and worn items, then its skills and passives; that order counts, because the learned lists
 * depend on the level read in the first step. Item effects are summed into the member's effect
 * table, so running the setup twice on one member would double them.
 */
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Battle;

// A member comes as the saved game knows it, with what it wears.
public sealed partial class PlayerData
{
    const int SpMaxAtLeast = 100;

    public static PlayerData Create(BattleRules battle, int slot, int id)
    {
        var member = new PlayerData(battle, slot, id) { m_self_name = battle.Data.Chara_GetName(id, true) };
        member.Status_Initialize(battle.Save);
        member.Skill_Initialize(battle.Save);
        return member;
    }

    void Status_Initialize(SaveDataManager save)
    {
        m_job = save.Chara_GetJob(m_self_id);
        m_level = save.Chara_GetLevel(m_self_id);
        var element = _battle.Encounter.StageElement;

        // Job and stage element are handed to the save ahead of the Status calls and withdrawn
        // after the last, so a new stat belongs between the two.
        save.Chara_SetCalcStatusState(m_job, element);
        int Status(int kind) => save.Chara_GetStatus(m_self_id, kind);
        m_hp = m_hp_max = Status(STATUS_HP);
        m_sp = m_sp_prev = Status(STATUS_SP);
        // A member with 60 SP gets a maximum of 100, one with 130 gets 130.
        m_sp_max = Math.Max(m_sp, SpMaxAtLeast);
        m_attack_default = Status(STATUS_AT);
        m_guard_default = Status(STATUS_DF);
        m_speed_default = Status(STATUS_SPEED);
        m_split_default = Status(STATUS_SPLIT);
        m_avoid_default = Status(STATUS_AVOID);
        m_critical_rate_default = Status(STATUS_CR);
        m_critical_damage_default = Status(STATUS_CR_AT);
        m_stamina_default = Status(STATUS_STAMINA);
        save.Chara_ResetCalcStatusState();

        m_element_default = (eElement)save.Chara_GetElement(m_self_id);
        WeaponId = save.Chara_GetEquipID(m_self_id, CHARA_KIND_SH_WEAPON);
        ArmorId = save.Chara_GetEquipID(m_self_id, CHARA_KIND_SH_ARMOR);
        RingId = save.Chara_GetEquipID(m_self_id, CHARA_KIND_SH_RING);

        // Experience and gold of materials count once for the whole party, when it has won.
        for (var e = eItemEff.Recovery_Plus; e <= eItemEff.Reflect; e++)
            Status_AddItemEffValue(e, 0, save.ItemEff_GetValue(e, m_job, element));
        Status_AddItemEffValue(eItemEff.Dmg_Plus_Boss, 0, save.ItemEff_GetValue(eItemEff.Dmg_Plus_Boss, m_job, element));
        // Worn items add to the values entered above: 5 from materials and 10 from a ring make 15.
        save.ItemEff_SetEquipData(m_self_id, Status_AddItemEffValue);
    }

    void Skill_Initialize(SaveDataManager save)
    {
        var data = _battle.Data;
        m_normal_id = data.Chara_GetDefAttackID(m_self_id);
        Fill(m_skill_ids, m_skill_achieves, data.Chara_GetLearnSkillIDs(m_self_id, m_level), data.Quest_GetSkillQuestID);
        var free = Fill(m_psv_ids, m_psv_achieves, data.Chara_GetLearnPsvIDs(m_self_id, m_level), data.Quest_GetPsvQuestID);
        // Worn passives follow the learned ones: after three learned, the first worn goes to index
        // 3. Once m_psv_ids is full, the rest are dropped.
        for (var slot = CHARA_KIND_SH_SKILL_0; slot <= CHARA_KIND_SH_SKILL_1; slot++)
            if (save.Chara_GetEquipID(m_self_id, slot) is var worn and >= 0 && free < m_psv_ids.Length)
                m_psv_ids[free++] = worn;
    }

    /// <summary>
    /// Returns how many slots were filled, which is also the next free index. Ids beyond the length
    /// of slots are left out.
    /// </summary>
    static int Fill(int[] slots, int[] achieves, IEnumerable<int> learned, Func<int, int> questOf)
    {
        var slot = 0;
        foreach (var id in learned.Take(slots.Length))
        {
            slots[slot] = id;
            achieves[slot++] = questOf(id);
        }
        return slot;
    }
}
