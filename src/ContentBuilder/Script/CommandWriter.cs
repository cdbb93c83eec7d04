using Fernway.Script;
using static Fernway.Script.OperandsAttribute;

namespace Fernway.ContentBuilder.Script;

/// <summary>Writes the commands of one eventer.</summary>
/// <param name="script">The name of the script file.</param>
/// <param name="labels">Their places in this list are the numbers of their blocks.</param>
sealed class CommandWriter(string script, List<string> labels, Symbols symbols, World? world, TextPool texts)
{
    /// <summary>What the command has said so far, by the names of its operands.</summary>
    readonly Dictionary<string, string> _said = new() { ["script"] = script };
    Queue<ScriptLine.Operand> _operands = [];
    int _count;

    public Code Code { get; } = new();

    public void Write(ScriptLine line)
    {
        if (line.Command is not { } command)
            return;
        Code.Short((int)command);
        _operands = line.Operands;
        var forms = OperandsAttribute.Of(command);
        foreach (var operand in forms)
            try
            {
                Write(operand.Form, operand);
            }
            catch (SourceFault fault)
            {
                throw new SourceFault($"{command.InSource()}, {operand.Name}: {fault.Message}");
            }
        if (_operands.Count > 0)
            throw new SourceFault($"{command.InSource()} has no more operands than: {string.Join(", ", forms.Select(static operand => operand.Name))}.");
    }

    void Write(char form, Operand operand)
    {
        switch (form)
        {
            case 's': Code.Short(Number(operand)); break;
            case 'u': Code.UShort(Number(operand)); break;
            case 'i': Code.Int(Number(operand)); break;
            case 'h': Code.Short(world?.Hundredths(Word(), operand.Kind) ?? symbols.Hundredths(Word())); break;
            case 'k': Code.Byte(Block(Word())); break;
            case 't': Code.UShort(Text(out _, isSpoken: true)); break;
            case 'r': Code.UShort(Reference(operand)); break;
            case 'n': Code.Short(_count = Number(operand)); break;
            case 'T': Several('t', operand); break;
            case 'S': Counted('s', operand); break;
            case 'P': Counted('t', operand); break;
            case 'K': Counted('k', operand); break;
            case 'L':
                while (!_operands.TryPeek(out var next) || next.Word != "-1")
                    Code.Short(Number(operand));
                Code.Short(symbols.Number(Word()));
                break;
            default: throw new InvalidOperationException($"No operand has the form {form}.");
        }
    }

    void Counted(char form, Operand operand)
    {
        Write('n', operand with { Kind = "count" });
        Several(form, operand);
    }

    void Several(char form, Operand operand)
    {
        for (var i = 0; i < _count; i++)
            Write(form, operand);
    }

    int Number(Operand operand)
    {
        var word = Word();
        var number = world?.Number(word, operand.Kind, Said) ?? symbols.Number(word);
        _said[operand.Name] = $"{number}";
        return number;
    }

    int Reference(Operand operand)
    {
        var number = Text(out var named);
        _said[operand.Name] = operand.Name == "file" && named == "" ? script : named;
        world?.Check(named, operand.Kind, Said);
        return number;
    }

    string Said(string operand) => _said[operand];

    int Block(string label) => labels.IndexOf(label) is >= 0 and var block ? block : throw new SourceFault($"There is no label {label}.");

    int Text(out string japanese, bool isSpoken = false)
    {
        if (Next() is not { Japanese: { } first } text)
            throw new SourceFault("A text stands in quotes.");
        if (isSpoken && world != null)
            Translation.Check(first, text.English);
        return texts.Number(japanese = first, text.English ?? first);
    }

    string Word() => Next() is { Japanese: null, Word: var word } ? word : throw new SourceFault("Here stands no text.");
    ScriptLine.Operand Next() => _operands.TryDequeue(out var operand) ? operand : throw new SourceFault("It is missing.");
}
