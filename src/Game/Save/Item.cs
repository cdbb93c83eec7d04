using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>
/// What the party owns. Weapons, armour, rings and passive skills are single pieces, each in a row of its own, and everybody
/// refers to them by that row; materials are counted.
/// </summary>
public sealed class Inventory
{
    static readonly string[] KindNames = ["weapon", "armour", "ring"];

    public readonly short[,] m_weapon_sh = new short[WEAPON_SIZE, EQUIP_SH_DATA_SIZE];
    public readonly short[,] m_armor_sh = new short[ARMOR_SIZE, EQUIP_SH_DATA_SIZE];
    public readonly short[,] m_ring_sh = new short[RING_SIZE, EQUIP_SH_DATA_SIZE];
    public readonly short[,] m_skill_sh = new short[SKILL_SIZE, SKILL_SH_DATA_SIZE];
    public readonly short[,] m_mat_sh = new short[MATERIAL_SIZE, MAT_SH_DATA_SIZE];
    public readonly ItemEffects Effects = new();

    public Inventory()
    {
        for (var kind = ITEM_KIND_WEAPON; kind <= ITEM_KIND_SKILL; kind++)
            for (var row = 0; row < Pieces(kind)!.GetLength(0); row++)
                Empty(kind, row);
    }

    /// <summary>Owns nothing but the materials of another.</summary>
    public Inventory(Inventory materials) : this() => Array.Copy(materials.m_mat_sh, m_mat_sh, m_mat_sh.Length);

    internal void Check(SaveStream stream, LoadDataManager tables)
    {
        for (var kind = ITEM_KIND_WEAPON; kind <= ITEM_KIND_RING; kind++)
        {
            var pieces = Pieces(kind)!;
            for (var row = 0; row < pieces.GetLength(0); row++)
            {
                if (pieces[row, EQUIP_SH_ID] is var id and not -1)
                    stream.Check(LoadDataManager.Equip_GetIndex(kind, id), 0, tables.m_equip_i[kind].GetLength(0), KindNames[kind]);
                stream.Check(pieces[row, EQUIP_SH_STR_LEVEL], -1, LoadDataManager.EQUIP_STR_LEVEL + 1, "strength");
            }
        }
        for (var row = 0; row < SKILL_SIZE; row++)
            stream.Check(m_skill_sh[row, SKILL_SH_ID], -1, tables.m_psv_i.GetLength(0), "passive skill");
        for (var i = 0; i < MATERIAL_SIZE; i++)
            if (m_mat_sh[i, MAT_SH_COUNT] != 0 || m_mat_sh[i, MAT_SH_GET_FLAG] != MAT_GET_FLAG_NONE)
                stream.Check(i, 0, tables.m_mat_i.GetLength(0), "material");
    }

    /// <summary>The rows of a kind whose first value is an id and whose last one is the new mark; materials have none.</summary>
    public short[,]? Pieces(int kind) => kind switch
    {
        ITEM_KIND_WEAPON => m_weapon_sh,
        ITEM_KIND_ARMOR => m_armor_sh,
        ITEM_KIND_RING => m_ring_sh,
        ITEM_KIND_SKILL => m_skill_sh,
        _ => null,
    };

    public void Empty(int kind, int row)
    {
        var pieces = Pieces(kind)!;
        pieces[row, PIECE_ID] = -1;
        if (kind != ITEM_KIND_SKILL)
            pieces[row, EQUIP_SH_STR_LEVEL] = -1;
        pieces[row, NewMark(pieces)] = 0;
    }

    public static int NewMark(short[,] pieces) => pieces.GetLength(1) - 1;
}

public sealed partial class SaveDataManager
{
    public const int ITEM_KIND_WEAPON = 0, ITEM_KIND_ARMOR = 1, ITEM_KIND_RING = 2, ITEM_KIND_SKILL = 3, ITEM_KIND_MATERIAL = 4,
        ITEM_KIND_LENGTH = 5;
    public const int WEAPON_SIZE = 100, ARMOR_SIZE = 100, RING_SIZE = 100, SKILL_SIZE = 200, MATERIAL_SIZE = 200;

