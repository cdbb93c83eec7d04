namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// The people of the story, dressed from a common wardrobe (figures.tsv): each cell names a layer and the colours that it gets,
/// lowest first. A layer is a drawing for each direction, LAYER.right, or for each step too, LAYER.right_1; a layer without
/// steps of its own goes up and down with the walk. Lines named like "chara_npc_*" dress, by turns, all who have no line of their own.
/// </summary>
public sealed class Figures
{
    public const int Width = 24, Height = 32;

    /// <summary>Those on the left are the right ones mirrored.</summary>
    public static readonly string[] Directions = ["down", "down_right", "right", "up_right", "up"];

    readonly Dictionary<string, Layer[]> _worn = [];
    readonly List<(string Start, Layer[] Layers)> _common = [];
    readonly Gallery _gallery;

    readonly record struct Layer(string Name, string From, string To);

    public Figures(string file, Gallery gallery, Problems problems)
    {
        _gallery = gallery;
        var lines = File.ReadAllLines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i][0] == '#')
                continue;
            var cells = lines[i].Split('\t', StringSplitOptions.RemoveEmptyEntries);
            var layers = cells.Skip(1).Select(Read).ToArray();
            foreach (var layer in layers.Where(l => !Directions.Any(d => gallery.Has($"{l.Name}.{d}") || gallery.Has($"{l.Name}.{d}_0"))))
                problems.Add(file, i + 1, $"no drawing of content/art shows \"{layer.Name}\" from any side");
            if (cells[0].EndsWith('*'))
                _common.Add((cells[0].TrimEnd('*'), layers));
            else if (!_worn.TryAdd(cells[0], layers))
                problems.Add(file, i + 1, $"{cells[0]} is dressed twice");
        }
    }

    /// <summary>Paints NAME.DIRECTION_STEP: 0 stands, 1 and 2 are the two steps of a walk. Nothing for somebody unknown.</summary>
    public Picture? Paint(string pose)
    {
        var (dot, bar) = (pose.IndexOf('.'), pose.LastIndexOf('_'));
        if (dot < 0 || bar < dot || Outfit(pose[..dot]) is not { } outfit)
            return null;
        var (direction, step) = (pose[(dot + 1)..bar], pose[(bar + 1)..]);
        var figure = new Picture(Width, Height);
        foreach (var (layer, from, to) in outfit)
        {
            var own = $"{layer}.{direction}_{step}";
            var common = $"{layer}.{direction}";
            if (_gallery.Has(own))
                figure.Lay(_gallery.Paint(own).Recoloured(from, to), 0, 0);
            else if (_gallery.Has(common))
                figure.Lay(_gallery.Paint(common).Recoloured(from, to), 0, step == "0" ? 0 : 1);
        }
        return figure;
    }

    Layer[]? Outfit(string name)
    {
        if (_worn.TryGetValue(name, out var own))
            return own;
        var common = _common.Where(c => name.StartsWith(c.Start, StringComparison.Ordinal)).ToList();
        return common.Count == 0 ? null : common[name.Sum(letter => letter) % common.Count].Layers;
    }

    static Layer Read(string cell)
    {
        var words = cell.Trim().Split(' ', '=');
        return words is [var name, var from, var to] ? new(name, from, to) : new(words[0], "", "");
    }
}
