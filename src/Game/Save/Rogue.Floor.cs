using System.Numerics;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Save;

// What the field, the battle and the result screens ask about the present floor.
public sealed partial class SaveDataManager
{
    public const int ROGUE_OBJ_TYPE = 0, ROGUE_OBJ_ITEM_TYPE = 1, ROGUE_OBJ_POS_X = 2, ROGUE_OBJ_POS_Y = 3, ROGUE_OBJ_ALIVE = 4,
        ROGUE_OBJ_ID = 5, ROGUE_OBJ_LENGTH = 6, ROGUE_OBJ_LIMIT = 30;

    /// <summary>-1 is an unused row.</summary>
    public const int ROGUE_OBJ_TYPE_ITEM = 0, ROGUE_OBJ_TYPE_RARE_ITEM = 1, ROGUE_OBJ_TYPE_SKILL = 2, ROGUE_OBJ_TYPE_FRIEND = 3,
        ROGUE_OBJ_TYPE_JOB = 4, ROGUE_OBJ_TYPE_CHANGE_JOB = 5, ROGUE_OBJ_TYPE_LENGTH = 6;

    /// <summary>What an enemy that is no boss counts in the score.</summary>
    public const int PointsPerEnemy = 10;

    /// <summary>Actions of the animation that shows the floor's objects.</summary>
    public const int ROGUE_ANIM_TREASURE = 0, ROGUE_ANIM_TREASURE_RARE = 1, ROGUE_ANIM_SKILL = 2, ROGUE_ANIM_FRIEND = 3,
        ROGUE_ANIM_JOB = 4, ROGUE_ANIM_CHANGE_JOB = 5, ROGUE_ANIM_EXIT = 6, ROGUE_ANIM_BOSS = 7;

    public int Rogue_GetLevel() => RunWords[ROGUE_STAGE_LEVEL];
    public bool Rogue_CheckBoss() => Rogue_GetLevel() % ROGUE_BOSS_LEVEL == 0;
    public bool Rogue_AliveBoss() => RunWords[ROGUE_BOSS_ALIVE] == 1;
    public void Rogue_SetBossDead() => RunWords[ROGUE_BOSS_ALIVE] = 0;
    public int Rogue_GetBossTableIndex() => RunWords[ROGUE_BOSS_TABLE];
    public int Rogue_GetBossID(int p) => RunWords[ROGUE_BOSS_ID_1 + p];

    /// <summary>The names of the floor's tile set and tile map.</summary>
    public string Rogue_GetTileSet() => Tables.Rogue_GetTileSet(Area);
    public string Rogue_GetTileMap() => Tables.Rogue_GetTileMap(Rogue_GetLevel(), RunWords[ROGUE_TILE_ID]);

    public int Rogue_GetMapID() => Tables.Rogue_GetMapID(Area);
    public int Rogue_GetEnemyTable() => Tables.Rogue_GetEnemyTable(Area);
    public int Rogue_GetBossTable() => Tables.Rogue_GetBossTable(Area);
    public int Rogue_GetElement() => Tables.Rogue_GeElement(Area);

    int Area => RunWords[ROGUE_AREA_ID];

    /// <summary>Enemies grow with every floor, from the level that the tables give its range.</summary>
    public int Rogue_GetEnemyLevel() => Math.Max(1, Tables.Rogue_GetEnemyLevel(Rogue_GetLevel())) + Rogue_GetLevel() - 1;
    public int Rogue_GetBossLevel() => Math.Max(1, Tables.Rogue_GetBossLevel(Rogue_GetLevel())) + Rogue_GetLevel() - 1;

    public Vector2 Rogue_GetStartPos() => Util_Game.ConvertGridToMapCoordinate(RunWords[ROGUE_START_POS_X], RunWords[ROGUE_START_POS_Y]);

    public int Rogue_GetEncounterCount() => RunWords[ROGUE_ENCOUNTER_COUNT];
    public void Rogue_AddEncounterCount() => RunWords[ROGUE_ENCOUNTER_COUNT]++;
    public void Rogue_AddEscapeCount() => RunWords[ROGUE_ESCAPE]++;

