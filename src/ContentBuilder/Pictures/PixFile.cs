namespace Fernway.ContentBuilder.Pictures;

/// <summary>Reads small pictures written pixel by pixel (.pix): "sprite NAME WxH", then a row of palette letters a line.</summary>
public static class PixFile
{
    public static void Read(string file, string name, string[] lines, Problems problems, Action<string, Drawing> add)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            if (words is not ["sprite", var part, var size] || size.Split('x') is not [var w, var h]
                || !int.TryParse(w, out var width) || !int.TryParse(h, out var height))
            {
                problems.Add(file, i + 1, "\"sprite NAME WxH\" is wanted here");
                return;
            }
            var drawing = new Drawing(file, width, height);
            for (var y = 0; y < height; y++)
            {
                var row = ++i < lines.Length ? lines[i].TrimEnd() : "";
                if (row.Length != width || !row.All(Palette.Knows))
                    problems.Add(file, i + 1, $"row {y + 1} of {part} wants {width} palette letters, here are {row.Length}");
                else
                    drawing.Steps.Add((i + 1, Row(row, y)));
            }
            add($"{name}.{part}", drawing);
        }
    }

    static Action<Easel> Row(string letters, int y) => easel =>
    {
        for (var x = 0; x < letters.Length; x++)
            easel.Picture[x, y] = Palette.Colour(letters[x]);
    };
}
