using System.Numerics;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Battle.CommandKind;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The player gives every living member a command. The first press on a command marks it, the second carries it out; attacks and skills
/// then want a target. When the last member has its command, the round begins.
/// </summary>
public sealed class CommandPhase
{
    // All of these are multiplied by the speed factor.
    const float CMD_MOVE_SHOW_INIT_TIME = 0.25f, CMD_MOVE_SHOW_INIT_DELAY = 0.1f;
    const float CMD_MOVE_SHOW_TIME_R = 0.1f, CMD_MOVE_SHOW_DELAY_R = 0.05f;
    const float TGT_SEL_CMP_AFTER_WAIT = 0.25f;
    const float OptionFadeTime = 0.2f, OrderFadeTime = 0.3f, PartySlideTime = 0.25f, PartySlideDelay = 0.1f;
    const float PortraitShrinkTime = 0.2f, PortraitGrowTime = 0.15f;

    readonly BattleScene _scene;
    readonly EscapeWindow _escape;
    int m_cmd_sel_player_kind, m_cmd_player_sel_first_index;
    CommandKind m_cmd_sel_kind;
    bool _heldKeySteps;

    public CommandPhase(BattleScene scene)
    {
        _scene = scene;
        Window = new CommandWindow(scene.View.Hud);
        Targets = new TargetSelection(scene, this);
        Skills = new SkillWindow(scene, this);
        m_situ_ctrl = new SituationUIController(scene);
        _escape = new EscapeWindow(scene);
    }

    public CommandWindow Window { get; }
    public TargetSelection Targets { get; }
    public SkillWindow Skills { get; }
    public SituationUIController m_situ_ctrl { get; }

    /// <summary>The member that is asked.</summary>
    public PlayerData Member => Party[m_cmd_sel_player_kind];

    /// <summary>There is no earlier member to go back to.</summary>
    public bool m_chara_sel_first => m_cmd_sel_player_kind == m_cmd_player_sel_first_index;

    PlayerData[] Party => _scene.Rules.m_player_datas;
    ViewQueue Queue => _scene.Queue;
    float Speed => _scene.Speed.GetBtlSpeed();
    bool UnderAuto => _scene.Rules.Auto.m_auto_mode != AutoMode.AUTO_OFF;

    /// <summary>Auto has no button of its own among the commands.</summary>
    CommandKind Marked => m_cmd_sel_kind == COMMAND_AUTO ? CMD_ATTACK : m_cmd_sel_kind;

    /// <summary>The story lets the player command the first hero alone.</summary>
    bool OthersDecide => _scene.Rules.Scripts.CheckFlag(ConstantName.FLAG_BTL_HERO_OTHER_AUTO);

    /// <summary>A new round: the first member is asked, unless all decide by themselves.</summary>
    public void TurnCommandInit()
    {
        var (first, settings) = (_scene.Rules.m_cmd_first_proc, _scene.m_self);
        _scene.Options.m_cmd_other_btn_skip = false;
        if (!_scene.Rules.StartRound())
            return;
        _escape.m_esc_next_turn = false;
        m_cmd_player_sel_first_index = m_cmd_sel_player_kind = NextMember(-1, 1) ?? m_cmd_sel_player_kind;
        if (UnderAuto || !first && OthersDecide && Member.m_self_id != 0)
        {
            TurnTarget_PlayerChange(true, COMMAND_AUTO, autoContinue: true);
            return;
        }

        _scene.m_order_ui_ctrl.AlignRequest_AllSpeed();
        m_cmd_sel_kind = CMD_ATTACK;
        _scene.MoveView(settings.UpZoomTime * Speed, shift: settings.UpZoomCenterViewPort - settings.DefaultZoomCenterViewPort);
        if (first)
            ShowForTheFirstTime();
        else
        {
            Window.SlideIn(Queue, CMD_MOVE_SHOW_TIME_R * Speed, CMD_MOVE_SHOW_DELAY_R * Speed);
            Queue.Over(OptionFadeTime * Speed, _scene.Options.SetCommandOptionsAlpha, next: false);
            Queue.Over(PortraitGrowTime * Speed, rate => ShrinkPortraits(1 - rate), next: false);
        }
        Queue.Do(_scene.HudOf(Member).Portrait.SelectStateOn);
        UIManager.Instance.SetEventSystemEnable(true);
        Cmd_SetAllInteractable(!first);
        _scene.RequestTurnChange(first ? BattleState.TURN_CMD_PSV_NEXT : BattleState.TURN_COMMAND);
    }

