using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A property by which items can be told apart, such as their strength: one group of boxes in the filter dialog.</summary>
/// <param name="KeysOf">An item may have several keys, or none.</param>
/// <param name="NameOf">What a key is called.</param>
/// <param name="FixedKeys">Offered whatever the list holds.</param>
public sealed record ItemTrait(int Title, Func<ShownItem, int[]> KeysOf, Func<int, string> NameOf, int[]? FixedKeys = null);

/// <summary>
/// What the player does not want to see in the lists of one screen. The screen's filter dialog writes it, its list reads it.
/// </summary>
public sealed class ItemFilter
{
    const int GROUP_MAX_LENGTH = 3;

    static readonly ItemTrait
        Strength = new(SORT_STR_ID, static item => item.Row == -1 ? [] : [item.Strength], Equip_GetSortStrName,
            [.. Enumerable.Range(0, EQUIP_STR_LEVEL + 1)]),
        WeaponType = new(SORT_CATEGORY_ID, static item => [item.Category], Equip_GetWeaponCategoryName),
        Effect = new(EQUIP_ORIGINAL_EFF_ID, EffectsOf, Equip_GetSortName),
        MaterialType = new(SORT_CATEGORY_ID, static item => [Tables.Mat_GetCategory(item.Data)], Mat_GetCategorySortName),
        MaterialEffect = new(SORT_ITEM_EFF_ID, static item => [Tables.Mat_GetSort(item.Data)], Equip_GetSortName),
        PassiveEffect = new(SORT_SKILL_EFF_ID, PassiveEffectsOf, Psv_GetSortName);

    /// <summary>By item kind and group; bit n hides key n.</summary>
    readonly uint[] m_bit = new uint[ITEM_KIND_LENGTH * GROUP_MAX_LENGTH], m_bit_prev = new uint[ITEM_KIND_LENGTH * GROUP_MAX_LENGTH];

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>Whether anything differs from the last <see cref="Remember"/>.</summary>
    public bool IsChanged => !m_bit.AsSpan().SequenceEqual(m_bit_prev);

    /// <summary>The groups of an item kind, in the order of the dialog.</summary>
    public static ItemTrait[] TraitsOf(int kind) => kind switch
    {
        ITEM_KIND_WEAPON => [WeaponType, Strength, Effect],
        ITEM_KIND_ARMOR or ITEM_KIND_RING => [Strength, Effect],
        ITEM_KIND_MATERIAL => [MaterialType, MaterialEffect],
        _ => [PassiveEffect],
    };

    public void Remember() => m_bit.CopyTo(m_bit_prev, 0);
    public void Restore() => m_bit_prev.CopyTo(m_bit, 0);

    public bool Shows(int kind, int group, int key) => (Hidden(kind, group) & 1u << key) == 0;
    public bool ShowsAll(int kind, int group) => Hidden(kind, group) == 0;

    public void SetShown(int kind, int group, int key, bool shown) =>
        Hidden(kind, group) = shown ? Hidden(kind, group) & ~(1u << key) : Hidden(kind, group) | 1u << key;

    /// <summary>An item is listed as long as every group wants one of its keys.</summary>
    public bool CheckCanRegister(ShownItem item)
    {
        var traits = TraitsOf(item.Kind);
        for (var group = 0; group < traits.Length; group++)
            if (traits[group].KeysOf(item) is [_, ..] keys && !keys.Any(key => Shows(item.Kind, group, key)))
                return false;
        return true;
    }

    ref uint Hidden(int kind, int group) => ref m_bit[kind * GROUP_MAX_LENGTH + group];

    static int[] EffectsOf(ShownItem item) =>
        Present(Tables.Equip_GetSort(item.Kind, item.Data), item.Kind == ITEM_KIND_RING ? Tables.Equip_GetSort_2(item.Data) : -1);

    static int[] PassiveEffectsOf(ShownItem item) =>
        Present(Tables.Psv_GetSort(item.Data, 0), Tables.Psv_GetSort(item.Data, 1), Tables.Psv_GetSort(item.Data, 2));

    static int[] Present(params int[] keys) => Array.FindAll(keys, static key => key != -1);
}
