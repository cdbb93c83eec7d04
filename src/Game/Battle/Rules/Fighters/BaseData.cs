using Fernway.Script;

namespace Fernway.Battle;

/// <summary>
/// One fighter of a battle, on either side. Everything that acts on it is here, a file each: its values, its hit points,
/// its buffs, its action of the round, its skills and passives. It lives as long as the battle and nothing of it is saved.
/// </summary>
public abstract partial class BaseData(BattleRules battle, bool selfPlayer, int selfIndex, int id)
{
    protected readonly BattleRules _battle = battle;

    /// <summary>A party member, not an enemy.</summary>
    public readonly bool m_self_player = selfPlayer;
    /// <summary>The slot on its side.</summary>
    public readonly int m_ctrl_index = selfIndex;
    /// <summary>Character id or enemy id.</summary>
    public readonly int m_self_id = id;
    public string m_self_name = "";
    public bool m_self_boss;
    public int m_level = 1;
    public int m_job = -1;

    public bool m_now_alive = true;
    /// <summary>An enemy's fall has not been counted yet.</summary>
    public bool m_first_dead = true;
    /// <summary>An enemy that came or will come by a summon; it can be summoned again, never revived.</summary>
    public bool m_summon_active;
    public bool m_guard;

    /// <summary>Both sides in one row: the party from 0, the enemies from 4.</summary>
    public int Row => m_self_player ? m_ctrl_index : m_ctrl_index + BattleRules.PARTY_LENGTH;

    /// <summary>Characters 0 and 1 are human, the others are creatures that joined them.</summary>
    public bool IsHuman => m_self_player && m_self_id <= 1;

    /// <summary>A fighter can stand wherever the tables ask who uses a skill.</summary>
    public static implicit operator SkillUser(BaseData fighter) => new(fighter.m_self_player, fighter.m_self_id);

    public void TurnInitialize()
    {
        m_guard = false;
        Events.Reset();
    }

    /// <summary>What worn equipment does for its holder, in percent; only party members have any.</summary>
    public virtual int Status_GetItemEffValue(eItemEff e, int kind = 0) => 0;

    /// <summary>The worn equipment's buffs when the fighter strikes with its normal attack, and when it was hit.</summary>
    public virtual void Status_AttackRunEffProc(BaseData target) { }
    public virtual void Status_DamageRunEffProc(BaseData attacker) { }

    /// <summary>How strong a fighter is altogether: odds of an escape, whom to revive or strengthen first.</summary>
    public int GetBtlPower() => (m_attack_default + m_guard_default) * 10 + Status_GetHPMax() + m_speed_default * 20;
}
