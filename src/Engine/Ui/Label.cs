using System.Numerics;

namespace Engine2D;

/// <summary>Shows a text. Only newlines break it; what is longer than the rectangle runs over its edge.</summary>
public sealed class Label : Graphic
{
    readonly TextBlock _block = new();

    public string Text { get => _block.Text; set => _block.Text = value; }
    public float Size { get => _block.Size; set => _block.Size = value; }

    /// <summary>Where the text lies in the rectangle, as fractions: (0, 1) is the upper left.</summary>
    public Vector2 Alignment { get => _block.Alignment; set => _block.Alignment = value; }

    /// <summary>From line to line, in line heights.</summary>
    public float LineSpacing { get => _block.LineSpacing; set => _block.LineSpacing = value; }

    /// <summary>Off for what the player typed.</summary>
    public bool WithTags { get => _block.WithTags; set => _block.WithTags = value; }

    /// <summary>Applied each time the text is made anew.</summary>
    public List<IMeshEffect> Effects => _block.Effects;

    /// <summary>The size of any text if it stood here.</summary>
    public Vector2 Measure(string text) => _block.Measure(text);

    protected override void Draw(Painter painter, Color tint)
    {
        _block.Color = Color;
        _block.Draw(painter, Material, Object.WorldPlace.Matrix, Object.Rect.Local, tint);
    }
}
