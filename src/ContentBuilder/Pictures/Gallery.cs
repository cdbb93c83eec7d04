/*
 * Collects the drawings of .draw and .pix files by name, checks what they are made of, and paints
 * them on demand. The constructor fills _drawings, which is only read afterwards, while _painted
 * grows as the writers ask for pictures from several threads. Painting is recursive: PaintNow
 * gives Paint to the easel, whose steps fetch other drawings through it. A name without a drawing
 * goes to the figures, which ask the gallery in turn for their layers.
 */
using System.Collections.Concurrent;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>Every drawing of content/art and every pose of its figures by name, painted when it is first asked for.</summary>
public sealed class Gallery
{
    readonly Dictionary<string, Drawing> _drawings = [];
    /// <summary>
    /// Threads that ask for the same name at once share one Lazy, so PaintNow runs once for it.
    /// They also get the same Picture object, so callers must not change its pixels.
    /// </summary>
    readonly ConcurrentDictionary<string, Lazy<Picture>> _painted = [];
    readonly Figures _figures;
    readonly Problems _problems;
    readonly string _figureFile;

    public Gallery(string folder, Problems problems)
    {
        _problems = problems;
        // Sorted, so that of two drawings with one name the same one is kept on each machine.
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (file.EndsWith(".draw", StringComparison.Ordinal))
                DrawFile.Read(new SourceFile(file, problems), name, Add);
            else if (file.EndsWith(".pix", StringComparison.Ordinal))
                PixFile.Read(new SourceFile(file, problems), name, Add);
        }
        _figureFile = Path.Combine(folder, "figures.tsv");
        // Figures asks the gallery for Names and Has while it reads its lines, so the drawings
        // must all be in place by now.
        _figures = new(new SourceFile(_figureFile, problems), this);
        // This waits until everything is read, because a drawing may use one from a later file. A
        // circle has to be found here, as painting it would ask for a picture that is still being
        // painted.
        foreach (var (name, drawing) in _drawings)
            foreach (var (line, used) in drawing.Uses)
                if (!Shows(used))
                    problems.Add(drawing.File, line, $"there is no drawing named {used}");
                else if (used == name || LeadsTo(name, used, []))
                    problems.Add(drawing.File, line, $"{used} is itself made of {name}");
    }

    public IEnumerable<string> Names => _drawings.Keys;

    public Drawing this[string name] => _drawings[name];

    /// <summary>The point that effects place and turn a picture by.</summary>
    public (int X, int Y) Pivot(string name) =>
        _drawings.TryGetValue(name, out var drawing) ? drawing.Pivot : (Paint(name).Width / 2, Paint(name).Height / 2);

    public bool Has(string name) => _drawings.ContainsKey(name);

    /// <summary>A drawing, or a figure in a pose.</summary>
    public bool Shows(string name) => Has(name) || _figures.Knows(name);

    /// <summary>How long it stays in an animation.</summary>
    public int Ticks(string name) => _drawings.TryGetValue(name, out var drawing) ? drawing.Ticks : Drawing.UsualTicks;

    public Picture Paint(string name) => _painted.GetOrAdd(name, key => new(() => PaintNow(key))).Value;

    void Add(string name, Drawing drawing)
    {
        if (!_drawings.TryAdd(name, drawing))
            _problems.Add(drawing.File, 1, $"there is another drawing named {name}: {_drawings[name].File}");
    }

    /// <summary>
    /// Searches depth first through the uses of drawings and the layers of figures. The seen set
    /// ends the search even in a circle that goal is not part of. If a uses b and b uses a,
    /// LeadsTo("a", "b", []) finds a among the uses of b.
    /// </summary>
    bool LeadsTo(string goal, string from, HashSet<string> seen) =>
        seen.Add(from) && (_drawings.TryGetValue(from, out var drawing) ? drawing.Uses.Select(static use => use.Name) : _figures.DrawingsOf(from))
            .Any(use => use == goal || LeadsTo(goal, use, seen));

    Picture PaintNow(string name)
    {
        if (!_drawings.TryGetValue(name, out var drawing))
        {
            if (_figures.Knows(name))
                return _figures.Paint(name);
            // The clear picture of one pixel lets the caller carry on after the problem is noted.
            _problems.Add(_figureFile, _figures.LineOf(name), $"the game needs {name}: a figure that has this pose, or a drawing of that name");
            return new Picture(1, 1);
        }
        var picture = new Picture(drawing.Width, drawing.Height);
        var easel = new Easel(picture, Paint);
        foreach (var (line, paint) in drawing.Steps)
            _problems.Try(drawing.File, line, () => paint(easel));
        // Faded works on the pixels in place, which is fine only because nobody else has this
        // picture yet. With zoom 2 a drawing of 16 by 16 becomes 32 by 32, and drawings that use
        // it lay it at that size.
        return picture.Faded(drawing.Opacity).Enlarged(drawing.Zoom);
    }
}
