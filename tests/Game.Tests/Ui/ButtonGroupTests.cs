/*
 * Checks animated buttons that influence each other: tabs, growing command buttons, wheels and
 * arrows. A click makes the pressed button animate and its neighbours give way, while the press
 * itself waits in the latch until ReadUnique takes it. The tests count frames with Player.Step and
 * compare position or scale at known moments, so the numbers of steps are tied to the lengths of
 * the animations. They step before the first click, so the buttons have started by then.
 */
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Tests.Ui;

public class ButtonGroupTests : UiTest
{
    /// <summary>
    /// The number sets both the place, 100 units apart, and the ID that a press reports, as in
    /// Menu_Common_Tab_1 for 1.
    /// </summary>
    ButtonTabAnimation Tab(int number, bool open = false) =>
        Canvas.Add("tab").Rect.Pin(0, 0).At(number * 100, 0).Sized(100, 60).Tab(number, open);

    [Fact]
    public void One_tab_is_open_and_its_page_is_told_at_once()
    {
        var (first, second) = (Tab(0, open: true), Tab(1));
        Player.Step();
        // An open tab rests at 0 and a closed one 12 lower.
        Assert.Equal((0f, -12f), (first.Object.Rect.AnchoredPosition.Y, second.Object.Rect.AnchoredPosition.Y));
        Player.Tap(second.Object);
        Assert.Equal((int)Menu_Common_Tab_1, ReadUnique());
        Assert.Equal((false, true), (first.IsPushed, second.IsPushed));
        Player.Step(13);
        Assert.Equal((-12f, 0f), (first.Object.Rect.AnchoredPosition.Y, second.Object.Rect.AnchoredPosition.Y));
    }

    [Fact]
    public void Every_change_of_tab_glides_and_the_open_one_stays_when_it_is_pressed()
    {
        var (first, second) = (Tab(0, open: true), Tab(1));
        // The last value is the height of the pressed tab after six frames. Both heights add up to
        // -12, so at -6 the tabs pass each other; 0 means the pressed tab was open already and
        // neither moves.
        var presses = new[] { (second, first, -6f), (second, first, 0), (first, second, -6), (second, first, -6) };
        Player.Step(3);
        foreach (var (pressed, other, halfway) in presses)
        {
            UIManager.RequestBtnClick(pressed.Object);
            Player.Step(6);
            Assert.Equal(halfway, pressed.Object.Rect.AnchoredPosition.Y, 0.1f);
            Assert.Equal(-12 - halfway, other.Object.Rect.AnchoredPosition.Y, 0.1f);
            Player.Step(14);
        }
    }

    [Fact]
    public void Two_tabs_at_a_time_are_one_too_many()
    {
        var (first, second) = (Tab(0), Tab(1));
        Player.Step(3);
        UIManager.RequestBtnClick(first.Object);
        Player.Step(2);
        UIManager.RequestBtnClick(second.Object);
        // The second press came two frames after the first and was dropped. After the read and one
        // more frame the same press is accepted.
        Assert.Equal((int)Menu_Common_Tab_0, ReadUnique());
        Player.Step();
        UIManager.RequestBtnClick(second.Object);
        Assert.Equal((int)Menu_Common_Tab_1, ReadUnique());
    }

    [Fact]
    public void A_button_that_grows_goes_on_from_where_it_is()
    {
        var button = Add<ButtonExtendHoldAnimation>(0, 0, b =>
            (b.ActionType, b.UniqueType, b.SeName) = (eButtonActionType.Unique, Battle_Command_Skill, 0));
        Player.Step();
        UIManager.RequestBtnClick(button.Object);
        Player.Step(6);
        // Half of the growth from 1 to 1.2 is done after six frames. The second click plays its
        // sound but must not throw the scale back to 1, and the press is told once, when the full
        // size is reached.
        Assert.Equal(1.1f, button.Object.Scale.X, 1e-3);
        UIManager.RequestBtnClick(button.Object);
        Assert.Equal(2, SoundsPlayed);
        Assert.Equal(1.1f, button.Object.Scale.X, 1e-3);
        Player.Step(5);
        Assert.Equal(-1, ReadUnique());
        Player.Step(2);
        Assert.Equal((int)Battle_Command_Skill, ReadUnique());
        Assert.Equal(1.2f, button.Object.Scale.X);
    }

