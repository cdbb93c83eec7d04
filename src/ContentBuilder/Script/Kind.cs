using System.Collections.Concurrent;
using System.Globalization;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// What a column or an operand takes, in the words of its declaration: "number" for any, a range as "0..100" or "1..", or something
/// that there is, as "skill". "or none" allows -1 as well. "location of MAP_ID" is one of those that belong to what another column of
/// the row, or another operand of the command, says.
/// </summary>
public sealed record Kind(string Name, int Least = int.MinValue, int Most = int.MaxValue, string? Owner = null, bool OrNone = false)
{
    const string None = " or none", Of = " of ";

    static readonly ConcurrentDictionary<string, Kind> Known = new();

    public static implicit operator Kind(string words) => Known.GetOrAdd(words, Read);

    public bool IsRange => Least != int.MinValue || Most != int.MaxValue;

    static Kind Read(string words)
    {
        if (words.EndsWith(None, StringComparison.Ordinal))
            return Read(words[..^None.Length]) with { OrNone = true };
        if (words.Split(Of) is [var name, var owner])
            return new Kind(name, Owner: owner);
        return words.Split("..") is [var least, var most]
            ? new Kind(words, Limit(least, int.MinValue), Limit(most, int.MaxValue))
            : new Kind(words);
    }

    static int Limit(string word, int open) => word == "" ? open : int.Parse(word, CultureInfo.InvariantCulture);
}
