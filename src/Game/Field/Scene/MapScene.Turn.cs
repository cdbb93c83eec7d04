using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

// What the player's keys and taps do on the field. Whatever is open over it takes them first.
public sealed partial class MapScene
{
    bool m_ui_proc_canceled;
    bool _backKeyHeld, _backKeyPressed;

    /// <summary>The windows that can open over this field.</summary>
    public List<IFieldDialog> Dialogs { get; } = [];

    /// <summary>One of them is open: scripts wait for its end.</summary>
    public bool DialogIsOpen => Dialogs.Exists(static dialog => dialog.CheckEnable());

    /// <summary>Somebody has other jobs for the heroes.</summary>
    public event Action? JobsOpened;

    public void OpenJobs() => JobsOpened?.Invoke();

    /// <summary>Somebody shows what he has to sell: the shop's id.</summary>
    public event Action<int>? ShopOpened;

    public void OpenShop(int id) => ShopOpened?.Invoke(id);

    /// <summary>A script offers to save; it says what the way back does.</summary>
    public event Action<int>? SavesWanted;

    public void OpenSaves(int backKind) => SavesWanted?.Invoke(backKind);

    /// <summary>A script lets the player arrange a kept formation, or with -1 the party itself.</summary>
    public event Action<int>? PartyWanted;

    public void ArrangeParty(int formation) => PartyWanted?.Invoke(formation);

    /// <summary>The player wants to see the whole map.</summary>
    public event Action? MapWanted;

    /// <summary>The player wants to look after his party.</summary>
    public event Action? MenuWanted;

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
        if (Riding.IsChanging || Riding.InputProc())
            return;
        if (_backKeyPressed)
        {
            AskForTitle();
            return;
        }
        Ui.KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        var wanted = pressed switch
        {
            eButtonUniqueType.Map_Minimap => MapWanted,
            eButtonUniqueType.Map_GotoMenu => MenuWanted,
            _ => null,
        };
        if (wanted != null)
        {
            CharacterManager.Instance.Player_Stop();
            wanted();
            return;
        }
        CharacterManager.Instance.MainPlayer_FrontCheck = pressed == eButtonUniqueType.Map_FrontCheck;
        _input.Move(_leader!);
    }

    /// <summary>A key that closed something is still held in the next frame: only a new press counts.</summary>
    void ReadBackKey()
    {
        var held = GamePadController.GetNowKey_Android_Back();
        (_backKeyPressed, _backKeyHeld) = (held && !_backKeyHeld, held);
    }

    void AskForTitle()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CANCEL);
        UIManager.Instance.m_sysmes_ctrl.Register(new SysMes(GetLocaleText(CONFIG_TITLE_BACK_TEXT_ID))
        {
            Scene = SysMes.eSceneType.Field,
            YesText = GetLocaleText(CONFIG_TITLE_BACK_YES_ID),
            Yes = () =>
            {
                FadeManager.Instance.FadeOut(0, _color: Color.Black);
                SaveDataManager.Instance.Auto_All(true, true);
                RequestChangeTitleScene();
            },
            NoText = GetLocaleText(CONFIG_TITLE_BACK_NO_ID),
            FadeCancel = true,
            WaitCancel = true,
            UseBackFilter = true,
            UseBackBtn = true,
            StartsOnNo = true,
        });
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
