using System.Numerics;

namespace Engine2D;

public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }
}

/// <summary>
/// Arranges the rectangles of its children. Inactive ones take no place; while it is switched off, children stay put.
/// Their anchors become its upper left corner.
/// </summary>
public abstract class LayoutGroup : Component
{
    readonly List<UiRect> _children = [];

    public Padding Padding { get; set; }

    /// <summary>Where what is smaller than the space lies in it, as fractions: (0, 1) is the upper left.</summary>
    public Vector2 Alignment { get; set; } = new(0, 1);

    protected internal override void Shown() => Engine.Current.Ui.Add(this);
    protected internal override void Hidden() => Engine.Current.Ui.Remove(this);

    /// <summary>Done at the end of each frame; a caller that needs the places earlier asks for it.</summary>
    public void Arrange()
    {
        _children.Clear();
        for (var i = 0; i < Object.ChildCount; i++)
            if (Object.Child(i) is { Alive: true, Active: true, RectOrNull: { } rect })
                _children.Add(rect);
        if (_children.Count > 0)
            Arrange(_children);
    }

    protected abstract void Arrange(List<UiRect> children);

    /// <summary>The upper left corner of a block of this size, measured from the upper left corner of the group.</summary>
    protected Vector2 Start(Vector2 block)
    {
        var free = Object.Rect.Size - block - new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
        return new Vector2(Padding.Left + free.X * Alignment.X, Padding.Top + free.Y * (1 - Alignment.Y));
    }

    /// <summary>Puts the upper left corner of a child so far right of and below that of the group.</summary>
    protected static void Put(UiRect child, float right, float down)
    {
        var size = child.Size;
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        child.SizeDelta = size;
        child.AnchoredPosition = new Vector2(right + size.X * child.Pivot.X, size.Y * (child.Pivot.Y - 1) - down);
    }
}
