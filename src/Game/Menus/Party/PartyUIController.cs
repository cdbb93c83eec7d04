using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Who belongs to the party: its places above, everybody who could stand there below. Whoever opens it steps it until it answers.
/// </summary>
public sealed class PartyUIController : Component
{
    readonly MemberCard[] _cards = new MemberCard[SaveDataManager.PARTY_MAX];
    Formation _formation = null!;
    ButtonController _back = null!;
    BtnConnector _cursor = null!;
    CharaSelectWindow _candidates = null!;
    UiRect _guide = null!;
    SceneObject _filter = null!;
    ButtonController _status = null!;
    CharaView _view = null!;
    bool m_use_proc_end_dialog, _choosing, _asking;
    int m_edit_sel_index, _pick, _order;
    Action? m_data_change_callback, m_proc_end_callback;

    public static PartyUIController Make(SceneObject host, int order) =>
        host.Add("Party", made => made.Add<PartyUIController>(party => party._order = order)).Get<PartyUIController>()!;

    /// <param name="edit_index">A kept formation, or -1 for the party itself.</param>
    /// <param name="use_proc_end_dialog">Asks before it closes.</param>
    public void Initialize(int edit_index, bool use_proc_end_dialog, Action? data_change, Action proc_end)
    {
        (_formation, m_use_proc_end_dialog) = (new Formation(edit_index), use_proc_end_dialog);
        (m_data_change_callback, m_proc_end_callback) = (data_change, proc_end);
        _formation.Align();
        Kit.Screen(Object, "Formation", _order, Build);
        ShowMembers();
        Select(0);
    }

    public void MainProc()
    {
        if (_asking)
            AskHandOver();
        else if (!MenuMessage.Step() && !_view.Step())
            ReadKeys();
    }

    void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        _back = screen.Header(GetLocaleText(MENU_PARTY_BAND_ID)).Back;
        var left = (Screen.Width - _cards.Length * (MemberCard.Width + Kit.Gap)) / 2;
        for (var place = 0; place < _cards.Length; place++)
        {
            var box = screen.Box($"chara_{place + 1}").Pin(0, 1).At(left + place * (MemberCard.Width + Kit.Gap), -Kit.PageTop - 10);
            _cards[place] = new MemberCard(box, place);
            box.Object.Active = place < Formation.Places;
        }
        _guide = screen.Box("guide").Highlight();
        _cursor = screen.Cursor();
        _cursor.Links.AddRow([.. _cards.Select(static card => card.Button)]);
        var below = screen.Box("party_space").Pin(0.5f, 0).At(0, 30).Sized(1670, 500).Window();
        below.Box("title").Pin(0, 1).At(Kit.Margin, -20).Sized(600, 44).Text(MENU_PARTY_HEADER_BACKUP_ID, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
        _candidates = new CharaSelectWindow(below.Box("window").Fill(top: 40));
        _cursor.Initialize();
        _status = screen.Box("change_btn").Pin(1, 1).At(-60, -24).Sized(260, Kit.HeaderHeight).Button(eButtonUniqueType.Menu_Char_Change);
        _status.Caption(MENU_PARTY_STATUS_BUTTON_ID, Kit.TextSmall);
        _view = new CharaView(screen);
        _filter = screen.Box("monster_filter").Fill().Fill(Kit.Shade).Cover().Object;
        _filter.Active = false;
    }

    void ShowMembers()
    {
        for (var place = 0; place < _cards.Length; place++)
            _cards[place].Show(_formation[place]);
    }

    void Select(int place)
    {
        m_edit_sel_index = place;
        _guide.LieAround(_cards[place].Button.Object.Rect);
        _candidates.Fill(_formation.Candidates(place));
        _candidates.SetCursorEnable(false);
    }

