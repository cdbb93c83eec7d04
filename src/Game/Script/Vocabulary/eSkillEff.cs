namespace Fernway.Script;

/// <summary>
/// What an effect row of a skill or passive does. A_ puts a buff kind on, B_ acts at once, C_ holds as long as its passive does.
/// </summary>
public enum eSkillEff
{
    None_0 = -1, None_1 = 0,

    // The value is the buff kind + 1.
    A_Attack_Buff = 1, A_Guard_Buff, A_Speed_Buff, A_Critical_Buff, A_Attack_Debuff, A_Guard_Debuff, A_Speed_Debuff,
    A_Faint, A_Sleep, A_Freeze, A_Blind, A_Silence, A_Poison, A_Blood, A_Seal, A_Death, A_Buff_Block, A_Rec_Block,
    A_AutoCure, A_AutoRevival, A_Immune, A_Shield, A_Invincible, A_Fight, A_Reflect, A_Secret, A_Protect, A_Rage, A_Veil, A_Provoke,

    B_HP_Rec = 31, B_Dmg, B_Dmg_Ex, B_Dmg_Rate, B_Dmg_Fix_HP, B_Dmg_Fix_SP, B_Cure, B_Dispel, B_Revival,
    B_SP_Rec, B_SP_Rec_Alive, B_SP_Rec_Buf, B_ElementChange,

    C_Rst_Fire = 44, C_Rst_Water, C_Rst_Earth, C_Rst_Light, C_Rst_Dark, C_Rst_Normal,
    C_Rst_Weak = 50,

    // The value is the buff kind + 44.
    C_Rst_Faint = 51, C_Rst_Sleep, C_Rst_Freeze, C_Rst_Blind, C_Rst_Silence, C_Rst_Poison, C_Rst_Blood, c_Rst_Seal, C_Ret_Death,
    C_Rst_Buff_Block, C_Rst_Rec_Block,

    C_Plus_AT = 62, C_Plus_DF, C_Plus_Speed, C_Plus_Split, C_Plus_Avoid, C_Plus_CR, C_Plus_CR_Dmg, C_Plus_Stamina,

    B_Event = 70, B_Event_NonView = 71,

    C_RateUp_1 = 72, C_RateUp_5 = 73,
    C_Dmg_Absorb = 74, C_Dmg_Cut, C_Dmg_Limit,

    A_Stack_Add_1 = 77, A_Stack_Add_2, A_Stack_Add_3, A_Stack_Add_4, A_Stack_Add_5,

    C_Dmg_Add = 82,
    B_Stack_Lost = 83,
    C_Rst_Stop = 84, C_Rst_Split = 85,
    B_SP_KillCount = 86, B_Buff_Str_Good_Turn, B_Buff_Weak_Bad_Turn, B_Buff_TurnLost,
    A_Target = 90,
}

public enum SkillEffFamily { None = -1, Lasting, Instant, Persistent }

public static class eSkillEffExtension
{
    public static SkillEffFamily GetEffType(this eSkillEff e) => (int)e switch
    {
        >= 1 and <= 30 or >= 77 and <= 81 or 90 => SkillEffFamily.Lasting,
        >= 31 and <= 43 or 70 or 71 or 83 or >= 86 and <= 89 => SkillEffFamily.Instant,
        >= 44 and <= 69 or >= 72 and <= 76 or 82 or 84 or 85 => SkillEffFamily.Persistent,
        _ => SkillEffFamily.None,
    };

    /// <summary>The buff kind that a lasting effect puts on; stack additions say by their value which stack.</summary>
    public static eBuff GetBuffType(this eSkillEff e, int value) => (int)e switch
    {
        >= 1 and <= 30 => (eBuff)(e - 1),
        >= 77 and <= 81 => eBuff.Stack_01 + value,
        90 => eBuff.Target,
        _ => eBuff.None,
    };

    public static int GetStackCount(this eSkillEff e) => e - eSkillEff.A_Stack_Add_1 + 1;

    /// <summary>How the amount of an instant effect is worked out; None for those that work out nothing.</summary>
    public static eSkillCalcType GetCalcKind(this eSkillEff e) => e switch
    {
        eSkillEff.B_HP_Rec => eSkillCalcType.HpRecovery,
        eSkillEff.B_Dmg or eSkillEff.B_Dmg_Ex => eSkillCalcType.Damage,
        eSkillEff.B_Dmg_Rate => eSkillCalcType.DamageRate,
        eSkillEff.B_Dmg_Fix_HP => eSkillCalcType.Damage_FixHP,
        eSkillEff.B_Dmg_Fix_SP => eSkillCalcType.Damage_FixSP,
        eSkillEff.B_SP_Rec => eSkillCalcType.SpRecovery,
        eSkillEff.B_SP_Rec_Alive => eSkillCalcType.SpRecoveryAlive,
        eSkillEff.B_SP_Rec_Buf => eSkillCalcType.SpRecoveryBuff,
        eSkillEff.B_SP_KillCount => eSkillCalcType.Sp_Recovery_KillCount,
        _ => eSkillCalcType.None,
    };
}
