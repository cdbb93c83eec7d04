/*
 * Turns each "sprite" header and the letter rows below it into a Drawing with one step a row. The
 * callback keeps its state in drawing, part and row: while rows are owed, a line is pixels;
 * otherwise it is blank, a note or the next header. Colours are set only when a step runs on an
 * easel.
 */
namespace Fernway.ContentBuilder.Pictures;

/// <summary>Reads small pictures written pixel by pixel (.pix): "sprite NAME WxH", then a row of palette letters a line.</summary>
public static class PixFile
{
    public static void Read(SourceFile source, string name, Action<string, Drawing> add)
    {
        Drawing? drawing = null;
        var (part, row) = ("", 0);
        source.Read((line, number) =>
        {
            // A full drawing has row equal to Height, so only then can a header or a # note be
            // recognised.
            if (drawing is { } current && row < current.Height)
            {
                // The row is counted before it is checked, so a faulty one doesn't shift those
                // below it.
                var (letters, y) = (line.TrimEnd(), row++);
                if (letters.Length != current.Width || !letters.All(Palette.Knows))
                    throw new SourceFault($"row {y + 1} of {part} wants {current.Width} palette letters, here are {letters.Length}");
                current.Steps.Add((number, Row(letters, y)));
                return;
            }
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                return;
            if (words is not ["sprite", var next, var size] || size.Split('x') is not [var width, var height])
                throw new SourceFault("\"sprite NAME WxH\" is wanted here");
            (part, row) = (next, 0);
            drawing = new Drawing(source.Path, Numbers.Whole(width, 1, Drawing.Largest), Numbers.Whole(height, 1, Drawing.Largest));
            add($"{name}.{part}", drawing);
        });
        // Only the last drawing can end short, because a new header isn't looked for before the
        // rows are full.
        if (drawing != null && row < drawing.Height)
            source.Problems.Add(source.Path, 1, $"{part} has {row} rows of {drawing.Height}");
    }

    static Action<Easel> Row(string letters, int y) => easel =>
    {
        for (var x = 0; x < letters.Length; x++)
            easel.Picture[x, y] = Palette.Colour(letters[x]);
    };
}
