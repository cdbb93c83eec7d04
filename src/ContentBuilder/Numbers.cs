using System.Globalization;
using System.Numerics;

namespace Fernway.ContentBuilder;

/// <summary>Reads the numbers of pictures, sounds and maps. What lies beyond its bounds is a slip.</summary>
static class Numbers
{
    /// <summary>Farther from a corner than any picture reaches, in pixels.</summary>
    public const int Far = 4096;

    public static int Whole(string word, int least = -Far, int most = Far) =>
        int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? Within(number, least, most)
            : throw new SourceFault($"\"{word}\" is no whole number");

    public static double Fraction(string word, double least = -Far, double most = Far) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? Within(number, least, most)
            : throw new SourceFault($"\"{word}\" is no number");

    static T Within<T>(T number, T least, T most) where T : INumber<T> => number >= least && number <= most ? number
        : throw new SourceFault(string.Create(CultureInfo.InvariantCulture, $"{number} is not from {least:0.###} to {most:0.###}"));
}
