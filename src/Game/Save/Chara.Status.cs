using Fernway.Frame;
using Fernway.Script;
using static Fernway.Frame.ConstantName;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Save;

/// <summary>What a status starts from and what adds to it; -1 and None where nothing does.</summary>
/// <param name="Initial">Column of the character table.</param>
/// <param name="Growth">Column of the growth table.</param>
/// <param name="Piece">The kind of equipment whose main value counts.</param>
readonly record struct StatusRule(int Max, int Initial, int Growth, eItemEff Rate, eItemEff Flat, int Piece);

/// <summary>A piece of equipment as the formula sees it: its row in the data table, -1 none, and how strong it is.</summary>
readonly record struct EquipPiece(int Row, int Strength);

/// <summary>What worn pieces add to one status: a main value, and options. A piece has one of its own, and one that comes with strength.</summary>
ref struct EquipSum(StatusRule rule)
{
    public int Value, Rate, Flat;

    public void Add(LoadDataManager tables, int kind, EquipPiece piece)
    {
        if (piece.Row == -1)
            return;
        var item = Util.Row(tables.m_equip_i[kind], piece.Row);
        var strong = piece.Strength > 0;
        if (kind == rule.Piece)
            Value = item[strong ? LoadDataManager.EQUIP_I_VALUE_STR_PLUS_1 + piece.Strength - 1 : LoadDataManager.EQUIP_I_VALUE];
        AddOption(item[LoadDataManager.EQUIP_I_EFF], item[LoadDataManager.EQUIP_I_EFF_VALUE_2]);
        if (strong)
            AddOption(item[LoadDataManager.EQUIP_I_STR_EFF_KIND], item[LoadDataManager.EQUIP_I_STR_EFF_VALUE_1 + piece.Strength - 1]);
    }

    void AddOption(int effect, int amount)
    {
        if (effect == -1)
            return;
        if (effect == (int)rule.Rate)
            Rate += amount;
        else if (effect == (int)rule.Flat)
            Flat += amount;
    }
}

// How strong a character is. Battles and menus read everything through this one formula, also for equipment that is only tried on.
public sealed partial class SaveDataManager
{
    public const int
        STATUS_HP = 0, STATUS_PHYSICAL = 1, STATUS_SP = 2, STATUS_STAMINA = 3, STATUS_AT = 4, STATUS_DF = 5, STATUS_SPEED = 6,
        STATUS_CR = 7, STATUS_CR_AT = 8, STATUS_SPLIT = 9, STATUS_AVOID = 10;

    /// <summary>In place of an inventory row: what the character wears now, or nothing at all.</summary>
    public const int EQUIP_WORN = -1, EQUIP_NOTHING = 9999;

    static readonly StatusRule[] _statusRules =
    [
        new(PLAYER_HP_MAX, -1, -1, eItemEff.HP_Rate, eItemEff.HP, ITEM_KIND_RING),
        new(PLAYER_PHYSICAL_MAX, CHARA_I_HP, GROW_UP_TYPE_HP, eItemEff.None, eItemEff.None, -1),
        new(PLAYER_SP_MAX, CHARA_I_SP, -1, eItemEff.None, eItemEff.SP, -1),
        new(PLAYER_STAMINA_MAX, CHARA_I_STAMINA, -1, eItemEff.None, eItemEff.Stamina, -1),
        new(PLAYER_ATTACK_MAX, CHARA_I_AT, GROW_UP_TYPE_ATTACK, eItemEff.AT_Rate, eItemEff.AT, ITEM_KIND_WEAPON),
        new(PLAYER_GUARD_MAX, CHARA_I_DF, GROW_UP_TYPE_GUARD, eItemEff.DF_Rate, eItemEff.DF, ITEM_KIND_ARMOR),
        new(PLAYER_SPEED_MAX, CHARA_I_SPEED, GROW_UP_TYPE_SPEED, eItemEff.Speed_Rate, eItemEff.Speed, -1),
        new(PLAYER_CRITICAL_RATE_MAX, CHARA_I_CR, -1, eItemEff.None, eItemEff.CR, -1),
        new(PLAYER_CRITICAL_DAMAGE_MAX, CHARA_I_CR_AT, -1, eItemEff.None, eItemEff.CR_Dmg, -1),
        new(PLAYER_SPLIT_MAX, CHARA_I_SPLIT, -1, eItemEff.None, eItemEff.Split, -1),
        new(PLAYER_AVOID_MAX, CHARA_I_AVOID, -1, eItemEff.None, eItemEff.Avoid, -1),
    ];

