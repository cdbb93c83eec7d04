namespace Fernway.ContentBuilder.Pictures;

/// <summary>The icon that the program's own file has on Windows: the pictures of the window's icon, in the sizes of desktop and lists.</summary>
static class WindowsIcon
{
    const short IsIcon = 1, Planes = 1, BitsPerPixel = 32;
    const int HeaderSize = 6, EntrySize = 16;

    public static byte[] Of(Picture small, Picture large)
    {
        byte[][] pictures = [.. new[] { small, small.Enlarged(2), small.Enlarged(3), large, large.Enlarged(4) }.Select(static p => p.ToPng())];
        int[] sizes = [small.Width, 2 * small.Width, 3 * small.Width, large.Width, 4 * large.Width];
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((short)0);
        writer.Write(IsIcon);
        writer.Write((short)pictures.Length);
        var place = HeaderSize + pictures.Length * EntrySize;
        foreach (var (picture, size) in pictures.Zip(sizes))
        {
            // 256 is told as 0.
            writer.Write((byte)size);
            writer.Write((byte)size);
            writer.Write((short)0);
            writer.Write(Planes);
            writer.Write(BitsPerPixel);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures)
            writer.Write(picture);
        return file.ToArray();
    }
}
