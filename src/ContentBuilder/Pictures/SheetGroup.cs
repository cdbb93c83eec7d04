using Fernway.Frame;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// All sprite sheets of one group on a common texture. A sheet is a dressed figure, or a family of drawings: NAME.right_1 for
/// something that walks, NAME.2_0 for the first picture of animation 2 of anything else.
/// </summary>
public sealed class SheetGroup(NameTable table, Gallery gallery)
{
    const int AtlasWidth = 1024;
    const int StandTicks = 20, StepTicks = 3;

    /// <summary>Where each direction of the game finds its pictures, in the order of its animations.</summary>
    static readonly (string Direction, bool Mirrored)[] Eight =
    [
        ("down", false), ("down_right", false), ("right", false), ("up_right", false),
        ("up", false), ("up_right", true), ("right", true), ("down_right", true),
    ];
    static readonly (string Direction, bool Mirrored)[] Four = [("down", false), ("right", false), ("up", false), ("right", true)];

    public static IEnumerable<SheetGroup> All(Gallery gallery) =>
        new[] { AssetNames.XmlAnim_8_Names, AssetNames.XmlAnim_4_Names, AssetNames.XmlAnim_Other_Names }.Select(table => new SheetGroup(table, gallery));

    public IEnumerable<Sheet> Sheets => table.Select(Sheet);

    public void Write(Output output)
    {
        var sheets = Sheets.ToList();
        var pictures = sheets.SelectMany(static sheet => sheet.Animations).SelectMany(static cells => cells).Select(static cell => cell.Picture).Distinct();
        var atlas = new Atlas(pictures.Select(name => KeyValuePair.Create(name, gallery.Paint(name))), AtlasWidth);
        var texture = table.Label + "_atlas";
        var files = sheets.Select(sheet => (sheet.Key + ".json", Output.ToJson(sheet.ToRecord(texture, atlas))));
        output.WriteGroup(table.Label, files.Append((texture + ".png", atlas.Picture.ToPng())));
    }

    Sheet Sheet(int id)
    {
        var (key, name) = (table.GetFileName(id), table.GetDataName(id).Trim());
        if (name == "party_chara")
            return new(key, -1, false, [.. Enumerable.Range(0, Party.Length).Select(id => Steps(Party.SheetOf(id), "down", false))]);
        if (table == AssetNames.XmlAnim_8_Names)
            return Walker(key, 0, name, Eight);
        if (table == AssetNames.XmlAnim_4_Names)
            return Walker(key, 1, name, Four);
        var animations = Enumerable.Range(0, 64).TakeWhile(a => gallery.Shows($"{name}.{a}_0")).Select(a => Pictures($"{name}.{a}_")).ToList();
        return new(key, -1, false, animations.Count > 0 ? animations : [[Drawn("standins.thing", 4)]]);
    }

    /// <summary>A figure with a drawing NAME.wake swims, and gets no shadow.</summary>
    Sheet Walker(string key, int kind, string name, (string Direction, bool Mirrored)[] sides) =>
        new(key, kind, Grounded: !gallery.Has(name + ".wake"),
        [
            .. sides.Select(side => new[] { Pose(name, side.Direction, 0, side.Mirrored, StandTicks) }),
            .. sides.Select(side => Steps(name, side.Direction, side.Mirrored)),
        ]);

    Cell[] Steps(string name, string direction, bool mirrored) =>
        [.. new[] { 1, 0, 2, 0 }.Select(step => Pose(name, direction, step, mirrored, StepTicks))];

    Cell[] Pictures(string start) =>
        [.. Enumerable.Range(0, 64).Select(i => start + i).TakeWhile(gallery.Shows).Select(name => Drawn(name, gallery.Ticks(name)))];

    Cell Pose(string name, string direction, int step, bool mirrored, int ticks)
    {
        // What is drawn as a whole may do with a single picture a side.
        var still = $"{name}.{direction}_0";
        var pose = $"{name}.{direction}_{step}";
        return Drawn(gallery.Has(still) && !gallery.Has(pose) ? still : pose, ticks) with { Mirrored = mirrored };
    }

    static Cell Drawn(string name, int ticks) => new(name, false, ticks);
}
