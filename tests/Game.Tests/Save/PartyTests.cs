/*
 * Checks the order of the party, the locks on its members and the formations that a story keeps
 * aside and brings back. Most tests start from Of, which enters characters 0 to 7 and writes the
 * party places directly, and then compare all places through Members, where -1 is an empty one.
 * The last test runs real script commands in a played game instead, and so works on
 * SaveDataManager.Instance.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.EventNames;
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Save;

public class PartyTests
{
    /// <summary>
    /// Characters 0 and 1 count as heroes. In the first row 0 changes places with 5 and the gap
    /// stays; only Party_RequestAlign then moves the others up. In the second row 1 already leads,
    /// so nothing moves.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, -1, 0, 7 }, new[] { 0, -1, 5, 7 }, new[] { 0, 5, 7, -1 })]
    [InlineData(new[] { 1, 4, -1, -1 }, new[] { 1, 4, -1, -1 }, new[] { 1, 4, -1, -1 })]
    [InlineData(new[] { 4, 1, -1, -1 }, new[] { 1, 4, -1, -1 }, new[] { 1, 4, -1, -1 })]
    public void A_hero_leads_and_gaps_close(int[] party, int[] led, int[] closed)
    {
        using var world = Of(party);
        world.Save.Party_Align();
        Assert.Equal(led, Members(world));
        world.Save.Party_RequestAlign();
        Assert.Equal(closed, Members(world));
    }

    [Fact]
    public void A_locked_member_keeps_its_place()
    {
        using var world = Of(0, 1, 2, 3);
        var save = world.Save;
        save.Chara_SetPartyLock(3, true);
        // The party is full, so overwriting would take the last place. Its owner is locked, and
        // the entry and both kinds of release must leave him there; place 3 and character 3 are
        // the same member here.
        save.Party_Entry(6, overwrite: true);
        save.Party_Release(3);
        save.Party_ReleaseAtCharaID(3);
        Assert.Equal([0, 1, 2, 3], Members(world));

        save.Chara_SetPartyLock(3, false);
        save.Party_Entry(6, overwrite: true);
        Assert.Equal([0, 1, 2, 6], Members(world));
        save.Chara_SetActive(1, false);
        Assert.Equal([0, -1, 2, 6], Members(world));
        // Order counts members and skips gaps: 0 is at order 0, and 2 comes next although he
        // stands at place 2.
        Assert.Equal(2, save.Party_GetCharacterIDAtOrder(1));
    }

    [Fact]
    public void A_kept_formation_comes_back_once_and_locked()
    {
        using var world = Of(0, 1, -1, -1);
        var save = world.Save;
        save.Party_TempInitialize(PARTY_KIND_SH_ID_TEMP_A, 5);
        // Entering the same character again must not give him a second place.
        save.Party_TempInitialize(PARTY_KIND_SH_ID_TEMP_A, 5);
        save.Party_TempCopy(PARTY_KIND_SH_ID_TEMP_A);
        Assert.Equal([5, -1, -1, -1], Members(world));
        Assert.True(save.Chara_CheckPartyLock(5));
        // The kept formation still holds 5 after the copy. Asked on behalf of B, A counts as
        // another one that uses him; asked on behalf of A, it does not.
        Assert.True(save.Party_CheckUseOtherTemp(5, PARTY_KIND_SH_ID_TEMP_B));
        Assert.False(save.Party_CheckUseOtherTemp(5, PARTY_KIND_SH_ID_TEMP_A));
    }

    [Fact]
    public void Whoever_the_story_brings_back_into_the_party_is_listed_though_he_was_away()
    {
        using var world = Of(0, 1, -1, -1);
        var save = world.Save;
        save.Party_TempInitialize(PARTY_KIND_SH_ID_TEMP_A, 5);
        save.Chara_SetActive(5, false);
        save.Chara_SetActive(6, false);
        save.Party_TempCopy(PARTY_KIND_SH_ID_TEMP_A);
        var ids = new int[LoadDataManager.CHARA_MAX];
        // The party comes first, then the rest by their sort order. 5 was made active again by the
        // copy, while 6 stays away and is left out.
        Assert.Equal([5, 0, 1, 2, 3, 4, 7], ids[..save.Chara_GetEntryAllIDs(ids, activeOnly: true)]);
    }

    [Fact]
    public void Whoever_has_left_or_never_joined_does_not_come_back_with_a_kept_formation()
    {
        using var world = Of(0, 1, 5, -1);
        var save = world.Save;
        // 9 was never entered by Of, and 5 is released below, so 1 alone may return.
        foreach (var id in new[] { 1, 5, 9 })
            save.Party_TempInitialize(PARTY_KIND_SH_ID_TEMP_A, id);
        save.Chara_Release(5);
        Assert.Equal(-1, save.Party_CheckEntryChara(5, kind: PARTY_KIND_SH_ID_TEMP_A));
        save.Party_TempCopy(PARTY_KIND_SH_ID_TEMP_A);
        Assert.Equal([1, -1, -1, -1], Members(world));
    }

    [Fact]
    public void The_last_member_cannot_be_deleted()
    {
        using var world = Of(0, -1, -1, -1);
        Assert.False(world.Save.Chara_CheckCanDelete(0));
        Assert.True(world.Save.Chara_CheckCanDelete(5));
    }

    [Fact]
    public void No_script_empties_the_party()
    {
        using var game = PlayedGame.On("T01_Taperton");
        var save = SaveDataManager.Instance;
        // A second character outside the party makes sure that somebody else is available while
        // the only member is being taken away.
        save.Chara_NewEntry(1);
        foreach (var script in (object[][])
            [
                [EV_PARTY_INACTIVE, 0], [EV_PARTY_REMOVE, 0], [EV_PARTY_REMOVE_AT, 0], [EV_PARTY_LEAVE, 0],
                [EV_PARTY_COPY_A], [EV_PARTY_COPY_B], [EV_PARTY_COPY_C],
            ])
        {
            // The scripts run one after another in the same game, so the party is checked after
            // each one and the message names the command at fault. No formation was kept
            // beforehand, so the copy commands have nobody to bring.
            Play([.. script, EV_FINISH]);
            game.Player.Step(2);
            Assert.True(save.Party_GetCount() == 1 && save.Party_GetID(0) == 0 && save.Party_CheckCanEntry(0), $"{script[0]}");
        }
        game.Press(Keys.V);
        Assert.True(game.Shows("Characters"));
    }

    static GameWorld Of(params int[] party)
    {
        var world = new GameWorld();
        for (var id = 0; id < 8; id++)
            world.Save.Chara_NewEntry(id);
        // Writing the places directly allows gaps and orders that Party_Entry might not produce.
        // The caller must give a value for each of the PARTY_MAX places.
        for (var p = 0; p < PARTY_MAX; p++)
            world.Save.Party.m_party_sh[p, PARTY_KIND_SH_ID] = (short)party[p];
        return world;
    }

    static int[] Members(GameWorld world) => [.. Enumerable.Range(0, PARTY_MAX).Select(p => world.Save.Party_GetID(p))];
}
