using Fernway.Frame;

namespace Fernway.Script;

/// <summary>Every lasting state of a fighter, good or bad, and the twenty counters that skills build up.</summary>
public enum eBuff
{
    Attack_Buff, Guard_Buff, Speed_Buff, Critical_Buff, Attack_Debuff, Guard_Debuff, Speed_Debuff,
    Faint, Sleep, Freeze, Blind, Silence, Poison, Blood, Seal, Death, Buff_Block, Rec_Block,
    AutoCure, AutoRevival, Immune, Shield, Invincible, Fight, Reflect, Secret, Protect, Rage, Veil, Provoke, Target,
    Stack_01, Stack_02, Stack_03, Stack_04, Stack_05, Stack_06, Stack_07, Stack_08, Stack_09, Stack_10,
    Stack_11, Stack_12, Stack_13, Stack_14, Stack_15, Stack_16, Stack_17, Stack_18, Stack_19, Stack_20,
    None,
}

/// <summary>Sets of buff kinds, bit n for kind n: a fighter's kinds and a class meet in one operation.</summary>
public static class BuffSet
{
    public static readonly ulong
        Strength_OnlyStr = Range(eBuff.Attack_Buff, eBuff.Critical_Buff),
        Strength_OnlySup = Range(eBuff.AutoCure, eBuff.Secret) | Range(eBuff.Rage, eBuff.Provoke),
        Strength = Strength_OnlyStr | Strength_OnlySup,
        Weak_OnlyWeak = Range(eBuff.Attack_Debuff, eBuff.Speed_Debuff),
        Weak_OnlyBad = Range(eBuff.Faint, eBuff.Rec_Block) | Of(eBuff.Target),
        Weak = Weak_OnlyWeak | Weak_OnlyBad,
        Stop = Of(eBuff.Faint) | Of(eBuff.Sleep),
        Split = Of(eBuff.Poison) | Of(eBuff.Blood),
        Stack = Range(eBuff.Stack_01, eBuff.Stack_20);

    /// <summary>Empty for a number that is no kind, as a table may hold one.</summary>
    public static ulong Of(eBuff e) => (uint)e <= (uint)eBuff.None ? 1ul << (int)e : 0;

    /// <summary>The kinds that a condition's value names: one kind, or a category from 130 on.</summary>
    public static ulong OfValue(int value) => value switch
    {
        >= 0 and <= (int)eBuff.Target => Of((eBuff)value),
        eBuff_Ex.BUFF_STRENGTH => Strength_OnlyStr,
        eBuff_Ex.BUFF_WEAK => Weak_OnlyWeak,
        eBuff_Ex.BUFF_SUPPORT => Strength_OnlySup,
        eBuff_Ex.BUFF_BAD => Weak_OnlyBad,
        eBuff_Ex.BUFF_STR_SUP => Strength,
        eBuff_Ex.BUFF_WEAK_BAD => Weak,
        eBuff_Ex.BUFF_STOP => Stop,
        eBuff_Ex.BUFF_SPLIT => Split,
        _ => 0,
    };

    static ulong Range(eBuff first, eBuff last) => Of(last + 1) - Of(first);
}

/// <summary>
/// What is fixed about each buff kind. What a kind does in a fight lives where it acts. Where every kind needs a case there is none for
/// "all others", so that the compiler names what a new kind still lacks.
/// </summary>
public static class eBuff_Ex
{
    public const int BUFF_STRENGTH = 130, BUFF_WEAK = 131, BUFF_SUPPORT = 132, BUFF_BAD = 133,
        BUFF_STR_SUP = 134, BUFF_WEAK_BAD = 135, BUFF_STOP = 136, BUFF_SPLIT = 137;

    public const int BUFF_TYPE_LENGTH = 4;

