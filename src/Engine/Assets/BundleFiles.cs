/*
 * Indexes the entries of several open zips by full name and unpacks one on each read, so the zips
 * must stay open meanwhile.
 */
using System.IO.Compression;

namespace Engine2D;

/// <summary>The files of several zips, by name alone. One thread at a time.</summary>
sealed class BundleFiles : AssetFiles
{
    readonly Dictionary<string, (string Bundle, ZipArchiveEntry Entry)> _entries = [];

    public BundleFiles(IEnumerable<(string Path, ZipArchive Zip)> bundles)
    {
        // When two zips hold the same name, the later one wins.
        foreach (var (path, zip) in bundles)
            foreach (var entry in zip.Entries)
                _entries[entry.FullName] = (path, entry);
    }

    protected override byte[]? Read(string file)
    {
        if (!_entries.TryGetValue(file, out var found))
            return null;
        var bytes = new byte[found.Entry.Length];
        using var stream = found.Entry.Open();
        // An entry that yields fewer bytes than its stated length throws here.
        stream.ReadExactly(bytes);
        return bytes;
    }

    protected override string Where(string file) => $"{file} in {_entries[file].Bundle}";
}
