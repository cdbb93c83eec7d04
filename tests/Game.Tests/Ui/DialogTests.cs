/*
 * Checks the message window, the choice list and the caption, above all which press may answer
 * them and when. Screens poll these controllers once per frame, and the tests do the same through
 * Ask and Press, which play frames and stop at the first true. Timing is the core: a window may
 * ignore input just after opening, unless FadeCancel and WaitCancel are set, and late presses must
 * not change a given answer.
 */
using System.Numerics;

namespace Fernway.Tests.Ui;

public class DialogTests : UiTest
{
    /// <summary>
    /// A fake field that only notes that it was told to stop the player.
    /// </summary>
    sealed class Field : IFieldUi
    {
        public readonly List<string> Asked = [];

        public void Player_Stop() => Asked.Add("stop");
    }

    static SysMesController Message => Latch.m_sysmes_ctrl;

    /// <summary>Steps frames and asks each time; true when the answer came within them.</summary>
    bool Ask(int frames, Func<bool> ask)
    {
        // The step comes first, so the question sees the input of that very frame.
        for (; frames > 0; frames--)
        {
            Player.Step();
            if (ask())
                return true;
        }
        return false;
    }

    /// <summary>
    /// Holds the key for up to 20 frames and asks for two more after letting go, so an answer that
    /// comes only with the release is caught too.
    /// </summary>
    bool Press(Keys key, Func<bool> ask)
    {
        Player.Hold(key);
        var answered = Ask(20, ask);
        Player.Release(key);
        return answered || Ask(2, ask);
    }

    [Theory]
    [InlineData(Keys.Enter, "yes")]
    [InlineData(Keys.X, "no")]
    public void A_question_is_answered_once_and_only_after_a_moment(Keys key, string expected)
    {
        var answers = new List<string>();
        Message.Register(new SysMes("Stay?")
        {
            YesText = "Yes",
            Yes = () => answers.Add("yes"),
            NoText = "No",
            No = () => answers.Add("no"),
        });
        // This question has neither FadeCancel nor WaitCancel, so the first press comes too early
        // and is lost. The wait without a key shows that it was not stored for later either.
        Assert.False(Press(key, Message.InputProcess));
        Assert.False(Ask(20, Message.InputProcess));
        Assert.True(Press(key, Message.InputProcess));
        Assert.Equal([expected], answers);
        Assert.False(Message.IsOpen);
    }

    /// <param name="second">None is a tap beside the window.</param>
    [Theory]
    [InlineData(Keys.Enter, Keys.None, "yes")]
    [InlineData(Keys.Enter, Keys.X, "yes")]
    [InlineData(Keys.X, Keys.Enter, "no")]
    public void Of_two_quick_presses_the_first_one_answers(Keys first, Keys second, string expected)
    {
        // Polls after every step, including those inside Press and Tap, as a running screen would.
        Player.Stepped += () => Message.InputProcess();
        // Moves the second press through 14 distances, from directly after the first to well into
        // the closing of the window.
        for (var between = 0; between < 14; between++)
        {
            var answers = new List<string>();
            Message.Register(new SysMes("Ride?")
            {
                YesText = "Yes", Yes = () => answers.Add("yes"), NoText = "No", No = () => answers.Add("no"),
                FadeCancel = true, WaitCancel = true, UseBackFilter = true, UseBackBtn = true,
            });
            Player.Step(2);
            Player.Press(first);
            Player.Step(between);
            if (second == Keys.None)
                Player.Tap(new Vector2(5, 5));
            else
                Player.Press(second);
            Player.Step(30);
            Assert.Equal([expected], answers);
        }
    }

    [Fact]
    public void After_a_tap_beside_a_question_the_next_one_counts_at_once()
    {
        var behind = Add<ButtonController>(0, 0, static b =>
            (b.ActionType, b.UniqueType) = (eButtonActionType.Unique, eButtonUniqueType.Menu_Char_Skill));
        Message.Register(new SysMes("Ride?") { YesText = "Yes", NoText = "No", FadeCancel = true, WaitCancel = true, UseBackFilter = true });
        Player.Step(2);
        // The shade covers the button, so this tap closes the question instead of pressing what
        // lies behind.
        Player.Tap(behind.Object);
        Assert.True(Ask(10, Message.InputProcess));
        Player.Tap(behind.Object);
        Assert.Equal((int)eButtonUniqueType.Menu_Char_Skill, ReadUnique());
    }

