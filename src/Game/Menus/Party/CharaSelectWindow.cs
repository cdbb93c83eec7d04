/*
 * Shows characters as a scrolling grid of faces, eight to a line, from which one is picked by
 * press or cursor. Fill throws away the old grid and builds a new one; _ids, the cells and the
 * cursor links all keep the order of the given characters, which lets Current turn a cursor
 * position into an id. A press carries the id itself, so the owner reads it without knowing the
 * position.
 */
using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The faces of characters to choose from. A press tells the character.</summary>
sealed class CharaSelectWindow
{
    const int COLUMN_COUNT = 8;
    const float CellWidth = 180, CellHeight = 124, SPACE = 15;

    readonly UiRect _content;
    readonly ScrollViewCustom _scroll;
    readonly BtnConnector _cursor;
    readonly List<SceneObject> _cells = [];
    int[] _ids = [];

    public CharaSelectWindow(UiRect window)
    {
        var view = window.Box("view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        _content = view.Box("content").Pin(0, 1);
        _scroll = view.Scroll(_content);
        _cursor = window.Cursor();
    }

    /// <summary>Whose face the cursor is on; -1 without any.</summary>
    public int Current => _cursor.GetCursorP() is >= 0 and var at && at < _ids.Length ? _ids[at] : -1;

    public void Fill(IEnumerable<int> characters)
    {
        // The old cells are destroyed at once, before new ones go into the same content box.
        _cells.ForEach(static cell => cell.DestroyNow());
        _cells.Clear();
        var buttons = new List<ButtonController>();
        _ids = [.. characters];
        foreach (var id in _ids)
        {
            var (line, column) = Math.DivRem(buttons.Count, COLUMN_COUNT);
            var cell = _content.Box("cell").Pin(0, 1).At(column * (CellWidth + SPACE), -line * (CellHeight + SPACE)).Sized(CellWidth, CellHeight);
            buttons.Add(cell.Row().Surface(id));
            _cells.Add(cell.Object);
            // This entry stands for emptying a place, so it has no character data and gets a
            // picture and caption of its own.
            var isNobody = id == Formation.Nobody;
            var picture = cell.Box("face").Pin(0.5f, 1).At(0, -8).Sized(72, 63).Object.Add<Image>();
            picture.Sprite = isNobody ? Skin.Current["back"] : Skin.Current[$"face_{id}"];
            cell.Box("name").Pin(0.5f, 0).At(0, 6).Sized(CellWidth, 40).Text(
                isNobody ? GetLocaleText(MENU_PARTY_HEADER_REMOVE_ID) : LoadDataManager.Instance.Chara_GetName(id, true), Kit.TextTiny);
        }
        // Rounds the lines up: 8 faces need one, 9 need two and a height of 278, and none give a
        // height of 0.
        _content.Size = new Vector2(COLUMN_COUNT * (CellWidth + SPACE), (buttons.Count + COLUMN_COUNT - 1) / COLUMN_COUNT * (CellHeight + SPACE));
        _scroll.ScrollTo(0);
        _scroll.SetVerticalScrollBarActive();
        // The links still point at the destroyed buttons and must be cleared before the new lines
        // are added.
        _cursor.Links.Clear();
        _cursor.Links.AddLines([.. buttons.Chunk(COLUMN_COUNT)]);
    }

    /// <summary>Gives the keys to the faces, or takes them away.</summary>
    public void SetCursorEnable(bool enable)
    {
        if (enable)
            _cursor.Initialize();
        else
            _cursor.SetCursorEnable(false);
    }

    public void KeyProc()
    {
        // The direction is asked for after the cursor has moved, so the view scrolls to the cell
        // it has reached. Only moves up or down scroll.
        _cursor.KeyProc();
        if (_cursor.GetKeyDir() is BtnLinks.eKeyDir.Up or BtnLinks.eKeyDir.Down && _cursor.Links[_cursor.GetCursorP()] is { } cell)
            _scroll.NodeShowPosMove_UseRect(cell.Object.Rect);
    }
}
