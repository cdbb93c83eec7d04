using System.Text.Json;
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Audio;
using Fernway.ContentBuilder.Pictures;
using Fernway.ContentBuilder.Script;
using Fernway.Frame;
using Fernway.Script;

// Turns the sources of the content into the files that the game reads, or a script file back into its source.
if (args is ["dump", var script])
{
    try
    {
        Console.Write(ScriptPrinter.Print(script));
        return 0;
    }
    catch (Exception fault) when (fault is ContentFault or IOException)
    {
        Console.Error.WriteLine(fault.Message);
        return 1;
    }
}
if (args is not [var content, var target])
{
    Console.Error.WriteLine("usage: ContentBuilder SOURCES TARGET | dump FILE");
    return 2;
}

content = Path.GetFullPath(content);
using var turn = TakeTurn();
var problems = new Problems();
Step[] steps =
[
    ArtStep.Create(content, problems),
    SoundStep.Create(content, problems),
    MusicStep.Create(content, problems),
    ScriptStep.Create(content, problems),
];
Parallel.ForEach(steps, step => step.Run(content, target, problems));
foreach (var line in problems.Lines)
    Console.Error.WriteLine(line);
if (problems.Any)
    return 1;

var groups = new DirectoryInfo(Path.Combine(target, "Groups"));
var index = JsonSerializer.SerializeToUtf8Bytes(AssetNames.All.Select(table =>
{
    var bundle = groups.GetFiles(Output.BundlePrefix(table.Label) + "*").Single();
    return new { table.Label, Bundle = bundle.Name, Size = bundle.Length };
}));
// A game may be reading it.
if (Path.Combine(groups.FullName, "index.json") is var file && (!File.Exists(file) || !index.AsSpan().SequenceEqual(File.ReadAllBytes(file))))
    File.WriteAllBytes(file, index);
return 0;

// Builds that run at the same time make one content after the other.
FileStream TakeTurn()
{
    var stamps = Directory.CreateDirectory(Path.Combine(target, Step.Stamps));
    for (var tries = 0; ; tries++)
        try
        {
            return new FileStream(Path.Combine(stamps.FullName, "turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (tries < 1200)
        {
            Thread.Sleep(100);
        }
}
