/*
 * Builds a scrolling text of effect totals read from the save. Build gathers the lines through
 * Effects and sets them a single time, so Step has only to scroll the text and read presses.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What all treasure that the party owns does together.</summary>
sealed class TreasureEffectsPage : MenuPage
{
    ScrollText _text = null!;

    public override int Id => MenuScene.MENU_STR;

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, GetLocaleText(MENU_ITEM_MAT_TITLE_ID));
        var window = screen.Box("window").Sized(1000, 800).At(0, -60).Window();
        _text = new ScrollText(window.Box("eff_space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin), Kit.TextNormal);
        var effects = Effects().ToArray();
        _text.SetText(effects.Length > 0 ? string.Join('\n', effects) : GetLocaleText(UTIL_NOT_LIST_ID));
    }

    static IEnumerable<string> Effects()
    {
        // Walks the enum by number with both ends included, so an effect declared between the two
        // joins the list. Totals of zero or less are skipped.
        for (var effect = eItemEff.HP; effect <= eItemEff.Dmg_Plus_Boss; effect++)
            if (SaveDataManager.Instance.ItemEff_GetValue(effect) is > 0 and var total)
                yield return effect.GetEquipText(-1, total);
    }

    public override void Step()
    {
        _text.KeyProc();
        ReadPress();
    }
}
