/*
 * Changes jobs through the field's job window and checks the save and the list of open jobs. One
 * test starts from the title menu and uses keys, the other starts on a map and mixes keys with
 * taps.
 */
namespace Fernway.Tests.Menus;

public sealed class JobTests
{
    const int Apprentice = 0, Gardener = 2, Lamplighter = 3;

    static SaveDataManager Save => SaveDataManager.Instance;

    [Fact]
    public void A_hero_takes_another_job_and_a_better_one_hides_the_one_before_it()
    {
        using var game = PlayedGame.AtTitleMenu();
        game.Press(Keys.Enter);
        game.WaitForField();
        Save.Job_SetEnable(Gardener, true);
        Assert.Equal([Apprentice, Gardener], Save.Job_GetOpenIDs(0));

        game.Field!.Job_RequestProcStart();
        game.Press(Keys.Enter, Keys.Down, Keys.Enter, Keys.X);
        Assert.Equal(Gardener, Save.Chara_GetJob(0));
        Assert.False(game.Field.WindowIsOpen);

        Save.Job_SetEnable(Lamplighter, true);
        // Lamplighter takes the place of Apprentice at the front, although both are enabled;
        // Gardener stays.
        Assert.Equal([Lamplighter, Gardener], Save.Job_GetOpenIDs(0));
    }

    [Fact]
    public void Only_the_button_changes_the_job_and_the_first_step_then_shows_it()
    {
        using var game = PlayedGame.On("Test_1");
        Save.Chara_NewEntry(1);
        Save.Job_SetEnable(Gardener, true);
        var (first, second) = (Save.Chara_GetJob(0), Save.Chara_GetJob(1));
        game.Field!.Job_RequestProcStart();
        game.Player.Step();

        game.Press(Keys.E, Keys.Enter);
        // Two taps on the row only choose the job. X then goes back one level, so the second
        // character keeps the old job and the window stays open.
        game.Tap("Gardener");
        game.Tap("Gardener");
        game.Press(Keys.X);
        Assert.Equal(second, Save.Chara_GetJob(1));
        Assert.True(game.Field.WindowIsOpen);

        game.Press(Keys.Enter);
        game.Tap("Gardener");
        game.Tap("Change Jobs");
        Assert.Equal((first, Gardener), (Save.Chara_GetJob(0), Save.Chara_GetJob(1)));
        Assert.True(game.Shows("Job: Gardener"));
    }
}
