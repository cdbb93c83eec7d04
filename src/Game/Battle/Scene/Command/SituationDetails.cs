using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>All about one fighter. One pages through everybody in the order of turns.</summary>
public sealed class SituationDetails
{
    const float Width = 1300, Height = 880, IconPitch = 84;

    readonly BattleScene _scene;
    readonly UiRect _window;
    readonly ButtonDownAnimation _back, _next, _previous;
    readonly UiRect _strip, m_psv_cursor;
    UiRect? _page;
    ScrollViewCustom _scroll = null!;
    int m_chara_list_p;

    public SituationDetails(UiRect screen, BattleScene scene)
    {
        _scene = scene;
        _window = screen.Box("main_space").Fill().Fill(Kit.Shade).Cover();
        var window = _window.Box("window").Sized(Width, Height).Window();
        _strip = window.Box("strip").Sized(0, 80);
        _strip.Pin(0.5f, 1).At(0, -28);
        m_psv_cursor = window.Box("psv_cursor").Sized(IconPitch, 80).Highlight();
        m_psv_cursor.Pin(0.5f, 1);
        var back = window.Box("back_btn");
        back.Pin(1, 1).At(-24, -24);
        _back = back.BackButton();
        _previous = Arrow("arrow_left", 0, eButtonUniqueType.Menu_Common_Prev);
        _next = Arrow("arrow_right", 1, eButtonUniqueType.Menu_Common_Next);
        _window.Object.Active = false;

        ButtonDownAnimation Arrow(string sign, float side, eButtonUniqueType id)
        {
            var box = _window.Box(sign).Sized(100, 130);
            box.Pin(side, 0.5f).At(side == 0 ? 130 : -130, 0);
            var button = box.Button(id, ConstantName.SE_CURSOR_MOVE);
            box.Box("sign").At(0, 5).Sign(sign);
            return button;
        }
    }

    public void Open(BaseData fighter)
    {
        _window.Object.Active = true;
        FillStrip();
        Show(Math.Max(0, Array.IndexOf(_scene.Order.InOrder, fighter)), fighter);
    }

    /// <summary>One frame: the fighter that is shown, null while it is closed.</summary>
    public BaseData? InputProc()
    {
        if (!_window.Object.Active)
            return null;
        _scroll.HardkeyScroll(20);
        if (PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(_back.Object);
        if (PUSH_L1_ONE())
            UIManager.RequestBtnClick(_previous.Object);
        if (PUSH_R1_ONE())
            UIManager.RequestBtnClick(_next.Object);
        var order = _scene.Order.InOrder;
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case eButtonUniqueType.Menu_Back:
                _window.Object.Active = false;
                break;
            case (eButtonUniqueType.Menu_Common_Next or eButtonUniqueType.Menu_Common_Prev) and var way:
                var place = (m_chara_list_p + (way == eButtonUniqueType.Menu_Common_Next ? 1 : order.Length - 1)) % order.Length;
                Show(place, order[place]);
                break;
        }
        return order[m_chara_list_p];
    }

    void FillStrip()
    {
        for (var i = 0; i < _strip.Object.ChildCount; i++)
            _strip.Object.Child(i).Destroy();
        var order = _scene.Order.InOrder;
        for (var i = 0; i < order.Length; i++)
            _strip.Box("icon").At(PlaceOf(i), 0).Sign(OrderUIController.PictureOf(order[i]));
    }

    float PlaceOf(int icon) => (icon - (_scene.Order.InOrder.Length - 1) / 2f) * IconPitch;

    void Show(int place, BaseData fighter)
    {
        m_chara_list_p = place;
        m_psv_cursor.At(PlaceOf(place), -28);
        _page?.Object.Destroy();
        _page = _strip.Object.Parent!.Rect.Box("page").Fill(44, 36, 44, 124);

        var element = _page.Box("element").Sized(54, 54);
        element.Pin(0, 1).At(0, -4);
        element.Object.Add(new Image { Sprite = Skin.Current[$"element_{(int)fighter.m_element_default}"] });
        Line(_page, 70, 0, 560, 60).Text(fighter.m_self_name, Kit.TextBig, alignment: new(0, 0.5f));
        Line(_page, 640, 0, 120, 60).Text($"Lv{fighter.m_level}", 40, alignment: new(1, 0.5f));
        _ = new HpGauge(Line(_page, 790, 12, 420, 40), fighter);
        ShowPassives(fighter, _page.Box("scroll_view").Fill(top: 84));
    }

    void ShowPassives(BaseData fighter, UiRect view)
    {
        const float TextWidth = 1060, Gap = 22;
        var (data, chara, down) = (_scene.Rules.Data, fighter.m_self_player ? fighter.m_self_id : -1, 0f);
        var content = view.Box("content");
        content.Pin(0, 1).Sized(1190, 0);
        foreach (var psv in fighter.m_psv_ids)
        {
            if (psv < 0 || !data.m_psv_b[psv, PSV_B_SITUATION_SHOW])
                continue;
            Line(content, 10, down, 64, 64).Object.Add(new Image { Sprite = ItemIcons.Current[data.m_psv_i[psv, PSV_I_ICON_ID]] });
            Line(content, 92, down, TextWidth, 56).Text(data.Psv_GetName(psv, chara >= 0, chara), 40, Kit.Green, new(0, 0.5f));
            var text = Line(content, 92, down + 60, TextWidth, 0).Text("", Kit.TextSmall, alignment: new(0, 1));
            text.Object.Add<LineBreakText>().SetText(data.Psv_GetText(psv));
            down += 60 + text.Measure(text.Text).Y + Gap;
        }
        if (down == 0)
            Line(content, 0, 180, 1190, 60).Text(BTL_SITUATION_PSV_NONE_ID);
        content.Sized(1190, down);
        _scroll = view.Scroll(content);
        _scroll.SetVerticalScrollBarActive();
    }

    static UiRect Line(UiRect box, float x, float down, float width, float height)
    {
        var line = box.Box("line").Sized(width, height);
        return line.Pin(0, 1).At(x, -down);
    }
}
