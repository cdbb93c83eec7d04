/*
 * Drives the party editor as a state machine that the host steps with MainProc. Make builds the
 * screen, and Initialize has to run before the first step, because it creates the formation that
 * the steps read. A frame goes to a running panel switch, else to a message, the status view or
 * the skill view, else to the member panel, the swap window or the reserve. A change runs from
 * StepReserve through Confirm, in some cases by way of the swap window, to ApplyChange, which
 * redraws and switches back. m_edit_sel_index and m_backup_sel_index carry the place and the
 * choice between these steps.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Menus.Formation;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Menus;

/// <summary>
/// The party editor, a page of the menu and a screen that scripts open. The player selects a place on the member panel, presses it again
/// to reach the reserve, and confirms there who is to stand at that place. <see cref="Formation"/> has the rules.
/// </summary>
public sealed class PartyUIController : Component
{
    /// <summary>The text of each DIALOG_KIND_.</summary>
    static readonly int[] DialogTexts =
    [
        MENU_PARTY_CHECK_TEXT_NOT_EDIT_ID, MENU_PARTY_CHECK_TEXT_NOT_RELEASE_ONE_ID, MENU_PARTY_DIALOG_CONFIRM_ID,
        MENU_PARTY_DIALOG_NEED_ONE_CHARA_ID, MENU_PARTY_CHECK_TEXT_NOT_RELEASE_ID_ID,
    ];

    readonly MemberCard[] m_edit_charas = new MemberCard[PARTY_MAX];
    CharaSelectWindow m_backup_sel_ctrl = null!;
    SkillUIController m_skill_ctrl = null!;
    PartyStatusView _statusView = null!;
    MonsterSwapWindow _swapWindow = null!;
    PartyPanels _panels = null!;
    BtnConnector m_hk_edit = null!, m_hk_ok = null!;
    ButtonController _back = null!, _statusButton = null!, _skillButton = null!, _confirmButton = null!;
    ImageSelectAnimation _guide = null!;
    Image _filter = null!;

    /// <summary>The panels with their buttons, which make way for the status view and the skill view.</summary>
    SceneObject _main = null!;

    Formation _formation = null!;
    bool m_use_proc_end_dialog;
    Action? m_data_change_callback, m_proc_end_callback;

    /// <summary>The selected place.</summary>
    int m_edit_sel_index;

    /// <summary>The character that is chosen in the reserve, or <see cref="Nobody"/>.</summary>
    int m_backup_sel_index;

    /// <summary>The characters that the reserve leaves out as it is listed now; null while it lists all characters.</summary>
    (int Occupant, int Leader)? _skipped;

    public static PartyUIController Make(SceneObject host, int order)
    {
        // Kit.Screen has to run the callback before it returns, as party is set only in there.
        PartyUIController party = null!;
        Kit.Screen(host, "Party", order, screen => (party = screen.Object.Add<PartyUIController>()).Build(screen));
        return party;
    }

    /// <summary>Sets the editor up, also anew while it stands.</summary>
    /// <param name="editIndex">A kept formation, or -1 for the party itself.</param>
    /// <param name="useProcEndDialog">Asks before it ends.</param>
    /// <param name="procEnd">Runs when the player is done; the host then takes the editor away.</param>
    /// <param name="filterHide">Leaves what lies behind as bright as it is.</param>
    public void Initialize(int editIndex, bool useProcEndDialog, Action? dataChange, Action procEnd, bool filterHide)
    {
        (_formation, m_use_proc_end_dialog) = (new Formation(editIndex), useProcEndDialog);
        (m_data_change_callback, m_proc_end_callback) = (dataChange, procEnd);
        _formation.Align();
        _filter.Color = filterHide ? Color.Clear : Kit.Shade;
        _main.Active = true;
        _statusView.Close();
        _swapWindow.Close();
        // OpenView hides _main. This callback brings it back after the skill view; for the status
        // view StepStatusView does so.
        m_skill_ctrl.Initialize(() => _main.Active = true, backFilterEnable: false);
        _panels.Reset();
        // Centres the shown cards: with four places they stand at -1.5, -0.5, 0.5 and 1.5 pitches.
        // Cards from Places on are hidden.
        for (var place = 0; place < PARTY_MAX; place++)
            m_edit_charas[place].Box.At((place - (Places - 1) / 2f) * MemberCard.Pitch, -4).Object.Active = place < Places;
        ShowFormation();
        _guide.JumpTo(m_edit_sel_index = 0);
        GiveInputToMembers();
    }

    /// <summary>One frame. The host calls it as long as the editor is shown.</summary>
    public void MainProc()
    {
        // A switch shuts out all input until it is through. The three calls in the next condition
        // return true when they took the frame, and the first that does so ends it, so a message
        // goes before the views.
        if (_panels.m_switch_proc)
            StepSwitch();
        else if (MenuMessage.Step() || StepStatusView() || m_skill_ctrl.InputProc())
            return;
        else if (_panels.m_edit_proc)
            StepMembers();
        else if (_swapWindow.m_monster_proc)
            StepSwap();
        else
            StepReserve();
    }

    /// <summary>
    /// The character at the selected place, or -1 if it is empty. It is read from the formation
    /// each time, so it differs once SelectPlace or ApplyChange has run.
    /// </summary>
    int Occupant => _formation[m_edit_sel_index];

    void Build(UiRect screen)
    {
        _filter = screen.Box("back_filter_non_btn").Fill().Fill(Kit.Shade).Cover().Object.Get<Image>()!;
        var main = screen.Box("panel_main").Fill();
        var rows = SaveDataManager.Instance.Chara_GetEntryCount() > CharaSelectWindow.COLUMN_COUNT ? 2 : 1;
        _panels = new PartyPanels(main, rows);
        for (var place = 0; place < PARTY_MAX; place++)
            m_edit_charas[place] = new MemberCard(_panels.Members.Box($"chara_{place + 1}").Pin(0.5f, 1), place);
        _guide = _panels.Members.Box("guide").Marker([.. m_edit_charas.Select(static card => card.Box)]);
        // PressPlace plays the sound, since that depends on whether the place was already
        // selected.
        m_hk_edit = _panels.Members.Cursor(new CursorRegister { m_move_confirm = true, m_se_no = -1 });
        for (var place = 0; place < PARTY_MAX; place++)
        {
            m_hk_edit.Links.Add(m_edit_charas[place].Button, guide: m_edit_charas[place].HandPlace);
            // The buttons are added in the order of the places, so an index in Links is a place.
            // Left and right wrap round; PARTY_MAX is added first because the remainder of -1
            // would stay negative.
            m_hk_edit.Links.Link(place, left: (place + PARTY_MAX - 1) % PARTY_MAX, right: (place + 1) % PARTY_MAX);
        }
        var grid = _panels.Reserve.Box("grid").Pin(1, 1).At(0, 6).Sized(_panels.Reserve.Size.X - 12, CharaSelectWindow.HeightOf(rows));
        m_backup_sel_ctrl = new CharaSelectWindow(grid) { Mark = MarkOf };

        var others = _panels.Others;
        _back = others.Header(GetLocaleText(MENU_PARTY_BAND_ID)).Back;
        _statusButton = others.FootButton(Menu_Char_Change, MENU_PARTY_STATUS_BUTTON_ID, 0, 3);
        _skillButton = others.FootButton(Menu_Char_Skill, MENU_CHARA_SKILL_BUTTON_ID, 1, 3);
        _confirmButton = others.FootButton(Menu_Top_Party, MENU_CHARA_CHANGE_CHARA_OK_ID, 2, 3);
        m_hk_ok = others.ConfirmKey(_confirmButton);
        _main = main.Object;

        _swapWindow = new MonsterSwapWindow(screen);
        _statusView = new PartyStatusView(screen);
        m_skill_ctrl = new SkillUIController(screen);
    }

    (int, bool) MarkOf(int character) => !_formation.IsAvailable(character) ? (MENU_PARTY_HEADER_DISABLE_ID, true)
        : (_formation.Holds(character) ? MENU_PARTY_HEADER_PARTY_ID : -1, false);

    /// <summary>Draws the places, and lists all characters in the reserve until it is opened for one of them.</summary>
    void ShowFormation()
    {
        for (var place = 0; place < PARTY_MAX; place++)
            m_edit_charas[place].Show(_formation[place]);
        // Makes the next GiveInputToReserve filter the list anew, even for the same occupant and
        // leader.
        _skipped = null;
        m_backup_sel_ctrl.Initialize(CharaSelectWindow.PROC_TYPE_FIRST_SKIP, onlyEntryView: false);
        m_backup_sel_ctrl.SetEnable(true);
        m_backup_sel_ctrl.SetCursorEnable(false);
    }

    void SelectPlace(int place)
    {
        m_edit_sel_index = place;
        _guide.RequestMove(place);
        SetViewButtons(Occupant != -1);
    }

    void SetViewButtons(bool usable)
    {
        _statusButton.SetUsable(usable);
        _skillButton.SetUsable(usable);
    }

    /// <summary>
    /// The view buttons and the member cursor stay off until StepSwitch sees the end of the switch
    /// and hands the input to the panel that was switched to.
    /// </summary>
    void StartSwitch(bool toReserve)
    {
        SetViewButtons(false);
        m_hk_edit.SetCursorEnable(false);
        _panels.Switch(toReserve);
    }

    void StepSwitch()
    {
        if (!_panels.SwitchProc())
            return;
        if (_panels.m_edit_proc)
            GiveInputToMembers();
        else
            GiveInputToReserve();
    }

    void GiveInputToMembers()
    {
        m_backup_sel_ctrl.SetCursorEnable(false);
        _confirmButton.SetUsable(false);
        SetViewButtons(Occupant != -1);
        m_hk_edit.Initialize(m_edit_sel_index);
    }

    /// <summary>The reserve keeps its choice when it is opened again for the same character.</summary>
    void GiveInputToReserve()
    {
        // With occupant 3 and leader 0, going back and opening the same place compares (3, 0) with
        // (3, 0) and leaves the list alone. Null differs from every pair. Empty places share the
        // occupant -1, so with the same leader the choice carries over between them too.
        if (_skipped != (Occupant, Leader))
        {
            _skipped = (Occupant, Leader);
            m_backup_sel_ctrl.ResetSkipCharacterIndex();
            m_backup_sel_ctrl.SetSpIconEnable(Occupant != -1);
            m_backup_sel_ctrl.SetSkipCharacterIndex(Occupant);
            m_backup_sel_ctrl.SetSkipCharacterIndex(Leader);
        }
        m_backup_sel_ctrl.SetEnable(true);
        ReadChoice();
        _confirmButton.SetUsable(m_backup_sel_index != -1);
        m_hk_ok.Initialize();
    }

    /// <summary>
    /// Nobody can be confirmed but has no status or skills to show, so the view buttons go off for
    /// it as they do for -1.
    /// </summary>
    void ReadChoice()
    {
        m_backup_sel_index = m_backup_sel_ctrl.GetSelectIndex();
        SetViewButtons(m_backup_sel_index is not (-1 or Nobody));
    }

    void StepMembers()
    {
        m_hk_edit.KeyProc();
        var (place, pressed) = ReadButtons();
        if (place >= 0 && place < PARTY_MAX)
            PressPlace(place);
        else if (pressed == Menu_Back)
            AskToLeave();
        else
            OpenView(pressed, Occupant);
    }

    void PressPlace(int place)
    {
        // Compares before SelectPlace runs, which would make both equal and lose the difference in
        // sound.
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(place != m_edit_sel_index));
        if (place != m_edit_sel_index)
            SelectPlace(place);
        else if (_formation.CanChange(place))
            StartSwitch(toReserve: true);
        else
            OpenDialog(DIALOG_KIND_NOT_EDIT, Occupant);
    }

    void StepReserve()
    {
        // The list takes its input before the choice is read, so that Confirm and OpenView work on
        // the choice of this frame.
        m_backup_sel_ctrl.InputProc(m_hk_ok);
        ReadChoice();
        var pressed = ReadButtons().Pressed;
        if (pressed == Menu_Top_Party || m_backup_sel_ctrl.m_chara_select_same_check)
            Confirm();
        else if (pressed == Menu_Back)
            StartSwitch(toReserve: false);
        else
            OpenView(pressed, m_backup_sel_index == Nobody ? Occupant : m_backup_sel_index);
    }

    (int Select, eButtonUniqueType Pressed) ReadButtons()
    {
        // Pad keys become presses of the buttons before the events are read, so keys and clicks
        // take the same path.
        _back.PressWithCross();
        _statusButton.PressIf(GamePadController.PUSH_TRIANGLE_ONE());
        _skillButton.PressIf(GamePadController.PUSH_SQUARE_ONE());
        UIManager.Instance.GetButtonEventAll(out var select, out var pressed, out _);
        return (select, pressed);
    }

    void Confirm()
    {
        // The pattern with two names matches only when Refusal returns a pair; a plain var would
        // match null as well. A choice that is not refused either opens the swap window, whose
        // answer StepSwap awaits, or is applied at once.
        if (_formation.Refusal(m_edit_sel_index, m_backup_sel_index) is var (dialog, character))
            OpenDialog(dialog, character);
        else if (_formation.CanHandOver(m_edit_sel_index, m_backup_sel_index))
            _swapWindow.Open(Occupant, m_backup_sel_index);
        else
            ApplyChange();
    }

    void StepSwap()
    {
        // On -1 the window is asked again in the next frame. A cancel changes nothing, and the
        // reserve goes on once m_monster_proc is false.
        var answer = _swapWindow.InputProc();
        if (answer is -1 or MonsterSwapWindow.MONSTER_BTN_CANCEL)
            return;
        // Has to come before the change, after which Occupant would be the new character.
        // MONSTER_BTN_MONSTER_ONLY skips this step, and passives go along only with
        // MONSTER_BTN_EQUIP_PSV.
        if (answer != MonsterSwapWindow.MONSTER_BTN_MONSTER_ONLY)
            HandOver(Occupant, m_backup_sel_index, passives: answer == MonsterSwapWindow.MONSTER_BTN_EQUIP_PSV);
        ApplyChange();
    }

    /// <summary>
    /// The callback comes last, when the formation is changed and redrawn; the switch back has only
    /// been started by then.
    /// </summary>
    void ApplyChange()
    {
        _formation.Change(m_edit_sel_index, m_backup_sel_index);
        ShowFormation();
        StartSwitch(toReserve: false);
        m_data_change_callback?.Invoke();
    }

    void OpenView(eButtonUniqueType pressed, int character)
    {
        if (character == -1 || pressed is not (Menu_Char_Change or Menu_Char_Skill))
            return;
        _main.Active = false;
        if (pressed == Menu_Char_Change)
            _statusView.Open(character);
        else
            m_skill_ctrl.SetEnable(SkillUIController.PROC_TYPE_CHARA, character);
    }

    /// <summary>
    /// Still true in the frame in which the view closes, so that the panels behind it do not act in
    /// that frame too.
    /// </summary>
    bool StepStatusView()
    {
        if (!_statusView.m_status_proc)
            return false;
        _statusView.InputProc();
        _main.Active = !_statusView.m_status_proc;
        return true;
    }

    /// <param name="character">The one that the text names, if it names any.</param>
    void OpenDialog(int kind, int character = -1)
    {
        var name = character == -1 ? "" : LoadDataManager.Instance.Chara_GetName(character, true);
        var text = GetLocaleText(DialogTexts[kind]).Replace("【キャラクター名】", name);
        if (kind == DIALOG_KIND_PROC_END)
            MenuMessage.Open(MenuMessage.Question(text, MENU_PARTY_DIALOG_CONFIRM_OK_ID, MENU_PARTY_DIALOG_CONFIRM_CANCEL_ID, Leave)
                with { StartsOnNo = false });
        else
            MenuMessage.Tell(text, MENU_ITEM_NOT_PROC_OK_ID);
    }

    /// <summary>
    /// An empty party is refused before m_use_proc_end_dialog is looked at, so the rule holds
    /// whether or not the host wants the question.
    /// </summary>
    void AskToLeave()
    {
        if (_formation.Count == 0)
            OpenDialog(DIALOG_KIND_NEED_ONE_CHARA);
        else if (m_use_proc_end_dialog)
            OpenDialog(DIALOG_KIND_PROC_END);
        else
            Leave();
    }

    void Leave()
    {
        _formation.Align();
        // A script may leave the editor standing, so it shows the closed gaps.
        ShowFormation();
        m_proc_end_callback?.Invoke();
    }
}
