using Fernway.Script;

namespace Fernway.Save;

// Characters as the menus list them: the party in its order, then the others in the order of the data.
public sealed partial class SaveDataManager
{
    public int Chara_GetEntryCount(bool activeOnly = false)
    {
        var count = 0;
        for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
            if (Chara_CheckEntry(id) && (!activeOnly || Chara_CheckActive(id)))
                count++;
        return count;
    }

    /// <summary>Fills the front of the list and returns how many there are. A party member always counts as active.</summary>
    public int Chara_GetEntryAllIDs(Span<int> ids, bool activeOnly) =>
        ListCharacters(ids, id => !activeOnly || Chara_CheckActive(id) || Party_SearchID(id));

    /// <summary>The same of those who may use an equipment category.</summary>
    public int Chara_GetCanEquipAllIDs(Span<int> ids, int equipType) => ListCharacters(ids, id => Tables.Chara_CheckCanEquip(id, equipType));

    public int Chara_GetCanEquipCount(int equipType) => Chara_GetCanEquipAllIDs(stackalloc int[LoadDataManager.CHARA_MAX], equipType);

    /// <summary>-1 past the end of the list.</summary>
    public int Chara_GetCanEquipIDAtIndex(int equipType, int index)
    {
        Span<int> ids = stackalloc int[LoadDataManager.CHARA_MAX];
        return index < Chara_GetCanEquipAllIDs(ids, equipType) ? ids[index] : -1;
    }

    int ListCharacters(Span<int> ids, Predicate<int> wanted)
    {
        var count = 0;
        for (var p = 0; p < PARTY_MAX; p++)
            if (Party_GetID(p) is var id and not -1 && wanted(id))
                ids[count++] = id;
        foreach (var id in Tables.m_chara_sorts)
            if (id != -1 && Chara_CheckEntry(id) && !Party_SearchID(id) && wanted(id))
                ids[count++] = id;
        return count;
    }
}
