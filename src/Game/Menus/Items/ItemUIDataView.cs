/*
 * Builds a panel for one item inside a given box and refills it for each item shown. The
 * constructor works out from the list kind which parts exist and leaves the others null.
 * SetViewData then sets icon and name, and either centres them for a title or goes on to the rest.
 * Beneath the head, an equipment area and a plain description share the same place, and the item
 * decides which of the two is active. ShowEquipment fills the first, with Line drawing its caption
 * and value strips.
 */
using System.Numerics;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The window that describes one item. Its list kind names the screen that it is for, which decides what it holds: from icon and name
/// alone up to values, description, wearers and strengthening cost.
/// </summary>
public sealed class ItemUIDataView
{
    /// <summary>
    /// The order matters: the constructor gives the wearer grid to the kinds up to LIST_KIND_SHOP,
    /// that is 0 to 2, so renumbering them changes which kinds have it.
    /// </summary>
    public const int LIST_KIND_NORMAL = 0, LIST_KIND_STRENGTH = 1, LIST_KIND_SHOP = 2, LIST_KIND_DUMP = 3, LIST_KIND_CHARA_EQUIP = 4,
        LIST_KIND_EQUIP_CHANGE_SMALL = 5, LIST_KIND_EQUIP_CHANGE_DELTA = 6, LIST_KIND_STR_CHECK = 7, LIST_KIND_STR_HEADER = 8,
        LIST_KIND_STR_RESULT = 9, LIST_KIND_SHOP_COUNT_SEL = 10, LIST_KIND_SHOP_CHECK = 11, LIST_KIND_ITEM_EQU = 12;

    /// <summary>What the box needs for <see cref="LIST_KIND_CHARA_EQUIP"/> and <see cref="LIST_KIND_EQUIP_CHANGE_SMALL"/>.</summary>
    public const float CompactHeight = 196;

    const float SmallIcon = 64, LargeIcon = 96, NameGap = 24;

