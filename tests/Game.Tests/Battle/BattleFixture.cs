/*
 * Sets up a battle without real game data: the constructor creates small tables and fills in
 * neutral values, and tests then add skills, effects and passives by row. Fighters are made
 * against the current Rules and brought in with Join. StartRound and EndAction drive single phases
 * by stepping the rules until the battle leaves the matching state. Stage records the states and
 * labels for later checks, and Random supplies the scripted draws.
 */
using Fernway.Tests.Support;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

/// <summary>A battle on hand-made tables: skill 0 is everybody's normal attack, everything else a test adds by itself.</summary>
public sealed class BattleFixture : IDisposable
{
    public const int NormalAttack = 0;

    /// <summary>Remembers which states it went through, and which labels it showed.</summary>
    public sealed class TracedBattle(IRandom random) : HeadlessBattle(random, new())
    {
        public List<int> States { get; } = [];
        public List<ActionViewKind> Labels { get; } = [];

        /// <summary>
        /// Only noted, not passed on to the base class.
        /// </summary>
        public override void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id = -1, float addDelay = 0) =>
            Labels.Add(kind);

        public override void RequestTurnChange(BattleState turn, bool buffCancel = false)
        {
            // The base goes first, so a change requested from inside it is listed before this one.
            base.RequestTurnChange(turn, buffCancel);
            States.Add((int)turn);
        }
    }

    readonly Engine _engine = new();
    /// <summary>
    /// The next free rows. Skills start at 1 because row 0 is the normal attack; passives start at
    /// 0.
    /// </summary>
    int _skills = 1, _passives;

    public BattleFixture(params int[] draws)
    {
        // The managers have to exist before the tables are created and before the battle is made
        // from them.
        _engine.Tree.Persistent.Add<EventManager>();
        Data = _engine.Tree.Persistent.Add<LoadDataManager>();
        Save = _engine.Tree.Persistent.Add<SaveDataManager>();
        Data.Chara_Create(6);
        Data.Skill_Create(20);
        Data.Psv_Create(10);
        Data.Enemy_Create(5);
        for (var skill = 0; skill < Data.m_skill_i.GetLength(0); skill++)
        {
            // In these columns -1 means none. A new table holds 0, which in an id column already
            // names a row, as skill 0 does.
            foreach (var none in (int[])[SKILL_I_ELEMENT, SKILL_I_TRANSFIX, SKILL_I_EFF_ID, SKILL_I_DERIVE_ID, SKILL_I_STACK_LOST_KIND,
                SKILL_I_CHANGE_RANGE, SKILL_I_CHANGE_TRANSFIX, SKILL_I_CHANGE_AVOID])
                Data.m_skill_i[skill, none] = -1;
            Data.m_skill_i[skill, SKILL_I_POWER] = 100;
            Data.m_skill_i[skill, SKILL_I_HIT] = 1;
        }
        for (var enemy = 0; enemy < Data.m_enemy_i.GetLength(0); enemy++)
            for (var entry = 0; entry < ENEMY_SKILL_LENGTH; entry++)
                Data.m_enemy_skill[enemy, entry, ENEMY_SKILL_ID] = -1;
        // Set before the battle is made, because a battle takes its settings when it is
        // constructed. A test that changes them later calls Restart.
        Save.Sys_SetBonusSwitch(1, SaveDataManager.SYS_BONUS_DAMAGE);
        Random = new(draws);
        Stage = new(Random);
    }

    public LoadDataManager Data { get; }
    public SaveDataManager Save { get; }
    public ScriptedRandom Random { get; }
    public TracedBattle Stage { get; private set; }
    /// <summary>
    /// Follows Stage, so after Restart this is another object, while fighters made earlier still
    /// hold the old rules. Make fighters after Restart.
    /// </summary>
    public BattleRules Rules => Stage.Rules;

    /// <summary>The same draws for a battle that knows the present settings.</summary>
    public void Restart() => Stage = new(Random);

    /// <summary>A party of creatures (characters 2, 3 ...), so that nobody needs a job.</summary>
    public PlayerData Member(int hp = 100, int attack = 100, int defence = 0, int speed = 0, int slot = 0) =>
        Fill(new PlayerData(Rules, slot, slot + 2), hp, attack, defence, speed);

    /// <summary>
    /// The slot serves both as the index among the enemies and as the place in the line-up; a test
    /// that needs them to differ constructs EnemyData itself.
    /// </summary>
    public EnemyData Enemy(int hp = 100, int attack = 100, int defence = 0, int speed = 0, int slot = 0, int id = 0) =>
        Fill(new EnemyData(Rules, slot, id, slot), hp, attack, defence, speed);

    static T Fill<T>(T fighter, int hp, int attack, int defence, int speed) where T : BaseData
    {
        // Written after the constructor, so these values replace whatever it took from the tables.
        // Only the maximum of SP is set here, not the present SP.
        fighter.m_hp = fighter.m_hp_max = hp;
        fighter.m_sp_max = 100;
        (fighter.m_attack_default, fighter.m_guard_default, fighter.m_speed_default) = (attack, defence, speed);
        fighter.m_normal_id = NormalAttack;
        return fighter;
    }

    public void Join(PlayerData[] party, EnemyData[] enemies) => Rules.Join(party, enemies);

    /// <summary>Adds a skill with the given columns.</summary>
    public int Skill(params (int Column, int Value)[] columns)
    {
        // Columns not named keep the constructor's values, such as power 100. Skill writes to the
        // current row and only then moves on, so the first call returns 1. There is no check for a
        // full table; going past its end throws.
        foreach (var (column, value) in columns)
            Data.m_skill_i[_skills, column] = value;
        return _skills++;
    }

    /// <summary>Gives a skill its first or second effect.</summary>
    public void Effect(int skill, int row, eSkillEff eff, eSkillTarget target, int rate = 100, int turns = 0, int value = 0)
    {
        // Writes all these columns each time, so a second call for the same row replaces the first
        // effect instead of adding to it.
        foreach (var (column, cell) in new[]
        {
            (SKILL_I_EFF_TYPE, (int)eff), (SKILL_I_EFF_TARGET, (int)target), (SKILL_I_FLAG_RATE, rate), (SKILL_I_EFF_TURN, turns),
            (SKILL_I_EFF_VALUE, value), (SKILL_I_EFF_SUB_ID, -1),
            (SKILL_I_EFF_CHANGE_TYPE, -1), (SKILL_I_EFF_CHANGE_TARGET, -1), (SKILL_I_EFF_CHANGE_VALUE, -1),
        })
            Data.m_skill_eff[skill, row, column] = cell;
    }

    /// <summary>Adds a passive of one effect: when it is looked at, its condition on whom, and what it does to whom.</summary>
    public int Passive(
        (ePsv_Tim Timing, int Value) when, (ePsv_FlagTarget Subject, ePsv_FlagType Type, int Value) condition,
        (eSkillEff Eff, ePsv_FlagTarget Target, int Value) effect)
    {
        // Fills the table row only and returns its id; giving the passive to a fighter is left to
        // the caller.
        Data.m_psv_i[_passives, PSV_I_TIMING] = (int)when.Timing;
        Data.m_psv_i[_passives, PSV_I_VALUE] = when.Value;
        Data.m_psv_i[_passives, PSV_I_FLG_TARGET] = (int)condition.Subject;
        Data.m_psv_i[_passives, PSV_I_FLG_KIND] = (int)condition.Type;
        Data.m_psv_i[_passives, PSV_I_FLG_VALUE] = condition.Value;
        Data.m_psv_i[_passives, PSV_I_STAGE] = -1;
        // Every effect row is cleared of ids and changes, then row 0 alone gets an effect, at a
        // rate of 100.
        for (var row = 0; row < PSB_DATA_LENGTH; row++)
            foreach (var none in (int[])[PSV_I_EFF_ID, PSV_I_EFF_CHANGE_TYPE, PSV_I_EFF_CHANGE_TARGET, PSV_I_EFF_CHANGE_VALUE])
                Data.m_psv_eff_i[_passives, row, none] = -1;
        Data.m_psv_eff_i[_passives, 0, PSV_I_EFF_KIND] = (int)effect.Eff;
        Data.m_psv_eff_i[_passives, 0, PSV_I_EFF_TARGET] = (int)effect.Target;
        Data.m_psv_eff_i[_passives, 0, PSV_I_EFF_RATE] = 100;
        Data.m_psv_eff_i[_passives, 0, PSV_I_EFF_VALUE] = effect.Value;
        return _passives++;
    }

    /// <summary>Looks at the passives as the start of a round does.</summary>
    public void StartRound()
    {
        Rules.Passives.TurnCommandInitPrev(BattleState.TURN_COMMAND_INIT, firstRound: false);
        // The state is read anew on each pass, since a step may change it. If no passive is due
        // the loop does not run at all; if the state never changed it would not end.
        while (Stage.State == BattleState.TURN_PSV_PROC)
            Rules.Step(Stage.State);
    }

    /// <summary>Lets the lasting effects strike that follow on a fighter's action, and its buffs count down.</summary>
    public void EndAction(BaseData fighter)
    {
        // Set first, because the request below takes no fighter as an argument. Actor keeps this
        // value afterwards.
        Rules.Actor = fighter;
        Rules.Lasting.CalcBuff_RequestStart();
        while (Stage.State == BattleState.TURN_CALC_PROC_BUFF)
            Rules.Step(Stage.State);
    }

    public void Dispose() => _engine.Dispose();
}
