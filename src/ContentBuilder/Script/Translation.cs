using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Fernway.Scenario;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Compares the two languages of a text: neither is missing, and what the game reads in them is the same.</summary>
static partial class Translation
{
    /// <summary>What the game fills in, as it stands in its code: 【名前】 and the like. Other brackets are part of the text.</summary>
    static readonly HashSet<string> Marks = ReadMarks();

    /// <param name="english">Null when the Japanese text serves both languages.</param>
    public static void Check(string japanese, string? english)
    {
        if (english == null)
        {
            if (!ServesBoth(japanese))
                throw new SourceFault("This text is there in one language only: it needs a Japanese and an English one.");
            return;
        }
        if (japanese == "" != (english == ""))
            throw new SourceFault($"The {(english == "" ? "English" : "Japanese")} text is missing.");
        if (new[] { japanese, english }.Any(static text => text.AsSpan().Count('【') != text.AsSpan().Count('】')))
            throw new SourceFault("A 【 or 】 stands alone.");
        if (JapaneseLetter().IsMatch(Mark().Replace(english, "")))
            throw new SourceFault("The English text is Japanese.");
        if (ReadByTheGame(japanese, Marks.Contains).FirstOrDefault(part => !english.Contains(part)) is { } lost)
            throw new SourceFault($"{lost} is missing in the English text.");
        if (ReadByTheGame(english, JapaneseLetter().IsMatch).FirstOrDefault(part => !japanese.Contains(part)) is { } added)
            throw new SourceFault($"{added} is missing in the Japanese text.");
    }

    /// <summary>In a balloon, each further line pushes the first one out. English finds its own pages.</summary>
    public static void CheckLines(string japanese)
    {
        if (Pause().Split(japanese).Any(static part => part.Split("%r").Length > HukidashiManager.MES_LIMIT_LINE))
            throw new SourceFault($"A balloon shows {HukidashiManager.MES_LIMIT_LINE} lines: before the next one stands %w%c.");
    }

    /// <summary>Whether a text has no words of either language.</summary>
    public static bool ServesBoth(string text) => !JapaneseLetter().IsMatch(text) && !EnglishWord().IsMatch(Code().Replace(text, ""));

    /// <summary>Lines and pages may be others in each language.</summary>
    static IEnumerable<string> ReadByTheGame(string text, Func<string, bool> isFilledIn) =>
        Mark().Matches(text).Select(static mark => mark.Value).Where(isFilledIn).Concat(Code().Matches(text).Select(static code => code.Value));

    static HashSet<string> ReadMarks()
    {
        using var program = new PEReader(File.OpenRead(typeof(LocaleTextNames).Assembly.Location));
        var (texts, marks) = (program.GetMetadataReader(), new HashSet<string>());
        for (var at = texts.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = texts.GetNextHandle(at))
            marks.UnionWith(Mark().Matches(texts.GetUserString(at)).Select(static mark => mark.Value));
        return marks;
    }

    [GeneratedRegex("【[^【】]+】")]
    private static partial Regex Mark();

    /// <summary>Closing, keeping and waiting balloons, and names.</summary>
    [GeneratedRegex("%[wSFk]|NAME_(?:A|B|[0-9]{2})")]
    private static partial Regex Code();

    /// <summary>After a tap, the lines that have been read may go.</summary>
    [GeneratedRegex("%[wc](?:%r)?")]
    private static partial Regex Pause();

    [GeneratedRegex(@"[\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}-[・ー]]")]
    private static partial Regex JapaneseLetter();

    [GeneratedRegex("[a-z]{2}")]
    private static partial Regex EnglishWord();
}