    void ReadKeys()
    {
        if (_choosing)
            _candidates.KeyProc();
        else
        {
            _cursor.KeyProc();
            if (_cursor.GetKeyDir() != BtnLinks.eKeyDir.None && _cursor.GetCursorP() != m_edit_sel_index)
                Select(_cursor.GetCursorP());
        }
        _back.PressWithCross();
        if (GamePadController.PUSH_TRIANGLE_ONE())
            UIManager.RequestBtnClick(_status.Object);
        UIManager.Instance.GetButtonEventAll(out var pick, out var pressed, out _);
        var place = pressed - eButtonUniqueType.Menu_Common_Slot_0;
        if (pick != -1)
            Pick(pick);
        else if (pressed == eButtonUniqueType.Menu_Char_Change)
            ShowStatus(_choosing ? _candidates.Current : _formation[m_edit_sel_index]);
        else if (pressed == eButtonUniqueType.Menu_Back && _choosing)
            ChooseCandidate(false);
        else if (pressed == eButtonUniqueType.Menu_Back)
            AskToLeave();
        else if (place >= 0 && place < _cards.Length)
            PressPlace(place);
    }

    void ShowStatus(int character)
    {
        if (character is not (-1 or Formation.Nobody))
            _view.Open(character);
    }

    void PressPlace(int place)
    {
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(place != m_edit_sel_index));
        if (place != m_edit_sel_index)
        {
            ChooseCandidate(false);
            Select(place);
        }
        else if (_formation.CanChange(place))
            ChooseCandidate(true);
        else
            Refuse(MENU_PARTY_CHECK_TEXT_NOT_EDIT_ID, _formation[place]);
    }

    void ChooseCandidate(bool choosing)
    {
        _choosing = choosing;
        _candidates.SetCursorEnable(choosing);
        if (choosing)
            _cursor.SetCursorEnable(false);
        else
            _cursor.Initialize(m_edit_sel_index);
    }

    void Pick(int character)
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        _pick = character;
        var (text, about) = _formation.Refusal(m_edit_sel_index, character);
        if (text != 0)
            Refuse(text, about);
        else if (_formation.CanHandOver(m_edit_sel_index, character))
        {
            _asking = _filter.Active = true;
            UIManager.Instance.m_sel_ctrl.Register(
                $"{GetLocaleText(MENU_PARTY_MONSTER_TEXT_1_ID)}\n{GetLocaleText(MENU_PARTY_MONSTER_TEXT_2_ID)}", null, default,
                GetLocaleText(MENU_PARTY_MONSTER_BTN_1_ID), GetLocaleText(MENU_PARTY_MONSTER_BTN_2_ID),
                GetLocaleText(MENU_PARTY_MONSTER_BTN_3_ID), GetLocaleText(MENU_PARTY_MONSTER_BTN_CANCEL_ID));
        }
        else
            Change();
    }

    /// <summary>Whether the new creature takes over nothing, the equipment, or the passives as well.</summary>
    void AskHandOver()
    {
        const int Nothing = 0, EquipmentAndPassives = 2, Cancel = 3;
        var answer = UIManager.Instance.m_sel_ctrl.InputProcess();
        if (answer == -1)
            return;
        _asking = _filter.Active = false;
        if (answer == Cancel)
            return;
        if (answer != Nothing)
            Formation.HandOver(_formation[m_edit_sel_index], _pick, passives: answer == EquipmentAndPassives);
        Change();
    }

    void Change()
    {
        _formation.Change(m_edit_sel_index, _pick);
        m_data_change_callback?.Invoke();
        ShowMembers();
        Select(m_edit_sel_index);
        ChooseCandidate(false);
    }

    static void Refuse(int text, int character) => MenuMessage.Tell(
        GetLocaleText(text).Replace("【キャラクター名】", LoadDataManager.Instance.Chara_GetName(character, true)), MENU_ITEM_NOT_PROC_OK_ID);

    void AskToLeave()
    {
        if (_formation.Count == 0)
            MenuMessage.Tell(MENU_PARTY_DIALOG_NEED_ONE_CHARA_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else if (m_use_proc_end_dialog)
            MenuMessage.Ask(MENU_PARTY_DIALOG_CONFIRM_ID, MENU_PARTY_DIALOG_CONFIRM_OK_ID, MENU_PARTY_DIALOG_CONFIRM_CANCEL_ID, Leave);
        else
            Leave();
    }

    void Leave()
    {
        _formation.Align();
        m_proc_end_callback?.Invoke();
    }
}
