/*
 * Runs a two-step dialog on one screen that is built at each opening and destroyed on closing.
 * ProcStart builds both steps and enters the first; InputProc then passes each frame to the step
 * named by m_proc_type. ChangeProcType is the one way between the steps: it shows one space, hides
 * the other and initializes the step it enters. Both steps work on the hero chosen in _heroes, and
 * a new job is written to the save data only on confirmation in the second.
 */
using Fernway.Field;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Menus;

/// <summary>
/// Gives a hero another job, in two steps. The first shows the hero's status and equipment; the second lists the jobs beside the present
/// one and the highlighted one. A change leads back to the first step, and only that one closes the dialog.
/// </summary>
public sealed class JobUIController : Component, IFieldDialog
{
    const int PROC_TYPE_MAIN = 0, PROC_TYPE_LIST = 1;
    const float ListWidth = 490, PanelWidth = 610, ArrowRoom = 64;

    /// <summary>Built for each opening; null while the dialog is closed.</summary>
    UiRect? _screen;

    /// <summary>
    /// -1 until the first opening. Dismiss leaves the old value, which does no harm because
    /// ProcStart sets the first step again.
    /// </summary>
    int m_proc_type = -1;
    /// <summary>
    /// True only from the moment a different job is saved until Main_Initialize has refreshed the
    /// sheet.
    /// </summary>
    bool m_change_job;
    SceneObject m_main_space = null!, m_list_space = null!;
    ButtonController _back = null!;
    BtnConnector m_hk_change = null!, m_hk_ok = null!;
    CharaSheet _sheet = null!;
    HeroStrip _heroes = null!;
    ListChoice _jobs = null!;
    JobPanel _present = null!, _highlighted = null!;

    static SaveDataManager Save => SaveDataManager.Instance;

    public bool CheckEnable() => _screen != null;

    protected override void Created()
    {
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.JobsWanted += ProcStart;
    }

    /// <summary>Opens the dialog, unless no hero is active: only heroes have jobs.</summary>
    public void ProcStart()
    {
        // The range starts at 0 and has CHARA_MONSTER_INDEX entries, so that index itself and
        // those above it are left out.
        int[] heroes = [.. Enumerable.Range(0, SaveDataManager.CHARA_MONSTER_INDEX).Where(Save.Chara_CheckActive)];
        if (heroes.Length == 0 || CheckEnable())
            return;
        IFieldUi.Current?.Player_Stop();
        _screen = Kit.Screen(Object, "Jobs", FrontOrder.Dialog, screen =>
        {
            screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
            BuildCharacterStep(screen.Box("main_space").Fill(), heroes);
            BuildListStep(screen.Box("list_space").Fill());
            _back = screen.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        });
        // This waits until Kit.Screen has returned: ChangeProcType uses _screen, which is still
        // null while the build callback runs.
        _sheet.Initialize(CharaWindow.PROC_TYPE_JOB, _heroes.Chosen);
        ChangeProcType(PROC_TYPE_MAIN);
    }

    public void InputProc()
    {
        if (_screen == null)
            return;
        _back.PressWithCross();
        if (m_proc_type == PROC_TYPE_LIST)
            List_InputProc();
        else
            Main_InputProc();
    }

    void BuildCharacterStep(UiRect space, int[] heroes)
    {
        _sheet = new CharaSheet(space);
        _heroes = HeroStrip.AddTo(space, heroes);
        var ok = space.FootButton(Menu_Common_Yes, MAP_JOB_START_ID);
        m_hk_change = space.Cursor();
        m_hk_change.Links.Add(ok);
        m_main_space = space.Object;
    }

