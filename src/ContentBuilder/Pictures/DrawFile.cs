using System.Globalization;
using SkiaSharp;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// Reads pictures drawn from shapes (.draw). The first line gives the size of the picture that is named after the file;
/// "part NAME W H" begins a further one, named FILE.NAME. content/art/README.md lists the lines with examples.
/// </summary>
public static class DrawFile
{
    public static void Read(string file, string name, string[] lines, Problems problems, Action<string, Drawing> add)
    {
        Drawing? drawing = null;
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i].Trim();
            if (line.Length == 0 || line[0] == '#')
                continue;
            try
            {
                var words = new Words(line);
                var command = words.Next("command");
                if (command is "size" or "part")
                {
                    var part = command == "part" ? $"{name}.{words.Next("name")}" : name;
                    drawing = new(file, words.Whole("width"), words.Whole("height"));
                    add(part, drawing);
                }
                else if (drawing is null)
                    throw new SourceFault("a drawing begins with \"size W H\"");
                else if (command == "border")
                    drawing.Border = words.Whole("border");
                else if (command == "pivot")
                    drawing.Pivot = (words.Whole("x"), words.Whole("y"));
                else if (command == "zoom")
                    drawing.Zoom = words.Whole("zoom");
                else if (command == "opacity")
                    drawing.Opacity = words.Whole("opacity");
                else if (command == "ticks")
                    drawing.Ticks = words.Whole("ticks");
                else
                {
                    var number = i + 1;
                    drawing.Steps.Add((number, Step(command, words, name => drawing.Uses.Add((number, name)))));
                }
                words.End();
            }
            catch (SourceFault fault)
            {
                problems.Add(file, i + 1, fault.Message);
            }
        }
    }

    static Action<Easel> Step(string command, Words words, Action<string> uses)
    {
        switch (command)
        {
            case "shape":
                var (ramp, roundness, body) = (words.Letters(), words.Number("roundness"), words.Path());
                return easel => easel.Shape(ramp, roundness, body);
            case "limb":
                var (skin, softness, thickness, bone) = (words.Letters(), words.Number("roundness"), words.Number("width"), words.Path());
                return easel => easel.Shape(skin, softness, bone, thickness);
            case "flat":
                var (colour, area) = (words.Letter(), words.Path());
                return easel => easel.Flat(colour, area);
            case "line":
                var (pen, width, way) = (words.Letter(), words.Number("width"), words.Path());
                return easel => easel.Flat(pen, way, width);
            case "dither":
                var (letters, direction, sky) = (words.Letters(), Direction(words.Next("direction")), words.Path());
                return easel => easel.Dither(letters, direction, sky);
            case "fade":
                var (turn, veil) = (Direction(words.Next("direction")), words.Path());
                return easel => easel.Fade(turn, veil);
            case "specks":
                var (dots, many, chance, field) = (words.Letters(), words.Whole("count"), words.Whole("seed"), words.Path());
                return easel => easel.Specks(dots, many, chance, field);
            case "scatter":
                var (names, count, seed, ground) = (words.Next("drawings").Split('+'), words.Whole("count"), words.Whole("seed"), words.Path());
                Array.ForEach(names, uses);
                return easel => easel.Scatter(names, count, seed, ground);
            case "fill":
                var (tile, wall) = (words.Next("drawing"), words.Path());
                uses(tile);
                return easel => easel.Fill(tile, wall);
            case "use":
                var (drawing, x, y) = (words.Next("drawing"), words.Whole("x"), words.Whole("y"));
                var flip = words.Skip("flip");
                var (from, to) = words.Swap();
                uses(drawing);
                return easel => easel.Use(drawing, x, y, flip, from, to);
            case "ink":
                var ink = words.Letter();
                return easel => easel.Ink = ink;
            case "mirror":
                float? axis = words.Skip("off") ? null : words.Number("axis");
                return easel => easel.MirrorAt = axis;
            case "at":
                var place = SKMatrix.CreateTranslation(words.Number("x"), words.Number("y"));
                if (words.More)
                    place = place.PreConcat(SKMatrix.CreateScale(words.Number("scale"), words.More ? words.Number("height scale") : place.ScaleY));
                return easel => easel.Placing = place;
            default:
                throw new SourceFault($"unknown line \"{command}\"");
        }
    }

    static Func<SKRect, float, float, float> Direction(string name) => name switch
    {
        "down" => (area, _, y) => (y - area.Top) / area.Height,
        "right" => (area, x, _) => (x - area.Left) / area.Width,
        "out" => (area, x, y) => MathF.Sqrt(Square((x - area.MidX) * 2 / area.Width) + Square((y - area.MidY) * 2 / area.Height)),
        _ => throw new SourceFault($"\"{name}\" is no direction: down, right or out"),
    };

    static float Square(float value) => value * value;

    sealed class Words(string line)
    {
        string _rest = line;

        public bool More => _rest.Length > 0;

        public string Next(string what)
        {
            if (!More)
                throw new SourceFault($"{what} is missing");
            var end = _rest.IndexOf(' ');
            var word = end < 0 ? _rest : _rest[..end];
            _rest = end < 0 ? "" : _rest[end..].TrimStart();
            return word;
        }

        public bool Skip(string word)
        {
            if (_rest != word && !_rest.StartsWith(word + ' ', StringComparison.Ordinal))
                return false;
            Next(word);
            return true;
        }

        public float Number(string what) =>
            float.TryParse(Next(what), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new SourceFault($"{what} must be a number");

        public int Whole(string what) =>
            int.TryParse(Next(what), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new SourceFault($"{what} must be a whole number");

        public string Letters() => Coloured(Next("colours"));

        public char Letter() => Letters() is [var letter] ? letter : throw new SourceFault("one colour letter is wanted here");

        /// <summary>"abc=def": these colours in place of those.</summary>
        public (string From, string To) Swap()
        {
            if (!More)
                return ("", "");
            var sides = Next("colours").Split('=');
            return sides.Length == 2 && sides[0].Length == sides[1].Length
                ? (Coloured(sides[0]), Coloured(sides[1]))
                : throw new SourceFault("other colours are written abc=def");
        }

        public SKPath Path()
        {
            var data = _rest;
            _rest = "";
            return SKPath.ParseSvgPathData(data) is { IsEmpty: false } path ? path : throw new SourceFault($"this is no path: \"{data}\"");
        }

        public void End()
        {
            if (More)
                throw new SourceFault($"\"{_rest}\" is too much");
        }

        static string Coloured(string letters) =>
            letters.FirstOrDefault(l => !Palette.Knows(l)) is var odd and not '\0' ? throw new SourceFault($"\"{odd}\" is no colour of the palette") : letters;
    }
}
