using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The choice of a target for an attack or a skill. The fighters that it would reach carry a hand, the others stand in the dark. A tap
/// on another candidate chooses it, a tap on the chosen one confirms.
/// </summary>
public sealed class TargetSelection(BattleScene scene, CommandPhase commands)
{
    const float ENEMY_SELECT_OTHER_DARK_ALPHA = 0.4f;

    CommandKind m_cmd_prev_sel_kind = CommandKind.None;
    bool m_tgt_sel_enemy, m_tgt_sel_all, m_tgt_sel_rnd, m_tgt_adjacent, m_tgt_sel_dead_only;
    bool m_tgt_sel_self_only, m_tgt_sel_human_only, m_tgt_sel_monster_only;
    int m_tgt_sel_index;

    /// <summary>The skill, or normal attack, that a target is chosen for.</summary>
    public int Skill { get; private set; }

    BaseData[] Side => scene.Rules.Side(!m_tgt_sel_enemy);
    bool IsSingle => !m_tgt_sel_all && !m_tgt_sel_rnd;

    public void Open(int skill, CommandKind command)
    {
        (Skill, m_cmd_prev_sel_kind) = (skill, command);
        var (data, member) = (scene.Rules.Data, commands.Member);
        m_tgt_sel_enemy = data.Skill_CheckTargetEnemy(skill, member);
        m_tgt_sel_self_only = data.Skill_CheckTargetSelfOnly(skill, member);
        m_tgt_sel_all = data.Skill_GetRangeAll(skill, member);
        m_tgt_sel_human_only = data.Skill_CheckTargetHumanOnly(skill, member);
        m_tgt_sel_monster_only = data.Skill_CheckTargetMonsterOnly(skill, member);
        m_tgt_sel_rnd = data.Skill_GetRangeRnd(skill, member);
        m_tgt_adjacent = data.Skill_GetRangeAdjacent(skill, member);
        m_tgt_sel_dead_only = data.Skill_CheckTargetDeadOnly(skill);
        TargetSelect_SetFirstIndex();
        TargetSelect_UISetting(end: false, active: true);
        scene.RequestTurnChange(BattleState.TURN_TARGET_SELECT);
    }

    /// <summary>Sets the commands and both sides to an open choice, or back; <paramref name="end"/>: the commands are over.</summary>
    public void TargetSelect_UISetting(bool end, bool active)
    {
        commands.Window.Command_SetDarkState(active, m_cmd_prev_sel_kind);
        commands.Window.BackButton.Active = !end && (active || !commands.m_chara_sel_first);
        scene.Options.CMD_SetOptionDark(active);
        scene.View.BG_SetFilterEnable(active);
        foreach (var member in scene.m_player_uis)
            if (!end && member.Fighter == commands.Member)
                member.Portrait.SelectStateOn();
            else
            {
                member.SelectStateOff();
                var alive = member.Fighter.m_now_alive;
                member.Portrait.SetDark(active ? m_tgt_sel_enemy || alive == m_tgt_sel_dead_only : !alive);
            }
        foreach (var fighter in scene.Rules.All)
            scene.HudOf(fighter).SetBtnEnable(active && IsCandidate(fighter));
        ShowChoice(active);
        if (active && IsSingle)
            scene.HudOf(Side[m_tgt_sel_index]).BtnPush(animCancel: true);
    }

