namespace Fernway.Roads;

/// <summary>Opens a screen over the field at a development start, in a game that has something to show on it.</summary>
static class ScreenShortcut
{
    const int Gold = 4_321;
    static readonly int[] Everybody = [0, 1, 2, 3, 8, 13];

    public static void Open(string[] place, MapScene field)
    {
        FillGame();
        field.OpenShop(int.Parse(place[1]));
    }

    /// <summary>Everybody has joined, and the party owns one of each thing.</summary>
    static void FillGame()
    {
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        save.User_AddGold(Gold);
        foreach (var id in Everybody)
        {
            save.Chara_NewEntry(id);
            save.Party_Entry(id, overwrite: false);
        }
        for (var kind = SaveDataManager.ITEM_KIND_WEAPON; kind <= SaveDataManager.ITEM_KIND_RING; kind++)
            for (var row = 0; row < tables.m_equip_i[kind].GetLength(0); row++)
                if (tables.m_equip_i[kind][row, LoadDataManager.EQUIP_I_ALBUM_ID] != -1)
                    save.Item_SetStrengthLevel(kind, save.Item_NewAdd(kind, tables.m_equip_i[kind][row, LoadDataManager.EQUIP_I_ID]), row % 6);
        for (var row = 0; row < tables.m_mat_i.GetLength(0); row++)
            if (tables.m_mat_i[row, LoadDataManager.MAT_I_ALBUM_ID] != -1)
                save.Item_NewAdd(SaveDataManager.ITEM_KIND_MATERIAL, row, 3);
    }
}
