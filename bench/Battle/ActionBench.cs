/*
 * Times battle actions in a small and a large fight that share one engine and one save. Setup
 * loads the tables, then fills the party in two steps and makes a battle after each, and the
 * benchmarks play rounds on those battles without building them again.
 */
using BenchmarkDotNet.Attributes;

namespace Fernway.Bench.Battle;

/// <summary>
/// What one action costs, from the choice of the actor to its lasting effects, with the game's own fighters, skills and passives.
/// Nobody falls, so that every action counts.
/// </summary>
[MemoryDiagnoser, InProcess]
public class ActionBench
{
    const int Rounds = 100;
    const int Endless = 1_000_000_000;

    readonly Engine _engine = new(seed: 1);
    HeadlessBattle _three = null!, _nine = null!;

    [GlobalSetup]
    public void Setup()
    {
        _engine.Tree.Persistent.Add<EventManager>();
        _engine.Tree.Persistent.Add<LoadDataManager>();
        var save = _engine.Tree.Persistent.Add<SaveDataManager>();
        for (var loading = LoadDataManager.Instance.DataListLoading(); loading.MoveNext();) { }

        // Two members against one enemy make three fighters. The second join brings the party to
        // four, which with five enemies makes nine, so each battle has to be made right after its
        // own join.
        Join(save, 0, 1);
        _three = Battle(6);
        Join(save, 2, 8);
        _nine = Battle(5, 6, 7, 8, 9);
    }

    static void Join(SaveDataManager save, params int[] party)
    {
        foreach (var id in party)
        {
            save.Chara_NewEntry(id);
            save.Chara_SetLevel(id, 11);
            save.Party_Entry(id, overwrite: false);
        }
    }

    HeadlessBattle Battle(params int[] enemies)
    {
        var battle = new HeadlessBattle(_engine.Random, new());
        // Free enemy places are filled with -1. More enemies than ENEMY_LENGTH would give Repeat a
        // negative count, which throws.
        battle.Rules.Join([.. enemies, .. Enumerable.Repeat(-1, BattleRules.ENEMY_LENGTH - enemies.Length)]);
        battle.Commands = static rules =>
        {
            foreach (var fighter in rules.All)
                fighter.m_hp = fighter.m_hp_max = Endless;
        };
        return battle;
    }

    /// <summary>
    /// Dividing by 300 gives the time of one action, counting one action per fighter in each round.
    /// </summary>
    [Benchmark(Baseline = true, OperationsPerInvoke = Rounds * 3)]
    public BattleState AmongThree() => _three.Play(Rounds);

    [Benchmark(OperationsPerInvoke = Rounds * 9)]
    public BattleState AmongNine() => _nine.Play(Rounds);
}
