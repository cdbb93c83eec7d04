/*
 * Turns the chosen command into a screen, a question or the way into a game. StepMenu runs each
 * frame in TURN_MAIN and first lets StepOverlay serve whatever is open; only if nothing is does it
 * read a command. New, continued and loaded games all meet in Main_RequestChangeMap, which may
 * stop for the terms and otherwise starts the fade that Step in the other half of the class waits
 * for.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

// What the title's buttons do, and the screens and questions that they open.
public sealed partial class TitleScene
{
    internal const int CMD_KIND_CONTINUE = 1, CMD_KIND_NEW = 2, CMD_KIND_LOAD = 3, CMD_KIND_OPTION = 4, CMD_KIND_REVIEW = 30;
    internal const int QuitCommand = 5;

    /// <summary>Over the title's own canvases.</summary>
    const int OverlayOrder = 10;

    TitleMenu? _menu;
    ConsentWindow _consent = null!;
    NewsView m_brenk_news = null!;
    SaveUIController? m_save_ctrl;
    ConfigController? m_config_ctrl;
    /// <summary>
    /// Kept from the request until Left is raised, so that agreeing to the terms can repeat the
    /// same request.
    /// </summary>
    int m_cmd_select = -1;

    static SaveDataManager Save => SaveDataManager.Instance;

    static bool AutoSaveExists => Save.Slot_CheckExist(0, true);

    static void AskToQuit() =>
        MenuMessage.Ask(TITLE_APP_QUIT_TEXT_ID, TITLE_APP_QUIT_YES_ID, TITLE_APP_QUIT_NO_ID,
            static () => WayOut.Take(Engine.Current.Device.Quit), SysMes.eSceneType.Other);

    void StepMenu()
    {
        if (StepOverlay())
            return;
        // Cross is looked at first, and in a frame where it is pressed ReadCommand is not called.
        switch (GamePadController.PUSH_CROSS_ONE() ? QuitCommand : _menu!.ReadCommand())
        {
            // What is in memory may be a game that was left unsaved, or a slot whose start was declined.
            case CMD_KIND_CONTINUE when !AutoSaveExists:
                MenuMessage.Tell(SAVE_DIALOG_LOAD_TEXT_ID, SAVE_DIALOG_LOAD_BUTTON_ID);
                break;
            case CMD_KIND_CONTINUE:
                ContinueFrom(SaveDataManager.FILE_AUTO);
                break;
            case CMD_KIND_NEW when AutoSaveExists:
                MenuMessage.Ask(TITLE_NEW_CHECK_ID, TITLE_NEW_YES_BTN_ID, TITLE_NEW_NO_BTN_ID, StartNewGame, SysMes.eSceneType.Other);
                break;
            case CMD_KIND_NEW:
                StartNewGame();
                break;
            case CMD_KIND_LOAD:
                ShowMenu(false);
                m_save_ctrl = SaveUIController.Make(Object, OverlayOrder);
                m_save_ctrl.Initialize(isLoad: true, SaveUIController.BACK_FUNC_TYPE_NONE, CloseOverlay, Load);
                break;
            case CMD_KIND_OPTION:
                ShowMenu(false);
                m_config_ctrl = ConfigController.Make(Object, OverlayOrder);
                m_config_ctrl.Initialize(CloseSettings);
                break;
            case CMD_KIND_REVIEW:
                Review.RequestReview(flagOn: false);
                break;
            case QuitCommand:
                AskToQuit();
                break;
        }
    }

    /// <summary>What lies over the menu takes the whole frame.</summary>
    bool StepOverlay()
    {
        // The menu is hidden while either screen is open, so the two do not meet. With neither,
        // the terms go first, and messages are stepped only while the terms are closed.
        if (m_save_ctrl != null)
            m_save_ctrl.InputProc();
        else if (m_config_ctrl != null)
            m_config_ctrl.MainProc();
        else
            return _consent.Update_EulaProc() || MenuMessage.Step();
        return true;
    }

    void ShowMenu(bool shown)
    {
        _menu!.Shown = shown;
        if (shown)
            m_brenk_news.Show();
        else
            m_brenk_news.Hide();
    }

    void CloseOverlay()
    {
        // Serves both screens: the one that is not open is null and is skipped. Setting the fields
        // to null is what gives the frames back to the menu.
        m_save_ctrl?.Object.Destroy();
        m_config_ctrl?.Object.Destroy();
        (m_save_ctrl, m_config_ctrl) = (null, null);
        ShowMenu(true);
    }

    void CloseSettings()
    {
        // Must come before CloseOverlay, which clears the m_config_ctrl that SaveBeforeClosing
        // checks.
        SaveBeforeClosing();
        CloseOverlay();
    }

    /// <summary>Saves the settings while they are open: nothing else would write them before the game is left.</summary>
    public void SaveBeforeClosing()
    {
        if (m_config_ctrl != null && !Save.SaveLoadProc(isSave: true, SaveDataManager.FILE_SHARE))
            Toast.Show(GetLocaleText(SAVE_ERROR_ID));
    }

    void Load(int file)
    {
        // The list of slots goes first: while m_save_ctrl is set, StepOverlay would not step a
        // message about a file that could not be read.
        CloseOverlay();
        ContinueFrom(file);
    }

    void ContinueFrom(int file)
    {
        // A slot and the automatic save both go on as CMD_KIND_CONTINUE, so Left is told false for
        // either.
        if (Save.SaveLoadProc(isSave: false, file))
            Main_RequestChangeMap(CMD_KIND_CONTINUE, eulaCancel: false);
        else
            SaveDataManager.TellUnread(file);
    }

    void StartNewGame() => Main_RequestChangeMap(CMD_KIND_NEW, eulaCancel: false);

    /// <summary>
    /// With eulaCancel true the check of the terms is skipped. A new game, for example, stores 2
    /// and, if the terms are due, opens them and returns; a yes then calls this again with the
    /// stored 2 and true, and the fade starts. After a no the state is still TURN_MAIN, and the
    /// menu goes on.
    /// </summary>
    void Main_RequestChangeMap(int cmd, bool eulaCancel)
    {
        m_cmd_select = cmd;
        if (!eulaCancel && ConsentView.CheckUpCheck())
        {
            _consent.Eula_SetActive(true);
            return;
        }
        // Input stays off during the fade; Step turns it on again just before it raises Left.
        UIManager.Instance.SetEventSystemEnable(false);
        FadeManager.Instance.FadeOut(LOAD_FADE_OUT_TIME, null, Color.Black);
        Wait(LOAD_FADE_OUT_TIME, TURN_LOAD_FADE_OUT_WAIT);
    }
}
