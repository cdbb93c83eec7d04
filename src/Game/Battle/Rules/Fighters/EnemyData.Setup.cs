/*
 * Builds an enemy from the data tables in three steps: Create constructs it with its name and boss
 * mark, Status_Initialize fills the values, and Skill_Initialize fills the skill and passive
 * slots. In the tower, level, HP, attack, guard and speed are calculated from a level instead of
 * read from the row.
 */
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

// An enemy comes as its table has it; in the tower it grows with the floor.
public sealed partial class EnemyData
{
    const int RogueLevelMax = 100, RogueLevelSpread = 5;

    /// <summary>The enemy in one place of the encounter's line-up. Several of a kind are told apart by letters.</summary>
    public static EnemyData Create(BattleRules battle, int slot, int[] allIds, int encounterIndex)
    {
        var id = allIds[encounterIndex];
        var enemy = new EnemyData(battle, slot, id, encounterIndex)
        {
            m_self_name = battle.Data.m_enemy_s[id, ENEMY_S_NAME] + Letter(allIds, encounterIndex),
            m_self_boss = battle.Data.m_enemy_b[id, ENEMY_B_BOSS],
        };
        enemy.Status_Initialize();
        enemy.Skill_Initialize();
        return enemy;
    }

    static string Letter(int[] ids, int index)
    {
        // An id that occurs once needs no letter. Otherwise the equal ids before this place are
        // counted: in 7, 3, 7 the first 7 gets A and the last B.
        if (ids.Count(x => x == ids[index]) == 1)
            return "";
        var letter = (char)('A' + ids.Take(index).Count(x => x == ids[index]));
        return LocaleManager.Language == eLocaleLanguage.EN ? $" {letter}" : $"{letter}";
    }

    void Status_Initialize()
    {
        var row = _battle.Data.m_enemy_i;
        m_split_default = row[m_self_id, ENEMY_I_SPILT];
        m_avoid_default = row[m_self_id, ENEMY_I_AVOID];
        m_critical_rate_default = row[m_self_id, ENEMY_I_CR];
        m_critical_damage_default = row[m_self_id, ENEMY_I_CR_DMG];
        m_element_default = (eElement)row[m_self_id, ENEMY_I_ELEMENT];
        // The values set above hold in both modes; only those below depend on the tower level,
        // hence the early return.
        if (_battle.Save.Rogue_CheckEnable())
        {
            Status_SetRogueLevel(RogueLevel());
            return;
        }
        m_level = row[m_self_id, ENEMY_I_LEVEL];
        m_hp = m_hp_max = row[m_self_id, ENEMY_I_HP];
        m_attack_default = row[m_self_id, ENEMY_I_AT];
        m_guard_default = row[m_self_id, ENEMY_I_DF];
        m_speed_default = row[m_self_id, ENEMY_I_SPEED];
    }

    int RogueLevel()
    {
        if (_battle.Encounter.RogueBoss)
            return _battle.Save.Rogue_GetBossLevel();
        var level = _battle.Save.Rogue_GetEnemyLevel();
        // The upper bound is exclusive: level 40 gives 40 to 44, and 98 gives 98 or 99. From 100
        // on the level is taken as it is, since the capped range would be empty or reversed.
        return level >= RogueLevelMax ? level : _battle.Random.Range(level, Math.Min(level + RogueLevelSpread, RogueLevelMax));
    }

    /// <summary>The values that the enemy has in the tower at a level.</summary>
    public void Status_SetRogueLevel(int level)
    {
        m_level = level;
        // Current HP are set along with the maximum, so a change of level also heals fully.
        m_hp = m_hp_max = Scaled(ENEMY_I_COR_HP_MUL, GROW_UP_TYPE_HP, 0.7f);
        m_attack_default = Scaled(ENEMY_I_COR_AT_MUL, GROW_UP_TYPE_ATTACK, 0.8f);
        m_guard_default = Scaled(ENEMY_I_COR_DF_MUL, GROW_UP_TYPE_GUARD, 0.1f);
        m_speed_default = Scaled(ENEMY_I_COR_SPEED_MUL, GROW_UP_TYPE_SPEED, 0);
    }

    int Scaled(int percent, int status, float steepness)
    {
        // The level counts twice, so growth is steeper than linear unless steepness is 0, as for
        // speed. At level 100 with steepness 0.7 and growth 3, 8 * 300 gives 2400; a table
        // percentage of 50 leaves 1200. Both steps cut toward zero.
        var grown = (int)((m_level * steepness / 10 + 1) * (_battle.Data.Grow_GetEnemy(m_self_id, status) * m_level));
        return (int)(_battle.Data.m_enemy_i[m_self_id, percent] / 100f * grown);
    }

    void Skill_Initialize()
    {
        var data = _battle.Data;
        m_normal_id = data.m_enemy_i[m_self_id, ENEMY_I_NORMAL_SKILL_ID];
        // Negative entries are skipped and the slots close up: entries 12, -1, 15 fill slots 0 and
        // 1. A slot number is therefore no table entry number.
        for (int entry = 0, slot = 0; entry < ENEMY_SKILL_LENGTH; entry++)
            if (data.m_enemy_skill[m_self_id, entry, ENEMY_SKILL_ID] is var skill and >= 0)
                m_skill_ids[slot++] = skill;
        for (int entry = 0, slot = 0; entry < ENEMY_PSV_LENGTH; entry++)
            if (data.m_enemy_psv[m_self_id, entry] is var psv and >= 0)
                m_psv_ids[slot++] = psv;
    }
}
