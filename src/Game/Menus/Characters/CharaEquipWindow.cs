using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a character wears, the passives of his own, and those in his slots. Each slot is a button.</summary>
sealed class CharaEquipWindow
{
    const int WEAPON_LENGTH = 3, PSV_LEARN_LENGTH = 2;
    const float LineHeight = 84, TitleHeight = 46;

    readonly Line[] _worn = new Line[WEAPON_LENGTH], _learned = new Line[PSV_LEARN_LENGTH], _slots = new Line[CHARA_SLOT_LENGTH];

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>At the right of a page.</summary>
    public static CharaEquipWindow AddTo(UiRect screen) => new(screen.Box("equip_window").Pin(1, 1).At(-60, -140).Sized(880, 900).Window());

    CharaEquipWindow(UiRect window)
    {
        Window = window;
        var space = window.Box("equip").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        var down = 0f;
        Add(_worn, MENU_CHARA_EQUIP_BUTTON_ID, firstButton: 0);
        Add(_learned, MENU_CHARA_PSV_NAME_ORIGINAL_ID, firstButton: -1);
        Add(_slots, MENU_CHARA_PSV_BUTTON_ID, firstButton: WEAPON_LENGTH);
        Buttons = [.. _worn.Concat(_slots).Select(static line => line.Button!)];

        void Add(Line[] lines, int title, int firstButton)
        {
            space.Box("title").Pin(0, 1).At(0, -down).Sized(space.Size.X, TitleHeight).Text(title, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
            down += TitleHeight;
            for (var i = 0; i < lines.Length; i++, down += LineHeight)
                lines[i] = new Line(space.Box("slot").Pin(0, 1).At(0, -down).Sized(space.Size.X, LineHeight - 6),
                    firstButton < 0 ? -1 : firstButton + i);
        }
    }

    /// <summary>Has some room at its lower edge.</summary>
    public UiRect Window { get; }

    /// <summary>Weapon, armour and ring, then the two slots for passives.</summary>
    public ButtonController[] Buttons { get; }

    public void ChangeCharacter(int character)
    {
        Save.Chara_CheckAllSlotRelease(character);
        for (var kind = 0; kind < _worn.Length; kind++)
            _worn[kind].Show(ShownItem.Owned(kind, Save.Characters.m_chara_sh[character, CHARA_KIND_SH_WEAPON + kind]),
                MENU_CHARA_EQUIP_SLOT_NOT_ID);

        var learned = Tables.Chara_GetLearnPsvIDs(character, Save.Chara_GetLevel(character)).Take(PSV_LEARN_LENGTH).ToArray();
        for (var i = 0; i < _learned.Length; i++)
            _learned[i].Show(i < learned.Length ? Passive(learned[i]) : ShownItem.None, UTIL_NOT_LIST_ID);
        for (var slot = 0; slot < _slots.Length; slot++)
            _slots[slot].Show(Passive(Save.Chara_GetEquipID(character, CHARA_KIND_SH_SKILL_0 + slot)),
                Save.Chara_CheckSlotRelease(character, slot) ? MENU_CHARA_EQUIP_SLOT_NOT_ID : MENU_CHARA_EQUIP_SLOT_RELEASE_ID);
    }

    static ShownItem Passive(int id) => new(ITEM_KIND_SKILL, -1, id);

    sealed class Line
    {
        readonly ItemIcon _icon;
        readonly Label _name, _text;

        public Line(UiRect box, int button)
        {
            box.Row();
            if (button != -1)
                Button = box.Surface(eButtonUniqueType.Menu_Common_Slot_0 + button);
            _icon = new ItemIcon(box.Box("Icon").Pin(0, 0.5f).At(12, 0).Sized(64, 64));
            _name = box.Box("name").Fill(92, 36, Kit.Gap).Text("", Kit.TextSmall, alignment: new(0, 0.5f));
            _text = box.Box("text").Fill(92, 4, Kit.Gap, 40).Text("", 22, Kit.Green, new(0, 0.5f));
        }

        public ButtonController? Button { get; }

        /// <param name="empty">Said where there is nothing.</param>
        public void Show(ShownItem item, int empty)
        {
            _icon.SetIconData(item);
            _name.Text = item.Exists ? item.Name : GetLocaleText(empty);
            _name.Color = item.Exists ? Kit.Ink : ConstantName.GetTextColor_Gray();
            _text.Text = !item.Exists ? "" : item.IsEquipment ? Effect(item) : OneLine(item.Text);
            // What stands alone stands in the middle.
            _name.Object.Rect.Fill(92, _text.Text == "" ? 0 : 36, Kit.Gap);
        }

        static string Effect(ShownItem item)
        {
            var effect = item.EffectText == GetLocaleText(UTIL_NOT_LIST_ID) ? "" : item.EffectText;
            return item.Kind switch
            {
                ITEM_KIND_WEAPON => $"{GetLocaleText(UTIL_ATTACK_ID)} {item.ValueText}  {effect}",
                ITEM_KIND_ARMOR => $"{GetLocaleText(UTIL_GUARD_ID)} {item.ValueText}  {effect}",
                _ => effect,
            };
        }

        static string OneLine(string text) => text.Replace("%r", " ").Replace('\n', ' ');
    }
}
