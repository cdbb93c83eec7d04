/*
 * Builds the line that describes an equipment effect. TextOf picks a template id, GetLocaleText
 * fetches it in the current language, and GetEquipText replaces the placeholders with the amount
 * and, for some effects, a name from Names. An effect without a template ends as "", since the
 * replacements find nothing in it.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

/// <summary>
/// The kind is a plain number because its meaning depends on the effect: 12 is read as Poison for
/// the effects from Buf_AT_Self to Buf_Dmg_Enemy_2, but as an element for Dmg_Plus_Element. Other
/// effects ignore it.
/// </summary>
public static class eItemEff_Extension
{
    /// <summary>
    /// What an effect of equipment or a material says about itself. The first value names the buff or element of those effects that
    /// have one, the second is the amount.
    /// </summary>
    public static string GetEquipText(this eItemEff effect, int kind, int amount)
    {
        // The amount goes in first, with its minus sign if it has one. A template such as "HP+【値】"
        // with -5 becomes "HP+-5", and the last step makes that "HP-5".
        var text = GetLocaleText(TextOf(effect)).Replace("【値】", amount.ToString());
        if (effect is >= eItemEff.Buf_AT_Self and <= eItemEff.Buf_Dmg_Enemy_2)
            text = text.Replace("【バフ】", ((eBuff)kind).GetName());
        else if (effect == eItemEff.Dmg_Plus_Element)
            text = text.Replace("【属性】", ((eElement)kind).GetName());
        // The amount brings its own sign.
        return amount < 0 ? text.Replace("+", "") : text;
    }

    /// <summary>
    /// Each effect and its _2 variant among the buff effects share one template. A new effect needs
    /// a case here, or it falls to -1 and shows no text; one that names a buff must also lie within
    /// the range that GetEquipText tests.
    /// </summary>
    static int TextOf(eItemEff effect) => effect switch
    {
        eItemEff.None => ITEM_EFF_NONE_1_ID,
        eItemEff.HP => ITEM_EFF_HP_1_ID,
        eItemEff.HP_Rate => ITEM_EFF_HP_RATE_1_ID,
        eItemEff.AT => ITEM_EFF_ATTACK_1_ID,
        eItemEff.AT_Rate => ITEM_EFF_ATTACK_RATE_1_ID,
        eItemEff.DF => ITEM_EFF_GUARD_1_ID,
        eItemEff.DF_Rate => ITEM_EFF_GUARD_RATE_1_ID,
        eItemEff.Speed => ITEM_EFF_SPEED_1_ID,
        eItemEff.Speed_Rate => ITEM_EFF_SPEED_RATE_1_ID,
        eItemEff.Split => ITEM_EFF_SPLIT_1_ID,
        eItemEff.Avoid => ITEM_EFF_AVOID_1_ID,
        eItemEff.CR => ITEM_EFF_CRITICAL_1_ID,
        eItemEff.CR_Dmg => ITEM_EFF_CRITICAL_DAMAGE_1_ID,
        eItemEff.SP => ITEM_EFF_SP_1_ID,
        eItemEff.Stamina => ITEM_EFF_STAMINA_1_ID,
        eItemEff.Exp => ITEM_EFF_EXP_1_ID,
        eItemEff.Gold => ITEM_EFF_GOLD_1_ID,
        eItemEff.Drop => ITEM_EFF_DROP_1_ID,
        eItemEff.Recovery_Plus => ITEM_EFF_RECOVERY_UP_1_ID,
        eItemEff.Dispel => ITEM_EFF_DISPEL_1_ID,
        eItemEff.Blood => ITEM_EFF_BLOOD_1_ID,
        eItemEff.Recovery_Auto => ITEM_EFF_AUTO_RECOVERY_1_ID,
        eItemEff.Reflect => ITEM_EFF_REFLECT_1_ID,
        eItemEff.Buf_AT_Self or eItemEff.Buf_AT_Self_2 => ITEM_EFF_BUF_ATTACK_SELF_1_ID,
        eItemEff.Buf_AT_Enemy or eItemEff.Buf_AT_Enemy_2 => ITEM_EFF_BUF_ATTACK_ENEMY_1_ID,
        eItemEff.Buf_Dmg_Self or eItemEff.Buf_Dmg_Self_2 => ITEM_EFF_BUF_DAMAGE_SELF_1_ID,
        eItemEff.Buf_Dmg_Enemy or eItemEff.Buf_Dmg_Enemy_2 => ITEM_EFF_BUF_DAMAGE_ENEMY_1_ID,
        eItemEff.Dmg_Plus_Element => ITEM_EFF_ELEMENT_UP_1_ID,
        eItemEff.Dmg_Plus_Boss => ITEM_EFF_BOSS_UP_1_ID,
        _ => -1,
    };
}
