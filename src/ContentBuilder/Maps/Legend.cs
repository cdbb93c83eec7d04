using Fernway.ContentBuilder.Tiles;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// What the letters of a map mean: tiles from the ground up, and how high the ground is. "-*9|tufts*3|daisies" grows in drifts. A
/// drawing larger than a tile stands with its lower left tile on the letter; as ground it covers the area over and over.
/// </summary>
public sealed class Legend(TileSetFile tiles)
{
    /// <param name="Step">Null leaves it as the grids before have it.</param>
    public readonly record struct Entry(Drift[] Tiles, int? Step);

    readonly Dictionary<char, Entry> _entries = [];

    public void Add(string[] words)
    {
        if (words is not [[var letter], _, ..])
            throw new SourceFault("a letter of the legend is written \"LETTER TILE TILE ... [step N]\"");
        int? step = null;
        if (words is [.., "step", var height])
        {
            step = Numbers.Whole(height, -1, 9);
            words = words[..^2];
        }
        if (!_entries.TryAdd(letter, new Entry([.. words.Skip(1).Select(Variants)], step)))
            throw new SourceFault($"\"{letter}\" has a meaning already");
    }

    public Entry this[char letter] => _entries.TryGetValue(letter, out var entry) ? entry
        : throw new SourceFault($"\"{letter}\" is not in the legend");

    Drift Variants(string word) => new([.. word.Split('|').SelectMany(variant =>
    {
        var parts = variant.Split('*');
        TileName? tile = parts[0] == "-" ? null : tiles.Names.TryGetValue(parts[0], out var known) ? known
            : throw new SourceFault($"the tile set has no \"{parts[0]}\"");
        return Enumerable.Repeat(tile, parts.Length > 1 ? Numbers.Whole(parts[1], 1, 100) : 1);
    })]);
}
