/*
 * Offers the ways into the game as buttons and reports the choice through one callback, true for a
 * new game and false for a loaded one. The constructor builds the row and its cursor, and Alpha
 * lets the owner fade it in. Step, called once a frame, serves an open screen or message first and
 * reads the buttons only when there is none. The load and settings screens hide the menu while
 * they are open, and both return through CloseOverlay.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a player can do on the title, as a row of buttons below the picture.</summary>
sealed class TitleMenu
{
    const int CMD_KIND_CONTINUE = 1, CMD_KIND_NEW = 2, CMD_KIND_LOAD = 3, CMD_KIND_OPTION = 4, QuitButton = 5;

    /// <summary>Over the title's own screen.</summary>
    const int OverlayOrder = 10;

    readonly SceneObject _title;
    readonly CanvasGroup _group;
    readonly BtnConnector _cursor;
    readonly Action<bool> _play;
    /// <summary>
    /// Asked once, when the menu is made: it decides which buttons exist and whether a new game
    /// needs a question first.
    /// </summary>
    readonly bool _saved = SaveDataManager.Instance.Slot_CheckExist(0, true);
    SaveUIController? _load;
    ConfigController? _settings;

    /// <param name="play">Told true for a new game, false to go on with the one that is loaded.</param>
    public TitleMenu(SceneObject title, Action<bool> play)
    {
        (_title, _play) = (title, play);
        var screen = Kit.Screen(title, "Menu", 1, _ => { });
        _group = screen.Object.Get<CanvasGroup>()!;
        var row = screen.Box("btn_space").Fill();
        // The row is aligned to the middle of the lower edge, so it stays centred with five
        // buttons as well as with the three that are left without a save.
        row.Object.Add(new Line { Spacing = Kit.Gap * 4, Alignment = new(0.5f, 0), Padding = new(Kit.Margin) });
        List<ButtonController> buttons = [];
        if (_saved)
            AddButton(CMD_KIND_CONTINUE, TITLE_CONTINUE_ID);
        AddButton(CMD_KIND_NEW, TITLE_NEW_GAME_ID);
        if (_saved)
            AddButton(CMD_KIND_LOAD, TITLE_LOAD_GAME_ID);
        AddButton(CMD_KIND_OPTION, TITLE_CONFIG_ID);
        AddButton(QuitButton, TITLE_APP_QUIT_YES_ID);
        // The buttons keep their places from here on, so that they can sink when pressed.
        row.Object.Get<Line>()!.Arrange();
        row.Object.Get<Line>()!.Enabled = false;

        var notice = screen.Box("copy_right_back").DarkWindow();
        var text = notice.Box("text").Fill().Text(TITLE_COPY_RIGHT_ID, Kit.TextSmall, Kit.Paper);
        notice.Size = text.Measure(text.Text) + new System.Numerics.Vector2(50, 30);
        notice.Pin(1, 1).At(-Kit.Gap, -Kit.Gap);

        _cursor = screen.Cursor();
        // The cursor gets the buttons in the order they were added, which is also their order from
        // left to right. It needs them before Initialize.
        _cursor.Links.AddRow([.. buttons]);
        _cursor.Initialize();

        void AddButton(int command, int caption)
        {
            // The command given to the button is the number that GetButtonEvent returns in Step,
            // so the constants must differ from each other.
            var button = row.Box("button").Sized(300, Kit.ButtonHeight).Button(command);
            button.Caption(caption);
            buttons.Add(button);
        }
    }

    /// <summary>How far the menu has appeared. Only a menu that is all there can be used.</summary>
    public float Alpha
    {
        set
        {
            _group.Alpha = value;
            // At 0.99 the menu is nearly all visible and still cannot be pressed.
            _group.Interactable = value >= 1;
        }
    }

    /// <summary>
    /// The quit action is handed over as it is and runs only if the player says yes.
    /// </summary>
    public static void AskToQuit() =>
        MenuMessage.Ask(TITLE_APP_QUIT_TEXT_ID, TITLE_APP_QUIT_YES_ID, TITLE_APP_QUIT_NO_ID, Engine.Current.Device.Quit);

    public void Step()
    {
        // Must stay first: otherwise a cross meant for an open screen or message would also ask
        // about quitting.
        if (StepOverlay())
            return;
        if (GamePadController.PUSH_CROSS_ONE())
        {
            AskToQuit();
            return;
        }
        _cursor.KeyProc();
        switch (UIManager.Instance.GetButtonEvent(eButtonActionType.Select, false))
        {
            case CMD_KIND_CONTINUE:
                _play(false);
                break;
            // With a save the player is asked first, and _play runs only on a yes. Without one
            // this guard fails and the next case starts the game at once.
            case CMD_KIND_NEW when _saved:
                MenuMessage.Ask(TITLE_NEW_CHECK_ID, TITLE_NEW_YES_BTN_ID, TITLE_NEW_NO_BTN_ID, () => _play(true));
                break;
            case CMD_KIND_NEW:
                _play(true);
                break;
            case CMD_KIND_LOAD:
                // The menu is hidden but not destroyed, so CloseOverlay can bring back the same
                // buttons.
                _group.Object.Active = false;
                _load = SaveUIController.Make(_title, OverlayOrder);
                _load.Initialize(_is_load: true, SaveUIController.BACK_FUNC_TYPE_NONE, CloseOverlay, Load);
                break;
            case CMD_KIND_OPTION:
                _group.Object.Active = false;
                _settings = ConfigController.Make(_title, OverlayOrder);
                _settings.Initialize(CloseSettings);
                break;
            case QuitButton:
                AskToQuit();
                break;
        }
    }

    /// <summary>What lies over the menu takes the whole frame.</summary>
    bool StepOverlay()
    {
        // While a screen is open MenuMessage is not stepped here; a message has its turn only when
        // both fields are null.
        if (_load != null)
            _load.InputProc();
        else if (_settings != null)
            _settings.MainProc();
        else
            return MenuMessage.Step();
        return true;
    }

    void CloseOverlay()
    {
        // Either screen may be the open one; the other is null and is skipped. The fields must
        // become null, or StepOverlay would go on stepping a destroyed screen.
        _load?.Object.Destroy();
        _settings?.Object.Destroy();
        (_load, _settings) = (null, null);
        _group.Object.Active = true;
        // Clears what was pressed on the closed screen, so that the menu does not take it for a
        // command of its own.
        UIManager.Instance.ResetButtonData();
    }

    void CloseSettings()
    {
        CloseOverlay();
        // Nothing else would write them before the game is left.
        if (!SaveDataManager.Instance.SaveLoadProc(isSave: true, SaveDataManager.FILE_SHARE))
            Toast.Show(GetLocaleText(SAVE_ERROR_ID));
    }

    void Load(int file)
    {
        // The screen closes before the file is read, so that the menu is back and can step
        // messages if reading fails. In that case _play is not called and the player stays on the
        // title.
        CloseOverlay();
        if (SaveDataManager.Instance.SaveLoadProc(isSave: false, file))
            _play(false);
        else
            SaveDataManager.Instance.TellFault();
    }
}
