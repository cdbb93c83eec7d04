/*
 * Decodes a picture with Skia and copies it into a new texture, whose rows run from the bottom up.
 * Data that cannot be fully decoded ends in an InvalidDataException, which a load reports as its
 * fault.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine2D;

static class PngReader
{
    /// <summary>All pictures of the files are pixel art: enlarged with hard edges.</summary>
    public static Texture Read(string name, byte[] png)
    {
        using var data = SKData.CreateCopy(png);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("this is no picture");
        // Four bytes in the order of Color32, alpha not multiplied in, so the cast below fits.
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("the picture is cut short");
        var texture = new Texture(info.Width, info.Height, sharp: true, name);
        var rows = MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan());
        // Turns the picture over: of three rows, row 0 goes to row 2.
        for (var y = 0; y < info.Height; y++)
            rows.Slice(y * info.Width, info.Width).CopyTo(texture.Pixels.AsSpan((info.Height - 1 - y) * info.Width));
        return texture;
    }
}
