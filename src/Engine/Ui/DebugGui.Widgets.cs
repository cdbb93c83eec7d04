/*
 * Widgets that exist just for the call that draws them: each takes its place, compares it with the
 * pointer and paints itself at once. ReadPointer has to run before them, since they share the
 * pointer, the touch and the point of the last press. Widget areas count y from the top and are
 * converted by OnPicture when painted. Laid-out texts are what outlives a call; DropUnusedTexts
 * clears out those no longer written.
 */
using System.Numerics;

namespace Engine2D;

public sealed partial class DebugGui
{
    const float BarWidth = 100;
    const float WheelSpeed = 80;

    static readonly Color BoxColor = new(0.05f, 0.05f, 0.08f, 0.6f);
    static readonly Color TextColor = new(0.9f, 0.9f, 0.9f), DarkTextColor = new(0.1f, 0.1f, 0.1f);

    /// <summary>Between the edge of a widget and its text; a mark fits into it.</summary>
    const float Inset = 10;
    static readonly Color TrackColor = new(1, 1, 1, 0.25f);

    /// <summary>
    /// Holds what the layout depends on. Colour is missing because it is applied as a tint while
    /// drawing, so a change of colour needs no new block.
    /// </summary>
    readonly record struct TextKey(string Text, float Size, float Width, Vector2 Alignment);

    sealed class KeptText(TextBlock block)
    {
        public readonly TextBlock Block = block;
        public bool Used;
    }

    readonly Dictionary<TextKey, KeptText> _texts = [];
    Vector2 _pointer, _pressedAt;
    Touch _touch;

    /// <param name="look">Colour of the button; null shows nothing but still takes clicks.</param>
    public void Button(string text, float width, float height, float textSize, Color? look, Action? clicked, bool alignLeft = false)
    {
        var area = Place(width, height);
        Cover(area);
        var visible = area.Intersect(_groups[^1].Visible);
        // Press and pointer must both lie in the visible part, so sliding off before letting go
        // cancels the click.
        var pressed = visible.Contains(_pressedAt) && visible.Contains(_pointer);
        // The action is put on a list here, not run in the middle of drawing.
        if (pressed && _touch.Phase == TouchPhase.Ended && clicked != null)
            _clicked.Add(clicked);
        if (look is not { } color)
            return;
        Paint(area, visible.Contains(_pointer) ? Darker(color) : color);
        Write(text, textSize, area, new Vector2(alignLeft ? 0 : 0.5f, 0.5f), IsBright(color) ? DarkTextColor : TextColor);
    }

    /// <returns>The value under the pointer while it is dragged; else the old one, even out of range.</returns>
    public float Slider(float value, float min, float max, float width, float height)
    {
        var area = Place(width, height);
        Cover(area);
        var thumb = width / 10;
        // The press decides, so a drag goes on when the pointer leaves the slider. The thumb
        // centres on the pointer: at width 200 the thumb is 20, and a pointer 100 from the left
        // gives (100 - 10) / 180, half the range.
        if (_touch.Held && area.Intersect(_groups[^1].Visible).Contains(_pressedAt) && max > min)
            value = min + (max - min) * Math.Clamp((_pointer.X - area.X - thumb / 2) / (width - thumb), 0, 1);
        // A value out of range shows the thumb at the nearer end but is returned as it is.
        var share = max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 0;
        Paint(area, TrackColor);
        Paint(new Rect(area.X + share * (width - thumb), area.Y, thumb, height), TextColor);
        return value;
    }

    public void Label(string text, float width, float height, float textSize) =>
        Write(text, textSize, Place(width, height), new Vector2(0, 1), TextColor);

    public void Space(float width, float height) => Place(width, height);

    /// <summary>A plain rectangle over the upper left corner of the last widget, taking no room.</summary>
    public void Mark(float width, float height, Color color) => Paint(new Rect(_last.Min, new Vector2(width, height)), color);

    /// <summary>Scrolls a view as far as it takes to see the last widget whole.</summary>
    public void Reveal(DebugScroll view)
    {
        var window = _groups[^1].Visible;
        // Top is the larger y, here the lower edge. With a window from 0 to 300, a widget from 280
        // to 330 scrolls on by 30, and one starting at -20 scrolls back by 20.
        view.At += Math.Max(0, _last.Top - window.Top) - Math.Max(0, window.Y - _last.Y);
    }

