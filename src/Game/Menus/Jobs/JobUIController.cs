using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Gives a hero another job. The jobs that he may take stand at the left; at the right is what he can do now, and what he could do then.
/// </summary>
public sealed class JobUIController : Component, IFieldDialog
{
    const int Order = 10, JobIcon = 142;
    const float PanelHeight = 352;

    readonly List<int> m_main_chara_p = [];
    UiRect? _screen;
    ButtonController _back = null!;
    TabRow _heroes = null!;
    LineList _list = null!;
    HardkeyCursorEntry _cursor = null!;
    JobPanel _now = null!, _next = null!;
    int m_list_sel_index;

    static SaveDataManager Save => SaveDataManager.Instance;

    public bool CheckEnable() => _screen != null;

    int Hero => m_main_chara_p[_heroes.Open];

    protected override void Created()
    {
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.JobsWanted += ProcStart;
    }

    /// <summary>Without a hero there is nobody who could have a job.</summary>
    public void ProcStart()
    {
        m_main_chara_p.Clear();
        for (var id = 0; id < CHARA_MONSTER_INDEX; id++)
            if (Save.Chara_CheckActive(id))
                m_main_chara_p.Add(id);
        if (m_main_chara_p.Count == 0)
            return;
        IFieldUi.Current?.Player_Stop();
        Get<MapScene>()!.Ui.SetShownByDialog(false);
        UIManager.Instance.ResetButtonData();
        _screen = Kit.Screen(Object, "Jobs", Order, screen =>
        {
            screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
            (_back, _) = screen.Header(GetLocaleText(MAP_JOB_SELECT_TEXT_ID));
            _list = LineList.AddTo(screen.ListPane(), ListJobs, static _ => GetLocaleText(UTIL_NOT_LIST_ID));
            string[] names = [.. m_main_chara_p.Select(static id => LoadDataManager.Instance.Chara_GetName(id, true))];
            _heroes = new TabRow(screen.ListTabs(), names);
            var details = screen.DetailPane();
            var width = details.Size.X - 2 * Kit.Margin;
            _now = new JobPanel(details.Box("job_prev").Pin(0.5f, 1).At(0, -20).Sized(width, PanelHeight));
            _next = new JobPanel(details.Box("job_next").Pin(0.5f, 1).At(0, -20 - PanelHeight - Kit.Gap).Sized(width, PanelHeight));
            details.Box("arrow").Pin(0.5f, 1).At(0, -20 - PanelHeight - Kit.Gap).Sign("arrow_down");
            var change = details.Box("ok").Pin(1, 0).At(-Kit.Margin, 20).Sized(380, 86);
            change.Button(eButtonUniqueType.Menu_Common_Yes).Caption(MAP_JOB_CONFIRM_ID);
            _cursor = screen.Cursor(_list);
        });
        ShowHero();
    }

    public void InputProc()
    {
        if (_screen == null)
            return;
        _cursor.RequestListProc();
        _heroes.KeyProc();
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var job, out var pressed, out _);
        if (pressed == eButtonUniqueType.Menu_Back)
            Release();
        else if (_heroes.Changes(pressed))
            ShowHero();
        else if (pressed == eButtonUniqueType.Menu_Common_Yes || job != -1 && job == m_list_sel_index)
            ChangeJob();
        else if (job != -1)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            Preview(job);
        }
    }

    static IEnumerable<ListLine> ListJobs(int hero) => Save.Job_GetOpenIDs(hero)
        .Select(static job => new ListLine(job, LoadDataManager.Instance.Job_GetText(job, true)) { Picture = ItemIcons.Current[JobIcon] });

    void ChangeJob()
    {
        if (m_list_sel_index == -1 || m_list_sel_index == Save.Chara_GetJob(Hero))
            return;
        Save.Chara_SetJob(Hero, m_list_sel_index);
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        _now.Show(Hero, m_list_sel_index);
    }

    void ShowHero()
    {
        _list.CreateList(Hero);
        _list.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        _now.Show(Hero, Save.Chara_GetJob(Hero));
        Preview(_list[0].Id);
    }

    void Preview(int job)
    {
        m_list_sel_index = job;
        _next.Show(Hero, job);
    }

    void Release()
    {
        _screen!.Object.Destroy();
        _screen = null;
        Get<MapScene>()!.Ui.SetShownByDialog(true);
    }
}
