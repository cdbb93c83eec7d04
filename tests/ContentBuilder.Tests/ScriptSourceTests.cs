/*
 * Checks the way from script and table sources to bytes, and the messages for wrong ones. Built
 * scripts are printed as source and assembled again, which must give back the same bytes. Wrong
 * lines and cells must each yield their exact message with its line number. Sources go through a
 * ScriptAssembler that reports to the test's Problems, and what is written lands in a temporary
 * folder.
 */
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Script;
using Fernway.Script;

namespace Fernway.Tests;

public sealed class ScriptSourceTests : IDisposable
{
    /// <summary>
    /// The finished content beside the test program; it has to be there before the tests are
    /// listed, because Scripts reads its file names.
    /// </summary>
    static readonly string Built = Path.Combine(AppContext.BaseDirectory, "content", "Bin");

    readonly string _folder = Directory.CreateTempSubdirectory("scripts-").FullName;
    readonly Problems _problems = new();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Text files match ev_* too, so they are dropped here; the round trip compares them together
    /// with their script.
    /// </summary>
    public static TheoryData<string> Scripts => [.. Directory.EnumerateFiles(Built, "ev_*.bytes")
        .Select(static file => Path.GetFileNameWithoutExtension(file)!).Where(static name => !name.StartsWith("ev_str_"))];

    [Theory]
    [MemberData(nameof(Scripts))]
    public void What_is_printed_builds_the_same_bytes(string script)
    {
        Build(script, ScriptPrinter.Print(Path.Combine(Built, script + ".bytes")));
        Assert.Empty(_problems.Lines);
        // Comparing both text files as well shows that the printed source keeps the Japanese and
        // the English texts, not just the commands.
        foreach (var file in new[] { script, $"ev_str_{script}_jp", $"ev_str_{script}_en" })
            Assert.Equal(File.ReadAllBytes(Path.Combine(Built, file + ".bytes")), File.ReadAllBytes(Path.Combine(_folder, "Bin", file + ".bytes")));
    }

    [Theory]
    [InlineData("TALK 1 0 \"モフレ\"/\"Mofflet\" \"もふ。\"/\"Moff.\" 5", "5 is too much: TALK takes npc, anchor, name, text. Notes and commands have their own lines.")]
    [InlineData("TALK 1 0 \"モフレ\"", "TALK, text: It is missing.")]
    [InlineData("TALK 1 0 Mofflet \"Moff.\"", "TALK, name: A text stands in quotes.")]
    [InlineData("TALK 1 0 \"\" \"Moff.%x\"", "TALK, text: No window knows the code \"%x\".")]
    [InlineData("TLAK 1", "There is no command TLAK.")]
    [InlineData("EF_ON FLAGG", "EF_ON, flag: \"FLAGG\" is neither a number nor a known name.")]
    [InlineData("EF_ON 40000", "EF_ON, flag: 40000 is not from -32768 to 32767.")]
    [InlineData("JUMP away 0", "JUMP, block: There is no label away.")]
    [InlineData("TALK \"open", "This is no command. Texts stand in quotes: \"jp\"/\"en\".")]
    [InlineData("SYS_MES 1 \"Good night.\"", "After SYS_MES stands SYS_MES_WAIT.")]
    [InlineData("MAP_ROGUE_NEXT", "After MAP_ROGUE_NEXT stands NULL.")]
    public void A_wrong_line_is_named_with_its_reason(string line, string reason)
    {
        Build("ev", $"eventer A\n        {line}\n        FINISH\n        BAD\n");
        Assert.Equal([$"ev(2): error CONTENT: {reason}", "ev(4): error CONTENT: There is no command BAD."], _problems.Lines);
    }

    [Theory]
    [InlineData("rows 2\nKEY\tNEED\n1\t10\n3\t20", 4, "Keys go from 1 to 2.")]
    [InlineData("rows 2\nKEY\tNEED\n1\t10\n1\t20", 4, "There are two rows 1.")]
    [InlineData("rows 2\nKEY\tNEED\tFUN\n1\t10\t2", 2, "The table has no field FUN.")]
    [InlineData("rows 2\nKEY\tNEED\n1\tmuch", 3, "NEED: \"much\" is neither a number nor a known name.")]
    [InlineData("KEY\tNEED\n1\t10", 1, "A table with keys begins with a line \"rows\" and their number, at most 32767.")]
    public void A_wrong_cell_is_named_with_its_reason(string source, int line, string reason)
    {
        new ScriptAssembler("tables", new Symbols(), _problems).AddTable("EXP", TableSource.Read("EXP.tsv", source.Split('\n'), _problems));
        Assert.Equal([$"EXP.tsv({line}): error CONTENT: {reason}"], _problems.Lines);
    }

    [Fact]
    public void Rows_that_a_table_leaves_out_are_copies_of_the_star()
    {
        // Three rows are declared and one is written: row 2 has its own NEED of 25, while rows 1
        // and 3 come from the star with 7 and 2.
        Build("ev", "table EXP\nrows 3\nKEY\tNEED\tBTL_COUNT\n*\t7\t2\n2\t25\n");
        Assert.Empty(_problems.Lines);
        var code = EventFile.Read("ev", File.ReadAllBytes(Path.Combine(_folder, "Bin", "ev.bytes"))).Find("EXP")!.Code;
        // The blank in the literal has to go first, since FromHexString throws on anything but hex
        // digits.
        Assert.Equal(Convert.FromHexString("01F700030001000000070000000200020000001900000002000300000007000000 02FFFF0001".Replace(" ", "")), code.ToArray());
    }

    /// <summary>
    /// Writes even after mistakes and asserts nothing itself, so callers have to look at _problems.
    /// </summary>
    void Build(string name, string source)
    {
        var script = new ScriptAssembler(name, new Symbols(), _problems);
        script.Assemble(source.Split('\n'));
        script.Write(new Output(_folder));
    }
}
