/*
 * Checks the state that TouchManager gives a touch from frame to frame, and which touches
 * CheckTouch accepts. Each call of Touch puts the finger down and steps one frame, so repeated
 * calls are one touch that goes on until FingerUp.
 */
using static Fernway.Ui.eTouch;

namespace Fernway.Tests.Ui;

public class TouchTests : UiTest
{
    static TouchManager Touched => TouchManager.Instance;

    void Touch(float x)
    {
        Player.FingerDown(new(x, 50));
        Player.Step();
    }

    [Theory]
    [InlineData(18, 10, Ended | Click | Cancel)]
    [InlineData(36, 10, Ended | Cancel)]
    [InlineData(18, 30, Ended | Cancel)]
    public void A_click_is_short_and_stays_in_place(int frames, float distance, eTouch atTheEnd)
    {
        Touch(500);
        Assert.Equal(Began, Touched.m_state);
        Touch(500);
        Assert.Equal(Touch_Stop, Touched.m_state);
        Touch(500 + distance);
        Assert.Equal(Touch_Move, Touched.m_state);
        // Three frames are already spent. In all, 18 frames with 10 pixels are a click, but 36
        // frames or 30 pixels are not.
        Player.Step(frames - 3);
        Player.FingerUp();
        Player.Step();
        Assert.Equal(atTheEnd, Touched.m_state);
        Player.Step();
        Assert.Equal(None, Touched.m_state);
    }

    [Fact]
    public void A_touch_on_a_button_is_not_for_the_field_until_it_moves_off()
    {
        Add<ButtonController>(0, 0, _ => { });
        Touch(50);
        Assert.True(Touched.CheckTouch(Began, false));
        // With true, a touch on the button is left out; with false it counts.
        Assert.False(Touched.CheckTouch(Began, true));
        Touch(500);
        Assert.True(Touched.CheckTouch(eTouch.Touch, true));
    }

    [Fact]
    public void A_rectangle_counts_for_the_beginning_or_for_now()
    {
        var right = new Rect(500, 0, 500, 1000);
        Touch(400);
        // Began is judged by where the touch started, at 400, and Touch below by where the finger
        // is now, at 600.
        Assert.False(Touched.CheckTouch(Began, right, false));
        Touch(600);
        Assert.True(Touched.CheckTouch(eTouch.Touch, right, false));
    }
}
