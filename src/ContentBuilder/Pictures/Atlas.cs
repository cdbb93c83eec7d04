namespace Fernway.ContentBuilder.Pictures;

/// <summary>Many small pictures on one texture, with free pixels between them.</summary>
public sealed class Atlas
{
    const int Gap = 2;

    readonly Dictionary<string, Place> _places = [];

    /// <summary>Where a picture lies, in pixels from the upper left.</summary>
    public readonly record struct Place(int X, int Y, int W, int H);

    public Picture Picture { get; }
    public Place this[string name] => _places[name];
    public IReadOnlyDictionary<string, Place> Places => _places;

    /// <summary>Rows as wide as the texture, the tallest pictures first; the height follows.</summary>
    public Atlas(IEnumerable<KeyValuePair<string, Picture>> pictures, int width)
    {
        var tallestFirst = pictures.OrderByDescending(p => p.Value.Height).ThenBy(p => p.Key, StringComparer.Ordinal).ToList();
        var (x, y, row) = (0, 0, 0);
        foreach (var (name, picture) in tallestFirst)
        {
            if (x + picture.Width > width)
                (x, y, row) = (0, y + row + Gap, 0);
            _places[name] = new(x, y, picture.Width, picture.Height);
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
        }
        Picture = new(width, Math.Max(1, y + row));
        foreach (var (name, picture) in tallestFirst)
            Picture.Lay(picture, _places[name].X, _places[name].Y);
    }
}
