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
        Assert.False(game.Field.DialogIsOpen);

        Save.Job_SetEnable(Lamplighter, true);
        Assert.Equal([Lamplighter, Gardener], Save.Job_GetOpenIDs(0));
    }
}
