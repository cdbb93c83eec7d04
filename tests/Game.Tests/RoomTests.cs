using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Fernway.Tests;

/// <summary>
/// The order of the rooms, held against the sources. Namespaces cannot show it, since the parts of a partial manager lie in several
/// rooms: every name is followed to the folder in which it is declared.
/// </summary>
public sealed class RoomTests
{
    /// <summary>Each may use those before it.</summary>
    static readonly string[] Rooms =
        ["Frame", "Script", "Save", "Battle/Rules", "Ui", "Effects", "Battle/Scene", "Field", "Scenario", "Menus", "Debug", "Roads"];

    const string ImplicitUsings =
        "global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq; global using Engine2D;";

    [Fact]
    public void No_room_uses_one_above_it()
    {
        var folder = GameFolder();
        var files = Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories)
            .Select(file => Parse(File.ReadAllText(file), AssetPath.Relative(folder, file))).ToArray();
        Assert.DoesNotContain(files, static file => RoomOf(file) == -1);

        var libraries = Directory.GetFiles(Path.GetDirectoryName(typeof(object).Assembly.Location)!, "System*.dll")
            .Append(typeof(Engine).Assembly.Location).Select(static library => MetadataReference.CreateFromFile(library));
        var game = CSharpCompilation.Create("Game", files.Append(Parse(ImplicitUsings, "")), libraries);
        var uses = files.AsParallel().SelectMany(file => UsesOf(game.GetSemanticModel(file))).ToArray();

        Assert.Contains(uses, static use => use.From > use.To);
        Assert.Empty(uses.Where(static use => use.From < use.To).Select(static use => $"{use.Name.GetLocation().GetLineSpan()}: {use.Name}"));
    }

    /// <summary>A partial class belongs to the lowest room that has a part of it, each member to the room of its own part.</summary>
    static IEnumerable<(SimpleNameSyntax Name, int From, int To)> UsesOf(SemanticModel file)
    {
        foreach (var name in file.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
            if (file.GetSymbolInfo(name).Symbol is { DeclaringSyntaxReferences: [_, ..] declarations } and not INamespaceSymbol)
                yield return (name, RoomOf(file.SyntaxTree), declarations.Min(static part => RoomOf(part.SyntaxTree)));
    }

    static SyntaxTree Parse(string code, string path) => CSharpSyntaxTree.ParseText(code, path: path);
    static int RoomOf(SyntaxTree file) => Array.FindIndex(Rooms, room => file.FilePath.StartsWith(room + "/", StringComparison.Ordinal));

    static string GameFolder([CallerFilePath] string here = "") => Path.GetFullPath("../../src/Game", Path.GetDirectoryName(here)!);
}
