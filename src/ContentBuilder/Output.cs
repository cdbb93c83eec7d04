/*
 * Writes a step's files below one folder and remembers their paths in Files. Records go through
 * ToJson and then the same Write as raw bytes. WriteGroup packs its files into a zip in memory,
 * removes the label's earlier bundles and hands the new one to Write too.
 */
using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine2D;

namespace Fernway.ContentBuilder;

/// <summary>The files that one step makes, so that those of an earlier build which nobody makes any more can go.</summary>
public sealed class Output(string folder)
{
    /// <summary>
    /// Without IncludeFields, the serializer would leave out public fields. Nulls are not written
    /// at all.
    /// </summary>
    static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>
    /// Takes additions from several threads at once, but keeps no order, and a path written twice
    /// is listed twice.
    /// </summary>
    readonly ConcurrentBag<string> _files = [];

    public IEnumerable<string> Files => _files;

    public void Write(string path, byte[] data)
    {
        path = AssetPath.FileOf(path);
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, data);
        _files.Add(path);
    }

    public void Write(string path, object record) => Write(path, ToJson(record));

    public static byte[] ToJson(object record) => JsonSerializer.SerializeToUtf8Bytes(record, Json);

    /// <summary>A group that the player installs: a plain zip, named after its content.</summary>
    public void WriteGroup(string label, IEnumerable<(string Name, byte[] Data)> files)
    {
        using var memory = new MemoryStream();
        // The zip writes its directory when it is disposed, so this block must end before ToArray;
        // leaveOpen keeps the memory stream usable until then.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, data) in files.OrderBy(f => f.Name, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(AssetPath.FileOf(name),
                    name.EndsWith(".json", StringComparison.Ordinal) ? CompressionLevel.Optimal : CompressionLevel.NoCompression);
                // A fixed time, like the sorted names, keeps the bundle's bytes and so its hash
                // the same when the content is.
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(data);
            }
        var bundle = memory.ToArray();
        var groups = Directory.CreateDirectory(Path.Combine(folder, "Groups"));
        // The name changes with the content, so writing alone would not overwrite the earlier
        // bundle.
        foreach (var old in groups.GetFiles(BundlePrefix(label) + "*"))
            old.Delete();
        Write($"Groups/{BundlePrefix(label)}{Convert.ToHexStringLower(MD5.HashData(bundle))}.bundle", bundle);
    }

    public static string BundlePrefix(string label) => label.ToLowerInvariant() + "_assets_all_";
}
