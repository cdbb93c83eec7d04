namespace Fernway.Script;

// SHOP: what is sold where.
public sealed partial class LoadDataManager
{
    public int[] m_shop_id = [];
    public string[] m_shop_text = [];
    /// <summary>[shop][position]: global item ids, on offer while their flag holds.</summary>
    public Flagged[][] ShopItems = [];

    public void Shop_Create(int rows)
    {
        m_shop_id = new int[rows];
        m_shop_text = Texts(rows);
        ShopItems = new Flagged[rows][];
        Array.Fill(ShopItems, []);
    }

    void Shop_Load(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("shop", "ID"), Shop_Create, r =>
    {
        s.Short(ref m_shop_id[r], "shop", "ID");
        s.Text(ref m_shop_text[r], "words", "NAME");
        s.List(ref ShopItems[r], "item with a price (BUY) or none", "ITEMS");
    });

    public string Shop_GetName(int id) => Array.IndexOf(m_shop_id, id) is >= 0 and var shop ? m_shop_text[shop] : "";

    /// <summary>
    /// What a shop has on offer now: 0 weapons, 1 armour, 2 rings, 4 materials. The kinds are those of the inventory, of which
    /// nobody sells passives, 3.
    /// </summary>
    public IEnumerable<int> Shop_GetItemIDs(int id, int kind) => Array.IndexOf(m_shop_id, id) is >= 0 and var shop
        ? ShopItems[shop].Where(item => KindOf(item.Id) == kind && EventManager.Instance.CheckFlag(item.Flag)).Select(static item => item.Id)
        : [];

    static int KindOf(int item) => item < MAT_ID_SUB ? item / ARMOR_ID_SUB : 4;
}
