namespace Fernway.Menus;

/// <summary>
/// A page with a list at the left, perhaps in tabs, and at the right what there is to say about the chosen line. The first press on a line
/// chooses it, the second one acts.
/// </summary>
public abstract class ListPage : MenuPage
{
    ListChoice _choice = null!;

    /// <summary>The id of the line that the page speaks of; -1 when there is none.</summary>
    protected int Chosen => _choice.Chosen;

    protected TabRow? Tabs { get; private set; }

    /// <summary>What the list is filled for.</summary>
    protected virtual int Tab => Tabs?.Open ?? 0;

    protected abstract string Title { get; }
    protected virtual ReadOnlySpan<int> TabTexts => default;

    protected abstract ScrollListController AddList(UiRect pane);

    /// <summary>Builds what shows a line.</summary>
    protected abstract void BuildDetail(UiRect screen);
    protected abstract void ShowDetail(int id);

    /// <summary>The chosen line was pressed again.</summary>
    protected virtual void Act() { }

    /// <summary>Another button of the page was pressed.</summary>
    protected virtual void Press(eButtonUniqueType button) { }

    /// <summary>Another tab was opened; its lines are there.</summary>
    protected virtual void TabChanged() { }

    /// <summary>One frame of what lies over the list; true while there is something.</summary>
    protected virtual bool StepDialog() => MenuMessage.Step();

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, Title);
        var list = AddList(screen.ListPane());
        BuildDetail(screen);
        if (TabTexts.Length > 0)
            Tabs = new TabRow(screen.ListTabs(), TabTexts);
        _choice = new ListChoice(screen, list, ShowDetail);
    }

    protected override void Opened() => Fill();

    /// <summary>Lists everything anew and speaks of the first line.</summary>
    protected void Fill() => _choice.Fill(Tab);

    public override void Step()
    {
        if (StepDialog())
            return;
        _choice.KeyProc();
        Tabs?.KeyProc();
        var (line, button) = ReadPress();
        if (_choice.Press(line) == RowPress.Again)
            Act();
        else if (Tabs?.Changes(button) == true)
        {
            Fill();
            TabChanged();
        }
        else if (button != eButtonUniqueType.None)
            Press(button);
    }
}
