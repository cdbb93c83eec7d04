using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Makes a script file of its source: eventers with a command a line, and tables.</summary>
public sealed class ScriptAssembler(string file, Symbols symbols, Problems problems)
{
    /// <summary>Blocks are named in a byte.</summary>
    const int MostBlocks = 256;

    readonly List<EventFile.Eventer> _eventers = [];
    readonly TextPool _texts = new();

    public void Assemble(IReadOnlyList<string> lines)
    {
        for (var i = 0; i < lines.Count;)
        {
            var start = i++;
            while (i < lines.Count && !IsHeading(lines[i]))
                i++;
            var body = new ArraySegment<string>([.. lines], start + 1, i - start - 1);
            if (lines[start].Split(' ', StringSplitOptions.TrimEntries) is ["eventer", var eventer])
                AddEventer(eventer, body, start + 2);
            else if (lines[start].Split(' ', StringSplitOptions.TrimEntries) is ["table", var table])
                AddTable(table, TableSource.Read(file, body, problems, start + 2));
            else if (lines.Take(i).Any(static line => !IsEmpty(line)))
                problems.Add(file, start + 1, "A script begins with \"eventer\" and its name.");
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
            table.Visit(new LoadDataManager(), new TableWriter(source, symbols, _texts, code, problems));
        }
        catch (ScriptFault fault)
        {
            problems.Add(source.File, 1, fault.Message + ".");
        }
        code.Short((int)Command.FINISH);
        Add(new EventFile.Eventer(name, [], code.Bytes), source.File, 1);
    }

    public void Write(string name, Output output)
    {
        output.Write($"Bin/{name}.bytes", new EventFile(name, _eventers).Write());
        output.Write($"Bin/ev_str_{name}_jp.bytes", StringFile.Write(_texts.Japanese));
        output.Write($"Bin/ev_str_{name}_en.bytes", StringFile.Write(_texts.English));
    }

    static bool IsHeading(string line) => line.StartsWith("eventer ", StringComparison.Ordinal) || line.StartsWith("table ", StringComparison.Ordinal);
    static bool IsEmpty(string line) => line.Trim() == "" || line.StartsWith('#');

    void AddEventer(string name, ArraySegment<string> body, int firstLine)
    {
        var lines = body.Select((text, i) => (Text: text, Line: firstLine + i)).Where(static line => !IsEmpty(line.Text)).ToList();
        var code = new Code();
        var labels = new List<string>();
        var commands = new List<(ScriptLine Command, int Line)>();
        foreach (var (text, line) in lines)
            Try(line, () =>
            {
                var command = ScriptLine.Read(text);
                if (command.Label is { } label)
                    labels.Add(!labels.Contains(label) ? label : throw new SourceFault($"There are two labels {label}."));
                commands.Add((command, line));
            });

        var blocks = new List<int>();
        foreach (var (command, line) in commands)
            Try(line, () =>
            {
                if (command.Label != null)
                    blocks.Add(code.Length);
                command.Write(code, symbols, _texts, labels);
            });
        if (blocks.Count > MostBlocks)
            problems.Add(file, firstLine - 1, $"{name} has more than {MostBlocks} labels.");
        Add(new EventFile.Eventer(name, [.. blocks], code.Bytes), file, firstLine - 1);
    }

    void Add(EventFile.Eventer eventer, string source, int line)
    {
        if (2 + 2 * eventer.Blocks.Length + eventer.Code.Count > EventFile.LongestRecord || eventer.Blocks.Any(static block => block > short.MaxValue))
            problems.Add(source, line, $"{eventer.Name} is too long.");
        else if (_eventers.Exists(known => known.Name == eventer.Name))
            problems.Add(source, line, $"There are two eventers {eventer.Name}.");
        else
            _eventers.Add(eventer);
    }

    void Try(int line, Action write)
    {
        try
        {
            write();
        }
        catch (SourceFault fault)
        {
            problems.Add(file, line, fault.Message);
        }
    }
}
