/*
 * Builds a window with a strip of icons in the order of turns and, below it, a page on one fighter
 * that is thrown away and rebuilt at each change. Open lays the icons and shows the first page;
 * after that InputProc_List runs once a frame and turns presses into steps along the order. The
 * two list positions and the slide timer together place the highlight on the strip. Open has to
 * come first, because the scroll view that each frame uses is only made with a page.
 */
using Fernway.Ui;
using static Fernway.Battle.BattleLayout;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>The situation screen's window on one fighter. Its arrows page through the fighters in the order of turns.</summary>
public sealed class SituationDetails
{
    const float CURSOR_ANIM_TIME = 0.075f, CONTENT_NODE_BASE_H = 150, CONTENT_NODE_TEXT_BASE_H = 73, ScrollStep = 20;
    const float Width = 1300, Height = 880, PageWidth = 1212, IconPitch = 84, StripDown = 32;

    readonly BattleScene _scene;
    readonly UiRect m_main_space, _window, _strip, m_psv_cursor;
    readonly ButtonController _back, m_chara_cursor_l, m_chara_cursor_r;
    readonly TimedStep _slide = new();
    /// <summary>
    /// Null until the first Show, which also sets m_scroll; both are replaced with each fighter.
    /// </summary>
    UiRect? _page;
    ScrollViewCustom m_scroll = null!;
    /// <summary>
    /// Indexes into Order: the place paged to, and the one the highlight is sliding away from.
    /// </summary>
    int m_chara_list_p, m_cursor_anim_prev_p;

    public SituationDetails(UiRect screen, BattleScene scene)
    {
        _scene = scene;
        m_main_space = screen.Box("main_space").Fill().Fill(Kit.Shade).Cover();
        _window = m_main_space.Box("window").Sized(Width, Height).Window();
        _strip = _window.BoxBelowTop("strip", StripDown, 0, 80);
        m_psv_cursor = _window.BoxBelowTop("psv_cursor", StripDown, IconPitch, 80).Highlight();
        _back = _window.Box("back_btn").Pin(1, 1).At(-24, -24).BackButton();
        m_chara_cursor_l = Arrow(-1).Arrow(eButtonUniqueType.Menu_Common_Prev, BtnLinks.eKeyDir.Left);
        m_chara_cursor_r = Arrow(1).Arrow(eButtonUniqueType.Menu_Common_Next, BtnLinks.eKeyDir.Right);
        m_main_space.Object.Active = false;

        UiRect Arrow(int side) => m_main_space.Box("arrow").Sized(110, 160).At(side * (Width / 2 + 70), 0);
    }

    public bool IsOpen => m_main_space.Object.Active;

    /// <summary>
    /// Read afresh at each use, while the icons are laid only in Open. Icons and indexes therefore
    /// match only as long as the order does not change under an open window.
    /// </summary>
    BaseData[] Order => _scene.m_order_ui_ctrl.InOrder;

    /// <summary>A fallen member is not in the order of turns; paging then starts from its first place.</summary>
    public void Open(BaseData fighter)
    {
        m_main_space.Object.Active = true;
        // The strip outlives a closing of the window, so the icons of the last opening are removed
        // before new ones are laid.
        for (var i = 0; i < _strip.Object.ChildCount; i++)
            _strip.Object.Child(i).Destroy();
        for (var i = 0; i < Order.Length; i++)
            _strip.Box("icon").At(PlaceOf(i), 0).Object.Add(new Image { Sprite = OrderUIController.PictureOf(Order[i]) }).SetNativeSize();
        // Equal start and end keep the highlight still, whatever progress is left in the slide
        // timer. IndexOf gives -1 for a fighter outside the order, which becomes 0.
        m_cursor_anim_prev_p = m_chara_list_p = Math.Max(0, Array.IndexOf(Order, fighter));
        Show(fighter);
    }

