/*
 * Measures and draws letters with Skia and keeps the results, so that a repeated request is a
 * dictionary lookup. Widths come from one plain font at size 1000, whatever the size or style of
 * the text. Pictures are made per size, shift and style: a miss in Draw renders the letter into a
 * small alpha bitmap, whose rows go into the shared atlas.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Engine2D;

/// <summary>The system's font for Japanese and English.</summary>
public sealed class SystemFont : Font
{
    const string Preferred = "Noto Sans CJK JP";
    const float Slant = -0.2f;

    /// <summary>
    /// Shift belongs to the key because the soft edges differ with each quarter of a pixel; sizes
    /// must match exactly.
    /// </summary>
    readonly record struct Key(Rune Letter, float Pixels, int Shift, bool Bold, bool Italic);

    readonly SKFont _plain;
    readonly Dictionary<Rune, float> _widths = [];
    readonly Dictionary<Key, Glyph?> _glyphs = [];
    readonly GlyphAtlas _atlas = new();

    /// <exception cref="FontMissingException">No font on this computer has Japanese letters.</exception>
    public SystemFont()
    {
        var manager = SKFontManager.Default;
        _plain = NewFont(manager.MatchFamily(Preferred) ?? SKTypeface.Default, 1000);
        // The preferred or default typeface may lack Japanese, so one such letter is tried before
        // the system is asked for a typeface that has it.
        if (!_plain.ContainsGlyph('あ'))
            _plain = NewFont(manager.MatchCharacter(null, ["ja"], 'あ') ?? throw new FontMissingException(), 1000);
    }

    public override float Width(Rune letter)
    {
        if (_widths.TryGetValue(letter, out var width))
            return width;
        Span<ushort> glyph = [_plain.GetGlyph(letter.Value)];
        // An advance of 500 at size 1000 is kept as 0.5.
        return _widths[letter] = _plain.MeasureText(glyph) / _plain.Size;
    }

    internal override Glyph? Draw(Rune letter, float pixels, int shift, bool bold, bool italic)
    {
        var key = new Key(letter, pixels, shift, bold, italic);
        // Null is kept too, so a blank letter is not rendered again.
        return _glyphs.TryGetValue(key, out var known) ? known : _glyphs[key] = Draw(key);
    }

    Glyph? Draw(Key key)
    {
        using var font = NewFont(_plain.Typeface, key.Pixels);
        font.Embolden = key.Bold;
        font.SkewX = key.Italic ? Slant : 0;
        Span<ushort> glyph = [font.GetGlyph(key.Letter.Value)];
        font.MeasureText(glyph, out var bounds);
        if (bounds.IsEmpty)
            return null;

        // A pixel of air all round for the soft edge, and one more for the shift.
        var area = new SKRectI(
            (int)MathF.Floor(bounds.Left) - 1, (int)MathF.Floor(bounds.Top) - 1,
            (int)MathF.Ceiling(bounds.Right) + 2, (int)MathF.Ceiling(bounds.Bottom) + 1);

        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height, SKColorType.Alpha8));
        using var canvas = new SKCanvas(bitmap);
        using var text = SKTextBlob.Create(MemoryMarshal.AsBytes(glyph), SKTextEncoding.GlyphId, font);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear();
        // Moves the letter's origin so that the area's corner falls on the bitmap's: with Left -1
        // and Shift 2 it is drawn at x = 1.5.
        canvas.DrawText(text, key.Shift / 4f - area.Left, -area.Top, paint);
        // Skia counts y downwards and Glyph upwards, hence the negated bottom edge.
        return _atlas.Add(Rows(bitmap), area.Width, area.Height, new Vector2(area.Left, -area.Bottom));
    }

    /// <summary>
    /// Copies row by row because a bitmap's rows may be padded, while the atlas expects them
    /// without gaps.
    /// </summary>
    static byte[] Rows(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        var rows = new byte[bitmap.Width * bitmap.Height];
        for (var row = 0; row < bitmap.Height; row++)
            pixels.Slice(row * bitmap.RowBytes, bitmap.Width).CopyTo(rows.AsSpan(row * bitmap.Width));
        return rows;
    }

    /// <summary>
    /// Without hinting and with linear metrics, widths measured at 1000 hold for small sizes;
    /// Subpixel lets the quarter shifts take effect.
    /// </summary>
    static SKFont NewFont(SKTypeface typeface, float size) => new(typeface, size)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
    };
}

public sealed class FontMissingException() : Exception("No font on this computer has Japanese letters.");
