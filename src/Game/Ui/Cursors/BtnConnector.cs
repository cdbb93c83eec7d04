using System.Numerics;
using static Fernway.Ui.BtnLinks;

namespace Fernway.Ui;

/// <summary>
/// Plays a screen by keys: directions move a cursor from button to button, Circle clicks the one under it. The screen steps it, and
/// reads the press as if it had been a tap.
/// </summary>
public sealed class BtnConnector : Component
{
    /// <summary>A layout may still settle when a screen opens, so the cursor looks where its button is for some frames.</summary>
    const int CURSOR_POS_UPDATE_COUNT = 5;

    const float BobWidth = 15;
    const float BobSpeed = 140;

    int m_cursor_p = -1;
    int _framesToFollow;
    eKeyDir m_key_dir_hold = eKeyDir.None;
    bool m_key_confirm;

    public BtnLinks Links { get; } = new();

    /// <summary>Points at the button from the left.</summary>
    public UiRect? Cursor { get; set; }

    /// <summary>The part of the cursor that moves to and fro.</summary>
    public UiRect? Hand { get; set; }

    /// <summary>Where the cursor starts unless asked otherwise.</summary>
    public int m_btn_init_id { get; set; }

    /// <summary>Without a game pad the cursor waits for the first key before it shows.</summary>
    public bool m_non_find_hk_cursor_hide { get; set; } = true;

    public int GetCursorP() => m_cursor_p;
    public UiRect? GetCursorRect() => Cursor;

    /// <summary>The way that the last step was asked to go.</summary>
    public eKeyDir GetKeyDir() => m_key_dir_hold;

    /// <summary>Whether the last step clicked by key.</summary>
    public bool GetKeyConfirm() => m_key_confirm;

    public void SetCursorEnable(bool _enable) => Cursor?.Object.Active = _enable;

    /// <summary>Starts anew, on a button of choice or (-1) on the usual one. Taps take the cursor along from now on.</summary>
    public void Initialize(int _overwrite_btn_p = -1)
    {
        for (var i = 0; i < Links.Count; i++)
        {
            var index = i;
            Links[i]?.Listener = () => MoveTo(Links.SearchCanUsedBtn(index, eKeyDir.None, true));
        }
        SetCursorEnable(!m_non_find_hk_cursor_hide || GamePadManager.Instance.m_hardkey_enable);
        var start = _overwrite_btn_p >= 0 ? _overwrite_btn_p : m_btn_init_id;
        var usable = Links.SearchCanUsedBtn(start, eKeyDir.None, true);
        MoveTo(usable >= 0 ? usable : start);
        _framesToFollow = CURSOR_POS_UPDATE_COUNT;
    }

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
        SetCursorEnable(true);
        MoveTo(target);
        AudioManager.Instance.SE_Play(Sound.CursorMove);
    }

    void MoveTo(int index)
    {
        m_cursor_p = index;
        PlaceCursor();
    }

    void PlaceCursor()
    {
        if (Cursor is not { } cursor || Links[m_cursor_p] is not { } button)
            return;
        Span<Vector2> corners = stackalloc Vector2[4];
        button.Object.Rect.WorldCorners(corners);
        cursor.Object.WorldPosition = new Vector3((corners[0] + corners[1]) / 2, cursor.Object.WorldPosition.Z);
    }

    protected override void LateStep()
    {
        if (_framesToFollow > 0)
        {
            _framesToFollow--;
            PlaceCursor();
        }
        if (Hand is { } hand)
            hand.AnchoredPosition = hand.AnchoredPosition with { X = Bob(Engine.Current.Time.Now) };
    }

    static float Bob(double now)
    {
        var way = (float)(now * BobSpeed % (BobWidth * 4));
        return BobWidth - MathF.Abs(way - BobWidth * 2);
    }
}
