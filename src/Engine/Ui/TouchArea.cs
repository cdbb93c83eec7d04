namespace Engine2D;

/// <summary>Seen by nobody, noticed by the pointer: widens the area in which something can be touched.</summary>
public sealed class TouchArea : Graphic
{
    public TouchArea() => TakesHits = true;

    protected override void Draw(Painter painter, Color tint) { }
}
