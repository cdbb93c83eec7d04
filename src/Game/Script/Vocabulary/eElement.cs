namespace Fernway.Script;

/// <summary>What fighters, skills, weapons and places are made of.</summary>
public enum eElement
{
    None = -1, Fire, Water, Earth, Light, Dark, Normal,
}

public static class eElement_Ex
{
    /// <summary>Fire, water and earth beat each other in a ring; light and dark beat each other both ways.</summary>
    public static bool Element_CheckGood(this eElement self, eElement target) => (self, target) is
        (eElement.Fire, eElement.Earth) or (eElement.Water, eElement.Fire) or (eElement.Earth, eElement.Water)
        or (eElement.Light, eElement.Dark) or (eElement.Dark, eElement.Light);

    public static bool Element_CheckBad(this eElement self, eElement target) => (self, target) is
        (eElement.Fire, eElement.Water) or (eElement.Water, eElement.Earth) or (eElement.Earth, eElement.Fire);

    /// <summary>The passive effect that resists attacks of this element.</summary>
    public static eSkillEff GetResistType(this eElement e) =>
        e is >= eElement.Fire and <= eElement.Normal ? eSkillEff.C_Rst_Fire + (int)e : eSkillEff.None_0;
}
