namespace Fernway.ContentBuilder.Pictures;

/// <summary>A sprite sheet as the game reads it: flat tables of rectangles, frames and animations.</summary>
public sealed class SheetRecord
{
    public required short[] m_modules;
    public required short[] m_frames;
    public required short[] m_sprites;
    public required short[] m_actions;
    public required short[] m_sequences;
    public required string m_texture;
    public required int m_user_val_1;
}

/// <summary>One picture of an animation and how many ticks of 0.05 s it stays.</summary>
public readonly record struct Cell(string Picture, bool Mirrored, int Ticks);

/// <summary>The animations of a sheet before it is known where its pictures lie.</summary>
/// <param name="Kind">0 turns in eight directions, 1 in four, -1 not at all.</param>
/// <param name="Grounded">The game lays a shadow under it.</param>
public sealed record Sheet(string Key, int Kind, bool Grounded, IReadOnlyList<Cell[]> Animations)
{
    const int AsIs = 0, MirroredSideways = 1;

    public SheetRecord ToRecord(string texture, Atlas atlas)
    {
        var cells = Animations.SelectMany(a => a).Select(c => c with { Ticks = 0 }).Distinct().ToList();
        var pictures = cells.Select(c => c.Picture).Distinct().ToList();
        var modules = pictures.Select(name => atlas[name]).ToList();
        var starts = new List<int>();
        var sequence = new List<int>();
        foreach (var animation in Animations)
        {
            starts.Add(sequence.Count);
            foreach (var cell in animation)
                sequence.AddRange(Enumerable.Repeat(cells.IndexOf(cell with { Ticks = 0 }), cell.Ticks));
        }
        return new()
        {
            m_modules = Table(modules.SelectMany(m => new[] { m.X, m.Y, m.W, m.H })),
            m_frames = Table(cells.SelectMany((cell, i) => Frame(i, atlas[cell.Picture]))),
            m_sprites = Table(cells.SelectMany(cell => Sprite(cell, pictures.IndexOf(cell.Picture), atlas[cell.Picture]))),
            m_actions = Table(Animations.SelectMany((animation, i) => new[] { starts[i], animation.Sum(c => c.Ticks), 0, 0, 0, 0 })),
            m_sequences = Table(sequence),
            m_texture = texture,
            m_user_val_1 = Kind,
        };
    }

    /// <summary>One sprite a frame; the last number tells the field to leave out the shadow.</summary>
    int[] Frame(int index, Atlas.Place place) =>
        [index, 1, -place.W / 2, -place.H, place.W, place.H, -place.W / 2, -place.H, place.W, Grounded ? 0 : place.H];

    /// <summary>Feet in the middle of the lower edge. A mirrored sprite hangs on its other side.</summary>
    static int[] Sprite(Cell cell, int module, Atlas.Place place) =>
        [module, cell.Mirrored ? place.W / 2 : -place.W / 2, -place.H, cell.Mirrored ? MirroredSideways : AsIs];

    static short[] Table(IEnumerable<int> numbers) => [.. numbers.Select(n => checked((short)n))];
}
