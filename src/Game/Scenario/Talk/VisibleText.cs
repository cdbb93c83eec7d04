using System.Globalization;
using System.Text;

namespace Fernway.Scenario;

/// <summary>What comes next in a message that is being written.</summary>
public enum MessageStep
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
/// <param name="complain">Told about tags that are written wrongly.</param>
public sealed class VisibleText(string message, int mostLines = int.MaxValue, Action<string>? complain = null)
{
    /// <summary>The one tag that is for the typewriter, and never reaches the label.</summary>
    const string DelayTag = "delay";

    readonly StringBuilder _page = new();
    readonly List<StyleTag> m_active_tags = [];
    int _at;
    int _lines = 1;
    bool _pageTurns;

    public bool AtEnd => _at >= message.Length;

    /// <summary>The balloons close when the player has read it.</summary>
    public bool Closes { get; private set; }

    /// <summary>More lines came than fit: the oldest are gone, and the others stand at the bottom.</summary>
    public bool FromBottom { get; private set; }

    /// <summary>Seconds after the last letter, when the text has a wish of its own.</summary>
    public float? Delay { get; private set; }

    /// <summary>What is to be seen, with every open tag closed.</summary>
    public string Shown
    {
        get
        {
            if (m_active_tags.Count == 0)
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
        var text = new VisibleText(message);
        for (MessageStep step; (step = text.Next()) != MessageStep.End;)
            if (step == MessageStep.Page)
                pages.Add(text.Shown);
        pages.Add(text.Shown);
        return pages;
    }

    /// <summary>Goes on to the next letter, or to the next thing that the writer must know of.</summary>
    public MessageStep Next()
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
                return MessageStep.Letter;
            }
            if (step != MessageStep.Letter)
                return step;
        }
        return MessageStep.End;
    }

    /// <summary>Null when there is no such code: then it is a percent sign. A letter means that there is nothing to tell.</summary>
    MessageStep? TakeCode()
    {
        MessageStep? step = _at + 1 == message.Length ? null : message[_at + 1] switch
        {
            'w' => MessageStep.Wait,
            'c' => MessageStep.Page,
            'S' => MessageStep.AllAtOnce,
            'r' or 'F' or 'k' => MessageStep.Letter,
            _ => null,
        };
        if (step == null)
            return null;
        var code = message[_at + 1];
        _at += 2;
        _pageTurns = step == MessageStep.Page;
        if (code == 'r')
            BreakLine();
        else if (step == MessageStep.Letter)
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
        foreach (var tag in m_active_tags)
            if (tag.TagType != DelayTag)
                _page.Append(tag.TagText);
    }

    void CloseTags()
    {
        for (var i = m_active_tags.Count - 1; i >= 0; i--)
            Close(m_active_tags[i]);
    }

    void Close(StyleTag tag)
    {
        if (tag.TagType != DelayTag)
            _page.Append(tag.ClosingTagText);
    }

    /// <summary>False when it is no tag but a letter.</summary>
    bool TakeTag()
    {
        if (StyleTag.ParseNext(message, _at) is not { TagType: "size" or "color" or "b" or "i" or DelayTag } tag)
            return false;
        _at += tag.TagText.Length;
        if (!tag.IsClosingTag)
        {
            m_active_tags.Add(tag);
            if (tag.TagType != DelayTag)
                _page.Append(tag.TagText);
            else if (SecondsOf(tag) == null)
                complain?.Invoke($"Bad delay value in message tag [{tag.TagText}]: [{tag.Parameter}]. It is no number.");
        }
        else if (m_active_tags is [.., var innermost])
        {
            if (innermost.TagType != tag.TagType)
                complain?.Invoke($"A message closes [{tag.TagType}] while [{innermost.TagType}] is open: {message}");
            Close(innermost);
            m_active_tags.RemoveAt(m_active_tags.Count - 1);
        }
        var delay = m_active_tags.FindLastIndex(static open => open.TagType == DelayTag);
        Delay = delay >= 0 && SecondsOf(m_active_tags[delay]) is > 0 and var seconds ? seconds : null;
        return true;
    }

    static float? SecondsOf(StyleTag delay) =>
        float.TryParse(delay.Parameter, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : null;
}