    /// <summary>A plain rectangle anywhere on the picture, in its pixels from the lower left.</summary>
    public void Rectangle(Rect pixels, Color color) =>
        _painter.Quad(Texture.White, null, Matrix3x2.Identity, pixels, new Rect(0, 0, 1, 1), color);

    /// <summary>
    /// Range must be above 0 and the bar longer than its thumb, as both serve as divisors.
    /// </summary>
    void ScrollBar(DebugScroll scroll, Rect view)
    {
        var bar = new Rect(view.Right - BarWidth, view.Y, BarWidth, view.Height);
        // A view of 400 with a range of 400 shows half its content and gets a thumb of 200; the
        // minimum keeps it large enough to grab.
        var thumb = Math.Max(BarWidth, view.Height * view.Height / (view.Height + scroll.Range));
        if (view.Contains(_pointer))
            scroll.At -= Engine.Current.Input.ToolWheel * WheelSpeed;
        if (_touch.Held && bar.Contains(_pressedAt))
            scroll.At = (_pointer.Y - bar.Y - thumb / 2) / (bar.Height - thumb) * scroll.Range;
        // Wheel and drag can both overshoot, so the limit comes after them and before the thumb is
        // painted.
        scroll.At = Math.Clamp(scroll.At, 0, scroll.Range);
        Paint(bar, TrackColor);
        Paint(new Rect(bar.X, bar.Y + scroll.At / scroll.Range * (bar.Height - thumb), BarWidth, thumb), TextColor);
    }

    void ReadPointer()
    {
        var input = Engine.Current.Input;
        _pointer = FromTop(input.Mouse);
        _touch = input.ToolTouch;
        // Stays as it is until the next press, so the widgets can still compare it in the frame in
        // which the touch ends.
        if (_touch.Phase == TouchPhase.Began)
            _pressedAt = _pointer;
    }

    void Paint(Rect area, Color color) => Rectangle(OnPicture(area), color);

    void Write(string text, float size, Rect area, Vector2 alignment, Color color)
    {
        // Texts outside the view leave before they are marked as used, so their blocks get dropped
        // as well.
        if (text.Length == 0 || !area.Overlaps(_groups[^1].Visible))
            return;
        var key = new TextKey(text, size, area.Width - 2 * Inset, alignment);
        if (!_texts.TryGetValue(key, out var kept))
            _texts.Add(key, kept = new KeptText(Fitted(key)));
        kept.Used = true;
        var place = OnPicture(area with { X = area.X + Inset, Width = area.Width - 2 * Inset });
        // The block is laid out from zero and moved by the matrix, so scrolling does not force a
        // new layout while the size stays the same.
        kept.Block.Draw(_painter, null, Matrix3x2.CreateTranslation(place.Min), new Rect(Vector2.Zero, place.Size), color);
    }

    /// <summary>A text that is wider than its widget gets smaller letters.</summary>
    static TextBlock Fitted(TextKey key)
    {
        var block = new TextBlock { Text = key.Text, Size = key.Size, Alignment = key.Alignment, WithTags = false };
        // A text 300 wide at size 20 gets size 10 in a width of 150. Rounding down keeps it from
        // ending up too wide.
        if (block.Measure(key.Text).X is var width && width > key.Width)
            block.Size = Math.Max(1, MathF.Floor(key.Size * key.Width / width));
        return block;
    }

    void DropUnusedTexts()
    {
        // Resets the marks for the next round: a text survives if it was written since the last
        // call. Dictionary allows Remove during the loop.
        foreach (var (key, kept) in _texts)
            if (!kept.Used)
                _texts.Remove(key);
            else
                kept.Used = false;
    }

    /// <summary>
    /// Weighs the colours roughly as the eye does: yellow comes to 0.9 and gets dark text, red to
    /// 0.3 and gets light text.
    /// </summary>
    static bool IsBright(Color color) => 0.3f * color.R + 0.6f * color.G + 0.1f * color.B > 0.6f;

    static Color Darker(Color color) => new(color.R / 1.5f, color.G / 1.5f, color.B / 1.5f, color.A);
}
