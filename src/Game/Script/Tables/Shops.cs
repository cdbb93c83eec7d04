namespace Fernway.Script;

// SHOP: what is sold where.
public sealed partial class LoadDataManager
{
    public int[] m_shop_id = [];
    public string[] m_shop_text = [];
    /// <summary>[shop][position]: global item ids, and the flags that must hold for them to be on offer.</summary>
    public int[][] m_shop_item_id = [], m_shop_item_flag = [];

    public void Shop_Create(int rows)
    {
        m_shop_id = new int[rows];
        m_shop_text = Texts(rows);
        m_shop_item_id = new int[rows][];
        m_shop_item_flag = new int[rows][];
        Array.Fill(m_shop_item_id, []);
        Array.Fill(m_shop_item_flag, []);
    }
}
