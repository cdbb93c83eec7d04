using System.Numerics;
using Fernway.Frame;
using static Fernway.Ui.GamePadManager;

namespace Fernway.Ui;

/// <param name="m_loop_enable">Past the last button of a free layout the cursor comes in from the other side.</param>
/// <param name="m_se_name">The sound of a direction key, -1 for none.</param>
public sealed record Hardkey_CursorSC(bool m_loop_enable = true, int m_se_name = -1);

/// <summary>
/// A key cursor that needs no links: it walks over the rows of a list, or over freely placed buttons by where they lie. Its steps answer
/// as <see cref="GetPushKey"/> does, or with <see cref="KeyConfirmed"/>.
/// </summary>
public sealed class HardkeyCursorEntry : Component
{
    GridConnector? _grid;
    Button[] m_btns = [];
    int m_cur_no = -1;

    /// <summary>Null for a cursor over free buttons.</summary>
    public ScrollListController? List { get; init; }
    public required HandCursor Cursor { get; init; }
    public Hardkey_CursorSC m_sc { get; init; } = new();

    GridConnector? Rows => List == null ? null : _grid ??= new GridConnector(List);

    /// <summary>The entry or button under the cursor, -1 for none.</summary>
    public int GetCursorNo() => Rows?.m_btn_p ?? m_cur_no;

    /// <summary>The free button under the cursor.</summary>
    public UiRect? GetBtnObj() => m_cur_no >= 0 && m_cur_no < m_btns.Length ? m_btns[m_cur_no].Object.Rect : null;

    /// <summary>Gives the cursor other free buttons, and starts on the first usable one. Taps take the cursor along.</summary>
    public void SetBtns(params IEnumerable<Component> buttons)
    {
        m_btns = [.. buttons.Select(button => button.Get<Button>()!)];
        foreach (var (index, button) in m_btns.Index())
            button.Listener = () => RequestRefresh(index);
        StartCursor(Math.Max(0, Array.FindIndex(m_btns, button => button is { Interactable: true, Object.Active: true })));
    }

    /// <summary>For a screen that opens, or a list that was filled anew.</summary>
    public void StartCursor(int index)
    {
        Cursor.Restart();
        RequestRefresh(index);
    }

    /// <summary>Puts the cursor on an entry or button, without sound or click.</summary>
    public void RequestRefresh(int index)
    {
        m_cur_no = index < m_btns.Length ? index : -1;
        Rows?.SearchBtnP(index);
    }

    /// <summary>One frame of keys in a list: a direction chooses another row, Circle presses the chosen one again.</summary>
    public int RequestListProc()
    {
        var dir = GetPushKey();
        if (Rows is not { } rows || dir == KeyNone && !GamePadController.PUSH_CIRCLE_ONE() || List!.Object.Rect.IsCovered())
            return KeyNone;
        if (dir == KeyNone)
            return rows.Press() ? KeyConfirmed : KeyNone;
        if (rows.MoveProc(dir))
            Cursor.Appear();
        AudioManager.Instance.SE_Play(m_sc.m_se_name);
        return dir;
    }

    /// <summary>One frame of keys over free buttons; the two designs are those of <see cref="NearPointSearchScript"/>.</summary>
    /// <param name="moveClick">A move clicks the button that it reaches.</param>
    public int RequestProc(bool moveClick = false, bool hDesign = false, bool vDesign = false)
    {
        var dir = GetPushKey();
        if (m_btns.Length == 0 || dir == KeyNone && !GamePadController.PUSH_CIRCLE_ONE() || GetBtnObj()?.IsCovered() == true)
            return KeyNone;
        if (dir == KeyNone)
            return Click() ? KeyConfirmed : KeyNone;
        var before = m_cur_no;
        m_cur_no = Search(dir, hDesign, vDesign);
        Cursor.Appear();
        AudioManager.Instance.SE_Play(m_sc.m_se_name);
        if (moveClick && m_cur_no != before)
            Click();
        return dir;
    }

    protected override void Created() => List?.Pressed += RequestRefresh;

    protected override void LateStep() => Cursor.Target = Rows is { } rows ? rows.Row : GetBtnObj();

    int Search(int dir, bool hDesign, bool vDesign)
    {
        Matrix3x2.Invert(Object.WorldPlace.Matrix, out var toScreen);
        var places = Array.ConvertAll(m_btns, button => button.TakesClicks ? PlaceOf(button.Object.Rect) : (Vector2?)null);
        var from = GetBtnObj() is { } current ? PlaceOf(current) : Object.Rect.Local.Center;
        return NearPointSearchScript.ButtonNearPoint(places, m_cur_no, from, dir, m_sc.m_loop_enable, hDesign, vDesign);

        Vector2 PlaceOf(UiRect box) => Vector2.Round(Vector2.Transform(box.WorldBounds.Center, toScreen));
    }

    bool Click()
    {
        if (GetBtnObj() is not { } button)
            return false;
        UIManager.RequestBtnClick(button.Object);
        return true;
    }
}
