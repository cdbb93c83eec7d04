/*
 * Plays the character page in a running game and checks labels, the turning ring and the worn
 * items in the save after keys and taps. xUnit builds the class anew for each test case, so the
 * constructor gives each its own game, fills the party and opens the page with character 0 chosen;
 * Dispose ends that game. The second class needs no game and calls two static functions of the
 * windows with plain numbers.
 */
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

/// <summary>The character page with six characters: 0, 1, 2 and 3 in the party, 8 and 13 in reserve.</summary>
public sealed class CharaPageTests : IDisposable
{
    readonly PlayedGame _game = PlayedGame.On("Test_1");

    public CharaPageTests()
    {
        // The order of entry matters: the ring runs 0, 1, 2, 3, 8, 13, and the tests count along
        // it.
        foreach (var id in (int[])[1, 2, 3, 8, 13])
        {
            Save.Chara_NewEntry(id);
            Save.Party_Entry(id, overwrite: false);
        }
        EventManager.Instance.Flags[ConstantName.FLAG_TUTO_PSV] = true;
        _game.Press(Keys.V, Keys.Enter);
    }

    public void Dispose() => _game.Dispose();

    static SaveDataManager Save => SaveDataManager.Instance;
    CharaCarousel Carousel => _game.Engine.Tree.First<CharaCarousel>()!;

    [Fact]
    public void The_ring_takes_the_shorter_way_and_the_windows_change_only_at_its_end()
    {
        _game.Press(Keys.Up, Keys.Enter);
        _game.Tap("Ploddle");
        Assert.True(_game.Shows("Choose a character."));

        // From 0 to 8 it is two places back over 13 but four forward, so 13 has to be the first
        // stop. The waits are made by hand to catch the ring halfway, while the windows still show
        // the old name.
        _game.Player.Press(Keys.Enter);
        _game.Player.WaitUntil(() => Carousel.m_chara_select_id != 0, "the ring has turned");
        Assert.Equal(13, Carousel.m_chara_select_id);
        Assert.True(_game.Shows("Bracken"));
        _game.Player.Wait(0.15);
        Assert.Equal(8, Carousel.m_chara_select_id);
        Assert.True(_game.Shows("Ploddle") && !_game.Shows("Bracken"));
    }

    /// <summary>
    /// Six characters make six places: five presses end on 13, and seven go once round to character
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(5, 13)]
    [InlineData(7, 1)]
    public void Quick_presses_turn_the_ring_one_place_each(int presses, int character)
    {
        for (var i = 0; i < presses; i++)
        {
            _game.Player.Press(Keys.E);
            _game.Player.Wait(0.11);
        }
        _game.Player.Wait(0.4);
        Assert.Equal(character, Carousel.m_chara_select_id);
        Assert.True(_game.Shows(LoadDataManager.Instance.Chara_GetName(character, true)));
    }

    [Fact]
    public void A_slot_opens_at_the_second_press_and_the_page_comes_back_still_choosing()
    {
        _game.Tap("Equip");
        _game.Tap("Work Coat");
        Assert.True(_game.Shows("Equipment and Passives"));
        // The first tap only chose the slot, as the page title still on show proves; the second
        // opens the list, where Enter takes the armour off.
        _game.Tap("Work Coat");
        Assert.True(_game.Shows("Remove Equipment"));
        _game.Press(Keys.Enter);
        Assert.Equal(-1, Save.Chara_GetEquipID(0, CHARA_KIND_SH_ARMOR));
        Assert.True(_game.Shows("Equipment and Passives") && !_game.Shows("Work Coat"));

        // The next character's armour: the choice stays open, on the same slot.
        _game.Press(Keys.E, Keys.Enter, Keys.Enter);
        Assert.Equal(-1, Save.Chara_GetEquipID(1, CHARA_KIND_SH_ARMOR));
        _game.Press(Keys.X);
        Assert.True(_game.Shows("Harebell") && !_game.Shows("Equipment and Passives"));
    }

    [Fact]
    public void The_story_and_the_level_can_refuse_a_change()
    {
        _game.Press(Keys.Right, Keys.Enter, Keys.Enter);
        Assert.True(_game.Shows("Slot is locked."));
        _game.Press(Keys.Enter, Keys.X);

        EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL] = true;
        _game.Press(Keys.Left, Keys.Enter);
        Assert.True(_game.Shows("You can't change equipment right now.") && !_game.Shows("Equipment and Passives"));
    }

    [Fact]
    public void Both_windows_turn_their_page_together()
    {
        _game.Press(Keys.V);
        Assert.True(_game.Shows("Own Passive") && _game.Shows("Kindle") && !_game.Shows("Hook Pole") && !_game.Shows("CRT Rate"));
        _game.Tap("Switch");
        Assert.True(_game.Shows("Hook Pole") && _game.Shows("CRT Rate") && !_game.Shows("Own Passive"));
    }
}

public sealed class CharaWindowTests
{
    /// <summary>
    /// The cases fit rows of eight. From place 12 of 17, down would be 20, which does not exist, so
    /// the column wraps to 4; with 10 faces, place 5 is alone in its column and meets itself.
    /// </summary>
    [Theory]
    [InlineData(0, 17, 16, 8, 16, 1)]
    [InlineData(3, 17, 11, 11, 2, 4)]
    [InlineData(12, 17, 4, 4, 11, 13)]
    [InlineData(16, 17, 8, 0, 15, 0)]
    [InlineData(5, 10, 5, 5, 4, 6)]
    [InlineData(1, 16, 9, 9, 0, 2)]
    public void Keys_wrap_around_the_grid_of_faces(int place, int count, int up, int down, int left, int right) =>
        Assert.Equal((up, down, left, right), CharaSelectWindow.Neighbours(place, count));

    /// <summary>
    /// Between empty and full the bar keeps 6.45 clear of both ends: 1 of 200 would be 1.5 wide but
    /// gets 6.45, and 199 would be 298.5 but gets 300 - 6.45 = 293.55.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(1, 6.45f), InlineData(100, 150), InlineData(199, 293.55f), InlineData(200, 300)]
    public void A_little_experience_is_seen_and_almost_all_is_not_full(int exp, float width) =>
        Assert.Equal(width, CharaStatusWindow.ExpBarWidth(exp, need: 200, width: 300), 0.01f);
}
