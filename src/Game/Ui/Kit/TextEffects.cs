using System.Numerics;

namespace Fernway.Ui;

/// <summary>Letters that shade from one colour at their top to another at their bottom.</summary>
public sealed record TextGradation(Color ColorTop, Color ColorBottom) : IMeshEffect
{
    public void ModifyMesh(List<Vertex> corners)
    {
        for (var i = 0; i < corners.Count; i++)
            corners[i] = corners[i] with { Color = i % 6 is 0 or 1 or 5 ? ColorTop : ColorBottom };
    }
}

/// <summary>A soft line around the letters: copies of them in a circle behind them.</summary>
public sealed record CircleOutline : IMeshEffect
{
    public Color m_EffectColor { get; set; } = Color.Black;
    public float m_EffectDistance { get; init; } = 2;
    public int m_nEffectNumber { get; init; } = 10;

    /// <summary>The line is as transparent as the letters.</summary>
    public bool m_UseGraphicAlpha { get; init; } = true;

    public void ModifyMesh(List<Vertex> corners)
    {
        // Each round copies the letters to the end and turns those before into a shadow, so the letters stay on top.
        var count = corners.Count;
        for (var i = 0; i < m_nEffectNumber; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / m_nEffectNumber);
            var offset = new Vector2(x, y) * m_EffectDistance;
            for (var at = i * count; at < (i + 1) * count; at++)
            {
                var corner = corners[at];
                corners.Add(corner);
                Color32 color = m_EffectColor;
                if (m_UseGraphicAlpha)
                    color = color with { A = (byte)(color.A * corner.Color.A / 255) };
                corners[at] = corner with { Position = corner.Position + offset, Color = color };
            }
        }
    }
}
