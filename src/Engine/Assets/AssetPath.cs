using System.Text;

namespace Engine2D;

/// <summary>The paths of assets have forward slashes on every system.</summary>
public static class AssetPath
{
    public static string Relative(string folder, string path) => Path.GetRelativePath(folder, path).Replace(Path.DirectorySeparatorChar, '/');

    /// <summary>
    /// The file that belongs to an asset's name. Archives often lose letters beyond ASCII on the way to another system, so their codes
    /// stand in their place.
    /// </summary>
    public static string FileOf(string name) => Ascii.IsValid(name) ? name
        : string.Concat(name.Select(static letter => char.IsAscii(letter) ? $"{letter}" : $"u{(int)letter:x4}"));
}
