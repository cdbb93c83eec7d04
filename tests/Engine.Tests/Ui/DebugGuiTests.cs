/*
 * Checks the debug GUI by laying out widgets from its Pass event and tapping at computed spots. A
 * button the size of the screen lies on the canvas underneath, so a tap puts either a widget's
 * name or "the game" into _clicks, and that list shows who received it. Each test attaches its
 * Pass handler, steps one frame so that the widgets exist, and then sends input.
 */
using System.Numerics;

namespace Engine2D.Tests.Ui;

public class DebugGuiTests : UiTest
{
    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    readonly DebugGui _gui;
    readonly List<string> _clicks = [];

    public DebugGuiTests()
    {
        Engine.Font = new SquareFont();
        _gui = Engine.Tree.Persistent.Add<DebugGui>();
        Button(Canvas, "below", 0, 0, 1920, 1080).Clicked += () => _clicks.Add("the game");
    }

    sealed class SquareFont : Font
    {
        public override float Width(System.Text.Rune letter) => 1;
    }

    void Draw(string name, float width = 100, float height = 50) => _gui.Button(name, width, height, 20, Grey, () => _clicks.Add(name));

    // Widgets count from the top.
    void TapFromTop(float x, float y) => Tap(x, Screen.Height - y);

    [Fact]
    public void Widgets_stack_and_stand_in_rows()
    {
        // From the top, first covers 10 to 60, the row starts at 63 after a gap of 3, and its
        // tallest widget, 80 high, puts last at 146. The third tap, at y 140, is below the end of
        // left at 113, so only the taller right can take it.
        _gui.Pass += () => _gui.Area(10, 10, 400, 300, true, () =>
        {
            Draw("first");
            _gui.Row(() =>
            {
                Draw("left");
                Draw("right", height: 80);
            });
            Draw("last");
        });
        Step();
        TapFromTop(15, 15);
        TapFromTop(15, 70);
        TapFromTop(15 + 103, 70 + 70);
        TapFromTop(15, 10 + 53 + 83 + 5);
        Assert.Equal(["first", "left", "right", "last"], _clicks);
    }

    [Fact]
    public void What_the_tool_covers_does_not_reach_the_game()
    {
        _gui.Pass += () => _gui.Area(0, 0, 400, 300, true, () => { });
        Step();
        TapFromTop(100, 100);
        Assert.Empty(_clicks);
        TapFromTop(500, 100);
        _gui.CoversAll = true;
        TapFromTop(500, 100);
        Assert.Equal(["the game"], _clicks);
    }

    [Fact]
    public void A_slider_changes_its_value_only_when_dragged()
    {
        var value = 0.3f;
        _gui.Pass += () => value = _gui.Slider(value, 0.5f, 3, 100, 50);
        Step();
        Assert.Equal(0.3f, value);
        // Halfway along the width of 100, which gives 0.5 + 0.5 x (3 - 0.5) = 1.75.
        Touch(50, Screen.Height - 25);
        Assert.Equal(1.75f, value, 1e-4);
    }

    [Fact]
    public void A_scroll_view_takes_the_room_that_is_left_and_stops_at_its_end()
    {
        var scroll = new DebugScroll();
        _gui.Pass += () => _gui.Area(0, 0, 300, 200, true, () =>
        {
            Draw("header");
            _gui.ScrollView(scroll, 300, 1000, () =>
            {
                for (var i = 0; i < 10; i++)
                    Draw($"row {i}");
            });
        });
        Step();
        Engine.Step(0.1, new InputFrame { Mouse = new Vector2(10, Screen.Height - 100), Wheel = -100 });
        // Ten rows of 50 with gaps of 3 make 527. The header and its gap leave 147 of the area's
        // 200, not the 1000 asked for, so scrolling ends at 380.
        Assert.Equal(10 * 53 - 3 - (200 - 53), scroll.At);
        TapFromTop(10, 195);
        TapFromTop(10, 205);
        Assert.Equal(["row 9", "the game"], _clicks);
    }
}
