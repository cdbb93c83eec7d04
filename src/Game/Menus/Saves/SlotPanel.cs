/*
 * Draws the summary of one save slot. The constructor lays out all the parts once with empty
 * texts, and SetSlotUI fills, shows or hides them for the slot it is given, so the same panel can
 * be refreshed after a save or serve another slot. Member does the same for one place of the
 * party. The portraits come from the caller, and one that was not loaded there is simply left out.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A slot as its summary tells it: where the party is, how long it has played, what it owns, and who belongs to it.</summary>
sealed class SlotPanel
{
    public const float Width = 1680, Height = 222;
    const float Face = 192, Inset = 48, StarRoom = 56;

    /// <summary>The part of a portrait that shows the face.</summary>
    static readonly Rect FaceArea = new(0, 0.46f, 1, 0.5f);

    static readonly Vector2 Left = new(0, 0.5f);

    readonly Label _title, _place, _time, _gold;
    readonly SceneObject _values, _autoLabel, _emptyMark, _leftStar, _rightStar;
    readonly Member[] _members = new Member[SaveDataManager.PARTY_MAX];

    public SlotPanel(UiRect box)
    {
        box.Sized(Width, Height).Window();
        _title = Text(box, "title", 0, Kit.TextNormal, Kit.Orange);
        _place = Text(box, "place", 1, Kit.TextNormal, Kit.Ink);
        // The stars are pinned to the two ends of the title, so they follow it when SetSlotUI
        // changes its width or moves it.
        _leftStar = _title.Object.Rect.Box("star_left").Pin(0, 0.5f).At(-StarRoom, 0).Sign("star_gold").Object;
        _rightStar = _title.Object.Rect.Box("star_right").Pin(1, 0.5f).At(StarRoom, 0).Sign("star_gold").Object;
        var label = box.Box("auto_label").Pin(0, 1).At(660, -28).Sized(130, 48).Frame("button_dark");
        label.Box("text").Fill(bottom: 4).Text(SAVE_AUTO_LABEL_ID, Kit.TextTiny, Kit.Paper);
        _autoLabel = label.Object;
        _emptyMark = box.Box("empty").Fill().Text("- - -", Kit.TextBig, Kit.Rule).Object;
        var values = box.Box("value_space").Pin(0, 1).At(Inset, -142).Sized(742, 54);
        _values = values.Object;
        _time = AddValue(values, MENU_TOP_PLAY_TIME_ID, side: 0);
        _gold = AddValue(values, SHOP_HAVE_MONEY_ID, side: 1);
        // The places are set from the right edge: the last one at -15, and each one before it
        // another 202 to the left, which is a face of 192 and a gap of 10. The one before the last
        // is thus at -217.
        for (var p = 0; p < _members.Length; p++)
            _members[p] = new Member(box.Box($"chara_{p + 1}").Pin(1, 0.5f).At(-15 - (_members.Length - 1 - p) * (Face + 10), 0));
    }

    /// <summary>
    /// The names of the slots are a run of text ids in slot order, so slot 2 uses the id two after
    /// that of the automatic slot.
    /// </summary>
    public static string GetSlotName(int slot) => GetLocaleText(SAVE_AUTO_SLOT_ID + slot);

    public void SetSlotUI(int slot, Portraits portraits)
    {
        var save = SaveDataManager.Instance;
        var exists = save.Slot_CheckExist(slot, true);
        _title.Text = GetSlotName(slot);
        var cleared = _leftStar.Active = _rightStar.Active = exists && save.Slot_GetGameClear(slot);
        var title = _title.Object.Rect;
        // The width has to be brought up to the new text first, because the right star hangs on
        // the right end of the title.
        _title.UpdatePreferredSize(width: true, height: false);
        // A cleared game moves the title from 48 to 104. The left star hangs 56 before the title,
        // so it lands on 48, where the other lines begin.
        title.At(cleared ? Inset + StarRoom : Inset, title.AnchoredPosition.Y);
        _autoLabel.Active = slot == SaveUIController.SLOT_AUTO;
        _place.Text = exists ? PlaceName(save.Slot_GetMapID(slot), save.Slot_GetRogueLevel(slot)) : "";
        _emptyMark.Active = !exists;
        // The time and the gold below are set for an empty slot as well. They stay out of sight
        // because their parent is hidden here.
        _values.Active = exists;
        _time.Text = SaveDataManager.User_GetPlayTimeString(save.Slot_GetPlayTime(slot));
        _gold.Text = GetLocaleText(UTIL_GOLD_ID).Replace("【金額】", Util.ConvertSeparator_1000(save.Slot_GetGold(slot)));
        // A place is shown only when the slot exists and its id is not -1, the mark of an empty
        // place. For an empty slot the id is not even read, and all places are hidden.
        for (var p = 0; p < _members.Length; p++)
            if (exists && save.Slot_GetCharaID(slot, p) is var id and not -1)
                _members[p].Show(id, save.Slot_GetCharaName(slot, p), save.Slot_GetCharaLevel(slot, p), portraits[id]);
            else
                _members[p].Hide();
    }

    static string PlaceName(int map, int floor)
    {
        var tables = LoadDataManager.Instance;
        // A map that the table does not know has a negative row and gives an empty name. Row 0 is
        // a real map.
        if (tables.Map_GetIndex(map) is not (>= 0 and var row))
            return "";
        var name = tables.m_map_data_s[row, LoadDataManager.MAP_DATA_S_NAME];
        // Floor 0 or below gives the plain name. From floor 1 on, the name and the number are put
        // into the format text.
        return floor > 0 ? GetLocaleText(MAP_NAME_ROGUE_FORMAT_ID).Replace("【名前】", name).Replace("【番号】", $"{floor}") : name;
    }

    static Label Text(UiRect panel, string name, int line, float size, Color color) =>
        panel.Box(name).Pin(0, 1).At(Inset, -22 - 60 * line).Sized(700, 54).Text("", size, color, Left);

    static Label AddValue(UiRect values, int caption, int side)
    {
        // The side is used as the anchor across, so 0 puts the value at the left end of the row
        // and 1 at the right end.
        var line = values.Box("value").Pin(side, 0.5f).Sized(330, values.Size.Y);
        line.Box("caption").Fill().Text(caption, Kit.TextSmall, Kit.Green, Left);
        return line.Box("text").Fill().Text("", Kit.TextSmall, alignment: new(1, 0.5f));
    }

    sealed class Member
    {
        readonly SceneObject _box;
        readonly RawImage _portrait;
        readonly Image _element;
        readonly Label _name, _level;

        public Member(UiRect box)
        {
            _box = box.Sized(Face, Face).Object;
            _portrait = box.Box("img").Fill().Object.Add(new RawImage { Uv = FaceArea });
            _name = box.Box("name").Pin(0.5f, 0).Sized(Face, 38).Fill(Kit.Ink).Box("text").Fill().Text("", Kit.TextTiny, Kit.Paper);
            var element = box.Box("element").Pin(0, 1).Sized(48, 48);
            _element = element.Object.Add<Image>();
            _level = box.Box("level").Pin(1, 1).Sized(52, 36).Fill(Kit.Ink).Box("text").Fill().Text("", Kit.TextTiny, Kit.Paper);
        }

        public void Show(int id, string name, int level, Texture? portrait)
        {
            // Turned on again first, because Hide may have switched off the same box for an
            // earlier slot. Without a texture the picture itself is disabled, while the name, the
            // level and the element still show.
            _box.Active = true;
            (_portrait.Texture, _portrait.Enabled) = (portrait, portrait != null);
            // An empty name in the summary falls back to the name in the character table.
            _name.Text = name != "" ? name : LoadDataManager.Instance.Chara_GetName(id, false);
            _level.Text = $"{level}";
            _element.ShowElement((eElement)SaveDataManager.Instance.Chara_GetElement(id));
        }

        public void Hide() => _box.Active = false;
    }
}
