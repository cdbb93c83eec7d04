using Fernway.ContentBuilder.Script;
using Fernway.ContentBuilder.Tiles;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Reads a map (.map): "tiles SET", "size W H", then the sections "legend" (a line a letter), "grid" (the map, a letter a tile) and
/// "records". "fill LETTER" covers what the grid leaves out, "grid X Y" puts it somewhere else than in the corner. Further grids lay
/// paths and things over the first; a space leaves a place as it is.
/// </summary>
sealed class MapFile
{
    readonly Func<string, TileSetFile?> _tileSets;

    TileSetFile? _tiles;
    Legend? _legend;
    string _section = "";
    (int X, int Y) _corner;
    int _grid = -1, _row;
    Legend.Entry? _fill;
    readonly HashSet<(int X, int Y)> _drawn = [];

    public MapFile(string file, Func<string, TileSetFile?> tileSets, Symbols symbols, PersonTemplates templates, Problems problems)
    {
        (Path, _tileSets) = (file, tileSets);
        Name = System.IO.Path.GetFileNameWithoutExtension(file);
        EventFile = "ev_" + Name.Split('_')[0];
        Records = new Records(EventFile, symbols, templates);
        var lines = File.ReadAllLines(file);
        for (var i = 0; i < lines.Length; i++)
            try
            {
                Read(lines[i], i + 1);
            }
            catch (SourceFault fault)
            {
                problems.Add(file, i + 1, fault.Message);
            }
        if (_fill is { } entry)
            Fill(entry);
    }

    public string Path { get; }
    public string Name { get; }
    public string EventFile { get; }
    public string TileSet { get; private set; } = "";
    public Layers? Layers { get; private set; }
    public Records Records { get; }

    /// <summary>Without records it is a floor of the tower, which the game furnishes itself.</summary>
    public bool IsFloor => _section != "records";

    (int Width, int Height) Size { get; set; }

    void Read(string line, int number)
    {
        if (_section == "grid" && line != "records" && !IsGrid(line))
        {
            ReadRow(line);
            return;
        }
        if (line.Length == 0 || line.StartsWith("# ", StringComparison.Ordinal))
            return;
        var words = new Words(line);
        if (_section == "legend" && line[0] != ' ' && line.IndexOf(' ') == 1)
            _legend!.Add(Words.Split(line));
        else if (_section == "records")
            Records.Read(words, number);
        else
            ReadHead(words);
    }

    static bool IsGrid(string line) => line == "grid" || line.StartsWith("grid ", StringComparison.Ordinal);

    void ReadHead(Words words)
    {
        switch (words.Next("the section"))
        {
            case "tiles":
                TileSet = words.Next("the tile set");
                _tiles = _tileSets(TileSet) ?? throw new SourceFault($"there is no tile set \"{TileSet}\"");
                _legend = new Legend(_tiles);
                break;
            case "size":
                Size = (words.NextNumber("the width"), words.NextNumber("the height"));
                Layers = new Layers(Size.Width, Size.Height);
                break;
            case "fog" when Layers != null:
                Layers.LayFog(words.NextNumber("x"), words.NextNumber("y"), words.NextNumber("the width"), words.NextNumber("the height"),
                    words.TakeNumber() ?? 100);
                break;
            case "fill" when _legend != null: _fill = _legend[words.Next("the letter")[0]]; break;
            case "grid":
                _section = "grid";
                (_grid, _row) = (_grid + 1, 0);
                _corner = words.Any ? (words.NextNumber("x"), words.NextNumber("y")) : (0, 0);
                break;
            case "legend" when _legend != null: _section = "legend"; break;
            case "records": _section = "records"; break;
            case var other: throw new SourceFault($"\"{other}\" is none of tiles, size, fog, legend, fill, grid, records");
        }
    }

    void ReadRow(string line)
    {
        var y = _corner.Y + _row++;
        if (Layers == null || _legend == null)
            throw new SourceFault("a map needs \"tiles\", \"size\" and a legend before its grid");
        if (line.Length > 0 && (y >= Size.Height || _corner.X + line.Length > Size.Width))
            throw new SourceFault($"the grid leaves the map of {Size.Width} x {Size.Height}");
        for (var i = 0; i < line.Length; i++)
            if (line[i] != ' ')
            {
                Layers.Lay(_legend[line[i]], _corner.X + i, y, _grid);
                _drawn.Add((_corner.X + i, y));
            }
    }

    /// <summary>Covers what no grid has drawn.</summary>
    void Fill(Legend.Entry entry)
    {
        for (var y = 0; y < Size.Height; y++)
            for (var x = 0; x < Size.Width; x++)
                if (!_drawn.Contains((x, y)))
                    Layers!.Lay(entry, x, y, 0);
    }
}
