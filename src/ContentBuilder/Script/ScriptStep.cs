using Fernway.ContentBuilder.Effects;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Everything that the game reads through its scripts: the story, the tables, and the texts of the interface.</summary>
static class ScriptStep
{
    public static Step Create(string content, Problems problems) => new("scripts",
        ["names.tsv", "flags.tsv", "tables", "scripts", "maps", "texts", "art", "effects"], [typeof(ScriptStep), typeof(LoadDataManager)],
        output => Make(content, problems, output));

    static void Make(string content, Problems problems, Output output)
    {
        var symbols = Symbols.Read(content, problems);
        var world = new World(symbols);
        foreach (var group in EffectNames.Groups)
            foreach (var name in EffectNames.Of(group, content))
                world.LearnPicture(EffectNames.KeyOf(group, name));
        var tables = new List<(string Name, TableSource Source)>();
        foreach (var table in LoadDataManager.Tables)
        {
            var file = Path.Combine(content, "tables", table.Name + ".tsv");
            if (!File.Exists(file))
            {
                problems.Add(file, 1, "The table is missing.");
                continue;
            }
            tables.Add((table.Name, TableSource.Read(file, File.ReadAllLines(file), problems)));
            world.Learn(table.Name, tables[^1].Source);
        }
        var scripts = Directory.EnumerateFiles(Path.Combine(content, "scripts"), "*.ev").Order(StringComparer.Ordinal)
            .Select(static file => (File: file, Lines: File.ReadAllLines(file))).ToArray();
        foreach (var (file, lines) in scripts)
            foreach (var line in lines)
                if (line.Split(' ') is ["eventer", var eventer])
                    world.LearnEventer(Path.GetFileNameWithoutExtension(file), eventer);

        foreach (var map in Directory.EnumerateFiles(Path.Combine(content, "maps"), "*.map"))
            world.LearnLocations(Path.GetFileNameWithoutExtension(map), File.ReadLines(map)
                .Select(static line => line.Split(' ')).Where(static words => words[0] == "location").Select(static words => int.Parse(words[1])));

        var data = new ScriptAssembler(LoadDataManager.TableFile, symbols, problems, world);
        foreach (var (name, source) in tables)
            data.AddTable(name, source);
        data.Write(output);
        foreach (var (file, lines) in scripts)
        {
            var script = new ScriptAssembler(file, symbols, problems, world);
            script.Assemble(lines);
            script.Write(output);
        }
        MakeInterfaceTexts(Path.Combine(content, "texts", "ui.tsv"), problems, output);
    }

    static void MakeInterfaceTexts(string file, Problems problems, Output output)
    {
        var rows = TableSource.Read(file, File.ReadAllLines(file), problems).Find("")?.Rows ?? [];
        var inCode = typeof(LocaleTextNames).GetFields().Where(static field => field.IsLiteral && field.Name.EndsWith("_ID"))
            .ToLookup(static field => (int)field.GetRawConstantValue()!, static field => field.Name);
        for (var id = 0; id < rows.Count; id++)
            if (rows[id]["id"] != id.ToString())
                problems.Add(file, rows[id].Line, $"Here stands text {id}: the ids go on without a gap.");
            else if (string.Join(' ', inCode[id]) is var name && name != (rows[id]["name"] ?? ""))
                problems.Add(file, rows[id].Line, $"Text {id} is \"{rows[id]["name"]}\" here, but \"{name}\" in LocaleTextNames.");
        foreach (var names in inCode.Where(names => names.Key >= rows.Count))
            problems.Add(file, 1, $"LocaleTextNames has {names.First()} = {names.Key}, which is not here.");
        output.Write("Bin/ui_texts_jp.bytes", StringFile.Write([.. rows.Select(static row => row["jp"] ?? "")]));
        output.Write("Bin/ui_texts_en.bytes", StringFile.Write([.. rows.Select(static row => row["en"] ?? "")]));
    }
}
