using System.Text.RegularExpressions;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// A line of a script: label, command, operands, each of which may be missing. An operand is a word or a text; texts are written
/// "jp"/"en", or once when both languages share them.
/// </summary>
sealed partial class ScriptLine
{
    static readonly Dictionary<string, Command> Commands = Enum.GetNames<Command>().ToDictionary(static name => name, Enum.Parse<Command>);

    readonly Command? _command;
    readonly Queue<Operand> _operands;

    readonly record struct Operand(string Word, string? Japanese = null, string? English = null);

    ScriptLine(string? label, Command? command, Queue<Operand> operands) => (Label, _command, _operands) = (label, command, operands);

    public string? Label { get; }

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

    public void Write(Code code, Symbols symbols, TextPool texts, List<string> labels)
    {
        if (_command is not { } command)
            return;
        code.Short((int)command);
        var count = 0;
        foreach (var (form, name) in OperandsAttribute.Of(command))
            try
            {
                WriteOperand(form);
            }
            catch (SourceFault fault)
            {
                throw new SourceFault($"{command}, {name}: {fault.Message}");
            }
        if (_operands.Count > 0)
            throw new SourceFault($"{command} has no more operands than: {string.Join(", ", OperandsAttribute.Of(command).Select(static o => o.Name))}.");

        void WriteOperand(char form)
        {
            switch (form)
            {
                case 's': code.Short(symbols.Number(Word())); break;
                case 'u': code.UShort(symbols.Number(Word())); break;
                case 'i': code.Int(symbols.Number(Word())); break;
                case 'h': code.Short(symbols.Hundredths(Word())); break;
                case 'n': code.Short(count = symbols.Number(Word())); break;
                case 'k':
                    var label = Word();
                    code.Byte(labels.IndexOf(label) is >= 0 and var block ? block : throw new SourceFault($"There is no label {label}."));
                    break;
                case 't':
                    var text = Next();
                    code.UShort(text is { Japanese: { } japanese, English: { } english }
                        ? texts.Number(japanese, english)
                        : throw new SourceFault($"A text stands in quotes, {text.Word} does not."));
                    break;
                case 'T': Several(count, 't'); break;
                case 'S': Counted('s'); break;
                case 'P': Counted('t'); break;
                case 'K': Counted('k'); break;
                case 'L':
                    for (var number = 0; number != -1;)
                        code.Short(number = symbols.Number(Word()));
                    break;
                default: throw new InvalidOperationException($"No operand has the form {form}.");
            }
        }

        void Counted(char form)
        {
            WriteOperand('n');
            Several(count, form);
        }

        void Several(int number, char form)
        {
            for (var i = 0; i < number; i++)
                WriteOperand(form);
        }

        Operand Next() => _operands.TryDequeue(out var operand) ? operand : throw new SourceFault("It is missing.");
        string Word() => Next() is { Japanese: null } operand ? operand.Word : throw new SourceFault("Here stands no text.");
    }

    static Operand ReadOperand(string operand)
    {
        if (!operand.StartsWith('"'))
            return new Operand(operand);
        var languages = Quoted().Matches(operand).Select(static m => Unescape(m.Groups[1].Value)).ToArray();
        return new Operand(operand, languages[0], languages[^1]);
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
