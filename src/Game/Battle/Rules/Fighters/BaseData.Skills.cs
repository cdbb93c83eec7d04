using Fernway.Script;

namespace Fernway.Battle;

// What a fighter can do: its normal attack, up to seven skills and up to five passives.
public abstract partial class BaseData
{
    public const int SKILL_MAX_LENGTH = 7, PSV_MAX_LENGTH = 5;

    /// <summary>The skill that is its normal attack.</summary>
    public int m_normal_id = -1;
    /// <summary>Skill ids, -1 for an empty slot.</summary>
    public readonly int[] m_skill_ids = Empty(SKILL_MAX_LENGTH);
    /// <summary>Per slot, the quest that counts the skill's uses, -1 none.</summary>
    public readonly int[] m_skill_achieves = Empty(SKILL_MAX_LENGTH);

    public readonly int[] m_psv_ids = Empty(PSV_MAX_LENGTH);
    public readonly int[] m_psv_achieves = Empty(PSV_MAX_LENGTH);
    /// <summary>[slot, effect] How often it fired in this battle.</summary>
    public readonly int[,] m_psv_counts = new int[PSV_MAX_LENGTH, LoadDataManager.PSB_DATA_LENGTH];
    /// <summary>[slot, effect] It fired in this round.</summary>
    public readonly bool[,] m_psv_now_turn_use = new bool[PSV_MAX_LENGTH, LoadDataManager.PSB_DATA_LENGTH];

    public EventLatches Events { get; } = new();

    // The slots of the skills that fit a choice under way.
    protected readonly List<int> _usable = new(SKILL_MAX_LENGTH + 1);

    static int[] Empty(int length) => [.. Enumerable.Repeat(-1, length)];

    public void Psv_CommandInitialize() => Array.Clear(m_psv_now_turn_use);

    public int Skill_GetAchieveID(int skill) => AchieveOf(skill, m_skill_ids, m_skill_achieves);
    public int Psv_GetAchieveID(int psv) => AchieveOf(psv, m_psv_ids, m_psv_achieves);

    static int AchieveOf(int id, int[] ids, int[] achieves) => Array.IndexOf(ids, id) is var slot and >= 0 ? achieves[slot] : -1;

    /// <summary>
    /// Whether a fighter that chooses for itself can use the skill now. When it is already acting, skills that strike first or last
    /// come too late (<paramref name="acting"/>).
    /// </summary>
    public bool Skill_CheckCanUse(int skill, bool acting, bool spCheckSkip) =>
        !(acting && _battle.Data.m_skill_i[skill, LoadDataManager.SKILL_I_TIMING] != LoadDataManager.SKILL_I_TIMING_DEFAULT)
        && WantsToUse(skill)
        && _battle.Skill_CheckCanUse(this, skill, spCheckSkip) >= 0;

    /// <summary>Enemies have a condition of their own on each skill.</summary>
    protected virtual bool WantsToUse(int skill) => true;

    /// <summary>The first usable skill of a kind, -1 none.</summary>
    public int Skill_CheckHaveType(eSkillType type, bool acting, bool spCheckSkip)
    {
        if (!Buff_CheckActive(eBuff.Silence))
            foreach (var skill in m_skill_ids)
                if (IsOf(type, skill) && Skill_CheckCanUse(skill, acting, spCheckSkip))
                    return skill;
        return -1;
    }

    /// <summary>The fighter's pick among its skills of a kind, -1 none; <paramref name="known"/> was already found usable.</summary>
    public int Skill_GetUseSkillID(eSkillType type, bool acting, int known)
    {
        _usable.Clear();
        for (var slot = 0; slot < SKILL_MAX_LENGTH; slot++)
            if (m_skill_ids[slot] is var skill && IsOf(type, skill) && (skill == known || Skill_CheckCanUse(skill, acting, false)))
                _usable.Add(slot);
        return _usable.Count == 0 ? -1 : PickUsable(type);
    }

    bool IsOf(eSkillType type, int skill) => skill >= 0 && _battle.Data.Skill_GetType(skill) == type;

    protected abstract int PickUsable(eSkillType type);

    /// <summary>The fighter's bent for an AUTO_INTEND_ action.</summary>
    public abstract int GetAutoIntend(int type);
}
