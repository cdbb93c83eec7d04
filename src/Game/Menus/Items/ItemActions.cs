using System.Numerics;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The buttons Equip, Strengthen and Discard. They hang on the chosen row, so that row and item window stay readable.</summary>
sealed class ItemActions
{
    const float Width = 400, ButtonHeight = 84, Pitch = ButtonHeight + 12, Padding = 30;

    readonly UiRect _frame;
    readonly ButtonController[] _buttons;
    readonly BtnConnector m_item_hk_sel;

    public ItemActions(WindowStack windows, Action step)
    {
        Window = new StackedWindow(windows, "select_space", Backdrop.Clear, step);
        _frame = Window.Space.Box("window").Window().Cover();
        _buttons =
        [
            Add(0, eButtonUniqueType.Menu_Item_Equip, MENU_ITEM_SEL_EQUIP_ID),
            Add(1, eButtonUniqueType.Menu_Item_Strength, MENU_ITEM_STR_BUTTON_ID),
            Add(2, eButtonUniqueType.Menu_Item_Dump, MENU_ITEM_DUMP_BUTTON_ID),
        ];
        m_item_hk_sel = Window.Space.Cursor();
        m_item_hk_sel.Links.AddRing(_buttons);

        ButtonController Add(int number, eButtonUniqueType id, int caption)
        {
            var button = _frame.Box($"{id}").Pin(0.5f, 1).At(0, -Padding - number * Pitch).Sized(Width - 2 * Padding, ButtonHeight)
                .Button(id);
            button.Caption(caption);
            return button;
        }
    }

    public StackedWindow Window { get; }

    /// <summary>Shows the buttons, with the cursor on the first.</summary>
    /// <param name="row">The buttons stand below it in the upper half of the screen, else above it.</param>
    public void Item_SetSelectSpaceEnable(UiRect row, bool onlyEquip)
    {
        Window.Open();
        foreach (var button in _buttons.AsSpan(1))
            button.Object.Active = !onlyEquip;
        var bounds = row.WorldBounds;
        var below = bounds.Center.Y > Window.Space.WorldBounds.Center.Y;
        _frame.Pivot = new Vector2(1, below ? 1 : 0);
        _frame.Sized(Width, (onlyEquip ? 0 : 2 * Pitch) + ButtonHeight + 2 * Padding);
        _frame.Object.WorldPosition = new Vector3(bounds.X + bounds.Width, below ? bounds.Y : bounds.Top, _frame.Object.WorldPosition.Z);
        m_item_hk_sel.Initialize();
    }

    /// <summary>One frame of keys; tells the button that was pressed.</summary>
    public eButtonUniqueType Read()
    {
        m_item_hk_sel.KeyProc();
        return Window.Read();
    }
}
