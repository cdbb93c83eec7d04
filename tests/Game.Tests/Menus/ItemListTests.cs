/*
 * Checks which items the scrolling list takes in and in what order, on a small world with
 * hand-written weapon tables. The constructor fills tables and save and puts the list into a sized
 * box; Build then applies a set of rules, creates the nodes and reads back their indices. These
 * are rows of the save, so the tests compare rows and not weapon IDs.
 */
using System.Numerics;
using Fernway.Menus;
using Fernway.Tests.Save;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Menus;

public sealed class ItemListTests : IDisposable
{
    readonly GameWorld _world = new();
    readonly ItemScrollList _list;

    /// <summary>Six weapons of four kinds, of which one is in no list. The second and the third member of the party wear one.</summary>
    public ItemListTests()
    {
        var (data, save) = (_world.Data, _world.Save);
        _world.Engine.Tree.Persistent.Add<UIManager>();
        foreach (var (id, album) in new[] { (0, 3), (1, 1), (2, -1), (3, 2) })
        {
            data.m_equip_i[ITEM_KIND_WEAPON][id, EQUIP_I_ID] = id;
            data.m_equip_i[ITEM_KIND_WEAPON][id, EQUIP_I_ALBUM_ID] = album;
        }
        // The weapons lie in rows 0 to 5 in this order, so row 3 is the second weapon with ID 1
        // and row 5 the second with ID 0.
        foreach (var id in new[] { 3, 0, 1, 1, 2, 0 })
            save.Item_NewAdd(ITEM_KIND_WEAPON, id);
        foreach (var id in new[] { 0, 4, 1 })
        {
            save.Chara_NewEntry(id);
            save.Party_Entry(id, overwrite: false);
            for (var category = 0; category < 10; category++)
                data.m_chara_equip[id, category] = true;
        }
        save.Chara_SetEquip(4, CHARA_KIND_SH_WEAPON, 3);
        save.Chara_SetEquip(1, CHARA_KIND_SH_WEAPON, 5);

        var canvas = SceneObject.Make(null, "canvas", made => made.Add<Canvas>());
        _list = new ItemScrollList { Filter = new ItemFilter(), SelfData = new ScrollListSetting(new Vector2(100)) };
        SceneObject.Make(canvas, "box", made => made.Rect.Sized(400, 800).List(_list));
    }

    public void Dispose() => _world.Dispose();

    IEnumerable<int> Build(ItemListRules rules)
    {
        _list.SetInitialize(rules);
        _list.CreateList(0);
        return Enumerable.Range(0, _list.Length).Select(index => _list.GetNode(index)!.Button.SelectIndex);
    }

    [Fact]
    public void What_the_party_wears_comes_first_then_the_album_decides()
    {
        // Rows 3 and 5 are worn. The others follow by album number: row 2 has 1, row 0 has 2, row
        // 1 has 3. Row 4 holds weapon 2, whose album number -1 keeps it out.
        Assert.Equal([3, 5, 2, 0, 1], Build(new()));
        Assert.Equal([ShownItem.EQUIP_RELEASE_INDEX, 3, 5, 2, 0, 1], Build(new() { WithRemoval = true, Wearer = 0 }));
    }

    [Fact]
    public void Lists_leave_out_what_cannot_be_used_for_their_purpose()
    {
        Assert.Equal([2, 0, 1], Build(new() { WornByNobody = true, CanBeSold = true }));
        _world.Save.Item_SetStrengthLevel(ITEM_KIND_WEAPON, 2, 5);
        Assert.Equal([3, 5, 0, 1], Build(new() { CanBeStrengthened = true }));
        // Character 9 was given no category to wear. The list still makes one node, with index -1,
        // so Length is 1 while GetListLength is 0.
        Assert.Equal([-1], Build(new() { Wearer = 9 }));
        Assert.Equal(0, _list.GetListLength());
    }

    [Fact]
    public void A_filter_hides_an_item_only_when_nothing_about_it_is_wanted()
    {
        var data = _world.Data;
        data.m_equip_i[ITEM_KIND_RING][0, EQUIP_I_SORT] = 2;
        data.m_equip_i[ITEM_KIND_RING][0, EQUIP_I_SORT_2] = 5;
        const int RingEffects = 1, WeaponStrength = 1;
        var (ring, filter) = (new ShownItem(ITEM_KIND_RING, -1, 0), _list.Filter);
        filter.SetShown(ITEM_KIND_RING, RingEffects, 2, false);
        // The ring has the effects 2 and 5: with 2 hidden, 5 still keeps it in, and only hiding
        // both removes it.
        Assert.True(filter.CheckCanRegister(ring));
        filter.SetShown(ITEM_KIND_RING, RingEffects, 5, false);
        Assert.False(filter.CheckCanRegister(ring));

        _world.Save.Item_SetStrengthLevel(ITEM_KIND_WEAPON, 2, 5);
        // Row 2 alone has level 5, so hiding level 0 leaves just that row.
        filter.SetShown(ITEM_KIND_WEAPON, WeaponStrength, 0, false);
        Assert.Equal([2], Build(new()));
    }
}
