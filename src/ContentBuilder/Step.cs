using System.Security.Cryptography;
using System.Text;
using Fernway.Frame;

namespace Fernway.ContentBuilder;

/// <summary>One thing to make of some sources. It is left alone as long as neither they nor its makers have changed.</summary>
/// <param name="Sources">Files and folders below the content folder.</param>
/// <param name="Makers">The programs whose change makes the results old.</param>
public sealed record Step(string Name, string[] Sources, Type[] Makers, Action<Output> Make)
{
    /// <summary>The folder of what the steps remember, beside what they make.</summary>
    public const string Stamps = ".made";

    public void Run(string content, string target, Problems problems)
    {
        var stamp = Path.Combine(target, Stamps, Name);
        var fingerprint = Fingerprint(content);
        var before = File.Exists(stamp) ? File.ReadAllLines(stamp) : [""];
        if (before[0] == fingerprint && before.Skip(1).All(file => File.Exists(Path.Combine(target, file))))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(stamp)!);
        File.WriteAllLines(stamp, before.Skip(1).Prepend("unfinished"));
        var output = new Output(target);
        problems.Try(Path.Combine(content, Sources[0]), 1, () => Make(output));
        if (problems.Any)
            return;
        foreach (var old in before.Skip(1).Except(output.Files))
            File.Delete(Path.Combine(target, old));
        File.WriteAllLines(stamp, output.Files.Order(StringComparer.Ordinal).Prepend(fingerprint));
    }

    string Fingerprint(string content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var maker in Makers)
            hash.AppendData(maker.Module.ModuleVersionId.ToByteArray());
        // The game's own lists of what there has to be.
        foreach (var table in AssetNames.All)
            hash.AppendData(Encoding.UTF8.GetBytes(string.Join(' ', table.Select(id => $"{id} {table.GetFileName(id)} {table.GetResPath(id)}"))));
        foreach (var file in Sources.SelectMany(source => FilesOf(Path.Combine(content, source))))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(content, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static IEnumerable<string> FilesOf(string source) =>
        Directory.Exists(source) ? Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : File.Exists(source) ? [source] : [];
}
