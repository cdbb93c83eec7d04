using System.Numerics;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a screen wants to know about an item besides its name and what it does.</summary>
[Flags]
public enum ItemDetails
{
    None = 0,
    Description = 1,
    Wearers = 2,

    /// <summary>Says of each wearer whether the item makes him stronger.</summary>
    Comparison = 4,
}

/// <summary>The window beside a list of items that tells everything about the chosen one.</summary>
public sealed class ItemUIDataView
{
    const float IconSize = 96, LineHeight = 60, CaptionWidth = 330;
    static readonly Vector2 Left = new(0, 0.5f), TopLeft = new(0, 1);

    readonly ItemIcon _icon;
    readonly Label _name, _type, _count;
    readonly SceneObject _equipment, _other;
    readonly (SceneObject Line, Label Caption, Label Text) _value, _effect, _strengthEffect;
    readonly FittingText? _description;
    readonly FittingText _otherDescription;
    readonly WearerRow? _wearers;

    public ItemUIDataView(UiRect window, ItemDetails details)
    {
        _icon = new ItemIcon(window.Box("equip_icon").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(IconSize, IconSize));
        var width = window.Size.X - 2 * Kit.Margin;
        var beside = width - IconSize - Kit.Gap * 1.5f;
        _name = window.Box("name").Pin(1, 1).At(-Kit.Margin, -Kit.Margin).Sized(beside, 52).Text("", alignment: Left);
        _type = window.Box("type").Pin(1, 1).At(-Kit.Margin, -Kit.Margin - 50).Sized(beside, 46).Text("", Kit.TextSmall, Kit.Orange, Left);
        _count = window.Box("value").Pin(1, 1).At(-Kit.Margin, -Kit.Margin - 50).Sized(beside, 46).Text("", Kit.TextSmall, alignment: new(1, 0.5f));

        var top = Kit.Margin + IconSize + Kit.Gap;
        var equipment = window.Box("equip_space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, top);
        _value = AddLine(equipment, 0);
        _effect = AddLine(equipment, 1);
        _strengthEffect = AddLine(equipment, 2);
        _effect.Caption.Text = GetLocaleText(EQUIP_ORIGINAL_EFF_ID);
        _strengthEffect.Caption.Text = GetLocaleText(EQUIP_STRENGTH_EFF_ID);
        if (details.HasFlag(ItemDetails.Wearers))
            _wearers = new WearerRow(equipment.Box("chara_icon_area").Pin(0, 0).Sized(width, WearerRow.Height), details.HasFlag(ItemDetails.Comparison));
        if (details.HasFlag(ItemDetails.Description))
            _description = AddText(equipment.Box("text").Fill(0, _wearers != null ? WearerRow.Height + Kit.Gap : 0, 0, 2 * LineHeight + Kit.Gap));
        _equipment = equipment.Object;

        var other = window.Box("other_space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, top);
        _otherDescription = AddText(other.Box("text").Fill());
        _other = other.Object;
    }

    /// <param name="emptyName">Said where there is no item.</param>
    public void SetViewData(ShownItem item, int emptyName = UTIL_NOT_LIST_ID)
    {
        _icon.Show(item);
        _name.Text = item.Exists ? item.Name : GetLocaleText(emptyName);
        _type.Text = item.TypeName;
        _count.Text = item is { Exists: true, IsMaterial: true }
            ? GetLocaleText(SHOP_LIST_HAVE_COUNT_ID).Replace("【所持数】", $"{item.Count}") : "";
        _equipment.Active = item is { Exists: true, IsEquipment: true };
        _other.Active = item is { Exists: true, IsEquipment: false };
        if (_other.Active)
            _otherDescription.SetText(item.Text);
        if (_equipment.Active)
            ShowEquipment(item);
    }

    void ShowEquipment(ShownItem item)
    {
        // A ring has nothing of the first line, and only a ring has something of the last.
        var isRing = item.Kind == ITEM_KIND_RING;
        _value.Line.Active = !isRing;
        _value.Caption.Text = GetLocaleText(item.Kind == ITEM_KIND_WEAPON ? UTIL_ATTACK_ID : UTIL_GUARD_ID);
        _value.Text.Text = item.ValueText;
        Place(_effect.Line, isRing ? 0 : 1);
        _effect.Text.Text = item.EffectText;
        _strengthEffect.Line.Active = isRing;
        Place(_strengthEffect.Line, 1);
        _strengthEffect.Text.Text = item.StrengthEffectText;
        _description?.SetText(item.Text);
        _wearers?.Show(item);
    }

    static (SceneObject, Label, Label) AddLine(UiRect box, int number)
    {
        var line = box.Box($"tab_{number}").Pin(0, 1).Sized(box.Size.X, LineHeight - 8).Row();
        Place(line.Object, number);
        return (line.Object,
            line.Box("title").Fill(Kit.Gap).Text("", Kit.TextSmall, Kit.Orange, Left),
            line.Box("name").Fill(CaptionWidth, 0, Kit.Gap).Text("", Kit.TextSmall, alignment: Left));
    }

    static void Place(SceneObject line, int number) => line.Rect.At(0, -number * LineHeight);

    static FittingText AddText(UiRect box)
    {
        box.Text("", alignment: TopLeft);
        return box.Object.Add<FittingText>();
    }
}
