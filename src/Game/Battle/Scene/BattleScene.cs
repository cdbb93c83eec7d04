namespace Fernway.Battle;

/// <summary>How a battle is left.</summary>
public enum eBattleExit { Field, Title, Retry }

/// <summary>
/// A battle as the player sees it. The rules work it out step by step; in between, everything that happened is shown, and only then the
/// next state begins. Here: the states, and how one follows on another. What they do has a class each.
/// </summary>
public sealed partial class BattleScene : BaseScene
{
    BattleState _next, _held = BattleState.None;
    BattleTutorial? _tutorial;
    ResultUIController? _result;
    DefeatScreen? _defeat;

    public override eUserSceneKind SelfKind => eUserSceneKind.Battle;

    public BattleSceneObject Settings { get; } = new();
    public BattleSpeed Speed { get; } = new(SaveDataManager.Instance.Sys_GetBattleSpeed());
    public ViewQueue Queue { get; } = new();
    public BattleRules Rules { get; private set; } = null!;
    public BattleView View { get; private set; } = null!;
    public TurnPresentation Show { get; private set; } = null!;
    public EventEntries Events { get; } = new();
    public BattleNumberCreator Numbers { get; private set; } = null!;
    public ActionLabels Labels { get; private set; } = null!;
    public OrderUIController Order { get; private set; } = null!;
    public HeaderMes Header { get; private set; } = null!;
    public BattleOptions Options { get; private set; } = null!;
    public CommandPhase Commands { get; private set; } = null!;

    /// <summary>This battle has ended the climb of the tower.</summary>
    public bool m_rogue_like_dead { get; private set; }

    public PlayerUIController[] m_player_uis { get; private set; } = [];
    public EnemyUIController[] m_enemy_uis { get; private set; } = [];

    /// <summary>The first commands of the battle are still to come.</summary>
    public bool m_cmd_first_proc { get; set; } = true;

    public BattleState State
    {
        get => (BattleState)m_turn_state;
        private set => m_turn_state = (int)value;
    }

    /// <summary>The battle is over and everything shown: whoever knows the roads takes the player on.</summary>
    public event Action<BattleScene, eBattleExit>? Left;

    public PlayerUIController HudOf(PlayerData member) => m_player_uis[member.m_ctrl_index];
    public EnemyUIController HudOf(EnemyData enemy) => m_enemy_uis[enemy.m_ctrl_index];
    public CharacterUIController HudOf(BaseData fighter) =>
        fighter is PlayerData member ? HudOf(member) : HudOf((EnemyData)fighter);

    /// <summary>
    /// Asks for another state. It begins when everything that was told until now has been seen. <paramref name="buff_cancel"/>: what
    /// lasts on the fighters is shown later.
    /// </summary>
    public void RequestTurnChange(BattleState turn, bool buff_cancel = false)
    {
        do
            if (Show.Pending)
            {
                _held = turn;
                return;
            }
        while (Rules.Lasting.CalcSKill_EffAfterBuffProc());
        _held = BattleState.None;
        if (!buff_cancel)
            Buff_Update();
        _next = turn;
        if (Queue.Busy)
        {
            State = BattleState.TURN_VIEW;
            Queue.Begin();
        }
        else
            Enter(turn);
    }

    public void Leave(eBattleExit exit)
    {
        RequestTurnChange(BattleState.TURN_BATTLE_END_AFTER);
        SaveDataManager.Instance.Sys_SetBattleSpeed(Speed.m_btl_speed);
        // Who tries again keeps what he has struck out of the gold snail.
        UserCacheManager.Instance.m_enc_sp_gold_dmg = Rules.Encounter.GoldDamage;
        if (exit != eBattleExit.Retry)
            Rules.Scripts.Btl_ClearEf();
        Left?.Invoke(this, exit);
    }

    protected override void Step()
    {
        if (IsNowSceneChange())
            return;
        if (State is BattleState.TURN_LOAD_SET or BattleState.TURN_LOAD_WAIT)
        {
            Load();
            return;
        }
        Options.Step(commanding: false);
        Show.Step();
        if (_held != BattleState.None)
        {
            if (!Show.Pending)
                RequestTurnChange(_held);
            return;
        }
        Queue.Step();
        TurnBuffPages();
        Rules.Scripts.UI_Proc(false);
        if (!Rules.Scripts.TextIsBeingRead() && !Events.Step())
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
            case BattleState.TURN_VIEW:
                Queue.Begin();
                if (!Queue.Busy)
                    Enter(_next);
                break;
            case BattleState.TURN_INITIALIZE:
                TurnInitialize();
                break;
            case BattleState.TURN_QUEST_EFF_INIT:
                QuestEff_Proc_Init();
                break;
            case BattleState.TURN_QUEST_EFF_AFTER:
                QuestEff_Proc_After();
                break;
            case BattleState.TURN_COMMAND_INIT_PREV:
                Rules.Passives.TurnCommandInitPrev(BattleState.TURN_COMMAND_INIT, firstRound: false);
                break;
            case BattleState.TURN_COMMAND_INIT:
                Commands.TurnCommandInit();
                break;
            case BattleState.TURN_CMD_PSV_NEXT:
                Rules.Passives.TurnCommandInitPrev(BattleState.TURN_CMD_PREV, firstRound: true);
                m_cmd_first_proc = false;
                break;
            case BattleState.TURN_CMD_PREV:
                Show.TurnView_ViewProc();
                _tutorial = BattleTutorial.IfDue(this);
                RequestTurnChange(_tutorial != null ? BattleState.TURN_TUTORIAL : BattleState.TURN_COMMAND);
                break;
            case BattleState.TURN_TUTORIAL:
                _tutorial!.Tuto_Update();
                break;
            case BattleState.TURN_COMMAND:
                Commands.TurnCommand();
                break;
            case BattleState.TURN_TARGET_SELECT:
                Commands.Targets.TgtSel_Update();
                break;
            case BattleState.TURN_WIN:
                Rules.Scripts.Btl_UseWinEf();
                _result = new ResultUIController(this);
                RequestTurnChange(BattleState.TURN_RESULT);
                break;
            case BattleState.TURN_RESULT:
                _result!.MainProc();
                break;
            case BattleState.TURN_LOSE:
                _defeat ??= new DefeatScreen(this);
                _defeat.Lose_ProcStart();
                break;
            case BattleState.TURN_GAMEOVER:
                _defeat!.Lose_MainProc();
                break;
            case BattleState.TURN_ROGUE when Get<RogueUIController>()!.InputProc():
                RequestTurnChange(BattleState.TURN_BATTLE_END);
                break;
            case BattleState.TURN_BATTLE_END:
                Leave(eBattleExit.Field);
                break;
            case BattleState.TURN_BATTLE_END_AFTER or BattleState.TURN_ROGUE:
                break;
            default:
                Rules.Step(State);
                break;
        }
    }

    void Enter(BattleState turn)
    {
        State = turn;
        UIManager.Instance.ResetButtonData();
    }
}
