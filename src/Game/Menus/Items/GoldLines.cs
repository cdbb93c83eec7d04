/*
 * Writes a price and the party's gold as two titled lines in a box. The two factories differ only
 * in the texts they pick, and Show fills in both amounts.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A price, and below it the gold that the party holds.</summary>
sealed class GoldLines
{
    /// <summary>
    /// Two lines of 52 and a padding of 10 at either end make 124.
    /// </summary>
    public const float Height = 2 * LineHeight + 2 * Padding;
    const float LineHeight = 52, Padding = 10;

    readonly Label _price, _gold;
    readonly int _format;

    GoldLines(UiRect box, int priceTitle, int goldTitle, int format)
    {
        box.Row();
        (_price, _gold, _format) = (AddLine(box, 0, priceTitle), AddLine(box, 1, goldTitle), format);
    }

    public static GoldLines ForShop(UiRect box) => new(box, SHOP_PRICE_TITLE_ID, SHOP_HAVE_MONEY_ID, UTIL_GOLD_ID);
    public static GoldLines ForStrength(UiRect box) => new(box, MENU_STR_COST_GOLD_ID, MENU_STR_HAVE_GOLD_ID, MENU_STR_GOLD_FORMAT_ID);

    /// <param name="warns">Writes the price in red.</param>
    public void Show(long price, bool warns = false)
    {
        _price.Text = InGold(price);
        _price.Color = warns ? ConstantName.GetTextColor_Red() : ConstantName.GetTextColor_Default();
        // Read anew on each call, so after gold is spent the line stays old until Show runs again.
        _gold.Text = InGold(SaveDataManager.Instance.User_GetGold());
    }

    /// <summary>Shows what the item's next strength level costs.</summary>
    public void SetStrengthGold(ShownItem item) => Show(item.StrengthCost);

    /// <summary>
    /// The mark in the localised text gives way to the grouped number: 12500 becomes 12,500 where
    /// the culture groups with commas.
    /// </summary>
    string InGold(long amount) => GetLocaleText(_format).Replace("【金額】", $"{amount:N0}");

    static Label AddLine(UiRect box, int number, int title)
    {
        var line = box.Box($"line_{number}").Pin(0.5f, 1).At(0, -Padding - number * LineHeight).Sized(box.Size.X - 48, LineHeight);
        line.Box("title").Fill().Text(title, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
        return line.Box("value").Fill().Text("", alignment: new(1, 0.5f));
    }
}
