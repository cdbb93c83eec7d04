using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a character could have in one slot, and how strong it would make him.</summary>
sealed class EquipPage(int character, int slot) : ItemListPage
{
    const int PassiveTab = 4;

    TriedItemView _view = null!;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public override int Id => MenuScene.MENU_EQUIP;

    protected override string Title => $"{Tables.Chara_GetName(character, true)}  {ShownItem.GetKindName(Kind)}";
    protected override int Tab => slot < CHARA_KIND_SH_SKILL_0 ? slot - CHARA_KIND_SH_WEAPON : PassiveTab;
    protected override ItemListRules Rules => new() { Wearer = character, WithRemoval = Save.Chara_CheckEquip(character, slot) };

    protected override void BuildDetail(UiRect screen) => _view = new TriedItemView(screen.DetailPane(), Kind);
    protected override void ShowItem(int row) => _view.Show(row, character);

    protected override void Act()
    {
        if (Chosen != ItemScrollList.EQUIP_RELEASE_INDEX && Save.Chara_CheckOtherCharacterEquip(character, slot, Chosen) is var holder and not -1)
            MenuMessage.Ask(GetLocaleText(MENU_EQUIP_CHECK_DIALOG_ID)
                .Replace("【自分のキャラクター名】", Tables.Chara_GetName(character, true))
                .Replace("【他のキャラクター名】", Tables.Chara_GetName(holder, true)), MENU_EQUIP_CHECK_OK_ID, MENU_EQUIP_CHECK_CANCEL_ID, Equip);
        else
            Equip();
    }

    void Equip()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        Save.Chara_SetEquip(character, slot, Chosen == ItemScrollList.EQUIP_RELEASE_INDEX ? -1 : Chosen);
        Menu.SetDataChanged();
        Menu.Back();
    }
}
