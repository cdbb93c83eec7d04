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
    readonly HashSet<(string File, int Id)> _laid = [];
    readonly int[] _collision = new int[Pages.Length * PageLength];

    /// <summary>Pages without areas are half as high as the others.</summary>
    public Picture Atlas { get; private set; } = new(2 * PageSize, PageSize + PageSize / 2);
    public IReadOnlyList<int> Collision => _collision;

    /// <summary>The tiles by the names that maps call them by. Large drawings cover several, from the id down and to the right.</summary>
    public Dictionary<string, TileName> Names { get; } = [];

    public TileSetFile(string file, Gallery gallery, Problems problems)
    {
        _gallery = gallery;
        Read(new SourceFile(file, problems));
    }

    void Read(SourceFile source) => source.Read((line, _) =>
    {
        var words = line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || words[0][0] == '#')
            return;
        if (words is ["like", var other, .. { Length: < 2 } swap])
        {
            Read(source.Like(other));
            var (from, to) = swap is [var colours] ? Palette.Swap(colours) : ("", "");
            Atlas = Atlas.Recoloured(from, to);
        }
        else
            Lay(words, source.Path);
    });

    void Lay(string[] words, string file)
    {
        if (words.Length < 4 || !int.TryParse(words[0], out var id) || id < 0 || id >= _collision.Length)
            throw new SourceFault("a tile is written \"ID NAME COLLISION\" and its picture");
        if (!_laid.Add((file, id)))
            throw new SourceFault($"there is a tile {id} already");
        var collision = Maps.Words.Named<eTileCollisionType>(words[2]);
        if (!Names.TryAdd(words[1], new TileName(id, IsArea: Pages[id / PageLength].HasAreas && id % PageLength < WholeTiles)) && Names[words[1]].Id != id)
            throw new SourceFault($"{words[1]} is already tile {Names[words[1]].Id}");
        var page = Pages[id / PageLength];
        var local = id % PageLength;
        var (x, y) = Place(local, page.HasAreas);
        if (local >= WholeTiles || !page.HasAreas)
        {
            var picture = Drawing(words[3]);
            var tile = new TileName(id, picture.Width / Tile, picture.Height / Tile, words[4..] switch
            {
                [] => 1,
                ["deep", var deep] => Numbers.Whole(deep, 0, picture.Height / Tile),
                _ => throw new SourceFault($"\"{words[4]}\" is too much: after its drawing a tile has only \"deep ROWS\""),
            });
            if (tile.Columns == 0 || tile.Rows == 0 || id % 8 + tile.Columns > 8 || id % 128 / 8 + tile.Rows > 16)
                throw new SourceFault($"a drawing of {picture.Width} x {picture.Height} has no place at {id}: a tile is {Tile} x {Tile}, a page eight of them wide");
            Atlas.Lay(picture, page.X + x * Tile, page.Y + y * Tile);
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
        if (words is [_, _, _, var whole])
            return [Drawing(whole)];
        if (words is not [_, _, _, "fill", var fills, ..] || words.Length % 2 == 0)
            throw new SourceFault("an area is written \"fill DRAWING rim LETTERS bank LETTERS wild PIXELS round PIXELS\"");
        var (rim, bank, wild, round) = ("", (string?)null, 0f, 7f);
        for (var i = 5; i < words.Length; i += 2)
            switch (words[i])
            {
                case "rim": rim = Palette.Letters(words[i + 1]); break;
                case "bank": bank = Palette.Letters(words[i + 1]); break;
                case "wild": wild = (float)Numbers.Fraction(words[i + 1], 0, Tile); break;
                case "round": round = (float)Numbers.Fraction(words[i + 1], 0, Tile); break;
                default: throw new SourceFault($"an area has no \"{words[i]}\": rim, bank, wild or round");
            }
        return fills.Split('+').Select(name => new Patch(Drawing(name), rim, bank ?? rim, wild, round))
            .Select(patch => hasCorners ? patch.WithCorners() : patch.Island());
    }

    Picture Drawing(string name) => _gallery.Shows(name) ? _gallery.Paint(name) : throw new SourceFault($"there is no drawing named {name}");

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
