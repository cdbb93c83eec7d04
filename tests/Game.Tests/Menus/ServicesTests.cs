/*
 * Covers what reaches beyond the game itself: the consent to the terms, the mail to the support
 * and the page for reviews. Consent is kept as a version in consent.txt, and
 * ConsentView.CheckUpCheck answers true as long as the player still has to agree. Addresses go to
 * the device, where TakeUrl hands out what was opened. The addresses come from ServiceSettings,
 * which a test can set while the game is running.
 */
namespace Fernway.Tests.Menus;

/// <summary>The terms, the support mail and the review.</summary>
public sealed class ServicesTests
{
    /// <summary>
    /// Parts of two texts of the script: the question for a review, and in `Next` the line that
    /// follows when no review is asked for.
    /// </summary>
    const string Question = "Please read this", Next = "Nothing is saved";

    static readonly ServiceSettings Addresses = new("post@example.org", "fern way", "https://example.org/review");

    static SaveDataManager Save => SaveDataManager.Instance;

    [Fact]
    public void No_game_starts_before_the_player_has_agreed_to_the_present_terms()
    {
        using var game = PlayedGame.AtTitleMenu();
        // Stores consent to another version than the present one, so the question has to come up
        // although the file exists.
        Assert.True(game.Engine.Storage.Write("consent.txt", "0.9"u8.ToArray(), out _));
        game.Press(Keys.Enter, Keys.Enter);
        Assert.True(game.Shows("does not connect to a network"));
        game.Press(Keys.X);
        Assert.True(game.Shows(Question) && !game.Shows("does not connect to a network"));
        // Refuses the terms. No field may load, and the consent must still be outstanding.
        game.Press(Keys.X);
        game.Player.Wait(2);
        Assert.True(game.Field == null && !game.Shows(Question) && ConsentView.CheckUpCheck());

        // The disk is full: a plain word to the player, and the reason in the log.
        var full = Directory.CreateDirectory(Path.Combine(game.Engine.Storage.Folder, "consent.txt.new"));
        game.Expect("consent.txt");
        // The folder made above takes the name consent.txt.new, so the consent cannot be stored.
        // It must then still count as missing, and the folder is deleted before the player agrees
        // for real.
        ConsentView.UpCheckOK();
        Assert.StartsWith("The game could not be saved.", game.Engine.Tree.First<Toast>()?.Text);
        Assert.True(ConsentView.CheckUpCheck());
        full.Delete();

        game.Press(Keys.Enter, Keys.Down, Keys.Enter);
        game.WaitForField();
        Assert.False(ConsentView.CheckUpCheck());
        Assert.Empty(SpriteEffectManager.Instance.Matching(SpriteEffectManager.TYPE_TITLE));
    }

    [Fact]
    public void The_settings_open_an_address_only_when_there_is_one_and_the_mail_once_a_second()
    {
        using var game = PlayedGame.AtTitleMenu();
        var device = game.Engine.Device;
        Assert.True(game.Shows("News"));
        game.Press(Keys.Right, Keys.Enter, Keys.E);
        Assert.False(game.Shows("News"));
        game.Tap("Write a Review");
        // Without settings there is no address, so nothing may reach the device and a toast gives
        // the reason.
        Assert.Null(device.TakeUrl());
        Assert.Contains("no page for reviews", game.Engine.Tree.First<Toast>()?.Text);

        game.Engine.Set(Addresses);
        game.Tap("Write a Review");
        Assert.Equal((Addresses.ReviewAddress, true), (device.TakeUrl(), Review.CheckCanReviewEvent()));
        game.Tap("Write a Mail");
        Assert.Equal("mailto:post@example.org?subject=fern%20way", device.TakeUrl());
        // Tap waits 0.6 seconds, so this one falls inside the second that the first mail blocks,
        // and the third, at about 1.2 seconds, opens a mail again.
        game.Tap("Write a Mail");
        Assert.Null(device.TakeUrl());
        game.Tap("Write a Mail");
        Assert.NotNull(device.TakeUrl());
    }

    [Fact]
    public void The_story_asks_for_a_review_until_the_player_has_said_yes()
    {
        using var game = PlayedGame.On("Test_1");
        game.Engine.Set(Addresses);
        // The order matters: Cancel leaves the review unused, so the script asks a second time,
        // and only the second answer marks it as used.
        foreach (var answer in (string[])["Cancel", "Write a Review"])
        {
            Assert.True(Asks());
            game.Tap(answer);
            Assert.Equal(answer != "Cancel", Save.Sys_GetReviewUsed());
            game.WaitForText(Next);
            game.Player.Wait(1);
            game.Press(Keys.Down, Keys.Enter);
            game.Player.WaitUntil(() => !EventManager.Instance.CheckNowEvtPlaying(), "the script has ended");
        }
        Assert.Equal(Addresses.ReviewAddress, game.Engine.Device.TakeUrl());
        Assert.False(Asks());

        // Plays the booth of the Show Room up to its question for a review, or the one after it.
        bool Asks()
        {
            EventManager.Instance.SetEventer("ev_Test", "ITEMS");
            // Stops at whichever of the two texts comes first, and after 20 presses at the latest,
            // so a script that hangs cannot hold the test for ever.
            for (var presses = 0; presses < 20 && !game.Shows("write a review") && !game.Shows(Next); presses++)
                game.Press(Keys.Enter);
            game.Player.Wait(1);
            return !game.Shows(Next);
        }
    }
}
