using System.Numerics;

namespace Fernway.Ui;

/// <summary>Moves its box up and makes it higher by fixed amounts, once, after the screen has laid it out.</summary>
public sealed class FixedRectCorrect : Component
{
    public float m_anchorPosY { get; init; }
    public float m_sizeDeltaH { get; init; }

    protected override void Created()
    {
        Object.Rect.AnchoredPosition += new Vector2(0, m_anchorPosY);
        Object.Rect.SizeDelta += new Vector2(0, m_sizeDeltaH);
    }
}
