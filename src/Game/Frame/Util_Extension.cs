namespace Fernway.Frame;

/// <summary>Short forms for what screens often do to boxes, texts and pictures, and a few helpers for curves and strings.</summary>
public static class Util_Extension
{
    public static void SetSizeDeltaW(this UiRect box, float width) => box.SizeDelta = box.SizeDelta with { X = width };
    public static void SetSizeDeltaH(this UiRect box, float height) => box.SizeDelta = box.SizeDelta with { Y = height };

    /// <summary>Makes the label's box as wide, as high, or both, as its text.</summary>
    public static void UpdatePreferredSize(this Label label, bool width, bool height)
    {
        var (box, preferred) = (label.Object.Rect, label.Measure(label.Text));
        box.SizeDelta = new(width ? preferred.X : box.SizeDelta.X, height ? preferred.Y : box.SizeDelta.Y);
    }

    /// <summary>How wide a text would be in the label's letters.</summary>
    public static float GetTextWidth(this Label label, string text) => label.Measure(text).X;

    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Color = graphic.Color.WithAlpha(alpha);

    /// <summary>The value of a curve that is run through <paramref name="totalScale"/> times, twice at most.</summary>
    public static float EvaluateRepeatCorrect(this Curve curve, float rate, float totalScale)
    {
        var time = rate * totalScale;
        return curve[time > 1 ? time - 1 : time];
    }

    /// <summary>Whether the shorter of the two, whichever it is, begins the other.</summary>
    public static bool FastStartsWith(this ReadOnlySpan<char> a, ReadOnlySpan<char> b) => a.StartsWith(b) || b.StartsWith(a);

    /// <summary>Whether the shorter of the two, whichever it is, ends the other.</summary>
    public static bool FastEndsWith(this ReadOnlySpan<char> a, ReadOnlySpan<char> b) => a.EndsWith(b) || b.EndsWith(a);
}
