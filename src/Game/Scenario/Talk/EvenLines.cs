using System.Text;

namespace Fernway.Scenario;

/// <summary>
/// Makes the lines of each page about as long as each other. A page keeps its number of lines, but no word is left alone on the last
/// one, and the balloon gets no wider than it must.
/// </summary>
static class EvenLines
{
    const float Step = 4;

    /// <param name="message">Already in lines and pages.</param>
    public static string Of(string message, Func<string, float> measure) =>
        string.Join("%c", message.Split("%c").Select(page => OfPage(page, measure)));

    static string OfPage(string page, Func<string, float> measure)
    {
        var lines = page.Split("%r").Length;
        if (lines == 1)
            return page;
        var words = page.Replace("%r", " ").Replace(" %w", "%w").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var widths = Array.ConvertAll(words, word => measure(TypedText.PagesOf(word)[0]));
        for (var widest = widths.Max(); ; widest += Step)
            if (Wrap(words, widths, measure(" "), widest, lines) is { } wrapped)
                return wrapped;
    }

    /// <summary>Null when that takes too many lines.</summary>
    static string? Wrap(string[] words, float[] widths, float space, float widest, int lines)
    {
        var wrapped = new StringBuilder(words[0]);
        var line = widths[0];
        for (var i = 1; i < words.Length; i++)
        {
            var fits = line + space + widths[i] <= widest;
            if (!fits && --lines == 0)
                return null;
            wrapped.Append(fits ? " " : "%r").Append(words[i]);
            line = widths[i] + (fits ? line + space : 0);
        }
        return wrapped.ToString();
    }
}
