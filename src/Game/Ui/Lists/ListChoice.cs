using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>What a press meant to a <see cref="ListChoice"/>.</summary>
public enum RowPress
{
    /// <summary>It was not on a row of the list.</summary>
    None,

    /// <summary>It chose another row.</summary>
    Moved,

    /// <summary>It was on the chosen row: the screen acts, with a sound of its own.</summary>
    Again,
}

/// <summary>
/// The chosen row of a list, with the hand and the frame that mark it. The first press on a row chooses it, the second one is the
/// screen's to act on.
/// </summary>
public sealed class ListChoice
{
    readonly ScrollListController _list;
    readonly HardkeyCursorEntry _cursor;
    readonly Action<int> _show;

    /// <param name="screen">Gets the hand, which lies over all that was built before.</param>
    /// <param name="show">Told the value of each row that becomes the chosen one; -1 for an empty list.</param>
    public ListChoice(UiRect screen, ScrollListController list, Action<int> show) =>
        (_list, _cursor, _show) = (list, screen.Cursor(list), show);

    /// <summary>What a press on the chosen row tells; -1 for an empty list.</summary>
    public int Chosen { get; private set; } = -1;

    /// <summary>Builds the rows anew and chooses the first one.</summary>
    /// <param name="id">The tab, kind or character that the list is built for.</param>
    public void Fill(int id)
    {
        _list.CreateList(id);
        _list.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        Choose(ValueAt(0));
    }

    /// <summary>One frame of keys. They press rows, as taps do.</summary>
    public void KeyProc() => _cursor.RequestListProc();

    /// <param name="select">The select index that the screen has read; -1 for none.</param>
    public RowPress Press(int select)
    {
        // The cursor has followed every press on a row, so any other number comes from another button.
        if (select == -1 || select != ValueAt(_cursor.GetCursorNo()))
            return RowPress.None;
        if (select == Chosen)
            return RowPress.Again;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        Choose(select);
        return RowPress.Moved;
    }

    int ValueAt(int position) => _list.GetNode(position)?.Button.SelectIndex ?? -1;

    void Choose(int value)
    {
        Chosen = value;
        _show(value);
    }
}
