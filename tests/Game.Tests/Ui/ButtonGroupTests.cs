using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Tests.Ui;

public class ButtonGroupTests : UiTest
{
    ButtonTabAnimation Tab(int number, bool open = false) =>
        Canvas.Add("tab").Rect.Pin(0, 0).At(number * 100, 0).Sized(100, 60).Tab(number, open);

    [Fact]
    public void One_tab_is_open_and_its_page_is_told_at_once()
    {
        var (first, second) = (Tab(0, open: true), Tab(1));
        Player.Step();
        Assert.Equal((0f, -12f), (first.Object.Rect.AnchoredPosition.Y, second.Object.Rect.AnchoredPosition.Y));
        Player.Tap(second.Object);
        Assert.Equal((int)Menu_Common_Tab_1, ReadUnique());
        Assert.Equal((false, true), (first.IsPushed, second.IsPushed));
        Player.Step(13);
        Assert.Equal((-12f, 0f), (first.Object.Rect.AnchoredPosition.Y, second.Object.Rect.AnchoredPosition.Y));
    }

    [Fact]
    public void Two_tabs_at_a_time_are_one_too_many()
    {
        var (first, second) = (Tab(0), Tab(1));
        Player.Step(3);
        UIManager.RequestBtnClick(first.Object);
        Player.Step(2);
        UIManager.RequestBtnClick(second.Object);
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
}
