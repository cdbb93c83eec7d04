using Fernway.Frame;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>One climb of the tower: the floor, its objects, and what has been achieved on the way.</summary>
public sealed class RogueRun
{
    public readonly int[] m_rogue_i = new int[ROGUE_LENGTH];
    public readonly int[,] m_rogue_obj = new int[ROGUE_OBJ_LIMIT, ROGUE_OBJ_LENGTH];

    /// <summary>The game that waits outside the tower, until a save has written its file.</summary>
    internal SaveStream? Outside;

    internal void Check(SaveStream stream, LoadDataManager tables)
    {
        if (m_rogue_i[ROGUE_ENABLE] != 1)
            return;
        stream.Check(m_rogue_i[ROGUE_STAGE_LEVEL], 1, short.MaxValue, "floor");
        stream.Check(m_rogue_i[ROGUE_AREA_ID], 0, tables.m_rogue_area_s.Length, "area of the tower");
        var tileMaps = tables.m_rogue_map_name[tables.Rogue_GetTileMapRange(m_rogue_i[ROGUE_STAGE_LEVEL])];
        stream.Check(m_rogue_i[ROGUE_TILE_ID], 0, tileMaps.Length, "tile map of the tower");
        if (m_rogue_i[ROGUE_BOSS_ALIVE] == 1)
            stream.Check(m_rogue_i[ROGUE_BOSS_TABLE], 0, tables.m_enc_tbl_i.GetLength(0), "battle");
        for (var boss = ROGUE_BOSS_ID_1; boss <= ROGUE_BOSS_ID_5; boss++)
            stream.Check(m_rogue_i[boss], -1, tables.m_enemy_i.GetLength(0), "enemy");
        // Only the record ends at a highest score; these need no more than room for the sum, which counts each enemy tenfold.
        foreach (var count in (ReadOnlySpan<int>)[ROGUE_ENCOUNTER_COUNT, ROGUE_SCORE_ENEMY, ROGUE_SCORE_BOSS, ROGUE_ESCAPE])
            SaveStream.Limit(ref m_rogue_i[count], int.MaxValue / 20);
        CheckPlace(m_rogue_i[ROGUE_START_POS_X], m_rogue_i[ROGUE_START_POS_Y]);
        CheckPlace(m_rogue_i[ROGUE_NEXT_POS_X], m_rogue_i[ROGUE_NEXT_POS_Y]);
        for (var row = 0; row < ROGUE_OBJ_LIMIT; row++)
        {
            var type = m_rogue_obj[row, ROGUE_OBJ_TYPE];
            stream.Check(type, -1, ROGUE_OBJ_TYPE_LENGTH, "kind of object in the tower");
            stream.Check(m_rogue_obj[row, ROGUE_OBJ_ID], -1, type switch
            {
                ROGUE_OBJ_TYPE_SKILL => tables.m_psv_i.GetLength(0),
                ROGUE_OBJ_TYPE_FRIEND => tables.m_chara_i.GetLength(0),
                ROGUE_OBJ_TYPE_JOB => tables.m_job_i.GetLength(0),
                _ => LoadDataManager.MAT_ID_SUB + tables.m_mat_i.GetLength(0),
            }, "find in the tower");
            if (type != -1)
                CheckPlace(m_rogue_obj[row, ROGUE_OBJ_POS_X], m_rogue_obj[row, ROGUE_OBJ_POS_Y]);
        }

        void CheckPlace(int x, int y)
        {
            if (Engine.Current.Get<IMapSizes>()?.Of(LoadDataManager.RogueMapName) is not var (width, height))
                return;
            stream.Check(x, 0, width, "column of the floor");
            stream.Check(y, 0, height, "row of the floor");
        }
    }
}

// The run: in with two bare heroes, up floor by floor, out again with what was found.
public sealed partial class SaveDataManager
{
    public const int
        ROGUE_ENABLE = 0, ROGUE_STAGE_LEVEL = 1, ROGUE_AREA_ID = 2, ROGUE_TILE_ID = 3, ROGUE_ESC_POS_X = 4, ROGUE_ESC_POS_Y = 5,
        ROGUE_BOSS_ALIVE = 6, ROGUE_START_POS_X = 7, ROGUE_START_POS_Y = 8, ROGUE_NEXT_POS_X = 9, ROGUE_NEXT_POS_Y = 10,
        ROGUE_ENCOUNTER_COUNT = 11, ROGUE_BOSS_TABLE = 12, ROGUE_BOSS_ID_1 = 13, ROGUE_BOSS_ID_5 = 17, ROGUE_SCORE_ENEMY = 18,
        ROGUE_SCORE_BOSS = 19, ROGUE_ESCAPE = 20, ROGUE_LENGTH = 21;

