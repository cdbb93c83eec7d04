using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// A grid of faces from which the player picks a character. A press only moves the choice; the screen around the grid acts on a second
/// press (<see cref="m_chara_select_same_check"/>) or on a confirm button of its own, to which the confirm key belongs.
/// </summary>
public sealed class CharaSelectWindow
{
    public const int PROC_TYPE_ALL = 0, PROC_TYPE_EQUIP = 1, PROC_TYPE_FIRST_SKIP = 2;

    /// <summary>The answer of the special button, which takes a member out of the party.</summary>
    public const int SP_INDEX = 999;

    public const int COLUMN_COUNT = 8;
    const int SKIP_LENGTH = 5;
    const float SPACE_X = 15, SPACE_Y = 15;

    /// <summary>Room around the cells for the frame of the chosen one, and at the right for the scroll bar.</summary>
    const float Rim = 8, BarRoom = 28;

    readonly UiRect _content, _guide, m_start_guide;
    readonly ScrollViewCustom _scroll;
    readonly BtnConnector m_hk;

    /// <summary>In the order of the cursor's buttons: the special button, then one cell for each list entry.</summary>
    readonly FaceCell[] _cells = new FaceCell[LoadDataManager.CHARA_MAX + 1];
    readonly List<UiRect> _sockets = [];

    readonly int[] m_skip_character_index = new int[SKIP_LENGTH], m_chara_entry_ids = new int[LoadDataManager.CHARA_MAX];
    int m_proc_type = -1, m_equip_type = -1, m_chara_entry_count, m_chara_select_index = -1;
    bool m_only_entry_view = true, m_use_sp_rect, m_need_update = true, m_prev_cursor_enable;

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <param name="box">Has its size already. Eight cells share its width; rows that do not fit are scrolled.</param>
    public CharaSelectWindow(UiRect box)
    {
        var view = box.Box("view").Fill();
        _content = view.Box("content").Pin(0, 1);
        _scroll = view.Scroll(_content);
        m_start_guide = _content.Box("start_guide").Pin(0, 1).At(Rim, -Rim);
        var cell = new Vector2(MathF.Floor((view.Size.X - 2 * Rim - BarRoom + SPACE_X) / COLUMN_COUNT) - SPACE_X, FaceCell.Height);
        for (var place = 0; place < (int)((view.Size.Y + SPACE_Y) / (cell.Y + SPACE_Y)) * COLUMN_COUNT; place++)
            _sockets.Add(Place(_content.Box("socket").Sized(cell.X, cell.Y).Fill(Kit.Vacant), place));
        for (var i = 0; i < _cells.Length; i++)
            _cells[i] = new FaceCell(_content.Box("cell").Pin(0, 1).Sized(cell.X, cell.Y), i == 0 ? SP_INDEX : i - 1);
        _guide = _content.Box("guide").Highlight();
        m_hk = box.Cursor(new CursorRegister { m_move_confirm = true, m_key_confirm = false, m_se_no = -1 });
        foreach (var each in _cells)
            m_hk.Links.Add(each.Button, guide: each.HandPlace);
    }

    /// <summary>The height of a box that shows so many rows.</summary>
    public static float HeightOf(int rows) => rows * (FaceCell.Height + SPACE_Y) - SPACE_Y + 2 * Rim;

    /// <summary>The chosen cell was pressed again in this frame.</summary>
    public bool m_chara_select_same_check { get; private set; }

    /// <summary>The interface text that marks a character's cell, or -1; and whether the cell is pale.</summary>
    public Func<int, (int Text, bool Pale)>? Mark { get; init; }

    /// <param name="onlyEntryView">Leaves out the characters that are not active.</param>
    public void Initialize(int procType, bool onlyEntryView)
    {
        (m_proc_type, m_only_entry_view, m_equip_type, m_use_sp_rect) = (procType, onlyEntryView, -1, false);
        ResetSkipCharacterIndex();
        m_need_update = m_prev_cursor_enable = true;
    }

    public void SetProcType(int procType) => Change(ref m_proc_type, procType);
    public void SetEquipType(int equipType) => Change(ref m_equip_type, equipType);
    public void SetSpIconEnable(bool enable) => Change(ref m_use_sp_rect, enable);

    /// <summary>Leaves a character out of the list. A sixth one takes the place of the first.</summary>
    public void SetSkipCharacterIndex(int character)
    {
        if (character != -1 && !m_skip_character_index.Contains(character))
            Change(ref m_skip_character_index[Math.Max(0, Array.IndexOf(m_skip_character_index, -1))], character);
    }

    public void ResetSkipCharacterIndex()
    {
        for (var i = 0; i < SKIP_LENGTH; i++)
            Change(ref m_skip_character_index[i], -1);
    }

    /// <summary>Brings the grid up to date. Without a change of the listing, the choice stays where it was.</summary>
    public void SetEnable(bool enable)
    {
        if (enable && m_need_update)
            UpdateUI();
        else if (enable)
            SetCursorEnable(m_prev_cursor_enable);
    }

