/*
 * Plays whole scenes with taps on the screen and checks where the leader goes and which script
 * answers. Places are given in map chips, with y counted downwards, and are turned into world
 * units, where y grows upwards, before the camera makes a screen point of them. Most tests use
 * Click, which waits until the walk is over, and then read Answers: empty after the first click,
 * which only leads there, and the name of the script after the second. PlayedGame.On starts each
 * case on its own map and chip.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

/// <summary>Somebody plays the real game with the mouse alone.</summary>
public sealed class ClickTests
{
    const string Meadow = "D00_A_草原_入口", Village = "T01_Taperton", Islands = "F00_Fernway", TowerFoot = "T02_TowerFoot", Cave = "D01_EchoCave",
        ShowRoom = "Test_1";

    static CharacterManager Actors => CharacterManager.Instance;
    static MainPlayerController Leader => Actors.MainPlayer_GetCtrl()!;

    /// <summary>The scripts that run, but for the map's own.</summary>
    static string Answers =>
        string.Join(' ', from slot in EventManager.Instance.Slots where slot.Active && slot.Line != EventManager.Instance.MapLine select slot.Eventer);

    /// <summary>
    /// The wait after the walk gives a script time to start. Without it, an empty answer could
    /// merely mean that it was read too early.
    /// </summary>
    static void Click(PlayedGame game, Vector2 place)
    {
        game.Player.Tap(Camera.Main!.ToScreen(place));
        game.Player.WaitUntil(static () => !Leader.Tgt_CheckEnable(), "the walk is over");
        game.Player.Wait(0.6);
    }

    [Theory]
    [InlineData(Village, 4, 15, 0.001f, 15.5f, Meadow)]
    [InlineData(Village, 35, 15, 39.999f, 15.5f, Islands)]
    [InlineData(Village, 30, 3, 30.5f, 0.001f, Cave)]
    [InlineData(TowerFoot, 12, 14, 12.5f, 17.999f, Islands)]
    [InlineData(Village, 38, 16, 39.5f, 16.8f, Islands)]
    [InlineData(Islands, 170, 114, 168.5f, 110.2f, Village)]
    public void A_click_anywhere_in_a_way_out_leads_off_the_map(string map, int x, int y, float clickX, float clickY, string next)
    {
        // Both deeds are set on every map of the list, so that the story does not hold the party
        // back at a way out.
        using var game = PlayedGame.On($"{map} {x},{y}");
        (EventManager.Instance.Flags[(int)Deed.Errand], EventManager.Instance.Flags[(int)Deed.OilBrought]) = (true, true);
        // The guard of the east gate has gone by then.
        Actors.NPC_GetCtrl(6)?.SetActive(false);
        // Some of the places lie a thousandth of a chip inside the edge of the map, where rounding
        // would most easily miss the way out. Only the new map's name is waited for, as the walk
        // ends in another scene.
        game.Player.Tap(Camera.Main!.ToScreen(new Vector2(clickX, -clickY) * Util_Game.MAP_CHIP_SIZE_UNIT));
        game.Player.WaitUntil(() => UserCacheManager.Instance.m_map_name == next, $"the party is on {next}");
    }

    [Theory]
    [InlineData(0, 0.05f), InlineData(0.1f, 0.05f), InlineData(0, 0.35f)]
    [InlineData(0, 0.6f, ShowRoom, 27, 8, 30, "GIANT")] // At his head.
    public void The_first_click_at_a_person_leads_to_him_and_the_second_talks(
        float x, float y, string map = Village, int fromX = 16, int fromY = 17, int id = 1, string talk = "ELDER")
    {
        using var game = PlayedGame.On($"{map} {fromX},{fromY}");
        var person = Actors.NPC_GetCtrl(id)!;
        Click(game, person.Place + new Vector2(x, y));
        Assert.Equal("", Answers);
        // The person's place is read again for the second click, in case he has moved in the
        // meantime.
        Click(game, person.Place + new Vector2(x, y));
        Assert.Equal(talk, Answers);
    }

    [Fact]
    public void A_click_at_any_part_of_somebody_on_whom_one_steps_leads_there()
    {
        using var game = PlayedGame.On($"{ShowRoom} 31,12");
        // One tap is enough here: stepping on this one starts the script, so no second click
        // follows.
        game.Player.Tap(Camera.Main!.ToScreen(Actors.NPC_GetCtrl(31)!.Place + new Vector2(0.05f, 0.2f)));
        game.Player.WaitUntil(static () => Answers == "SHY", "the leader steps on the hen");
    }

    [Fact]
    public void A_click_at_somebody_ends_the_walk_past_him()
    {
        using var game = PlayedGame.On($"{Village} 16,13");
        var elder = Actors.NPC_GetCtrl(1)!;
        game.Player.Tap(Camera.Main!.ToScreen(new Vector2(24.5f, -13.5f) * Util_Game.MAP_CHIP_SIZE_UNIT));
        // The leader must be beyond the elder, still on his way to the far goal, when the next
        // click comes. That click has to replace the goal and bring him back.
        game.Player.WaitUntil(() => Leader.Place.X > elder.Place.X, "the leader runs past");
        Click(game, elder.Place);
        Assert.Equal("", Answers);
        Click(game, elder.Place);
        Assert.Equal("ELDER", Answers);
    }

    [Fact]
    public void A_second_click_at_a_wide_thing_spares_the_way_round_it()
    {
        using var game = PlayedGame.On($"{Islands} 112,97");
        var ring = new Vector2(115.5f, -101.5f) * Util_Game.MAP_CHIP_SIZE_UNIT;
        game.Player.Tap(Camera.Main!.ToScreen(ring));
        game.Player.Wait(0.5);
        // Comes after half a second, while the leader may still be walking round the ring.
        Click(game, ring);
        // He started above the ring and is still above it, so the walk to its lower side was given
        // up. Yet this click does not use the ring; only the next one does.
        Assert.True(Leader.Place.Y > ring.Y);
        Click(game, ring);
        Assert.Equal("RING", Answers);
    }

    [Fact]
    public void A_click_at_somebody_before_a_sign_means_him_though_only_the_sign_is_near()
    {
        using var game = PlayedGame.On($"{Village} 21,12");
        var elder = Actors.NPC_GetCtrl(1)!;
        // Puts the elder two chips below the leader, with the sign between them.
        elder.Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(21, 14));
        game.Player.Wait(0.5);
        // His head reaches up into the area of the sign, so the click hits both of them.
        var head = elder.Place + new Vector2(0, 0.35f);
        Click(game, head);
        Assert.Equal("", Answers);
        Click(game, head);
        Assert.Equal("ELDER", Answers);
    }

    [Fact]
    public void A_click_at_two_people_means_the_lower_one()
    {
        using var game = PlayedGame.On($"{Village} 21,17");
        Actors.NPC_GetCtrl(1)!.Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(21, 14));
        var front = Actors.NPC_GetCtrl(2)!;
        // One chip below the elder, so that a point 0.3 above this person's place lies within both
        // pictures. SHOP is the script of the lower one and ELDER that of the other.
        front.Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(21, 15));
        game.Player.Wait(0.5);
        Click(game, front.Place + new Vector2(0, 0.3f));
        Click(game, front.Place + new Vector2(0, 0.3f));
        Assert.Equal("SHOP", Answers);
    }

    [Fact]
    public void From_the_sky_nobody_is_spoken_to()
    {
        using var game = PlayedGame.On($"{Village} 16,17");
        var elder = Actors.NPC_GetCtrl(1)!;
        // Leads the leader to the elder, so that on foot the next click would start the talk. In
        // the air it must not.
        Click(game, elder.Place);
        game.Field!.Riding.MapMenu_Rider_Func_Yes(eRider.Sora);
        game.Player.Wait(3);
        Click(game, elder.Place);
        Assert.Equal("", Answers);
    }

    [Theory]
    [InlineData(TowerFoot, 10, 10, 12.3f, 5.6f, "DOOR"), InlineData(TowerFoot, 10, 10, 13.2f, 7.3f, "DOOR")]
    [InlineData(TowerFoot, 13, 8, 14.5f, 7.5f, "DRAGON")] // Beside its nose.
    [InlineData(TowerFoot, 17, 9, 15.2f, 6.2f, "DRAGON"), InlineData(Village, 23, 15, 21.7f, 12.5f, "BOARD")]
    public void The_first_click_at_the_top_of_a_thing_leads_to_it_and_the_second_uses_it(
        string map, int x, int y, float clickX, float clickY, string thing)
    {
        using var game = PlayedGame.On($"{map} {x},{y}");
        var place = new Vector2(clickX, -clickY) * Util_Game.MAP_CHIP_SIZE_UNIT;
        Click(game, place);
        Assert.Equal("", Answers);
        // The leader stands below the point that was clicked, so he went to the front of the thing
        // and not to the ground behind its top.
        Assert.True(Leader.Place.Y < place.Y);
        Click(game, place);
        Assert.Equal(thing, Answers);
    }

    [Theory]
    [InlineData(Village, 23, 15, 21.5f, 12.2f, 21, 12), InlineData("D02_DrowsyCrag", 14, 63, 13.5f, 60.5f, 13, 61)]
    public void A_click_behind_a_sign_means_what_is_there(string map, int x, int y, float clickX, float clickY, int goalX, int goalY)
    {
        using var game = PlayedGame.On($"{map} {x},{y}");
        Click(game, new Vector2(clickX, -clickY) * Util_Game.MAP_CHIP_SIZE_UNIT);
        // The goal is compared exactly: the leader ends on the very chip behind the sign, not
        // beside the sign to read it.
        Assert.Equal(Util_Game.ConvertGridToMapCoordinate(goalX, goalY), Leader.Place);
    }

    [Theory]
    [InlineData(6, 13), InlineData(10, 8), InlineData(3, 9), InlineData(12, 12)]
    [InlineData(5, 9, 0.16f)] // Near enough for the marker, and for no more.
    [InlineData(6, 13, 0, 0.2f)] // At its lid.
    [InlineData(24, 20, 0, -0.1f, 3, eRider.Dungeon)] // A wide one: a vehicle has only four directions to turn.
    public void The_first_click_at_a_chest_leads_to_it_and_the_second_opens_it(
        int x, int y, float aside = 0, float height = -0.1f, int number = 0, eRider rider = eRider.None)
    {
        using var game = PlayedGame.On($"{Cave} {x},{y}");
        // The ride begins before the leader's place is shifted and before any click, so the whole
        // approach is made with the vehicle.
        if (rider != eRider.None)
            game.Field!.Riding.MapMenu_Rider_Func_Yes(rider);
        game.Player.Wait(0.5);
        // Moves the party to the left by a part of a chip, so that it does not start from the
        // middle of one.
        Actors.Party_SetPosition(Leader.Place - new Vector2(aside, 0));
        var chest = Actors.Chests[number];
        // The first click is a little to the right of the middle and the second is not, so the two
        // need not hit the same point to mean the same chest.
        Click(game, chest.Area.Center + new Vector2(0.1f, height));
        Assert.True(chest.IsClosed);
        Click(game, chest.Area.Center + new Vector2(0, height));
        Assert.False(chest.IsClosed);
    }

    [Theory]
    [InlineData(74, 50, 76.57f, 52.61f, ePlayDir.Up)] // Afloat, at the edge of a beach.
    [InlineData(33, 71, 25.5f, 70.5f, ePlayDir.Down)]
    [InlineData(101, 34, 102.57f, 34.88f, ePlayDir.Down)] // On foot, at a corner.
    public void A_click_at_a_shore_ends_where_one_can_land_or_put_to_sea(int x, int y, float clickX, float clickY, ePlayDir facing)
    {
        using var game = PlayedGame.On($"{Islands} {x},{y}");
        // Without this flag the party has no boat, and the shore would be no place to put to sea.
        EventManager.Instance.Flags[ConstantName.FLAG_RIDER_UMI] = true;
        Click(game, new Vector2(clickX, -clickY) * Util_Game.MAP_CHIP_SIZE_UNIT);
        Assert.Equal(facing, Leader.GetAnimController().Direction);
        // The marker over the leader tells that landing or putting to sea is possible from where
        // he stands, so he has to end on the right chip and also face the right way.
        Assert.True(Leader.Object.Below<EmotionController>()!.CheckNowShow());
    }

    [Fact]
    public void A_walk_that_a_script_breaks_off_turns_nobody()
    {
        using var game = PlayedGame.On($"{Village} 16,17");
        game.Player.Tap(Camera.Main!.ToScreen(new Vector2(21.5f, -21.5f) * Util_Game.MAP_CHIP_SIZE_UNIT));
        // Waits for the slanting direction, so that the stop falls into the middle of the walk.
        game.Player.WaitUntil(static () => Leader.GetAnimController().Direction == ePlayDir.Down_Right, "the leader is on his way");
        // Stops the leader as a script would. A turn that was planned for the end of the walk must
        // be dropped with it, so half a second later he still looks the same way.
        Actors.Player_Stop();
        game.Player.Wait(0.5);
        Assert.Equal(ePlayDir.Down_Right, Leader.GetAnimController().Direction);
    }

    [Fact]
    public void A_click_on_the_sign_at_the_coast_takes_the_boat()
    {
        using var game = PlayedGame.On($"{Islands} 100,26");
        EventManager.Instance.Flags[ConstantName.FLAG_RIDER_UMI] = true;
        // Turns the leader to the sea, for the marker appears only when he faces a place where he
        // can board.
        Leader.Face(Vector2.UnitX);
        game.Player.Wait(0.5);
        var sign = Leader.Object.Below<EmotionController>()!;
        Assert.True(sign.CheckNowShow());
        // Aims at the middle of the drawn marker itself and not at the water, so the marker has to
        // work as a button.
        Click(game, sign.GetSpriteBounds().Center);
        game.Player.WaitUntil(static () => SaveDataManager.Instance.User_GetRiderType() == eRider.Umi, "the party is afloat");
    }
}
