/*
 * Leads from a choice of item kind to its actions, and from there to pages that add or discard
 * single items. The kind number travels through the constructors and selects both the tables and
 * the inventory that are used. Equipment and skills are handled here one inventory slot at a time,
 * while materials go to MaterialPage, which works with counts. GainPage.Offered supplies both the
 * list of buttons and the bulk gain, so the two cover the same ids.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Debug;

/// <summary>Equipment, passive skills and materials, by kind.</summary>
public sealed class ItemDebugPage : DebugPage
{
    /// <summary>
    /// A name's position is the kind number passed on, so the order has to agree with the ITEM_KIND
    /// constants.
    /// </summary>
    static readonly string[] Kinds = ["武器", "防具", "指輪", "パッシブスキル", "素材"];

    protected override void Draw() =>
        Rows(Kinds.Length, 2, kind => Button(Kinds[kind], () => Open(new ItemActionsPage(kind))));
}

/// <summary>What to do with the items of one kind.</summary>
public sealed class ItemActionsPage(int kind) : DebugPage
{
    protected override void Draw()
    {
        // Built anew on each draw for the kind at hand; the switch at the bottom reads its state
        // and writes it back.
        var album = new AlbumSwitch(kind);
        if (kind == ITEM_KIND_MATERIAL)
            UseHorizontalScope(() =>
            {
                Button("獲得", () => Open(new MaterialPage(adds: true)));
                Button("捨てる", () => Open(new MaterialPage(adds: false)));
            });
        else
        {
            UseHorizontalScope(() =>
            {
                Button("獲得", () => Open(new GainPage(kind)));
                Button("全て１つずつ獲得", GainOneOfEach);
            });
            UseHorizontalScope(() =>
            {
                Button("捨てる", () => Open(new DiscardPage(kind)));
                Button("全て捨てる（装備中以外）", DiscardAll);
            });
        }
        UseHorizontalScope(() => Switch(album.On, album.OnText, album.OffText, on => album.On = on));
    }

    /// <summary>
    /// Stops at the first item that Item_NewAdd answers with -1, leaving the rest of the list
    /// untried.
    /// </summary>
    void GainOneOfEach()
    {
        var save = SaveDataManager.Instance;
        // Offered marks rows without an album place with -1; these are skipped before Item_NewAdd
        // is called, so they don't end the run.
        foreach (var id in GainPage.Offered(kind))
            if (id != -1 && save.Item_NewAdd(kind, id) == -1)
                return;
    }

    /// <summary>
    /// Walks slots rather than item ids, and passes over each slot that Item_CheckNowEquipUser
    /// reports as worn.
    /// </summary>
    void DiscardAll()
    {
        var save = SaveDataManager.Instance;
        for (var index = 0; index < save.Item_GetArraySize(kind); index++)
            if (!save.Item_CheckNowEquipUser(kind, index))
                save.Item_Release(kind, index);
    }
}

/// <summary>Every item of a kind. A press adds one to the inventory.</summary>
public sealed class GainPage(int kind) : DebugPage
{
    /// <summary>The item id of each row of the kind's table; -1 for a row that has no place in the album.</summary>
    public static IEnumerable<int> Offered(int kind)
    {
        var tables = LoadDataManager.Instance;
        // Skills have no row in m_equip_i here; their ids are simply the row numbers of their own
        // table.
        if (kind == ITEM_KIND_SKILL)
            return Enumerable.Range(0, tables.m_psv_i.GetLength(0));
        var rows = tables.m_equip_i[kind];
        return Enumerable.Range(0, rows.GetLength(0))
            .Select(row => rows[row, LoadDataManager.EQUIP_I_ALBUM_ID] == -1 ? -1 : rows[row, LoadDataManager.EQUIP_I_ID]);
    }

    protected override void Draw()
    {
        var ids = Offered(kind).ToArray();
        // One cell per table row, including the -1 rows, for which nothing is drawn; the other
        // items thus keep their row's position in the grid.
        Rows(ids.Length, 3, i =>
        {
            if (ids[i] is var id and not -1)
                Button($"{id}_{new Goods(kind, id).Name}", () => SaveDataManager.Instance.Item_NewAdd(kind, id), size: Third);
        });
    }
}

/// <summary>The inventory of a kind. A press discards the item unless it is equipped.</summary>
public sealed class DiscardPage(int kind) : DebugPage
{
    protected override void Draw()
    {
        var save = SaveDataManager.Instance;
        Rows(save.Item_GetArraySize(kind), 3, index =>
        {
            // An id of -1 marks an empty slot, which gets no button.
            if (save.Item_GetID(kind, index) is var id && id == -1)
                return;
            // An equipped item is shown in pink with no action, so pressing it can't release it.
            if (save.Item_CheckNowEquipUser(kind, index))
                Button($"{id}_{new Goods(kind, id).Name}（装備中）", null, eColorList.Pink, Third);
            else
                Button($"{id}_{new Goods(kind, id).Name}", () => save.Item_Release(kind, index), size: Third);
        });
    }
}
