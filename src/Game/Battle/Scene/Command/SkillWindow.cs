/*
 * Lists the skills or passives of the member being commanded, with a detail view of the marked
 * entry beside them. Skill_SetEnable builds the screen on first use and opens or closes it;
 * Skill_MainProc then runs each frame and sends row presses to Press and tab changes to
 * Skill_SetList. The marked id in m_skill_list_index decides whether a press explains or uses. A
 * usable skill closes the window and hands over to the target selection.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>The asked member's skills and passives. The first press on a row explains it, the second uses the skill.</summary>
public sealed class SkillWindow(BattleScene scene, CommandPhase commands)
{
    const int SKILL_TAB_SKILL = SkillUseScrollList.TAB_SKILL, SKILL_TAB_PSV = SkillUseScrollList.TAB_PSV;

    UiRect? m_skill_canvas;
    SkillUseScrollList _list = null!;
    SkillUIDataView _detail = null!;
    TabRow _tabs = null!;
    HardkeyCursorEntry m_skill_hard = null!;
    ButtonController _back = null!;

    /// <summary>The id of the marked skill or passive, -1 in an empty list.</summary>
    public int m_skill_list_index { get; private set; } = -1;
    /// <summary>
    /// The tab row exists only after Build, so Skill_SetEnable has to run before this is read.
    /// </summary>
    public int m_skill_tab_type => _tabs.Open;

    public bool Skill_CheckEnable() => m_skill_canvas is { Object.Active: true };

    /// <summary>Opens or closes the window. With <paramref name="newCreate"/> it starts on the skills, else as it was left.</summary>
    public void Skill_SetEnable(bool enable, bool newCreate)
    {
        m_skill_canvas ??= Build();
        m_skill_canvas.Object.Active = enable;
        // Stopping here on a reopening keeps tab, rows and mark, which is how cancelling a target
        // choice returns to the same skill.
        if (!enable || !newCreate)
            return;
        // The tab is switched before the list is filled, because Skill_SetList reads the open tab.
        if (m_skill_tab_type != SKILL_TAB_SKILL)
            _tabs.OpenTab(SKILL_TAB_SKILL);
        Skill_SetList();
    }

    /// <summary>One frame; false while it is closed.</summary>
    public bool Skill_MainProc()
    {
        if (!Skill_CheckEnable())
            return false;
        m_skill_hard.RequestListProc();
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.List, true) is >= 0 and var id)
        {
            // The press is cleared before it is acted on, and the frame ends after it, so back and
            // tabs are not read in the same frame.
            UIManager.Instance.ResetButtonData();
            Press(id);
            return true;
        }
        _back.PressWithCross();
        _tabs.KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed == eButtonUniqueType.Menu_Back)
            Skill_SetEnable(false, false);
        else if (_tabs.Changes(pressed))
            Skill_SetList();
        return true;
    }

    void Press(int id)
    {
        // Ids are compared, not row positions. Filling the list already marks its first entry, so
        // there a single press is enough.
        if (id != m_skill_list_index)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            Skill_SetListViewData(id);
            return;
        }
        // Passives can be marked and read, but a second press does nothing.
        if (m_skill_tab_type != SKILL_TAB_SKILL)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        if (scene.Rules.Skill_CheckCanUse(commands.Member, id) < 0)
            return;
        // Closed without being reset, so that a cancelled target choice can show it again as it
        // was.
        Skill_SetEnable(false, false);
        commands.Targets.Open(id, CommandKind.CMD_SKILL);
    }

    void Skill_SetList()
    {
        var (member, skills) = (commands.Member, m_skill_tab_type == SKILL_TAB_SKILL);
        _list.ClearIndexes(member.m_self_id, checkCanUse: true);
        // Empty slots hold negative ids and get no row.
        foreach (var id in skills ? member.m_skill_ids : member.m_psv_ids)
            if (id >= 0)
                _list.SetIndexes(id);
        // Only skills are checked for use, and before CreateList makes the rows.
        if (skills)
            _list.SetCanUse(scene.Rules, member);
        _list.CreateList(m_skill_tab_type);
        _list.Get<ButtonItemListControl>()!.ResetData();
        m_skill_hard.StartCursor(0);
        // The cursor and the mark both go back to the start, so the detail view never keeps an
        // entry of the other tab.
        Skill_SetListViewData(_list.GetFirstIndex());
    }

    void Skill_SetListViewData(int id)
    {
        m_skill_list_index = id;
        _detail.SetViewData(m_skill_tab_type == SKILL_TAB_PSV, id, commands.Member.m_self_id);
    }

    // It ends above the party's panels, so that the member's SP can be read beside the costs.
    UiRect Build() => Kit.Screen(scene.Object, "Skills", BattleLayout.WindowOrder, screen =>
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        _tabs = new TabRow(screen.BoxAt("tab_space", 110, 103, 760, TabRow.Height), BATTLE_COMMAND_SKILL_ID, UTIL_PSV_ID);
        _list = SkillUseScrollList.AddTo(screen.BoxAt("left_ui", 90, 174, 820, 720).Window());
        _detail = new SkillUIDataView(screen.BoxAt("right_ui", 950, 174, 880, 720).Window());
        _back = screen.Box("back_btn").Pin(1, 1).At(-90, -84).BackButton();
        m_skill_hard = screen.Cursor(_list);
    });
}
