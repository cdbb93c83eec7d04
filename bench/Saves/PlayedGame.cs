/*
 * Builds a new engine with loaded tables and returns its save manager, ready for measuring.
 * Members get levels from 30 upwards and the same name, and each material is added with a count of
 * 3.
 */
using static Fernway.Save.SaveDataManager;

namespace Fernway.Bench.Saves;

/// <summary>A game with the real tables, a full party, and something of everything in its bags.</summary>
static class PlayedGame
{
    public static SaveDataManager Make()
    {
        var root = new Engine(seed: 1).Tree.Persistent;
        root.Add<EventManager>();
        var tables = root.Add<LoadDataManager>();
        var save = root.Add<SaveDataManager>();
        // The loading advances only while it is stepped, so it is run to its end before the tables
        // are used below.
        for (var loading = tables.DataListLoading(); loading.MoveNext();) { }

        for (var id = 0; id < PARTY_MAX; id++)
        {
            save.Chara_NewEntry(id);
            save.Chara_SetLevel(id, 30 + id);
            save.Party_Entry(id, id, -1);
            save.Characters.m_chara_s[id] = "ワラビ";
        }
        for (var i = 0; i < tables.m_mat_i.GetLength(0); i++)
            save.Item_NewAdd(ITEM_KIND_MATERIAL, i, 3);
        return save;
    }
}
