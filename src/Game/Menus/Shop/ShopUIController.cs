/*
 * Opens a shop when the field asks for it and leads the player between the choice of buying or
 * selling and the list for it. _screen and _list hold the state: no screen means closed, a screen
 * without a list means the choice, and both mean that the list gets the input. Created hooks the
 * shop into the map scene, ProcStart opens it and InputProc advances it by a frame. Trades come
 * back through Settle, which notes what Release has to do on leaving.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// A shop over the field: buy or sell, then a list, for materials a count, and a last question. The game is saved when something was
/// traded.
/// </summary>
public sealed class ShopUIController : Component, IFieldDialog
{

    UiRect? _screen;
    ButtonController _back = null!;
    UiRect m_choice_space = null!;
    BtnConnector m_hk_choice = null!;
    ShopList? _list;
    int m_shop_index;
    bool m_proc_buy, m_using_buy_sell, m_update_achieve;

    public bool CheckEnable() => _screen != null;

    public void ProcStart(int shop)
    {
        m_shop_index = shop;
        // Both flags gather over one visit, across several lists, and so are cleared only here.
        m_using_buy_sell = m_update_achieve = false;
        IFieldUi.Current?.Player_Stop();
        _screen = Kit.Screen(Object, "Shop", FrontOrder.Dialog, screen =>
        {
            screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
            m_choice_space = screen.Box("choice_space").Fill();
            _back = m_choice_space.Header(LoadDataManager.Instance.Shop_GetName(shop)).Back;
            var buy = Answer(-270, eButtonUniqueType.Shop_Buy, SHOP_BUY_BUTTON_ID);
            var sell = Answer(270, eButtonUniqueType.Shop_Sell, SHOP_SELL_BUTTON_ID);
            m_hk_choice = m_choice_space.Cursor();
            // The order gives the cursor indexes, 0 for buying and 1 for selling, that
            // Choice_Initialize is called with.
            m_hk_choice.Links.AddRow(buy, sell);
        });
        Choice_Initialize(button: 0);

        ButtonController Answer(float x, eButtonUniqueType id, int text)
        {
            var button = m_choice_space.Box($"{id}").At(x, 0).Sized(420, 150).Button(id);
            button.Caption(text, Kit.TextBig);
            return button;
        }
    }

    public void InputProc()
    {
        if (_screen == null)
            return;
        if (_list == null)
            StepChoice();
        else if (!_list.List_InputProc())
        {
            _list.Remove();
            _list = null;
            // The cursor returns to the button that the closed list was opened from.
            Choice_Initialize(button: m_proc_buy ? 0 : 1);
        }
    }

    /// <summary>
    /// Does nothing on a closed shop. The list's objects lie inside the screen and go with it, so
    /// Remove is not needed here.
    /// </summary>
    public void Dismiss()
    {
        if (_screen == null)
            return;
        _screen.Object.Destroy();
        (_screen, _list) = (null, null);
    }

    protected override void Created()
    {
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.ShopWanted += ProcStart;
    }

    void Choice_Initialize(int button)
    {
        m_choice_space.Object.Active = true;
        m_hk_choice.Initialize(button);
    }

    void StepChoice()
    {
        _back.PressWithCross();
        m_hk_choice.KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed == eButtonUniqueType.Menu_Back)
            Release();
        else if (pressed is eButtonUniqueType.Shop_Buy or eButtonUniqueType.Shop_Sell)
        {
            // The choice is only hidden, not destroyed, as Choice_Initialize shows it again after
            // the list.
            m_choice_space.Object.Active = false;
            m_proc_buy = pressed == eButtonUniqueType.Shop_Buy;
            _list = new ShopList(_screen!, m_shop_index, m_proc_buy, Settle);
        }
    }

    void Settle(Trade trade)
    {
        // The operator |= calls Settle even when the flag is already set. With || in its place,
        // trades after the first new purchase would move neither gold nor items.
        m_update_achieve |= trade.Settle();
        m_using_buy_sell = true;
    }

    void Release()
    {
        Dismiss();
        // Saves once for the whole visit instead of after each trade; a visit without a trade
        // saves nothing.
        if (m_using_buy_sell)
            SaveDataManager.Instance.Auto_All(slot: true, share: true);
        // Quests and captions are brought up to date only if something was bought for the first
        // time, which is what a true from Trade.Settle means.
        if (!m_update_achieve)
            return;
        SaveDataManager.Instance.Quest_AllUpdate();
        var caption = Get<MapScene>()!.Caption;
        caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, true);
        caption.MenuText_ProcCheck();
    }
}
