namespace Engine2D;

/// <summary>Draws nothing, but takes the hits of the pointer.</summary>
public class TouchArea : Graphic
{
    public TouchArea() => TakesHits = true;

    protected override void Draw(Painter painter, Color tint) { }
}