    /// <summary>A strength level of -1 was never raised and counts as 0.</summary>
    public const int EQUIP_SH_ID = 0, EQUIP_SH_STR_LEVEL = 1, EQUIP_SH_NEW_FLAG = 2, EQUIP_SH_DATA_SIZE = 3;
    public const int SKILL_SH_ID = 0, SKILL_SH_NEW_FLAG = 1, SKILL_SH_DATA_SIZE = 2;
    public const int MAT_SH_COUNT = 0, MAT_SH_GET_FLAG = 1, MAT_SH_DATA_SIZE = 2;
    public const int MAT_GET_FLAG_NONE = 0, MAT_GET_FLAG_NEW = 1, MAT_GET_FLAG_OLD = 2;
    internal const int PIECE_ID = 0;

    public Inventory Items => Game.Items;

    /// <summary>
    /// Adds a piece of equipment (by item id) or a passive skill and returns its row, or adds to a material (by its index) and
    /// returns that. -1 when there is no room.
    /// </summary>
    public int Item_NewAdd(int kind, int id, int count = 1, bool achieveCancel = false)
    {
        if (kind == ITEM_KIND_MATERIAL)
        {
            AddMaterial(id, count);
            return id;
        }
        var row = Item_SearchFreeSpace(kind);
        if (row == -1)
            return -1;
        var pieces = Items.Pieces(kind)!;
        pieces[row, PIECE_ID] = (short)id;
        pieces[row, Inventory.NewMark(pieces)] = 1;
        if (kind == ITEM_KIND_SKILL && !achieveCancel && Tables.m_psv_i[id, LoadDataManager.PSV_I_ALBUM_ID] != -1)
            Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_GET_PSV, id);
        return row;
    }

    /// <summary>Empties a row, also one that is worn, or takes some of a material away; a count of -1 takes all.</summary>
    public void Item_Release(int kind, int index, int count = -1)
    {
        if (kind == ITEM_KIND_MATERIAL)
            AddMaterial(index, -(count == -1 ? Items.m_mat_sh[index, MAT_SH_COUNT] : count), markAsGot: false);
        else
            Items.Empty(kind, index);
    }

    void AddMaterial(int index, int count, bool markAsGot = true)
    {
        var materials = Items.m_mat_sh;
        materials[index, MAT_SH_COUNT] =
            (short)Math.Clamp(materials[index, MAT_SH_COUNT] + count, 0, Tables.m_mat_i[index, LoadDataManager.MAT_I_HAVE_LIMIT]);
        if (markAsGot && materials[index, MAT_SH_GET_FLAG] == MAT_GET_FLAG_NONE)
            materials[index, MAT_SH_GET_FLAG] = MAT_GET_FLAG_NEW;
        ItemEff_SetNeedUpdate();
    }

    public int Item_GetArraySize(int kind) => kind == ITEM_KIND_MATERIAL ? MATERIAL_SIZE : Items.Pieces(kind)?.GetLength(0) ?? 0;

    /// <summary>The first empty row; -1 when all are taken.</summary>
    public int Item_SearchFreeSpace(int kind) => FindPiece(kind, -1);

    int FindPiece(int kind, int id)
    {
        if (Items.Pieces(kind) is { } pieces)
            for (var row = 0; row < pieces.GetLength(0); row++)
                if (pieces[row, PIECE_ID] == id)
                    return row;
        return -1;
    }

    /// <summary>What lies in a row: an item id, or a passive skill's; -1 when nothing does, or when a material was never got.</summary>
    public int Item_GetID(int kind, int index) =>
        index == -1 ? -1
        : Items.Pieces(kind) is { } pieces ? pieces[index, PIECE_ID]
        : kind == ITEM_KIND_MATERIAL && Items.m_mat_sh[index, MAT_SH_GET_FLAG] != MAT_GET_FLAG_NONE ? index + LoadDataManager.MAT_ID_SUB
        : -1;

    public static int Item_GetKindAtID(int id) => id switch
    {
        < LoadDataManager.ARMOR_ID_SUB => ITEM_KIND_WEAPON,
        < LoadDataManager.RING_ID_SUB => ITEM_KIND_ARMOR,
        < LoadDataManager.MAT_ID_SUB => ITEM_KIND_RING,
        _ => ITEM_KIND_MATERIAL,
    };

    /// <summary>The row of the item's data table; -1 for an empty row.</summary>
    public int Item_GetDataListIndex(int kind, int index) => Item_GetID(kind, index) switch
    {
        -1 => -1,
        var id when kind == ITEM_KIND_SKILL => id,
        var id when kind == ITEM_KIND_MATERIAL => id - LoadDataManager.MAT_ID_SUB,
        var id => LoadDataManager.Equip_GetIndex(kind, id),
    };

    /// <summary>Materials go by their index here. With the check only a piece of exactly that strength counts.</summary>
    public bool Item_CheckHave(int kind, int id, bool checkLevel = false, int level = 0)
    {
        if (kind == ITEM_KIND_MATERIAL)
            return Items.m_mat_sh[id, MAT_SH_COUNT] > 0;
        if (!checkLevel || kind == ITEM_KIND_SKILL)
            return FindPiece(kind, id) != -1;
        var pieces = Items.Pieces(kind)!;
        for (var row = 0; row < pieces.GetLength(0); row++)
            if (pieces[row, EQUIP_SH_ID] == id && Math.Max((int)pieces[row, EQUIP_SH_STR_LEVEL], 0) == Math.Max(level, 0))
                return true;
        return false;
    }

    public bool Mat_CheckHave(int index) => Item_CheckHave(ITEM_KIND_MATERIAL, index);

    /// <summary>Room for so many more; a passive skill that is owned already has none.</summary>
    public bool Item_CheckEquipFreeSpace(int kind, int length, int id = -1)
    {
        if (Items.Pieces(kind) is not { } pieces)
            return true;
        if (kind == ITEM_KIND_SKILL && id != -1 && FindPiece(kind, id) != -1)
            return false;
        var free = 0;
        for (var row = 0; row < pieces.GetLength(0); row++)
            if (pieces[row, PIECE_ID] == -1)
                free++;
        return free >= Math.Max(length, 1);
    }

    public bool Item_CheckNowEquipUser(int kind, int index) => Item_GetEquipUserID(kind, index) != -1;

    /// <summary>The first character who wears the row, joined or not; -1 none.</summary>
    public int Item_GetEquipUserID(int kind, int index)
    {
        if (index != -1 && kind is >= ITEM_KIND_WEAPON and <= ITEM_KIND_SKILL)
            for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
                if (FindWorn(id, CHARA_KIND_SH_WEAPON + kind, index) != -1)
                    return id;
        return -1;
    }

    public bool Item_GetNewFlag(int kind, int index) => Items.Pieces(kind) is { } pieces
        ? pieces[index, PIECE_ID] != -1 && pieces[index, Inventory.NewMark(pieces)] == 1
        : Items.m_mat_sh[index, MAT_SH_GET_FLAG] == MAT_GET_FLAG_NEW;

    public void Item_ClearNewFlag(int kind, int index)
    {
        if (Items.Pieces(kind) is { } pieces)
            pieces[index, Inventory.NewMark(pieces)] = 0;
        else
            Items.m_mat_sh[index, MAT_SH_GET_FLAG] = MAT_GET_FLAG_OLD;
    }

    public bool Item_CheckCanDumpOrSell(int kind, int index) => Item_GetDataListIndex(kind, index) is var row && row != -1 && kind switch
    {
        ITEM_KIND_SKILL => true,
        ITEM_KIND_MATERIAL => Tables.m_mat_i[row, LoadDataManager.MAT_I_SELL] != -1,
        _ => Tables.m_equip_i[kind][row, LoadDataManager.EQUIP_I_SELL] != -1,
    };
}
