/*
 * Builds the scripts of the game from the content folder: one script with all the tables, one for
 * each .ev file, and the texts of the interface. Make reads the world first, since maps, tables
 * and scripts are all checked against it. Problems are gathered in one shared object instead of
 * stopping the work, and the maps are written last, only if there are none.
 */
using Fernway.ContentBuilder.Maps;
using Fernway.ContentBuilder.Pictures;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Everything that the game reads through its scripts: the story, the tables, and the texts of the interface.</summary>
public static class ScriptStep
{
    /// <summary>Stands in the place of interface texts that nothing shows any more.</summary>
    const string Unused = "※未使用※";

    public static Step Create(string content, Problems problems) => new("scripts",
        ["maps", "tables", "scripts", "texts", "names.tsv", "flags.tsv", "art", "effects"], [typeof(ScriptStep), typeof(LoadDataManager)],
        output => Make(content, problems, output));

    static void Make(string content, Problems problems, Output output)
    {
        var gallery = new Gallery(Path.Combine(content, "art"), problems);
        var world = World.Read(content, gallery, problems);
        // Nothing can be checked properly against a world that is not whole, so the step ends here
        // and leaves what has been reported to speak for itself.
        if (!world.IsWhole)
            return;
        var maps = new MapFiles(content, gallery, world, problems);
        maps.Check(world, problems);
        CheckOperands(world, problems);

        // One assembler takes all the tables, so they share a file, a pool of texts and the check
        // for double names.
        var data = new ScriptAssembler(LoadDataManager.TableFile, world.Symbols, problems, world);
        foreach (var (name, source) in world.Tables)
            data.AddTable(name, source);
        data.Write(output);
        // The file system promises no order of files; sorting by ordinal keeps the order of work
        // and of reported problems the same everywhere.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "scripts"), "*.ev").Order(StringComparer.Ordinal))
        {
            var script = new ScriptAssembler(file, world.Symbols, problems, world);
            script.Assemble(new SourceFile(file, problems).Lines());
            script.Write(output);
        }
        MakeInterfaceTexts(Path.Combine(content, "texts", "ui.tsv"), problems, output);
        // Any problem, also one from a script or a text, holds the maps back. The scripts have
        // been handed to output by then.
        if (!problems.Any)
            maps.Write(output);
    }

    /// <summary>Every operand takes something that there is, also those of commands that no script gives.</summary>
    static void CheckOperands(World world, Problems problems)
    {
        foreach (var command in Enum.GetValues<EventNames>())
            foreach (var operand in OperandsAttribute.Of(command).Where(operand => operand.HasKind && !world.HasKind(operand.Kind)))
                problems.Add("src/Game/Script/EventNames.cs", 1, $"{command}: {operand.Name} needs a kind, and \"{operand.Kind}\" is none.");
    }

    static void MakeInterfaceTexts(string file, Problems problems, Output output)
    {
        var source = TableSource.Read(file, new SourceFile(file, problems).Lines(), problems);
        if (source.Open("", new RowForm(Id: "id"), problems) is not { Rows: var rows })
            return;
        // Rows marked as unused skip the check of their translation but stay in the list, because
        // removing one would shift all texts behind it.
        foreach (var row in rows.Where(static row => row["jp"] != Unused))
            problems.Try(file, row.Line, () => Translation.Check(row["jp"] ?? "", row["en"] ?? ""));
        // A text is found by its place, so the id has to equal it, letter for letter: "07" is not
        // 7. With ids 0, 1, 3 the third row is reported as text 2, and the rows after it as well
        // if they go on from 3.
        for (var id = 0; id < rows.Count; id++)
            if (rows[id]["id"] != id.ToString())
                problems.Add(file, rows[id].Line, $"Here stands text {id}: the ids go on without a gap.");
        // Empty cells are written as empty texts, which keeps both languages at the same length.
        output.Write("Bin/ui_texts_jp.bytes", StringFile.Write([.. rows.Select(static row => row["jp"] ?? "")]));
        output.Write("Bin/ui_texts_en.bytes", StringFile.Write([.. rows.Select(static row => row["en"] ?? "")]));
    }
}
