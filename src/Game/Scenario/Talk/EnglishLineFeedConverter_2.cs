using System.Text;

namespace Fernway.Scenario;

/// <summary>
/// Breaks English messages into the lines and pages of a balloon. A sentence stays on its page when all of it fits there; where a
/// line ends together with a sentence, the next one begins a new page.
/// </summary>
/// <remarks>
/// Each sentence is laid out twice at the same time: from where the page stands, and from the top of a new page. Its end decides
/// which of the two is taken. Meanwhile some codes of its own stand in the text.
/// </remarks>
public sealed class EnglishLineFeedConverter_2
{
    const int WidestLine = 299, LinesOfPage = 3;

    /// <summary>A sentence that ends beyond this does not let go of the next word: they go to the next line together.</summary>
    const int LateInLine = 200;

    const string Glue = "%s", SentenceEnd = "%M", SoftBreak = "%R", PageBreak = "%C";

    /// <summary>A space from which both layouts count the line's width anew.</summary>
    const string Joint = "%j";

    /// <summary>Takes away the wait that follows it.</summary>
    const string NoWait = "%N";

    static readonly string[] Marks = [".", "!", "?"];

    /// <summary>Codes that came to stand beside each other, and what they mean together. The order counts.</summary>
    static readonly (string, string)[] Doubles =
    [
        ("%%", "%"), ("%F%C", "%F"), ("%c", "%w%c"), ("%C", "%w%c"), ("%w%c%w%c", "%w%c"), ("%w%w%c", "%w%c"), ("%w%F%w%c", "%w%F"),
        ("%w%c%w%F", "%w%F"), ("%w%c%F", "%w%F"), ("%w%w", "%w"), ("%w%c%w%c", "%w%c"), ("%w%r%w%c", "%w%c"), ("%w%w", "%w"),
        ("%w%c%w", "%w%c"), ("%r ", "%r"), ("%c ", "%c"), ("%c%r", "%c"),
    ];

    /// <summary>A place where the sentence at hand could stand.</summary>
    sealed class Layout
    {
        public readonly StringBuilder Lines = new(), Word = new();
        public int LineWidth, WordWidth;

        public void AddToWord(string text, int width)
        {
            Word.Append(text);
            WordWidth += width;
        }

        /// <summary>True when the word does not fit any more and begins a new line.</summary>
        public bool Wrap(int space)
        {
            if (LineWidth + WordWidth + space <= WidestLine)
                return false;
            Lines.Append(SoftBreak);
            LineWidth = 0;
            return true;
        }

        public void TakeWord(string behind = "")
        {
            Lines.Append(Word).Append(behind);
            DropWord();
        }

        public void DropWord()
        {
            Word.Clear();
            WordWidth = 0;
        }
    }

    readonly Func<string, float> _measure;
    readonly StringBuilder _done = new();
    readonly Layout _here = new(), _newPage = new();
    readonly int _space;

    /// <summary>Line breaks of the sentence at hand, and lines that earlier ones fill on the page.</summary>
    int _breaks, _linesUsed;
    bool _goesOn;

    EnglishLineFeedConverter_2(Func<string, float> measure)
    {
        _measure = measure;
        _space = (int)measure(" ");
    }

    /// <param name="measure">How wide a letter is where the message will stand.</param>
    public static string Convert(string message, Func<string, float> measure)
    {
        var converter = new EnglishLineFeedConverter_2(measure);
        converter.LayOut(MarkSentences(message));
        return CleanUp(SplitPages(converter._done));
    }

    static string MarkSentences(string text)
    {
        text = text.Replace("%S%w%c　%F", "%S%w%c%F").Replace("%w%c%S　", "%w%c%S");
        text = text.Replace("%r", " ").Replace(" %w ", " %w");
        foreach (var neverLast in (ReadOnlySpan<string>)[",", "Mr.", "Ms."])
            text = text.Replace(neverLast + " ", neverLast + Glue);
        foreach (var mark in Marks)
            text = text.Replace(mark + " ", mark + SentenceEnd);
        foreach (var mark in Marks)
            text = text.Replace(mark + "%w%c", mark + SentenceEnd + "%w%c");
        text += SentenceEnd;
        return text.Replace("%F" + SentenceEnd, "%F").Replace("%w" + SentenceEnd, "%w").Replace("  ", " ").Replace("%L", "%r");
    }

    void LayOut(string text)
    {
        for (var at = 0; at < text.Length;)
        {
            var piece = PieceAt(text, at);
            at += piece.Length;
            if (piece == Glue || piece == SentenceEnd && _goesOn)
                AddToWords(piece == Glue ? Glue : " ", _space);
            else if (piece == Joint)
            {
                AddToWords(Joint, 0);
                _here.LineWidth = _newPage.LineWidth = 0;
            }
            else if (piece == " " || piece.Length == 2 && piece[0] == '%')
                EndWord(piece);
            else
                AddToWords(piece, piece.Length > 1 ? 0 : (int)_measure(piece));
        }
        EndText();
    }

    /// <summary>A letter, a code or a tag.</summary>
    static string PieceAt(string text, int at) => text[at] switch
    {
        '%' when at + 1 < text.Length => text.Substring(at, 2),
        '<' when text.IndexOf('>', at) is var end and > 0 => text[at..(end + 1)],
        _ => text[at].ToString(),
    };

    void AddToWords(string piece, int width)
    {
        _here.AddToWord(piece, width);
        _newPage.AddToWord(piece, width);
    }

