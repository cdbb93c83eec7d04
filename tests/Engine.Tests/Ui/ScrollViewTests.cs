/*
 * Checks scrolling by drag, flick, wheel and bar on a window 300 high over content of 1000, so
 * Scrolled runs from 0 at the top to 700 at the end. The content is one large button, and _clicks
 * shows whether a drag was wrongly taken for a click. Dragging upwards raises Scrolled.
 */
using System.Numerics;

namespace Engine2D.Tests.Ui;

public class ScrollViewTests : UiTest
{
    readonly ScrollView _view;
    int _clicks;

    public ScrollViewTests()
    {
        var window = Box(Canvas, "window", 0, 0, 200, 300);
        var content = window.Add("content");
        content.Rect.Pin(0, 1).Sized(200, 1000);
        _view = window.Add(new ScrollView { Content = content.Rect });
        Button(content, "row", 0, 0, 200, 1000).Clicked += () => _clicks++;
    }

    [Fact]
    public void Dragging_a_row_moves_the_content_and_clicks_nothing()
    {
        Touch(100, 100);
        // Five units are too few to count as a drag. Once it is one, the whole way from the first
        // touch counts, hence 60 and not 55 below.
        Touch(100, 105);
        Assert.Equal(0, _view.Scrolled);
        Touch(100, 160);
        Assert.Equal(60, _view.Scrolled, 1e-3);
        Release(100, 160);
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void Hidden_under_the_finger_it_is_let_go()
    {
        Touch(100, 100);
        Touch(100, 160);
        _view.Object.Active = false;
        Touch(100, 200);
        _view.Object.Active = true;
        Touch(100, 250);
        // Following the finger on to 250 would give 150; the range leaves room only for a little
        // gliding.
        Assert.InRange(_view.Scrolled, 60, 80);
        Release(100, 250);
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void Released_past_the_end_it_springs_back()
    {
        Touch(100, 200);
        Touch(100, 100);
        // Pulled 100 past the start, the content gives way by half.
        Assert.Equal(-50, _view.Scrolled, 1e-3);
        Release(100, 100);
        Step(12);
        Assert.Equal(0, _view.Scrolled);
    }

    [Fact]
    public void A_flick_glides_on_and_stops_at_the_end()
    {
        for (var y = 50; y <= 250; y += 50)
            Touch(100, y);
        Release(100, 250);
        var released = _view.Scrolled;
        Step(10);
        Assert.True(_view.Scrolled > released + 100);
        Step(300);
        Assert.Equal(700, _view.Scrolled, 1e-3);
    }

    [Fact]
    public void The_wheel_moves_fifty_units_a_notch_within_the_ends()
    {
        Engine.Step(0.1, new InputFrame { Mouse = new Vector2(10, 10), Wheel = -1 });
        Assert.Equal(50, _view.Scrolled);
        // Three notches back from 50 would be -100; the wheel stops at 0 at once, without the
        // overshoot a drag has.
        Engine.Step(0.1, new InputFrame { Mouse = new Vector2(10, 10), Wheel = 3 });
        Assert.Equal(0, _view.Scrolled);
    }

    [Fact]
    public void The_bar_shows_and_sets_the_place()
    {
        var bar = Box(Canvas, "bar", 300, 0, 20, 300);
        bar.Add<Image>().TakesHits = true;
        var handle = bar.Add("handle");
        bar.Add(new ScrollBar { View = _view, Handle = handle.Rect });
        Step();
        // The handle shows 300 of 1000, so it is 300 x 0.3 = 90 high and sits at the top.
        Assert.Equal(new Rect(300, 210, 20, 90), handle.Rect.WorldBounds);
        Touch(310, 1);
        Assert.Equal(700, _view.Scrolled, 1e-3);
    }
}
