using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A page with a list at the left, perhaps in tabs, and at the right what there is to say about the chosen line.</summary>
public abstract class ListPage : MenuPage
{
    HardkeyCursorEntry _cursor = null!;

    protected LineList List { get; private set; } = null!;
    protected TabRow? Tabs { get; private set; }

    /// <summary>The id of the line that the page speaks of; -1 when there is none.</summary>
    protected int Chosen { get; private set; } = -1;

    protected int Tab => Tabs?.Open ?? 0;

    protected abstract string Title { get; }

    /// <summary>Whether what lies behind the page is darkened.</summary>
    protected virtual bool Dims => true;
    protected virtual ReadOnlySpan<int> TabTexts => default;

    protected abstract IEnumerable<ListLine> Lines(int tab);
    protected virtual string EmptyText(int tab) => GetLocaleText(UTIL_NOT_LIST_ID);

    /// <summary>Builds what shows a line.</summary>
    protected abstract void BuildDetail(UiRect screen);
    protected abstract void ShowDetail(int id);

    /// <summary>The chosen line was pressed again.</summary>
    protected virtual void Act() { }

    /// <summary>Another tab was opened; its lines are there.</summary>
    protected virtual void TabChanged() { }

    /// <summary>Another button of the page was pressed.</summary>
    protected virtual void Press(eButtonUniqueType button) { }

    protected override void Build(UiRect screen)
    {
        var filter = screen.Box("back_filter").Fill().Cover();
        if (Dims)
            filter.Fill(Kit.Shade);
        Back = screen.Header(Title).Back;
        List = LineList.AddTo(screen.ListPane(), Lines, EmptyText);
        BuildDetail(screen);
        if (TabTexts.Length > 0)
            Tabs = new TabRow(screen.ListTabs(), TabTexts);
        _cursor = screen.Cursor(List);
    }

    protected override void Opened() => Fill();

    /// <summary>Lists the open tab anew and speaks of its first line.</summary>
    protected void Fill()
    {
        List.CreateList(Tab);
        List.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        Choose(List[0].Id);
    }

    public override void Step()
    {
        if (MenuMessage.Step())
            return;
        _cursor.RequestListProc();
        Tabs?.KeyProc();
        var (line, button) = ReadPress();
        if (line != -1 && line == Chosen)
            Act();
        else if (line != -1)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            Choose(line);
        }
        else if (Tabs?.Changes(button) == true)
        {
            Fill();
            TabChanged();
        }
        else if (button != eButtonUniqueType.None)
            Press(button);
    }

    void Choose(int id)
    {
        Chosen = id;
        ShowDetail(id);
    }
}