    /// <summary>Shows or hides the hand and the frame around the chosen cell.</summary>
    public void SetCursorEnable(bool enable)
    {
        _guide.Object.Active = enable;
        if (enable)
            m_hk.Initialize(CursorButton);
        else
            m_hk.SetCursorEnable(false);
    }

    /// <summary>One frame. The press stays in the latch for the screen around the grid.</summary>
    /// <param name="confirm">The cursor of the screen's confirm button. While that is pressed, no key moves the choice.</param>
    public void InputProc(BtnConnector confirm)
    {
        confirm.KeyProc();
        if (!confirm.IsPressing)
            m_hk.KeyProc();
        m_chara_select_same_check = false;
        var pressed = UIManager.Instance.GetButtonEvent(eButtonActionType.Select, true);
        if (pressed != SP_INDEX && (pressed < 0 || pressed >= m_chara_entry_count))
            return;
        m_chara_select_same_check = pressed == m_chara_select_index;
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(!m_chara_select_same_check));
        Choose(pressed);
    }

    /// <summary>The chosen character, <see cref="SP_INDEX"/> for the special button, or -1 in an empty grid.</summary>
    public int GetSelectIndex() => m_chara_select_index is -1 or SP_INDEX ? m_chara_select_index : m_chara_entry_ids[m_chara_select_index];

    /// <summary>Lists the characters anew and chooses the first cell.</summary>
    public void UpdateUI()
    {
        m_chara_entry_count = m_proc_type switch
        {
            PROC_TYPE_ALL or PROC_TYPE_FIRST_SKIP => Save.Chara_GetEntryAllIDs(m_chara_entry_ids, m_only_entry_view),
            PROC_TYPE_EQUIP => Save.Chara_GetCanEquipAllIDs(m_chara_entry_ids, m_equip_type),
            _ => 0,
        };
        List<int> shown = [];
        for (var button = 0; button < _cells.Length; button++)
        {
            m_hk.Links.Link(button);
            if (ShowCell(button))
            {
                Place(_cells[button].Box, shown.Count);
                shown.Add(button);
            }
        }
        for (var place = 0; place < shown.Count; place++)
        {
            var (up, down, left, right) = Neighbours(place, shown.Count);
            m_hk.Links.Link(shown[place], shown[up], shown[down], shown[left], shown[right]);
        }
        for (var place = 0; place < _sockets.Count; place++)
            _sockets[place].Object.Active = place >= shown.Count;
        _content.Size = new Vector2(_scroll.ViewSize.X, HeightOf((shown.Count + COLUMN_COUNT - 1) / COLUMN_COUNT));
        _scroll.ScrollTo(0);
        _scroll.SetVerticalScrollBarActive();

        (m_need_update, m_chara_select_same_check, m_prev_cursor_enable) = (false, false, shown.Count > 0);
        Choose(shown.Count > 0 ? _cells[shown[0]].Button.SelectIndex : -1);
        SetCursorEnable(m_prev_cursor_enable);
    }

    /// <summary>Where the keys lead from a place of the grid: columns are rings, and left and right run through the whole list.</summary>
    internal static (int Up, int Down, int Left, int Right) Neighbours(int place, int count)
    {
        var column = place % COLUMN_COUNT;
        var lowest = column + (count - 1 - column) / COLUMN_COUNT * COLUMN_COUNT;
        return (place == column ? lowest : place - COLUMN_COUNT, place == lowest ? column : place + COLUMN_COUNT,
            (place + count - 1) % count, (place + 1) % count);
    }

    int CursorButton => m_chara_select_index == SP_INDEX ? 0 : m_chara_select_index + 1;

    bool ShowCell(int button)
    {
        var (cell, entry) = (_cells[button], button - 1);
        var shown = cell.Box.Object.Active = button == 0 ? m_use_sp_rect : entry < m_chara_entry_count
            && !(m_proc_type == PROC_TYPE_FIRST_SKIP && m_skip_character_index.Contains(m_chara_entry_ids[entry]));
        if (shown && button == 0)
            cell.ShowSign("remove", GetLocaleText(MENU_PARTY_HEADER_REMOVE_ID));
        else if (shown)
            cell.ShowCharacter(m_chara_entry_ids[entry], Mark?.Invoke(m_chara_entry_ids[entry]) ?? (-1, false));
        return shown;
    }

    void Choose(int index)
    {
        m_chara_select_index = index;
        var cell = _cells[CursorButton].Box;
        _guide.LieAround(cell);
        var top = -cell.AnchoredPosition.Y;
        _scroll.Show(top - Rim, top + FaceCell.Height + Rim);
    }

    UiRect Place(UiRect box, int place)
    {
        var (start, space) = (m_start_guide.Object.WorldPosition, new Vector2(SPACE_X, SPACE_Y));
        UtilLayout.DoGridLayout(box.Pin(0, 1), place, start, space, UtilLayout.eAxis.Horizontal, COLUMN_COUNT);
        return box;
    }

    void Change<T>(ref T setting, T value) where T : IEquatable<T>
    {
        m_need_update |= !setting.Equals(value);
        setting = value;
    }
}
