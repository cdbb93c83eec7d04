/*
 * Holds the general state of one game as numbered ints in PlayerBlock, which SaveDataManager reads
 * and changes through its User_ methods. Places are stored as whole hundred-thousandths, so they
 * are scaled on the way in and divided again by Position. Check tests a block against the map
 * tables and, where sizes are known, against the map itself, then brings the counted values into
 * range. Play time, gold and the encounter counters grow through AddClamped, which keeps them from
 * going below 0 or over their limit.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Save;

/// <summary>The game as a whole: play time, gold, where the leader stands, and the counters of the two special encounters.</summary>
public sealed class PlayerBlock
{
    public readonly int[] m_user_i = new int[USER_DATA_SIZE];

    /// <summary>
    /// A zero would read as the map with id 0, so -1 stands for no map yet; Check then leaves the
    /// place untested.
    /// </summary>
    public PlayerBlock() => m_user_i[USER_MAP_ID] = -1;

    /// <summary>
    /// USER_POS_INT_CONV is a float, so the fraction survives the division: a stored 1250000
    /// becomes 12.5.
    /// </summary>
    public Vector2 Position => new(m_user_i[USER_PLAYER_POS_X] / USER_POS_INT_CONV, m_user_i[USER_PLAYER_POS_Y] / USER_POS_INT_CONV);

    internal void Check(SaveStream stream, LoadDataManager tables)
    {
        // The place is tested only if the map has a size to offer. Without an IMapSizes, or
        // without an answer from it, the coordinates are taken as they are.
        var map = m_user_i[USER_MAP_ID];
        if (map != -1 && tables.Map_GetResName(map) == "")
            stream.Refuse($"there is no map {map}");
        else if (map != -1 && Engine.Current.Get<IMapSizes>()?.Of(tables.Map_GetResName(map)) is var (width, height))
        {
            // The party may stand a little outside the grid: on a map 20 wide the bounds handed
            // over are -2 and 22.
            const int leeway = 2;
            var (x, y) = Util_Game.ConvertMapCoordinateToGrid(Position);
            stream.Check(x, -leeway, width + leeway, "column of the map");
            stream.Check(y, -leeway, height + leeway, "row of the map");
        }
        stream.Check(m_user_i[USER_PLAYER_DIR], 0, 8, "direction");
        // The type counts only while a vehicle is in use. Without one the word may well hold
        // eRider.None, 99, which lies outside the bounds 0 and 4 used here.
        if (m_user_i[USER_RIDER_ENABLE] == 1)
            stream.Check(m_user_i[USER_RIDER_TYPE], (int)eRider.Dungeon, (int)eRider.Umi + 1, "vehicle");
        foreach (var (word, most) in (ReadOnlySpan<(int, int)>)
            [
                (USER_PLAY_TIME, ConstantName.PLAY_TIME_MAX), (USER_GOLD, ConstantName.GOLD_MAX),
                (USER_ENC_SP_GOLD_COUNT, int.MaxValue), (USER_ENC_SP_KEEPER_COUNT, int.MaxValue),
                (USER_ENC_SP_KEEPER_HP, int.MaxValue), (USER_ENC_SP_KEEPER_KILL_COUNT, USER_ENC_SP_KEEPER_KILL_COUNT_LIMIT),
            ])
            SaveStream.Limit(ref m_user_i[word], most);
    }
}

public sealed partial class SaveDataManager
{
    public const int
        USER_FIRST_PLAY = 0, USER_PLAY_TIME = 4, USER_GOLD = 5, USER_MAP_ID = 6, USER_PLAYER_POS_X = 7, USER_PLAYER_POS_Y = 8,
        USER_PLAYER_DIR = 9, USER_RIDER_ENABLE = 10, USER_RIDER_TYPE = 11, USER_ENC_SP_GOLD_COUNT = 12, USER_ENC_SP_KEEPER_COUNT = 13,
        USER_ENC_SP_KEEPER_HP = 14, USER_ENC_SP_KEEPER_KILL_COUNT = 15, USER_DATA_SIZE = 30;

    public const int USER_ENC_SP_KEEPER_KILL_COUNT_LIMIT = 99_999;

    internal const float USER_POS_INT_CONV = 100_000;

    public PlayerBlock User => Game.User;

    /// <summary>The story is over: the next save resumes in the world, not in the room where it ended.</summary>
    public bool m_user_clear_overwrite { get; set; }

    public int User_GetPlayTime() => User.m_user_i[USER_PLAY_TIME];
    /// <summary>
    /// The sum is made as a long, so it can't wrap round to a negative number before it is cut to
    /// the limit.
    /// </summary>
    public void User_AddPlayTime(int seconds) => AddClamped(ref User.m_user_i[USER_PLAY_TIME], seconds, ConstantName.PLAY_TIME_MAX);
    public string User_GetPlayTimeString() => User_GetPlayTimeString(User_GetPlayTime());

    /// <summary>
    /// Hours are neither padded nor wrapped into days: 3725 seconds give 1, 02 and 05, and 360000
    /// give 100 hours.
    /// </summary>
    public static string User_GetPlayTimeString(int seconds) => GetLocaleText(UTIL_TIME_ID)
        .Replace("【時】", $"{seconds / 3600}").Replace("【分】", $"{seconds / 60 % 60:00}").Replace("【秒】", $"{seconds % 60:00}");

    public int User_GetGold() => User.m_user_i[USER_GOLD];
    /// <summary>
    /// A negative value pays. With 300 gold, -500 leaves 0 and no sign that it was too little, so
    /// the price is checked before the call.
    /// </summary>
    public void User_AddGold(int value) => AddClamped(ref User.m_user_i[USER_GOLD], value, ConstantName.GOLD_MAX);
    public string User_GetGoldString() => GetLocaleText(UTIL_GOLD_ID).Replace("【金額】", $"{User_GetGold():N0}");

    /// <summary>Where a loaded game will go on.</summary>
    public void User_SetMainPlayerData(string mapName, Vector2 position, int direction)
    {
        var user = User.m_user_i;
        // A name without a map is stored as -1, the same as in a new game.
        user[USER_MAP_ID] = LoadDataManager.Instance.Map_GetID(mapName);
        // Written anew, a place that was read can come out one smaller: whoever still stands there has not moved.
        if (position != User.Position)
            (user[USER_PLAYER_POS_X], user[USER_PLAYER_POS_Y]) =
                ((int)(position.X * USER_POS_INT_CONV), (int)(position.Y * USER_POS_INT_CONV));
        user[USER_PLAYER_DIR] = direction;
    }

    public Vector2 User_GetMainPlayerPosition() => User.Position;

    public int User_GetMainPlayerDirection() => User.m_user_i[USER_PLAYER_DIR];

    /// <summary>
    /// Meant to run after the place has been set, since it overwrites map, place and direction. The
    /// coordinates go into the words unscaled, so the constants have to be in stored units. The
    /// flag stays up, and later calls overwrite again until it is taken down elsewhere.
    /// </summary>
    public void User_OverwriteClearData()
    {
        if (!m_user_clear_overwrite)
            return;
        (User.m_user_i[USER_MAP_ID], User.m_user_i[USER_PLAYER_POS_X], User.m_user_i[USER_PLAYER_POS_Y], User.m_user_i[USER_PLAYER_DIR]) =
            (ConstantName.ClearedMapId, ConstantName.ClearedPlaceX, ConstantName.ClearedPlaceY, 0);
    }

    public void User_SetRiderEnable(bool enable, eRider type) =>
        (User.m_user_i[USER_RIDER_ENABLE], User.m_user_i[USER_RIDER_TYPE]) = (enable ? 1 : 0, (int)type);

    public bool User_GetRiderEnable() => User.m_user_i[USER_RIDER_ENABLE] == 1;
    /// <summary>
    /// The stored type is ignored while the vehicle is off, because User_SetRiderEnable writes a
    /// type in that case, too.
    /// </summary>
    public eRider User_GetRiderType() => User_GetRiderEnable() ? (eRider)User.m_user_i[USER_RIDER_TYPE] : eRider.None;

    /// <summary>
    /// Gives back the new count, so the caller can compare it without asking again.
    /// </summary>
    public int User_Enc_SP_AddCount_Gold(int count) => AddClamped(ref User.m_user_i[USER_ENC_SP_GOLD_COUNT], count, int.MaxValue);
    public int User_Enc_SP_AddCount_Keeper(int count) => AddClamped(ref User.m_user_i[USER_ENC_SP_KEEPER_COUNT], count, int.MaxValue);
    public void User_Enc_SP_ResetCount_Gold() => User.m_user_i[USER_ENC_SP_GOLD_COUNT] = 0;
    public void User_Enc_SP_ResetCount_Keeper() => User.m_user_i[USER_ENC_SP_KEEPER_COUNT] = 0;

    public int User_Enc_SP_GetHP() => User.m_user_i[USER_ENC_SP_KEEPER_HP];
    public void User_Enc_SP_SetHP(int value) => User.m_user_i[USER_ENC_SP_KEEPER_HP] = value;
    public int User_Enc_SP_GetKillCount() => User.m_user_i[USER_ENC_SP_KEEPER_KILL_COUNT];
    public void User_Enc_SP_SetKillCount(int count) =>
        User.m_user_i[USER_ENC_SP_KEEPER_KILL_COUNT] = Math.Clamp(count, 0, USER_ENC_SP_KEEPER_KILL_COUNT_LIMIT);

    /// <summary>Every counted value ends somewhere, also when it comes near the end of its numbers.</summary>
    static int AddClamped(ref int value, int add, int max) => value = (int)Math.Clamp((long)value + add, 0, max);
}
