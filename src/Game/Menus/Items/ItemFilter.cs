using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A question by which items can be told apart, such as their strength.</summary>
/// <param name="KeysOf">An item may have several answers, or none.</param>
/// <param name="NameOf">What an answer is called.</param>
public sealed record ItemTrait(int Title, Func<ShownItem, IEnumerable<int>> KeysOf, Func<int, string> NameOf);

/// <summary>
/// What the player does not want to see in lists of items: one choice for the whole game, until the next screen that has such lists opens.
/// </summary>
public sealed class ItemFilter
{
    static readonly ItemTrait
        Strength = new(SORT_STR_ID, static item => [item.Strength], Equip_GetSortStrName),
        WeaponType = new(SORT_CATEGORY_ID, static item => [item.Category], Equip_GetWeaponCategoryName),
        Effect = new(EQUIP_ORIGINAL_EFF_ID, EffectsOf, Equip_GetSortName),
        MaterialType = new(SORT_CATEGORY_ID, static item => [Tables.Mat_GetCategory(item.Data)], Mat_GetCategorySortName),
        MaterialEffect = new(SORT_ITEM_EFF_ID, static item => [Tables.Mat_GetSort(item.Data)], Equip_GetSortName),
        PassiveEffect = new(SORT_SKILL_EFF_ID, PassiveEffectsOf, Psv_GetSortName);

    readonly HashSet<(ItemTrait Trait, int Kind, int Key)> _hidden;

    public ItemFilter() => _hidden = [];
    ItemFilter(ItemFilter other) => _hidden = [.. other._hidden];

    static LoadDataManager Tables => LoadDataManager.Instance;

    public static ItemFilter Current
    {
        get
        {
            var engine = Engine.Current;
            if (engine.Get<ItemFilter>() is not { } filter)
                engine.Set(filter = new ItemFilter());
            return filter;
        }
        set => Engine.Current.Set(value);
    }

    public static IReadOnlyList<ItemTrait> TraitsOf(int kind) => kind switch
    {
        ITEM_KIND_WEAPON => [WeaponType, Strength, Effect],
        ITEM_KIND_ARMOR or ITEM_KIND_RING => [Strength, Effect],
        ITEM_KIND_MATERIAL => [MaterialType, MaterialEffect],
        ITEM_KIND_SKILL => [PassiveEffect],
        _ => [],
    };

    public ItemFilter Clone() => new(this);
    public bool Equals(ItemFilter other) => _hidden.SetEquals(other._hidden);

    public bool Shows(int kind, ItemTrait trait, int key) => !_hidden.Contains((trait, kind, key));

    public void SetShown(int kind, ItemTrait trait, int key, bool shown)
    {
        if (shown)
            _hidden.Remove((trait, kind, key));
        else
            _hidden.Add((trait, kind, key));
    }

    /// <summary>An item is seen as long as one of its answers to each question is wanted.</summary>
    public bool Shows(ShownItem item)
    {
        if (_hidden.Count == 0)
            return true;
        foreach (var trait in TraitsOf(item.Kind))
            if (trait.KeysOf(item) is var keys && keys.Any() && !keys.Any(key => Shows(item.Kind, trait, key)))
                return false;
        return true;
    }

    static IEnumerable<int> EffectsOf(ShownItem item)
    {
        yield return Tables.Equip_GetSort(item.Kind, item.Data);
        if (item.Kind == ITEM_KIND_RING && Tables.Equip_GetSort_2(item.Data) is var second and > ITEM_SORT_NONE)
            yield return second;
    }

    static IEnumerable<int> PassiveEffectsOf(ShownItem item) =>
        Enumerable.Range(0, 3).Select(key => Tables.Psv_GetSort(item.Data, key)).Where(static key => key != -1);
}
