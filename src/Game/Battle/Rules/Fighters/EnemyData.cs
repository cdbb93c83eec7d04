/*
 * Decides which skills an enemy is willing to use and which of them it takes. The base class asks
 * WantsToUse for each candidate, collects the slots that pass in _usable, then calls PickUsable.
 * Both methods go back to the enemy table through EntryOf, because conditions are stored by table
 * entry and not by slot.
 */
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>An enemy: uses each of its skills under a condition of the enemy table.</summary>
public sealed partial class EnemyData(BattleRules battle, int selfIndex, int id, int encounterIndex)
    : BaseData(battle, false, selfIndex, id)
{
    /// <summary>Its slot in the encounter's line-up.</summary>
    public readonly int m_encounter_index = encounterIndex;

    /// <summary>The enemy waits off the field until a skill or a script summons it.</summary>
    public void SummonSetup()
    {
        // CalcSummon needs both flags in this state, and CalcRevival refuses a fighter with
        // m_summon_active. Setting them directly instead of through Fall keeps the waiting enemy
        // out of m_dead_enemy_ids.
        m_now_alive = false;
        m_summon_active = true;
        m_hp = 0;
    }

    /// <summary>Its entry in the monster book, which relatives may share.</summary>
    public int MonsterId => _battle.Data.Enemy_GetMonsterID(m_self_id);

    protected override bool WantsToUse(int skill)
    {
        var entry = EntryOf(skill);
        // A skill that has no entry in this enemy's table is refused.
        return entry >= 0 && Holds((eSkillUseFlagType)Column(entry, ENEMY_SKILL_FLAG), Column(entry, ENEMY_SKILL_FLAG_VALUE));
    }

    int EntryOf(int skill)
    {
        // The first match counts, so if a skill is listed twice, only the condition of its first
        // entry is read.
        for (var entry = 0; entry < ENEMY_SKILL_LENGTH; entry++)
            if (Column(entry, ENEMY_SKILL_ID) == skill)
                return entry;
        return -1;
    }

    int Column(int entry, int column) => _battle.Data.m_enemy_skill[m_self_id, entry, column];

    /// <summary>
    /// Always with n above 0 is a chance, rolled anew on each call, so two checks of one skill can
    /// differ. Turn_0 with n = 3 holds at counter 0, 3, 6; n = 0 is handled apart because the
    /// remainder would divide by zero.
    /// </summary>
    bool Holds(eSkillUseFlagType condition, int n) => condition switch
    {
        eSkillUseFlagType.Always => n <= 0 || _battle.Percent() < n,
        eSkillUseFlagType.HpOver => HpPercent >= n,
        eSkillUseFlagType.HpUnder => HpPercent <= n,
        eSkillUseFlagType.Buff => Buff_CheckActive((eBuff)n),
        eSkillUseFlagType.Buff_Not => !Buff_CheckActive((eBuff)n),
        eSkillUseFlagType.Flag => _battle.Scripts.CheckFlag(n),
        eSkillUseFlagType.DeadOver => _battle.m_dead_enemy_ids.Count >= n,
        eSkillUseFlagType.DeadUnder => _battle.m_dead_enemy_ids.Count <= n,
        eSkillUseFlagType.Turn_0 => n == 0 ? _battle.m_turn_counter == 0 : _battle.m_turn_counter % n == 0,
        eSkillUseFlagType.Turn_1 => _battle.m_turn_counter <= n,
        eSkillUseFlagType.Turn_2 => _battle.m_turn_counter >= n,
        eSkillUseFlagType.Turn_3 => _battle.m_turn_counter == n,
        eSkillUseFlagType.Friend_HpOver => AnyAlive(false, n, static (x, n) => x.HpPercent >= n),
        eSkillUseFlagType.Friend_HpUnder => AnyAlive(false, n, static (x, n) => x.HpPercent <= n),
        eSkillUseFlagType.Friend_Buff_Bad => AnyAlive(false, n, static (x, _) => x.Buff_CheckActive(BuffSet.Weak)),
        eSkillUseFlagType.Enemy_Buff_Good => AnyAlive(true, n, static (x, _) => x.Buff_CheckActive(BuffSet.Strength)),
        eSkillUseFlagType.Enemy_Buff => AnyAlive(true, n, static (x, n) => x.Buff_CheckActive((eBuff)n)),
        eSkillUseFlagType.Enemy_Buff_Not => AnyAlive(true, n, static (x, n) => !x.Buff_CheckActive((eBuff)n)),
        eSkillUseFlagType.Player_Alive => AnyAlive(true, n, static (x, n) => x.m_self_id == n),
        eSkillUseFlagType.Enemy_Alive => AnyAlive(false, n, static (x, n) => ((EnemyData)x).MonsterId == n),
        _ => false,
    };

    /// <summary>
    /// With party false it searches the enemies' own side, this enemy included, so its own low HP
    /// can satisfy Friend_HpUnder. The fallen and those waiting for a summon don't count.
    /// </summary>
    bool AnyAlive(bool party, int n, Func<BaseData, int, bool> test)
    {
        foreach (var fighter in _battle.Side(party))
            if (fighter.m_now_alive && test(fighter, n))
                return true;
        return false;
    }

    /// <summary>The highest slot wins; an attack without condition shares its chance with the normal attack.</summary>
    protected override int PickUsable(eSkillType type)
    {
        // Slots were added in ascending order, so the last is the highest. The caller makes sure
        // that the list isn't empty.
        var last = m_skill_ids[_usable[^1]];
        if (type != eSkillType.Attack)
            return last;
        var entry = EntryOf(last);
        if (entry >= 0 && Column(entry, ENEMY_SKILL_FLAG) != (int)eSkillUseFlagType.Always)
            return last;
        // One number more than there are usable skills is drawn, and the extra one means the
        // normal attack. With two usable skills each of the three has a third, including a lower
        // slot that has a condition.
        var pick = _battle.Random.Range(0, _usable.Count + 1);
        return pick == _usable.Count ? m_normal_id : m_skill_ids[_usable[pick]];
    }

    public override int GetAutoIntend(int type) => _battle.Data.Enemy_GetIntend(m_self_id, type);
}
