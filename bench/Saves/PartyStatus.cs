/*
 * Compares the game's status lookup with the bare sums behind such a value. SetUp lays out one
 * record for each pair of member and kind, and Arithmetic runs through these records while
 * StatusValues asks the save for the same pairs. Levels, limits and growth ranges come from the
 * game but the other inputs are fixed numbers, so the two totals need not agree.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Bench.Saves;

/// <summary>All status values of a full party, against the arithmetic alone with every number at hand.</summary>
[MemoryDiagnoser]
public class PartyStatus
{
    /// <summary>
    /// Both benchmarks go through this list, which keeps their number of values equal.
    /// </summary>
    static readonly int[] Kinds =
        [STATUS_HP, STATUS_SP, STATUS_STAMINA, STATUS_AT, STATUS_DF, STATUS_SPEED, STATUS_CR, STATUS_CR_AT, STATUS_SPLIT, STATUS_AVOID];

    /// <summary>
    /// As a struct, the records lie side by side in the array and the baseline follows no
    /// references.
    /// </summary>
    struct Numbers
    {
        public int Level, Initial, GrowthPerLevel, MaterialRate, Material, Value, Max;
        public int WeaponRate, ArmorRate, RingRate, Weapon, Armor, Ring;
        public bool Grows, IsHp;
    }

    SaveDataManager _save = null!;
    Numbers[] _numbers = null!;
    float[] _factors = null!;
    int[] _first = null!, _last = null!;

    [GlobalSetup]
    public void SetUp()
    {
        _save = PlayedGame.Make();
        var tables = LoadDataManager.Instance;
        var ranges = tables.m_grow_range.GetLength(0);
        _factors = [.. Enumerable.Range(0, ranges).Select(i => tables.m_grow_factor[i, 0])];
        _first = [.. Enumerable.Range(0, ranges).Select(i => tables.m_grow_range[i, GROW_RANGE_S])];
        _last = [.. Enumerable.Range(0, ranges).Select(i => tables.m_grow_range[i, GROW_RANGE_E])];
        _numbers = [.. from id in Enumerable.Range(0, PARTY_MAX)
            from kind in Kinds
            select new Numbers
            {
                Level = _save.Chara_GetLevel(id), Initial = 20, GrowthPerLevel = 3,
                MaterialRate = 10, Material = 7, Value = 30,
                WeaponRate = 5, ArmorRate = 1, RingRate = 1, Weapon = 1, Armor = 1, Ring = 3,
                Max = Chara_GetStatusMax(kind), IsHp = kind == STATUS_HP,
                Grows = kind is STATUS_HP or STATUS_AT or STATUS_DF or STATUS_SPEED,
            }];
    }

    [Benchmark(Baseline = true)]
    public int Arithmetic()
    {
        var sum = 0;
        // By reference, to avoid copying a large struct each time.
        foreach (ref readonly var n in _numbers.AsSpan())
        {
            float value = n.Initial;
            if (n.Grows)
            {
                var growth = 0f;
                // Each range adds its factor times the growth for the levels reached in it, both
                // ends included. The loop stops at the first range that begins above the level, so
                // ranges must be in ascending order. With ranges 1-10 at factor 1 and 11-20 at
                // 0.5, level 12 and growth 3 give 30 + 3 = 33.
                for (var i = 0; i < _factors.Length && n.Level >= _first[i]; i++)
                    growth += _factors[i] * n.GrowthPerLevel * (Math.Min(n.Level, _last[i]) - _first[i] + 1);
                value += (int)growth;
            }
            // Integer division drops the remainder. Level 30 with a value of 53 gives 318 + 600 +
            // 100 = 1018.
            if (n.IsHp)
                value = n.Level * (int)value / 5 + n.Level * 20 + 100;
            // The order counts, as the equipment's percentage also applies to the flat additions
            // before it. A kind that does not grow goes 20, 22, 29, 59, 63.13, 68.13 and ends as
            // 68, if its maximum allows.
            value += value * n.MaterialRate / 100;
            value += n.Material;
            value += n.Value;
            value += value * (n.WeaponRate + n.ArmorRate + n.RingRate) / 100;
            value += n.Weapon + n.Armor + n.Ring;
            sum += Math.Clamp((int)value, 0, n.Max);
        }
        // Returning the sum keeps the compiler from dropping the work.
        return sum;
    }

    [Benchmark]
    public int StatusValues()
    {
        var sum = 0;
        for (var id = 0; id < PARTY_MAX; id++)
            foreach (var kind in Kinds)
                sum += _save.Chara_GetStatus(id, kind);
        return sum;
    }
}
