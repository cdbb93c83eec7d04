using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The words of a line, taken one after the other.</summary>
sealed class Words(string line)
{
    readonly Queue<string> _words = new(Split(line));

    public static string[] Split(string line) => line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    public static int Number(string word) => int.TryParse(word, out var number) ? number : throw new SourceFault($"\"{word}\" is no number");

    public bool Any => _words.Count > 0;
    public string Next(string what) => _words.TryDequeue(out var word) ? word : throw new SourceFault($"{what} is missing");
    public int NextNumber(string what) => Number(Next(what));

    public ChipRect NextArea() => new(NextNumber("x"), NextNumber("y"), NextNumber("the width"), NextNumber("the height"));

    /// <summary>Takes the next word only when it is a number.</summary>
    public int? TakeNumber()
    {
        if (!_words.TryPeek(out var next) || !int.TryParse(next, out var number))
            return null;
        _words.Dequeue();
        return number;
    }

    /// <summary>Takes the next word only when it is this one.</summary>
    public bool Take(string word)
    {
        if (!_words.TryPeek(out var next) || next != word)
            return false;
        _words.Dequeue();
        return true;
    }

    public T NextOf<T>() where T : struct, Enum => Named<T>(Next(string.Join(" or ", Enum.GetNames<T>())));

    public static T Named<T>(string word) where T : struct, Enum => Enum.GetNames<T>().Contains(word) ? Enum.Parse<T>(word)
        : throw new SourceFault($"\"{word}\" is none of {string.Join(", ", Enum.GetNames<T>())}");
}
