/*
 * Lays the passives of a monster out as a scrolling stack of rows between thin lines. Open clears
 * the former stack, builds a new one from the monster's slots and then fits the window to it.
 * AddLine and AddNode each place one piece at a given depth and return its height, from which Open
 * keeps the running total.
 */
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The passives of one monster of the book, as far as a battle shows them too.</summary>
sealed class MonsterPassiveView
{
    const int Slots = 5;
    const float Width = 1200, MostHeight = 900, TitleRoom = 66, NodeHeight = 150, LeastTextHeight = 73, LineHeight = 3, KeyStep = 20;

    readonly UiRect _space, _window, _content;
    readonly Label _title;
    readonly ScrollViewCustom m_psv_scroll;
    readonly SceneObject _none;

    public MonsterPassiveView(UiRect screen)
    {
        _space = screen.Box("psv_space").Fill();
        var window = _window = _space.Box("window").At(0, -Kit.PageTop / 2 + Kit.Gap).Sized(Width, MostHeight).Window();
        _title = window.Box("title").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(Width - 2 * Kit.Margin, 56).Text("", color: Kit.Orange);
        var view = window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin + TitleRoom);
        _content = view.Box("content").Pin(0, 1).Sized(view.Size.X - Kit.Margin, 0);
        m_psv_scroll = view.Scroll(_content);
        _none = view.Box("non_text").Fill().Text(MENU_MONSTER_PSV_NONE_ID).Object;
        // Starts hidden, so IsOpen is false until the first Open.
        Close();
    }

    public bool IsOpen => _space.Object.Active;

    public void Open(int monster)
    {
        var tables = LoadDataManager.Instance;
        _space.Object.Active = true;
        _title.Text = $"{tables.Monster_GetName(monster)}   {GetLocaleText(MENU_MONSTER_PSV_ID)}";
        for (var i = 0; i < _content.Object.ChildCount; i++)
            _content.Object.Child(i).Destroy();

        var down = 0f;
        // Slots with -1 are skipped before the table is read, then those without the show flag.
        // Each passive takes a line of 3 and a node of at least 150, so two short ones reach 306,
        // and the closing line makes it 309.
        for (var slot = 0; slot < Slots; slot++)
            if (tables.Monster_GetPsvID(monster, slot) is var id and not -1 && tables.m_psv_b[id, LoadDataManager.PSV_B_SITUATION_SHOW])
                down += AddLine(down) + AddNode(id, down + LineHeight);
        _none.Active = down == 0;
        if (down > 0)
            down += AddLine(down);
        // Title room and both margins are what the scroll view leaves free, so the view is just as
        // high as the content until the cap of 900 makes it scroll. The floor of NodeHeight keeps
        // room for the notice when there are no passives.
        _window.Sized(Width, Math.Min(MostHeight, Math.Max(down, NodeHeight) + TitleRoom + 2 * Kit.Margin));
        _content.SetSizeDeltaH(down);
        // Comes after the new sizes are set, and drops the position left from the monster shown
        // before.
        m_psv_scroll.ScrollTo(0);
        m_psv_scroll.SetVerticalScrollBarActive();
    }

    public void Close() => _space.Object.Active = false;

    public void KeyProc() => m_psv_scroll.HardkeyScroll(KeyStep);

    /// <returns>Its height.</returns>
    float AddLine(float down) => _content.Box("line").Pin(0, 1).At(0, -down).Sized(_content.Size.X, LineHeight).Fill(Kit.Rule).Size.Y;

    /// <returns>Its height, which grows with a long description.</returns>
    float AddNode(int passive, float down)
    {
        var node = _content.Box("node").Pin(0, 1).At(0, -down).Sized(_content.Size.X, NodeHeight);
        var row = new PassiveRow(node);
        row.Show(passive, -1);
        var text = node.Object.FindChild("text")!.Get<Label>()!;
        // The node grows by what the text needs beyond 73: a text 113 high gives 113 - 73 + 150 =
        // 190. Show has to run before this to put the text in, and runs again once the height is
        // final.
        node.SetSizeDeltaH(Math.Max(LeastTextHeight, text.Measure(text.Text).Y) - LeastTextHeight + NodeHeight);
        row.Show(passive, -1);
        return node.Size.Y;
    }
}
