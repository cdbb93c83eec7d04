namespace Fernway.Frame;

/// <summary>
/// Builds texts that change all the time without leaving a string behind at each step: the letters lie in one buffer that is used
/// again, and a string is made only when it is asked for, and kept until the letters change.
/// </summary>
public sealed class FastString(int initialCapacity)
{
    char[] _buffer = new char[initialCapacity];
    int _length;
    string? _made = "";
    List<char>? _replacement;

    public bool IsEmpty() => _length == 0;

    public FastString Clear()
    {
        _length = 0;
        _made = "";
        return this;
    }

    public FastString Set(string str)
    {
        Clear().Append(str);
        _made = str;
        return this;
    }

    public FastString Append(ReadOnlySpan<char> value)
    {
        MakeRoom(value.Length);
        value.CopyTo(_buffer.AsSpan(_length));
        _length += value.Length;
        _made = null;
        return this;
    }

    public FastString Append(int value)
    {
        Span<char> digits = stackalloc char[11];
        value.TryFormat(digits, out var count);
        return Append(digits[..count]);
    }

    /// <summary>Replaces a text wherever it stands, from left to right; what was put in is not looked at again.</summary>
    public FastString Replace(string oldStr, string? newStr)
    {
        ArgumentException.ThrowIfNullOrEmpty(oldStr);
        if (_buffer.AsSpan(0, _length).IndexOf(oldStr) < 0)
            return this;
        var result = _replacement ??= [];
        for (var i = 0; i < _length;)
        {
            if (_buffer.AsSpan(i, _length - i).StartsWith(oldStr))
            {
                result.AddRange(newStr.AsSpan());
                i += oldStr.Length;
            }
            else
                result.Add(_buffer[i++]);
        }
        MakeRoom(result.Count - _length);
        result.CopyTo(_buffer);
        _length = result.Count;
        _made = null;
        result.Clear();
        return this;
    }

    public override string ToString() => _made ??= new string(_buffer, 0, _length);

    public int Length() => _length;
    public bool Equals(string b) => Letters.SequenceEqual(b);
    public string Substring(int startIndex) => new(Letters[startIndex..]);
    public string Substring(int startIndex, int length) => new(Letters.Slice(startIndex, length));
    public int IndexOf(string value) => Letters.IndexOf(value);

    /// <summary>Also true when this is the shorter one, and all of it begins the other.</summary>
    public bool StartsWith(string b) => Letters.FastStartsWith(b);

    /// <summary>Also true when this is the shorter one, and all of it ends the other: nothing at all ends with anything.</summary>
    public bool EndsWith(string b) => Letters.FastEndsWith(b);

    ReadOnlySpan<char> Letters => _buffer.AsSpan(0, _length);

    void MakeRoom(int more)
    {
        if (_length + more > _buffer.Length)
            Array.Resize(ref _buffer, Math.Max(_buffer.Length + more, 2 * _buffer.Length));
    }
}
