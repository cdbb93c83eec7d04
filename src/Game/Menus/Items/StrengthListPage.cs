/*
 * Lists the weapons, armor and rings that can be strengthened, with a detail view for the row
 * shown. Act opens a StrengthPage for the chosen piece, and ComeBack brings the list up to date
 * afterwards.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The equipment that can still become stronger.</summary>
sealed class StrengthListPage : ItemListPage
{
    static readonly int[] TabNames = [UTIL_WEAPON_ID, UTIL_ARMOR_ID, UTIL_RING_ID];

    ItemUIDataView _view = null!;

    public override int Id => MenuScene.MENU_STR;

    protected override string Title => GetLocaleText(MENU_STR_LIST_TITLE_ID);
    protected override ReadOnlySpan<int> TabTexts => TabNames;
    protected override ItemListRules Rules => new() { CanBeStrengthened = true };

    protected override void BuildDetail(UiRect screen) =>
        _view = new ItemUIDataView(screen.DetailPane(), ItemUIDataView.LIST_KIND_STRENGTH);

    protected override void ShowItem(int row) => _view.SetViewData(List[row]);

    protected override void Act()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        Menu.RequestChangeMenu(new StrengthPage(Kind, Chosen));
    }

    /// <summary>What has reached its highest strength has left the list.</summary>
    protected override void ComeBack()
    {
        // A piece at its maximum no longer fits Rules, so the list is filled again; otherwise its
        // rows still hold and showing them anew is enough.
        if (SaveDataManager.Instance.Item_CheckStrengthMax(Kind, Chosen))
            Fill();
        else
            ShowAgain();
    }
}
