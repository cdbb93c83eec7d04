using static Fernway.Ui.BtnLinks;

namespace Fernway.Ui;

/// <summary>
/// Plays a screen by keys: directions move a cursor from button to button, Circle clicks the one under it. The screen steps it, and
/// reads the press as if it had been a tap.
/// </summary>
public sealed class BtnConnector : Component
{
    int m_cursor_p = -1;
    eKeyDir m_key_dir_hold = eKeyDir.None;
    bool m_key_confirm;

    public BtnLinks Links { get; } = new();
    public required HandCursor Cursor { get; init; }

    /// <summary>Where the cursor starts unless asked otherwise.</summary>
    public int m_btn_init_id { get; set; }

    public int GetCursorP() => m_cursor_p;

    /// <summary>The way that the last step was asked to go.</summary>
    public eKeyDir GetKeyDir() => m_key_dir_hold;

    /// <summary>Whether the last step clicked by key.</summary>
    public bool GetKeyConfirm() => m_key_confirm;

    public void SetCursorEnable(bool _enable) => Cursor.Visible = _enable;

    /// <summary>Starts anew, on a button of choice or (-1) on the usual one. Taps take the cursor along from now on.</summary>
    public void Initialize(int _overwrite_btn_p = -1)
    {
        for (var i = 0; i < Links.Count; i++)
        {
            var index = i;
            Links[i]?.Listener = () => MoveTo(Links.SearchCanUsedBtn(index, eKeyDir.None, true));
        }
        Cursor.Restart();
        var start = _overwrite_btn_p >= 0 ? _overwrite_btn_p : m_btn_init_id;
        var usable = Links.SearchCanUsedBtn(start, eKeyDir.None, true);
        MoveTo(usable >= 0 ? usable : start);
    }

    /// <summary>One frame of keys. A direction wins over Circle.</summary>
    public void KeyProc()
    {
        m_key_confirm = false;
        m_key_dir_hold =
            Links[m_cursor_p]?.Object.Rect.IsCovered() == true ? eKeyDir.None
            : GamePadController.PUSH_UP() ? eKeyDir.Up
            : GamePadController.PUSH_DOWN() ? eKeyDir.Down
            : GamePadController.PUSH_LEFT() ? eKeyDir.Left
            : GamePadController.PUSH_RIGHT() ? eKeyDir.Right
            : eKeyDir.None;
        if (m_key_dir_hold != eKeyDir.None)
            Step(m_key_dir_hold);
        else if (GamePadController.PUSH_CIRCLE_ONE() && Links[m_cursor_p] is { } button)
        {
            UIManager.RequestBtnClick(button.Object);
            m_key_confirm = true;
        }
    }

    void Step(eKeyDir dir)
    {
        var target = m_cursor_p >= 0 ? Links.SearchCanUsedBtn(m_cursor_p, dir, false) : Links.SearchCanUsedBtn(0, eKeyDir.None, true);
        if (target < 0 || target == m_cursor_p)
            return;
        Cursor.Appear();
        MoveTo(target);
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
    }

    void MoveTo(int index)
    {
        m_cursor_p = index;
        Cursor.Target = Links[index]?.Object.Rect;
    }
}
