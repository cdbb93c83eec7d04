namespace Fernway.Script;

/// <summary>What worn equipment and owned materials do for their holder. The Buf_ kinds name a buff, Dmg_Plus_Element an element.</summary>
public enum eItemEff
{
    None = -1, HP, HP_Rate, AT, AT_Rate, DF, DF_Rate, Speed, Speed_Rate, Split, Avoid, CR, CR_Dmg, SP, Stamina,
    Exp, Gold, Drop, Recovery_Plus, Dispel, Blood, Recovery_Auto, Reflect,
    Buf_AT_Self, Buf_AT_Enemy, Buf_Dmg_Self, Buf_Dmg_Enemy, Buf_AT_Self_2, Buf_AT_Enemy_2, Buf_Dmg_Self_2, Buf_Dmg_Enemy_2,
    Dmg_Plus_Element, Dmg_Plus_Boss,
}
