using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The player gives every member that stands a command. The first press on one chooses it, the second carries it out; attacks and skills
/// then want a target. When the last member knows what to do, the round begins.
/// </summary>
public sealed class CommandPhase
{
    readonly BattleScene _scene;
    readonly EscapeWindow _escape;
    readonly SkillWindow _skills;
    readonly SituationUIController _situation;
    int m_cmd_sel_player_kind, m_cmd_player_sel_first_index;
    eCommand m_cmd_sel_kind;

    public CommandPhase(BattleScene scene)
    {
        _scene = scene;
        Window = new CommandWindow(scene.View.Hud);
        Targets = new TargetSelection(scene, this);
        _escape = new EscapeWindow(scene);
        _skills = new SkillWindow(scene, this);
        _situation = new SituationUIController(scene);
    }

    public CommandWindow Window { get; }
    public TargetSelection Targets { get; }

    /// <summary>The commands are given, and the fighters act on them.</summary>
    public bool RoundRuns { get; private set; }

    /// <summary>Whose command it is.</summary>
    public PlayerData Member => _scene.Rules.m_player_datas[m_cmd_sel_player_kind];
    PlayerUIController MemberHud => _scene.HudOf(Member);

    /// <summary>Somebody before this one can be asked again.</summary>
    bool CanGoBack => m_cmd_sel_player_kind != m_cmd_player_sel_first_index;

    float Speed => _scene.Speed.GetBtlSpeed();

    /// <summary>A new round: who is asked first?</summary>
    public void TurnCommandInit()
    {
        var first = _scene.m_cmd_first_proc;
        var battle = _scene.Rules;
        RoundRuns = false;
        if (!first && battle.TurnCalc_DeadCheck(turn_change_cancel: false))
            return;
        if (battle.EnemyLeaves is var end and not BattleState.None)
        {
            _scene.TurnChange_EnemyEsc(end);
            return;
        }
        _escape.m_esc_next_turn = false;
        battle.m_turn_counter++;
        if (NextMember(-1, 1) is >= 0 and var slot)
            m_cmd_sel_player_kind = slot;
        m_cmd_player_sel_first_index = m_cmd_sel_player_kind;
        if (battle.Auto.m_auto_mode != AutoMode.Off || !first && OthersDecide && Member.m_self_id != 0)
        {
            LeaveToThemselves();
            BeginRound(quietly: true);
            return;
        }

        _scene.Order.AlignRequest_AllSpeed();
        _scene.MoveView(_scene.Settings.UpZoomTime * Speed, shift: _scene.Settings.CommandShift);
        SlideIn(first ? 0.25f : 0.1f, first ? 0.1f : 0.05f);
        if (first)
        {
            _scene.Queue.Over(0.3f * Speed, alpha => _scene.Options.Alpha = _scene.Order.Alpha = alpha);
            _scene.Queue.OneByOne(_scene.m_player_uis.Length, 0.75f * Speed, 0.2f * Speed, (member, rate) =>
                _scene.m_player_uis[member].Sunk = BattleScene.BelowTheScreen * (1 - rate) * (1 - rate), next: false);
        }
        else
            ResizeParty(small: false);
        _scene.Queue.Do(() =>
        {
            _scene.Options.Commanding = true;
            MemberHud.SelectStateOn();
        });
        UIManager.Instance.SetEventSystemEnable(true);
        _scene.RequestTurnChange(first ? BattleState.TURN_CMD_PSV_NEXT : BattleState.TURN_COMMAND);
    }