    public int Rogue_GetScoreEnemy() => RunWords[ROGUE_SCORE_ENEMY];
    public void Rogue_AddScoreEnemy() => RunWords[ROGUE_SCORE_ENEMY]++;
    public int Rogue_GetScoreBoss() => RunWords[ROGUE_SCORE_BOSS];

    /// <summary>A strong boss is worth more, most of all to a weak hero who never ran away.</summary>
    public void Rogue_AddScoreBoss()
    {
        float boss = Rogue_GetBossLevel();
        var gain = (boss / 20 + boss / Chara_GetLevel(0)) / (RunWords[ROGUE_ESCAPE] * 0.5f + 1) * 5_000;
        RunWords[ROGUE_SCORE_BOSS] += Math.Clamp((int)gain, 0, ConstantName.ROGUE_SCORE_BOSS_MAX);
    }

    public int Rogue_GetScoreTotal() =>
        Math.Clamp(Rogue_GetScoreEnemy() * PointsPerEnemy + Rogue_GetScoreBoss(), 0, ConstantName.ROGUE_SCORE_TOTAL_MAX);

    int ObjectWord(int index, int column) => Rogue.m_rogue_obj[index, column];

    public bool Rogue_TreasureCheckClose(int index) => ObjectWord(index, ROGUE_OBJ_ALIVE) == 1;
    public void Rogue_TreasureSetOpen(int index) => Rogue.m_rogue_obj[index, ROGUE_OBJ_ALIVE] = 0;
    public void Rogue_TreasureSetClose(int index) => Rogue.m_rogue_obj[index, ROGUE_OBJ_ALIVE] = 1;

    public Vector2 Rogue_TreasureGetPos(int index) =>
        Util_Game.ConvertGridToMapCoordinate(ObjectWord(index, ROGUE_OBJ_POS_X), ObjectWord(index, ROGUE_OBJ_POS_Y));

    public int Rogue_TreasureGetAnim(int index) =>
        ObjectWord(index, ROGUE_OBJ_TYPE) is >= ROGUE_OBJ_TYPE_RARE_ITEM and <= ROGUE_OBJ_TYPE_JOB and var type ? type : ROGUE_ANIM_TREASURE;

    public int Rogue_TreasureGetItemID(int index) => ObjectWord(index, ROGUE_OBJ_ID);

    public LoadDataManager.eTreasureType Rogue_TreasureGetItemType(int index) => ObjectWord(index, ROGUE_OBJ_TYPE) switch
    {
        ROGUE_OBJ_TYPE_SKILL => LoadDataManager.eTreasureType.Skill,
        ROGUE_OBJ_TYPE_FRIEND => LoadDataManager.eTreasureType.Friend,
        ROGUE_OBJ_TYPE_JOB => LoadDataManager.eTreasureType.Job,
        _ => LoadDataManager.eTreasureType.Item,
    };

    /// <summary>How strong the equipment in a chest is; materials have no strength.</summary>
    public int Rogue_TreasureEquipLevel(int index) =>
        ObjectWord(index, ROGUE_OBJ_TYPE) is ROGUE_OBJ_TYPE_ITEM or ROGUE_OBJ_TYPE_RARE_ITEM
        && ObjectWord(index, ROGUE_OBJ_ITEM_TYPE) is var word && word / 10 != LoadDataManager.ROGUE_ITEM_TYPE_MAT ? word % 10 : 0;

    /// <summary>How many rows are something to take.</summary>
    public int Rogue_TreasureGetCreateLength()
    {
        var count = 0;
        for (var row = Rogue_TreasureGetCreateID(0); row != -1; row = Rogue_TreasureGetCreateID(row + 1))
            count++;
        return count;
    }

    /// <summary>The first such row from this one on; -1 when there is none.</summary>
    public int Rogue_TreasureGetCreateID(int from)
    {
        for (var row = from; row < ROGUE_OBJ_LIMIT; row++)
            if (ObjectWord(row, ROGUE_OBJ_TYPE) is not (-1 or ROGUE_OBJ_TYPE_CHANGE_JOB))
                return row;
        return -1;
    }
}
