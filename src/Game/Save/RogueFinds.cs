using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Save;

/// <summary>What a floor of the tower may give away of one type, each with its weight.</summary>
sealed class RogueFinds
{
    const int ROGUE_ITEM_RATE_ADD = 1000, LastFloor = 50, RedrawLimit = 100;

    readonly SaveDataManager _save;
    readonly List<(int Id, int Weight)> _finds = [];
    int _total;

    /// <param name="chests">
    /// Types and strengths of the floor's chests: owned equipment comes up again only for a strength that the party lacks.
    /// </param>
    public RogueFinds(SaveDataManager save, int floor, int type, bool rare, List<(int Type, int Strength)> chests)
    {
        _save = save;
        Type = type;
        Rogue_AllocItemID(floor, rare, chests);
    }

    void Rogue_AllocItemID(int floor, bool rare, List<(int Type, int Strength)> chests)
    {
        var pool = LoadDataManager.Instance.m_rogue_item_i[Type];
        var offered = Type < ROGUE_ITEM_B_ARRAY_LENGTH ? LoadDataManager.Instance.m_rogue_item_b[Type] : null;
        for (var row = 0; row < pool.GetLength(0); row++)
        {
            var id = pool[row, ROGUE_ITEM_I_ID];
            if (id == -1 || offered?[row, rare ? ROGUE_ITEM_B_RARE : ROGUE_ITEM_B_NORMAL] == false || !Wanted(id, chests))
                continue;
            var weight = Weight(pool, row, floor);
            _finds.Add((id, weight));
            _total += weight;
        }
    }

    public int Type { get; }
    public bool IsEmpty => _total == 0;

    /// <summary>Equipment that is owned at that strength is put back a number of times.</summary>
    public int Rogue_GetItemID(int strength, IRandom random)
    {
        for (var redraws = 0; ; redraws++)
        {
            var drawn = random.Range(0, _total);
            var i = 0;
            while (drawn >= _finds[i].Weight)
                drawn -= _finds[i++].Weight;
            var (id, weight) = _finds[i];
            if (Type == ROGUE_ITEM_TYPE_SKILL)
            {
                _finds.RemoveAt(i);
                _total -= weight;
            }
            if (Type > ROGUE_ITEM_TYPE_RING || redraws == RedrawLimit || !_save.Item_CheckHave(Type, id, checkLevel: true, strength))
                return id;
        }
    }

    bool Wanted(int id, List<(int Type, int Strength)> chests) => Type switch
    {
        ROGUE_ITEM_TYPE_MAT => true,
        ROGUE_ITEM_TYPE_SKILL => !_save.Item_CheckHave(SaveDataManager.ITEM_KIND_SKILL, id),
        ROGUE_ITEM_TYPE_FRIEND => !_save.Chara_CheckEntry(id),
        ROGUE_ITEM_TYPE_JOB => !_save.Job_CheckEnable(id, checkOverwrite: true),
        _ => !_save.Item_CheckHave(Type, id)
            || chests.Exists(chest => chest.Type == Type && !_save.Item_CheckHave(Type, id, checkLevel: true, chest.Strength)),
    };

    /// <summary>Weapons and armour belong to a range of floors; of the others some come early, some late.</summary>
    int Weight(int[,] pool, int row, int floor)
    {
        var weight = pool[row, ROGUE_ITEM_I_RATE] * ROGUE_ITEM_RATE_ADD;
        if (Type is ROGUE_ITEM_TYPE_WEAPON or ROGUE_ITEM_TYPE_ARMOR)
            return floor >= pool[row, ROGUE_ITEM_I_RANGE_MIN] && floor <= pool[row, ROGUE_ITEM_I_RANGE_MAX] ? weight : 0;
        return pool[row, ROGUE_ITEM_I_TREND] switch
        {
            ROGUE_ITEM_TREND_FIRST => floor == 0 ? 0 : weight / floor,
            ROGUE_ITEM_TREND_LAST => weight * floor / LastFloor,
            _ => weight,
        };
    }
}
