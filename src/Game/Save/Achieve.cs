using Fernway.Frame;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>What the player has done so far, as far as a quest may ask for it.</summary>
public sealed class Achievements
{
    public readonly int[] m_achieve_i = new int[ACHIEVE_KIND_I_LENGTH];
    /// <summary>Three sets of 480 bits: skills found, items bought, items made as strong as can be.</summary>
    public readonly int[,] m_achieve_bit = new int[ACHIEVE_KIND_BIT_DATA_SIZE, ACHIEVE_KIND_BIT_LENGTH];
    public readonly short[,] m_achieve_enemy = Tally();
    public readonly short[,] m_achieve_skill = Tally();

    static short[,] Tally()
    {
        var tally = new short[ACHIEVE_KIND_ENEMY_LENGTH, ACHIEVE_KIND_ENEMY_DATA_SIZE];
        for (var i = 0; i < ACHIEVE_KIND_ENEMY_LENGTH; i++)
            tally[i, ACHIEVE_KIND_ENEMY_ID] = -1;
        return tally;
    }
}

public sealed partial class SaveDataManager
{
    public const int ACHIEVE_KIND_I_ENEMY_KILL = 0, ACHIEVE_KIND_I_MAX_DAMAGE = 1, ACHIEVE_KIND_I_LENGTH = 2;
    public const int ACHIEVE_KIND_BIT_GET_PSV = 0, ACHIEVE_KIND_BIT_BUY_ITEM = 1, ACHIEVE_KIND_BIT_STRENGTH = 2,
        ACHIEVE_KIND_BIT_DATA_SIZE = 3, ACHIEVE_KIND_BIT_LENGTH = 15;

    /// <summary>Kills by enemy and uses by skill: 30 entries of an id, -1 free, and its count.</summary>
    public const int ACHIEVE_KIND_ENEMY_ID = 0, ACHIEVE_KIND_ENEMY_KILL = 1, ACHIEVE_KIND_ENEMY_DATA_SIZE = 2, ACHIEVE_KIND_ENEMY_LENGTH = 30;

    const int ACHIEVE_ENEMY_KILL_MAX_COUNT = 99_999_999, ACHIEVE_MAX_DAMAGE_MAX_COUNT = 99_999_999,
        ACHIEVE_ENEMY_VALUE_MAX_COUNT = 9_999, ACHIEVE_SKILL_VALUE_MAX_COUNT = 9_999;

    public Achievements Achievements => Game.Achievements;

    public void Achieve_UpdateEnemyKill(int value)
    {
        if (AchievementsCount)
            AddClamped(ref Achievements.m_achieve_i[ACHIEVE_KIND_I_ENEMY_KILL], value, ACHIEVE_ENEMY_KILL_MAX_COUNT);
    }

    public void Achieve_UpdateMaxDamage(int value)
    {
        ref var record = ref Achievements.m_achieve_i[ACHIEVE_KIND_I_MAX_DAMAGE];
        if (AchievementsCount)
            record = Math.Max(record, Math.Min(value, ACHIEVE_MAX_DAMAGE_MAX_COUNT));
    }

    /// <summary>Totals count from the moment at which the story says so.</summary>
    static bool AchievementsCount => EventManager.InstanceOrNull?.Flags[ConstantName.FLAG_ACHIEVE_START] ?? true;

    public void Achieve_UpdateEnemy(int id, int value) => Count(Achievements.m_achieve_enemy, id, value, ACHIEVE_ENEMY_VALUE_MAX_COUNT);
    public void Achieve_UpdateSkill(int id, int value) => Count(Achievements.m_achieve_skill, id, value, ACHIEVE_SKILL_VALUE_MAX_COUNT);

    /// <summary>-1 for an enemy that was never beaten.</summary>
    public int Achieve_GetEnemyValue(int id) => Counted(Achievements.m_achieve_enemy, id);
    public int Achieve_GetSkillValue(int id) => Counted(Achievements.m_achieve_skill, id);

    static int Find(short[,] tally, int id)
    {
        for (var i = 0; i < tally.GetLength(0); i++)
            if (tally[i, ACHIEVE_KIND_ENEMY_ID] == id)
                return i;
        return -1;
    }

    static int Counted(short[,] tally, int id) => Find(tally, id) is var i and not -1 ? tally[i, ACHIEVE_KIND_ENEMY_KILL] : -1;

    /// <summary>An id that comes up for the first time takes a free entry; when there is none it goes uncounted.</summary>
    static void Count(short[,] tally, int id, int value, int most)
    {
        var i = Find(tally, id);
        if (i == -1 && (i = Find(tally, -1)) == -1)
            return;
        tally[i, ACHIEVE_KIND_ENEMY_ID] = (short)id;
        tally[i, ACHIEVE_KIND_ENEMY_KILL] = (short)Math.Clamp(tally[i, ACHIEVE_KIND_ENEMY_KILL] + value, 0, most);
    }

    /// <summary>True when the bit was clear before. Ids beyond the set leave no mark.</summary>
    public bool Achieve_UpdateBitOn(int kind, int id)
    {
        if (id < 0 || id >= ACHIEVE_KIND_BIT_LENGTH * 32)
            return false;
        ref var word = ref Achievements.m_achieve_bit[kind, id >> 5];
        var before = word;
        word |= 1 << id;
        return word != before;
    }

    public int Achieve_GetBitCount(int kind)
    {
        var count = 0;
        for (var i = 0; i < ACHIEVE_KIND_BIT_LENGTH; i++)
            count += int.PopCount(Achievements.m_achieve_bit[kind, i]);
        return count;
    }
}
