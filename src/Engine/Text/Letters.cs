using System.Globalization;
using System.Text;

namespace Engine2D;

/// <summary>How a letter looks. Without a colour it has that of its text.</summary>
public readonly record struct LetterLook(float Size, Color? Color = null, bool Bold = false, bool Italic = false);

/// <summary>
/// Walks over the letters of a text and follows the tags between them: size=n, color=name or #rrggbb[aa], b, i. They nest and hold
/// to the end when nobody closes them; any other "&lt;" is a letter.
/// </summary>
public struct Letters(string text, float size, bool withTags = true)
{
    readonly record struct OpenTag(string Name, LetterLook LookBefore);

    Stack<OpenTag>? _open;
    int _at;

    public Rune Letter { get; private set; }
    public LetterLook Look { get; private set; } = new(size);

    public bool Next()
    {
        while (withTags && _at < text.Length && text[_at] == '<' && TakeTag()) { }
        if (_at >= text.Length)
            return false;
        if (Rune.TryGetRuneAt(text, _at, out var letter))
            _at += letter.Utf16SequenceLength;
        else
        {
            letter = Rune.ReplacementChar;
            _at++;
        }
        Letter = letter;
        return true;
    }

    bool TakeTag()
    {
        var length = text.AsSpan(_at).IndexOf('>');
        if (length < 0)
            return false;
        var tag = text.AsSpan(_at + 1, length - 1);
        if (!(tag.StartsWith("/") ? Close(tag[1..]) : Open(tag)))
            return false;
        _at += length + 1;
        return true;
    }

    bool Open(ReadOnlySpan<char> tag)
    {
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? "" : tag[(equals + 1)..].Trim('"');
        LetterLook? look = name switch
        {
            "b" when equals < 0 => Look with { Bold = true },
            "i" when equals < 0 => Look with { Italic = true },
            "size" when float.TryParse(value, NumberStyles.Float, null, out var size) && size > 0 => Look with { Size = size },
            "color" when ColorNames.TryRead(value, out var color) => Look with { Color = color },
            _ => null,
        };
        if (look == null)
            return false;
        (_open ??= []).Push(new OpenTag(name.ToString(), Look));
        Look = look.Value;
        return true;
    }

    bool Close(ReadOnlySpan<char> name)
    {
        if (_open is not { Count: > 0 } || !name.SequenceEqual(_open.Peek().Name))
            return false;
        Look = _open.Pop().LookBefore;
        return true;
    }
}