    /// <summary>The second click falls on the same button again, or on the shade, which means back as well.</summary>
    /// <param name="downBefore">Its press has begun when the question opens.</param>
    [Theory, InlineData(true), InlineData(true, true), InlineData(false)]
    public void The_rest_of_a_double_click_does_not_answer_what_has_just_opened(bool onAnswer, bool downBefore = false)
    {
        var question = new SysMes("Sure?") { YesText = "Yes", FadeCancel = true, WaitCancel = true, UseBackFilter = true };
        var clicked = Add<ButtonController>(0, 0, static b =>
            (b.ActionType, b.UniqueType) = (eButtonActionType.Unique, eButtonUniqueType.Menu_Back)).Object;
        // Either the first click answers an open question on its Yes label, or it presses a plain
        // back button while no question is open. Only the former makes the poll below true.
        if (onAnswer)
        {
            Message.Register(question);
            Player.Step();
            var texts = new List<Label>();
            Message.Object.Below(texts);
            clicked = texts.Find(static text => text.Text == "Yes")!.Object;
        }
        Player.Tap(clicked);
        // The finger is already down again when the question is registered, so only the end of
        // that press falls into its time.
        if (downBefore)
            Player.FingerDown(Player.PixelOf(clicked));
        Assert.Equal(onAnswer, Ask(20, Message.InputProcess));
        Message.Register(question);
        Player.Tap(clicked);
        Assert.False(Ask(30, Message.InputProcess));
        // A separate third tap counts, so the question is not blocked for good.
        Player.Tap(clicked);
        Assert.True(Ask(30, Message.InputProcess));
    }

    [Fact]
    public void A_notice_shows_page_after_page()
    {
        Message.Register(new SysMes("one", "two") { FadeCancel = true, WaitCancel = true });
        // The first Enter only turns to the second page; the message reports its end after the
        // last one.
        Assert.False(Press(Keys.Enter, Message.InputProcess));
        Assert.True(Message.IsOpen);
        Player.Step(20);
        Assert.True(Press(Keys.Enter, Message.InputProcess));
    }

    [Fact]
    public void An_answer_may_ask_the_next_question()
    {
        Message.Register(new SysMes("Sure?")
        {
            FadeCancel = true,
            WaitCancel = true,
            YesText = "Yes",
            Yes = () => Message.Register(new SysMes("Done.")),
        });
        Assert.True(Press(Keys.Enter, Message.InputProcess));
        Player.Step(30);
        // The callback registers the new message while the old one is ending. That ending must not
        // close its successor.
        Assert.True(Message.IsOpen);
    }

    [Fact]
    public void The_leader_on_the_field_behind_stands_still()
    {
        var field = new Field();
        Engine.Set<IFieldUi>(field);
        Message.Register(new SysMes("A chest!") { Scene = SysMes.eSceneType.Field, FadeCancel = true, WaitCancel = true });
        // The stop happens within Register itself, before any frame is played.
        Assert.Equal(["stop"], field.Asked);
    }

    [Fact]
    public void A_choice_gives_the_number_of_its_answer()
    {
        var chosen = -1;
        Latch.m_sel_ctrl.Register("Where to?", null, default, "Home", "On", "Back");
        // The list needs these frames to open before it listens to keys.
        Player.Step(13);
        Player.Hold(Keys.Down);
        Player.Step();
        Latch.m_sel_ctrl.InputProcess();
        Player.Release(Keys.Down);
        // InputProcess returns a negative number until something is chosen, so the lambda keeps
        // the number and hands Press only whether there is one.
        Press(Keys.Enter, () => (chosen = Latch.m_sel_ctrl.InputProcess()) >= 0);
        Assert.Equal(1, chosen);
    }

    [Fact]
    public void A_caption_with_a_time_ignores_taps()
    {
        var caption = Latch.Caption;
        caption.Telop_Show("Long ago", new Rect(0.5f, 0.5f, 0.25f, 0.1f), null, false, 2);
        caption.Telop_SetHideTime(1);
        // Up to 52 frames pass here, less than the hide time of one second, so the caption must
        // still be open.
        Assert.False(Ask(30, caption.Telop_Proc) || Press(Keys.Enter, caption.Telop_Proc));
        Assert.True(caption.IsOpen);
        // It closes by itself, without Telop_Proc being called.
        Player.Step(60);
        Assert.False(caption.IsOpen);
        caption.Telop_Show("Long ago", new Rect(0.5f, 0.5f, 0.25f, 0.1f), null, false, 2);
        Player.Step(20);
        Player.Tap(new Vector2(100, 100));
        Assert.True(caption.Telop_Proc());
        // The end is reported once; a later key press finds nothing to finish.
        Assert.False(Press(Keys.Enter, caption.Telop_Proc));
    }
}
