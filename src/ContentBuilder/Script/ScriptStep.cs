using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Everything that the game reads through its scripts: the story, the tables, and the texts of the interface.</summary>
static class ScriptStep
{
    public static Step Create(string content, Problems problems) => new("scripts",
        ["names.tsv", "flags.tsv", "tables", "scripts", "texts"], [typeof(ScriptStep), typeof(LoadDataManager)], output =>
        {
            var symbols = Symbols.Read(content, problems);
            MakeTables(content, symbols, problems, output);
            MakeScripts(content, symbols, problems, output);
            MakeInterfaceTexts(content, problems, output);
        });

    static void MakeTables(string content, Symbols symbols, Problems problems, Output output)
    {
        var folder = Path.Combine(content, "tables");
        var tables = new ScriptAssembler(folder, symbols, problems);
        foreach (var table in LoadDataManager.Tables)
        {
            var file = Path.Combine(folder, table.Name + ".tsv");
            if (File.Exists(file))
                tables.AddTable(table.Name, TableSource.Read(file, File.ReadAllLines(file), problems));
            else
                problems.Add(file, 1, "The table is missing.");
        }
        tables.Write(LoadDataManager.TableFile, output);
    }

    static void MakeScripts(string content, Symbols symbols, Problems problems, Output output)
    {
        var folder = Path.Combine(content, "scripts");
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.ev").Order(StringComparer.Ordinal))
        {
            var script = new ScriptAssembler(file, symbols, problems);
            script.Assemble(File.ReadAllLines(file));
            script.Write(Path.GetFileNameWithoutExtension(file), output);
        }
    }

    static void MakeInterfaceTexts(string content, Problems problems, Output output)
    {
        var file = Path.Combine(content, "texts", "ui.tsv");
        var rows = TableSource.Read(file, File.ReadAllLines(file), problems).Find("")?.Rows ?? [];
        for (var id = 0; id < rows.Count; id++)
            if (rows[id]["id"] != id.ToString())
                problems.Add(file, rows[id].Line, $"Here stands text {id}: the ids go on without a gap.");
        output.Write("Bin/ui_texts_jp.bytes", StringFile.Write([.. rows.Select(static row => row["jp"] ?? "")]));
        output.Write("Bin/ui_texts_en.bytes", StringFile.Write([.. rows.Select(static row => row["en"] ?? "")]));
    }
}
