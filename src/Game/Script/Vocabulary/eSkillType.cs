namespace Fernway.Script;

/// <summary>What a skill is for; enemies and the auto battle look for skills by it.</summary>
public enum eSkillType { Attack, Recovery, Revival, Cure, Jamming, Dispel, Buff, Other }

/// <summary>When an enemy may use a skill. Seen from the enemy: its friends are the enemies, its enemies the party.</summary>
public enum eSkillUseFlagType
{
    Always, HpOver, HpUnder, Buff, Flag, DeadOver, DeadUnder, Turn_0, Turn_1, Turn_2, Turn_3, Buff_Not,
    Friend_HpOver, Friend_HpUnder, Enemy_Buff_Good, Friend_Buff_Bad, Enemy_Buff, Enemy_Buff_Not, Player_Alive, Enemy_Alive,
}
