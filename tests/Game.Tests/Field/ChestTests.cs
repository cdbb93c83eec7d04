/*
 * Plays the real game at one chest, which does not block the way until it is opened. Each test
 * puts the party on or beside it, presses Enter and looks at the chest, the leader or the bag.
 * Foot turns the middle of the chest into the place where somebody has to be put to stand on it.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

/// <summary>The chest of Taperton that cannot be seen while it is closed.</summary>
public sealed class ChestTests : IDisposable
{
    readonly PlayedGame _game = PlayedGame.On("T01_Taperton");
    /// <summary>
    /// Fields are set in the order they are written, so the game above is already running when the
    /// chests are looked up.
    /// </summary>
    readonly TreasureController _chest = CharacterManager.Instance.Chests.Single(static chest => !chest.Blocks);

    static CharacterManager Actors => CharacterManager.Instance;

    Vector2 Foot => _chest.Area.Center - BaseCharacterController.ToCentre;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(ePlayDir.Right), InlineData(ePlayDir.Down)]
    public void Opened_under_the_leader_it_is_no_trap(ePlayDir facing)
    {
        Actors.Party_SetPosition(Foot - new Vector2(0.1f, 0), facing);
        _game.Press(Keys.Enter);
        // From now on the chest is solid, with the leader inside its area.
        Assert.True(_chest.Blocks);
        _game.Player.WaitUntil(() =>
        {
            // Presses again at each check, since the reward may take several windows to read
            // through.
            _game.Press(Keys.Enter);
            return !_game.Field!.WindowIsOpen;
        }, "the reward is taken");
        _game.Player.Hold(Keys.Left);
        _game.Player.Wait(0.5);
        // More than a whole chip to the left: he has really come out and not just shifted within
        // the chest.
        Assert.True(Actors.MainPlayer_GetCtrl()!.Place.X < Foot.X - Util_Game.MAP_CHIP_SIZE_UNIT);
    }

    [Fact]
    public void It_opens_although_a_person_stands_beside_the_leader()
    {
        var place = Foot - new Vector2(Util_Game.MAP_CHIP_SIZE_UNIT, 0);
        Actors.Party_SetPosition(place, ePlayDir.Right);
        // Picks somebody who has a script and could therefore answer Enter himself, and puts him
        // on the chip above the leader, who faces the chest.
        Actors.People.First(static person => person.Get<EventController>() != null && person.CheckActive())
            .Move_SetPosition(place + new Vector2(0, Util_Game.MAP_CHIP_SIZE_UNIT));
        _game.Player.Step(2);
        _game.Press(Keys.Enter);
        Assert.False(_chest.IsClosed);
    }

    [Fact]
    public void It_stays_closed_as_long_as_the_party_cannot_carry_what_it_holds()
    {
        const int Weapon = SaveDataManager.ITEM_KIND_WEAPON;
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        // Gives every chest the item 1, so that the content is known and differs from the item 0
        // that fills the bag.
        for (var chest = 0; chest < tables.m_treasure_i.GetLength(0); chest++)
            tables.m_treasure_i[chest, LoadDataManager.TREASURE_ITEM_ID] = 1;
        while (save.Item_CheckEquipFreeSpace(Weapon, 1))
            save.Item_NewAdd(Weapon, 0);
        Actors.Party_SetPosition(Foot - new Vector2(Util_Game.MAP_CHIP_SIZE_UNIT, 0), ePlayDir.Right);
        _game.Press(Keys.Enter);
        Assert.True(_chest.IsClosed && _game.Shows("You can't carry any more"));

        // Frees a single piece in the middle of the full bag.
        save.Items.Pieces(Weapon)![5, 0] = -1;
        // The first press closes the message and the second opens the chest. The 1 in the freed
        // piece shows that its content was put there.
        _game.Press(Keys.Enter, Keys.Enter);
        Assert.Equal((false, 1), (_chest.IsClosed, save.Items.Pieces(Weapon)![5, 0]));
    }
}
