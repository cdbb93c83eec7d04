using Fernway.Script;

namespace Fernway.Save;

// What characters wear. A row of the inventory is worn by one character at most, and a passive skill in one slot at most.
public sealed partial class SaveDataManager
{
    /// <summary>The inventory kind that goes into an equipment slot; -1 for a word that is no slot.</summary>
    public static int Chara_GetSaveEquipKind(int slot) => slot switch
    {
        CHARA_KIND_SH_WEAPON => ITEM_KIND_WEAPON,
        CHARA_KIND_SH_ARMOR => ITEM_KIND_ARMOR,
        CHARA_KIND_SH_RING => ITEM_KIND_RING,
        CHARA_KIND_SH_SKILL_0 or CHARA_KIND_SH_SKILL_1 => ITEM_KIND_SKILL,
        _ => -1,
    };

    public bool Chara_CheckEquip(int id, int slot) => Characters.m_chara_sh[id, slot] != -1;

    /// <summary>The item or passive skill in a slot; -1 none.</summary>
    public int Chara_GetEquipID(int id, int slot) => Item_GetID(Chara_GetSaveEquipKind(slot), Characters.m_chara_sh[id, slot]);

    /// <summary>Takes the row off its wearer, then puts it on; -1 empties the slot.</summary>
    public void Chara_SetEquip(int id, int slot, int row)
    {
        for (var other = 0; row != -1 && other < LoadDataManager.CHARA_MAX; other++)
            if (Chara_CheckEntry(other) && FindWorn(other, slot, row) is var worn and not -1)
                Characters.m_chara_sh[other, worn] = -1;
        Characters.m_chara_sh[id, slot] = (short)row;
    }

    /// <summary>The first joined character but this one that wears the row; -1 none.</summary>
    public int Chara_CheckOtherCharacterEquip(int self, int slot, int row)
    {
        for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
            if (id != self && Chara_CheckEntry(id) && FindWorn(id, slot, row) != -1)
                return id;
        return -1;
    }

    /// <summary>Where a character wears a row: in this slot, or for passive skills in either of the two; -1 nowhere.</summary>
    int FindWorn(int id, int slot, int row)
    {
        var (first, last) = slot >= CHARA_KIND_SH_SKILL_0 ? (CHARA_KIND_SH_SKILL_0, CHARA_KIND_SH_SKILL_1) : (slot, slot);
        for (var worn = first; worn <= last; worn++)
            if (Characters.m_chara_sh[id, worn] == row)
                return worn;
        return -1;
    }

    public bool Chara_CheckSlotRelease(int id, int slot) =>
        Chara_GetLevel(id) >= Tables.m_chara_i[id, LoadDataManager.CHARA_I_SLOT_RELEASE_0 + slot];

    /// <summary>Empties the skill slots that the character's level does not open yet.</summary>
    public void Chara_CheckAllSlotRelease(int id)
    {
        for (var slot = 0; slot < CHARA_SLOT_LENGTH; slot++)
            if (!Chara_CheckSlotRelease(id, slot))
                Characters.m_chara_sh[id, CHARA_KIND_SH_SKILL_0 + slot] = -1;
    }
}
