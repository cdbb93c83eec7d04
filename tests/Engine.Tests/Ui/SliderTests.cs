/*
 * Checks that a slider 200 wide, starting at x 100, reports its values in order.
 */
namespace Engine2D.Tests.Ui;

public class SliderTests : UiTest
{
    [Fact]
    public void It_follows_the_finger_and_tells_every_change()
    {
        var told = new List<float>();
        var box = Box(Canvas, "slider", 100, 100, 200, 20);
        box.Add<Image>().TakesHits = true;
        var slider = box.Add(new Slider { Handle = box.Add("handle").Rect, Max = 100 });
        slider.Changed += told.Add;
        // Cut to 100. The touches give 50 / 200 = 25 and then 50, though the finger has left the
        // box; the release far right gives 100.
        slider.Value = 130;
        Touch(150, 110);
        Touch(200, 300);
        Release(900, 110);
        Assert.Equal([100, 25, 50, 100], told);
        Assert.Equal(300, slider.Handle.WorldBounds.Center.X);
    }
}
