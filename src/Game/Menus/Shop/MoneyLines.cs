/*
 * Shows a price above the player's gold, each as a title at the left and an amount at the right of
 * the same line; Show fills in both amounts and reads the gold afresh, so it has to be called
 * again after the gold has changed.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What something costs, and below it what the player has.</summary>
sealed class MoneyLines
{
    public const float Height = 2 * LineHeight;
    const float LineHeight = 56;

    readonly Label _price, _gold;

    public MoneyLines(UiRect box, int priceTitle = SHOP_PRICE_TITLE_ID)
    {
        _price = AddLine(box, 0, priceTitle);
        _gold = AddLine(box, 1, SHOP_HAVE_MONEY_ID);
    }

    public void Show(long price, bool affordable)
    {
        _price.Text = InGold(price);
        _price.Color = affordable ? ConstantName.GetTextColor_Default() : ConstantName.GetTextColor_Red();
        _gold.Text = InGold(SaveDataManager.Instance.User_GetGold());
    }

    static string InGold(long amount) => GetLocaleText(MENU_STR_GOLD_FORMAT_ID).Replace("【金額】", $"{amount:N0}");

    static Label AddLine(UiRect box, int number, int title)
    {
        var line = box.Box($"line_{number}").Pin(0, 1).At(0, -number * LineHeight).Sized(box.Size.X, LineHeight);
        line.Box("title").Fill().Text(title, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
        return line.Box("value").Fill().Text("", alignment: new(1, 0.5f));
    }
}
