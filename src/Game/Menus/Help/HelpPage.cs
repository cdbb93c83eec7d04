/*
 * Switches one window between a grid of topic buttons and a scrolling page of text. Whichever of
 * the two spaces is active decides what Step does with input and where GoBack leads: from a topic
 * to the grid, from the grid out of the page. Build creates both spaces once, and the page is
 * filled only when a topic is opened. The selected index and the index last filled in are kept
 * apart, so reopening the same topic costs no new layout.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>How the game is played: a choice of topics, and in its place the page of the topic that was opened.</summary>
sealed class HelpPage : MenuPage
{
    const int Columns = 2;
    const float Width = 1500, Height = 900, HeaderMargins = 80, KeyStep = 20, LetterSize = 32;

    UiRect _selection = null!, _main = null!, _content = null!;
    ImageSelectAnimation _guide = null!;
    BtnConnector m_help_hk = null!;
    ScrollViewCustom m_help_scroll = null!;
    Label _title = null!, _text = null!;
    RawImage _header = null!;
    ChildSizeAutoCalc _pageSize = null!;
    /// <summary>
    /// The second index is the topic whose content the page holds; -1 matches no topic, so the
    /// first opening always fills it.
    /// </summary>
    int m_help_btn_sel_index, m_help_btn_prev_sel = -1;

    public override int Id => MenuScene.MENU_HELP;

    bool m_help_btn_sel => _selection.Object.Active;

    public override void Step()
    {
        if (m_help_btn_sel)
            Help_BtnSelProc();
        else
            Help_PageProc();
    }

    protected override void GoBack()
    {
        if (m_help_btn_sel)
            base.GoBack();
        else
            Help_ChangeSelPage();
    }

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, GetLocaleText(MENU_TOP_BTN_HELP_ID));
        var window = screen.Box("window").Pin(0.5f, 1).At(0, -Kit.PageTop - Kit.Gap).Sized(Width, Height).Window();
        BuildTopics(_selection = window.Box("sel_space").Fill());

        _main = window.Box("main_space").Fill(2 * Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        _title = _main.Box("title").Pin(0, 1).Sized(_main.Size.X - Kit.Margin, 60).Text("", color: Kit.Orange);
        _main.Box("line").Pin(0, 1).At(0, -68).Sized(_main.Size.X - Kit.Margin, 3).Fill(Kit.Rule);
        var view = _main.Box("scroll_view").Fill(top: 80);
        _content = view.Box("content").Pin(0, 1).Sized(view.Size.X - Kit.Margin, 0);
        _pageSize = _content.Column(padding: new Padding(0, 0, 0, Kit.Gap));
        // The outer box takes up the height in the column and the inner one carries the picture,
        // so that room can be left around it.
        _header = _content.Box("header").Sized(_content.Size.X, 0).Box("img").Object.Add<RawImage>();
        _text = _content.Box("text").Sized(_content.Size.X - LetterSize, 0).Text("", LetterSize, alignment: new(0, 1));
        _text.Object.Add<LineBreakText>();
        m_help_scroll = view.Scroll(_content);
        Help_ChangeSelPage();
    }

    protected override void Opened() => m_help_hk.Initialize();

    void BuildTopics(UiRect space)
    {
        var (cell, gap) = (new Vector2(620, 96), new Vector2(90, 20));
        // The count must be a multiple of Columns. Fourteen topics give 7 rows; with fifteen it
        // would still be 7, and the loop below would start a third column and run past the end of
        // the buttons.
        var rows = HelpTopics.Count / Columns;
        var buttons = new ButtonController[HelpTopics.Count];
        var content = space.Box("content").Sized(0, rows * (cell.Y + gap.Y) - gap.Y);
        // The inner loop moves kind on, so the indices run down the columns: 0 to 6 on the left, 7
        // to 13 on the right.
        for (var kind = 0; kind < buttons.Length;)
        {
            var column = content.Box("column").Sized(cell.X, 0);
            column.Column(gap.Y);
            for (var row = 0; row < rows; row++, kind++)
            {
                var box = column.Box($"btn_{kind}").Sized(cell.X, cell.Y).Row();
                box.Box("text").Fill().Text(HelpTopics.Help_GetMainTitle(kind));
                buttons[kind] = box.Surface(kind);
            }
        }
        content.Line(gap.X).CalcProc();
        _guide = space.Box("guide").Marker([.. buttons.Select(static button => button.Object.Rect)]);
        m_help_hk = space.Cursor();
        var count = buttons.Length;
        for (var kind = 0; kind < count; kind++)
        {
            m_help_hk.Links.Add(buttons[kind]);
            // With two columns, left and right both lead to the other one in the same row: 3 to 10
            // and 10 to 3. Up and down follow the index instead, so down from 6 goes to 7 at the
            // top of the next column, and from 13 back to 0.
            var beside = (kind + rows) % count;
            m_help_hk.Links.Link(kind, up: (kind + count - 1) % count, down: (kind + 1) % count, left: beside, right: beside);
        }
    }

    void Help_BtnSelProc()
    {
        m_help_hk.KeyProc();
        // The keys are handled before the press is read, so a press in the same frame is compared
        // with the new selection.
        if (m_help_hk.GetKeyDir() != BtnLinks.eKeyDir.None)
            Select(m_help_hk.GetCursorP());
        var kind = ReadPress().Index;
        if (kind == -1)
            return;
        // A press on another topic only selects it, and a press on the selected one opens it. The
        // sound depends on the same comparison and must be chosen before Select changes the index.
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(kind != m_help_btn_sel_index));
        if (kind == m_help_btn_sel_index)
            Help_ChangeMainPage();
        else
            Select(kind);
    }

    void Help_PageProc()
    {
        m_help_scroll.HardkeyScroll(KeyStep);
        ReadPress();
    }

    void Select(int kind)
    {
        m_help_btn_sel_index = kind;
        _guide.RequestMove(kind);
    }

    void Help_ChangeSelPage() => (_selection.Object.Active, _main.Object.Active) = (true, false);

    /// <summary>The topic that was open last comes back where the player left it.</summary>
    void Help_ChangeMainPage()
    {
        (_selection.Object.Active, _main.Object.Active) = (false, true);
        var kind = m_help_btn_sel_index;
        // The hidden page still holds its text and scroll position, so leaving early here is what
        // keeps the player's place.
        if (kind == m_help_btn_prev_sel)
            return;
        m_help_btn_prev_sel = kind;
        _title.Text = HelpTopics.Help_GetMainTitle(kind);

        var picture = HelpTopics.GetHeader(kind);
        (_header.Texture, _header.Enabled) = (picture, picture != null);
        _header.Object.Rect.Sized(picture?.Width ?? 0, picture?.Height ?? 0);
        // Without a picture the box shrinks to a mere gap above the text; one 400 high gets 480.
        _header.Object.Parent!.Rect.SetSizeDeltaH(picture == null ? Kit.Gap : picture.Height + HeaderMargins);

        // The order matters: the text must be set before its height is measured, and the column
        // adds up the heights of header and text, so scrolling and the scroll bar come last, when
        // the length of the page is known.
        _text.Get<LineBreakText>()!.SetText(HelpTopics.GetText(kind));
        _text.UpdatePreferredSize(width: false, height: true);
        _pageSize.CalcProc();
        m_help_scroll.ScrollTo(0);
        m_help_scroll.SetVerticalScrollBarActive();
    }
}
