namespace Engine2D;

/// <summary>
/// The unseen back of a window that wants all of the player's attention: it takes the taps that miss the window, and
/// <see cref="Pointer.IsCovered"/> is true for everything drawn behind it.
/// </summary>
public class ModalArea : Graphic
{
    public ModalArea() => TakesHits = true;

    /// <summary>It only keeps taps from what lies behind. They count as taps on nothing, for whoever reads them himself.</summary>
    public bool IsClear { get; init; }

    protected override void Draw(Painter painter, Color tint) { }
}
