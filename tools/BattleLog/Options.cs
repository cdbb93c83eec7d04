/*
 * Turns the command line into an immutable set of choices for World and the main program. Parse
 * takes the first word as the encounter and then reads option after option from a queue, each
 * replacing the record by a changed copy. What isn't given keeps the default of its property. Only
 * the form is checked here; whether a character or an item exists is for World to find out.
 */
namespace Fernway.BattleLog;

/// <summary>What to play, as the command line says it.</summary>
sealed record Options
{
    public const string Usage = """
        Plays a battle of the game without a picture and tells it in words.

            BattleLog ENCOUNTER [options]      ENCOUNTER: a row of ENCOUNT, or GROUP.ID, or "all"

            --party 0,1,2      characters, in order                 (0,1)
            --level 5          their level                          (1)
            --wear 12,102      items: each goes to the first who may wear it and isn't wearing one of these
            --own 320,321      materials they own, for job levels and bonuses
            --floor 5          in the tower, on that floor
            --no-bonus         without triple experience, double gold and double damage
            --seed 7           another seed, another battle         (1)
            --count 2000       play that many and say how they went
            --japanese         names in Japanese
        """;

    public string Encounter { get; private init; } = "";
    public int[] Party { get; private init; } = [0, 1];
    public int Level { get; private init; } = 1;
    public int[] Wear { get; private init; } = [];
    public int[] Own { get; private init; } = [];
    /// <summary>
    /// 0 means outside the tower; World sets the tower up for numbers above 0.
    /// </summary>
    public int Floor { get; private init; }
    public bool Bonus { get; private init; } = true;
    public int Seed { get; private init; } = 1;
    /// <summary>
    /// Above 1, the battles are summed up in a Tally instead of being told.
    /// </summary>
    public int Count { get; private init; } = 1;
    public bool Japanese { get; private init; }

    /// <exception cref="FormatException">Something on the command line is no option or no number.</exception>
    public static Options Parse(string[] args)
    {
        var rest = new Queue<string>(args);
        // The first word is taken whatever it looks like: "--level 5" alone makes "--level" the
        // encounter and then fails on "5" as an unknown option.
        if (!rest.TryDequeue(out var encounter))
            throw new FormatException("Which battle?");
        var options = new Options { Encounter = encounter };
        // An option given twice counts as it was given last, since the later copy replaces the
        // earlier value.
        while (rest.TryDequeue(out var option))
            options = option switch
            {
                "--party" => options with { Party = Numbers(option) },
                "--level" => options with { Level = Numbers(option)[0] },
                "--wear" => options with { Wear = Numbers(option) },
                "--own" => options with { Own = Numbers(option) },
                "--floor" => options with { Floor = Numbers(option)[0] },
                "--no-bonus" => options with { Bonus = false },
                "--seed" => options with { Seed = Numbers(option)[0] },
                "--count" => options with { Count = Numbers(option)[0] },
                "--japanese" => options with { Japanese = true },
                _ => throw new FormatException($"There is no option {option}."),
            };
        return options;

        // Takes the next word off the same queue, so the loop above goes on behind the value.
        // "0,1,2" becomes [0, 1, 2], and an empty or wordy part makes int.Parse throw a
        // FormatException as well. Split gives at least one part, so callers who want one number
        // may take [0]; "--level 5,9" means 5.
        int[] Numbers(string option) => rest.TryDequeue(out var value)
            ? [.. value.Split(',').Select(int.Parse)]
            : throw new FormatException($"{option} needs a value.");
    }
}
