using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Menus;

public sealed class RewardDialogTests
{
    [Theory]
    [InlineData(eTreasureType.Item, 2, "Brass Pole", "Can Be Equipped By")]
    [InlineData(eTreasureType.Skill, 3, "Fireproof", "Resists fire.")]
    [InlineData(eTreasureType.Friend, 8, "Ploddle", "Stand Fast")]
    [InlineData(eTreasureType.Job, 2, "Gardener", "Itch Powder")]
    [InlineData(eTreasureType.Gold, 0, "1234", null)]
    [InlineData(eTreasureType.None, 0, "It's empty.", null)]
    public void Triangle_tells_more_and_cross_leads_back_step_by_step(eTreasureType type, int id, string name, string? more)
    {
        using var game = PlayedGame.On("Test_1");
        SaveDataManager.Instance.Chara_NewEntry(8);
        var field = game.Field!;
        field.Treasure_RequestProcStart(type, id, count: 1234, saveP: -1);
        Assert.True(field.Treasure_CheckProc());
        game.WaitForText(name);

        game.Press(Keys.V);
        Assert.Equal(more == null, game.Shows("OK"));
        if (more != null)
        {
            Assert.True(game.Shows(more));
            game.Press(Keys.X);
            Assert.True(field.Treasure_CheckProc() && game.Shows("OK") && !game.Shows(more));
        }
        game.Press(Keys.X);
        Assert.False(field.Treasure_CheckProc() || game.Shows(name));
    }
}
