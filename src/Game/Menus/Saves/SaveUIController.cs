/*
 * Runs the slot screen for saving and for loading. Make adds the component, Initialize builds the
 * screen hidden and starts the portraits, and the host then calls InputProc once a frame. Each
 * frame goes to the first stage that claims it: a fade, the loading, a message, the question about
 * a slot, or the choice of a slot. The chosen slot in m_select_p is shared by the guide, the
 * question, the saving and the loading. The outcome reaches the host through the callbacks given
 * to Initialize.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The four slots, to save into one or to go on from one; the first takes the automatic saves. The title, the menu or a script steps the
/// screen until it answers, and reads a chosen file itself.
/// </summary>
public sealed class SaveUIController : Component
{
    /// <summary>What the way back does: closes at once, asks first, or asks for the way to the title.</summary>
    public const int BACK_FUNC_TYPE_NONE = 0, BACK_FUNC_TYPE_CLOSE_CHECK = 1, BACK_FUNC_TYPE_GOTO_TITLE = 2;

    internal const int SLOT_AUTO = 0, SLOT_LENGTH = SaveDataManager.SLOT_LENGTH;

    /// <summary>For the button that saves: the sound of saving follows when the file has been written.</summary>
    const int NoSound = -1;

    const float FADE_OUT_TIME = 0.15f, FADE_IN_TIME = 0.1f;

    readonly SlotPanel[] m_slots = new SlotPanel[SLOT_LENGTH];
    readonly ButtonController[] _buttons = new ButtonController[SLOT_LENGTH];
    readonly Portraits m_load_list = new();
    UiRect? _screen;
    ImageSelectAnimation _guide = null!;
    Image _filter = null!;
    ButtonController _back = null!;
    BtnConnector m_hk_main = null!;
    SlotQuestion _question = null!;

    bool m_is_load, m_loading;
    /// <summary>
    /// Stays -1 until Appear first takes the place of the cursor, so no slot counts as chosen
    /// before the screen has been shown.
    /// </summary>
    int m_back_func_type, m_select_p = -1;
    Action? m_func_end;
    Action<int>? m_func_load;

    int _order;

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>
    /// Makes the component without a screen. Initialize has to follow before InputProc or
    /// SetFilterAlpha, because Build sets the fields they use.
    /// </summary>
    public static SaveUIController Make(SceneObject host, int order) =>
        host.Add("Save", made => made.Add<SaveUIController>(save => save._order = order)).Get<SaveUIController>()!;

    /// <param name="funcEnd">The player leaves without a load.</param>
    /// <param name="funcLoad">The player goes on from this file.</param>
    public void Initialize(bool isLoad, int backFuncType, Action funcEnd, Action<int>? funcLoad = null)
    {
        (m_is_load, m_back_func_type, m_func_end, m_func_load) = (isLoad, backFuncType, funcEnd, funcLoad);
        // A second call replaces the earlier screen. The portraits stay in m_load_list, so a
        // character already asked for is not loaded again.
        _screen?.Object.Destroy();
        _screen = Kit.Screen(Object, "Slots", _order, Build);
        _screen.Object.Active = false;
        LoadSlotImg();
        m_loading = true;
        FadeManager.Instance.FadeOut(FADE_OUT_TIME, color: Color.Black);
        // Nothing else may uncover the screen before the pictures are there.
        FadeManager.Instance.m_in_cancel = true;
    }

    /// <summary>One frame.</summary>
    /// <returns>True in the one frame in which the screen appears.</returns>
    public bool InputProc()
    {
        // The loading is not looked at until the fade to black has ended, so the slots do not pop
        // up halfway through it.
        if (FadeManager.Instance.CheckNowFadeProc())
            return false;
        if (m_loading)
            return Appear();
        // A message that is being stepped takes the whole frame, so its presses do not also reach
        // the question or the slots under it.
        if (MenuMessage.Step())
            return false;
        if (_question.IsOpen)
            Check_InputProc();
        else
            ChooseSlot();
        return false;
    }

    public void SetFilterAlpha(float alpha) => _filter.Color = Kit.Shade.WithAlpha(alpha);

    protected override void Destroyed()
    {
        // Appear normally lifts the block on fades. If the component goes while it is still
        // loading, Appear will not run, and the block would outlast the screen.
        if (m_loading && FadeManager.InstanceOrNull is { } fades)
            fades.m_in_cancel = false;
    }

    void LoadSlotImg()
    {
        // Collects every portrait that SetSlotUI may ask for. LoadSprite ignores negative ids and
        // repeats, so empty places and characters found in several slots need no check here.
        for (var slot = 0; slot < SLOT_LENGTH; slot++)
            if (Save.Slot_CheckExist(slot, true))
                for (var place = 0; place < SaveDataManager.PARTY_MAX; place++)
                    m_load_list.LoadSprite(Save.Slot_GetCharaID(slot, place));
        // The present party may be in a slot a moment later.
        for (var place = 0; place < SaveDataManager.PARTY_MAX; place++)
            m_load_list.LoadSprite(Save.Party_GetID(place));
    }

    void Build(UiRect screen)
    {
        var filter = screen.Box("back_filter_non_btn").Fill().Fill(Kit.Shade).Cover();
        _filter = filter.Object.Get<Image>()!;
        (_back, _) = screen.Header(GetLocaleText(m_is_load ? SAVE_HEADER_LOAD_TEXT_ID : SAVE_HEADER_SAVE_TEXT_ID));
        for (var slot = 0; slot < SLOT_LENGTH; slot++)
        {
            // The slots go down from the top by their height plus a gap of 12, which is 234 a
            // slot: slot 2 lies 468 below slot 0.
            var box = screen.Box($"slot_{slot}").Pin(0.5f, 1).At(0, -Kit.PageTop - slot * (SlotPanel.Height + 12));
            m_slots[slot] = new SlotPanel(box);
            // The ids of the buttons follow the slot numbers, and ChooseSlot relies on that when
            // it subtracts the first id.
            _buttons[slot] = box.Surface(eButtonUniqueType.Menu_Common_Slot_0 + slot);
        }
        _guide = screen.Box("guide").Marker([.. _buttons.Select(static button => button.Object.Rect)]);
        m_hk_main = screen.Cursor();
        m_hk_main.Links.AddColumn([.. _buttons]);
        _question = new SlotQuestion(screen, m_is_load);
        // The question covers the full screen and is built later than the way back. Without this
        // step its cover would lie over a button that Check_InputProc still reads.
        _back.Object.BringToFront();
    }

    bool Appear()
    {
        // Tried again each frame until the loads are done. The panels are filled after that,
        // because SetSlotUI takes the finished textures.
        if (!m_load_list.LoadSlotCheckFinish())
            return false;
        _screen!.Object.Active = true;
        for (var slot = 0; slot < SLOT_LENGTH; slot++)
            m_slots[slot].SetSlotUI(slot, m_load_list);
        m_hk_main.Initialize(Save.Sys_GetSaveSlotIndex());
        // The slot under the cursor counts as chosen from the start, so the first press on it acts
        // at once, while any other slot needs two presses.
        _guide.JumpTo(m_select_p = m_hk_main.GetCursorP());
        m_loading = false;
        // The block set by Initialize is lifted before the fade in, which it would otherwise hold
        // back.
        FadeManager.Instance.m_in_cancel = false;
        FadeManager.Instance.FadeIn(FADE_IN_TIME);
        return true;
    }

    /// <summary>The first press on a slot chooses it, the second one acts.</summary>
    void ChooseSlot()
    {
        m_hk_main.KeyProc();
        // Moving the cursor with the keys chooses a slot just as a first press does.
        if (m_hk_main.GetKeyDir() != BtnLinks.eKeyDir.None)
            Select(m_hk_main.GetCursorP());
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        if (pressed == eButtonUniqueType.Menu_Back)
            BackDialog_Check();
        // Turns the id back into a slot number: the first id plus 3 gives slot 3. Ids outside the
        // run of slots fall out of the range and end the method.
        var slot = pressed - eButtonUniqueType.Menu_Common_Slot_0;
        if (slot is < 0 or >= SLOT_LENGTH)
            return;
        // The sound depends on whether the slot is a new choice, so it is picked before Select
        // overwrites m_select_p.
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(slot != m_select_p));
        if (slot == m_select_p)
            Act(slot);
        else
            Select(slot);
    }

    void Select(int slot)
    {
        m_select_p = slot;
        _guide.RequestMove(slot);
    }

    void Act(int slot)
    {
        // A slot in use asks through the question, which shows its contents. An empty slot has
        // nothing to show: loading it only brings a notice, and saving into it asks with a plain
        // message. Either way to save ends in SaveWriting, which uses m_select_p; that equals this
        // slot, because ChooseSlot calls Act for the chosen one.
        if (Save.Slot_CheckExist(slot, false))
            _question.Open(slot, m_is_load ? SAVE_CHECK_LOAD_TEXT_ID : SAVE_CHECK_SAVE_TEXT_ID, m_load_list);
        else if (m_is_load)
            MenuMessage.Tell(SAVE_DIALOG_LOAD_TEXT_ID, SAVE_DIALOG_LOAD_BUTTON_ID);
        else
            MenuMessage.Ask(GetLocaleText(SAVE_DIALOG_SAVE_TEXT_ID).Replace("【スロット】", SlotPanel.GetSlotName(slot)),
                SAVE_DIALOG_SAVE_OK_BUTTON_ID, SAVE_DIALOG_SAVE_CANCEL_BUTTON_ID, SaveWriting, yesSound: NoSound);
    }

    void Check_InputProc()
    {
        _question.KeyProc();
        _back.PressWithCross();
        // The order of the cases matters. The first one takes each yes while saving, so the two
        // below it deal with loading alone, and the one with the warning has to come before the
        // plain one.
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case eButtonUniqueType.Menu_Common_Yes when !m_is_load:
                _question.Close();
                SaveWriting();
                break;
            // The automatic save holds the climb itself; any other slot would end it.
            case eButtonUniqueType.Menu_Common_Yes when Save.Rogue_CheckEnable() && m_select_p != SLOT_AUTO:
                var warning = MenuMessage.Question(GetLocaleText(SAVE_OVERWRITE_ROGUE_ID).Replace("【階層】", $"{Save.Rogue_GetLevel()}"),
                    SAVE_OVERWRITE_ROGUE_YES_ID, SAVE_OVERWRITE_ROGUE_NO_ID, Check_Load_Func_Yes);
                // The question stays open behind the warning. A no closes it and returns to the
                // slots, and a yes closes it in Check_Load_Func_Yes.
                MenuMessage.Open(warning with { No = _question.Close, StartsOnNo = false });
                break;
            case eButtonUniqueType.Menu_Common_Yes:
                Check_Load_Func_Yes();
                break;
            case eButtonUniqueType.Menu_Common_No or eButtonUniqueType.Menu_Back:
                _question.Close();
                break;
        }
    }

    void Check_Load_Func_Yes()
    {
        _question.Close();
        Save.Sys_SetSaveSlotIndex(m_select_p);
        // Files are numbered one above the slots, so slot 0 is file 1. The callback gets the file
        // number, not the slot.
        m_func_load?.Invoke(m_select_p + 1);
    }

    void SaveWriting()
    {
        // The place, the slot and the clear data are set before the writing, so that the files can
        // take them in.
        Save.User_UpdatePlace();
        Save.Sys_SetSaveSlotIndex(m_select_p);
        Save.User_OverwriteClearData();
        // The shared file is written only after the slot file has succeeded, and a failure of
        // either one brings the error message.
        if (Save.SaveLoadProc(isSave: true, m_select_p + 1) && Save.SaveLoadProc(isSave: true, SaveDataManager.FILE_SHARE))
            AudioManager.Instance.SE_Play(ConstantName.SE_SAVE_COMPLETE);
        else
            MenuMessage.Tell(SAVE_ERROR_ID, SAVE_DIALOG_LOAD_BUTTON_ID);
        // Redrawn after a failure too, so the panel follows what the save data now reports for the
        // slot.
        m_slots[m_select_p].SetSlotUI(m_select_p, m_load_list);
    }

    void BackDialog_Check()
    {
        // Both questions lead to the same Leave and differ in their words. What leaving means is
        // up to the callback, as in FieldSaves, which goes to the title or closes the slots.
        if (m_back_func_type == BACK_FUNC_TYPE_CLOSE_CHECK)
            MenuMessage.Ask(SAVE_BACK_LOG_TEXT_ID, SAVE_BACK_LOG_YES_TEXT_ID, SAVE_BACK_LOG_NO_TEXT_ID, Leave);
        else if (m_back_func_type == BACK_FUNC_TYPE_GOTO_TITLE)
            MenuMessage.Ask(SAVE_TITLE_LOG_TEXT_ID, SAVE_TITLE_LOG_YES_TEXT_ID, SAVE_TITLE_LOG_NO_TEXT_ID, Leave);
        else
            Leave();
    }

    void Leave()
    {
        // Cleared before the callback, so that whatever runs next finds the flag down.
        Save.m_user_clear_overwrite = false;
        m_func_end?.Invoke();
    }
}
