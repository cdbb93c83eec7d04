/*
 * Turns the text of a .draw file into Drawing objects whose steps are closures, to be run later on
 * an Easel. Read goes line by line: "size" and "part" open a drawing, and the lines after it set
 * its properties or add a step. Step takes the words of its line before it returns the closure, so
 * a mistake in them comes up while reading, and painting needs no text. Words is the cursor over a
 * single line that both of them draw from.
 */
using SkiaSharp;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>
/// Reads pictures drawn from shapes (.draw). The first line gives the size of the picture that is named after the file;
/// "part NAME W H" begins a further one, named FILE.NAME. content/art/README.md lists the lines with examples.
/// </summary>
public static class DrawFile
{
    public static void Read(SourceFile source, string name, Action<string, Drawing> add)
    {
        // Kept from line to line: the drawing that the current line belongs to, null until the
        // first "size" or "part".
        Drawing? drawing = null;
        source.Read((text, number) =>
        {
            var line = text.Trim();
            if (line.Length == 0 || line[0] == '#')
                return;
            var words = new Words(line);
            var command = words.Next("command");
            if (command is "size" or "part")
            {
                var part = command == "part" ? $"{name}.{words.Next("name")}" : name;
                drawing = new(source.Path, words.Whole("width", 1, Drawing.Largest), words.Whole("height", 1, Drawing.Largest));
                // The drawing is handed over while still empty and the following lines fill the
                // same object, so the receiver must keep it and not yet judge its contents.
                add(part, drawing);
            }
            else if (drawing is not { } current)
                throw new SourceFault("a drawing begins with \"size W H\"");
            else if (command == "border")
                current.Border = words.Whole("border", 0, Math.Min(current.Width, current.Height) / 2);
            else if (command == "pivot")
                current.Pivot = (words.Whole("x"), words.Whole("y"));
            else if (command == "zoom")
                current.Zoom = words.Whole("zoom", 1, 4);
            else if (command == "opacity")
                current.Opacity = words.Whole("opacity", 1, 100);
            else if (command == "ticks")
                current.Ticks = words.Whole("ticks", 1, 200);
            else
                current.Steps.Add((number, Step(command, words, name => current.Uses.Add((number, name)))));
            // Whatever the command left untaken is a fault. After a path nothing can be left,
            // because Path takes the whole rest of the line.
            words.End();
        });
    }

    /// <summary>
    /// Each case takes its words in the order in which they are written: tuple elements are
    /// evaluated from left to right and each call moves the cursor, so they can't be reordered
    /// freely. Names of other drawings also go to uses, which lets the gallery check them before
    /// anything is painted.
    /// </summary>
    static Action<Easel> Step(string command, Words words, Action<string> uses)
    {
        switch (command)
        {
            case "shape":
                var (ramp, roundness, body) = (words.Letters(), words.Number("roundness", 0, 100), words.Path());
                return easel => easel.Shape(ramp, roundness, body);
            // Here the path is the middle line of the limb, and the width goes to Shape as its
            // stroke. "flat" and "line" differ in the same way.
            case "limb":
                var (skin, softness, thickness, bone) = (words.Letters(), words.Number("roundness", 0, 100), words.Number("width", 0, 1000), words.Path());
                return easel => easel.Shape(skin, softness, bone, thickness);
            case "flat":
                var (colour, area) = (words.Letter(), words.Path());
                return easel => easel.Flat(colour, area);
            case "line":
                var (pen, width, way) = (words.Letter(), words.Number("width", 0, 1000), words.Path());
                return easel => easel.Flat(pen, way, width);
            case "dither":
                var (letters, direction, sky) = (words.Letters(), Direction(words.Next("direction")), words.Path());
                return easel => easel.Dither(letters, direction, sky);
            case "fade":
                var (turn, veil) = (Direction(words.Next("direction")), words.Path());
                return easel => easel.Fade(turn, veil);
            case "specks":
                var (dots, many, chance, field) = (words.Letters(), words.Whole("count", 1), words.Whole("seed"), words.Path());
                return easel => easel.Specks(dots, many, chance, field);
            case "scatter":
                var (names, count, seed, ground) = (words.Next("drawings").Split('+'), words.Whole("count", 1), words.Whole("seed"), words.Path());
                // All names are reported, because the seed decides only at painting time which of
                // them are laid.
                Array.ForEach(names, uses);
                return easel => easel.Scatter(names, count, seed, ground);
            case "fill":
                var (tile, wall) = (words.Next("drawing"), words.Path());
                uses(tile);
                return easel => easel.Fill(tile, wall);
            case "use":
                var (drawing, x, y) = (words.Next("drawing"), words.Whole("x"), words.Whole("y"));
                // "flip" has to stand before the colours, as in "use leaf 4 6 flip ab=cd"; after
                // them it would be left over and End would refuse it.
                var flip = words.Skip("flip");
                var (from, to) = words.Swap();
                uses(drawing);
                return easel => easel.Use(drawing, x, y, flip, from, to);
            // "ink", "mirror" and "at" paint nothing. They set the easel for the steps that
            // follow, so moving such a line changes the picture. Ink "." turns the outline of
            // shapes off.
            case "ink":
                var ink = words.Letter();
                return easel => easel.Ink = ink;
            case "mirror":
                float? axis = words.Skip("off") ? null : words.Number("axis");
                return easel => easel.MirrorAt = axis;
            case "at":
                var place = SKMatrix.CreateTranslation(words.Number("x"), words.Number("y"));
                // PreConcat makes the scale act on a point before the move does: "at 10 5 2 3"
                // takes the point (3, 4) to (3 * 2 + 10, 4 * 3 + 5) = (16, 17).
                if (words.More)
                    place = place.PreConcat(SKMatrix.CreateScale(words.Number("scale"), words.More ? words.Number("height scale") : place.ScaleY));
                return easel => easel.Placing = place;
            default:
                throw new SourceFault($"unknown line \"{command}\"");
        }
    }

