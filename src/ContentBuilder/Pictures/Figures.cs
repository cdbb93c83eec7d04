namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// The people of the story, dressed from a common wardrobe (figures.tsv): each cell names a layer and the colours that it gets,
/// lowest first. A layer is a drawing for each pose, LAYER.right_1, or for each direction, LAYER.right, which then goes up and down
/// with the walk. A single drawing, FILE.PART, serves every pose. Lines named like "chara_npc_*" dress, by turns, all who have no
/// line of their own.
/// </summary>
public sealed class Figures
{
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
            foreach (var layer in layers.Where(layer => !layer.Name.Contains('.') && !gallery.Names.Any(name => name.StartsWith(layer.Name + '.', StringComparison.Ordinal))))
                problems.Add(file, i + 1, $"content/art has no drawing of \"{layer.Name}\"");
            if (cells[0].EndsWith('*'))
                _common.Add((cells[0].TrimEnd('*'), layers));
            else if (!_worn.TryAdd(cells[0], layers))
                problems.Add(file, i + 1, $"{cells[0]} is dressed twice");
        }
    }

    /// <summary>Has the figure a drawing for a pose like NAME.right_1? 0 stands, 1 and 2 are the two steps of a walk.</summary>
    public bool Knows(string pose)
    {
        var (name, own, common) = Split(pose);
        return Outfit(name).Any(layer => _gallery.Has(layer.Name + own) || _gallery.Has(layer.Name + common));
    }

    public Picture Paint(string pose)
    {
        if (!Knows(pose))
            throw new SourceFault($"there is no drawing named {pose}");
        var (name, own, common) = Split(pose);
        var lower = own.EndsWith("_0", StringComparison.Ordinal) ? 0 : 1;
        var layers = new List<(Picture Picture, int Lower)>();
        foreach (var (layer, from, to) in Outfit(name))
            if (layer.Contains('.'))
                layers.Add((_gallery.Paint(layer), 0));
            else if (_gallery.Has(layer + own))
                layers.Add((_gallery.Paint(layer + own).Recoloured(from, to), 0));
            else if (_gallery.Has(layer + common))
                layers.Add((_gallery.Paint(layer + common).Recoloured(from, to), lower));
        var figure = new Picture(layers.Max(l => l.Picture.Width), layers.Max(l => l.Picture.Height));
        foreach (var (picture, down) in layers)
            figure.Lay(picture, (figure.Width - picture.Width) / 2, figure.Height - picture.Height + down);
        return figure;
    }

    /// <summary>"moe.right_1" is moe, ".right_1" and ".right".</summary>
    static (string Name, string Own, string Common) Split(string pose)
    {
        var dot = Math.Max(0, pose.IndexOf('.'));
        return (pose[..dot], pose[dot..], pose[dot..Math.Max(dot, pose.LastIndexOf('_'))]);
    }

    Layer[] Outfit(string name)
    {
        if (_worn.TryGetValue(name, out var own))
            return own;
        var common = _common.Where(c => name.StartsWith(c.Start, StringComparison.Ordinal)).ToList();
        return common.Count == 0 ? [] : common[name.Sum(letter => letter) % common.Count].Layers;
    }

    static Layer Read(string cell)
    {
        var words = cell.Trim().Split(' ', '=');
        return words is [var name, var from, var to] ? new(name, from, to) : new(words[0], "", "");
    }
}
