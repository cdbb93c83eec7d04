/*
 * Plays the chosen encounters in one World, which all rows share, and prints either the story of
 * each battle or a tally of many. Both ways go through Play, which brings in the enemies, runs the
 * battle and works out the rewards. A FormatException from the options or the world ends in the
 * usage text and exit code 1.
 */
using Fernway.BattleLog;

const int MostRounds = 200;

try
{
    var options = Options.Parse(args);
    using var world = new World(options);
    foreach (var row in world.Encounters(options.Encounter))
        if (options.Count > 1)
            Console.WriteLine($"row {row,2}: {PlayMany(world, row, options)}");
        else
            Tell(world, row, options);
    return 0;
}
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n\n{Options.Usage}");
    return 1;
}

static void Tell(World world, int row, Options options)
{
    var random = new SeededRandom(options.Seed);
    var battle = new BattleInWords(random, world.Encounter(row), Console.Out);
    var (end, rewards) = Play(world, battle, random);
    var verdict = end switch
    {
        BattleState.TURN_WIN => "Victory",
        BattleState.TURN_LOSE => "Defeat",
        BattleState.TURN_BATTLE_END => "The enemy has left",
        _ => "No end",
    };
    Console.WriteLine($"\n{verdict} in round {battle.Rules.m_turn_counter}");
    if (rewards != null)
        Console.WriteLine($"{rewards.Exp} experience, {rewards.Gold} gold"
            + string.Concat(rewards.Drops.Select(x => $", {x.Count} x {x.Name}")));
}

static Tally PlayMany(World world, int row, Options options)
{
    var tally = new Tally();
    for (var n = 0; n < options.Count; n++)
    {
        // Battle n has its own seed: --seed 7 --count 3 plays 7, 8 and 9.
        var random = new SeededRandom(options.Seed + n);
        var battle = new WatchedBattle(random, world.Encounter(row));
        var (end, rewards) = Play(world, battle, random);
        tally.Add(end, battle.Rules.m_turn_counter, battle.LowestHp, rewards);
    }
    return tally;
}

static (BattleState, Rewards?) Play(World world, HeadlessBattle battle, IRandom random)
{
    // The enemies must have joined before the battle is played. One random source serves their
    // choice, the battle and the rewards, so the order of these steps is part of what a seed
    // yields.
    battle.Rules.Join(world.Data.Enc_Tbl_GetEnemyIDs(battle.Rules.Encounter.Row, random));
    var end = battle.Play(MostRounds);
    return (end, end == BattleState.TURN_WIN ? Rewards.Calculate(world.Data, RewardTerms.Of(battle.Rules), random) : null);
}
