using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// A shop over the field: buy or sell, then a list, for materials a count, and a last question. The game is saved when something was
/// traded.
/// </summary>
public sealed class ShopUIController : Component, IFieldDialog
{
    const int Order = 10;

    UiRect? _screen;
    ButtonController _back = null!;
    UiRect _choice = null!;
    BtnConnector _choiceCursor = null!;
    ShopList? _list;
    CountWindow? _count;
    CheckWindow? _check;
    int m_shop_index;
    bool m_using_buy_sell, m_update_achieve;

    public bool CheckEnable() => _screen != null;

    public void ProcStart(int shop)
    {
        m_shop_index = shop;
        m_using_buy_sell = m_update_achieve = false;
        IFieldUi.Current?.Player_Stop();
        Get<MapScene>()!.Ui.SetShownByDialog(false);
        UIManager.Instance.ResetButtonData();
        _screen = Kit.Screen(Object, "Shop", Order, screen =>
        {
            screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
            (_back, _) = screen.Header(LoadDataManager.Instance.Shop_GetName(shop));
            _choice = screen.Box("choice_space").Fill();
            var buy = Answer(-240, eButtonUniqueType.Shop_Buy, SHOP_BUY_BUTTON_ID);
            var sell = Answer(240, eButtonUniqueType.Shop_Sell, SHOP_SELL_BUTTON_ID);
            _choiceCursor = _choice.Cursor();
            _choiceCursor.Links.AddRow(buy, sell);
        });
        _choiceCursor.Initialize();

        ButtonController Answer(float x, eButtonUniqueType id, int text)
        {
            var button = _choice.Box($"{id}").At(x, 0).Sized(420, 150).Button(id);
            button.Caption(text, Kit.TextBig);
            return button;
        }
    }

    public void InputProc()
    {
        if (_screen == null || MenuMessage.Step())
            return;
        if (_check != null)
            StepCheck(_check);
        else if (_count != null)
            StepCount(_count);
        else if (_list != null)
            StepList(_list);
        else
            StepChoice();
    }

    protected override void Created()
    {
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.ShopWanted += ProcStart;
    }

    void StepChoice()
    {
        _back.PressWithCross();
        _choiceCursor.KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed == eButtonUniqueType.Menu_Back)
            Release();
        else if (pressed is eButtonUniqueType.Shop_Buy or eButtonUniqueType.Shop_Sell)
        {
            _choice.Object.Active = false;
            _list = new ShopList(_screen!, m_shop_index, buying: pressed == eButtonUniqueType.Shop_Buy);
        }
    }

    void StepList(ShopList list)
    {
        if (!list.Step(_back))
        {
            list.Remove();
            _list = null;
            _choice.Object.Active = true;
        }
        else if (list.Chosen is { } trade)
        {
            if (trade.Refusal is { } refusal)
                MenuMessage.Tell(refusal, SHOP_CANCEL_WINDOW_BUTTON_ID);
            else if (trade.Most > 1)
                _count = new CountWindow(_screen!, trade);
            else
                _check = new CheckWindow(_screen!, trade);
        }
    }

    void StepCount(CountWindow window)
    {
        switch (window.Step())
        {
            case true:
                window.Shown = false;
                _check = new CheckWindow(_screen!, window.Trade);
                break;
            case false:
                window.Remove();
                _count = null;
                break;
        }
    }

    void StepCheck(CheckWindow window)
    {
        if (window.Step() is not { } agreed)
            return;
        window.Remove();
        _check = null;
        if (!agreed)
        {
            _count?.Shown = true;
            return;
        }
        m_update_achieve |= window.Trade.Settle();
        m_using_buy_sell = true;
        _count?.Remove();
        _count = null;
        _list!.Refresh(window.Trade);
    }

    void Release()
    {
        _screen!.Object.Destroy();
        _screen = null;
        Get<MapScene>()!.Ui.SetShownByDialog(true);
        if (m_using_buy_sell)
            SaveDataManager.Instance.Auto_All(slot: true, share: true);
        if (!m_update_achieve)
            return;
        SaveDataManager.Instance.Quest_AllUpdate();
        Get<MapScene>()!.Caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, _come_back_btl: true);
    }
}
