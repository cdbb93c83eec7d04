/*
 * Splits a line into a queue and hands out its words, converted and checked. The Next methods
 * consume a word and throw SourceFault when it is missing or unfit, while Take and TakeNumber look
 * first and leave a word that does not match. End is for the caller that expects nothing more.
 */
using System.Numerics;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The words of a line, taken one after the other.</summary>
sealed class Words(string line)
{
    /// <summary>
    /// Runs of spaces and tabs count as one gap, so a blank line gives an empty queue.
    /// </summary>
    readonly Queue<string> _words = new(Split(line));

    public static string[] Split(string line) => line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    public string Line => line;
    public bool Any => _words.Count > 0;
    public string Next(string what) => _words.TryDequeue(out var word) ? word : throw new SourceFault($"{what} is missing");
    /// <summary>
    /// Unless the caller narrows them, the bounds are those of a short, not the narrower ones of
    /// Numbers.Whole.
    /// </summary>
    public int NextNumber(string what, int least = short.MinValue, int most = short.MaxValue) => Numbers.Whole(Next(what), least, most);

    public float NextFraction(string what, double least = -100, double most = 100) => (float)Numbers.Fraction(Next(what), least, most);
    public Vector2 NextPair(string what, double least = -100) => new(NextFraction(what, least), NextFraction(what, least));

    /// <summary>
    /// Arguments are evaluated from left to right, which is what ties them to the order of the
    /// words.
    /// </summary>
    public ChipRect NextArea() => new(NextNumber("x"), NextNumber("y"), NextNumber("the width", 1), NextNumber("the height", 1));

    /// <summary>An area that lies on the map.</summary>
    public ChipRect NextArea(MapSize size)
    {
        var area = NextArea();
        size.Check(area);
        return area;
    }

    /// <summary>A chip of the map.</summary>
    public (int X, int Y) NextPlace(MapSize size)
    {
        var (x, y) = (NextNumber("x"), NextNumber("y"));
        size.Check(new ChipRect(x, y, 1, 1));
        return (x, y);
    }

    public void End()
    {
        // Next can't fail here, since Any has just found a word; it fetches that word for the
        // message.
        if (Any)
            throw new SourceFault($"\"{Next("")}\" is too much here");
    }

    /// <summary>Takes the next word only when it is a number.</summary>
    public int? TakeNumber() => _words.TryPeek(out var next) && int.TryParse(next, out _) ? NextNumber("") : null;

    /// <summary>Takes the next word only when it is this one.</summary>
    public bool Take(string word)
    {
        if (!_words.TryPeek(out var next) || next != word)
            return false;
        _words.Dequeue();
        return true;
    }

    public T NextOf<T>() where T : struct, Enum => Named<T>(Next(string.Join(" or ", Enum.GetNames<T>())));

    /// <summary>
    /// Looks among the names first because Enum.Parse alone would also accept numbers and lists
    /// with commas.
    /// </summary>
    public static T Named<T>(string word) where T : struct, Enum => Enum.GetNames<T>().Contains(word) ? Enum.Parse<T>(word)
        : throw new SourceFault($"\"{word}\" is none of {string.Join(", ", Enum.GetNames<T>())}");
}
