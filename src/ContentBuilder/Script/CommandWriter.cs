using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Writes the commands of one eventer.</summary>
/// <param name="script">The name of the script file.</param>
/// <param name="labels">Their places in this list are the numbers of their blocks.</param>
sealed class CommandWriter(string script, List<string> labels, Symbols symbols, World? world, TextPool texts)
{
    /// <summary>What the command has said so far, by the names of its operands.</summary>
    readonly Dictionary<string, string> _said = [];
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
        foreach (var (form, name) in forms)
            try
            {
                Write(form, name);
            }
            catch (SourceFault fault)
            {
                throw new SourceFault($"{command.InSource()}, {name}: {fault.Message}");
            }
        if (_operands.Count > 0)
            throw new SourceFault($"{command.InSource()} has no more operands than: {string.Join(", ", forms.Select(static operand => operand.Name))}.");
    }

    void Write(char form, string name)
    {
        switch (form)
        {
            case 's': Code.Short(Number(name)); break;
            case 'u': Code.UShort(Number(name)); break;
            case 'i': Code.Int(Number(name)); break;
            case 'h': Code.Short(symbols.Hundredths(Word())); break;
            case 'k': Code.Byte(Block(Word())); break;
            case 't': Code.UShort(Text(name)); break;
            case 'n': Code.Short(_count = Number(name)); break;
            case 'T': Several('t', name); break;
            case 'S': Counted('s', name); break;
            case 'P': Counted('t', name); break;
            case 'K': Counted('k', name); break;
            case 'L':
                for (var number = 0; number != -1;)
                    Code.Short(number = Number(name));
                break;
            default: throw new InvalidOperationException($"No operand has the form {form}.");
        }
    }

    void Counted(char form, string name)
    {
        Write('n', name);
        Several(form, name);
    }

    void Several(char form, string name)
    {
        for (var i = 0; i < _count; i++)
            Write(form, name);
    }

    int Number(string name)
    {
        var number = symbols.Number(Word());
        Say(name, $"{number}");
        return number;
    }

    int Block(string label) => labels.IndexOf(label) is >= 0 and var block ? block : throw new SourceFault($"There is no label {label}.");

    int Text(string name)
    {
        if (Next() is not { Japanese: { } japanese, English: { } english })
            throw new SourceFault("A text stands in quotes.");
        Say(name, name == "file" && japanese == "" ? script : japanese);
        return texts.Number(japanese, english);
    }

    void Say(string name, string value)
    {
        _said[name] = value;
        world?.CheckOperand(name, _said);
    }

    string Word() => Next() is { Japanese: null, Word: var word } ? word : throw new SourceFault("Here stands no text.");
    ScriptLine.Operand Next() => _operands.TryDequeue(out var operand) ? operand : throw new SourceFault("It is missing.");
}
