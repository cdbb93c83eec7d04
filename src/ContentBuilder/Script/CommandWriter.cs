/*
 * Turns script lines into the bytes of one eventer. Write puts down the command's number, then
 * follows the operand forms declared for that command, each taking words or texts from _operands.
 * State passes from line to line: _said lets the kind of an operand depend on earlier ones, and
 * _answers ties a question to the labels that follow. The lines must therefore come in their
 * order, and each eventer needs its own writer.
 */
using Fernway.Frame;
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
    /// <summary>
    /// The last count read by form 'n'; Several repeats by it, so the count must be written before
    /// its items.
    /// </summary>
    int _count;

    /// <summary>How many answers the question has that has just been asked.</summary>
    int _answers;

    public Code Code { get; } = new();

    /// <summary>Whether nothing goes on behind what is written. Of a line with a fault nobody knows, and that is told already.</summary>
    public bool IsComplete { get; private set; }

    public void Write(ScriptLine line)
    {
        // True for the time being, so that a fault thrown below leaves it true and no missing end
        // is reported on top. The last statement decides once the line is written.
        IsComplete = line.Command != null;
        if (line.Command is not { } command)
            return;
        if (script == ConstantName.BTL_EV_NAME && command.NeedsField())
            throw new SourceFault($"{command.InSource()} has no place in a battle.");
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
            throw new SourceFault($"{_operands.Peek().Word} is too much: {command.InSource()} takes "
                + $"{(forms.Count == 0 ? "nothing" : string.Join(", ", forms.Select(static operand => operand.Name)))}. Notes and commands have their own lines.");
        // After a question with 3 answers, 2 labels are a fault, 3 or more are not.
        if (command == EventNames.EV_CHECK_NUMBER && _count < _answers)
            throw new SourceFault($"The question has {_answers} answers, and here are {_count} labels.");
        // Waiting keeps the number of answers; any other command that asks nothing sets it to 0,
        // and then the check above passes.
        if (command != EventNames.EV_SELECT_WAIT)
            _answers = command is EventNames.EV_SELECT or EventNames.EV_SELECT_PICTURE or EventNames.EV_SELECT_PLAIN ? _count : 0;
        // The first three end the block in any case, a jump or a change of event only when its
        // flag is 0.
        IsComplete = command is EventNames.EV_FINISH or EventNames.EV_BACK_BLOCK or EventNames.EV_CHECK_NUMBER
            || command is EventNames.EV_JUMP or EventNames.EV_CHANGE_EVENT && _said["flag"] == "0";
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
            case 't':
                Code.UShort(Text(out var japanese, isSpoken: true));
                if (operand.Kind == "speech")
                    Translation.CheckLines(japanese);
                break;
            case 'r': Code.UShort(Reference(operand)); break;
            case 'n': Code.Short(_count = Number(operand)); break;
            case 'T': Several('t', operand); break;
            case 'S': Counted('s', operand); break;
            case 'P': Counted('t', operand); break;
            case 'K': Counted('k', operand); break;
            case 'L':
                // An empty queue stays in the loop on purpose: Number then reports the missing
                // operand, where leaving would hide that the closing -1 is absent.
                while (!_operands.TryPeek(out var next) || next.Word != "-1")
                    Code.Short(Number(operand));
                Code.Short(symbols.Number(Word()));
                break;
            default: throw new InvalidOperationException($"No operand has the form {form}.");
        }
    }

    /// <summary>
    /// S, P and K bring their own count, while T relies on one read before.
    /// </summary>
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
        // Kept as the resolved number, not the word of the source, so later operands compare with
        // "0" and the like.
        _said[operand.Name] = $"{number}";
        return number;
    }

    int Reference(Operand operand)
    {
        var number = Text(out var named);
        // Recorded before the check, which may ask for it through Said. An empty file name means
        // this script; the number returned is still that of the empty text.
        _said[operand.Name] = operand.Name == "file" && named == "" ? script : named;
        world?.Check(named, operand.Kind, Said);
        return number;
    }

    /// <summary>
    /// Throws for a name not yet recorded, so an operand can depend only on those written before
    /// it.
    /// </summary>
    string Said(string operand) => _said[operand];

    /// <summary>
    /// Numbers count from 0 and are written as a byte, so label 257 is a fault in Code.
    /// </summary>
    int Block(string label) => labels.IndexOf(label) is >= 0 and var block ? block : throw new SourceFault($"There is no label {label}.");

    int Text(out string japanese, bool isSpoken = false)
    {
        if (Next() is not { Japanese: { } first } text)
            throw new SourceFault("A text stands in quotes.");
        if (isSpoken && world != null)
        {
            Translation.Check(first, text.English);
            world.CheckNamesIn(first + text.English);
        }
        // Without English the Japanese text stands in for it.
        return texts.Number(japanese = first, text.English ?? first);
    }

    string Word() => Next() is { Japanese: null, Word: var word } ? word : throw new SourceFault("Here stands no text.");
    ScriptLine.Operand Next() => _operands.TryDequeue(out var operand) ? operand : throw new SourceFault("It is missing.");
}
