/*
 * Offers three bonus switches and a note in a single list. Each switch reads and writes the saved
 * system value directly through its two lambdas, so the page holds no copy of the state. Step
 * passes a pressed value on to the list or leaves the page.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Gifts that make the game easier, for those who want them.</summary>
sealed class BonusPage : MenuPage
{
    SettingsList _list = null!;

    public override int Id => MenuScene.MENU_SHOP;

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, GetLocaleText(BILL_HEADER_ID));
        _list = new SettingsList(screen.Box("window").Pin(0.5f, 1).At(0, -Kit.PageTop - 40).Sized(1500, 620).Window(), list =>
        {
            AddSwitch(BILL_EXP_UP_ID, SYS_BONUS_EXP);
            AddSwitch(BILL_GOLD_UP_ID, SYS_BONUS_GOLD);
            AddSwitch(BILL_DAMAGE_UP_ID, SYS_BONUS_DAMAGE);
            list.AddNote(BILL_RIDER_ID);

            // The saved value is 0 for on and 1 for off, not the other way round. The setter takes
            // the value before the bonus.
            void AddSwitch(int name, int bonus) => list.AddChoice(name,
                () => SaveDataManager.Instance.Sys_GetBonusSwitch(bonus), value => SaveDataManager.Instance.Sys_SetBonusSwitch(value, bonus),
                (0, BILL_ON_BTN_ID), (1, BILL_OFF_BTN_ID));
        });
    }

    public override void Step()
    {
        _list.KeyProc();
        UIManager.Instance.GetButtonEventAll(out var value, out var pressed, out var entry);
        Back.PressWithCross();
        // -1 means that no value was pressed. A press on the list goes before the back button and
        // marks the menu's data as changed, whichever value it chose.
        if (value != -1)
        {
            _list.Press(entry, value);
            Menu.SetDataChanged();
        }
        else if (pressed == eButtonUniqueType.Menu_Back)
            GoBack();
    }
}
