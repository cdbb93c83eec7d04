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
    Label _name = null!, _facts = null!;
    LineBreakText _text = null!;
    int m_skill_tab_type, m_skill_list_index = -1;

    public SkillWindow(BattleScene scene, CommandPhase commands) => (_scene, _commands) = (scene, commands);

    /// <summary>Opens or closes the window; as it was, or for another member.</summary>
    public void Skill_SetEnable(bool enable, bool new_create)
    {
        _screen ??= Build();
        _screen.Object.Active = enable;
        if (enable && new_create)
            Skill_SetList(SkillUseScrollList.TabSkills);
    }

    /// <summary>One frame; false while it is closed.</summary>
    public bool MainProc()
    {
        if (_screen is not { Object.Active: true })
            return false;
        m_skill_hard.RequestListProc();
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.List, false) is >= 0 and var row)
        {
            Press(row);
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

    void Press(int row)
    {
        var skill = _list[row];
        var usable = m_skill_tab_type == SkillUseScrollList.TabSkills && _scene.Rules.Skill_CheckCanUse(_commands.Member, skill) >= 0;
        if (row == m_skill_list_index && usable)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
            Skill_SetEnable(false, false);
            _commands.Targets.Open(_commands.Member, skill, eCommand.Skill);
            return;
        }
        if (row != m_skill_list_index)
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        Skill_SetListViewData(row);
    }

    void Skill_SetList(int tab)
    {
        m_skill_tab_type = tab;
        _list.Member = _commands.Member;
        _list.CreateList(tab);
        _list.Get<ButtonItemListControl>()!.ResetData();
        m_skill_hard.StartCursor(0);
        Skill_SetListViewData(0);
    }

    /// <summary>Explains a row.</summary>
    void Skill_SetListViewData(int row)
    {
        m_skill_list_index = row;
        var (id, data, chara) = (_list[row], _scene.Rules.Data, _commands.Member.m_self_id);
        if (id < 0)
            Explain(GetLocaleText(UTIL_NOT_LIST_ID), "", "");
        else if (m_skill_tab_type == SkillUseScrollList.TabPassives)
            Explain(data.Psv_GetName(id, true, chara), "", data.Psv_GetText(id));
        else
            Explain(data.Skill_GetName(id, true, chara), string.Join(" / ", data.Skill_GetTypeName(id),
                data.Skill_GetTargetName(id, true, chara), data.Skill_GetRangeName(id, true, chara)), data.Skill_GetText(id));

        void Explain(string name, string facts, string text)
        {
            (_name.Text, _facts.Text) = (name, facts);
            _text.SetText(text);
        }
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
        _list = left.Box("scroll_view").Fill(36, 36, 36, 36).List(new SkillUseScrollList(_scene.Rules)
        {
            SelfData = new ScrollListSetting(new(728, 84)) { LayoutSpacing = new(0, 10) },
        });
        var right = screen.Box("right_ui").Sized(840, 760).At(440, -20).Window();
        _name = Line(right, "name", 40, 60).Text("", Kit.TextBig, alignment: new(0, 0.5f));
        _facts = Line(right, "facts", 120, 44).Text("", Kit.TextSmall, Kit.Green, new(0, 0.5f));
        _text = Line(right, "text", 200, 480).Text("", Kit.TextNormal, alignment: new(0, 1)).Object.Add<LineBreakText>();
        var back = right.Box("back_btn");
        back.Pin(1, 1).At(-24, -24);
        _back = back.BackButton();
        m_skill_hard = screen.Cursor(_list);
    });

    static UiRect Line(UiRect box, string name, float down, float height)
    {
        var line = box.Box(name).Sized(750, height);
        return line.Pin(0, 1).At(44, -down);
    }
}