    [Fact]
    public void A_group_reaches_buttons_in_holders_of_their_own_and_a_hidden_one_loses_its_press()
    {
        Canvas.Rect.Group();
        // Each button has its own parent, so the group has to look deeper than its direct
        // children.
        var buttons = new[] { Battle_Command_Attack, Battle_Command_Skill }
            .Select(id => Add<ButtonExtendHoldAnimation>(0, 0, b => (b.ActionType, b.UniqueType) = (eButtonActionType.Unique, id),
                Canvas.Add("holder")))
            .ToArray();
        Player.Step();
        buttons[0].RequestStatePush(true);
        UIManager.RequestBtnClick(buttons[1].Object);
        Player.Step(3);
        // Hiding the button after three frames, before its press is told, drops the press for
        // good. Its look still ends at full size, and the other button still shrinks back to 1.
        buttons[1].Object.Active = false;
        buttons[1].Object.Active = true;
        Player.Step(20);
        Assert.Equal((1, 1.2f, -1), (buttons[0].Object.Scale.X, buttons[1].Object.Scale.X, ReadUnique()));
    }

    [Fact]
    public void The_open_tab_follows_the_buttons_even_when_its_press_was_lost()
    {
        var tabs = new TabRow(Canvas.Rect.Box("tabs").Sized(800, TabRow.Height), "a", "b", "c");
        Player.Step(5);
        Assert.True(tabs.Changes(Menu_Common_Prev));
        // Going back from the starting tab wraps round to the last of three. The change leaves
        // nothing in the latch that another reader could take.
        Assert.Equal((2, -1), (tabs.Open, ReadUnique()));
        Player.Step(20);
        Player.Tap(tabs.BoxOf(1).Object);
        // Throws the waiting press away. Changes must still notice the new tab, so it cannot rely
        // on the latch alone.
        Latch.ResetButtonData();
        Assert.True(tabs.Changes(None));
        Assert.Equal(1, tabs.Open);
    }

    [Fact]
    public void A_turning_button_tells_at_once_and_ends_upright_when_another_is_chosen()
    {
        var wheels = new[] { Menu_Common_Rot_0, Menu_Common_Rot_1 }.Select(id => Canvas.Rect.Group().Object.Add("wheel", made =>
        {
            made.Add<Button>();
            made.Add(new ButtonRotateAnimation { ActionType = eButtonActionType.Unique, UniqueType = id, RotateTargets = [made.Rect] });
        })).ToArray();
        Player.Step();
        UIManager.RequestBtnClick(wheels[0]);
        Assert.Equal((int)Menu_Common_Rot_0, ReadUnique());
        Player.Step(12 + 15);
        Assert.Equal(1.3f, wheels[0].Scale.X);
        Assert.InRange(wheels[0].Angle, 80, 95);
        UIManager.RequestBtnClick(wheels[1]);
        Player.Step(13);
        // Angle and scale are compared exactly: the wheel must land on 0 and 1, not merely near
        // them.
        Assert.Equal((1, 0), (wheels[0].Scale.X, wheels[0].Angle));
    }

    [Fact]
    public void An_arrow_stands_still_while_it_is_pressed_and_joins_in_again()
    {
        var arrow = Canvas.Rect.Box("next").Arrow(Menu_Common_Next, BtnLinks.eKeyDir.Right);
        Player.Step(10);
        // The arrow swings all the time, so its place at the moment of the press is the one it has
        // to keep.
        var before = arrow.Object.Rect.WorldBounds.Center;
        UIManager.RequestBtnClick(arrow.Object);
        Player.Step(4);
        Assert.Equal(before.X, arrow.Object.Rect.WorldBounds.Center.X, 1e-2);
        Player.Step(8);
        Assert.True(arrow.Object.Rect.WorldBounds.Center.X > before.X + 1);
    }
}