    /// <summary>One frame; answers the fighter that it has paged to, if any.</summary>
    public BaseData? InputProc_List()
    {
        List_PsvCursorAnim();
        m_scroll.HardkeyScroll(ScrollStep);
        _back.PressWithCross();
        // The shoulder keys only click the arrows, so keys and taps both arrive as the same button
        // event below.
        if (PUSH_L1_ONE())
            UIManager.RequestBtnClick(m_chara_cursor_l.Object);
        if (PUSH_R1_ONE())
            UIManager.RequestBtnClick(m_chara_cursor_r.Object);
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        // Closing still runs on to the null return below; the caller tells it from a frame without
        // input by IsOpen having turned false.
        if (pressed == eButtonUniqueType.Menu_Back)
            m_main_space.Object.Active = false;
        if (pressed is not (eButtonUniqueType.Menu_Common_Next or eButtonUniqueType.Menu_Common_Prev))
            return null;
        // The old place is kept before the step, as the start of the slide.
        m_cursor_anim_prev_p = m_chara_list_p;
        // Adding Length - 1 steps back without a negative remainder. With 5 fighters, previous
        // from 0 gives (0 + 4) % 5 = 4, and next from 4 gives 5 % 5 = 0.
        m_chara_list_p = (m_chara_list_p + (pressed == eButtonUniqueType.Menu_Common_Next ? 1 : Order.Length - 1)) % Order.Length;
        // Set before Show, which places the highlight from the timer's progress at once.
        _slide.SetProcTime(CURSOR_ANIM_TIME);
        Show(Order[m_chara_list_p]);
        return Order[m_chara_list_p];
    }

    void List_PsvCursorAnim() =>
        m_psv_cursor.At(float.Lerp(PlaceOf(m_cursor_anim_prev_p), PlaceOf(m_chara_list_p), _slide.Progress), -StripDown);

    /// <summary>
    /// Centres the row on 0 for any count: 5 icons stand at -168, -84, 0, 84 and 168, 4 icons at
    /// -126, -42, 42 and 126.
    /// </summary>
    float PlaceOf(int icon) => (icon - (Order.Length - 1) / 2f) * IconPitch;

    void Show(BaseData fighter)
    {
        // A fighter outside the order has no icon, so the highlight is hidden rather than left on
        // the first one.
        m_psv_cursor.Object.Active = Order.Contains(fighter);
        List_PsvCursorAnim();
        _page?.Object.Destroy();
        _page = _window.Box("page").Fill(44, 36, 44, 130);
        _page.BoxAt("element", 0, 2, 60, 60).Object.Add<Image>().ShowElement(fighter.m_element_default);
        _page.BoxAt("name", 76, 0, 540, 60).Text("", alignment: Left).SetFitted(fighter.m_self_name, Kit.TextBig);
        _page.BoxAt("level", 620, 0, 140, 60).Text(LevelText(fighter.m_level), 40, alignment: Right);
        _ = new HpGauge(_page.BoxAt("hp", 790, 12, 420, 40), fighter);

        var view = _page.Box("scroll_view").Fill(top: 80);
        var content = view.BoxAt("content", 0, 0, PageWidth - Kit.Margin, 0);
        var column = content.Column();
        // Negative ids are skipped before they can index the table, and passives not flagged for
        // this screen are left out.
        foreach (var psv in fighter.m_psv_ids)
            if (psv >= 0 && _scene.Rules.Data.m_psv_b[psv, PSV_B_SITUATION_SHOW])
                List_SetPsv(content, psv, fighter);
        // Each passive brings the line above it, so a filled list needs one more to close it. No
        // children means that no passive passed the test, and a text takes the list's place.
        if (content.Object.ChildCount > 0)
            Separator(content);
        else
            view.Box("non_text").Fill().Text(BTL_SITUATION_PSV_NONE_ID);
        // Runs after the last row is added, since content starts with height 0 and the rows differ
        // in height.
        column.CalcProc();
        m_scroll = view.Scroll(content);
        m_scroll.SetVerticalScrollBarActive();
    }

    /// <summary>Adds a passive below a line. A long description makes it higher.</summary>
    void List_SetPsv(UiRect content, int psv, BaseData fighter)
    {
        const float TextLeft = 96, TextWidth = PageWidth - Kit.Margin - TextLeft;
        var data = _scene.Rules.Data;
        Separator(content);
        var node = content.Box("node");
        new ItemIcon(node.BoxAt("icon", 12, 16, 64, 64)).SetIconData(ShownItem.Learned(psv: true, psv));
        node.BoxAt("name", TextLeft, 12, TextWidth, 56).Text(data.Psv_GetName(psv, fighter), 40, Kit.Green, Left);
        var text = node.BoxAt("text", TextLeft, 70, TextWidth, 0).Text("", Kit.TextSmall, alignment: UpperLeft);
        text.Object.Add<LineBreakText>().SetText(data.Psv_GetText(psv));
        // The base height already has room for 73 of text; only the excess is added. A text 120
        // high gives 150 + 47 = 197, one 50 high stays at 150.
        node.Sized(content.Size.X, CONTENT_NODE_BASE_H + Math.Max(0, text.Measure(text.Text).Y - CONTENT_NODE_TEXT_BASE_H));
    }

    static void Separator(UiRect content) => content.Box("line").Sized(content.Size.X, 3).Fill(Kit.Ink.WithAlpha(0.25f));
}