    /// <summary>One frame of taps and keys.</summary>
    public void TgtSel_Update()
    {
        foreach (var fighter in Side)
            scene.HudOf(fighter).BounceCursor();
        if (IsSingle && (PUSH_LEFT() || PUSH_RIGHT()) && Beside(PUSH_RIGHT() ? 1 : -1) is { } neighbour)
            UIManager.RequestBtnClick(scene.HudOf(neighbour).GetBtn());
        if (PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(commands.Window[m_cmd_prev_sel_kind]);
        if (PUSH_CROSS_ONE())
        {
            UIManager.RequestBtnClick(commands.Window.BackButton);
            scene.m_backkey_repeat_cancel = true;
        }

        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        var slot = pressed - (m_tgt_sel_enemy ? eButtonUniqueType.Battle_Enemy_0 : eButtonUniqueType.Battle_Player_0);
        var onFighter = slot >= 0 && slot < Side.Length;
        if (pressed == eButtonUniqueType.Menu_Back)
            Cancel();
        else if (onFighter && IsSingle && slot != m_tgt_sel_index)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            m_tgt_sel_index = slot;
            ShowChoice(active: true);
        }
        else if (onFighter || pressed == eButtonUniqueType.Battle_Command_Attack + (int)m_cmd_prev_sel_kind)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
            commands.TurnTarget_PlayerChange(true, m_cmd_prev_sel_kind, IsSingle ? m_tgt_sel_index : -1);
        }
        // The dark commands take presses too, which must not move the mark off the one that confirms.
        else if (pressed is >= eButtonUniqueType.Battle_Command_Attack and <= eButtonUniqueType.Battle_Command_Guard)
            commands.Window.Command_SelectState(m_cmd_prev_sel_kind);
    }

    void TargetSelect_SetFirstIndex() => m_tgt_sel_index =
        IsCandidate(commands.Member) ? commands.Member.m_ctrl_index : Math.Max(0, Array.FindIndex(Side, IsCandidate));

    void Cancel()
    {
        TargetSelect_UISetting(end: false, active: false);
        scene.RequestTurnChange(BattleState.TURN_COMMAND);
        if (m_cmd_prev_sel_kind == CommandKind.CMD_SKILL)
            commands.Skills.Skill_SetEnable(true, newCreate: false);
    }

    /// <summary>The next candidate that way, around the ends of the row; null when the chosen one is the only one.</summary>
    BaseData? Beside(int way)
    {
        var side = Side;
        for (var steps = 1; steps < side.Length; steps++)
            if (side[(m_tgt_sel_index + way * steps + side.Length) % side.Length] is var fighter && IsCandidate(fighter))
                return fighter;
        return null;
    }

    bool IsCandidate(BaseData fighter) =>
        fighter.m_self_player != m_tgt_sel_enemy
        && fighter.m_now_alive != m_tgt_sel_dead_only
        && (!m_tgt_sel_dead_only || !fighter.m_summon_active)
        && (!m_tgt_sel_self_only || fighter == commands.Member)
        && (!m_tgt_sel_human_only || fighter.IsHuman)
        && (!m_tgt_sel_monster_only || !fighter.IsHuman);

    /// <summary>The alpha of a fighter's hand: full for a target, half for a neighbour of the target and for a possible one.</summary>
    float Aimed(BaseData fighter)
    {
        var away = Math.Abs(fighter.m_ctrl_index - m_tgt_sel_index);
        return !IsCandidate(fighter) ? 0
            : m_tgt_sel_all || away == 0 && IsSingle ? 1
            : m_tgt_sel_rnd || m_tgt_adjacent && away == 1 ? 0.5f
            : 0;
    }

    void ShowChoice(bool active)
    {
        foreach (var fighter in scene.Rules.All)
            scene.HudOf(fighter).SetCursorEnable(active && Aimed(fighter) > 0, Aimed(fighter));
        var chosenEnemy = active && m_tgt_sel_enemy && IsSingle ? m_tgt_sel_index : -1;
        // With neighbours the hands alone tell who is meant.
        var framed = active && IsSingle && !m_tgt_adjacent;
        scene.View.m_enemy_cursor.Active = framed && m_tgt_sel_enemy;
        scene.View.m_player_cursor.Active = framed && !m_tgt_sel_enemy;
        scene.EnemyUI_RequestOrder(chosenEnemy);
        foreach (var enemy in scene.m_enemy_uis)
            if (!active || m_tgt_sel_enemy && !IsSingle || enemy.Fighter.m_ctrl_index == chosenEnemy)
                enemy.Figure?.ColorOff();
            else
                enemy.Figure?.ColorOn(scene.m_self.EffectDarkColor.WithAlpha(ENEMY_SELECT_OTHER_DARK_ALPHA));
    }
}
