/*
 * Answers what TreasureController asks of a chest by reading row Id of the treasure tables, and
 * the save for open or closed, at each call; it keeps no copy, so a change to either shows at the
 * next read.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>A chest of the table; its id is its row there.</summary>
sealed record MapChest(int Id) : IChest
{
    static LoadDataManager Tables => LoadDataManager.Instance;

    public bool IsClosed
    {
        get => !SaveDataManager.Instance.Treasure_CheckOpen(Id);
        set
        {
            if (value)
                SaveDataManager.Instance.Treasure_SetClose(Id);
            else
                SaveDataManager.Instance.Treasure_SetOpen(Id);
        }
    }

    public Vector2 Place =>
        Util_Game.ConvertGridToMapCoordinate(Tables.m_treasure_i[Id, TREASURE_I_X], Tables.m_treasure_i[Id, TREASURE_I_Y]);
    public Vector2 Size => new(Tables.m_treasure_i[Id, TREASURE_I_SIZE_W], Tables.m_treasure_i[Id, TREASURE_I_SIZE_H]);

    /// <summary>
    /// Closed and open each have their own invisible flag, so opening can make a chest appear or
    /// vanish. On null, TreasureController hides it and lets walkers through.
    /// </summary>
    public int? GetAnimation(bool closed) =>
        Tables.m_treasure_b[Id, closed ? TREASURE_B_CLOSE_INVISIBLE : TREASURE_B_OPEN_INVISIBLE] ? null
            : Tables.m_treasure_i[Id, closed ? TREASURE_I_ANIM_CLOSE_ID : TREASURE_I_ANIM_OPEN_ID];

    public int? MapIcon => Tables.m_treasure_i[Id, TREASURE_I_ICON_TYPE] is var icon and not -1 ? icon : null;

    public int MinimapIcon_GetID() => MiniMap.MINIMAP_ID_TREASURE_DEF + Id;

    /// <summary>
    /// StrengthLevel stays 0 here, so ItemGetProc returns -1 for these chests.
    /// </summary>
    public Reward Content => new(
        (eTreasureType)Tables.m_treasure_i[Id, TREASURE_ITEM_TYPE], Tables.m_treasure_i[Id, TREASURE_ITEM_ID],
        Tables.m_treasure_i[Id, TREASURE_ITEM_COUNT]);
}
