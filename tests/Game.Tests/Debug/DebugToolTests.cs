/*
 * Runs the debug tool in the engine of a UI test and checks its keys, taps, scrolling, failures
 * and flag page. The constructor adds EventManager, whose flags the flag page turns, and then the
 * tool itself, and steps once before a test opens a page. Page and LongPage are small pages whose
 * fields record what was pressed or changed.
 */
using Fernway.Debug;
using Fernway.Tests.Ui;

namespace Fernway.Tests.Debug;

public class DebugToolTests : UiTest
{
    readonly DebugManager _tool;

    public DebugToolTests()
    {
        Engine.Tree.Persistent.Add<EventManager>();
        _tool = Engine.Tree.Persistent.Add<DebugManager>();
        Player.Step();
    }

    sealed class Page : DebugPage
    {
        public int Pressed;
        /// <summary>
        /// The start value lies below the slider's range of 0.5 to 3. Draw stores what the slider
        /// returns, so a slider that clamped while merely drawn would change it.
        /// </summary>
        public float Value = 0.3f;

        protected override void Draw()
        {
            UseHorizontalScope(() =>
            {
                Button("press", () => Pressed++);
                Value = UseSlider("slide", Value, 0.5f, 3);
            });
            UseHorizontalScope(() => Button("fail", () => throw new InvalidOperationException()));
        }
    }

    [Fact]
    public void Keys_work_the_tool_and_not_the_game_below()
    {
        var page = new Page();
        _tool.Open(page);
        Player.Step();
        Player.Press(Keys.Enter);
        Assert.Equal(1, page.Pressed);
        Player.Press(Keys.Right);
        Assert.Equal(0.3f, page.Value);
        Player.Press(Keys.E);
        // One press of E adds 0.25, a tenth of the slider's range.
        Assert.Equal(0.55f, page.Value, 1e-5);

        Player.Press(Keys.X);
        // X stays held after the tool has closed. The game must not take it for a press of its own
        // until the key has been let go and pressed anew.
        Player.Hold(Keys.X);
        Player.Step();
        Assert.False(_tool.IsOpen);
        Player.Step(3);
        Assert.False(GamePadController.PUSH_CROSS_ONE() || GamePadController.PRESS_KEY(GamePadController.Key.Cross));
        Player.Release(Keys.X);
        Player.Step();
        Player.Hold(Keys.X);
        Player.Step();
        Assert.True(GamePadController.PUSH_CROSS_ONE());
    }

    sealed class LongPage : DebugPage
    {
        public int Pressed;

        protected override void Draw() => Rows(40, 1, row => Button($"{row}", () => Pressed = row));
    }

    [Fact]
    public void The_view_follows_the_cursor()
    {
        var page = new LongPage();
        _tool.Open(page);
        Player.Step();
        for (var row = 0; row < 20; row++)
            Player.Press(Keys.Down);
        // Twenty steps down from row 0 put the cursor on row 20, and the tap at a fixed place on
        // the screen hits that row once the view has followed.
        Player.Tap(new System.Numerics.Vector2(100, Screen.Height - 1000));
        Assert.Equal(20, page.Pressed);
    }

    [Fact]
    public void What_fails_ends_the_page_and_not_the_game()
    {
        var log = new List<string>();
        Engine.Device.Log = log.Add;
        _tool.Open(new Page());
        Player.Step();
        Player.Press(Keys.Down);
        Player.Press(Keys.Enter);
        Assert.False(_tool.IsOpen);
        Player.Step();
        // The failure is logged once: another step has passed since, and Assert.Single allows no
        // second line.
        Assert.StartsWith("Debug tool: System.InvalidOperationException", Assert.Single(log));
    }

    [Fact]
    public void The_menu_opens_by_button_and_by_keys()
    {
        Player.Tap(new System.Numerics.Vector2(500, Screen.Height - 30));
        Assert.True(_tool.IsOpen);
        _tool.Back();
        Player.Hold(Keys.E | Keys.C);
        Player.Step();
        Assert.True(_tool.IsOpen);
    }

    [Fact]
    public void The_flag_page_turns_flags()
    {
        _tool.Open(new FlagPage());
        Player.Step();
        Player.Press(Keys.Down);
        Player.Press(Keys.Right);
        Player.Press(Keys.Enter);
        Assert.True(EventManager.Instance.Flags[1]);
        // The cursor stays on the flag after the first confirm, so the same key turns it off
        // again.
        Player.Press(Keys.Enter);
        Assert.False(EventManager.Instance.Flags[1]);
    }
}
