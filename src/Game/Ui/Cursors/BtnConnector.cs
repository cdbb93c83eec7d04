using Fernway.Frame;
using Fernway.Script;
using static Fernway.Ui.BtnLinks;

namespace Fernway.Ui;

/// <summary>
/// Plays a screen by keys: directions move a cursor from button to button, Circle clicks the one under it. The screen steps it, and
/// reads the press as if it had been a tap.
/// </summary>
public sealed class BtnConnector : Component
{
    /// <summary>A hand that swings up and down points from above.</summary>
    public enum eCursorAnim { None, Pingpong_X, Pingpong_Y }

    int m_cursor_p = -1;
    eKeyDir m_key_dir_hold = eKeyDir.None;
    bool m_key_confirm;

    public BtnLinks Links { get; } = new();
    public required HandCursor Cursor { get; init; }
    public CursorRegister m_cursor { get; init; } = new();

    /// <summary>Where the cursor starts unless asked otherwise.</summary>
    public int m_btn_init_id { get; set; }

    public int GetCursorP() => m_cursor_p;

    /// <summary>The box of the button under the cursor.</summary>
    public UiRect? GetCursorRect() => Links[m_cursor_p]?.Object.Rect;

    /// <summary>The way that the last step was asked to go.</summary>
    public eKeyDir GetKeyDir() => m_key_dir_hold;

    /// <summary>Whether the last step clicked by the confirm key.</summary>
    public bool GetKeyConfirm() => m_key_confirm;

    /// <summary>True from a click on the button under the cursor until that button has told its press.</summary>
    public bool IsPressing => m_key_confirm || Links[m_cursor_p]?.Get<ButtonPressAnimation>()?.CheckNowAnimationProc() == true;

    public void SetCursorEnable(bool enable) => Cursor.Visible = enable;

    /// <summary>Starts anew, on a button of choice or (-1) on the usual one. Taps take the cursor along from now on.</summary>
    public void Initialize(int overwriteBtnP = -1)
    {
        for (var i = 0; i < Links.Count; i++)
        {
            var index = i;
            Links[i]?.Listener = () => CursorRefresh(index);
        }
        Cursor.Swing = m_cursor.m_anim_type;
        Cursor.Offset = m_cursor.m_add_pos_en is { } english && LocaleManager.Language == eLocaleLanguage.EN ? english : m_cursor.m_add_pos;
        Cursor.Restart(m_cursor.m_fad_show);
        Cursor.Visible &= m_cursor.m_start_show;
        CursorRefresh(overwriteBtnP >= 0 ? overwriteBtnP : m_btn_init_id);
    }

    /// <summary>Puts the cursor on a button, or on the nearest usable one, without sound or click.</summary>
    public void CursorRefresh(int index) =>
        MoveTo(Links.SearchCanUsedBtn(index, eKeyDir.None, true) is >= 0 and var usable ? usable : index);

    /// <summary>One frame of keys. A direction wins over Circle.</summary>
    public void KeyProc()
    {
        m_key_confirm = false;
        m_key_dir_hold =
            GamePadController.PUSH_UP() ? eKeyDir.Up
            : GamePadController.PUSH_DOWN() ? eKeyDir.Down
            : GamePadController.PUSH_LEFT() ? eKeyDir.Left
            : GamePadController.PUSH_RIGHT() ? eKeyDir.Right
            : eKeyDir.None;
        if (m_key_dir_hold == eKeyDir.None)
            m_key_confirm = m_cursor.m_key_confirm && GamePadController.PUSH_CIRCLE_ONE() && Click();
        else if (GetCursorRect()?.IsCovered() == true)
            m_key_dir_hold = eKeyDir.None;
        else
            Walk(m_key_dir_hold);
    }

    void Walk(eKeyDir dir)
    {
        var target = m_cursor_p >= 0 ? Links.SearchCanUsedBtn(m_cursor_p, dir, false) : Links.SearchCanUsedBtn(0, eKeyDir.None, true);
        var moves = target >= 0 && target != m_cursor_p;
        // Whoever takes to the keys sees where the hand stands, also where it has nowhere to go.
        if (moves || m_cursor.m_start_show)
            Cursor.Appear();
        if (!moves)
            return;
        MoveTo(target);
        AudioManager.Instance.SE_Play(m_cursor.m_se_no);
        if (m_cursor.m_move_confirm)
            Click();
    }

    bool Click()
    {
        if (GetCursorRect() is not { } button || button.IsCovered())
            return false;
        UIManager.RequestBtnClick(button.Object);
        return true;
    }

    void MoveTo(int index)
    {
        m_cursor_p = index;
        Cursor.Target = Links.GuideOf(index);
    }
}
