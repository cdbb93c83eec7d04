namespace Fernway.ContentBuilder.Pictures;

/// <summary>The frames, cursors and signs of the screens on one texture, each art pixel three screen pixels wide.</summary>
public static class Skin
{
    const int AtlasWidth = 1024;
    const int Zoom = 3;
    const int FaceWidth = 24, FaceHeight = 21;

    /// <summary>Pixels from the upper left of the texture; the border keeps its size when the picture is stretched.</summary>
    public sealed record Sprite(int X, int Y, int W, int H, int Border);

    public static void Write(string folder, Gallery gallery, Output output)
    {
        var names = gallery.Names.Where(name => gallery[name].File.StartsWith(folder, StringComparison.Ordinal)).ToList();
        var faces = Enumerable.Range(0, Party.Length).Select(id => KeyValuePair.Create($"skin.face_{id}", Face(gallery, id)));
        var pieces = names.Select(name => KeyValuePair.Create(name, gallery.Paint(name))).Concat(faces);
        var atlas = new Atlas(pieces.Select(p => KeyValuePair.Create(p.Key, p.Value.Enlarged(Zoom))), AtlasWidth);
        output.Write("Texture/skin.png", atlas.Picture.ToPng());
        output.Write("Texture/skin.json", atlas.Places.ToDictionary(p => p.Key[(p.Key.IndexOf('.') + 1)..], p =>
            new Sprite(p.Value.X, p.Value.Y, p.Value.W, p.Value.H, gallery.Has(p.Key) ? gallery[p.Key].Border * Zoom : 0)));
    }

    /// <summary>
    /// A companion's own "face" drawing, or else the head of the map figure. A small creature leaves the top of its picture empty,
    /// so the cut begins where it does.
    /// </summary>
    static Picture Face(Gallery gallery, int character)
    {
        var sheet = Party.SheetOf(character);
        if (gallery.Has(sheet + ".face"))
            return gallery.Paint(sheet + ".face");
        var figure = gallery.Paint(sheet + ".down_0");
        var top = 0;
        while (top < figure.Height - FaceHeight && Enumerable.Range(0, FaceWidth).All(x => figure[x, top] == 0))
            top++;
        return figure.Cut(0, top, FaceWidth, FaceHeight);
    }
}
