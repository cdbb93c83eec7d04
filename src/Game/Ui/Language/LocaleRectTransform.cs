/*
 * Applies the language's geometry to its own box once on creation, and again whenever UpdateLocale
 * is called. Anchors and pivot are replaced whole, while size and position are set axis by axis,
 * each from a row of its own.
 */
using System.Numerics;
using static Fernway.Ui.LocaleRectNames;

namespace Fernway.Ui;

/// <summary>Places and sizes its box by rows of <see cref="LocaleRectNames"/> in the language of the run; -1 is none.</summary>
public sealed class LocaleRectTransform : Component
{
    public int m_pos_x_id { get; init; } = -1;
    public int m_pos_y_id { get; init; } = -1;
    public int m_size_w_id { get; init; } = -1;
    public int m_size_h_id { get; init; } = -1;
    public int m_anchor_id { get; init; } = -1;
    public int m_pivot_id { get; init; } = -1;

    public void UpdateLocale()
    {
        var box = Object.Rect;
        if (m_anchor_id != -1)
            (box.AnchorMin, box.AnchorMax) = (GetLocaleRect_AnchorMin(m_anchor_id), GetLocaleRect_AnchorMax(m_anchor_id));
        if (m_pivot_id != -1)
            box.Pivot = GetLocaleRect_Pivot(m_pivot_id);
        box.SizeDelta = Mix(box.SizeDelta, m_size_w_id, m_size_h_id, GetLocaleRect_Size);
        box.AnchoredPosition = Mix(box.AnchoredPosition, m_pos_x_id, m_pos_y_id, GetLocaleRect_Pos);
    }

    protected override void Created() => UpdateLocale();

    /// <summary>
    /// An axis without an id keeps its present value: in Japanese, width id 6 with height id -1
    /// turns (500, 60) into (800, 60).
    /// </summary>
    static Vector2 Mix(Vector2 kept, int xId, int yId, Func<int, Vector2> table) =>
        new(xId == -1 ? kept.X : table(xId).X, yId == -1 ? kept.Y : table(yId).Y);
}
