using System.Globalization;
using System.Text;

namespace Fernway.Scenario;

/// <summary>What comes next in a message that is being written.</summary>
public enum eMessageStep
{
    Letter,

    /// <summary>The player has to tap before it goes on.</summary>
    Wait,

    /// <summary>A new page begins.</summary>
    Page,

    /// <summary>Up to the next wait, everything comes at once.</summary>
    AllAtOnce,

    End,
}

/// <summary>
/// A message that is written letter by letter, and what is to be seen of it so far. Codes steer it: %r new line, %c new page,
/// %w wait for a tap, %S the rest at once, %F the balloons close at the end, %k they stay.
/// </summary>
public sealed class TypedText(string message, int mostLines = int.MaxValue)
{
    readonly StringBuilder _page = new();
    readonly List<string> _open = [];
    readonly List<float> _delays = [];
    int _at;
    int _lines = 1;
    bool _pageTurns;

    public bool AtEnd => _at >= message.Length;

    /// <summary>The balloons close when the player has read it.</summary>
    public bool Closes { get; private set; }

    /// <summary>More lines came than fit: the oldest are gone, and the others stand at the bottom.</summary>
    public bool FromBottom { get; private set; }

    /// <summary>Seconds after the last letter, when the text has a wish of its own.</summary>
    public float? Delay => _delays.Count > 0 && _delays[^1] > 0 ? _delays[^1] : null;

    /// <summary>What is to be seen, with every open tag closed.</summary>
    public string Shown
    {
        get
        {
            if (_open.Count == 0)
                return _page.ToString();
            var written = _page.Length;
            CloseTags();
            var shown = _page.ToString();
            _page.Length = written;
            return shown;
        }
    }

    /// <summary>The pages of a message as they stand there when all is written.</summary>
    public static List<string> PagesOf(string message)
    {
        var pages = new List<string>();
        var text = new TypedText(message);
        for (eMessageStep step; (step = text.Next()) != eMessageStep.End;)
            if (step == eMessageStep.Page)
                pages.Add(text.Shown);
        pages.Add(text.Shown);
        return pages;
    }

    /// <summary>Goes on to the next letter, or to the next thing that the writer must know of.</summary>
    public eMessageStep Next()
    {
        if (_pageTurns)
            BeginPage();
        while (!AtEnd)
        {
            var letter = message[_at];
            if (letter == '<' && TakeTag())
                continue;
            if (letter != '%' || TakeCode() is not { } step)
            {
                _page.Append(letter);
                _at++;
                return eMessageStep.Letter;
            }
            if (step != eMessageStep.Letter)
                return step;
        }
        return eMessageStep.End;
    }

    /// <summary>Null when there is no such code: then it is a percent sign. A letter means that there is nothing to tell.</summary>
    eMessageStep? TakeCode()
    {
        eMessageStep? step = _at + 1 == message.Length ? null : message[_at + 1] switch
        {
            'w' => eMessageStep.Wait,
            'c' => eMessageStep.Page,
            'S' => eMessageStep.AllAtOnce,
            'r' or 'F' or 'k' => eMessageStep.Letter,
            _ => null,
        };
        if (step == null)
            return null;
        var code = message[_at + 1];
        _at += 2;
        _pageTurns = step == eMessageStep.Page;
        if (code == 'r')
            BreakLine();
        else if (step == eMessageStep.Letter)
            Closes = code == 'F';
        return step;
    }

    void BeginPage()
    {
        _pageTurns = FromBottom = false;
        _lines = 1;
        _page.Clear();
        OpenTags();
    }

    // Each line has all its tags to itself, so that it can go without the others.
    void BreakLine()
    {
        CloseTags();
        _page.Append('\n');
        if (++_lines > mostLines)
        {
            _page.Remove(0, _page.ToString().IndexOf('\n') + 1);
            FromBottom = true;
        }
        OpenTags();
    }

    void OpenTags()
    {
        foreach (var tag in _open)
            _page.Append(tag);
    }

    void CloseTags()
    {
        for (var i = _open.Count - 1; i >= 0; i--)
            _page.Append("</").Append(NameOf(_open[i])).Append('>');
    }

    static ReadOnlySpan<char> NameOf(string tag) => tag.AsSpan(1, tag.AsSpan().IndexOfAny('=', '>') - 1);

    /// <summary>False when it is no tag but a letter.</summary>
    bool TakeTag()
    {
        var end = message.IndexOf('>', _at);
        if (end < 0)
            return false;
        var tag = message[_at..(end + 1)];
        switch (NameOf(tag))
        {
            case "size" or "color" or "b" or "i":
                _open.Add(tag);
                _page.Append(tag);
                break;
            case "delay":
                _ = float.TryParse(tag.AsSpan("<delay".Length).Trim("=>"), NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds);
                _delays.Add(seconds);
                break;
            case "/delay":
                if (_delays.Count > 0)
                    _delays.RemoveAt(_delays.Count - 1);
                break;
            case "/size" or "/color" or "/b" or "/i":
                // Whatever it says, it closes the innermost one.
                if (_open.Count > 0)
                {
                    _page.Append("</").Append(NameOf(_open[^1])).Append('>');
                    _open.RemoveAt(_open.Count - 1);
                }
                break;
            default:
                return false;
        }
        _at = end + 1;
        return true;
    }
}