    static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f);

    readonly int _listKind;
    readonly UiRect _box;
    readonly ItemIcon _icon;
    readonly Label _name;
    readonly float _nameSize;
    /// <summary>
    /// Null where the list kind has no such part, which is why updates go through null checks.
    /// </summary>
    readonly Label? _type, _owned;
    readonly SceneObject? _equipSpace, _otherSpace;
    readonly Line? _first, _second;
    readonly DescriptionPane? _description, _otherDescription;
    readonly WearerGrid? _wearers;
    readonly GoldLines? _cost;
    readonly float _linesHeight;

    /// <param name="box">Has its size already. The larger kinds keep a window's margin free in it.</param>
    public ItemUIDataView(UiRect box, int listKind)
    {
        (_box, _listKind) = (box, listKind);
        var compact = listKind is LIST_KIND_CHARA_EQUIP or LIST_KIND_EQUIP_CHANGE_SMALL;
        var headOnly = IsTitle || listKind == LIST_KIND_ITEM_EQU;
        var margin = headOnly ? 0 : compact ? Kit.Gap : Kit.Margin;
        var iconSize = compact || box.Size.Y < LargeIcon ? SmallIcon : LargeIcon;
        var width = box.Size.X - 2 * margin;
        var icon = box.Box("equip_icon").Sized(iconSize, iconSize);
        if (margin > 0)
            icon.Pin(0, 1).At(margin, -margin);
        else
            icon.Pin(0, 0.5f);
        _icon = new ItemIcon(icon);

        var beside = width - iconSize - NameGap;
        var hasType = !IsTitle && !compact;
        _nameSize = iconSize == LargeIcon ? 44 : hasType ? 32 : Kit.TextNormal;
        _name = Beside("name", 0).Text("", _nameSize, alignment: Left);
        if (hasType)
        {
            var size = iconSize == LargeIcon ? Kit.TextSmall : Kit.TextTiny;
            _type = Beside("type", -iconSize * 0.32f).Text("", size, Kit.Orange, Left);
            _owned = Beside("value", -iconSize * 0.32f).Text("", size, alignment: Right);
        }
        if (headOnly)
            return;

        var top = margin + iconSize + (compact ? 6 : Kit.Gap + 4);
        var equipment = box.Box("equip_space").Fill(margin, margin, margin, top);
        _equipSpace = equipment.Object;
        var pitch = compact ? 50 : 66;
        // Two strips and 8 of space: 108 in the compact kinds, 140 in the others. What follows the
        // lines in the equipment area starts at this depth.
        _linesHeight = 2 * pitch + 8;
        (_first, _second) = (new Line(equipment, 0, pitch), new Line(equipment, 1, pitch));
        if (listKind is LIST_KIND_NORMAL or LIST_KIND_EQUIP_CHANGE_DELTA or LIST_KIND_STR_RESULT)
            _description = new DescriptionPane(equipment.Box("scroll_view").Fill(top: _linesHeight));
        if (listKind <= LIST_KIND_SHOP)
            _wearers = new WearerGrid(equipment.Box("chara_icon_area").Sized(width, 0),
                compares: listKind == LIST_KIND_SHOP, marksPlaces: _description == null);
        if (listKind == LIST_KIND_STRENGTH)
            _cost = GoldLines.ForStrength(equipment.Box("cost_space").Pin(0.5f, 0).Sized(width, GoldLines.Height));

        _otherDescription = new DescriptionPane(box.Box("other_space").Fill(margin, margin, margin, top));
        _otherSpace = _otherDescription.Box.Object;

        // Hangs the text on the icon, so that moving the icon carries the texts along. Each box is
        // half as high as the icon, 48 beside one of 96.
        UiRect Beside(string name, float y) => icon.Box(name).Pin(0, 0.5f).At(iconSize + NameGap, y).Sized(beside, iconSize / 2f);
    }

    /// <summary>Icon and name alone, centred, as the head of a question.</summary>
    bool IsTitle => _listKind is LIST_KIND_DUMP or LIST_KIND_STR_HEADER or LIST_KIND_SHOP_COUNT_SEL or LIST_KIND_SHOP_CHECK;

    /// <param name="item">May be <see cref="ShownItem.None"/> or <see cref="ShownItem.Removal"/>.</param>
    public void SetViewData(ShownItem item)
    {
        _icon.SetIconData(item);
        // A count is given only for an existing material with a row; with Row -1 the plain caption
        // is used and the owned text is emptied.
        var counted = item is { Exists: true, IsMaterial: true, Row: not -1 };
        var name = _listKind == LIST_KIND_SHOP_COUNT_SEL && counted
            ? GetLocaleText(SHOP_COUNT_ITEM_NAME_ID).Replace("【名前】", item.Name).Replace("【所持数】", $"{item.Count}")
            : item.Caption;
        if (IsTitle)
        {
            _name.Text = name;
            SetIconAlign();
            return;
        }
        _name.SetFitted(name, _nameSize);
        _type?.Text = item.TypeName;
        // With a type text beneath it the name moves up by a quarter of the icon, 24 for one of
        // 96; otherwise it sits at mid height.
        _name.Object.Rect.At(_name.Object.Rect.AnchoredPosition.X, _type is { Text.Length: > 0 } ? _icon.Box.Size.Y / 4 : 0);
        _owned?.Text = counted ? GetLocaleText(SHOP_LIST_HAVE_COUNT_ID).Replace("【所持数】", $"{item.Count}") : "";
        // An item that does not exist turns both areas off, leaving just the head.
        _equipSpace?.Active = item is { Exists: true, IsEquipment: true };
        _otherSpace?.Active = item is { Exists: true, IsEquipment: false };
        if (_otherSpace is { Active: true })
            _otherDescription!.Show(item.Text, item.Icon);
        if (_equipSpace is { Active: true })
            ShowEquipment(item);
    }

    /// <summary>Centres icon and name in the box as one group.</summary>
    void SetIconAlign()
    {
        // The name is cut to its measured width first, as the centring counts on it. In a box 1028
        // wide with an icon of 64 the name starts at 88; if it measures 300, the icon goes to
        // (1028 - 88 - 300) / 2 = 320.
        var name = _name.Object.Rect;
        name.Size = name.Size with { X = _name.Measure(_name.Text).X };
        _icon.Box.At(MathF.Round((_box.Size.X - name.AnchoredPosition.X - name.Size.X) / 2), 0);
    }

    /// <summary>
    /// Runs only while the equipment area is active, and that area is created together with both
    /// lines, so neither is null here.
    /// </summary>
    void ShowEquipment(ShownItem item)
    {
        // A ring has no value of its own; strengthening gives it a second effect instead.
        if (item.Kind == ITEM_KIND_RING)
        {
            _first!.Show(EQUIP_ORIGINAL_EFF_ID, item.EffectText);
            _second!.Show(EQUIP_STRENGTH_EFF_ID, item.StrengthEffectText);
        }
        else
        {
            _first!.Show(item.StatusName, item.ValueText);
            _second!.Show(EQUIP_ORIGINAL_EFF_ID, item.EffectText);
        }
        // Comes before the layout below, which reads the height of a grid that was created with
        // height 0. Without a description the grid hangs right under the lines; with one it goes
        // to the bottom, and the description fills what is left between.
        _wearers?.Show(item);
        if (_description == null)
            _wearers?.Box.Pin(0, 1).At(0, -_linesHeight);
        else if (_wearers != null)
            _description.Box.Fill(bottom: _wearers.Box.Pin(0, 0).Size.Y + Kit.Gap, top: _linesHeight);
        _description?.Show(item.Text, item.Icon);
        _cost?.SetStrengthGold(item);
    }

    /// <summary>A caption and its value on a strip.</summary>
    sealed class Line
    {
        readonly Label _title, _value;

        public Line(UiRect space, int number, float pitch)
        {
            var strip = space.Box($"tab_{number}").Pin(0, 1).At(0, -number * pitch).Sized(space.Size.X, pitch - 2).Row();
            // The caption gets 42 percent of the strip but at most 330: 252 of 600, and 330 of
            // 900.
            var split = MathF.Min(330, space.Size.X * 0.42f);
            _title = strip.Box("title").Pin(0, 0.5f).At(24, 0).Sized(split - 32, pitch).Text("", color: Kit.Orange, alignment: Left);
            _value = strip.Box("name").Fill(split, 0, Kit.Gap).Text("", alignment: Left);
        }

        public void Show(int title, string value)
        {
            _title.SetFitted(GetLocaleText(title), Kit.TextSmall);
            _value.SetFitted(value.TrimStart(), Kit.TextSmall);
        }
    }
}
