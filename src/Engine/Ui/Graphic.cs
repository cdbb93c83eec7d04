using System.Numerics;

namespace Engine2D;

/// <summary>Something seen in a canvas, as large as its object's rectangle.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// <summary>Whether the pointer notices it, even where it draws nothing.</summary>
    public bool TakesHits { get; set; }

    /// <summary>The colour of a state, laid over its own: a button that is out of use, for one.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Draws itself in its colour times <paramref name="tint"/>.</summary>
    protected abstract void Draw(Painter painter, Color tint);

    /// <summary>The rectangle, moved to the nearest whole pixels of the picture: between them, hard-edged pictures look torn.</summary>
    protected Rect AreaOnPixels(Painter painter)
    {
        var area = Object.Rect.Local;
        var toPixels = Object.WorldPlace.Matrix * painter.ToPixels;
        if (toPixels.M12 != 0 || toPixels.M21 != 0 || !Matrix3x2.Invert(toPixels, out var back))
            return area;
        var min = Vector2.Round(Vector2.Transform(area.Min, toPixels));
        var max = Vector2.Round(Vector2.Transform(area.Max, toPixels));
        return Rect.Between(Vector2.Transform(min, back), Vector2.Transform(max, back));
    }

    internal void DrawFaded(Painter painter, Color ofGroups)
    {
        var tint = Tint * ofGroups;
        if (Color.A * tint.A > 0)
            Draw(painter, tint);
    }
}
