using Fernway.Frame;

namespace Fernway.Ui;

public static partial class Kit
{
    /// <summary>Writes one line, in smaller letters than <paramref name="size"/> when it would be wider than the label's box.</summary>
    public static void SetFitted(this Label label, string text, float size)
    {
        (label.Text, label.Size) = (text, size);
        var (width, room) = (label.GetTextWidth(text), label.Object.Rect.Size.X);
        if (width > room && room > 0)
            label.Size = MathF.Floor(size * room / width);
    }
}
