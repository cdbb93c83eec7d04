using System.Runtime.CompilerServices;
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Script;

namespace Fernway.Tests;

/// <summary>
/// The Show Room with scripts of a test's own. They are written as an author writes them, and the content builder makes them: what it
/// refuses is no case to be tried.
/// </summary>
static class ShowRoom
{
    public const string Map = "Test_1", Script = "ev_Test";

    static readonly Lazy<Symbols> Names = new(static () => Symbols.Read(Sources(), new Problems()));

    /// <summary>Makes a content folder in which these eventers take the place of those of the same name, or come behind them.</summary>
    public static DirectoryInfo Furnish(string content, string eventers)
    {
        var folder = Directory.CreateTempSubdirectory("show-room-");
        foreach (var part in new DirectoryInfo(content).GetDirectories())
            if (part.Name != "Bin")
                Directory.CreateSymbolicLink(Path.Combine(folder.FullName, part.Name), part.FullName);
        var bin = folder.CreateSubdirectory("Bin");
        foreach (var file in new DirectoryInfo(Path.Combine(content, "Bin")).GetFiles())
            if (!file.Name.Contains(Script))
                File.CreateSymbolicLink(Path.Combine(bin.FullName, file.Name), file.FullName);

        var problems = new Problems();
        var script = new ScriptAssembler(Script, Names.Value, problems);
        var own = Eventers(eventers);
        var room = Eventers(File.ReadAllText(Path.Combine(Sources(), "scripts", Script + ".ev")));
        var eventersOfBoth = own.Concat(room.Where(eventer => !own.ContainsKey(eventer.Key)));
        script.Assemble([.. eventersOfBoth.SelectMany(static eventer => eventer.Value.Split('\n'))]);
        script.Write(new Output(folder.FullName));
        if (problems.Any)
            throw new InvalidOperationException(string.Join('\n', problems.Lines));
        return folder;
    }

    /// <summary>By name, with their heading.</summary>
    static Dictionary<string, string> Eventers(string source) => ("\n" + source.ReplaceLineEndings("\n")).Split("\neventer ").Skip(1)
        .ToDictionary(static body => body.Split('\n')[0].Trim(), static body => "eventer " + body);

    static string Sources([CallerFilePath] string here = "") => Path.GetFullPath("../../content", Path.GetDirectoryName(here)!);
}
