using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Puts numbers to a weapon or armour: what each who can wear it has now, and what he would have with it.</summary>
sealed class StatusWindow
{
    const int Columns = 2;
    const float RowWidth = 560, RowHeight = 76, RowPitch = RowHeight + 8, TextHeight = 120, TitleHeight = 56;

    readonly UiRect _area;
    readonly ButtonController _back;

    public StatusWindow(UiRect page, ShownItem item)
    {
        _area = page.Box("status_space").Fill().Fill(Kit.Shade).Cover();
        var save = SaveDataManager.Instance;
        var count = save.Chara_GetCanEquipCount(item.Category);
        var lines = Math.Max((count + Columns - 1) / Columns, 1);
        var top = Kit.Margin + 64 + TextHeight + 2 * Kit.Gap;
        var window = _area.Box("window").Window()
            .Sized(Columns * RowWidth + Kit.Gap + 2 * Kit.Margin, top + TitleHeight + lines * RowPitch + Kit.Margin);
        _back = window.Box("back_btn").Pin(1, 1).At(-24, -24).BackButton();
        var width = window.Size.X - 2 * Kit.Margin;
        var icon = new ItemIcon(window.Box("icon").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(64, 64));
        icon.SetIconData(item);
        window.Box("name").Pin(0, 1).At(Kit.Margin + 80, -Kit.Margin).Sized(width - 80, 64).Text(item.Name, alignment: new(0, 0.5f));
        var text = window.Box("text").Pin(0.5f, 1).At(0, -Kit.Margin - 64 - Kit.Gap).Sized(width, TextHeight);
        text.Text("", alignment: new(0, 1));
        text.Object.Add<FittingText>().SetText(item.Text);

        var space = window.Box("space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, top);
        space.Box("title").Pin(0, 1).Sized(width, TitleHeight - 8)
            .Text(item.Kind == ITEM_KIND_WEAPON ? UTIL_ATTACK_ID : UTIL_GUARD_ID, color: Kit.Orange, alignment: new(0, 0.5f));
        if (count == 0)
            space.Box("non_equ_text").Fill().Text(SHOP_NON_EQU_CHARA_ID);
        for (var i = 0; i < count; i++)
        {
            var (line, column) = Math.DivRem(i, Columns);
            var row = space.Box($"space_{i + 1:00}").Pin(0, 1).At(column * (RowWidth + Kit.Gap), -TitleHeight - line * RowPitch).Sized(RowWidth, RowHeight);
            AddWearer(row.Row(), item, save.Chara_GetCanEquipIDAtIndex(item.Category, i));
        }
    }

    public void Remove() => _area.Object.Destroy();

    /// <summary>One frame; false when the player has seen it.</summary>
    public bool Step()
    {
        _back.PressWithCross();
        return UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) != (int)eButtonUniqueType.Menu_Back;
    }

    static void AddWearer(UiRect row, ShownItem item, int id)
    {
        row.Box("chara").Pin(0, 0.5f).At(12, 4).Sized(72, 63).Object.Add(new Image { Sprite = Skin.Current[$"face_{id}"] });
        row.Box("name").Fill(96, 0, 270).Text(LoadDataManager.Instance.Chara_GetName(id, true), Kit.TextSmall, alignment: new(0, 0.5f));
        var (now, then) = item.CompareStatus(id);
        row.Box("prev").Pin(1, 0.5f).At(-180, 0).Sized(100, RowHeight).Text($"{now}", alignment: new(1, 0.5f));
        row.Box("arrow").Pin(1, 0.5f).At(-124, 0).Sign("arrow_right");
        row.Box("next").Pin(1, 0.5f).At(-20, 0).Sized(100, RowHeight).Text($"{then}", alignment: new(1, 0.5f),
            color: then > now ? ConstantName.GetTextColor_StatusUp()
                : then < now ? ConstantName.GetTextColor_StatusDown()
                : ConstantName.GetTextColor_Default());
    }
}
