using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// What a character wears, on two pages: weapon, armour and ring; and the character's own passives with the two passive slots. While
/// a slot is being chosen, the slots of the shown page are buttons.
/// </summary>
public sealed class CharaEquipWindow : CharaWindow
{
    const int WEAPON_LENGTH = 3, PSV_LENGTH = 4, PSV_LEARN_LENGTH = 2;
    const float TitleHeight = 48, RowGap = 12, WeaponHeight = 220, PassiveHeight = 137;

    readonly ItemUIDataView[] m_weapon_objs = new ItemUIDataView[WEAPON_LENGTH];
    readonly PassiveRow[] m_psv_objs = new PassiveRow[PSV_LENGTH];
    readonly Page _weapons, _passives;

    /// <summary>Stands at the right of a screen.</summary>
    public CharaEquipWindow(UiRect screen) : base(screen.Box("equip_window"), side: 1)
    {
        _weapons = new Page(Window.Box("weapon_space"));
        _weapons.AddTitle(MENU_CHARA_EQUIP_BUTTON_ID);
        for (var kind = 0; kind < WEAPON_LENGTH; kind++)
        {
            var slot = _weapons.AddSlot(WeaponHeight);
            m_weapon_objs[kind] = new ItemUIDataView(slot, ItemUIDataView.LIST_KIND_CHARA_EQUIP);
            slot.Box("kind").Pin(1, 1).At(-Kit.Gap * 1.5f, -Kit.Gap).Sized(140, 40)
                .Text(UTIL_WEAPON_ID + kind, Kit.TextTiny, Kit.Green, new(1, 0.5f));
        }
        _weapons.AddCursor();

        _passives = new Page(Window.Box("psv_space"));
        _passives.AddTitle(MENU_CHARA_PSV_NAME_ORIGINAL_ID);
        for (var i = 0; i < PSV_LEARN_LENGTH; i++)
            m_psv_objs[i] = new PassiveRow(_passives.AddRow(PassiveHeight));
        for (var i = PSV_LEARN_LENGTH; i < PSV_LENGTH; i++)
        {
            _passives.AddTitle(i == PSV_LEARN_LENGTH ? MENU_CHARA_PSV_SLOT_1_ID : MENU_CHARA_PSV_SLOT_2_ID);
            m_psv_objs[i] = new PassiveRow(_passives.AddSlot(PassiveHeight));
        }
        _passives.AddCursor();
    }

    public void Initialize(int procType, int character, bool weaponEnable, bool psvEnable, bool selectEnable)
    {
        ChangePage(weaponEnable, psvEnable, selectEnable);
        Initialize(procType, character);
    }

    /// <param name="selectEnable">The slots of the shown page can be pressed, and the cursor stands on the first one.</param>
    public void ChangePage(bool weaponEnable, bool psvEnable, bool selectEnable)
    {
        _weapons.Show(weaponEnable, selectEnable);
        _passives.Show(psvEnable, selectEnable);
    }

    /// <summary>One frame of keys while a slot is being chosen.</summary>
    public void HardKeyProc() => Shown?.KeyProc();

    /// <summary>The slot under the cursor: 0 to 2 on the weapons page, 0 or 1 on the passives page.</summary>
    public int GetCursorIndex() => Shown?.CursorIndex ?? 0;

    /// <summary>False for a passive slot that the character's level has not unlocked.</summary>
    public bool CheckCanSelectBtn(int select) => !_passives.IsShown || Save.Chara_CheckSlotRelease(m_chara_index, select);

    public override void UpdateUI()
    {
        for (var kind = 0; kind < WEAPON_LENGTH; kind++)
            m_weapon_objs[kind].SetViewData(ShownItem.Owned(kind, Save.Characters.m_chara_sh[m_chara_index, CHARA_KIND_SH_WEAPON + kind]));

        Save.Chara_CheckAllSlotRelease(m_chara_index);
        int[] learned = [.. Tables.Chara_GetLearnPsvIDs(m_chara_index, Save.Chara_GetLevel(m_chara_index))];
        for (var i = 0; i < PSV_LEARN_LENGTH; i++)
            ShowPassive(m_psv_objs[i], i < learned.Length ? learned[i] : -1, UTIL_NOT_LIST_ID, grey: true);
        for (var slot = 0; slot < CHARA_SLOT_LENGTH; slot++)
        {
            var locked = !Save.Chara_CheckSlotRelease(m_chara_index, slot);
            ShowPassive(m_psv_objs[PSV_LEARN_LENGTH + slot], Save.Chara_GetEquipID(m_chara_index, CHARA_KIND_SH_SKILL_0 + slot),
                locked ? MENU_CHARA_EQUIP_SLOT_RELEASE_ID : MENU_CHARA_EQUIP_SLOT_NOT_ID, grey: locked);
        }
    }

    Page? Shown => _weapons.IsShown ? _weapons : _passives.IsShown ? _passives : null;

    void ShowPassive(PassiveRow row, int passive, int emptyText, bool grey)
    {
        if (passive == -1)
            row.ShowEmpty(emptyText, grey);
        else
            row.Show(passive, m_chara_index);
    }

    /// <summary>
    /// Titles and rows from the top down. The buttons of its slots lie over them, with the cursor, and are there only for a choice.
    /// </summary>
    sealed class Page(UiRect box)
    {
        readonly UiRect _space = box.Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin - 8);
        readonly List<UiRect> _slots = [];
        UiRect _choice = null!;
        ImageSelectAnimation _guide = null!;
        BtnConnector _cursor = null!;
        float _down;

        public bool IsShown => _space.Object.Active;
        public int CursorIndex => Math.Max(0, _cursor.GetCursorP());

        public void AddTitle(int text) => Add("title", TitleHeight, gap: 0).Text(text, Kit.TextSmall, Kit.Orange, new(0, 0.5f));

        public UiRect AddRow(float height) => Add("row", height, RowGap).Row();

        public UiRect AddSlot(float height)
        {
            _slots.Add(AddRow(height));
            return _slots[^1];
        }

        public void AddCursor()
        {
            _choice = _space.Box("choice").Fill();
            var buttons = new ButtonController[_slots.Count];
            for (var i = 0; i < buttons.Length; i++)
            {
                var button = _choice.Box("button").Fill(Color.Clear);
                button.LieAround(_slots[i], margin: 0);
                buttons[i] = button.Surface(eButtonUniqueType.Menu_Common_Slot_0 + i);
            }
            _guide = _choice.Box("guide").Marker([.. _slots]);
            _cursor = _choice.Cursor(new CursorRegister { m_move_confirm = true, m_se_no = -1 });
            _cursor.Links.AddRing([.. buttons]);
        }

        public void Show(bool shown, bool select)
        {
            (_space.Object.Active, _choice.Object.Active) = (shown, select);
            if (!shown || !select)
                return;
            _cursor.Initialize();
            _cursor.SetCursorEnable(true);
            _guide.JumpTo(CursorIndex);
        }

        public void KeyProc()
        {
            _cursor.KeyProc();
            _guide.RequestMove(CursorIndex);
        }

        UiRect Add(string name, float height, float gap)
        {
            var line = _space.Box(name).Pin(0, 1).At(0, -_down).Sized(_space.Size.X, height);
            _down += height + gap;
            return line;
        }
    }
}