    public static bool CheckStrength(this eBuff e) => (BuffSet.Of(e) & BuffSet.Strength) != 0;
    public static bool CheckWeak(this eBuff e) => (BuffSet.Of(e) & BuffSet.Weak) != 0;
    public static bool CheckStop(this eBuff e) => (BuffSet.Of(e) & BuffSet.Stop) != 0;
    public static bool CheckSplit(this eBuff e) => (BuffSet.Of(e) & BuffSet.Split) != 0;
    public static bool CheckStack(this eBuff e) => (BuffSet.Of(e) & BuffSet.Stack) != 0;

    /// <summary>A fighter keeps its buffs in four groups: changed values, ailments, support, stacks.</summary>
    public static int GetArrayIndex(this eBuff e) => e switch
    {
        < eBuff.Attack_Buff or >= eBuff.None => -1,
        <= eBuff.Speed_Debuff => 0,
        <= eBuff.Rec_Block or eBuff.Provoke or eBuff.Target => 1,
        <= eBuff.Veil => 2,
        <= eBuff.Stack_20 => 3,
    };

    public static int Buff_GetArrayLength(int group) => group switch { 0 => 7, 1 => 12, 2 => 11, 3 => 20, _ => 0 };

    /// <summary>Veil and stacks are used up, not waited out.</summary>
    public static bool CheckTurnCancel(this eBuff e) => e is eBuff.Veil || e.CheckStack();

    /// <summary>These count down from the action in which they were put on.</summary>
    public static bool CheckTurnSkipCancel(this eBuff e) => e is eBuff.Poison or eBuff.AutoCure;

    /// <summary>Whether the longer of two such buffs replaces the other: not for those that strike when they run out.</summary>
    public static bool GetTurnOverSign(this eBuff e) => e is not (eBuff.Blood or eBuff.Death);

    /// <summary>It hurts its holder when it acts; the others that act heal.</summary>
    public static bool CheckUseTurnDamage(this eBuff e) =>
        e is eBuff.Poison or eBuff.Blood or eBuff.Death or eBuff.Reflect or eBuff.Rage;

    /// <summary>The effect shown when the kind acts after an action; -1 none.</summary>
    public static int GetTurnEffectID(this eBuff e) => e switch
    {
        eBuff.Poison => ConstantName.EFF_POISON,
        eBuff.AutoCure or eBuff.AutoRevival => ConstantName.EFF_AUTO_RECOVERY,
        _ => -1,
    };

    /// <summary>The passive effect that resists this ailment.</summary>
    public static eSkillEff GetResistType(this eBuff e) =>
        e is >= eBuff.Faint and <= eBuff.Rec_Block ? eSkillEff.C_Rst_Faint + (e - eBuff.Faint) : eSkillEff.None_0;

    public static int GetStackLimit(this eBuff e) => e switch
    {
        eBuff.Stack_02 or eBuff.Stack_07 or eBuff.Stack_08 or eBuff.Stack_09 or eBuff.Stack_11 => 1,
        >= eBuff.Stack_01 and <= eBuff.Stack_20 => 5,
        _ => 0,
    };

    /// <summary>The colour of the kind's button in the debug tool.</summary>
    public static eColorList GetGUIBtnColor(this eBuff e) => e switch
    {
        <= eBuff.Critical_Buff => eColorList.Blue,
        <= eBuff.Speed_Debuff => eColorList.Red,
        <= eBuff.Rec_Block or eBuff.Target => eColorList.Purple,
        <= eBuff.Veil => eColorList.Green,
        eBuff.Provoke => eColorList.Pink,
        <= eBuff.Stack_20 => eColorList.SkyBlue,
        >= eBuff.None => eColorList.Gray,
    };

    /// <summary>The kind's place among the battle's pictures of buffs, -1 none. Two stances have other letters in English.</summary>
    public static int GetIconIndex(this eBuff e) => e switch
    {
        eBuff.Stack_07 or eBuff.Stack_08 when LocaleManager.Language == eLocaleLanguage.EN => e - eBuff.Stack_07 + 31,
        <= eBuff.Target or eBuff.Stack_06 or eBuff.Stack_07 or eBuff.Stack_08 or eBuff.Stack_09 or eBuff.Stack_11 => (int)e,
        <= eBuff.Stack_20 => 33,
        >= eBuff.None => -1,
    };
}