    /// <summary>One frame in which a command is expected.</summary>
    public void TurnCommand()
    {
        Cmd_SetAllInteractable(true);
        if (Skills.Skill_MainProc() || _escape.Esc_InputProc() || m_situ_ctrl.InputProc(_scene.m_buff_update_checker))
        {
            // The back key that closes a window is not meant for the commands behind it.
            _scene.m_backkey_repeat_cancel = true;
            return;
        }
        _scene.Options.ButtonOptionCommandProc_2(updateReq: false);
        ClickByKeys();
        var command = None;
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case eButtonUniqueType.Menu_Back:
                TurnTarget_PlayerChange(false, None);
                return;
            case eButtonUniqueType.Battle_Situation:
                m_situ_ctrl.ProcStart();
                return;
            case eButtonUniqueType.Battle_Option_Escape:
                _escape.Open();
                return;
            case >= eButtonUniqueType.Battle_Command_Attack and <= eButtonUniqueType.Battle_Command_Guard and var pressed:
                command = CMD_ATTACK + (pressed - eButtonUniqueType.Battle_Command_Attack);
                break;
        }
        if (UnderAuto || command != None)
            Press(UnderAuto ? COMMAND_AUTO : command);
    }

    /// <summary>
    /// Gives the asked member its command and goes on to the next one, or goes back to the one before. After the last member the round
    /// begins.
    /// </summary>
    /// <param name="autoContinue">A whole round under auto, for which no command window was shown.</param>
    public void TurnTarget_PlayerChange(bool next, CommandKind action, int target = -1, bool autoContinue = false)
    {
        var member = Member;
        if (next)
            SetAction(member, action, target, shown: !autoContinue);
        var slot = action == COMMAND_AUTO ? null : NextMember(m_cmd_sel_player_kind, next ? 1 : -1);
        var end = next && slot == null;
        m_cmd_sel_player_kind = slot ?? m_cmd_sel_player_kind;
        if (!next)
        {
            _scene.HudOf(Member).HideActionWindow();
            _scene.HudOf(Member).Portrait.SetGrayScale(false);
        }
        if (!autoContinue)
            Targets.TargetSelect_UISetting(end, active: false);
        if (end)
            BeginRound(shown: !autoContinue);
        else if (next && member.m_self_id == 0 && OthersDecide)
            TurnTarget_PlayerChange(true, COMMAND_AUTO);
        else
        {
            m_cmd_sel_kind = CMD_ATTACK;
            Window.SlideOut(Queue, CMD_MOVE_SHOW_TIME_R * Speed, CMD_MOVE_SHOW_DELAY_R * Speed);
            Window.SlideIn(Queue, CMD_MOVE_SHOW_TIME_R * Speed, CMD_MOVE_SHOW_DELAY_R * Speed);
            _scene.RequestTurnChange(BattleState.TURN_COMMAND);
        }
    }

    /// <summary>Queues the party's and the view's return to how they are while a round runs.</summary>
    public void Target_TurnStartPrevSetting()
    {
        Queue.Do(() =>
        {
            foreach (var member in _scene.m_player_uis)
            {
                member.HideActionWindow();
                member.Portrait.SetGrayScale(false);
            }
        });
        Queue.Over(PortraitShrinkTime * Speed, ShrinkPortraits);
        _scene.MoveView(_scene.m_self.UpZoomTime * Speed, shift: Vector2.Zero);
    }

    /// <summary>Queues the way out of the command buttons, and of the options that are for the commands only.</summary>
    public void HideCommands()
    {
        Queue.Over(OptionFadeTime * Speed, rate => _scene.Options.SetCommandOptionsAlpha(1 - rate));
        Window.SlideOut(Queue, CMD_MOVE_SHOW_TIME_R * Speed, CMD_MOVE_SHOW_DELAY_R * Speed);
        Queue.Do(Window.Close);
    }

    void Cmd_SetAllInteractable(bool interactable) => Window.Interactable = _scene.Options.Interactable = interactable;

    void ShowForTheFirstTime()
    {
        Window.SlideIn(Queue, CMD_MOVE_SHOW_INIT_TIME * Speed, CMD_MOVE_SHOW_INIT_DELAY * Speed);
        Queue.Over(OptionFadeTime * Speed, _scene.Options.CMD_SetOptionAlpha, next: false, _scene.Options.CMD_SetSpeedSprite);
        Queue.Over(OrderFadeTime * Speed, _scene.m_order_ui_ctrl.SetCanvasAlpha);
        Queue.OneByOne(Party.Length, PartySlideTime * Speed, PartySlideDelay * Speed,
            (slot, rate) => _scene.m_player_uis[slot].MoveUIToTarget(rate), next: false);
    }

    void ClickByKeys()
    {
        const int Count = (int)COMMAND_AUTO;
        var confirms = PUSH_CIRCLE_ONE();
        // A held key steps at every other repeat.
        var steps = PUSH_UP_ONE() || PUSH_DOWN_ONE() || !confirms && (PUSH_UP() || PUSH_DOWN()) && (_heldKeySteps = !_heldKeySteps);
        // At once, and not by the button, which tells its press later: the key that confirms may come with it.
        if (steps && !UnderAuto)
            Press((CommandKind)(((int)Marked + (PUSH_UP() ? Count - 1 : 1)) % Count));
        if (confirms)
            UIManager.RequestBtnClick(Window[Marked]);
        // Only the back key leads on to the escape question: a cancel too many does not.
        if (!UnderAuto && _scene.TakeBackKey() && !Window.BackButton.Active)
            _scene.Options.ClickEscape();
        else if (PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(Window.BackButton);
        if (PUSH_R1_ONE())
            _scene.Options.ClickEscape();
        if (PUSH_SQUARE_ONE())
            _scene.Options.ClickSituation();
    }

    void Press(CommandKind command)
    {
        var again = command == m_cmd_sel_kind;
        m_cmd_sel_kind = command;
        if (command == COMMAND_AUTO)
        {
            Window.Command_EntryFlashManager(command);
            if (again)
                TurnTarget_PlayerChange(true, command);
            return;
        }
        Window.Command_SelectState(command);
        AudioManager.Instance.SE_Play(again && command == CMD_GUARD ? ConstantName.SE_CHANGE : ConstantName.GetSE_Cursor(!again));
        if (!again)
            return;
        if (command == CMD_ATTACK)
            Targets.Open(Member.m_normal_id, command);
        else if (command == CMD_SKILL)
            Skills.Skill_SetEnable(true, newCreate: true);
        else
            TurnTarget_PlayerChange(true, command);
    }

    void SetAction(PlayerData member, CommandKind action, int target, bool shown)
    {
        if (action == COMMAND_AUTO)
            foreach (var other in Party.AsSpan(member.m_ctrl_index))
                other.m_action_data = sBattleActionData.Undecided;
        else
            member.m_action_data = action == CMD_GUARD
                ? sBattleActionData.Guard
                : _scene.Rules.SkillAction(member, Targets.Skill, normalAttack: action == CMD_ATTACK, target);
        if (!shown)
            return;
        var stop = member.Buff_GetActiveStop();
        _scene.HudOf(member).SetActionWindow(stop != eBuff.None ? stop.GetName() : action switch
        {
            CMD_ATTACK => GetLocaleText(BATTLE_COMMAND_ATTACK_ID),
            CMD_SKILL => _scene.Rules.Data.Skill_GetName(Targets.Skill, member),
            CMD_GUARD => GetLocaleText(BATTLE_COMMAND_GUARD_ID),
            _ => "",
        });
        _scene.HudOf(member).Portrait.SetGrayScale(action != COMMAND_AUTO);
    }

    /// <summary>The slot of the nearest member that can take a command.</summary>
    int? NextMember(int from, int way)
    {
        for (var slot = from + way; slot >= 0 && slot < Party.Length; slot += way)
            if (Party[slot].m_now_alive)
                return slot;
        return null;
    }

    void BeginRound(bool shown)
    {
        if (shown)
            HideCommands();
        Queue.Wait(TGT_SEL_CMP_AFTER_WAIT * Speed);
        if (shown)
            Target_TurnStartPrevSetting();
        _scene.Rules.Round.TurnCalcInitialize();
        _scene.RequestTurnChange(BattleState.TURN_CALC_ORDER);
    }

    void ShrinkPortraits(float rate)
    {
        foreach (var member in _scene.m_player_uis)
            member.Portrait.SmallProc(rate);
    }
}
