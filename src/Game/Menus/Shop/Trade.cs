using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What the player is about to buy or to sell, and the rules that hold for it.</summary>
sealed class Trade
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    readonly int _id = -1;

    public Trade(bool buying, ShownItem item)
    {
        (Buying, Item) = (buying, item);
        if (!item.Exists)
            return;
        _id = item.IsMaterial ? Tables.m_mat_i[item.Data, MAT_I_ID] : Tables.m_equip_i[item.Kind][item.Data, EQUIP_I_ID];
        UnitPrice = buying ? Tables.Item_GetBuyPrice(_id) : Tables.Item_GetSellPrice(_id);
        Most = item.IsMaterial ? Shop_GetCountSelectMaxValue() : 1;
    }

    public bool Buying { get; }
    public ShownItem Item { get; }
    public int UnitPrice { get; }

    /// <summary>What there is to sell, or room for.</summary>
    public int Most { get; }

    public int Count { get; private set; } = 1;
    Goods Goods => Goods.Item(_id, Count);
    public long Total => (long)Count * UnitPrice;
    public bool IsAffordable => !Buying || Save.User_GetGold() >= Total;

    /// <summary>Why it cannot be bought; null when it can.</summary>
    public string? Refusal
    {
        get
        {
            if (!Buying)
                return null;
            if (Save.User_GetGold() < UnitPrice)
                return GetLocaleText(SHOP_LIST_BUY_NOT_GOLD_ID);
            if (!Goods.HasRoom)
                return GetLocaleText(SHOP_LIST_BUY_NOT_HAVE_EQUIP_ID).Replace("【装備】", Item_GetKindName(Item.Kind));
            return Item.IsMaterial && Most < 1 ? GetLocaleText(SHOP_LIST_BUY_NOT_HAVE_MATERIAL_ID) : null;
        }
    }

    /// <summary>Never more than there is, or than the gold is enough for. From 1 the way down leads to the most.</summary>
    public void ChangeCount(int step)
    {
        Count = step < 0 && Count == 1 ? Most : Math.Clamp(Count + step, 1, Most);
        if (Buying && UnitPrice > 0)
            Count = Math.Clamp(Save.User_GetGold() / UnitPrice, 1, Count);
    }

    /// <returns>True for something that was never bought before.</returns>
    public bool Settle()
    {
        if (!Buying)
        {
            Save.User_AddGold((int)Math.Min(Total, ConstantName.GOLD_MAX));
            Save.Item_Release(Item.Kind, Item.Row, Count);
            return false;
        }
        Save.User_AddGold(-(int)Total);
        Goods.Give();
        return Save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_BUY_ITEM, _id);
    }

    int Shop_GetCountSelectMaxValue() => Buying ? Tables.Mat_GetLimitCount(Item.Data) - Item.Count : Item.Count;
}
