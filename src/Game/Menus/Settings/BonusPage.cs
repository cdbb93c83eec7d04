/*
 * Offers three bonus switches in one list. AddSwitch ties each row to a switch in the save data
 * through a getter and a setter, so the page keeps no values of its own. Step reads the buttons
 * once a frame and either hands a changed state to the list or goes back.
 */
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Gifts that make the game easier, each with a switch for the player who does not want it.</summary>
sealed class BonusPage : MenuPage
{
    const int SHOP_KIND_EXP = 1, SHOP_KIND_GOLD = 2, SHOP_KIND_DMG = 4;
    /// <summary>
    /// On is 0 and off is 1, so a stored 0 means that the gift is in use.
    /// </summary>
    const int SHOP_FUNC_KIND_ON = 0, SHOP_FUNC_KIND_OFF = 1;

    SettingsList _list = null!;

    public override int Id => MenuScene.MENU_SHOP;

    public override void Step()
    {
        _list.KeyProc();
        Back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var state, out var pressed, out var kind);
        // A state of -1 means that no switch was pressed. Only then is the press compared with the
        // way back.
        if (state != -1)
        {
            Menu.SetSettingsChanged();
            _list.Press(kind, state);
        }
        else if (pressed == eButtonUniqueType.Menu_Back)
            GoBack();
    }

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, GetLocaleText(BILL_HEADER_ID));
        _list = new SettingsList(screen.Box("window").Sized(1560, 600).Window(), static list =>
        {
            AddSwitch(list, SHOP_KIND_EXP, BILL_EXP_UP_ID, SYS_BONUS_EXP);
            AddSwitch(list, SHOP_KIND_GOLD, BILL_GOLD_UP_ID, SYS_BONUS_GOLD);
            list.AddMark(BILL_RIDER_ID, BILL_IN_USE_ID);
            AddSwitch(list, SHOP_KIND_DMG, BILL_DAMAGE_UP_ID, SYS_BONUS_DAMAGE);
        }, entryHeight: 132, valueWidth: 560);
    }

    /// <summary>
    /// The kind names the row for the presses, and the bonus names the switch in the save data.
    /// They are separate numbers.
    /// </summary>
    static void AddSwitch(SettingsList list, int kind, int name, int bonus) => list.AddChoice(kind, name,
        () => SaveDataManager.Instance.Sys_GetBonusSwitch(bonus), state => SaveDataManager.Instance.Sys_SetBonusSwitch(state, bonus),
        (SHOP_FUNC_KIND_ON, BILL_ON_BTN_ID), (SHOP_FUNC_KIND_OFF, BILL_OFF_BTN_ID));
}