    /// <summary>One frame in which a command is expected.</summary>
    public void TurnCommand()
    {
        Window.Interactable = true;
        if (_skills.MainProc() || _escape.Esc_InputProc() || _situation.InputProc())
            return;
        _scene.Options.Step(commanding: true);
        if (_scene.Rules.Auto.m_auto_mode != AutoMode.Off)
        {
            LeaveToThemselves();
            BeginRound(quietly: false);
            return;
        }
        AskKeys();
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case eButtonUniqueType.Menu_Back when CanGoBack:
                GoBack();
                break;
            case eButtonUniqueType.Battle_Situation:
                _situation.ProcStart();
                break;
            case eButtonUniqueType.Battle_Option_Escape:
                _escape.Open();
                break;
            case >= eButtonUniqueType.Battle_Command_Attack and <= eButtonUniqueType.Battle_Command_Guard and var pressed:
                Press(pressed - eButtonUniqueType.Battle_Command_Attack + eCommand.Attack);
                break;
        }
    }

    /// <summary>The member will use a skill, its normal attack included, on a slot or (-1) on all.</summary>
    public void Commit(int skill, int target)
    {
        var member = Member;
        var normal = skill == member.m_normal_id;
        member.m_action_data = _scene.Rules.SkillAction(member, skill, normal, target);
        Commit(normal ? GetLocaleText(BATTLE_COMMAND_ATTACK_ID) : _scene.Rules.Data.Skill_GetName(skill, true, member.m_self_id));
    }

    /// <summary>Back from the choice of a target: to the skills, if it was for one.</summary>
    public void TargetCanceled()
    {
        ShowBackButton();
        if (m_cmd_sel_kind == eCommand.Skill)
            _skills.Skill_SetEnable(true, new_create: false);
        _scene.RequestTurnChange(BattleState.TURN_COMMAND);
    }

    bool OthersDecide => _scene.Rules.Scripts.CheckFlag(ConstantName.FLAG_BTL_HERO_OTHER_AUTO);

    void AskKeys()
    {
        if (PUSH_UP() || PUSH_DOWN())
        {
            var next = ((int)m_cmd_sel_kind + (PUSH_UP() ? 2 : 1)) % 3;
            UIManager.RequestBtnClick(Window[(eCommand)next]);
        }
        else if (PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(Window[m_cmd_sel_kind]);
        if (PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(CanGoBack ? Window.BackButton.Object : _scene.Options.EscapeButton);
        if (PUSH_SQUARE_ONE())
            UIManager.RequestBtnClick(_scene.Options.SituationButton);
        if (PUSH_R1_ONE())
            UIManager.RequestBtnClick(_scene.Options.EscapeButton);
    }

    void Press(eCommand command)
    {
        if (command != m_cmd_sel_kind)
        {
            m_cmd_sel_kind = command;
            Window.Command_SelectState(command);
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            return;
        }
        AudioManager.Instance.SE_Play(command == eCommand.Guard ? ConstantName.SE_CHANGE : ConstantName.SE_CURSOR_CONFIRM);
        if (command == eCommand.Attack)
            Targets.Open(Member, Member.m_normal_id, command);
        else if (command == eCommand.Skill)
            _skills.Skill_SetEnable(true, new_create: true);
        else
        {
            Member.m_action_data = sBattleActionData.Guard;
            Commit(GetLocaleText(BATTLE_COMMAND_GUARD_ID));
        }
    }

    void Commit(string text)
    {
        var stopped = Member.Buff_GetActiveStop();
        MemberHud.SetActionWindow(stopped == eBuff.None ? text : stopped.GetName());
        MemberHud.SelectStateOff();
        MemberHud.Portrait.Grey = true;
        if (Member.m_self_id == 0 && OthersDecide)
        {
            // The hero is the only one who asks what to do.
            if (NextMember(m_cmd_sel_player_kind, 1) is >= 0 and var other)
                LeaveToThemselves(other);
            BeginRound(quietly: false);
        }
        else if (NextMember(m_cmd_sel_player_kind, 1) is >= 0 and var next)
            Ask(next);
        else
            BeginRound(quietly: false);
    }

    void GoBack()
    {
        MemberHud.SelectStateOff();
        Ask(NextMember(m_cmd_sel_player_kind, -1));
        MemberHud.SetActionWindow("");
        MemberHud.Portrait.Grey = false;
    }

    void Ask(int slot)
    {
        m_cmd_sel_player_kind = slot;
        MemberHud.SelectStateOn();
        Window.Slide(_scene.Queue, show: false, 0.1f * Speed, 0.05f * Speed, next: false);
        SlideIn(0.1f, 0.05f);
        _scene.RequestTurnChange(BattleState.TURN_COMMAND);
    }

    void SlideIn(float seconds, float delay)
    {
        m_cmd_sel_kind = eCommand.Attack;
        Window.Slide(_scene.Queue, show: true, seconds * Speed, delay * Speed, next: false);
        _scene.Queue.Do(() =>
        {
            Window.Command_SelectState(eCommand.Attack);
            ShowBackButton();
        });
    }

    void ShowBackButton() => Window.BackButton.Object.Active = CanGoBack;

    /// <summary>The nearest member that can take a command, -1 for none.</summary>
    int NextMember(int from, int way)
    {
        var party = _scene.Rules.m_player_datas;
        for (var slot = from + way; slot >= 0 && slot < party.Length; slot += way)
            if (party[slot].m_now_alive)
                return slot;
        return -1;
    }

    void LeaveToThemselves() => LeaveToThemselves(m_cmd_sel_player_kind);

    void LeaveToThemselves(int from)
    {
        foreach (var member in _scene.Rules.m_player_datas.AsSpan(from))
            member.m_action_data = sBattleActionData.Undecided;
    }

    /// <summary>Everything about commands goes away, and the rules take over; <paramref name="quietly"/>: nothing was shown.</summary>
    void BeginRound(bool quietly)
    {
        RoundRuns = true;
        Window.BackButton.Object.Active = false;
        if (!quietly)
        {
            Window.Slide(_scene.Queue, show: false, 0.1f * Speed, 0.05f * Speed, next: false);
            _scene.Queue.Do(Window.Close);
        }
        _scene.Queue.Wait(0.25f * Speed);
        if (!quietly)
            EndCommands();
        _scene.Rules.Round.TurnCalcInitialize();
        _scene.RequestTurnChange(BattleState.TURN_CALC_ORDER);
    }

    /// <summary>The party stands as it fights, and the view is where it belongs.</summary>
    public void EndCommands()
    {
        _scene.Queue.Do(() =>
        {
            _scene.Options.Commanding = false;
            foreach (var member in _scene.m_player_uis)
            {
                member.SetActionWindow("");
                member.Portrait.Grey = false;
                member.SelectStateOff();
            }
        });
        ResizeParty(small: true);
        _scene.MoveView(_scene.Settings.UpZoomTime * Speed, shift: default(System.Numerics.Vector2));
    }

    void ResizeParty(bool small) => _scene.Queue.Over(0.2f * Speed, rate =>
    {
        foreach (var member in _scene.m_player_uis)
            member.Portrait.Small = small ? rate : 1 - rate;
    });
}
