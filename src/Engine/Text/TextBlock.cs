using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine2D;

/// <summary>A text laid out in a rectangle, kept as finished corners until something about it changes.</summary>
public sealed class TextBlock
{
    /// <summary>Larger letters are enlarged from this size.</summary>
    const float MostPixels = 256;

    /// <summary>Letters up to here are placed in quarters of a pixel; the square ones beyond look best on whole pixels.</summary>
    const int LastNarrowLetter = 0x2E7F;

    /// <summary>
    /// How far above the bottom of a line its letters stand, as a share of its height: the square ones, which reach from 0.12 of their
    /// size below the base line to 0.88 above it, are then in the middle.
    /// </summary>
    const float BaseLine = (Font.LineHeight / 2 - 0.38f) / Font.LineHeight;

    readonly record struct Run(Texture Page, int Quads);

    readonly List<Vertex> _corners = [];
    readonly List<Texture> _pages = [];
    readonly List<Run> _runs = [];
    readonly List<Vector2> _lines = [];
    (Rect Area, float Scale) _made;
    float _lastScale;
    bool _changed = true;

    public string Text { get; set => Change(ref field, value); } = "";
    public float Size { get; set => Change(ref field, value); } = 32;
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Where the text lies in its area, as fractions: (0, 1) is the upper left.</summary>
    public Vector2 Alignment { get; set => Change(ref field, value); } = new(0, 1);

    /// <summary>From line to line, in line heights.</summary>
    public float LineSpacing { get; set => Change(ref field, value); } = 1;

    /// <summary>Off for what the player typed.</summary>
    public bool WithTags { get; set => Change(ref field, value); } = true;

    public List<IMeshEffect> Effects { get; } = [];

    static Font Font => Engine.Current.Font;

    /// <summary>The size of any text if it were written like this one.</summary>
    public Vector2 Measure(string text) => Font.Measure(text, Size, LineSpacing, WithTags);

    public void Draw(Painter painter, Material? material, in Matrix3x2 place, Rect area, Color tint)
    {
        var scale = new Vector2(place.M11, place.M12).Length() * painter.PixelsPerUnit;
        if (Text.Length == 0 || scale <= 0)
            return;
        if (_changed || area != _made.Area || WantsOtherGlyphs(scale))
            Make(area, scale);
        _lastScale = scale;

        var placed = scale == _made.Scale && place.M12 == 0 ? OnWholePixels(place, area, painter) : place;
        var corners = CollectionsMarshal.AsSpan(_corners);
        foreach (var run in _runs)
        {
            var to = painter.Quads(run.Page, material, run.Quads);
            for (var i = 0; i < to.Length; i++)
            {
                to[i] = corners[i];
                to[i].Position = Vector2.Transform(corners[i].Position, placed);
                if (tint != Color.White)
                    to[i].Color = corners[i].Color * tint;
            }
            corners = corners[to.Length..];
        }
    }

    /// <summary>Letters get drawn anew when the text has come to rest at another scale; while it grows, only when they get coarse.</summary>
    bool WantsOtherGlyphs(float scale) => scale != _made.Scale && (scale == _lastScale || scale > _made.Scale * 2);

    static Matrix3x2 OnWholePixels(Matrix3x2 place, Rect area, Painter painter)
    {
        var pixel = Vector2.Transform(Vector2.Transform(area.Min, place), painter.ToPixels);
        var shift = (Vector2.Round(pixel) - pixel) / painter.PixelsPerUnit;
        place.Translation += shift;
        return place;
    }

    void Make(Rect area, float scale)
    {
        _changed = false;
        _made = (area, scale);
        _corners.Clear();
        _pages.Clear();
        PlaceLetters(area, scale);
        ApplyEffects();
        FindRuns();
    }

    void PlaceLetters(Rect area, float scale)
    {
        var height = MeasureLines();
        var line = 0;
        var x = (area.Width - _lines[0].X) * Alignment.X;
        var bottom = height + (area.Height - height) * Alignment.Y - _lines[0].Y;

        var letters = new Letters(Text, Size, WithTags);
        while (letters.Next())
        {
            if (letters.Letter.Value == '\n')
            {
                line++;
                x = (area.Width - _lines[line].X) * Alignment.X;
                bottom -= _lines[line].Y * LineSpacing;
                continue;
            }
            PlaceLetter(letters, area.Min, new Vector2(x, bottom + _lines[line].Y * BaseLine) * scale, scale);
            x += Font.Width(letters.Letter) * letters.Look.Size;
        }
    }

    void PlaceLetter(in Letters letters, Vector2 origin, Vector2 pixel, float scale)
    {
        var look = letters.Look;
        var pixels = MathF.Min(look.Size * scale, MostPixels);
        var enlarged = look.Size * scale / pixels;
        var quarters = letters.Letter.Value <= LastNarrowLetter ? (int)MathF.Round(pixel.X * 4) : (int)MathF.Round(pixel.X) * 4;
        if (Font.Draw(letters.Letter, pixels, quarters & 3, look.Bold, look.Italic) is not { } glyph)
            return;
        var min = origin + (new Vector2(quarters >> 2, MathF.Round(pixel.Y)) + glyph.Area.Min * enlarged) / scale;
        var max = min + glyph.Area.Size * enlarged / scale;
        Color32 color = look.Color is { } own ? own with { A = own.A * Color.A } : Color;
        var (uv, topLeft, bottomRight) = (glyph.Uv, new Vector2(min.X, max.Y), new Vector2(max.X, min.Y));
        _pages.Add(glyph.Page);
        _corners.Add(new Vertex(topLeft, new Vector2(uv.X, uv.Top), color));
        _corners.Add(new Vertex(max, uv.Max, color));
        _corners.Add(new Vertex(bottomRight, new Vector2(uv.Right, uv.Y), color));
        _corners.Add(new Vertex(min, uv.Min, color));
    }

    /// <summary>The height of all lines together.</summary>
    float MeasureLines()
    {
        _lines.Clear();
        var height = 0f;
        var letters = new Letters(Text, Size, WithTags);
        for (var more = true; more;)
        {
            more = Font.MeasureLine(ref letters, Size, out var line);
            height += line.Y * (_lines.Count == 0 ? 1 : LineSpacing);
            _lines.Add(line);
        }
        return height;
    }

    // Effects see triangles, six corners a letter; drawn are four.
    void ApplyEffects()
    {
        if (Effects.Count == 0)
            return;
        var triangles = new List<Vertex>(_corners.Count * 3 / 2);
        for (var i = 0; i < _corners.Count; i += 4)
            triangles.AddRange([_corners[i], _corners[i + 1], _corners[i + 2], _corners[i + 2], _corners[i + 3], _corners[i]]);
        foreach (var effect in Effects)
            effect.ModifyMesh(triangles);
        _corners.Clear();
        for (var i = 0; i < triangles.Count; i += 6)
            _corners.AddRange([triangles[i], triangles[i + 1], triangles[i + 2], triangles[i + 4]]);
    }

    // Added letters are copies of the whole text, so the pages repeat.
    void FindRuns()
    {
        _runs.Clear();
        for (var i = 0; i < _corners.Count / 4; i++)
        {
            var page = _pages[i % _pages.Count];
            if (_runs.Count > 0 && _runs[^1].Page == page)
                _runs[^1] = new Run(page, _runs[^1].Quads + 1);
            else
                _runs.Add(new Run(page, 1));
        }
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _changed = true;
    }
}
