/*
 * Lays a shaded cover over the slots, with a copy of the chosen slot and two buttons. Open fills
 * and shows it, and KeyProc moves its cursor. The answer is not handled here: the buttons send the
 * common yes and no ids, which SaveUIController reads while IsOpen is true, and it then calls
 * Close.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Shows once more which slot was chosen, before it is written over or loaded.</summary>
sealed class SlotQuestion
{
    readonly UiRect _space;
    readonly Label _question;
    readonly SlotPanel _slot;
    readonly BtnConnector _cursor;

    public SlotQuestion(UiRect screen, bool load)
    {
        _space = screen.Box("check_space").Fill().Fill(Kit.Shade).Cover();
        var window = _space.Box("window").Sized(SlotPanel.Width + 2 * Kit.Margin, 680).Window();
        _question = window.Box("text").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(SlotPanel.Width, 150).Text("");
        _slot = new SlotPanel(window.Box("slot").At(0, 20));
        var no = Button("cancel", -240, eButtonUniqueType.Menu_Common_No, SAVE_BUTTON_CANCEL_ID, ConstantName.SE_CANCEL);
        var yes = Button("overwrite", 240, eButtonUniqueType.Menu_Common_Yes, load ? SAVE_BUTTON_LOAD_ID : SAVE_BUTTON_SAVE_ID,
            ConstantName.SE_CURSOR_CONFIRM);
        _cursor = _space.Cursor();
        _cursor.Links.AddRow(no, yes);
        // Built once with the screen and hidden until Open.
        _space.Object.Active = false;

        ButtonController Button(string name, float x, eButtonUniqueType id, int caption, int sound)
        {
            var button = window.Box(name).Pin(0.5f, 0).At(x, Kit.Margin + Kit.Gap).Sized(360, Kit.ButtonHeight).Button(id, sound);
            button.Caption(caption);
            return button;
        }
    }

    /// <summary>
    /// The visibility of the cover is the only record of being open, so the two cannot disagree.
    /// </summary>
    public bool IsOpen => _space.Object.Active;

    public void Open(int slot, int question, Portraits portraits)
    {
        _question.Text = MenuMessage.About(SlotPanel.GetSlotName(slot), question);
        // Filled anew at each opening, because the slot may have been written since the last one.
        _slot.SetSlotUI(slot, portraits);
        _space.Object.Active = true;
        _cursor.Initialize();
    }

    public void Close() => _space.Object.Active = false;

    public void KeyProc() => _cursor.KeyProc();
}
