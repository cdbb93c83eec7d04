using Fernway.ContentBuilder.Tiles;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// What the letters of a map mean: tiles from the ground up, and how high the ground is. "grass*6|tufts" varies by chance, the same
/// each time. A drawing larger than a tile stands with its lower left tile on the letter.
/// </summary>
public sealed class Legend(TileSetFile tiles)
{
    public readonly record struct Entry(TileName[][] Tiles, int Step);

    readonly Dictionary<char, Entry> _entries = [];

    public void Add(string[] words)
    {
        if (words is not [[var letter], _, ..])
            throw new SourceFault("a letter of the legend is written \"LETTER TILE TILE ... [step N]\"");
        var step = 4;
        if (words is [.., "step", var height])
        {
            step = Words.Number(height);
            words = words[..^2];
        }
        if (!_entries.TryAdd(letter, new Entry([.. words.Skip(1).Select(Variants)], step)))
            throw new SourceFault($"\"{letter}\" has a meaning already");
    }

    public Entry this[char letter] => _entries.TryGetValue(letter, out var entry) ? entry
        : throw new SourceFault($"\"{letter}\" is not in the legend");

    TileName[] Variants(string word) => [.. word.Split('|').SelectMany(variant =>
    {
        var parts = variant.Split('*');
        if (!tiles.Names.TryGetValue(parts[0], out var tile))
            throw new SourceFault($"the tile set has no \"{parts[0]}\"");
        return Enumerable.Repeat(tile, parts.Length > 1 ? Words.Number(parts[1]) : 1);
    })];
}
