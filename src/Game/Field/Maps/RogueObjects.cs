using System.Numerics;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Field.MapDataEvent;

namespace Fernway.Save;

// What stands on a floor of the tower besides its chests: the stairs, their guard, and the places to change jobs. It is made from the
// run each time the floor is loaded, so what has been beaten or used stays away.
public sealed partial class SaveDataManager
{
    public const int ROGUE_NPC_ID_EXIT = 1000, ROGUE_NPC_ID_BOSS = 1050, ROGUE_NPC_ID_CHANGE_JOB = 1100;

    const string ROGUE_EVT_RES_NAME = "ev_RogueLike", ROGUE_EVT_EXIT = "EV_EXIT", ROGUE_EVT_EXIT_AROUND = "EV_EXIT_AROUND",
        ROGUE_EVT_BOSS = "EV_BOSS", ROGUE_EVT_CHANGE_JOB = "EV_CHANGE_JOB";

    /// <summary>
    /// A floor of the tower as a map: laid out when it is new, then furnished from the run, so that it is the same after a battle.
    /// </summary>
    public MapDataObject Rogue_CreateFloor(MapDataObject map, TileGrid grid, bool isNew, IRandom random)
    {
        if (isNew)
            Rogue_Create(new FloorGrid(grid.Width, grid.m_tiles_step, cell => IsFree(grid, cell % grid.Width, cell / grid.Width)), random);
        return Rogue_CreateObject(map);
    }

    static bool IsFree(TileGrid grid, int x, int y)
    {
        var middle = Util_Game.ConvertGridToMapCoordinate(x, y) + new Vector2(0, Util_Game.MAP_CHIP_SIZE_UNIT_HALF);
        return grid.IsPassable(middle);
    }

    /// <summary>The map with the people and events of the present floor.</summary>
    public MapDataObject Rogue_CreateObject(MapDataObject map)
    {
        var (exitX, exitY) = (RunWords[ROGUE_NEXT_POS_X], RunWords[ROGUE_NEXT_POS_Y]);
        var people = new List<MapDataNPC>
        {
            RogueObject(ROGUE_NPC_ID_EXIT, exitX, exitY, ROGUE_ANIM_EXIT, blocks: false, new MapDataEvent
            {
                m_res_data = new(ROGUE_EVT_RES_NAME, ROGUE_EVT_EXIT),
                m_player_stop = true,
                m_coll_enable = true,
                m_coll_rect = new Rect(-0.2f, -0.5f, 1.7f, 1.7f),
                m_coll_type = eCollCheck.Contain,
                m_flag_data = Flag(ConstantName.FLAG_ROGUE_EXIT),
            }),
        };
        // The boss stands on the stairs.
        if (Rogue_CheckBoss())
            people.Add(RogueObject(ROGUE_NPC_ID_BOSS, exitX, exitY, ROGUE_ANIM_BOSS, blocks: true,
                TalkTo(ROGUE_EVT_BOSS) with { m_flag_data = Flag(ConstantName.FLAG_ROGUE_BOSS_ALIVE) }));
        for (var row = 0; row < ROGUE_OBJ_LIMIT; row++)
            if (ObjectWord(row, ROGUE_OBJ_TYPE) == ROGUE_OBJ_TYPE_CHANGE_JOB && ObjectWord(row, ROGUE_OBJ_ALIVE) != 0)
                people.Add(RogueObject(ROGUE_NPC_ID_CHANGE_JOB, ObjectWord(row, ROGUE_OBJ_POS_X), ObjectWord(row, ROGUE_OBJ_POS_Y),
                    ROGUE_ANIM_CHANGE_JOB, blocks: true, TalkTo(ROGUE_EVT_CHANGE_JOB)));

        // A party that has said no to the stairs is asked again only after stepping back, over one of four strips around them.
        Rect[] around = [new(0, 2.5f, 5, 1), new(0, -2.5f, 5, 1), new(2.5f, -2, 1, 5), new(-2.5f, -2, 1, 5)];
        return map with
        {
            m_npc_datas = [.. people],
            m_evt_datas = [.. around.Select(strip => new MapDataEvent
            {
                m_res_data = new(ROGUE_EVT_RES_NAME, ROGUE_EVT_EXIT_AROUND),
                m_pos_x = exitX,
                m_pos_y = exitY,
                m_coll_enable = true,
                m_coll_rect = strip,
                m_flag_data = Flag(-ConstantName.FLAG_ROGUE_EXIT),
            })],
        };
    }

    static MapDataNPC RogueObject(int id, int x, int y, int action, bool blocks, MapDataEvent talk) => new()
    {
        m_self_id = id,
        m_pos_x = x,
        m_pos_y = y,
        m_coll_player = blocks,
        m_coll_map = false,
        m_anim_ctrl = new() { m_res_name = TreasureController.XML_TREASURE, m_action_index = action, m_action_fix = true },
        m_event_data = talk,
    };

    static MapDataEvent TalkTo(string eventer) => new()
    {
        m_res_data = new(ROGUE_EVT_RES_NAME, eventer),
        m_player_stop = true,
        m_emo_icon = eEmoIcon.Talk,
        m_coll_enable = true,
        m_coll_trigger = eCollTrigger.PlayerFront,
    };

    static FlagChecker Flag(int reference) => new(FlagChecker.eCheckType.Or, [reference]);
}
