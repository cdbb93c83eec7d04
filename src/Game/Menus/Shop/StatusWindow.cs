/*
 * Shows what a piece of equipment would do for each character who can wear it. Status_SetEnable
 * opens the window and builds its frame anew for the item, because the size depends on the number
 * of wearers; AddWearer fills one row with face, name and the two values. Step then waits for back
 * and closes the window.
 */
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The shop's details of a weapon or armour: its description, and each possible wearer's attack or defence without and with it.
/// </summary>
sealed class StatusWindow
{
    const float RowWidth = 520, RowPitch = 72, ColumnPitch = RowWidth + 8, TextTop = 112, TextHeight = 120, TitleHeight = 52;
    const float RowsTop = TextTop + TextHeight + 8 + TitleHeight;

    /// <summary>More wearers than this need a third column to stay on the screen.</summary>
    const int TwoColumnsHold = 12;

    readonly StackedWindow _window;
    UiRect? _frame;

    public StatusWindow(WindowStack windows) => _window = new StackedWindow(windows, "status_space", Backdrop.Shaded, Step);

    public void Status_SetEnable(ShownItem item)
    {
        _window.Open();
        // The frame of the last item outlives the closing of the window and is removed only here;
        // on the first call there is none.
        _frame?.Object.Destroy();
        var save = SaveDataManager.Instance;
        var count = Math.Min(save.Chara_GetCanEquipCount(item.Category), WearerGrid.CHARA_ICON_MAX_LENGTH);
        var columns = count > TwoColumnsHold ? 3 : 2;
        // Each column takes 528 including a gap of 8, and the last gap is dropped: two columns
        // make 1048. The lines are rounded up, so 5 wearers in two columns take (5 + 1) / 2 = 3
        // lines.
        var (width, lines) = (columns * ColumnPitch - 8, (count + columns - 1) / columns);
        var frame = _frame = _window.Space.Box("window").Sized(width + 2 * Kit.Margin, RowsTop + lines * RowPitch + Kit.Margin).Window();

        new ItemUIDataView(Place("item", 0, 32, width, 64), ItemUIDataView.LIST_KIND_SHOP_CHECK).SetViewData(item);
        new DescriptionPane(Place("scroll_view", 0, TextTop, width, TextHeight)).Show(item.Text, item.Icon);
        var title = Place("title", 0, RowsTop - TitleHeight, width, TitleHeight);
        // Without wearers there are no rows, and the title says so in place of the name of the
        // status.
        if (count == 0)
            title.Text(SHOP_NON_EQU_CHARA_ID);
        else
            title.Text(item.StatusName, color: Kit.Orange, alignment: new(0, 0.5f));
        for (var i = 0; i < count; i++)
        {
            var row = Place($"space_{i + 1:00}", i % columns * ColumnPitch, RowsTop + i / columns * RowPitch, RowWidth, RowPitch - 2);
            AddWearer(row.Row(), item, save.Chara_GetCanEquipIDAtIndex(item.Category, i));
        }

        UiRect Place(string name, float x, float top, float wide, float high) =>
            frame.Box(name).Pin(0, 1).At(Kit.Margin + x, -top).Sized(wide, high);
    }

    void Step()
    {
        if (_window.Read() == eButtonUniqueType.Menu_Back)
            _window.Close();
    }

    static void AddWearer(UiRect row, ShownItem item, int id)
    {
        row.Box("chara").Pin(0, 0.5f).At(12, 0).Sized(72, 63).Object.Add(new Image { Sprite = Skin.Current[$"face_{id}"] });
        // Starts right of the face, which ends at 84, and keeps 230 free at the right for the
        // change of status.
        row.Box("name").Fill(96, 0, 230).Text("", alignment: new(0, 0.5f))
            .SetFitted(LoadDataManager.Instance.Chara_GetName(id, true), Kit.TextSmall);
        var (now, then) = item.CompareStatus(id);
        new StatusChange(row, Kit.TextSmall).Show(now, then);
    }
}
