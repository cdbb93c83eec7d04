/*
 * Checks that a press counts only for the window in front and does not outlive it. The page holds
 * a button with index 1 in group 5, and OpenWindow lays a cover over it. A requested click takes
 * some frames to become an index, which then waits in UIManager until it is read; -1 means that
 * none waits. The tests therefore vary the frames between press, window and reading.
 */
namespace Fernway.Tests.Ui;

public class WindowPressTests : UiTest
{
    readonly UiRect _page;
    readonly ButtonDownAnimation _details;

    public WindowPressTests()
    {
        _page = Kit.Screen(null, "page", 0, _ => { });
        _details = _page.Box("details").Button(1, group: 5);
        Player.Step();
    }

    static int ReadIndex() => Latch.GetButtonEvent(eButtonActionType.Select, false);

    /// <summary>
    /// The cover lies either on a second screen, numbered 1 above the page's 0, or within the page
    /// itself.
    /// </summary>
    UiRect OpenWindow(bool ownCanvas) => (ownCanvas ? Kit.Screen(null, "over", 1, _ => { }) : _page).Box("window").Fill().Cover();

    [Theory]
    [InlineData(false, 3), InlineData(true, 3), InlineData(false, 20), InlineData(true, 20)]
    public void A_window_ends_the_presses_behind_it_whether_under_way_or_unread(bool ownCanvas, int framesBefore)
    {
        UIManager.RequestBtnClick(_details.Object);
        // After 3 frames the press is still under way, after 20 its index waits unread; the window
        // has to end both.
        Player.Step(framesBefore);
        var window = OpenWindow(ownCanvas);
        Player.Step();
        window.Object.Destroy();
        Player.Step(30);

        Assert.Equal(-1, ReadIndex());
        // A press that is broken off must not leave its button pushed down.
        Assert.Equal(0, _details.Object.Rect.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Keys_click_only_in_the_front_window(bool ownCanvas)
    {
        var window = OpenWindow(ownCanvas);
        var own = window.Box("own").Button(7);
        Player.Step();
        UIManager.RequestBtnClick(own.Object);
        // The covered button is asked last, yet it must not take the place of the 7 from the front
        // window.
        UIManager.RequestBtnClick(_details.Object);
        Player.Step(30);
        Assert.Equal(7, ReadIndex());

        window.Object.Active = false;
        UIManager.RequestBtnClick(_details.Object);
        Player.Step(30);
        Assert.Equal(1, ReadIndex());
    }

    [Fact]
    public void An_unread_press_goes_with_its_window()
    {
        UIManager.RequestBtnClick(_details.Object);
        Player.Step(30);
        // The index is ready by now, and hiding the page has to drop it.
        _page.Object.Active = false;

        Assert.Equal(-1, ReadIndex());
    }

    [Fact]
    public void An_index_keeps_its_group_when_another_button_is_pressed_before_it_is_read()
    {
        var other = _page.Box("other").Surface(eButtonUniqueType.Menu_Common_Yes);
        UIManager.RequestBtnClick(_details.Object);
        Player.Step(30);
        // The second press has only begun when the first is read, and must not take away its group
        // 5.
        UIManager.RequestBtnClick(other.Object);

        Latch.GetButtonEventAll(out var index, out _, out var group);
        Assert.Equal((1, 5), (index, group));
    }

    [Theory]
    [InlineData(0), InlineData(30)]
    public void A_second_answer_does_not_answer_the_next_question(int framesBetween)
    {
        var select = Latch.m_sel_ctrl;
        select.Register("First?", null, default, "a", "b", "c");
        Player.Step(30);
        // The first Enter answers. Down and the second Enter arrive while that answer is still
        // under way, which is why InputProcess gives -1 throughout.
        foreach (var key in new[] { Keys.Enter, Keys.Down, Keys.Enter })
        {
            Player.Hold(key);
            Player.Step();
            Assert.Equal(-1, select.InputProcess());
            Player.Release(key);
            Player.Step();
        }
        while (select.InputProcess() < 0)
            Player.Step();
        Player.Step(framesBetween);

        select.Register("Second?", null, default, "yes", "no");
        // A second Enter that had been kept would answer this question within these frames. With 0
        // frames between, it is asked in the very frame of the first answer.
        for (var frame = 0; frame < 60; frame++)
        {
            Player.Step();
            Assert.Equal(-1, select.InputProcess());
        }
    }
}