    void EndWord(string piece)
    {
        var space = piece == " " ? _space : 0;
        // A word that begins a line does not count the space behind it.
        var wrapped = _here.Wrap(space);
        var reached = _here.LineWidth + _here.WordWidth + (wrapped ? 0 : space);
        if (wrapped)
        {
            _breaks++;
            _goesOn = false;
        }
        wrapped = _newPage.Wrap(space);
        _newPage.LineWidth += _newPage.WordWidth + (wrapped ? 0 : space);
        if (piece == SentenceEnd)
        {
            EndSentence(reached);
            return;
        }
        _here.LineWidth = reached;
        // In a script's text the code of the soft break asks for a new page.
        if (piece == SoftBreak)
            piece = PageBreak;
        if (piece is "%r" or "%c" or PageBreak)
        {
            _here.LineWidth = _newPage.LineWidth = 0;
            _goesOn = false;
        }
        if (piece == "%r")
            _breaks++;
        if (piece == "%c")
            _breaks = _linesUsed = 0;
        _here.TakeWord(piece);
        _newPage.TakeWord(piece);
    }

    /// <summary>The last line of a page takes no new sentence.</summary>
    bool Fits => _linesUsed < LinesOfPage - 1 && _linesUsed + _breaks < LinesOfPage;

    void EndSentence(int reached)
    {
        if (Fits && reached > LateInLine && _here.Word.ToString().AsSpan().IndexOfAny(".,!?") >= 0)
        {
            _here.AddToWord(" ", _space);
            _newPage.TakeWord("%w%c");
            _newPage.LineWidth = 0;
            _linesUsed += _breaks;
            _goesOn = true;
            return;
        }
        if (Fits)
        {
            _here.TakeWord(" ");
            _done.Append(_here.Lines);
            _here.LineWidth = reached;
            _linesUsed += _breaks;
        }
        else
        {
            _newPage.TakeWord(" ");
            _done.Append(_done.Length > 0 ? "%c" : "").Append(_newPage.Lines);
            _here.LineWidth = _newPage.LineWidth;
            (_linesUsed, _breaks) = (_breaks, 0);
        }
        _goesOn = false;
        _newPage.LineWidth = 0;
        foreach (var layout in (ReadOnlySpan<Layout>)[_here, _newPage])
        {
            layout.DropWord();
            layout.Lines.Clear();
        }
    }

    void EndText()
    {
        if (_here.LineWidth + _here.WordWidth > WidestLine && _here.Word.ToString() != " " && _here.Lines.Length > 0)
        {
            _here.Lines.Append("%r");
            _breaks++;
        }
        _here.TakeWord();
        _newPage.TakeWord();
        if (!Fits)
            _done.Append(_done.Length > 0 ? "%c" : "").Append(_newPage.Lines);
        else if (_here.Lines.Length > 0)
            _done.Append(_done.Length > 0 ? " " : "").Append(_here.Lines);
    }

    /// <summary>A page ends with a sentence where one ends together with a line, and else after three lines.</summary>
    static string SplitPages(StringBuilder laidOut)
    {
        foreach (var mark in Marks)
            laidOut.Replace(mark + " " + SoftBreak, mark + "%w%c").Replace(mark + SoftBreak, mark + "%w%c");
        var text = laidOut.Replace(SoftBreak, "%r").Append(PageBreak).ToString();
        for (int page = 0, at = 0, lines = 0; (at = NextLineEnd(text, at)) >= 0; at += 2)
        {
            if (++lines < LinesOfPage)
                continue;
            lines = 0;
            var asked = text.IndexOf(PageBreak, page, at - page, StringComparison.Ordinal);
            if (asked < 0)
                asked = text.IndexOf("%c", page, at - page, StringComparison.Ordinal);
            if (asked >= 0 && text[at + 1] == 'r')
                page = asked + 2;
            else
            {
                // What ended the line here comes to stand on the new page, and counts there.
                text = text[..page] + text[page..at].Replace(PageBreak, "%r") + PageBreak + text[at..];
                page = at + 2;
            }
            at = page - 2;
        }
        return text;
    }

    static int NextLineEnd(string text, int from)
    {
        var (line, page) = (text.IndexOf("%r", from, StringComparison.Ordinal), text.IndexOf(PageBreak, from, StringComparison.Ordinal));
        return line < 0 || page >= 0 && page < line ? page : line;
    }

    /// <summary>Takes out the codes of its own and what came to stand twice.</summary>
    static string CleanUp(string text)
    {
        foreach (var mark in (ReadOnlySpan<string>)[".", ",", "!", "?"])
            text = text.Replace(mark + Glue, mark + " ");
        text = text.Replace(Glue, " ").Replace(Joint, " ");
        foreach (var mark in (ReadOnlySpan<string>)[".", ",", "!", "?"])
            text = text.Replace(mark + "  ", mark + " ");
        foreach (var (twice, once) in Doubles)
            text = text.Replace(twice, once);
        if (text.Length > 2 && text.EndsWith("%c", StringComparison.Ordinal))
            text = text[..^2];
        if (text.Length > 2 && text.EndsWith("%w", StringComparison.Ordinal))
            text = text[..^2];
        // A balloon that closed at once could not be read.
        if (text.Length > 4 && text.EndsWith("%F", StringComparison.Ordinal) && !text.EndsWith("%w%F", StringComparison.Ordinal))
            text = text[..^2] + "%w%F";
        foreach (var wait in (ReadOnlySpan<string>)["%w%c", "%w", " %w", ""])
            text = text.Replace(NoWait + wait, "");
        return text;
    }
}
