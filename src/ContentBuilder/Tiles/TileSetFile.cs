using System.Globalization;
using Fernway.ContentBuilder.Pictures;
using Fernway.Field;

namespace Fernway.ContentBuilder.Tiles;

/// <summary>
/// Reads a tile set (.tiles): a line a tile, "ID NAME COLLISION" and what it looks like. The ids make four pages of 256. On the first
/// two, ids below 128 are areas that find their own outline ("fill DRAWING rim LETTERS bank LETTERS wild PIXELS round PIXELS"), or
/// whole blocks drawn for it. Everywhere else a drawing lies as it is, one larger than a tile also on the ids beside and below it;
/// "deep N" says how many of its rows stand in the way, counted from its foot. "like FILE abc=def" takes over another set in other
/// colours. A tile of the fourth page moves: the tiles to its right are its further pictures, two in all from id 768 on, three from 816,
/// four from 864.
/// </summary>
public sealed class TileSetFile
{
    public const int Tile = 24;
    const int PageSize = 32 * Tile, PageLength = 256, WholeTiles = 128;

    /// <summary>Where each page starts in the atlas, and whether areas lie on it.</summary>
    public static readonly (int X, int Y, bool HasAreas)[] Pages =
        [(0, 0, true), (PageSize, 0, true), (0, PageSize, false), (PageSize, PageSize, false)];

    readonly Gallery _gallery;
    readonly Problems _problems;
    readonly int[] _collision = new int[Pages.Length * PageLength];

    /// <summary>Pages without areas are half as high as the others.</summary>
    public Picture Atlas { get; private set; } = new(2 * PageSize, PageSize + PageSize / 2);
    public IReadOnlyList<int> Collision => _collision;

    /// <summary>The tiles by the names that maps call them by. Large drawings cover several, from the id down and to the right.</summary>
    public Dictionary<string, TileName> Names { get; } = [];

    public TileSetFile(string file, Gallery gallery, Problems problems)
    {
        (_gallery, _problems) = (gallery, problems);
        Read(file);
    }

    void Read(string file)
    {
        var lines = File.ReadAllLines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            try
            {
                if (words is ["like", var other, .. var swap])
                {
                    Read(Path.Combine(Path.GetDirectoryName(file)!, other + ".tiles"));
                    if (swap is [var colours] && colours.Split('=') is [var from, var to])
                        Atlas = Atlas.Recoloured(from, to);
                }
                else
                    Lay(words);
            }
            catch (SourceFault fault)
            {
                _problems.Add(file, i + 1, fault.Message);
            }
        }
    }

    void Lay(string[] words)
    {
        if (words.Length < 4 || !int.TryParse(words[0], out var id) || id < 0 || id >= _collision.Length)
            throw new SourceFault("a tile is written \"ID NAME COLLISION\" and its picture");
        if (!Enum.TryParse<eTileCollisionType>(words[2], out var collision))
            throw new SourceFault($"\"{words[2]}\" is no collision: {string.Join(", ", Enum.GetNames<eTileCollisionType>())}");
        if (!Names.TryAdd(words[1], new TileName(id, IsArea: Pages[id / PageLength].HasAreas && id % PageLength < WholeTiles)) && Names[words[1]].Id != id)
            throw new SourceFault($"{words[1]} is already tile {Names[words[1]].Id}");
        var page = Pages[id / PageLength];
        var local = id % PageLength;
        var (x, y) = Place(local, page.HasAreas);
        if (local >= WholeTiles || !page.HasAreas)
        {
            var picture = _gallery.Paint(words[3]);
            Atlas.Lay(picture, page.X + x * Tile, page.Y + y * Tile);
            var tile = new TileName(id, picture.Width / Tile, picture.Height / Tile, words is [.., "deep", var deep] ? (int)Number(deep) : 1);
            if (Names.Where(other => other.Key != words[1] && other.Value.Covers(tile)).Select(other => other.Key).FirstOrDefault() is { } other)
                throw new SourceFault($"{words[1]} covers {other}: a drawing larger than a tile takes the ids beside and below its own");
            Names[words[1]] = tile;
            for (var row = 0; row < tile.Rows; row++)
                for (var column = 0; column < tile.Columns; column++)
                    _collision[id + row * 8 + column] = (int)(tile.IsFoot(row) ? collision : Upper(collision));
            return;
        }
        _collision[id] = (int)collision;
        var hasCorners = local < 48 || local >= 80 && (local - 80) / 8 % 2 == 0;
        foreach (var (frame, block) in Blocks(words, hasCorners).Index())
            Atlas.Lay(block, page.X + (x + 2 * frame) * Tile, page.Y + y * Tile);
        if (!hasCorners)
        {
            var sample = Atlas.Cut(page.X + x * Tile, page.Y + (y + 1) * Tile, Tile, Tile);
            Atlas.Lay(sample, page.X + Sample(local).X * Tile, page.Y + Sample(local).Y * Tile);
        }
    }

    /// <summary>One walks behind the upper part of a tall thing.</summary>
    static eTileCollisionType Upper(eTileCollisionType collision) =>
        collision == eTileCollisionType.PASSABLE ? collision : eTileCollisionType.OVERLAY;

    IEnumerable<Picture> Blocks(string[] words, bool hasCorners)
    {
        if (words[3] != "fill")
            return [_gallery.Paint(words[3])];
        var options = new Dictionary<string, string> { ["rim"] = "", ["wild"] = "0", ["round"] = "7" };
        for (var i = 5; i + 1 < words.Length; i += 2)
            options[words[i]] = words[i + 1];
        return words[4].Split('+').Select(name => new Patch(_gallery.Paint(name), options["rim"], options.GetValueOrDefault("bank", options["rim"]),
            Number(options["wild"]), Number(options["round"]))).Select(patch => hasCorners ? patch.WithCorners() : patch.Island());
    }

    static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new SourceFault($"\"{word}\" is no number");

    /// <summary>Where the game looks for a tile, in tiles from the upper left of its page.</summary>
    static (int X, int Y) Place(int id, bool hasAreas) => id switch
    {
        _ when !hasAreas => (id % 8 + id / 128 * 8, id % 128 / 8),
        < 16 => (new[] { 0, 6, 8, 14 }[id % 4], 20 + id / 4 * 3),
        < 48 => ((id - 16) % 8 * 2, 8 + (id - 16) / 8 * 3),
        < 80 => ((id - 48) % 8 * 2, (id - 48) / 8 * 2),
        < WholeTiles => (16 + id % 8 * 2, 17 + (id - 80) / 16 * 5 + ((id - 80) / 8 % 2 == 0 ? 0 : 3)),
        _ => (16 + id % 8, (id - WholeTiles) / 8),
    };

    /// <summary>Blocks without corners have no room for the sample that the small map takes its colour from; it lies apart.</summary>
    static (int X, int Y) Sample(int id) => id < 80 ? (24 + id % 8, 12 + (id - 48) / 8) : (24 + id % 8, 9 + (id - 80) / 16);
}

/// <summary>A named tile, how many tiles its drawing covers, and how many of its rows one cannot walk behind.</summary>
public readonly record struct TileName(int Id, int Columns = 1, int Rows = 1, int Deep = 1, bool IsArea = false)
{
    public bool IsFoot(int row) => row >= Rows - Deep;

    /// <summary>Whether they share an id.</summary>
    public bool Covers(TileName other) =>
        Id / 128 == other.Id / 128 && Id % 8 < other.Id % 8 + other.Columns && other.Id % 8 < Id % 8 + Columns
        && Id / 8 < other.Id / 8 + other.Rows && other.Id / 8 < Id / 8 + Rows;
}
