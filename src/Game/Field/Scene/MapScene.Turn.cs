namespace Fernway.Field;

// What the player's keys and taps do on the field. Whatever is open over it takes them first.
public sealed partial class MapScene
{
    bool m_ui_proc_canceled;

    /// <summary>The windows that can open over this field.</summary>
    public List<IFieldDialog> Dialogs { get; } = [];

    /// <summary>One of them is open: scripts wait for its end.</summary>
    public bool DialogIsOpen => Dialogs.Exists(static dialog => dialog.CheckEnable());

    void Turn()
    {
        switch (m_turn_state)
        {
            case TURN_INIT:
                m_turn_state = TURN_MAIN;
                break;
            case TURN_MAIN:
                TurnMain();
                break;
        }
    }

    void TurnMain()
    {
        if (DialogIsOpen)
            return;
        if (MessageIsOpen())
        {
            m_ui_proc_canceled = true;
            return;
        }
        // The press that closed a message is none for the field.
        if (m_ui_proc_canceled)
        {
            m_ui_proc_canceled = false;
            UIManager.Instance.ResetButtonData();
            return;
        }
        Ui.KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        CharacterManager.Instance.MainPlayer_FrontCheck = pressed == eButtonUniqueType.Map_FrontCheck;
        _input.Move(_leader!);
    }

    /// <summary>Messages, choices and names of the story are asked by their scripts, all others from here.</summary>
    static bool MessageIsOpen()
    {
        var ui = UIManager.Instance;
        if (ui.Get<SysMesController>() is { IsOpen: true } message)
        {
            if (!message.m_evt_enable)
                message.InputProcess();
            return true;
        }
        return ui.Get<SelectController>() is { IsOpen: true } || ui.Get<InputFieldManager>()?.InputProc() == true;
    }
}
