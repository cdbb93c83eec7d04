/*
 * Checks how a press on a single button becomes an event that a screen takes from the latch, and
 * when it is refused. A plain ButtonController tells its press at once, while a sinking button
 * tells it only after its animation. Reading an event normally removes it, so the order of the
 * reads in a test matters. The value -1 means that nothing is waiting.
 */
using static Fernway.Ui.eButtonActionType;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Tests.Ui;

public class ButtonTests : UiTest
{
    /// <summary>
    /// Group 7 and sound 1 are fixed so that tests can check the group and count the sounds.
    /// </summary>
    T Unique<T>(eButtonUniqueType id) where T : ButtonController, new() =>
        Add<T>(0, 0, b => (b.ActionType, b.UniqueType, b.GroupIndex, b.SeName) = (eButtonActionType.Unique, id, 7, 1));

    [Fact]
    public void A_screen_reads_each_press_once()
    {
        var back = Unique<ButtonController>(Menu_Back);
        Player.Tap(back.Object);
        Assert.Equal(7, Latch.GetButtonGroup());
        // With true the event is only looked at and stays for the next read; ReadUnique then takes
        // it away.
        Assert.Equal((int)Menu_Back, Latch.GetButtonEvent(eButtonActionType.Unique, true));
        Assert.Equal((int)Menu_Back, ReadUnique());
        Assert.Equal(-1, ReadUnique());
        Assert.Equal(1, SoundsPlayed);

        UIManager.RequestBtnClick(back.Object);
        Assert.Equal((int)Menu_Back, ReadUnique());
    }

    [Fact]
    public void Yes_and_no_wait_in_one_place()
    {
        var yes = Add<ButtonController>(0, 0, b => b.ActionType = Yes);
        var no = Add<ButtonController>(100, 0, b => b.ActionType = No);
        Player.Tap(no.Object);
        // Asking for Yes empties the shared place although No was waiting there, so the question
        // for No finds nothing either. In the second round the later Yes replaces the No that
        // nobody has read.
        Assert.Equal(-1, Latch.GetButtonEvent(Yes, false));
        Assert.Equal(-1, Latch.GetButtonEvent(No, false));
        Player.Tap(no.Object);
        Player.Tap(yes.Object);
        Assert.Equal(1, Latch.GetButtonEvent(Yes, false));
    }

    [Fact]
    public void An_index_counts_as_it_is_when_pressed_but_must_be_there_at_the_start()
    {
        var row = Add<ButtonController>(0, 0, b => (b.ActionType, b.SelectIndex) = (List, 3));
        var late = Add<ButtonController>(100, 0, b => (b.ActionType, b.SelectIndex, b.SeName) = (List, -1, 1));
        Player.Step();
        (row.SelectIndex, late.SelectIndex) = (5, 5);
        Player.Tap(late.Object);
        Assert.Equal(0, SoundsPlayed);
        Player.Tap(row.Object);
        Latch.GetButtonEventAll(out var select, out var unique, out _);
        Assert.Equal((5, None), (select, unique));
    }

    [Theory]
    [InlineData(Menu_Back, Menu_Back, Menu_Back)]
    [InlineData(Menu_Back, Menu_Common_Yes, None)]
    [InlineData(Menu_Common_No, Menu_Back, None)]
    public void Only_from_back_to_back_the_next_press_counts_at_once_on_what_comes_to_light(
        eButtonUniqueType first, eButtonUniqueType behind, eButtonUniqueType second)
    {
        var button = Unique<ButtonController>(first);
        Player.Tap(button.Object);
        Assert.Equal((int)first, ReadUnique());
        // The next button takes the same place right away, as when a closing screen uncovers the
        // one behind it. Its press is swallowed unless both buttons mean back, which lets a player
        // leave several screens with quick taps.
        button.Object.Destroy();
        Player.Tap(Unique<ButtonController>(behind).Object);
        Assert.Equal((int)second, ReadUnique());
    }

    [Fact]
    public void Switching_the_event_system_forgets_what_waits()
    {
        Player.Tap(Unique<ButtonController>(Menu_Back).Object);
        Latch.SetEventSystemEnable(true);
        Assert.Equal(-1, ReadUnique());
    }

    [Fact]
    public void A_sinking_button_tells_its_press_when_it_is_up_again()
    {
        var button = Unique<ButtonDownAnimation>(Menu_Back);
        Player.Tap(button.Object);
        Assert.Equal(1, SoundsPlayed);
        Player.Step(6);
        Assert.Equal(0, button.Object.Rect.AnchoredPosition.Y + button.AnimData.DownDistance, 1e-3);
        Assert.Equal(-1, ReadUnique());
        // A click while the button is down is ignored: no second sound, and only one press to
        // read.
        UIManager.RequestBtnClick(button.Object);
        Player.WaitUntil(() => Latch.m_btns.InputUnique, "the press is told", atMost: 0.12);
        Assert.Equal(1, SoundsPlayed);
        Assert.Equal((int)Menu_Back, ReadUnique());
        Assert.Equal(0, button.Object.Rect.AnchoredPosition.Y);
    }

    [Fact]
    public void A_growing_button_keeps_its_middle()
    {
        var button = Unique<ButtonExtendAnimation>(Menu_Back);
        button.Object.Rect.At(100, 100);
        Player.Step();
        Player.Tap(button.Object);
        Player.Step(6);
        var bounds = button.Object.Rect.WorldBounds;
        // At its widest the button measures 120 instead of 100, and its centre stays at 150.
        Assert.Equal((150, 120), (MathF.Round(bounds.Center.X, 2), MathF.Round(bounds.Width, 2)));
        Player.Step(8);
        Assert.Equal(new Rect(100, 100, 100, 100), button.Object.Rect.WorldBounds);
        // Whatever the growth does to the pivot, it has to be undone at the end, or later placing
        // would be off.
        Assert.Equal(default, button.Object.Rect.Pivot);
    }

    [Fact]
    public void A_dark_button_takes_no_clicks_until_it_is_light_again()
    {
        var button = Unique<ButtonController>(Menu_Back);
        button.SetUsable(false);
        Player.Step();
        Player.Tap(button.Object);
        // The tint is read from the first vertex of the drawn picture: half grey while unusable,
        // white again afterwards.
        Assert.Equal(new Color32(128, 128, 128), Engine.Picture.Vertices[0].Color);
        Assert.Equal(-1, ReadUnique());
        button.SetUsable(true);
        Player.Tap(button.Object);
        Assert.Equal(Color32.White, Engine.Picture.Vertices[0].Color);
        Assert.Equal((int)Menu_Back, ReadUnique());
    }
}
