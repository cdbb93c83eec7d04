/*
 * Leads from a choice of item kind to its actions, and from there to pages that add or discard
 * single pieces. GainPage is also the helper of the others: Offered feeds the bulk gain and NameOf
 * labels the discard list. Adding takes an item id, whereas checking for a wearer and releasing
 * take an inventory slot, so the two numbers must not be mixed up. Materials branch off to
 * MaterialPage.
 */
using static Fernway.Save.SaveDataManager;

namespace Fernway.Debug;

/// <summary>Equipment, passive skills and materials, by kind.</summary>
public sealed class ItemPage : DebugPage
{
    /// <summary>
    /// The index of a name becomes the kind for the pages that follow, so a new order here would
    /// open the wrong items.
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
        var album = new AlbumSwitch(kind);
        // Materials get neither of the two bulk buttons at this level; MaterialPage has its own
        // button for all of them.
        if (kind == ITEM_KIND_MATERIAL)
            Row(() =>
            {
                Button("獲得", () => Open(new MaterialPage(adds: true)));
                Button("捨てる", () => Open(new MaterialPage(adds: false)));
            });
        else
        {
            Row(() =>
            {
                Button("獲得", () => Open(new GainPage(kind)));
                Button("全て１つずつ獲得", GainOneOfEach);
            });
            Row(() =>
            {
                Button("捨てる", () => Open(new DiscardPage(kind)));
                Button("全て捨てる（装備中以外）", DiscardAll);
            });
        }
        Row(() => Switch(album.On, album.OnText, album.OffText, on => album.On = on));
    }

    /// <summary>
    /// Ends as soon as Item_NewAdd returns -1, so the pieces added up to then stay and later ones
    /// are not tried.
    /// </summary>
    void GainOneOfEach()
    {
        var save = SaveDataManager.Instance;
        foreach (var id in GainPage.Offered(kind))
            if (save.Item_NewAdd(kind, id) == -1)
                return;
    }

    /// <summary>
    /// Each slot is asked for a wearer first, because Item_Release is given only the slot and the
    /// kind.
    /// </summary>
    void DiscardAll()
    {
        var save = SaveDataManager.Instance;
        for (var index = 0; index < save.Item_GetArraySize(kind); index++)
            if (!save.Item_CheckNowEquipUser(kind, index))
                save.Item_Release(kind, index);
    }
}

/// <summary>Every piece that there is, to be pressed and had.</summary>
public sealed class GainPage(int kind) : DebugPage
{
    /// <summary>By item id. Rows without a place in the album are unfinished.</summary>
    public static IEnumerable<int> Offered(int kind)
    {
        var tables = LoadDataManager.Instance;
        // For skills the row number serves as the id, and no album filter applies.
        if (kind == ITEM_KIND_SKILL)
            return Enumerable.Range(0, tables.m_psv_i.GetLength(0));
        var rows = tables.m_equip_i[kind];
        // Leaves out rows whose album id is -1, then turns rows into item ids. With album ids 4,
        // -1, 6 the result holds the ids of rows 0 and 2 only, so a position in the result is not
        // a table row.
        return Enumerable.Range(0, rows.GetLength(0))
            .Where(row => rows[row, LoadDataManager.EQUIP_I_ALBUM_ID] != -1)
            .Select(row => rows[row, LoadDataManager.EQUIP_I_ID]);
    }

    /// <summary>
    /// Takes an item id, not a row: Equip_GetIndex finds the row of the text table for equipment,
    /// while skills are looked up by id directly.
    /// </summary>
    public static string NameOf(int kind, int id) => kind == ITEM_KIND_SKILL
        ? LoadDataManager.Instance.Psv_GetName(id)
        : LoadDataManager.Instance.m_equip_s[kind][LoadDataManager.Equip_GetIndex(kind, id), LoadDataManager.EQUIP_S_NAME];

    protected override void Draw()
    {
        var ids = Offered(kind).ToArray();
        Rows(ids.Length, 3, i => Button($"{ids[i]}_{NameOf(kind, ids[i])}", () => SaveDataManager.Instance.Item_NewAdd(kind, ids[i]), size: Third));
    }
}

/// <summary>Every piece that the player has. What somebody wears stays.</summary>
public sealed class DiscardPage(int kind) : DebugPage
{
    protected override void Draw()
    {
        var save = SaveDataManager.Instance;
        // Collects the occupied slots so that the grid has no gaps: slots with ids 7, -1, 3 give
        // pieces 0 and 2. The list is made anew on each draw, so it follows what has been
        // discarded.
        var pieces = Enumerable.Range(0, save.Item_GetArraySize(kind)).Where(index => save.Item_GetID(kind, index) != -1).ToArray();
        Rows(pieces.Length, 3, i =>
        {
            // The slot is what gets released; the id only makes the label, as two slots may hold
            // the same id.
            var (index, id) = (pieces[i], save.Item_GetID(kind, pieces[i]));
            if (save.Item_CheckNowEquipUser(kind, index))
                Button($"{id}_{GainPage.NameOf(kind, id)}（装備中）", null, eColorList.Pink, Third);
            else
                Button($"{id}_{GainPage.NameOf(kind, id)}", () => save.Item_Release(kind, index), size: Third);
        });
    }
}
