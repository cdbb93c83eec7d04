/*
 * Checks the player's own values: gold and play time stay within their bounds, and the leader's
 * map, position and direction survive a save and a load.
 */
using System.Numerics;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Save;

public class PlayerBlockTests
{
    [Fact]
    public void Counted_values_end_at_their_limits()
    {
        using var world = new GameWorld();
        var save = world.Save;
        save.User_AddGold(300);
        save.User_AddGold(-500);
        Assert.Equal(0, save.User_GetGold());
        save.User_AddGold(int.MaxValue);
        // The second addition starts from the cap and would overflow an int, so the sum must be
        // limited without wrapping to a negative number.
        save.User_AddGold(int.MaxValue);
        Assert.Equal((9_999_999, "9,999,999"), (save.User_GetGold(), save.User_GetGoldString().Trim('G', ' ')));

        save.User_AddPlayTime(3_599_995);
        // 3,600,005 seconds would need a fourth digit for the hours; the time stops at 3,599,999,
        // which is 999:59:59.
        save.User_AddPlayTime(10);
        Assert.Contains("999:59:59", save.User_GetPlayTimeString());
        Assert.Contains("1:02:05", User_GetPlayTimeString(3_725));
    }

    [Fact]
    public void The_leader_comes_back_to_his_place()
    {
        using var world = new GameWorld();
        world.Data.Map_Create(1);
        (world.Data.m_map_data_i[0, MAP_DATA_I_ID], world.Data.m_map_data_s[0, MAP_DATA_S_RES]) = (7, "T01");
        world.Save.Party.m_party_sh[0, PARTY_KIND_SH_ID] = 0;
        world.Save.User_SetMainPlayerData("T01", new Vector2(12.345678f, -0.24f), direction: 3);
        Assert.True(world.Save.SaveLoadProc(isSave: true, FILE_AUTO));
        // Clears the values in memory, so that what is compared below can only come from the file.
        world.Save.Private_AllInitialize(keepTimeAndMaterials: false);

        Assert.True(world.Save.SaveLoadProc(isSave: false, FILE_AUTO), world.Save.Fault);
        Assert.Equal((7, 3), (world.Save.User.m_user_i[USER_MAP_ID], world.Save.User_GetMainPlayerDirection()));
        // The position keeps five decimals and drops the rest: rounding 12.345678 would give
        // 12.34568, not 12.34567.
        Assert.Equal(new Vector2(12.34567f, -0.24f), world.Save.User_GetMainPlayerPosition());
    }
}
