using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>
/// Tells the screens which buttons were pressed. A screen needs no click handlers: it asks in its own step, and keys reach it the
/// same way, because they click the button they stand for.
/// </summary>
public sealed partial class UIManager : ManagerSingleton<UIManager>
{
    long _tabFrame = long.MinValue / 2;

    /// <summary>The buttons whose presses wait in the latch, one for each kind.</summary>
    ButtonController? _yesNoBy, _selectBy, _uniqueBy;

    /// <summary>The group that belongs to the waiting index, whatever was pressed after it.</summary>
    int _selectGroup;

    public sButtonData m_btns = new();

    /// <summary>Gives a button what it writes when pressed. One without a valid index or id stays silent for good.</summary>
    public void EntryButtonEvent(ButtonController btn)
    {
        if (btn.ActionType is eButtonActionType.Select or eButtonActionType.List && btn.SelectIndex < 0
            || btn.ActionType == eButtonActionType.Unique && btn.UniqueType == eButtonUniqueType.None)
            btn.ActionType = eButtonActionType.Default;
        Action? write = btn.ActionType switch
        {
            eButtonActionType.Yes => () => (m_btns.InputYesNo, m_btns.InputResultYesNo, _yesNoBy) = (true, true, btn),
            eButtonActionType.No => () => (m_btns.InputYesNo, m_btns.InputResultYesNo, _yesNoBy) = (true, false, btn),
            eButtonActionType.Select or eButtonActionType.List => () =>
                (m_btns.InputSelect, m_btns.SelectIndex, _selectGroup, _selectBy) = (true, btn.SelectIndex, btn.GroupIndex, btn),
            eButtonActionType.Unique => () => (m_btns.InputUnique, m_btns.UniqueType, _uniqueBy) = (true, btn.UniqueType, btn),
            _ => null,
        };
        if (write != null)
            btn.SetButtonEvent(() =>
            {
                m_btns.GroupIndex = btn.GroupIndex;
                write();
            });
    }

    /// <summary>
    /// The press of one kind that is waiting: 1 for Yes or No, the index, or the id; -1 without one. Reading takes it away, unless
    /// <paramref name="clearCancel"/>. Yes and No wait in one place, so asking for one throws away the other.
    /// </summary>
    public int GetButtonEvent(eButtonActionType action, bool clearCancel)
    {
        var pressed = action switch
        {
            eButtonActionType.Yes when m_btns is { InputYesNo: true, InputResultYesNo: true } => 1,
            eButtonActionType.No when m_btns is { InputYesNo: true, InputResultYesNo: false } => 1,
            eButtonActionType.Select or eButtonActionType.List when m_btns.InputSelect => m_btns.SelectIndex,
            eButtonActionType.Unique when m_btns.InputUnique => (int)m_btns.UniqueType,
            _ => -1,
        };
        if (!clearCancel)
            Forget(action);
        return pressed;
    }

    /// <summary>Reads index, id and group in one go and forgets everything else.</summary>
    public void GetButtonEventAll(out int select, out eButtonUniqueType unique, out int group)
    {
        select = GetButtonEvent(eButtonActionType.Select, true);
        unique = (eButtonUniqueType)GetButtonEvent(eButtonActionType.Unique, true);
        group = GetButtonGroup();
        ResetButtonData();
    }

    /// <summary>The group of the waiting index; without one, that of the button that wrote last.</summary>
    public int GetButtonGroup() => m_btns.InputSelect ? _selectGroup : m_btns.GroupIndex;

    /// <summary>Takes a button's unread press out of the latch.</summary>
    internal void Withdraw(ButtonController button)
    {
        m_btns.InputYesNo &= button != _yesNoBy;
        m_btns.InputSelect &= button != _selectBy;
        m_btns.InputUnique &= button != _uniqueBy;
    }

    public void ResetButtonData() => m_btns = new sButtonData();

    /// <summary>How many windows have come up so far.</summary>
    public int WindowsShown { get; private set; }

    /// <summary>A window has come up. Presses that were meant for what lies behind it are over.</summary>
    internal void WindowShown()
    {
        WindowsShown++;
        ResetButtonData();
    }

    /// <summary>Presses a button from code, within this call: what a key that stands for it does.</summary>
    public static void RequestBtnClick(SceneObject target) => Pointer.Click(target);

    /// <summary>Off, no tap reaches a button. Either way, all presses that wait are forgotten.</summary>
    public void SetEventSystemEnable(bool enable)
    {
        Engine.Current.Ui.Pointer.Enabled = enable;
        ResetButtonData();
    }

    public bool GetEventSystemEnable() => Engine.Current.Ui.Pointer.Enabled;

    /// <summary>No button stays selected after its press, and a text field loses the keyboard.</summary>
    public static void ClearSelectedObject() => Engine.Current.Ui.Pointer.Selected = null;

    /// <summary>One tab of the whole game in so many frames.</summary>
    internal bool MayChangeTab(int frames)
    {
        var now = Engine.Current.Time.Frame;
        if (now - _tabFrame < frames)
            return false;
        _tabFrame = now;
        return true;
    }

    void Forget(eButtonActionType action)
    {
        if (action is eButtonActionType.Yes or eButtonActionType.No)
            m_btns.InputYesNo = false;
        else if (action is eButtonActionType.Select or eButtonActionType.List)
            m_btns.InputSelect = false;
        else if (action == eButtonActionType.Unique)
            m_btns.InputUnique = false;
    }
}
