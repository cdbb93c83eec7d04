using Fernway.Save;
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>
/// A battle by its rules, without a picture. It holds the fighters and what is shared between them; the steps of a round have a class
/// each. A round: everybody's action is prepared (<see cref="Round"/>), then the fastest acts (<see cref="Actions"/>), lasting effects
/// strike (<see cref="Lasting"/>), and so on until all have acted. In between, passives answer (<see cref="Passives"/>).
/// </summary>
public sealed class BattleRules
{
    public const int PARTY_LENGTH = 4, ENEMY_LENGTH = 5;

    public BattleRules(IBattleStage stage, IRandom random, Encounter encounter)
    {
        Stage = stage;
        Random = random;
        Encounter = encounter;
        DamageBonus = Save.Sys_CheckCanUseBonus(SaveDataManager.SYS_BONUS_DAMAGE);
        Skills = new(this);
        Effects = new(this);
        Auto = new(this);
        Round = new(this);
        Actions = new(this);
        Lasting = new(this);
        Passives = new(this);
    }

    public IBattleStage Stage { get; }
    public IRandom Random { get; }
    public Encounter Encounter { get; }
    public LoadDataManager Data { get; } = LoadDataManager.Instance;
    public SaveDataManager Save { get; } = SaveDataManager.Instance;
    public EventManager Scripts { get; } = EventManager.Instance;

    public PlayerData[] m_player_datas { get; private set; } = [];
    public EnemyData[] m_enemy_datas { get; private set; } = [];
    /// <summary>All fighters, party first. Where fighters tie, the earlier one wins.</summary>
    public BaseData[] All { get; private set; } = [];
    /// <summary>The enemy that keeps its wounds, first of its line-up. The others only help it; without it the battle is won.</summary>
    public EnemyData? Keeper => Encounter.KeeperSpecial ? m_enemy_datas.FirstOrDefault() : null;

    /// <summary>Rounds begun.</summary>
    public int m_turn_counter { get; set; }
    /// <summary>The passives of the battle's start are still to be examined.</summary>
    public bool m_cmd_first_proc { get; set; } = true;
    /// <summary>The ids of the enemies felled, in that order.</summary>
    public List<int> m_dead_enemy_ids { get; } = [];
    /// <summary>The fighter whose action runs.</summary>
    public BaseData Actor { get; set; } = null!;
    /// <summary>The party's damage on enemies counts twice, unless the player has switched that off.</summary>
    public bool DamageBonus { get; }

    public PassivesInForce InForce { get; } = new();
    public SkillResolution Skills { get; }
    public SkillEffects Effects { get; }
    public AutoBattle Auto { get; }
    public RoundOrder Round { get; }
    public ActionSteps Actions { get; }
    public LastingEffects Lasting { get; }
    public PassiveSkills Passives { get; }

    /// <summary>The party as it stands in the saved game, against the enemies of a line-up (-1 for an empty place).</summary>
    public void Join(int[] enemyIds)
    {
        var members = Enumerable.Range(0, Save.Party_GetCount());
        var places = Enumerable.Range(0, enemyIds.Length).Where(place => enemyIds[place] >= 0);
        Join([.. members.Select(slot => PlayerData.Create(this, slot, Save.Party_GetCharacterIDAtOrder(slot)))],
            [.. places.Select((place, slot) => EnemyData.Create(this, slot, enemyIds, place))]);
        foreach (var enemy in m_enemy_datas)
        {
            if (Data.m_enc_tbl_enemy[Encounter.Row, enemy.m_encounter_index, LoadDataManager.ENC_TBL_ENEMY_ALIVE] != 1)
                enemy.SummonSetup();
            if (enemy == Keeper && Save.User_Enc_SP_GetHP() is var left && left > 0 && left < enemy.m_hp)
                enemy.m_hp = left;
        }
    }

    public void Join(PlayerData[] party, EnemyData[] enemies)
    {
        m_player_datas = party;
        m_enemy_datas = enemies;
        All = [.. party, .. enemies];
    }

    public BaseData[] Side(bool party) => party ? m_player_datas : m_enemy_datas;

