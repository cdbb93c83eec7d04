using Fernway.Script;

namespace Fernway.Ui;

/// <summary>The frames, cursors and signs of all screens, by name, out of one picture.</summary>
public sealed class Skin
{
    /// <summary>Pixels from the upper left corner of the picture; the border keeps its size when the piece is stretched.</summary>
    sealed record Piece(int X, int Y, int W, int H, int Border);

    readonly Dictionary<string, Sprite> _pieces = [];

    Skin(Assets assets)
    {
        // Without content, as in many tests, everything is a plain rectangle.
        const string Path = "Texture/skin";
        if (assets.Get<Texture>(Path) is not { } picture || assets.Get<Dictionary<string, Piece>>(Path) is not { } pieces)
            return;
        foreach (var (name, at) in pieces)
        {
            var part = new Rect(at.X, picture.Height - at.Y - at.H, at.W, at.H);
            _pieces.Add(name, new Sprite(picture, part, borders: new Borders(at.Border), name: name));
        }
    }

    public static Skin Current => Engine.Current.GetOrMake(static engine => new Skin(engine.Assets));

    public Sprite? this[string name] =>
        _pieces.Count == 0 ? null : _pieces.GetValueOrDefault(name) ?? throw new ArgumentException($"The skin has no piece \"{name}\".");

    /// <summary>Null for what has no element.</summary>
    public Sprite? GetElementIcon(eElement element) => element == eElement.None ? null : this[$"element_{(int)element}"];
}
