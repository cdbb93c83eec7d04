namespace Fernway.ContentBuilder.Pictures;

/// <summary>The one palette of the whole game: a letter is a colour, "." is nothing.</summary>
public static class Palette
{
    const string Colours =
        """
        a 1d1b2a  b 3b2f4a  c 5c4a6b  d 8a7a96  e c9bfcf  f f6ead0  g 2f4a3a  h 4d7a48  i 86ad5a  j c8d98a
        k 4a3428  l 7a5638  m b08250  n e0bd84  o 24486a  p 3f7d9c  q 84c0c8  r 7a2f36  s b8504a  t e8896a
        u f2b85c  v fbe39a  w ffffff  x 6b7078  y 9aa0a0  z ccd0c4
        """;

    static readonly uint[] ByLetter = Read();

    public static bool Knows(char letter) => letter == '.' || letter is >= 'a' and <= 'z';

    /// <summary>Red in the lowest byte, alpha in the highest, as pictures keep their pixels.</summary>
    public static uint Colour(char letter) => letter == '.' ? 0 : ByLetter[letter - 'a'];

    /// <summary>Letters that are all colours.</summary>
    public static string Letters(string word) =>
        word.FirstOrDefault(letter => !Knows(letter)) is var odd and not '\0' ? throw new SourceFault($"\"{odd}\" is no colour of the palette") : word;

    /// <summary>"abc=def": those colours in place of these.</summary>
    public static (string From, string To) Swap(string word) =>
        word.Split('=') is [var from, var to] && from.Length == to.Length && from.Distinct().Count() == from.Length
            ? (Letters(from), Letters(to))
            : throw new SourceFault($"other colours are written abc=def, not \"{word}\"");

    static uint[] Read()
    {
        var colours = new uint[26];
        var words = Colours.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i += 2)
        {
            var rgb = Convert.ToUInt32(words[i + 1], 16);
            colours[words[i][0] - 'a'] = 0xff000000 | (rgb & 0xff) << 16 | rgb & 0xff00 | rgb >> 16;
        }
        return colours;
    }
}
