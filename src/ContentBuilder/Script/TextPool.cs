using System.Text;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>The texts of one script file in both languages, numbered from 1 in the order of their first use.</summary>
public sealed class TextPool
{
    /// <summary>The letters after a "%" that every window knows, and those that only the English line breaking reads.</summary>
    const string Codes = "rcwSFk", EnglishCodes = "LRjN";

    readonly Dictionary<(string Japanese, string English), int> _numbers = [];
    readonly List<string> _japanese = [], _english = [];

    public IReadOnlyList<string> Japanese => _japanese;
    public IReadOnlyList<string> English => _english;

    public int Number(string japanese, string english)
    {
        if (_numbers.TryGetValue((japanese, english), out var number))
            return number;
        CheckCodes(japanese, Codes);
        CheckCodes(english, Codes + EnglishCodes);
        _japanese.Add(japanese);
        _english.Add(english);
        return _numbers[(japanese, english)] = _japanese.Count;
    }

    /// <summary>A "%" and a letter is a code of the message windows, and they know only some.</summary>
    static void CheckCodes(string text, string known)
    {
        if (Encoding.UTF8.GetByteCount(text) > StringFile.LongestText)
            throw new SourceFault("The text is too long.");
        for (var at = text.IndexOf('%'); at >= 0 && at + 1 < text.Length; at = text.IndexOf('%', at + 1))
            if (char.IsAsciiLetter(text[at + 1]) && !known.Contains(text[at + 1]))
                throw new SourceFault($"No window knows the code \"{text.Substring(at, 2)}\".");
    }
}
