/*
 * Keeps opened chests and released monster pages as bits in two int arrays, which are set, cleared
 * and asked by id through the Util bit helpers.
 */
using Fernway.Frame;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>A bit for each chest that was opened and each page of the monster book.</summary>
public sealed class Marks
{
    /// <summary>
    /// Twenty ints hold 640 bits and the ten below hold 320, which bounds the ids.
    /// </summary>
    public readonly int[] m_treasure_i = new int[TREASURE_DATA_SIZE];
    public readonly int[] m_monster_i = new int[MONSTER_DATA_SIZE];
}

public sealed partial class SaveDataManager
{
    public const int TREASURE_DATA_SIZE = 20, MONSTER_DATA_SIZE = 10;

    public Marks Marks => Game.Marks;

    public bool Treasure_CheckOpen(int id) => Util.BitCheck(Marks.m_treasure_i, id);
    public void Treasure_SetOpen(int id) => Util.BitOn(Marks.m_treasure_i, id);
    public void Treasure_SetClose(int id) => Util.BitOff(Marks.m_treasure_i, id);

    public bool Monster_CheckRelease(int id) => Util.BitCheck(Marks.m_monster_i, id);
    public void Monster_SetRelease(int id) => Util.BitOn(Marks.m_monster_i, id);
    public void Monster_SetClose(int id) => Util.BitOff(Marks.m_monster_i, id);
}
