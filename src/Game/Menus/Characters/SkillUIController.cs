using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.SkillUseScrollList;

namespace Fernway.Menus;

/// <summary>
/// The skills and the passives of a character or a job, on two tabs, with everything about the chosen one. It is a page of the menu,
/// and lies over the party editor and over a reward.
/// </summary>
public sealed class SkillUIController
{
    public const int PROC_TYPE_CHARA = 0, PROC_TYPE_JOB = 1;

    /// <summary>So much of what a job teaches is shown.</summary>
    public const int JobSkills = 6, JobPassives = 2;

    readonly SceneObject _space;
    readonly Image _filter;
    readonly ButtonController _back;
    readonly Label _title;
    readonly TabRow _tabs;
    readonly SkillUseScrollList m_list;
    readonly ListChoice _choice;
    readonly SkillUIDataView _detail;
    int m_proc_type, m_proc_id;
    Action? m_func_back;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <param name="screen">The view lies over all that was built there before.</param>
    public SkillUIController(UiRect screen)
    {
        var space = screen.Box("skill_view").Fill();
        _filter = space.Box("back_filter").Fill().Fill(Kit.Shade).Cover().Object.Get<Image>()!;
        (_back, _title) = space.Header();
        _tabs = new TabRow(space.ListTabs(), UTIL_SKILL_ID, UTIL_PSV_ID);
        m_list = AddTo(space.ListPane());
        _detail = new SkillUIDataView(space.DetailPane());
        _choice = new ListChoice(space, m_list, SetDelta);
        _space = space.Object;
    }

    /// <summary>As a page of the menu the view stays when the player leaves it, until the page below shows.</summary>
    public bool IsPage { get; init; }

    /// <summary>Closes the view.</summary>
    /// <param name="funcBack">Runs when the player has left it.</param>
    /// <param name="backFilterEnable">Darkens what lies behind.</param>
    public void Initialize(Action funcBack, bool backFilterEnable)
    {
        (m_func_back, _space.Active) = (funcBack, false);
        _filter.Color = backFilterEnable ? Kit.Shade : Color.Clear;
    }

    /// <summary>Opens the view on the skills.</summary>
    /// <param name="procId">A character or a job, as the type says.</param>
    public void SetEnable(int procType, int procId)
    {
        (m_proc_type, m_proc_id, _space.Active) = (procType, procId, true);
        var owner = procType == PROC_TYPE_JOB ? Tables.Job_GetText(procId, false) : Tables.Chara_GetName(procId, true);
        _title.Text = $"{owner}  {GetLocaleText(MENU_SKILL_HEADER_ID)}";
        _tabs.OpenTab(TAB_SKILL);
        SetList();
    }

    /// <summary>One frame; false while the view is closed.</summary>
    public bool InputProc()
    {
        if (!_space.Active)
            return false;
        _choice.KeyProc();
        _tabs.KeyProc();
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var select, out var pressed, out _);
        _choice.Press(select);
        if (pressed == eButtonUniqueType.Menu_Back)
        {
            _space.Active = IsPage;
            m_func_back?.Invoke();
        }
        else if (_tabs.Changes(pressed))
            SetList();
        return true;
    }

    /// <summary>The character whose star levels count; a job by itself has none.</summary>
    int Character => m_proc_type == PROC_TYPE_CHARA ? m_proc_id : -1;

    void SetList()
    {
        m_list.ClearIndexes(Character, checkCanUse: false);
        foreach (var id in Entries(m_proc_type, m_proc_id, psv: _tabs.Open == TAB_PSV))
            m_list.SetIndexes(id);
        _choice.Fill(_tabs.Open);
    }

    void SetDelta(int id) => _detail.SetViewData(_tabs.Open == TAB_PSV, id, Character);

    /// <summary>
    /// What a job teaches at its level, or what a character has learned; a character's passives end with those in the slots.
    /// </summary>
    internal static IEnumerable<int> Entries(int procType, int id, bool psv)
    {
        if (procType == PROC_TYPE_JOB)
            return psv ? Tables.Chara_GetLearnPsvIDs(0, 1, id).Take(JobPassives) : Tables.Chara_GetLearnSkillIDs(0, 1, id).Take(JobSkills);
        var level = Save.Chara_GetLevel(id);
        if (!psv)
            return Tables.Chara_GetLearnSkillIDs(id, level);
        var slots = Enumerable.Range(SaveDataManager.CHARA_KIND_SH_SKILL_0, SaveDataManager.CHARA_SLOT_LENGTH);
        var worn = slots.Select(slot => Save.Chara_GetEquipID(id, slot)).Where(static passive => passive != -1);
        return Tables.Chara_GetLearnPsvIDs(id, level).Concat(worn);
    }
}
