using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>What a member can do. The first tap on a skill explains it, the second uses it.</summary>
public sealed class SkillWindow
{
    const int ScreenOrder = 1;

    readonly BattleScene _scene;
    readonly CommandPhase _commands;
    UiRect? _screen;
    SkillUseScrollList _list = null!;
    HardkeyCursorEntry m_skill_hard = null!;
    ButtonDownAnimation _back = null!;
    readonly ButtonTabAnimation[] _tabs = new ButtonTabAnimation[2];
    SkillUIDataView _detail = null!;
    int m_skill_tab_type, m_skill_list_index = -1;

    public SkillWindow(BattleScene scene, CommandPhase commands) => (_scene, _commands) = (scene, commands);

    /// <summary>Opens or closes the window; as it was, or for another member.</summary>
    public void Skill_SetEnable(bool enable, bool new_create)
    {
        _screen ??= Build();
        _screen.Object.Active = enable;
        if (enable && new_create)
            Skill_SetList(SkillUseScrollList.TAB_SKILL);
    }

    /// <summary>One frame; false while it is closed.</summary>
    public bool MainProc()
    {
        if (_screen is not { Object.Active: true })
            return false;
        m_skill_hard.RequestListProc();
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.List, false) is >= 0 and var skill)
        {
            Press(skill);
            return true;
        }
        if (PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(_back.Object);
        if (PUSH_L1_ONE() || PUSH_R1_ONE())
            UIManager.RequestBtnClick(_tabs[1 - m_skill_tab_type].Object);
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case eButtonUniqueType.Menu_Back:
                Skill_SetEnable(false, false);
                break;
            case (eButtonUniqueType.Menu_Common_Tab_0 or eButtonUniqueType.Menu_Common_Tab_1) and var tab
                when tab - eButtonUniqueType.Menu_Common_Tab_0 != m_skill_tab_type:
                Skill_SetList(tab - eButtonUniqueType.Menu_Common_Tab_0);
                break;
        }
        return true;
    }

    void Press(int skill)
    {
        var usable = m_skill_tab_type == SkillUseScrollList.TAB_SKILL && _scene.Rules.Skill_CheckCanUse(_commands.Member, skill) >= 0;
        if (skill == m_skill_list_index && usable)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
            Skill_SetEnable(false, false);
            _commands.Targets.Open(_commands.Member, skill, eCommand.Skill);
            return;
        }
        if (skill != m_skill_list_index)
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        Skill_SetListViewData(skill);
    }

    void Skill_SetList(int tab)
    {
        m_skill_tab_type = tab;
        var member = _commands.Member;
        _list.ClearIndexes(member.m_self_id, checkCanUse: true);
        foreach (var id in tab == SkillUseScrollList.TAB_SKILL ? member.m_skill_ids : member.m_psv_ids)
            if (id >= 0)
                _list.SetIndexes(id);
        if (tab == SkillUseScrollList.TAB_SKILL)
            _list.SetCanUse(_scene.Rules, member);
        _list.CreateList(tab);
        _list.Get<ButtonItemListControl>()!.ResetData();
        m_skill_hard.StartCursor(0);
        Skill_SetListViewData(_list.GetFirstIndex());
    }

    void Skill_SetListViewData(int id)
    {
        m_skill_list_index = id;
        _detail.SetViewData(m_skill_tab_type == SkillUseScrollList.TAB_PSV, id, _commands.Member.m_self_id);
    }

    UiRect Build() => Kit.Screen(_scene.Object, "Skills", ScreenOrder, screen =>
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        var left = screen.Box("left_ui").Sized(800, 760).At(-450, -20).Window();
        for (var i = 0; i < 2; i++)
        {
            var tab = left.Box("tab").Sized(300, 80);
            tab.Pin(0, 0).At(40 + i * 310, 0);
            tab.AnchorMin = tab.AnchorMax = new(0, 1);
            _tabs[i] = tab.Tab(i, open: i == 0);
            tab.Box("caption").Fill().Text(i == 0 ? BATTLE_COMMAND_SKILL_ID : UTIL_PSV_ID);
        }
        _list = SkillUseScrollList.AddTo(left);
        var right = screen.Box("right_ui").Sized(840, 760).At(440, -20).Window();
        _detail = new SkillUIDataView(right);
        var back = right.Box("back_btn");
        back.Pin(1, 1).At(0, 96);
        _back = back.BackButton();
        m_skill_hard = screen.Cursor(_list);
    });
}
