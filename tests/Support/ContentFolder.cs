/*
 * Gives a test an engine whose content folder is a new temporary directory, to be filled with
 * single files and with asset groups. Both kinds end in Write; AddGroup also packs its files into
 * a zip and brings the index up to date. Dispose ends the engine before it deletes the folder,
 * since files still held open could prevent that.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Fernway.Tests;

/// <summary>An engine with a small content folder of its own.</summary>
public sealed class ContentFolder : IDisposable
{
    readonly List<AssetGroup> _groups = [];
    readonly List<string> _log = [];

    public ContentFolder()
    {
        Engine.ContentFolder = Directory.CreateTempSubdirectory("content-").FullName;
        Engine.Device.Log = _log.Add;
    }

    public Engine Engine { get; } = new();
    public IReadOnlyList<string> Log => _log;

    public void Add(string path, string text) => Add(path, Encoding.UTF8.GetBytes(text));

    public void Add(string path, byte[] bytes) => Write(path, bytes);

    /// <summary>Adds a group and returns the path of its zip.</summary>
    public string AddGroup(string label, params (string Name, string Text)[] files) =>
        AddGroup(label, [.. files.Select(file => (file.Name, Encoding.UTF8.GetBytes(file.Text)))]);

    public string AddGroup(string label, params (string Name, byte[] Content)[] files)
    {
        using var memory = new MemoryStream();
        // A zip gets its directory only when the archive is closed, so this block must end before
        // the bytes are taken; leaveOpen keeps the memory readable.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, content) in files)
                using (var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open())
                    entry.Write(content);
        var bundle = memory.ToArray();
        var hash = Convert.ToHexStringLower(MD5.HashData(bundle));
        // The hash is that of the finished zip, so other contents give another name: "Maps"
        // becomes maps_assets_all_, 32 hex digits and .bundle.
        var group = new AssetGroup(label, $"{label.ToLowerInvariant()}_assets_all_{hash}.bundle", bundle.Length);
        _groups.Add(group);
        // The index is written anew with all groups so far; a label added twice is listed twice.
        Write("Groups/index.json", JsonSerializer.SerializeToUtf8Bytes(_groups));
        return Write($"Groups/{group.Bundle}", bundle);
    }

    string Write(string path, byte[] bytes)
    {
        var file = Path.Combine(Engine.ContentFolder, path);
        // The path may name folders that do not exist yet.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        return file;
    }

    public void Dispose()
    {
        Engine.Dispose();
        Directory.Delete(Engine.ContentFolder, recursive: true);
    }
}
