/*
 * Compiles source lines into a binary script and its two files of texts, one for each language.
 * Assemble cuts the lines into sections at their headings, and each section becomes an eventer
 * through AddEventer or AddTable; tables read elsewhere can be handed to AddTable directly. The
 * sections share one pool of texts and one list of eventers, so Write belongs after the last of
 * them. Faults are reported to problems and work goes on, so that one run can show many of them.
 */
using Fernway.ContentBuilder.Maps;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Makes a script file of its source: eventers with a command a line, and tables.</summary>
/// <param name="world">Without it a script may refer to anything.</param>
public sealed class ScriptAssembler(string file, Symbols symbols, Problems problems, World? world = null)
{
    /// <summary>Blocks are named in a byte.</summary>
    const int MostBlocks = 256;

    readonly string _name = Path.GetFileNameWithoutExtension(file);
    readonly List<EventFile.Eventer> _eventers = [];
    readonly TextPool _texts = new();

    public void Assemble(string[] lines)
    {
        for (int start = 0, end; start < lines.Length; start = end)
        {
            end = start + 1;
            while (end < lines.Length && !IsHeading(lines[end]))
                end++;
            // The body begins at index start + 1, and lines are numbered from 1, hence start + 2
            // for its first line.
            var body = lines[(start + 1)..end];
            switch (Words.Split(lines[start]))
            {
                case ["eventer", var eventer]: AddEventer(eventer, body, start + 2); break;
                case ["table", var table]: AddTable(table, TableSource.Read(file, body, problems, start + 2)); break;
                // Catches what stands before the first heading, and headings without exactly one
                // name. Blank lines and remarks alone are passed over.
                case var _ when !lines[start..end].All(IsEmpty):
                    problems.Add(file, start + 1, "A script begins with \"eventer\" and its name.");
                    break;
            }
        }
    }

    public void AddTable(string name, TableSource source)
    {
        if (LoadDataManager.Tables.FirstOrDefault(known => known.Name == name) is not { } table)
        {
            problems.Add(source.File, 1, $"The game has no table {name}.");
            return;
        }
        var code = new Code();
        code.Short((int)table.Command);
        try
        {
            // ScriptPrinter goes through the same Visit to read a table back, so both directions
            // meet the fields in the same order.
            table.Visit(new LoadDataManager(), new TableWriter(source, symbols, world, _texts, code, problems));
        }
        catch (ScriptFault fault)
        {
            problems.Add(source.File, 1, fault.Message + ".");
        }
        // A table is stored as an eventer: its command, its data, then a FINISH. After a fault,
        // what was written so far is still added, so that a second table of the same name is
        // noticed.
        code.Short((int)EventNames.EV_FINISH);
        Add(new EventFile.Eventer(name, [], code.Bytes), source.File, 1);
    }

    public void Write(Output output)
    {
        output.Write($"Bin/{_name}.bytes", new EventFile(_name, _eventers).Write());
        output.Write($"Bin/ev_str_{_name}_jp.bytes", StringFile.Write(_texts.Japanese));
        output.Write($"Bin/ev_str_{_name}_en.bytes", StringFile.Write(_texts.English));
    }

    /// <summary>
    /// The blank behind the word is part of the test, and an indented heading is none.
    /// </summary>
    static bool IsHeading(string line) => line.StartsWith("eventer ", StringComparison.Ordinal) || line.StartsWith("table ", StringComparison.Ordinal);
    static bool IsEmpty(string line) => line.Trim() == "" || line.StartsWith('#');

    void AddEventer(string name, string[] body, int firstLine)
    {
        // All lines are read before any is written, because a command may name a label further
        // down, and Partners has to see what follows.
        var labels = new List<string>();
        var lines = new List<(ScriptLine Content, int Number)>();
        foreach (var (i, text) in body.Index())
            if (!IsEmpty(text))
                Try(firstLine + i, () =>
                {
                    var line = ScriptLine.Read(text);
                    // A repeated label throws before the line is added, so labels and blocks stay
                    // in step: the n-th label is the n-th block.
                    if (line.Label is { } label)
                        labels.Add(!labels.Contains(label) ? label : throw new SourceFault($"There are two labels {label}."));
                    lines.Add((line, firstLine + i));
                });

        var commands = new CommandWriter(_name, labels, symbols, world, _texts);
        var blocks = new List<int>();
        foreach (var (i, (line, number)) in lines.Index())
        {
            // Taken before the command is written, so the block starts at that command. A label on
            // a line of its own gets the place of the next command.
            if (line.Label != null)
                blocks.Add(commands.Code.Length);
            Try(number, () =>
            {
                commands.Write(line);
                // Lines with only a label give null here, which Partners passes over.
                if (line.Command is { } command)
                    Partners.Check(command, lines.Skip(i + 1).Select(static next => next.Content.Command));
            });
        }
        // An eventer without lines has no last line to blame, so its heading is named.
        if (world != null && !commands.IsComplete)
            problems.Add(file, lines.Count > 0 ? lines[^1].Number : firstLine - 1, $"{name} runs on past its end: a FINISH is missing.");
        if (blocks.Count > MostBlocks)
            problems.Add(file, firstLine - 1, $"{name} has more than {MostBlocks} labels.");
        Add(new EventFile.Eventer(name, [.. blocks], commands.Code.Bytes), file, firstLine - 1);
    }

    void Add(EventFile.Eventer eventer, string source, int line)
    {
        // The record takes two bytes, two more for each block, and the code: 3 blocks and 100
        // bytes of code make 108. A block's place must also fit in a short.
        if (2 + 2 * eventer.Blocks.Length + eventer.Code.Count > EventFile.LongestRecord || eventer.Blocks.Any(static block => block > short.MaxValue))
            problems.Add(source, line, $"{eventer.Name} is too long.");
        else if (_eventers.Exists(known => known.Name == eventer.Name))
            problems.Add(source, line, $"There are two eventers {eventer.Name}.");
        else if (_eventers.Count == EventFile.MostEventers)
            problems.Add(source, line, $"A script has at most {EventFile.MostEventers} eventers.");
        else
            _eventers.Add(eventer);
    }

    void Try(int line, Action write) => problems.Try(file, line, write);
}
