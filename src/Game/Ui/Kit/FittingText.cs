namespace Fernway.Ui;

/// <summary>A longer text in as large letters as its box has room for.</summary>
public sealed class FittingText : Component
{
    const float FirstSize = 34, SizeStep = 2, LeastSize = 22;

    /// <summary>What is still too tall in the smallest letters is left to the box to cut off.</summary>
    public void SetScrollText_ScrollHideTextMinimum(string text)
    {
        var label = Get<Label>()!;
        var lines = Object.GetOrAdd<LineBreakText>();
        for (label.Size = FirstSize; ; label.Size -= SizeStep)
        {
            lines.SetText(text);
            if (label.Size <= LeastSize || label.Measure(label.Text).Y <= Object.Rect.Size.Y)
                return;
        }
    }
}