    /// <summary>
    /// Gives a function that tells how far a point lies along the bounds of an area. "down" and
    /// "right" run from 0 at one edge to 1 at the other. "out" is 0 in the middle, 1 at the middle
    /// of each side and about 1.41 in the corners; Dither and Fade clamp that.
    /// </summary>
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
        /// <summary>
        /// The text not yet taken. It has no blanks at either end, because Read trims the line and
        /// Next trims what it leaves, so More can go by the length alone.
        /// </summary>
        string _rest = line;

        public bool More => _rest.Length > 0;

        public string Next(string what)
        {
            if (!More)
                throw new SourceFault($"{what} is missing");
            // Only a space ends a word; a tab inside the line would stay part of it.
            var end = _rest.IndexOf(' ');
            var word = end < 0 ? _rest : _rest[..end];
            _rest = end < 0 ? "" : _rest[end..].TrimStart();
            return word;
        }

        public bool Skip(string word)
        {
            // The added space makes the whole word match, so that "offset" is not taken for "off".
            if (_rest != word && !_rest.StartsWith(word + ' ', StringComparison.Ordinal))
                return false;
            Next(word);
            return true;
        }

        public float Number(string what, double least = -Numbers.Far, double most = Numbers.Far) => (float)Numbers.Fraction(Next(what), least, most);
        public int Whole(string what, int least = -Numbers.Far, int most = Numbers.Far) => Numbers.Whole(Next(what), least, most);
        public string Letters() => Palette.Letters(Next("colours"));

        /// <summary>
        /// "." counts as a letter too. Its colour is 0, so "flat" with it wipes an area clear.
        /// </summary>
        public char Letter() => Letters() is [var letter] ? letter : throw new SourceFault("one colour letter is wanted here");

        public (string From, string To) Swap() => More ? Palette.Swap(Next("colours")) : ("", "");

        public SKPath Path()
        {
            // Path data has spaces of its own, so the path takes all that is left and must be the
            // last thing a command asks for. Data that can't be parsed gives null, and data
            // without a shape gives an empty path; the pattern below refuses both.
            var data = _rest;
            _rest = "";
            return SKPath.ParseSvgPathData(data) is { IsEmpty: false } path ? path : throw new SourceFault($"this is no path: \"{data}\"");
        }

        public void End()
        {
            if (More)
                throw new SourceFault($"\"{_rest}\" is too much");
        }
    }
}