    int _statusJob = -1, _statusStage = -1;

    /// <summary>Materials bound to a job or a stage count from now on; the battle names them around its own questions.</summary>
    public void Chara_SetCalcStatusState(int job, int stage) => (_statusJob, _statusStage) = (job, stage);
    public void Chara_ResetCalcStatusState() => Chara_SetCalcStatusState(-1, -1);

    public static int Chara_GetStatusMax(int type) => type >= 0 && type < _statusRules.Length ? _statusRules[type].Max : 0;

    /// <summary>
    /// A status value, with what the character wears or with other rows of the inventory in its place.
    /// <paramref name="data"/> is a row of the equipment table to try on, not yet owned, in the slot that counts for this status.
    /// </summary>
    public int Chara_GetStatus(int id, int type, bool calcEquip = true,
        int weapon = EQUIP_WORN, int armor = EQUIP_WORN, int ring = EQUIP_WORN, int data = -1)
    {
        if (Chara_GetStatusMax(type) == 0)
            return 0;
        ref readonly var rule = ref _statusRules[type];
        var tables = Tables;
        var record = Util.Row(Characters.m_chara_sh, id);
        int level = record[CHARA_KIND_SH_LEVEL];

        if (type == STATUS_PHYSICAL)
            return PhysicalOf(tables, id, level);
        float value = type == STATUS_HP
            ? level * PhysicalOf(tables, id, level) / 5 + level * 20 + 100
            : Grown(tables, id, level, rule);

        var materials = ItemEffectTotals(_statusJob, _statusStage);
        if (rule.Rate != eItemEff.None)
            Raise(ref value, materials[(int)rule.Rate]);
        value += materials[(int)rule.Flat];

        if (calcEquip)
        {
            var worn = new EquipSum(rule);
            worn.Add(tables, ITEM_KIND_WEAPON, PieceInSlot(record, ITEM_KIND_WEAPON, weapon, rule.Piece == ITEM_KIND_WEAPON ? data : -1));
            worn.Add(tables, ITEM_KIND_ARMOR, PieceInSlot(record, ITEM_KIND_ARMOR, armor, rule.Piece == ITEM_KIND_ARMOR ? data : -1));
            worn.Add(tables, ITEM_KIND_RING, PieceInSlot(record, ITEM_KIND_RING, ring, rule.Piece == ITEM_KIND_RING ? data : -1));
            value += worn.Value;
            Raise(ref value, worn.Rate);
            value += worn.Flat;
        }
        return Math.Clamp((int)value, 0, rule.Max);
    }

    /// <summary>What HP are made of; nothing but level and growth adds to it.</summary>
    static int PhysicalOf(LoadDataManager tables, int id, int level) =>
        Math.Clamp(Grown(tables, id, level, _statusRules[STATUS_PHYSICAL]), 0, _statusRules[STATUS_PHYSICAL].Max);

    static int Grown(LoadDataManager tables, int id, int level, in StatusRule rule) =>
        tables.m_chara_i[id, rule.Initial] + (rule.Growth == -1 ? 0 : tables.Grow_CalcData(id, level, rule.Growth));

    static void Raise(ref float value, int percent) => value += value * percent / 100;

    EquipPiece PieceInSlot(ReadOnlySpan<short> record, int kind, int row = EQUIP_WORN, int data = -1)
    {
        if (row == EQUIP_NOTHING)
            return new(-1, 0);
        if (data != -1)
            return new(data, 0);
        if (row == EQUIP_WORN)
            row = record[CHARA_KIND_SH_WEAPON + kind];
        if (row == -1)
            return new(-1, 0);
        var piece = Util.Row(Items.Pieces(kind)!, row);
        return piece[EQUIP_SH_ID] == -1 ? new(-1, 0) : new(LoadDataManager.Equip_GetIndex(kind, piece[EQUIP_SH_ID]), piece[EQUIP_SH_STR_LEVEL]);
    }
}
