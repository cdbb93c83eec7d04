/*
 * Lists who can take one inventory item and puts it on the chosen character. Lines packs character
 * and slot into each line's id; ShowDetail and Act unpack it, and Act turns down a closed passive
 * slot before it writes to the save.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Who could have an item of the inventory. A passive goes into one of two slots.</summary>
sealed class WearerPage(int kind, int row) : LinePage
{
    /// <summary>A line's id says who, and which slot of his.</summary>
    const int SlotsPerCharacter = 100;

    TriedItemView _view = null!;

    static SaveDataManager Save => SaveDataManager.Instance;

    public override int Id => MenuScene.MENU_STR;

    protected override string Title => GetLocaleText(MENU_ITEM_EQU_HEADER_ID);
    protected override string EmptyText(int tab) => GetLocaleText(SHOP_NON_EQU_CHARA_ID);

    protected override IEnumerable<ListLine> Lines(int tab)
    {
        // A buffer that the save fills; the returned count tells Take how many entries are real.
        var ids = new int[LoadDataManager.CHARA_MAX];
        if (kind == ITEM_KIND_SKILL)
            return ids.Take(Save.Chara_GetEntryAllIDs(ids, activeOnly: false))
                .SelectMany(static id => new[] { Line(id, CHARA_KIND_SH_SKILL_0), Line(id, CHARA_KIND_SH_SKILL_1) });
        return ids.Take(Save.Chara_GetCanEquipAllIDs(ids, ShownItem.Owned(kind, row).Category))
            .Select(id => Line(id, CHARA_KIND_SH_WEAPON + kind));
    }

    static ListLine Line(int id, int slot)
    {
        var now = ShownItem.Owned(Chara_GetSaveEquipKind(slot), Save.Characters.m_chara_sh[id, slot]);
        // Character 7 with slot 3 gives id 703, which Act splits back into 7 and 3. This holds
        // only while slots stay below 100.
        return new ListLine(id * SlotsPerCharacter + slot, now.Exists ? now.Name : GetLocaleText(IsOpen(id, slot)
            ? MENU_CHARA_EQUIP_SLOT_NOT_ID : MENU_CHARA_EQUIP_SLOT_RELEASE_ID))
        {
            Picture = Skin.Current[$"face_{id}"],
        };
    }

    /// <summary>
    /// Slots before the first passive one count as open, and the short circuit keeps a negative
    /// index from the save's check.
    /// </summary>
    static bool IsOpen(int id, int slot) => slot < CHARA_KIND_SH_SKILL_0 || Save.Chara_CheckSlotRelease(id, slot - CHARA_KIND_SH_SKILL_0);

    protected override void BuildDetail(UiRect screen) => _view = new TriedItemView(screen.DetailPane(), kind);

    protected override void ShowDetail(int id)
    {
        // Without this check, -1 / 100 would round to 0 and show character 0.
        if (id != -1)
            _view.Show(row, id / SlotsPerCharacter);
    }

    protected override void Act()
    {
        var (character, slot) = Math.DivRem(Chosen, SlotsPerCharacter);
        if (!IsOpen(character, slot))
        {
            MenuMessage.Tell(MENU_CHARA_CANT_EQUIP_PSV_ID, MENU_ITEM_NOT_PROC_OK_ID);
            return;
        }
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        Save.Chara_SetEquip(character, slot, row);
        Menu.SetDataChanged();
        Menu.Back();
    }
}
