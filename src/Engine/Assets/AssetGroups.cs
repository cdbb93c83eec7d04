using System.IO.Compression;
using System.Text.Json;

namespace Engine2D;

/// <summary>One zip full of assets, and the name under which it is known.</summary>
public sealed record AssetGroup(string Label, string Bundle, long Size);

/// <summary>
/// The groups that lie beside the program and get installed into the player's folder. What is not installed is read where it
/// lies, so a game that skips the installing runs as well.
/// </summary>
public sealed class AssetGroups
{
    const int HashLength = 32;
    const string BundleEnd = ".bundle";

    readonly string _source;
    readonly Action _changed;
    GroupInstall? _running;

    internal AssetGroups(string source, string folder, Action changed)
    {
        (_source, Folder, _changed) = (source, folder, changed);
        var index = Path.Combine(source, "index.json");
        try
        {
            All = File.Exists(index) ? JsonSerializer.Deserialize<AssetGroup[]>(File.ReadAllBytes(index)) ?? [] : [];
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{index} cannot be read: {e.Message}", e);
        }
    }

    public IReadOnlyList<AssetGroup> All { get; }

    /// <summary>Where the installed groups lie.</summary>
    public string Folder { get; }

    public AssetGroup? Find(string label) => All.FirstOrDefault(group => group.Label == label);

    /// <summary>True for a complete copy of this very version.</summary>
    public bool IsInstalled(AssetGroup group) => new FileInfo(InstalledPath(group)) is { Exists: true } file && file.Length == group.Size;

    /// <summary>Bytes that installed groups take up, old versions included.</summary>
    public long BytesUsed => InstalledFiles().Sum(file => file.Length);

    public void Clear()
    {
        foreach (var file in InstalledFiles())
            TryDelete(file.FullName);
        _changed();
    }

    /// <summary>Copies a group into the player's folder, a piece each frame, and drops its older versions. One at a time.</summary>
    public GroupInstall Install(AssetGroup group)
    {
        if (_running is { Done: false })
            throw new InvalidOperationException($"{_running.Group.Label} is still being installed.");
        return _running = new GroupInstall(group, Path.Combine(_source, group.Bundle), InstalledPath(group), done: IsInstalled(group));
    }

    /// <summary>The game is closing. The next one begins an unfinished copy anew.</summary>
    internal void BreakOff() => _running?.Close();

    internal void CopyNextPiece()
    {
        if (_running is not { Done: false } running)
            return;
        running.CopyNextPiece();
        if (!running.Succeeded)
            return;
        foreach (var old in InstalledFiles())
            if (old.Name != running.Group.Bundle && old.Name.StartsWith(Versionless(running.Group.Bundle), StringComparison.Ordinal))
                TryDelete(old.FullName);
        _changed();
    }

    internal BundleFiles Open() => new(All.Select(Open).OfType<(string, ZipArchive)>());

    /// <summary>A damaged copy goes, so that the next start installs it anew; until then the source serves.</summary>
    (string, ZipArchive)? Open(AssetGroup group)
    {
        var (installed, source) = (InstalledPath(group), Path.Combine(_source, group.Bundle));
        if (IsInstalled(group))
            try
            {
                return (installed, ZipFile.OpenRead(installed));
            }
            catch (InvalidDataException)
            {
                TryDelete(installed);
            }
        return File.Exists(source) ? (source, ZipFile.OpenRead(source)) : null;
    }

    string InstalledPath(AssetGroup group) => Path.Combine(Folder, group.Bundle);

    /// <summary>With what an installation left that was broken off.</summary>
    FileInfo[] InstalledFiles()
    {
        try
        {
            return new DirectoryInfo(Folder).GetFiles($"*{BundleEnd}*");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    internal static void TryDelete(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A file that stays only takes up room; that is no reason to keep the game from starting.
        }
    }

    static string Versionless(string bundle) => bundle[..^(HashLength + BundleEnd.Length)];
}