    /// <summary>The fighter that many slots beside another, if there is one.</summary>
    public BaseData? Neighbour(BaseData fighter, int step)
    {
        var side = Side(fighter.m_self_player);
        var slot = fighter.m_ctrl_index + step;
        return slot >= 0 && slot < side.Length ? side[slot] : null;
    }

    public int CountLiving(bool party)
    {
        var count = 0;
        foreach (var fighter in Side(party))
            if (fighter.m_now_alive)
                count++;
        return count;
    }

    public int Percent() => Random.Range(0, 100);

    /// <summary>A chance in percent; nothing is drawn where the outcome is sure.</summary>
    public bool Chance(int percent) => percent >= 100 || percent > 0 && Percent() < percent;

    /// <summary>The work of one state; the stage calls it when the rules own that state.</summary>
    public void Step(BattleState state)
    {
        switch (state)
        {
            case BattleState.TURN_COMMAND_INIT_PREV: Passives.TurnCommandInitPrev(BattleState.TURN_COMMAND_INIT, firstRound: false); break;
            case BattleState.TURN_CMD_PSV_NEXT:
                Passives.TurnCommandInitPrev(BattleState.TURN_CMD_PREV, firstRound: true);
                m_cmd_first_proc = false;
                break;
            case BattleState.TURN_CALC_ORDER: Round.TurnCalcOrder(); break;
            case BattleState.TURN_PSV_PROC: Passives.Psv_Proc_ListOrder(); break;
            case BattleState.TURN_CALC_PROC_PREV: Actions.TurnCalc_Proc_Prev(); break;
            case BattleState.TURN_CALC_PROC_MAIN: Actions.TurnCalc_Proc_Main(); break;
            case BattleState.TURN_CALC_PROC_BUFF: Lasting.CalcBuff_Proc(); break;
            case BattleState.TURN_CALC_PROC_AFTER: Actions.TurnCalc_Proc_After(); break;
            default: throw new ArgumentOutOfRangeException(nameof(state), state, "The rules have no step of this state.");
        }
    }

    /// <summary>
    /// Whether the battle is over, and unless <paramref name="turnChangeCancel"/> asks for its end. The party is looked at first: when
    /// both sides fall at once, it has lost. A fighter that will revive by itself still counts.
    /// </summary>
    public bool TurnCalc_DeadCheck(bool turnChangeCancel)
    {
        var lost = !Array.Exists(m_player_datas, IsLeft);
        if (!lost && (Keeper != null ? IsLeft(Keeper) : Array.Exists(m_enemy_datas, IsLeft)))
            return false;
        if (!turnChangeCancel)
            Stage.RequestTurnChange(lost ? BattleState.TURN_LOSE : BattleState.TURN_WIN);
        return true;
    }

    /// <summary>Counts a new round; false when the battle ends instead, by its last blow or because a special enemy leaves.</summary>
    public bool StartRound()
    {
        if (!m_cmd_first_proc && TurnCalc_DeadCheck(turnChangeCancel: false))
            return false;
        if (Encounter.GoldSpecial && m_turn_counter == LoadDataManager.ENC_SP_ESCAPE_GOLD_TURN
            || Encounter.KeeperSpecial && m_turn_counter == LoadDataManager.ENC_SP_ESCAPE_KEEPER_TURN)
        {
            Stage.TurnChange_EnemyEsc();
            return false;
        }
        m_turn_counter++;
        return true;
    }

    /// <summary>The special enemy that pays for blows has paid when it leaves: that is a victory.</summary>
    public BattleState EndWhenEnemyLeaves => Encounter.GoldSpecial ? BattleState.TURN_WIN : BattleState.TURN_BATTLE_END;

    /// <summary>A script ends the battle, as soon as the passives under way are through.</summary>
    public void TurnChange_Win() => EndAfterPassives(BattleState.TURN_WIN);
    public void TurnChange_Lose() => EndAfterPassives(BattleState.TURN_LOSE);

    void EndAfterPassives(BattleState end)
    {
        Passives.m_psv_next_turn = end;
        Stage.RequestTurnChange(end);
    }

    static bool IsLeft(BaseData fighter) => fighter.m_now_alive || fighter.Buff_CheckActive(eBuff.AutoRevival);
}
