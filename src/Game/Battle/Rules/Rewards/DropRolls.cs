using static Fernway.Save.SaveDataManager;

namespace Fernway.Battle;

/// <summary>Rolls what the enemies of one battle leave behind.</summary>
sealed class DropRolls(RewardTerms terms, IRandom random)
{
    readonly List<Drop> _found = [];

    /// <summary>Each thing once, in the order in which it first came.</summary>
    public IReadOnlyList<Drop> Found => _found;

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
        var kind = Item_GetKindAtID(id);
        if (count > 0 && (kind == ITEM_KIND_MATERIAL || terms.HasRoom(kind, CountOf(kind) + count, id)))
            Add(id, count);
    }

    public void RollPassive(int id, int rate)
    {
        if (id >= 0 && Comes(rate, false) && !_found.Exists(x => x.Id == id + Drop.DROP_PSV_ADD)
            && terms.HasRoom(ITEM_KIND_SKILL, CountOf(ITEM_KIND_SKILL) + 1, id))
            Add(id + Drop.DROP_PSV_ADD, 1);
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

    /// <summary>What this battle has brought so far takes room, too.</summary>
    int CountOf(int kind) => _found.Where(x => x.Kind == kind).Sum(x => x.Count);

    void Add(int id, int count)
    {
        var place = _found.FindIndex(x => x.Id == id);
        if (place < 0)
            _found.Add(new(id, count));
        else
            _found[place] = new(id, _found[place].Count + count);
    }
}
