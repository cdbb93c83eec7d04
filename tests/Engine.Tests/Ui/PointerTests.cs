/*
 * Checks which button a tap reaches, and when a tap is withheld because it belongs to a quick
 * series begun before that button appeared. Counting makes buttons that write their name into
 * _clicks, in the order of the clicks. Frames matter throughout: a Tap takes two, one down and one
 * up, and a test that taps the same spot again for another button first waits DoubleClickFrames if
 * that tap is meant to count.
 */
namespace Engine2D.Tests.Ui;

public class PointerTests : UiTest
{
    /// <summary>After so many a second click no longer belongs to the first.</summary>
    const int DoubleClickFrames = 30;

    readonly List<string> _clicks = [];

    Button Counting(SceneObject parent, string name, float x, float y)
    {
        var button = Button(parent, name, x, y, 100, 100);
        button.Clicked += () => _clicks.Add(name);
        return button;
    }

    [Fact]
    public void The_front_most_button_gets_the_click()
    {
        Counting(Canvas, "behind", 0, 0);
        Counting(Canvas, "before", 50, 0);
        // The canvas order outranks the order of adding: "below the dialog" is added later at the
        // same spot, yet gets nothing. Within one canvas the later sibling wins, as at x 75, where
        // both buttons lie.
        var dialog = SceneObject.Make(null, "dialog", o => o.Add(new Canvas { Order = 5 }));
        Counting(dialog, "above all", 200, 0);
        Counting(Canvas, "below the dialog", 200, 0);
        Tap(25, 50);
        Tap(75, 50);
        Tap(250, 50);
        Tap(500, 500);
        Assert.Equal(["behind", "before", "above all"], _clicks);
    }

    [Fact]
    public void What_is_out_of_use_covers_but_does_not_click()
    {
        Counting(Canvas, "behind", 0, 0);
        var group = Box(Canvas, "group", 0, 0, 100, 100);
        var state = group.Add<CanvasGroup>();
        var button = Counting(group, "front", 0, 0);
        button.Interactable = false;
        Tap(50, 50);
        // A click from code is refused as well while the button is not interactable.
        Pointer.Click(button.Object);
        button.Interactable = true;
        state.Interactable = false;
        Tap(50, 50);
        Assert.Empty(_clicks);
        state.TakesHits = false;
        // Without this pause the next tap would continue the series at this spot, and "behind",
        // which got none of the earlier taps, could be denied it.
        Step(DoubleClickFrames);
        Tap(50, 50);
        Assert.Equal(["behind"], _clicks);
    }

    [Fact]
    public void A_click_from_code_needs_no_free_way()
    {
        var button = Counting(Canvas, "covered", 0, 0);
        Counting(Canvas, "cover", 0, 0);
        // Switching the pointer off stops the tap below but not the click from code, which also
        // ignores the cover.
        Engine.Ui.Pointer.Enabled = false;
        Tap(50, 50);
        Pointer.Click(button.Object);
        Assert.Equal(["covered"], _clicks);
    }

    [Fact]
    public void A_press_that_is_cancelled_or_whose_button_goes_is_no_click_and_holds_back_none()
    {
        Counting(Canvas, "behind", 0, 0);
        Touch(50, 50);
        Engine.Ui.Pointer.Enabled = false;
        Engine.Ui.Pointer.Enabled = true;
        Release(50, 50);
        var button = Counting(Canvas, "button", 0, 0);
        Touch(50, 50);
        button.Object.Destroy();
        Release(50, 50);
        Assert.Empty(_clicks);
        // There is no pause before this tap: presses that never became clicks must not start a
        // series that would withhold it.
        Tap(50, 50);
        Assert.Equal(["behind"], _clicks);
    }

    /// <param name="cutOff">It is switched off in the middle of the second click, else before it.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void Quick_clicks_that_go_on_while_it_is_off_are_not_for_what_has_opened_then(bool cutOff)
    {
        Counting(Canvas, "button", 0, 0);
        Tap(50, 50);
        Step(20);
        if (cutOff)
            Touch(50, 50);
        Engine.Ui.Pointer.Enabled = false;
        Counting(Canvas, "opened", 0, 0);
        Tap(50, 50);
        Engine.Ui.Pointer.Enabled = true;
        // The last tap comes more than 40 frames after the first, beyond DoubleClickFrames, so the
        // tap made while the pointer is off has to keep the series going for "opened" to stay
        // unclicked.
        Step(20);
        Tap(50, 50);
        Assert.Equal(["button"], _clicks);
    }

    [Fact]
    public void Outside_a_mask_nothing_is_touched()
    {
        var window = Box(Canvas, "window", 0, 0, 100, 50);
        var mask = window.Add<ClipMask>();
        Counting(window, "tall", 0, 0);
        // The button is 100 high but the window only 50, so y 75 is on the button and outside the
        // mask.
        Tap(50, 75);
        Assert.Empty(_clicks);
        mask.Enabled = false;
        Step(DoubleClickFrames);
        Tap(50, 75);
        Assert.Single(_clicks);
    }

    [Fact]
    public void A_click_may_destroy_what_was_clicked()
    {
        var button = Counting(Canvas, "closing", 0, 0);
        // The name is noted first, because handlers run in the order they were added; then the
        // whole canvas goes in the middle of the click, and the second tap finds nothing.
        button.Clicked += button.Object.Parent!.DestroyNow;
        Tap(50, 50);
        Tap(50, 50);
        Assert.Single(_clicks);
    }

    /// <summary>
    /// The first tap may hit empty space and still starts a series. With no frames between,
    /// "opened" gets neither of the two later taps; with 18 it gets at least one, and 11 units
    /// aside it does so even without a pause.
    /// </summary>
    [Theory]
    [InlineData(true, 0, "button"), InlineData(false, 0)]
    [InlineData(true, 18, "button", "opened"), InlineData(false, 18, "opened")]
    [InlineData(true, DoubleClickFrames, "button", "opened")]
    [InlineData(true, 0, "button", "opened", 11)]
    public void The_rest_of_a_double_or_triple_click_is_not_for_what_has_just_opened(
        bool onButton, int framesBetween, string? first = null, string? second = null, float aside = 0)
    {
        if (onButton)
            Counting(Canvas, "button", 0, 0);
        Tap(50, 50);
        Counting(Canvas, "opened", 0, 0);
        for (var i = 0; i < 2; i++)
        {
            Step(framesBetween);
            Tap(50 + aside, 50);
        }
        // Distinct, since "opened" may be clicked by one or by both of the later taps; a null
        // expectation is dropped by OfType.
        Assert.Equal(new[] { first, second }.OfType<string>(), _clicks.Distinct());
    }

    [Fact]
    public void A_button_takes_clicks_as_fast_as_they_come()
    {
        Counting(Canvas, "more", 0, 0);
        for (var i = 0; i < 5; i++)
            Tap(50, 50);
        Assert.Equal(5, _clicks.Count);
    }
}
