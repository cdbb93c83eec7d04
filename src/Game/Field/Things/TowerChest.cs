/*
 * Reads and writes the chest at Index straight in the save, which holds its place, look and
 * content as well as its state.
 */
using System.Numerics;
using Fernway.Save;

namespace Fernway.Field;

/// <summary>A chest on the present floor of the tower. Once it is open, nothing is left of it.</summary>
sealed record TowerChest(int Index) : IChest
{
    static SaveDataManager Save => SaveDataManager.Instance;

    public bool IsClosed
    {
        get => Save.Rogue_TreasureCheckClose(Index);
        set
        {
            if (value)
                Save.Rogue_TreasureSetClose(Index);
            else
                Save.Rogue_TreasureSetOpen(Index);
        }
    }

    public Vector2 Place => Save.Rogue_TreasureGetPos(Index);
    public Vector2 Size => Vector2.One;
    /// <summary>
    /// Once open it gives null, so TreasureController hides it and it no longer blocks the way.
    /// </summary>
    public int? GetAnimation(bool closed) => closed ? Save.Rogue_TreasureGetAnim(Index) : null;

    public int? MapIcon => null;

    public int MinimapIcon_GetID() => MiniMap.MINIMAP_ID_TREASURE_ROGUE + Index;

    /// <summary>
    /// The count is fixed at 1; ItemGetProc stores the level only if it isn't 0.
    /// </summary>
    public Reward Content => new(
        Save.Rogue_TreasureGetItemType(Index), Save.Rogue_TreasureGetItemID(Index), 1, Save.Rogue_TreasureEquipLevel(Index));
}
