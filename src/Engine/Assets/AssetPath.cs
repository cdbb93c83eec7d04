namespace Engine2D;

/// <summary>The paths of assets have forward slashes on every system.</summary>
public static class AssetPath
{
    public static string Relative(string folder, string path) => Path.GetRelativePath(folder, path).Replace(Path.DirectorySeparatorChar, '/');
}
