namespace Fernway.Battle;

/// <summary>
/// The picture of the place, raised until its ground lies under the enemies' feet. Mirror images continue it below and at the sides, so
/// that no zoom or shake shows an edge.
/// </summary>
public sealed class Backdrop : Component
{
    const float Raise = 150;

    readonly List<RawImage> _mirrors = [];

    public Backdrop(UiRect space)
    {
        Picture = Tile(0, 0);
        foreach (var (column, row) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (-1, -1), (0, -1), (1, -1)])
            _mirrors.Add(Tile(column, row));

        RawImage Tile(int column, int row)
        {
            var box = space.Box("bg").Sized(Screen.Width, Screen.Height).At(column * Screen.Width, Raise + row * Screen.Height);
            box.Object.Scale = new(column == 0 ? 1 : -1, row == 0 ? 1 : -1);
            return box.Object.Add<RawImage>();
        }
    }

    /// <summary>The mirror images follow its texture and colour.</summary>
    public RawImage Picture { get; }

    protected override void LateStep()
    {
        foreach (var mirror in _mirrors)
            (mirror.Texture, mirror.Color) = (Picture.Texture, Picture.Color);
    }
}