    /// <summary>Every so many floors a boss guards the exit.</summary>
    public const int ROGUE_BOSS_LEVEL = 5;

    /// <summary>The one material that every run adds: the charm with which the climbers set out.</summary>
    const int RunMaterial = 98;

    public RogueRun Rogue => Game.Rogue;
    int[] RunWords => Rogue.m_rogue_i;

    public bool Rogue_CheckEnable() => RunWords[ROGUE_ENABLE] == 1;

    /// <summary>Starts a run, or goes on to the next floor of the present one. True when there is a new floor to lay out.</summary>
    public bool Rogue_Setup(bool nextLevel, IRandom random)
    {
        if (!Rogue_CheckEnable())
            StartClimb();
        else if (nextLevel)
        {
            RunWords[ROGUE_STAGE_LEVEL]++;
            RunWords[ROGUE_ENCOUNTER_COUNT] = 0;
        }
        else
            return false;
        RunWords[ROGUE_ESCAPE] = 0;
        Tables.Rogue_SetMapID(RunWords[ROGUE_STAGE_LEVEL], ref RunWords[ROGUE_AREA_ID], ref RunWords[ROGUE_TILE_ID], random);
        return true;
    }

    void StartClimb()
    {
        Rogue.Outside = Game.Write(Flags);

        Game.Characters = new Characters();
        Game.Party = new Party();
        Game.Jobs = new Jobs();
        Game.Items = new Inventory(Game.Items);
        Game.User.m_user_i[USER_GOLD] = 0;
        for (var i = 0; i < MATERIAL_SIZE; i++)
            if (i >= Tables.m_mat_rogue.Length || !Tables.m_mat_rogue[i])
                Items.m_mat_sh[i, MAT_SH_COUNT] = Items.m_mat_sh[i, MAT_SH_GET_FLAG] = 0;

        for (var hero = 0; hero < CHARA_MONSTER_INDEX; hero++)
        {
            Chara_NewEntry(hero, rogueLike: true);
            Party_Entry(hero, hero, -1);
        }
        Item_NewAdd(ITEM_KIND_MATERIAL, RunMaterial);

        Array.Clear(RunWords);
        RunWords[ROGUE_ENABLE] = 1;
        RunWords[ROGUE_STAGE_LEVEL] = 1;
        RunWords[ROGUE_AREA_ID] = RunWords[ROGUE_TILE_ID] = -1;
    }

    /// <summary>
    /// Ends a run: the game from outside goes on, and with it what the tower lets go, its materials and two flags. Without that game
    /// the party keeps what it has.
    /// </summary>
    public void Rogue_Revert()
    {
        RunWords[ROGUE_ENABLE] = 0;
        // Whoever goes home by himself sees no result window.
        Sys_SetRogueHighScore(Math.Max(Sys_GetRogueHighScore(), Rogue_GetScoreTotal()));
        var found = Items.m_mat_sh;
        var (firstClear, clearLog) = (Flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR], Flags[ConstantName.FLAG_ROGUE_CLEAR_LOG]);

        var outside = Rogue.Outside is { } unwritten ? SavedGame.Read(unwritten.Bytes, out var flags, out _) : ReadGame(FILE_ROGUE, out flags);
        if (outside == null)
        {
            TellUnread(FILE_ROGUE);
            return;
        }
        ReplaceGame(outside, flags);

        for (var i = 0; i < Math.Min(MATERIAL_SIZE, Tables.m_mat_rogue.Length); i++)
            if (Tables.m_mat_rogue[i] && found[i, MAT_SH_COUNT] > 0)
                Item_NewAdd(ITEM_KIND_MATERIAL, i, found[i, MAT_SH_COUNT]);
        Flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR] = firstClear;
        Flags[ConstantName.FLAG_ROGUE_CLEAR_LOG] = clearLog;
    }

    /// <summary>Makes room for a fresh run. One that is under way ends properly, or the game outside would be lost.</summary>
    public void Rogue_Reset()
    {
        if (Rogue_CheckEnable())
            Rogue_Revert();
    }

    /// <summary>True when the game outside lies safe in its file.</summary>
    bool SaveGameOutside()
    {
        if (Rogue.Outside != null && Write(FILE_ROGUE, Rogue.Outside))
            Rogue.Outside = null;
        return Rogue.Outside == null;
    }
}
