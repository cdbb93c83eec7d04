using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// A battle as the player sees it. The rules work it out step by step; in between, everything that happened is shown, and only then the
/// next state begins. This file has the states and how one follows on another; what they do has a class each.
/// </summary>
public sealed partial class BattleScene : BaseScene
{
    /// <summary>The state that was asked for while an effect was still being loaded.</summary>
    BattleState m_action_entry_wait_after_turn = BattleState.None;
    BattleState m_turn_next_state;
    BattleTutorial? _tutorial;
    DefeatScreen? _defeat;

    public override eUserSceneKind SelfKind => eUserSceneKind.Battle;

    public BattleSceneObject m_self { get; } = new();
    public BattleSpeed Speed { get; } = new(SaveDataManager.Instance.Sys_GetBattleSpeed());
    public ViewQueue Queue { get; } = new();
    public EventEntries Events { get; } = new();
    public BattleRules Rules { get; private set; } = null!;
    public BattleView View { get; private set; } = null!;
    public TurnPresentation Show { get; private set; } = null!;
    public BattleOptions Options { get; private set; } = null!;
    public CommandPhase Commands { get; private set; } = null!;
    public BattleNumberCreator m_number_ctrl { get; private set; } = null!;
    public OrderUIController m_order_ui_ctrl { get; private set; } = null!;

    /// <summary>Null until the battle is won.</summary>
    public ResultUIController? m_result_ctrl { get; private set; }

    public PlayerUIController[] m_player_uis { get; private set; } = [];
    public EnemyUIController[] m_enemy_uis { get; private set; } = [];

    /// <summary>The back key has been answered, or has closed a window: it must be released before it counts again.</summary>
    public bool m_backkey_repeat_cancel { get; set; }

    public BattleState State
    {
        get => (BattleState)m_turn_state;
        private set => m_turn_state = (int)value;
    }

    /// <summary>The state in which the last change was asked for.</summary>
    public BattleState m_turn_prev_state { get; private set; }

    public PlayerUIController HudOf(PlayerData member) => m_player_uis[member.m_ctrl_index];
    public EnemyUIController HudOf(EnemyData enemy) => m_enemy_uis[enemy.m_ctrl_index];
    public CharacterUIController HudOf(BaseData fighter) =>
        fighter is PlayerData member ? HudOf(member) : HudOf((EnemyData)fighter);

    /// <summary>True once for each press of the back key, on whichever screen of the battle.</summary>
    public bool TakeBackKey()
    {
        var (held, answered) = (GamePadController.GetNowKey_Android_Back(), m_backkey_repeat_cancel);
        m_backkey_repeat_cancel = held;
        return held && !answered;
    }

    /// <summary>For the screens from which there is no way back: the back key says so.</summary>
    public void RefuseBackKey()
    {
        if (TakeBackKey())
            Toast.Show(LocaleTextNames.GetLocaleText(LocaleTextNames.UTIL_ANDROID_NON_BACKKEY_ID));
    }

    /// <summary>
    /// Asks for another state. It begins when everything that was told until now has been seen. With <paramref name="buffCancel"/> the
    /// fighters' buffs are shown later.
    /// </summary>
    public void RequestTurnChange(BattleState turn, bool buffCancel = false)
    {
        do
            if (Show.TurnView_CheckNowWait)
            {
                m_action_entry_wait_after_turn = turn;
                return;
            }
        while (Rules.Lasting.CalcSKill_EffAfterBuffProc());
        m_action_entry_wait_after_turn = BattleState.None;
        if (!buffCancel)
            Buff_Update();
        (m_turn_prev_state, m_turn_next_state) = (State, turn);
        if (Queue.Busy)
        {
            State = BattleState.TURN_VIEW;
            Queue.Begin();
        }
        else
            RequestTurnChangePrev();
    }

    protected override void Step()
    {
        if (IsNowSceneChange())
            return;
        if (State is BattleState.TURN_LOAD_SET or BattleState.TURN_LOAD_WAIT or BattleState.TURN_CREATE_UI)
        {
            RunState();
            return;
        }
        Options.ButtonOptionCommandProc_2(updateReq: true);
        Options.AutoLabel.AutoLabel_Proc();
        Show.Step();
        if (m_action_entry_wait_after_turn != BattleState.None)
        {
            if (!Show.TurnView_CheckNowWait)
                RequestTurnChange(m_action_entry_wait_after_turn);
            return;
        }
        Queue.ViewDataProc();
        TurnBuffPages();
        Rules.Scripts.UI_Proc(false);
        if (!Rules.Scripts.TextIsBeingRead() && !Events.EvtKeep_Push())
            RunState();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (_fieldCommands != null)
            EventManager.InstanceOrNull?.Plug(CommandFamily.Battle, CommandFamily.Data, _fieldCommands);
        if (SpriteEffectManager.InstanceOrNull is not { } effects)
            return;
        if (Show != null)
            effects.Told -= Show.Tell;
        effects.DataClear(SpriteEffectManager.TYPE_BATTLE);
    }

    void RunState()
    {
        switch (State)
        {
            case BattleState.TURN_LOAD_SET: Load_Set(); break;
            case BattleState.TURN_LOAD_WAIT: Load_Wait(); break;
            case BattleState.TURN_CREATE_UI: TurnCreateUI(); break;
            case BattleState.TURN_ENEMY_EFF_LOAD_WAIT: Turn_EnemyEffLoadWait(); break;
            case BattleState.TURN_INITIALIZE: TurnInitialize(); break;
            case BattleState.TURN_QUEST_EFF_INIT: QuestEff_Proc_Init(); break;
            case BattleState.TURN_QUEST_EFF_AFTER: QuestEff_Proc_After(); break;
            case BattleState.TURN_COMMAND_INIT: Commands.TurnCommandInit(); break;
            case BattleState.TURN_CMD_PREV: Turn_Cmd_Prev(); break;
            case BattleState.TURN_TUTORIAL: _tutorial!.Tuto_Update(); break;
            case BattleState.TURN_COMMAND: Commands.TurnCommand(); break;
            case BattleState.TURN_TARGET_SELECT: Commands.Targets.TgtSel_Update(); break;
            case BattleState.TURN_LOSE: (_defeat ??= new(this)).Lose_ProcStart(); break;
            case BattleState.TURN_GAMEOVER: _defeat!.Lose_MainProc(); break;
            case BattleState.TURN_WIN: TurnWin(); break;
            case BattleState.TURN_RESULT: m_result_ctrl!.MainProc(); break;
            case BattleState.TURN_ROGUE: TurnRogue(); break;
            case BattleState.TURN_BATTLE_END: TurnBattleEnd(); break;
            case BattleState.TURN_BATTLE_END_AFTER: break;
            case BattleState.TURN_VIEW: TurnView(); break;
            default: Rules.Step(State); break;
        }
    }

    void Turn_Cmd_Prev()
    {
        // The passives that began the battle may have changed everybody's speed.
        m_order_ui_ctrl.AlignRequest_AllSpeed();
        Show.TurnView_ViewProc();
        _tutorial = BattleTutorial.IfDue(this);
        RequestTurnChange(_tutorial != null ? BattleState.TURN_TUTORIAL : BattleState.TURN_COMMAND);
    }

    void TurnView()
    {
        Queue.Begin();
        if (!Queue.Busy)
            RequestTurnChangePrev();
    }

    void RequestTurnChangePrev()
    {
        State = m_turn_next_state;
        UIManager.Instance.ResetButtonData();
    }
}
