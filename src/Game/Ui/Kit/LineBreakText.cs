using System.Text;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Ui;

/// <summary>
/// Breaks a longer text to the width of the label beside it, as Japanese wants it: no line begins with what closes something or belongs
/// to the sign before it, none ends with what opens something, and words in Latin letters stay whole.
/// </summary>
public sealed class LineBreakText : Component
{
    const string NO_LINE_START = ",)]｝、）〕〉》」』】〙〗〟’”｠»ァィゥェォッャュョヮヵヶっぁぃぅぇぉゃゅょゎ‐゠–〜ー?!！？‼⁇⁈⁉・:;%";

    /// <summary>These stay on their line even if they hang over its end.</summary>
    const string NO_LINE_START_CONNECT = "。.";
    const string NO_LINE_END = "(（[｛〔〈《「『【〘〖〝‘“｟«";
    const string LATIN_RUN = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789=/().,'";
    const string TAG_START = "csbi/";

    string m_text = "";
    float _brokenFor;

    static bool CURRENT_ENGLISH => LocaleManager.Language == eLocaleLanguage.EN;

    public void SetText(string text)
    {
        m_text = text;
        UpdateText();
    }

    protected override void LateStep()
    {
        if (m_text.Length > 0 && Object.Rect.Size.X != _brokenFor)
            UpdateText();
    }

    void UpdateText()
    {
        var label = Get<Label>()!;
        _brokenFor = Object.Rect.Size.X;
        label.Text = GetFormattedText(m_text.Replace("%r", "\n"), _brokenFor, label.GetTextWidth);
    }

    public static string GetFormattedText(string text, float width, Func<string, float> measure)
    {
        var broken = new StringBuilder();
        var line = 0f;
        foreach (var word in GetWordList(text))
        {
            var (wide, before) = (measure(word), line);
            line = word.Contains('\n') ? 0 : line + wide;
            // A word that is wider than the whole line hangs over its end: an empty line before it would not help.
            if (line > width && before > 0 && !NO_LINE_START_CONNECT.Contains(word[0]))
            {
                broken.Append('\n');
                line = wide;
            }
            broken.Append(word);
        }
        // An English word brings the space before it along.
        return (CURRENT_ENGLISH ? broken.Replace("\n ", "\n") : broken).ToString();
    }

    /// <summary>The text in pieces that are never broken; tags belong to the piece in which they stand.</summary>
    static List<string> GetWordList(string text)
    {
        var words = new List<string>();
        var (start, inTag) = (0, false);
        for (var i = 0; i < text.Length; i++)
        {
            var (ch, previous, next) = (text[i], i > 0 ? text[i - 1] : '\0', i + 1 < text.Length ? text[i + 1] : '\n');
            inTag = inTag && previous != '>' || ch == '<' && TAG_START.Contains(next);
            if (i + 1 < text.Length && (inTag || !EndsAfter(ch, previous, next)))
                continue;
            words.Add(text[start..(i + 1)]);
            start = i + 1;
        }
        return words;
    }

    static bool EndsAfter(char ch, char previous, char next) =>
        ch == '\n' || next == '\n'
        || !LATIN_RUN.Contains(ch) && NO_LINE_END.Contains(previous) && !NO_LINE_START.Contains(next)
        || !LATIN_RUN.Contains(next) && !NO_LINE_START.Contains(next) && !NO_LINE_END.Contains(ch);
}
