/*
 * Parses one map in its constructor and keeps the result: layers of tiles, size, and records if it
 * has them. Read sends each line on by the current section: rows to ReadRow, letters to the
 * legend, records to Records, the rest to ReadHead, which also changes the section. Tiles and size
 * must come before what uses them. Only after the last line is it known which chips stayed
 * undrawn; these are then filled or reported. Blocks answers from the finished layers.
 */
using Fernway.ContentBuilder.Script;
using Fernway.ContentBuilder.Tiles;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Reads a map (.map): "tiles SET", "size W H", then the sections "legend" (a line a letter), "grid" (the map, a letter a tile) and
/// "records". "fill LETTER" covers what the grid leaves out, "grid X Y" puts it somewhere else than in the corner. Further grids lay
/// paths and things over the first; a space leaves a place as it is.
/// </summary>
sealed class MapFile
{
    const int Largest = 512;

    /// <summary>So far a saved climb can lie from its corner.</summary>
    public const int LargestFloor = 64;

    readonly Func<string, TileSetFile?> _tileSets;
    readonly World _world;
    readonly PersonTemplates _templates;

    TileSetFile? _tiles;
    Legend? _legend;
    string _section = "";
    (int X, int Y) _corner;
    /// <summary>
    /// The number of the current grid, -1 before the first, and the row in it that comes next. Grid
    /// 0 is the ground.
    /// </summary>
    int _grid = -1, _row;
    Legend.Entry? _fill;
    /// <summary>
    /// Each place where a grid has a letter. Fill and Bare work on what is not in here.
    /// </summary>
    readonly HashSet<(int X, int Y)> _drawn = [];
    /// <summary>
    /// The first words of the head lines met so far, for the check on missing ones.
    /// </summary>
    readonly HashSet<string> _said = [];

    public MapFile(SourceFile source, Func<string, TileSetFile?> tileSets, World world, PersonTemplates templates)
    {
        (Path, _tileSets, _world, _templates) = (source.Path, tileSets, world, templates);
        Name = System.IO.Path.GetFileNameWithoutExtension(source.Path);
        // The part before the first underscore: "cave_2" gives "ev_cave". Maps that share it share
        // an event file. It must be set before reading, since "records" passes it on.
        EventFile = "ev_" + Name.Split('_')[0];
        source.Read(Read);
        foreach (var missing in new[] { "tiles", "size", "grid" }.Except(_said))
            source.Problems.Add(Path, 1, $"A map needs a line \"{missing}\".");
        // Waits until all lines are read, because a later grid may still draw a place that the
        // first leaves out.
        if (_fill is { } entry)
            Fill(entry);
        else if (_legend != null && _grid >= 0 && Bare() is var (x, y))
            source.Problems.Add(Path, 1, $"Nothing is drawn at {x} {y}: no grid reaches it, and there is no \"fill\".");
    }

    public string Path { get; }
    public string Name { get; }
    public string EventFile { get; }
    public string TileSet { get; private set; } = "";
    public MapSize Size { get; private set; }
    public Layers? Layers { get; private set; }
    public Records? Records { get; private set; }

    /// <summary>A floor of the tower has no records: the game furnishes it itself.</summary>
    public bool IsFloor => _section != "records";

    /// <summary>Whether a chip stands in the way.</summary>
    public bool Blocks(int x, int y) => Layers != null && _tiles != null && Size.Holds(new ChipRect(x, y, 1, 1)) && Layers.Blocks(x, y, _tiles.Collision);

    void Read(string line, int number)
    {
        // Inside a grid only "records" and another "grid" are commands. Anything else is a row,
        // even a blank line or one that starts with "#", so "fog" and "fill" have to come earlier.
        if (_section == "grid" && line.TrimEnd() != "records" && !IsGrid(line))
        {
            ReadRow(line);
            return;
        }
        if (line.Trim() == "" || line.StartsWith("# ", StringComparison.Ordinal))
            return;
        var words = new Words(line);
        // A legend line has its first space in second place. "fill g" has it later, so it goes to
        // ReadHead although the section is still the legend.
        if (_section == "records")
            Records?.Read(words, number);
        else if (_section == "legend" && line[0] != ' ' && line.IndexOf(' ') == 1)
            _legend?.Add(Words.Split(line));
        else
            ReadHead(words);
    }

    static bool IsGrid(string line) => line == "grid" || line.StartsWith("grid ", StringComparison.Ordinal);

    void ReadHead(Words words)
    {
        var section = words.Next("the section");
        // Noted before the line is handled, so a "size" with a bad number is not reported as
        // missing as well.
        _said.Add(section);
        switch (section)
        {
            // The condition admits the first "tiles" only; a second one falls through to the
            // default and is refused. "size" works the same way.
            case "tiles" when _legend == null:
                TileSet = words.Next("the tile set");
                _tiles = _tileSets(TileSet) ?? throw new SourceFault($"there is no tile set \"{TileSet}\"");
                _legend = new Legend(_tiles);
                break;
            case "size" when Layers == null:
                Size = new MapSize(words.NextNumber("the width", 1, Largest), words.NextNumber("the height", 1, Largest));
                Layers = new Layers(Size.Width, Size.Height);
                break;
            case "fog" when Layers != null:
                Layers.LayFog(words.NextArea(Size), words.TakeNumber() ?? 100);
                break;
            // The letter is looked up at once, so the legend must define it above this line.
            case "fill" when _legend != null:
                _fill = words.Next("the letter") is [var letter] ? _legend[letter] : throw new SourceFault("a single letter is wanted here");
                break;
            case "grid":
                _section = "grid";
                (_grid, _row) = (_grid + 1, 0);
                _corner = words.Any ? words.NextPlace(Size) : (0, 0);
                break;
            case "legend": _section = "legend"; break;
            case "records":
                _section = "records";
                // Blocks is handed over as a method and looks at the layers when it is called, so
                // calls made after the constructor also see what Fill has laid.
                if (Layers != null && _tiles != null)
                    Records = new Records(EventFile, Size, Blocks, _world, _templates);
                break;
            default: throw new SourceFault($"\"{section}\" does not belong here: a map has tiles, size, fog, legend, fill, grid and records, in this order");
        }
        words.End();
    }

    void ReadRow(string line)
    {
        // The row counts on before anything can fail, so one bad row does not shift those below.
        // With the corner at 3,10 the third row is y 12, and its second letter lands on x 4.
        var y = _corner.Y + _row++;
        if (Layers == null || _legend == null)
            return;
        // An empty line may lie below the map. Spaces at the end of a row count towards its width.
        if (line.Length > 0 && (y >= Size.Height || _corner.X + line.Length > Size.Width))
            throw new SourceFault($"the grid leaves the map of {Size.Width} x {Size.Height}");
        var letters = line.Index().Where(static letter => letter.Item != ' ').ToList();
        // Marked before the letters are looked up, so a place whose letter is unknown is not
        // reported as undrawn, too.
        _drawn.UnionWith(letters.Select(letter => (_corner.X + letter.Index, y)));
        foreach (var (i, letter) in letters)
            Layers.Lay(_legend[letter], _corner.X + i, y, _grid);
    }

    /// <summary>The first chip that no grid has drawn.</summary>
    (int X, int Y)? Bare()
    {
        for (var y = 0; y < Size.Height; y++)
            for (var x = 0; x < Size.Width; x++)
                if (!_drawn.Contains((x, y)))
                    return (x, y);
        return null;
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