    void BuildListStep(UiRect space)
    {
        space.Box("header_window").Pin(0.5f, 1).At(0, -24).Sized(1100, Kit.HeaderHeight).DarkWindow()
            .Box("text").Fill().Text(MAP_JOB_SELECT_TEXT_ID, color: Kit.Paper);
        var list = JobList.AddTo(AddWindow("left_ui", 0, CharaWindow.Side, ListWidth));
        // Both panels are placed from the right edge. The present job stands one panel and
        // ArrowRoom further left, which leaves a gap of 64 between them for the arrow.
        _present = new JobPanel(AddWindow("job_prev", 1, -CharaWindow.Side - PanelWidth - ArrowRoom, PanelWidth));
        var next = AddWindow("job_next", 1, -CharaWindow.Side, PanelWidth);
        _highlighted = new JobPanel(next);
        next.Box("arrow").Pin(0, 0.5f).At(-ArrowRoom + 8, 0).ArrowSign(BtnLinks.eKeyDir.Right);
        var confirm = space.FootButton(Menu_Common_Yes, MAP_JOB_CONFIRM_ID);
        confirm.Object.Rect.WideByLanguage(LocaleRectNames.MAP_JOB_CONFIRM_BTN_ID);
        m_hk_ok = space.ConfirmKey(confirm);
        // The hero is read when the callback runs, not now, so the list keeps working after the
        // player picks another hero in the first step.
        _jobs = new ListChoice(space, list, job => _highlighted.List_SetJobData(_heroes.Chosen, job));
        m_list_space = space.Object;

        UiRect AddWindow(string name, int side, float x, float width) =>
            space.Box(name).Pin(side, 1).At(x, -CharaWindow.Top).Sized(width, CharaWindow.Height).Window();
    }

    void Main_InputProc()
    {
        // Keys are handled before the button event is read, so a press that they cause can be
        // taken in the same frame.
        _heroes.KeyProc();
        _sheet.KeyProc();
        m_hk_change.KeyProc();
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case Menu_Back:
                Dismiss();
                break;
            case Menu_Common_Next or Menu_Common_Prev:
                _heroes.ChooseNext();
                _sheet.ChangeCharacter(_heroes.Chosen);
                break;
            case Menu_Common_Change:
                _sheet.TurnPage();
                break;
            case Menu_Common_Yes:
                ChangeProcType(PROC_TYPE_LIST);
                break;
        }
    }

    void List_Initialize()
    {
        // Only the present job is filled here; the other panel gets its job through the callback
        // given to _jobs.
        _present.List_SetJobData(_heroes.Chosen, Save.Chara_GetJob(_heroes.Chosen));
        _jobs.Fill(_heroes.Chosen);
        m_hk_ok.Initialize();
    }

    void List_InputProc()
    {
        m_hk_ok.KeyProc();
        // The list ignores its keys while the confirm key is being pressed, so they cannot move
        // the choice during that press.
        if (!m_hk_ok.IsPressing)
            _jobs.KeyProc();
        UIManager.Instance.GetButtonEventAll(out var select, out var pressed, out _);
        _jobs.Press(select);
        // Back leaves the job as it is. A confirmation with no job chosen (-1) matches neither
        // branch, and the step stays open.
        if (pressed == Menu_Back)
            ChangeProcType(PROC_TYPE_MAIN);
        else if (pressed == Menu_Common_Yes && _jobs.Chosen != -1)
        {
            // Confirming the job the hero already has writes nothing: with job 3 present and 3
            // chosen this is false, and the sheet is not refreshed on return.
            m_change_job = _jobs.Chosen != Save.Chara_GetJob(_heroes.Chosen);
            if (m_change_job)
                Save.Chara_SetJob(_heroes.Chosen, _jobs.Chosen);
            ChangeProcType(PROC_TYPE_MAIN);
        }
    }

    void ChangeProcType(int procType)
    {
        // The back button serves both steps: a press that was meant for one of them ends with it.
        _screen!.EndPresses();
        (m_proc_type, m_main_space.Active, m_list_space.Active) = (procType, procType == PROC_TYPE_MAIN, procType == PROC_TYPE_LIST);
        // The step is initialized after its space has become active, on each entry and not just
        // the first.
        if (procType == PROC_TYPE_LIST)
            List_Initialize();
        else
            Main_Initialize();
    }

    void Main_Initialize()
    {
        // The sheet shows data of the old job until it is updated. Clearing the flag afterwards
        // keeps a later return by the back button from updating it again.
        if (m_change_job)
            _sheet.UpdateUI();
        m_change_job = false;
        m_hk_change.Initialize();
    }

    public void Dismiss()
    {
        // A second call does nothing. The other fields still point into the destroyed screen, so
        // code that uses them has to check _screen first, as InputProc does.
        _screen?.Object.Destroy();
        _screen = null;
    }
}
