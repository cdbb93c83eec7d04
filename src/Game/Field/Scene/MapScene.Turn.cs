using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

// The turn states, and what the player's keys and taps do on the field. An open window takes them first.
public sealed partial class MapScene
{
    bool m_ui_proc_canceled;
    bool _backKeyHeld, _backKeyPressed;

    void Turn()
    {
        switch (m_turn_state)
        {
            case TURN_INIT: m_turn_state = TURN_MAIN; break;
            case TURN_MAIN: TurnMain(); break;
            case TURN_MENU_INIT: Menu_Initialize(); break;
            case TURN_MENU: Menu_Proc(); break;
            case TURN_MENU_FINISH_PREV: Menu_FinishPrev(); break;
            case TURN_MENU_FINISH_FAD_WAIT: Menu_FinishFadWait(); break;
            case TURN_BTL_INIT: Btl_Proc_Init(); break;
            case TURN_BTL: Btl_Proc(); break;
        }
    }

    void TurnMain()
    {
        if (WindowIsOpen)
        {
            _input.Rest();
            return;
        }
        // The press that closed a window is none for the field.
        if (m_ui_proc_canceled)
        {
            m_ui_proc_canceled = false;
            UIManager.Instance.ResetButtonData();
            return;
        }
        // On a vehicle the back key means "get off".
        if (_backKeyPressed && !SaveDataManager.Instance.User_GetRiderEnable())
        {
            AskForTitle();
            return;
        }
        Ui.KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (Riding.Rider_InputProc(pressed))
            return;
        if (pressed is eButtonUniqueType.Map_GotoMenu or eButtonUniqueType.Map_Minimap)
            CharacterManager.Instance.Player_Stop();
        if (pressed == eButtonUniqueType.Map_GotoMenu)
            m_turn_state = TURN_MENU_INIT;
        else if (pressed == eButtonUniqueType.Map_Minimap)
            MapWanted?.Invoke();
        else
            _input.Move_PlayerMove(_leader!, frontCheck: pressed == eButtonUniqueType.Map_FrontCheck);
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
        UIManager.Instance.SysMes_Register(new SysMes(GetLocaleText(CONFIG_TITLE_BACK_TEXT_ID))
        {
            Scene = SysMes.eSceneType.Field,
            YesText = GetLocaleText(CONFIG_TITLE_BACK_YES_ID),
            Yes = () =>
            {
                SaveDataManager.Instance.Auto_All(true, true);
                RequestChangeTitleScene(coveredAtOnce: true);
            },
            NoText = GetLocaleText(CONFIG_TITLE_BACK_NO_ID),
            FadeCancel = true,
            WaitCancel = true,
            UseBackFilter = true,
            UseBackBtn = true,
            StartsOnNo = true,
        });
    }
}
