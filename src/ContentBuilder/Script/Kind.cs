using System.Collections.Concurrent;
using System.Globalization;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// What a column or an operand takes, in the words of its declaration: "number" for any, a range as "0..100" or "1..", or something
/// that there is, as "skill". "or none" takes -1 as well, for a flag 0, and for a text an empty one. "MAP_ID's location" is one of those
/// that belong to what another column of the row, or another operand of the command, says.
/// </summary>
/// <param name="Above">A fraction that has to be more than the least of its range.</param>
public sealed record Kind(string Name, (int Least, int Most)? Range = null, string? Owner = null, bool OrNone = false, bool Above = false)
{
    const string None = " or none", Of = "'s ";

    static readonly ConcurrentDictionary<string, Kind> Known = new(
    [
        .. Measures("number anything w hgt dx dy order balloon speed delta threshold unused", int.MinValue, int.MaxValue),
        .. Measures("count length frames hundredths time seconds delay gold range100 picture action", 0, int.MaxValue),
        // What a size or a pace is multiplied by.
        new("factor", new Kind("factor", (0, int.MaxValue), Above: true)),
        .. Measures("volume alpha min max", 0, 1),
        .. Measures("align", 0, 2),
        .. Measures("pos", 0, ConstantName.PARTY_MAX_LENGTH - 1),
        .. Measures("slot", 0, EventManager.MAP_EFF_LENGTH - 1),
        .. Measures("level", 1, ConstantName.PLAYER_LEVEL_MAX),
        // What stands on the maps that a script is for. All people are -1.
        new("x", new Kind("column", Owner: "script")),
        new("y", new Kind("row", Owner: "script")),
        new("npc", new Kind("person", Owner: "script", OrNone: true)),
        .. Measures("flag", 1, EventFlags.Count - 1),
        // A flag that something waits for: below zero it has to be clear, and 0 waits for nothing.
        .. Measures("condition", 1 - EventFlags.Count, EventFlags.Count - 1),
    ]);

    public static implicit operator Kind(string words) => Known.GetOrAdd(words, Read);

    /// <summary>The kind whose names stand for such a number.</summary>
    public string Names => Name == "condition" ? "flag" : Name.Split(" with ")[0];

    public bool IsNone(int number) => OrNone && number == (Name == "flag" ? 0 : -1);

    static Kind Read(string words)
    {
        if (words.EndsWith(None, StringComparison.Ordinal))
            return (Kind)words[..^None.Length] with { OrNone = true };
        if (words.Split(Of) is [var owner, var owned])
            return new Kind(owned, Owner: owner);
        return words.Split("..") is [var least, var most] ? new Kind(words, (Limit(least, int.MinValue), Limit(most, int.MaxValue))) : new Kind(words);
    }

    static IEnumerable<KeyValuePair<string, Kind>> Measures(string names, int least, int most) =>
        names.Split(' ').Select(name => KeyValuePair.Create(name, new Kind(name, (least, most))));

    static int Limit(string word, int open) => word == "" ? open : int.Parse(word, CultureInfo.InvariantCulture);
}
