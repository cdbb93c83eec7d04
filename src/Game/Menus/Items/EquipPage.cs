/*
 * Lets the player fill or empty one slot of one character. Equip_Initialize builds the browser,
 * the detail window and, unless the slot is passive, a summary that shares the detail window's
 * place. Opened then fills the list, and MenuEquip_SetListViewData passes the item that becomes
 * the chosen one on to the windows. Each frame Equip_MainProc turns the browser's request into a
 * window switch, a step back or Choose, which ends in Equip_ChangeProc, at once or after a
 * question.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Chooses what a character has in one slot. For equipment it shows what each piece would do to the character's statuses.
/// </summary>
/// <param name="slot">A column of the character's record, from the weapon to the second passive slot.</param>
sealed class EquipPage(int character, int slot) : MenuPage
{
    WindowStack _windows = null!;
    ItemBrowser _browser = null!;
    ItemUIDataView _details = null!;
    SceneObject _detailWindow = null!;

    // A passive changes no status: its page has the detail window alone, for good.
    (SceneObject Space, ItemUIDataView View, StatusPreview Status)? _summary;
    /// <summary>
    /// True while the detail window stands in place of the summary. A passive page has no details
    /// button, so there this stays false although its detail window is in view.
    /// </summary>
    bool m_equ_show_delta_window;

    public override int Id => MenuScene.MENU_EQUIP;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    bool IsPassive => slot >= CHARA_KIND_SH_SKILL_0;
    /// <summary>
    /// Slots count on from the weapon: the weapon slot gives tab 0 and the one after it tab 1. The
    /// passive slots share a single tab.
    /// </summary>
    int Tab => IsPassive ? ItemScrollList.PassiveTab : slot - CHARA_KIND_SH_WEAPON;

    protected override void Build(UiRect screen) => Equip_Initialize(screen);
    protected override void Opened() => _browser.SetList(Tab);
    public override void Step() => Equip_MainProc();

    void Equip_Initialize(UiRect screen)
    {
        _windows = new WindowStack(screen);
        var body = _windows.Body;
        AddHeader(body, $"{Tables.Chara_GetName(character, true)}　{Item_GetKindName(Chara_GetSaveEquipKind(slot))}");
        _browser = new ItemBrowser(_windows, Back, tabs: 0);
        // The rules take hold when the list is next built, so they must be set before Opened calls
        // SetList.
        _browser.List.SetInitialize(new() { Wearer = character, WithRemoval = Save.Chara_CheckEquip(character, slot) });
        var pane = body.DetailPane();
        (_detailWindow, _details) = (pane.Object, new ItemUIDataView(pane, ItemUIDataView.LIST_KIND_EQUIP_CHANGE_DELTA));
        if (!IsPassive)
            AddSummary(body, pane);
        // Comes after AddSummary, so that the cursor also lies over the summary and its button.
        _browser.AddCursor(MenuEquip_SetListViewData);
    }

    void AddSummary(UiRect body, UiRect pane)
    {
        const float Inset = 20, SelectHeight = ItemUIDataView.CompactHeight + 2 * Inset;
        var space = body.Box("summary");
        space.LieAround(pane, margin: 0);
        var select = space.Box("select_window").Pin(0, 1).Sized(pane.Size.X, SelectHeight).Window()
            .Box("item").Fill(Inset, Inset, Inset, Inset);
        // With the gap, the two windows add up to the height of the pane.
        var status = space.Box("status_window").Pin(0, 0).Sized(pane.Size.X, pane.Size.Y - SelectHeight - Kit.Gap).Window();
        _summary = (space.Object, new ItemUIDataView(select, ItemUIDataView.LIST_KIND_EQUIP_CHANGE_SMALL),
            new StatusPreview(status, character));
        _browser.AddDetailsButton(MENU_EQUIP_DETAIL_BUTTON_ID);
        Equip_SetDeltaWindowEnable(false);
    }

    void Equip_MainProc()
    {
        // While a stacked window takes the frame, the list underneath must not react to the same
        // keys.
        if (_windows.Step())
            return;
        switch (_browser.Step(listKeys: !m_equ_show_delta_window, filterKey: !m_equ_show_delta_window))
        {
            case BrowserRequest.Details:
                Equip_SetDeltaWindowEnable(!m_equ_show_delta_window);
                break;
            // Must stand before the plain Back: the first press only returns to the summary, the
            // next one leaves the page.
            case BrowserRequest.Back when m_equ_show_delta_window:
                Equip_SetDeltaWindowEnable(false);
                break;
            case BrowserRequest.Back:
                Menu.Back();
                break;
            case BrowserRequest.Act:
                Choose();
                break;
        }
    }

    void MenuEquip_SetListViewData(ShownItem item)
    {
        _details.SetViewData(item);
        _summary?.View.SetViewData(item);
        _summary?.Status.Show(_browser.Kind, _browser.Chosen);
        _browser.DetailsButton?.Object.Active = item.Exists;
    }

    void Equip_SetDeltaWindowEnable(bool enable)
    {
        // Flag and window are set together, and the summary to the opposite, so that one of the
        // two is in view.
        m_equ_show_delta_window = _detailWindow.Active = enable;
        _summary?.Space.Active = !enable;
    }

    void Choose()
    {
        // Emptying the slot takes nothing from anyone, so only a real item is looked up. -1 means
        // that no other character has to give it up.
        var holder = _browser.Item.Exists ? Save.Chara_CheckOtherCharacterEquip(character, slot, _browser.Chosen) : -1;
        AudioManager.Instance.SE_Play(holder == -1 ? ConstantName.SE_CHANGE : ConstantName.SE_CURSOR_CONFIRM);
        if (holder == -1)
            Equip_ChangeProc();
        else
            Equip_SetCheckWindow(holder);
    }

    /// <summary>Nothing is lost by yes, on which the cursor begins.</summary>
    void Equip_SetCheckWindow(int holder) => MenuMessage.Open(MenuMessage.Question(
        GetLocaleText(MENU_EQUIP_CHECK_DIALOG_ID)
            .Replace("【自分のキャラクター名】", Tables.Chara_GetName(character, true))
            .Replace("【他のキャラクター名】", Tables.Chara_GetName(holder, true)),
        MENU_EQUIP_CHECK_OK_ID, MENU_EQUIP_CHECK_CANCEL_ID, Equip_ChangeProc) with { StartsOnNo = false });

    void Equip_ChangeProc()
    {
        // Runs directly or as the dialog's yes, and reads the choice only now. -1 empties the
        // slot.
        Save.Chara_SetEquip(character, slot, _browser.Item.Exists ? _browser.Chosen : -1);
        Menu.SetDataChanged();
        Menu.Back();
    }
}
