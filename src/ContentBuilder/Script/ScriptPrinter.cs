/*
 * Reads a compiled script with its Japanese and English texts and prints it as source. Each
 * eventer is printed as a table if its first number is the command of one, and otherwise command
 * by command. An EventSlot is the cursor through the code: reading moves it on, so operands have
 * to be read in exactly the order in which OperandsAttribute lists them. All output gathers in one
 * StringBuilder.
 */
using System.Globalization;
using System.Text;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Turns a script file back into its source. Names are gone: numbers stand in their places.</summary>
public sealed class ScriptPrinter
{
    readonly EventFile _file;
    readonly (string Japanese, string English)[] _texts;
    readonly StringBuilder _source = new();

    ScriptPrinter(EventFile file, (string, string)[] texts) => (_file, _texts) = (file, texts);

    /// <summary>The files with the texts lie beside the script.</summary>
    public static string Print(string path)
    {
        var (folder, name) = (Path.GetDirectoryName(path)!, Path.GetFileNameWithoutExtension(path));
        // As Japanese, whose texts are taken as they stand.
        string[] Texts(string language) => StringFile.Read($"ev_str_{name}_{language}",
            File.ReadAllBytes(Path.Combine(folder, $"ev_str_{name}_{language}.bytes")), eLocaleLanguage.JP);
        // Texts are paired by their place in the two files, and Zip stops at the end of the
        // shorter one.
        return new ScriptPrinter(EventFile.Read(name, File.ReadAllBytes(path)), [.. Texts("jp").Zip(Texts("en"))]).Print();
    }

    string Print()
    {
        foreach (var eventer in _file.Eventers)
        {
            var slot = new EventSlot();
            slot.Start(_file.Name, eventer, []);
            if (_source.Length > 0)
                _source.Append('\n');
            // AtEnd is asked first, since an eventer without code has nothing to peek at. Peeking
            // leaves the command in place for whichever method prints it.
            if (!slot.AtEnd && LoadDataManager.Tables.FirstOrDefault(table => table.Command == (EventNames)slot.PeekShort()) is { } known)
                PrintTable(known, slot);
            else
                PrintCommands(eventer, slot);
        }
        return _source.ToString();
    }

    void PrintTable(LoadDataManager.Table table, EventSlot slot)
    {
        _source.Append($"table {table.Name}\n");
        // Steps over the table's command, which the heading already expresses. The FINISH behind
        // the data is not printed here, because AddTable writes it itself.
        slot.ReadCommand();
        table.Visit(new LoadDataManager(), new TablePrinter(slot, _texts, _source));
    }

    void PrintCommands(EventFile.Eventer eventer, EventSlot slot)
    {
        _source.Append($"eventer {eventer.Name}\n");
        for (var block = 0; ; )
        {
            // Several blocks may start at the same place, and each gets its label. Blocks have to
            // be in rising order and start where a command does, or the loop stays at the first
            // that doesn't match.
            for (; block < eventer.Blocks.Length && eventer.Blocks[block] == slot.Position; block++)
                _source.Append($"{Label(block)}:\n");
            // Asked only after the labels, so that one at the very end of the code is printed too.
            if (slot.AtEnd)
                break;
            PrintCommand(slot);
        }
    }

    void PrintCommand(EventSlot slot)
    {
        var command = slot.ReadCommand();
        if (!Enum.IsDefined(command))
            throw new ContentFault(_file.Name, $"eventer {slot.Eventer} has an unknown command, {(int)command}, before byte {slot.Position}.");
        _source.Append($"        {command.InSource()}");
        // Carries the number read by an 'n' to a 'T' later in the same command.
        var count = 0;
        foreach (var (form, _, _) in OperandsAttribute.Of(command))
            PrintOperand(slot, form, ref count);
        _source.Append('\n');
    }

    void PrintOperand(EventSlot slot, char form, ref int count)
    {
        switch (form)
        {
            case 's': Append(slot.ReadShort()); break;
            case 'u': Append(slot.ReadUShort()); break;
            case 'i': Append(slot.ReadInt()); break;
            // Hundredths become a fraction, 150 being 1.5; Symbols.Hundredths turns them back.
            case 'h': Append(slot.ReadShort() / 100m); break;
            case 'n': Append(count = slot.ReadShort()); break;
            case 'k': _source.Append($" {Label(slot.ReadByte())}"); break;
            // Texts are numbered from 1 in the code, so number 1 is the first in the array.
            case 't': PrintText(_texts[slot.ReadUShort() - 1]); break;
            case 'r': PrintText(_texts[slot.ReadUShort() - 1], isName: true); break;
            case 'T': PrintSeveral(slot, count, 't'); break;
            case 'S': PrintCounted(slot, 's'); break;
            case 'P': PrintCounted(slot, 't'); break;
            case 'K': PrintCounted(slot, 'k'); break;
            // The list has no count but ends with -1, which is printed as well. The 0 only lets
            // the loop begin.
            case 'L':
                for (var number = 0; number != -1;)
                    Append(number = slot.ReadShort());
                break;
        }
    }

    void PrintCounted(EventSlot slot, char form)
    {
        // A count of its own, so that the one kept for a 'T' is not overwritten.
        var count = 0;
        PrintOperand(slot, 'n', ref count);
        PrintSeveral(slot, count, form);
    }

    void PrintSeveral(EventSlot slot, int count, char form)
    {
        for (var i = 0; i < count; i++)
            PrintOperand(slot, form, ref count);
    }

    void PrintText((string Japanese, string English) text, bool isName = false)
    {
        _source.Append($" \"{Escape(text.Japanese)}\"");
        // English is left out only if it equals the Japanese and the text is a name or one that
        // serves both languages. Any other equal pair is written twice.
        if (text.English != text.Japanese || !isName && !Translation.ServesBoth(text.Japanese))
            _source.Append($"/\"{Escape(text.English)}\"");
    }

    void Append(decimal number) => _source.Append(CultureInfo.InvariantCulture, $" {number}");

    static string Label(int block) => $"b{block}";
    /// <summary>
    /// Backslashes go first: later, those just added for quotes and line breaks would be doubled.
    /// ScriptLine undoes this when it reads.
    /// </summary>
    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n");
}
