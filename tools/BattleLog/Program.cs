using Fernway.BattleLog;

const int MostRounds = 200;

try
{
    var options = Options.Parse(args);
    using var world = new World(options);
    foreach (var row in world.Encounters(options.Encounter))
        if (options.Count > 1)
            PlayMany(world, row, options);
        else
            PlayOne(world, row, options);
    return 0;
}
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n\n{Options.Usage}");
    return 1;
}

static void PlayOne(World world, int row, Options options)
{
    var random = new SeededRandom(options.Seed);
    var battle = new BattleInWords(random, Encounter(row, options), Console.Out);
    battle.Rules.Join(world.Data.Enc_Tbl_GetEnemyIDs(row, random));
    var end = battle.Play(MostRounds);
    Console.WriteLine($"\n{(end == BattleState.TURN_WIN ? "Victory" : end == BattleState.TURN_LOSE ? "Defeat" : "No end")} in round {battle.Rules.m_turn_counter}");
    if (end != BattleState.TURN_WIN)
        return;
    var rewards = Rewards.Calculate(world.Data, RewardTerms.Of(battle.Rules), random);
    Console.WriteLine($"{rewards.Exp} experience, {rewards.Gold} gold{string.Concat(rewards.Drops.Select(x => $", {x.Count} x item {x.Id}"))}");
}

static void PlayMany(World world, int row, Options options)
{
    var (won, endless, rounds, exp, gold) = (0, 0, 0, 0L, 0L);
    var lowest = new List<float>();
    for (var n = 0; n < options.Count; n++)
    {
        var random = new SeededRandom(options.Seed + n);
        var battle = new WatchedBattle(random, Encounter(row, options));
        battle.Rules.Join(world.Data.Enc_Tbl_GetEnemyIDs(row, random));
        var end = battle.Play(MostRounds);
        rounds += battle.Rules.m_turn_counter;
        lowest.Add(battle.LowestHp);
        endless += end == BattleState.None ? 1 : 0;
        if (end != BattleState.TURN_WIN)
            continue;
        won++;
        var rewards = Rewards.Calculate(world.Data, RewardTerms.Of(battle.Rules), random);
        exp += rewards.Exp;
        gold += rewards.Gold;
    }
    lowest.Sort();
    Console.WriteLine($"row {row,2}: won {100.0 * won / options.Count,5:0.0} %, {(float)rounds / options.Count,4:0.0} rounds, lowest HP {lowest.Average(),4:0 %} "
        + $"(one in ten below {lowest[lowest.Count / 10]:0 %}), {exp / Math.Max(1, won)} experience, {gold / Math.Max(1, won)} gold{(endless > 0 ? $", {endless} without end" : "")}");
}

static Encounter Encounter(int row, Options options) => new() { Row = row, RogueBoss = options.Floor > 0 && options.Floor % SaveDataManager.ROGUE_BOSS_LEVEL == 0 };
