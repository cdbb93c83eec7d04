using System.Text.RegularExpressions;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// A line of a script: label, command, operands, each of which may be missing. An operand is a word or a text; texts are written
/// "jp"/"en", or once when both languages share them.
/// </summary>
sealed partial record ScriptLine(string? Label, EventNames? Command, Queue<ScriptLine.Operand> Operands)
{
    static readonly Dictionary<string, EventNames> Commands = Enum.GetValues<EventNames>()
        .Where(static command => (CommandFamily)command is < CommandFamily.Load or >= CommandFamily.Select)
        .ToDictionary(CommandNames.InSource);

    /// <summary>Only texts have languages. One that serves both has no English.</summary>
    public readonly record struct Operand(string Word, string? Japanese = null, string? English = null);

    public static ScriptLine Read(string line)
    {
        var parts = Line().Match(line);
        if (!parts.Success)
            throw new SourceFault("This is no command. Texts stand in quotes: \"jp\"/\"en\".");
        var label = parts.Groups["label"] is { Success: true, Value: var known } ? known : null;
        if (!parts.Groups["command"].Success)
            return new ScriptLine(label, null, []);
        var name = parts.Groups["command"].Value;
        if (!Commands.TryGetValue(name, out var command))
            throw new SourceFault($"There is no command {name}.");
        return new ScriptLine(label, command, new Queue<Operand>(parts.Groups["operand"].Captures.Select(static c => ReadOperand(c.Value))));
    }

    static Operand ReadOperand(string operand)
    {
        if (!operand.StartsWith('"'))
            return new Operand(operand);
        var languages = Quoted().Matches(operand).Select(static m => Unescape(m.Groups[1].Value)).ToArray();
        return new Operand(operand, languages[0], languages.ElementAtOrDefault(1));
    }

    static string Unescape(string text) => Escape().Replace(text, static m => m.Value[1] == 'n' ? "\n" : m.Value[1..]);

    [GeneratedRegex("""^((?<label>\w+):)?(\s*(?<command>[A-Z]\w*)(\s+(?<operand>"(\\.|[^"\\])*"(/"(\\.|[^"\\])*")?|[^\s"]+))*)?\s*$""")]
    private static partial Regex Line();

    [GeneratedRegex("""
        "((?:\\.|[^"\\])*)"
        """)]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\\.")]
    private static partial Regex Escape();
}
