namespace Fernway.Script;

/// <summary>The moment at which a passive is looked at.</summary>
public enum ePsv_Tim
{
    Always, BattleStart, Action, NormalAttack, Attack, Guard, Escape,
    /// <summary>In the round of that number.</summary>
    Turn_0,
    /// <summary>Up to that round.</summary>
    Turn_1,
    /// <summary>From that round on.</summary>
    Turn_2,
    /// <summary>In every round that is a multiple.</summary>
    Turn_3,
    Flag,
}

/// <summary>Conditions on a fighter: passives, skills and their effect rows share them.</summary>
public enum ePsv_FlagType
{
    Always, Hp_Up, Hp_Down, Sp_Up, Sp_Down, Status, Kill, Attack_Set, Attack_Get, Dead, Guard, Critical_Set, Critical_Get,
    Avoid_Set, Avoid_Get, Element, ElementSkill_Use, State_Attack_Get, Hp_Recovery, Sp_Recovery, Revival, Flag,
    Buff_Str_Count, Buff_Weak_Count, Stage, Chara, Job, Chara_Alive, Job_Alive, Enemy_Alive, Status_Strong, Status_Weak, Rate,
    Stack_Enable_1, Stack_Enable_2, Stack_Enable_3, Stack_Enable_4, Stack_Enable_5, Equip, Element_Get, Element_Get_Other,
    Status_Other, Boss, None,
}

/// <summary>Whose state a passive's condition looks at, and who gets its effect.</summary>
public enum ePsv_FlagTarget
{
    Disable = -1, None, Self, Friend, FriendAll, FriendDead, FriendHpMin, Enemy, EnemyAll, Target, Other, Hero, Heroine,
    FlagTarget, FriendRnd, EnemyRnd, Friend_HumanAll, Friend_MonsterAll, TargetAdjacent, EnemyStrength, TargetRnd,
}
