namespace Fernway.Ui;

/// <summary>
/// The framed description of an item or a skill. Most descriptions are short, so in a tall pane the frame ends below the text and the
/// room that is left shows the icon enlarged.
/// </summary>
public sealed class DescriptionPane
{
    /// <summary>Holds two lines, so that the picture stays in place from one short description to the next.</summary>
    const float LeastTextHeight = 132;

    /// <summary>The picture grows by whole steps, which keeps its pixels square.</summary>
    const float PictureStep = 32, SmallestPicture = 128, LargestPicture = 256;

    readonly UiRect _frame, _plate;
    readonly FittingText _text;
    readonly ItemIcon _picture;

    public DescriptionPane(UiRect box)
    {
        Box = box;
        _frame = box.Box("frame").Fill().Row();
        _frame.Object.Add<ClipMask>();
        var text = _frame.Box("text").Fill(24, Kit.Gap, 32, Kit.Gap);
        text.Text("", alignment: new(0, 1));
        _text = text.Object.Add<FittingText>();
        _plate = box.Box("plate").Fill(Kit.Vacant);
        _picture = new ItemIcon(_plate.Box("picture"));
    }

    /// <summary>May be given another height before the next <see cref="Show"/>.</summary>
    public UiRect Box { get; }

    public void Show(string text, int icon)
    {
        _frame.Fill();
        _text.SetScrollText_ScrollHideTextMinimum(text);
        var label = _text.Get<Label>()!;
        var textHeight = Math.Max(LeastTextHeight, MathF.Ceiling(label.Measure(label.Text).Y) + 2 * Kit.Gap);
        var room = Box.Size.Y - textHeight - Kit.Gap;
        var size = Math.Min(LargestPicture, MathF.Floor((room - Kit.Gap) / PictureStep) * PictureStep);
        _plate.Object.Active = size >= SmallestPicture;
        if (!_plate.Object.Active)
            return;
        _frame.Fill(bottom: room + Kit.Gap);
        _plate.Fill(top: textHeight + Kit.Gap);
        _picture.Box.Sized(size, size);
        _picture.SetIconDataAtTexture(icon);
    }
}
