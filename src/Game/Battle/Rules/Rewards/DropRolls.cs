using Fernway.Save;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Battle;

/// <summary>Rolls what the enemies of one battle leave behind.</summary>
sealed class DropRolls(RewardTerms terms, IRandom random)
{
    readonly List<Goods> _found = [];

    /// <summary>Each thing once, in the order in which it first came.</summary>
    public IReadOnlyList<Goods> Found => _found;

    /// <summary>
    /// Rolls an item. With <paramref name="decay"/> the chance of a material shrinks to that percentage for each one held. Sure drops
    /// of enemies draw nothing.
    /// </summary>
    public void Roll(int id, int rate, int? decay, int min, int max, bool alwaysDraws = false)
    {
        if (id < 0)
            return;
        if (decay is { } percent && Item_GetKindAtID(id) == ITEM_KIND_MATERIAL && terms.Held(id) is var held and > 0)
            rate = (int)(rate * MathF.Pow(percent / 100f, held));
        if (!Comes(rate, alwaysDraws))
            return;
        var count = min < max ? random.Range(min, max + 1) : min;
        if (count > 0)
            Add(Goods.Item(id, count));
    }

    public void RollPassive(int id, int rate)
    {
        if (id >= 0 && Comes(rate, false) && !_found.Contains(Goods.Passive(id)))
            Add(Goods.Passive(id));
    }

    bool Comes(int rate, bool alwaysDraws)
    {
        if (rate < 1)
            return false;
        if (rate > 99 && !alwaysDraws)
            return true;
        var chance = terms.DropBonus < 1 ? rate : rate + (int)((float)(rate * terms.DropBonus) / 100);
        return random.Range(0, 100) < chance;
    }

    void Add(Goods goods)
    {
        // What this battle has brought so far takes room, too.
        if (!terms.HasRoom(goods with { Count = goods.Count + _found.Where(x => x.Kind == goods.Kind).Sum(x => x.Count) }))
            return;
        var place = _found.FindIndex(x => x with { Count = goods.Count } == goods);
        if (place < 0)
            _found.Add(goods);
        else
            _found[place] = goods with { Count = _found[place].Count + goods.Count };
    }
}
