/*
 * Rogue_Create turns a tile grid into a playable floor by drawing the start and exit cells,
 * rolling the boss battle and filling the object table. Floor number and area come from the run's
 * words, so Rogue_Setup has to advance the run first. PlaceFloorObjects then goes through the
 * kinds in order, drawing from the same cells and random source.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Save;

// Lays out a floor: start, exit, boss and objects. It all goes into the run, so the floor outlives battles and restarts.
public sealed partial class SaveDataManager
{
    public void Rogue_Create(FloorGrid grid, IRandom random)
    {
        var cells = new FloorCells(grid, random);
        // Both cells are drawn before any word is written, so a throw leaves the run unchanged.
        if (cells.Rogue_GetFloorIndex(blocks: false) is not var (startX, startY)
            || cells.Rogue_GetFloorIndex(blocks: false) is not var (exitX, exitY))
            throw new InvalidDataException("The tower's tile map has no ground to stand on.");
        (RunWords[ROGUE_START_POS_X], RunWords[ROGUE_START_POS_Y]) = (startX, startY);
        (RunWords[ROGUE_NEXT_POS_X], RunWords[ROGUE_NEXT_POS_Y]) = (exitX, exitY);

        RunWords[ROGUE_BOSS_ALIVE] = Rogue_CheckBoss() ? 1 : 0;
        if (Rogue_CheckBoss())
        {
            // The area's boss group gives one battle row, whose five enemy ids fill words 13 to
            // 17.
            RunWords[ROGUE_BOSS_TABLE] = Tables.Enc_Tbl_GetEventBtlIndex(Rogue_GetBossTable(), random);
            Tables.Enc_Tbl_GetEnemyIDs(RunWords[ROGUE_BOSS_TABLE], random).CopyTo(RunWords.AsSpan(ROGUE_BOSS_ID_1));
        }

        // Placing may stop early, so rows of the last floor must be emptied first.
        for (var row = 0; row < ROGUE_OBJ_LIMIT; row++)
            Rogue.m_rogue_obj[row, ROGUE_OBJ_TYPE] = -1;
        PlaceFloorObjects(cells, random);
    }

    void PlaceFloorObjects(FloorCells cells, IRandom random)
    {
        var floor = Rogue_GetLevel();
        // Floors 1, 6, 11 and so on pass a factor of 2.
        var rateFactor = floor % ROGUE_BOSS_LEVEL == 1 ? 2 : 1;
        var chests = new List<(int Type, int Strength)>();
        RogueFinds? finds = null;
        var (row, drawnType) = (0, -1);
        for (var kind = 0; kind < ROGUE_OBJ_TYPE_LENGTH; kind++)
        {
            // The first floor always has a companion, and each boss floor a place to change jobs.
            var sure = kind == ROGUE_OBJ_TYPE_FRIEND && floor == 1 || kind == ROGUE_OBJ_TYPE_CHANGE_JOB && Rogue_CheckBoss();
            var count = Tables.Rogue_GetObjCreateLength(kind, sure, rateFactor, random);
            var isChest = kind is ROGUE_OBJ_TYPE_ITEM or ROGUE_OBJ_TYPE_RARE_ITEM;
            // Plain and rare chests share the list: after three plain ones, the rare ones start at
            // index 3.
            var firstChest = chests.Count;
            for (var i = 0; isChest && i < count; i++)
                chests.Add(Tables.Rogue_GetItemType(random));

            for (var i = 0; i < count && row < ROGUE_OBJ_LIMIT; i++)
            {
                var (type, strength) = kind switch
                {
                    ROGUE_OBJ_TYPE_SKILL => (ROGUE_ITEM_TYPE_SKILL, 0),
                    ROGUE_OBJ_TYPE_FRIEND => (ROGUE_ITEM_TYPE_FRIEND, 0),
                    ROGUE_OBJ_TYPE_JOB => (ROGUE_ITEM_TYPE_JOB, 0),
                    ROGUE_OBJ_TYPE_CHANGE_JOB => (-1, 0),
                    _ => chests[firstChest + i],
                };
                var id = -1;
                if (type != -1)
                {
                    // Candidates last as long as objects of one type are drawn in a row, from plain chests over to rare ones too.
                    if (finds?.Type != type || drawnType != type)
                        finds = new RogueFinds(this, floor, type, kind == ROGUE_OBJ_TYPE_RARE_ITEM, chests);
                    // Ends this kind only; drawnType stays as it was, so a later kind of the same
                    // type builds new candidates.
                    if (finds.IsEmpty)
                        break;
                    id = finds.Rogue_GetItemID(strength, random);
                    drawnType = type;
                }
                // Without a cell left the whole floor is done, later kinds included.
                if (cells.Rogue_GetFloorIndex(blocks: true) is not var (x, y))
                    return;
                // Type 2 with strength 3 becomes 23; Rogue_TreasureEquipLevel splits it by ten, so
                // strength must stay below 10.
                PlaceFloorObject(row++, kind, isChest ? type * 10 + strength : 0, x, y, id);
            }
        }
    }

    void PlaceFloorObject(int row, int kind, int item, int x, int y, int id)
    {
        // The order must match the ROGUE_OBJ columns; the 1 is ROGUE_OBJ_ALIVE, not yet taken.
        ReadOnlySpan<int> words = [kind, item, x, y, 1, id];
        for (var column = 0; column < ROGUE_OBJ_LENGTH; column++)
            Rogue.m_rogue_obj[row, column] = words[column];
    }
}
