using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// Whom is it meant for? Candidates carry a hand, everybody else stands in the dark. A tap on another one chooses him, a tap on the chosen
/// one confirms.
/// </summary>
public sealed class TargetSelection(BattleScene scene, CommandPhase commands)
{
    int _skill;
    eCommand _command;
    bool m_tgt_sel_enemy, m_tgt_sel_all, m_tgt_sel_rnd, m_tgt_adjacent, m_tgt_sel_dead_only;
    bool m_tgt_sel_self_only, m_tgt_sel_human_only, m_tgt_sel_monster_only;
    int m_tgt_sel_index;

    BaseData[] Side => scene.Rules.Side(!m_tgt_sel_enemy);
    bool IsSingle => !m_tgt_sel_all && !m_tgt_sel_rnd;

    public void Open(PlayerData member, int skill, eCommand command)
    {
        (_skill, _command) = (skill, command);
        var (data, id) = (scene.Rules.Data, member.m_self_id);
        m_tgt_sel_enemy = data.Skill_CheckTargetEnemy(skill, true, id);
        m_tgt_sel_self_only = data.Skill_CheckTargetSelfOnly(skill, true, id);
        m_tgt_sel_all = data.Skill_GetRangeAll(skill, true, id);
        m_tgt_sel_human_only = data.Skill_CheckTargetHumanOnly(skill, true, id);
        m_tgt_sel_monster_only = data.Skill_CheckTargetMonsterOnly(skill, true, id);
        m_tgt_sel_rnd = data.Skill_GetRangeRnd(skill, true, id);
        m_tgt_adjacent = data.Skill_GetRangeAdjacent(skill, true, id);
        m_tgt_sel_dead_only = data.Skill_CheckTargetDeadOnly(skill);
        m_tgt_sel_index = !m_tgt_sel_enemy && IsCandidate(member) ? member.m_ctrl_index : Array.FindIndex(Side, IsCandidate);

        commands.Window.ShowTargeting(true, command);
        commands.Window.BackButton.Object.Active = true;
        scene.Options.Dark = true;
        scene.View.BG_SetFilterEnable(true);
        foreach (var fighter in Side)
            scene.HudOf(fighter).SetBtnEnable(IsCandidate(fighter));
        ShowChoice();
        scene.RequestTurnChange(BattleState.TURN_TARGET_SELECT);
    }

    /// <summary>One frame of taps and keys.</summary>
    public void TgtSel_Update()
    {
        if (IsSingle && (PUSH_LEFT() || PUSH_RIGHT()))
            Choose(Beside(PUSH_RIGHT() ? 1 : -1));
        if (PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(commands.Window[_command]);
        if (PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(commands.Window.BackButton.Object);

        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        var first = m_tgt_sel_enemy ? eButtonUniqueType.Battle_Enemy_0 : eButtonUniqueType.Battle_Player_0;
        if (pressed == eButtonUniqueType.Menu_Back)
        {
            Close();
            commands.TargetCanceled();
        }
        else if (pressed == eButtonUniqueType.Battle_Command_Attack + (int)_command)
            Confirm();
        else if (pressed >= first && pressed - first < Side.Length)
        {
            if (!IsSingle || pressed - first == m_tgt_sel_index)
                Confirm();
            else
                Choose(pressed - first);
        }
    }

    void Choose(int slot)
    {
        if (slot == m_tgt_sel_index)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        m_tgt_sel_index = slot;
        ShowChoice();
    }

    void Confirm()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        Close();
        commands.Commit(_skill, m_tgt_sel_all ? -1 : m_tgt_sel_index);
    }

    /// <summary>The next candidate on that side; the row is a ring.</summary>
    int Beside(int way)
    {
        var side = Side;
        for (var steps = 1; steps < side.Length; steps++)
            if ((m_tgt_sel_index + way * steps + side.Length) % side.Length is var slot && IsCandidate(side[slot]))
                return slot;
        return m_tgt_sel_index;
    }

    bool IsCandidate(BaseData fighter) =>
        fighter.m_now_alive != m_tgt_sel_dead_only
        && (!m_tgt_sel_dead_only || !fighter.m_summon_active)
        && (!m_tgt_sel_self_only || fighter == commands.Member)
        && (!m_tgt_sel_human_only || fighter.IsHuman)
        && (!m_tgt_sel_monster_only || !fighter.IsHuman);

    /// <summary>Who is hit for sure, who may be, and who will not.</summary>
    float Aimed(BaseData fighter)
    {
        var away = Math.Abs(fighter.m_ctrl_index - m_tgt_sel_index);
        return !IsCandidate(fighter) ? 0
            : m_tgt_sel_all || away == 0 && IsSingle ? 1
            : m_tgt_sel_rnd || m_tgt_adjacent && away == 1 ? 0.5f
            : 0;
    }

    void ShowChoice()
    {
        foreach (var fighter in Side)
            scene.HudOf(fighter).SetCursorEnable(Aimed(fighter) > 0, Aimed(fighter));
        foreach (var enemy in scene.m_enemy_uis)
            if (m_tgt_sel_enemy && Aimed(enemy.Fighter) == 0)
                enemy.Figure?.ColorOn(Color.Black.WithAlpha(scene.Settings.EnemySelectOtherDark));
            else
                enemy.Figure?.ColorOff();
        scene.EnemyUI_RequestOrder(m_tgt_sel_enemy && IsSingle ? m_tgt_sel_index : -1);
        foreach (var member in scene.m_player_uis)
            member.Portrait.Dark = m_tgt_sel_enemy ? member.Fighter != commands.Member : !IsCandidate(member.Fighter);
    }

    void Close()
    {
        commands.Window.ShowTargeting(false, _command);
        scene.Options.Dark = false;
        scene.View.BG_SetFilterEnable(false);
        scene.EnemyUI_RequestOrder(-1);
        foreach (var fighter in scene.Rules.All)
        {
            var hud = scene.HudOf(fighter);
            hud.SetBtnEnable(false);
            hud.SetCursorEnable(false);
            if (hud is EnemyUIController enemy)
                enemy.Figure?.ColorOff();
            else
                ((PlayerUIController)hud).Portrait.Dark = !fighter.m_now_alive;
        }
    }
}
