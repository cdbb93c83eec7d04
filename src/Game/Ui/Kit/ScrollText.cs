using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>A text of any length in a box. The wheel, the finger and the keys move it.</summary>
public sealed class ScrollText
{
    readonly UiRect _content;
    readonly Label _label;
    readonly LineBreakText _lines;
    readonly ScrollViewCustom _scroll;

    public ScrollText(UiRect box, float size = Kit.TextSmall)
    {
        var width = box.Size.X - Kit.Margin;
        _content = box.Box("content").Pin(0, 1).Sized(width, 0);
        var text = _content.Box("text").Pin(0, 1).Sized(width, 0);
        _label = text.Text("", size, alignment: new(0, 1));
        _lines = text.Object.Add<LineBreakText>();
        _scroll = box.Scroll(_content);
    }

    public ScrollViewCustom Scroll => _scroll;

    /// <summary>Shows a text from its beginning.</summary>
    public void SetText(string text)
    {
        _lines.SetText(text);
        _label.UpdatePreferredSize(width: false, height: true);
        _content.SetSizeDeltaH(_label.Object.Rect.Size.Y);
        _scroll.Scrolled = 0;
        _scroll.SetVerticalScrollBarActive();
    }

    /// <summary>All four directions scroll: for a page on which the text is all there is.</summary>
    public void HardkeyScroll(float step) => _scroll.HardkeyScroll(step);
}
