/*
 * Finds display names by turning an enum value or a stage number into a text id, which
 * GetLocaleText looks up in the current language. Where ids run in the order of the enum, a base
 * id plus an offset is enough: Sleep is 8, so its name is BUFF_ATTACK_UP_NAME_ID + 8, and Reflect
 * is 4 after Immune, so it takes BUFF_IMMUNE_NAME_ID + 4. Reordering either side of such a run
 * gives wrong names without an error. The other buffs are mapped singly. A buff without a case
 * gives -1, which lies outside the text array and so comes back as "".
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

/// <summary>What elements, buffs and places are called in the current language.</summary>
public static class Names
{
    /// <summary>
    /// The element's own number is the offset, so the name ids from ELEMENT_FIRE_NAME_ID must
    /// follow the numbering of eElement. Values outside Fire to Normal share the name for no
    /// element.
    /// </summary>
    public static string GetName(this eElement element) =>
        GetLocaleText(element is >= eElement.Fire and <= eElement.Normal ? ELEMENT_FIRE_NAME_ID + (int)element : ELEMENT_NONE_NAME_ID);

    /// <summary>"" for the stacks that no skill shows.</summary>
    public static string GetName(this eBuff buff) => GetLocaleText(buff switch
    {
        <= eBuff.Poison => BUFF_ATTACK_UP_NAME_ID + (int)buff,
        eBuff.Blood => BUFF_BLOOD_NAME_ID,
        eBuff.Seal => BUFF_SEAL_NAME_ID,
        eBuff.Death => BUFF_DEATH_NAME_ID,
        eBuff.Buff_Block => BUFF_BUFF_BLOCK_NAME_ID,
        eBuff.Rec_Block => BUFF_REC_BLOCK_NAME_ID,
        eBuff.AutoCure => BUFF_AUTOCURE_NAME_ID,
        eBuff.AutoRevival => BUFF_AUTOREVIVAL_NAME_ID,
        >= eBuff.Immune and <= eBuff.Veil => BUFF_IMMUNE_NAME_ID + (buff - eBuff.Immune),
        eBuff.Provoke => BUFF_PROVOKE_NAME_ID,
        eBuff.Target => BUFF_TARGET_NAME_ID,
        eBuff.Stack_01 => BUFF_STACK_01_NAME_ID,
        eBuff.Stack_03 => BUFF_STACK_03_NAME_ID,
        eBuff.Stack_04 => BUFF_STACK_04_NAME_ID,
        eBuff.Stack_05 => BUFF_STACK_05_NAME_ID,
        eBuff.Stack_06 => BUFF_STACK_06_NAME_ID,
        eBuff.Stack_07 => BUFF_STACK_07_NAME_ID,
        eBuff.Stack_08 => BUFF_STACK_08_NAME_ID,
        eBuff.Stack_09 => BUFF_STACK_09_NAME_ID,
        eBuff.Stack_11 => BUFF_STACK_11_NAME_ID,
        _ => -1,
    });

    /// <summary>What is said when the buff acts on its holder, who stands for 【キャラクター名】.</summary>
    public static string GetTurnText(this eBuff buff) => GetLocaleText(buff switch
    {
        eBuff.Faint => BUFF_FAINT_PROC_ID,
        eBuff.Sleep => BUFF_SLEEP_PROC_ID,
        eBuff.Poison => BUFF_POISON_PROC_ID,
        eBuff.Blood => BUFF_BLOOD_PROC_ID,
        eBuff.Death => BUFF_DEATH_PROC_ID,
        eBuff.AutoCure => BUFF_AUTOCURE_PROC_ID,
        eBuff.AutoRevival => BUFF_AUTOREVIVAL_PROC_ID,
        eBuff.Reflect => BUFF_REFLECT_PROC_ID,
        eBuff.Rage => BUFF_RAGE_PROC_ID,
        _ => -1,
    });

    /// <summary>The name of a stage element.</summary>
    public static string GetMapElementName(int element) => GetLocaleText(element switch
    {
        >= LoadDataManager.MAP_ELEMENT_SIZEN and <= LoadDataManager.MAP_ELEMENT_UMI => MAP_ELEMENT_SIZEN_ID + element,
        LoadDataManager.MAP_ELEMENT_FIELD => MAP_ELEMENT_FIELD_ID,
        _ => MAP_ELEMENT_NONE_ID,
    });
}
