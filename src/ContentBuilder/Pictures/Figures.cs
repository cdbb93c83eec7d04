namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// The people of the story, dressed from a common wardrobe (figures.tsv): each cell names a layer and the colours that it gets,
/// lowest first. A layer is a drawing for each pose, LAYER.right_1, or for each direction, LAYER.right, which then goes up and down
/// with the walk. A single drawing, FILE.PART, serves every pose. Lines named like "chara_npc_*" dress, by turns, all who have neither
/// a line nor drawings of their own.
/// </summary>
public sealed class Figures
{
    readonly Dictionary<string, Outfit> _worn = [];
    readonly List<(string Start, Outfit Outfit)> _common = [];
    readonly Gallery _gallery;
    readonly HashSet<string> _drawn;

    readonly record struct Layer(string Name, string From, string To);
    readonly record struct Outfit(int Line, Layer[] Layers);

    public Figures(SourceFile source, Gallery gallery)
    {
        _gallery = gallery;
        _drawn = [.. gallery.Names.Select(static name => name.Split('.')[0])];
        source.Read((line, number) =>
        {
            if (line.Length == 0 || line[0] == '#')
                return;
            var cells = line.Split('\t', StringSplitOptions.RemoveEmptyEntries);
            if (cells.Length < 2)
                throw new SourceFault("a figure is a name and its layers, with tabs between them");
            var outfit = new Outfit(number, [.. cells.Skip(1).Select(Read)]);
            if (cells[0].EndsWith('*'))
                _common.Add((cells[0].TrimEnd('*'), outfit));
            else if (!_worn.TryAdd(cells[0], outfit))
                throw new SourceFault($"{cells[0]} is dressed twice");
        });
    }

    /// <summary>Has the figure a drawing for a pose like NAME.right_1? 0 stands, 1 and 2 are the two steps of a walk.</summary>
    public bool Knows(string pose)
    {
        var (name, own, common) = Split(pose);
        return OutfitOf(name).Layers.Any(layer => _gallery.Has(layer.Name + own) || _gallery.Has(layer.Name + common));
    }

    /// <summary>The line that dresses the figure, or the first one.</summary>
    public int LineOf(string pose) => OutfitOf(Split(pose).Name).Line;

    /// <summary>The drawings of a pose, the lowest first.</summary>
    public IEnumerable<string> DrawingsOf(string pose) => Dress(pose).Select(static layer => layer.Drawing);

    public Picture Paint(string pose)
    {
        var layers = Dress(pose).Select(layer => (Picture: _gallery.Paint(layer.Drawing).Recoloured(layer.From, layer.To), layer.Lower)).ToList();
        var figure = new Picture(layers.Max(l => l.Picture.Width), layers.Max(l => l.Picture.Height));
        foreach (var (picture, down) in layers)
            figure.Lay(picture, (figure.Width - picture.Width) / 2, figure.Height - picture.Height + down);
        return figure;
    }

    /// <summary>What is drawn for a whole direction goes down a little with each step.</summary>
    IEnumerable<(string Drawing, string From, string To, int Lower)> Dress(string pose)
    {
        var (name, own, common) = Split(pose);
        foreach (var (layer, from, to) in OutfitOf(name).Layers)
            if (layer.Contains('.'))
                yield return (layer, from, to, 0);
            else if (_gallery.Has(layer + own))
                yield return (layer + own, from, to, 0);
            else if (_gallery.Has(layer + common))
                yield return (layer + common, from, to, own.EndsWith("_0", StringComparison.Ordinal) ? 0 : 1);
    }

    /// <summary>"moe.right_1" is moe, ".right_1" and ".right".</summary>
    static (string Name, string Own, string Common) Split(string pose)
    {
        var dot = Math.Max(0, pose.IndexOf('.'));
        return (pose[..dot], pose[dot..], pose[dot..Math.Max(dot, pose.LastIndexOf('_'))]);
    }

    Outfit OutfitOf(string name)
    {
        if (_worn.TryGetValue(name, out var own))
            return own;
        var common = _common.Where(c => !_drawn.Contains(name) && name.StartsWith(c.Start, StringComparison.Ordinal)).ToList();
        return common.Count == 0 ? new Outfit(1, []) : common[name.Sum(letter => letter) % common.Count].Outfit;
    }

    Layer Read(string cell)
    {
        var words = cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is not [var name, .. { Length: < 2 } colours])
            throw new SourceFault($"a layer is a drawing and its colours, not \"{cell}\"");
        // A figure can only wear those above it, so none wears itself.
        if (name.Contains('.') ? !_gallery.Has(name) && !Knows(name) : !_gallery.Names.Any(known => known.StartsWith(name + '.', StringComparison.Ordinal)))
            throw new SourceFault($"content/art has no drawing of \"{name}\", and no figure above this one");
        var (from, to) = colours is [var swap] ? Palette.Swap(swap) : ("", "");
        return new(name, from, to);
    }
}
