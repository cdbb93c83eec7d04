/*
 * Writes a minimal source tree into a temporary folder, then builds it with one map line exchanged
 * and compares the reported problems. The constructor runs anew for each case, so no case sees
 * another's files. T_Town keeps the intact lines, while T_Field gets the changed one.
 */
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Maps;

namespace Fernway.Tests;

/// <summary>A small world of two maps, and what the builder says when something in it is wrong.</summary>
public sealed class MapSourceTests : IDisposable
{
    /// <summary>
    /// The expected messages count these entries from 1: the legend's lawn is 4, the warp 12, the
    /// npc 13. Inserting an entry shifts the numbers in the cases below.
    /// </summary>
    static readonly string[] Map =
    [
        "tiles plain", "size 4 2", "legend", ". lawn", "grid", "....", "....", "records",
        "init INIT", "start INIT", "location 0 1 1 Down", "warp 3 0 1 1 T_Town 0", "npc 1 2 0 XmlAnim_4_chara_npc_00 talk HELLO",
    ];

    readonly string _folder = Directory.CreateTempSubdirectory("maps-").FullName;

    public MapSourceTests()
    {
        Write("names.tsv", "name\tnumber");
        Write("flags.tsv", "name\tnumber");
        Write("art/figures.tsv");
        Write("art/ground.draw", "part lawn 24 24", "flat i M0,0 H24 V24 H0 Z");
        // The names form a chain: the map's legend asks for lawn, this tile set defines it, and
        // its picture is the part lawn in ground.draw.
        Write("art/tiles/plain.tiles", "128 lawn PASSABLE ground.lawn");
        Write("scripts/ev_T.ev", "eventer INIT", "eventer HELLO");
        Write("maps/T_Town.map", Map);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Without lines it writes an empty file, as for the figures.
    /// </summary>
    void Write(string file, params string[] lines)
    {
        var path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllLines(path, lines);
    }

    /// <summary>
    /// Each case gives the start of the line to replace, the new line and the expected problem.
    /// Null stands for the unchanged world, which must build without any.
    /// </summary>
    [Theory]
    [InlineData("location", "location 0 1 1 Down", null)]
    [InlineData("tiles", "tiles moon", "(1): error CONTENT: there is no tile set \"moon\"")]
    [InlineData(". lawn", ". gravel", "(4): error CONTENT: the tile set has no \"gravel\"")]
    [InlineData("warp", "warp 3 0 1 1 T_Moon 0", "(12): error CONTENT: There is no map \"T_Moon\".")]
    [InlineData("warp", "warp 3 0 1 1 T_Town 5", "(12): error CONTENT: T_Town has no location 5.")]
    [InlineData("npc", "npc 1 2 0 XmlAnim_4_moon", "(13): error CONTENT: there is no sprite sheet or effect \"XmlAnim_4_moon\"")]
    [InlineData("npc", "npc 1 2 0 like Moon", "(13): error CONTENT: there is no template \"Moon\"")]
    [InlineData("npc", "npc 1 2 0 through", "(13): error CONTENT: the sprite sheet or effect is missing")]
    [InlineData("npc", "npc 1 2 0 XmlAnim_4_chara_npc_00 talk MOON", "(13): error CONTENT: ev_T has no eventer MOON.")]
    public void What_a_map_names_must_be_there(string changed, string line, string? problem)
    {
        // The prefix must fit one entry only: "." alone would replace the grid rows too.
        Write("maps/T_Field.map", [.. Map.Select(old => old.StartsWith(changed) ? line : old)]);
        var problems = new Problems();
        MapStep.Create(_folder, problems).Run(_folder, Path.Combine(_folder, "made"), problems);
        if (problem == null)
            Assert.Empty(problems.Lines);
        else
            Assert.Contains(Path.Combine(_folder, "maps", "T_Field.map") + problem, problems.Lines);
    }
}
