using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The two panels of the party editor, members above and reserve below, which overlap a little. The one that has the input lies in front
/// and the other is dark; to switch, they part, change places and close again.
/// </summary>
sealed class PartyPanels
{
    const int SWITCH_TYPE_OTHER_HIDE = 0, SWITCH_TYPE_PUSH = 1, SWITCH_TYPE_PULL = 2, SWITCH_TYPE_OTHER_SHOW = 3;
    const float SWITCH_OTHER_HIDE_TIME = 0.05f, SWITCH_PUSH_TIME = 0.125f, SWITCH_PULL_TIME = 0.125f, SWITCH_OTHER_SHOW_TIME = 0.05f;
    const float SWITCH_MOVE_UP = 50, SWITCH_MOVE_DOWN = -50, SWITCH_INIT_POS_Y_1 = 5, SWITCH_INIT_POS_Y_2 = 20;
    const float MASK_ALPHA = 0.588f;

    /// <summary>The places from which the heights above count, and the sizes of the windows.</summary>
    const float MembersTop = 132, MembersWidth = 1700, MembersHeight = 404, ReserveTop = 532, ReserveWidth = 1760, ReserveRim = 88;

    static readonly float[] PhaseTimes = [SWITCH_OTHER_HIDE_TIME, SWITCH_PUSH_TIME, SWITCH_PULL_TIME, SWITCH_OTHER_SHOW_TIME];

    readonly Panel m_edit_space, m_party_space;
    readonly CanvasGroup _others;
    int m_switch_proc_type;
    double m_switch_end_time;

    /// <summary>The switch goes, or went, towards the reserve.</summary>
    bool m_switch_prev_type;

    /// <param name="rows">The rows of faces that the reserve shows, 1 or 2.</param>
    public PartyPanels(UiRect screen, int rows)
    {
        var faces = CharaSelectWindow.HeightOf(rows);
        var panels = screen.Box("panels").Fill().At(0, (faces - CharaSelectWindow.HeightOf(2)) / 2);
        m_party_space = new Panel(panels.Box("party_space"), ReserveTop, ReserveWidth, faces + ReserveRim, MENU_PARTY_HEADER_BACKUP_ID);
        m_edit_space = new Panel(panels.Box("edit_space"), MembersTop, MembersWidth, MembersHeight, MENU_PARTY_HEADER_PARTY_ID);
        Others = screen.Box("btn_space").Fill();
        _others = Others.Object.Add<CanvasGroup>();
    }

    public UiRect Members => m_edit_space.Content;
    public UiRect Reserve => m_party_space.Content;

    /// <summary>For the title and the buttons, which fade away during a switch.</summary>
    public UiRect Others { get; }

    public bool m_switch_proc { get; private set; }

    /// <summary>The member panel has the input, or gets it at the end of the running switch.</summary>
    public bool m_edit_proc => !m_switch_prev_type;

    /// <summary>At rest, with the member panel in front.</summary>
    public void Reset()
    {
        m_switch_prev_type = false;
        SetMaskAlpha(0, MASK_ALPHA);
        Part(0);
        m_edit_space.Space.Object.BringToFront();
        Finish();
    }

    /// <summary>Starts a switch. Until its end no button of the screen can be pressed.</summary>
    public void Switch(bool toReserve)
    {
        (m_switch_proc, m_switch_prev_type) = (true, toReserve);
        m_edit_space.Group.Interactable = m_party_space.Group.Interactable = _others.Interactable = false;
        StartPhase(SWITCH_TYPE_OTHER_HIDE);
    }

    /// <summary>One frame of a running switch; true when it has ended.</summary>
    public bool SwitchProc()
    {
        var t = 1 - Util.Remaining(m_switch_end_time, Engine.Current.Time.Now, PhaseTimes[m_switch_proc_type]);
        switch (m_switch_proc_type)
        {
            case SWITCH_TYPE_OTHER_HIDE:
                _others.Alpha = 1 - t;
                break;
            case SWITCH_TYPE_PUSH:
                var members = MASK_ALPHA * (m_switch_prev_type ? t : 1 - t);
                SetMaskAlpha(members, MASK_ALPHA - members);
                Part(t);
                if (t < 1)
                    break;
                SetHeights(SWITCH_MOVE_UP, SWITCH_MOVE_DOWN);
                (m_switch_prev_type ? m_party_space : m_edit_space).Space.Object.BringToFront();
                break;
            case SWITCH_TYPE_PULL:
                Part(1 - t);
                break;
            default:
                _others.Alpha = t;
                break;
        }
        if (t >= 1 && m_switch_proc_type == SWITCH_TYPE_OTHER_SHOW)
            Finish();
        else if (t >= 1)
            StartPhase(m_switch_proc_type + 1);
        return !m_switch_proc;
    }

    void StartPhase(int phase) => (m_switch_proc_type, m_switch_end_time) = (phase, Engine.Current.Time.Now + PhaseTimes[phase]);

    void Finish()
    {
        (m_switch_proc, _others.Alpha, _others.Interactable) = (false, 1, true);
        (m_edit_space.Group.Interactable, m_party_space.Group.Interactable) = (m_edit_proc, !m_edit_proc);
    }

    void SetMaskAlpha(float editAlpha, float partyAlpha) =>
        (m_edit_space.Mask.Color, m_party_space.Mask.Color) = (Kit.Shade.WithAlpha(editAlpha), Kit.Shade.WithAlpha(partyAlpha));

    void Part(float share) => SetHeights(SWITCH_INIT_POS_Y_1 + SWITCH_MOVE_UP * share, SWITCH_INIT_POS_Y_2 + SWITCH_MOVE_DOWN * share);

    void SetHeights(float members, float reserve)
    {
        m_edit_space.Space.At(0, members);
        m_party_space.Space.At(0, reserve);
    }

    sealed class Panel
    {
        const float TitleHeight = 70;

        public Panel(UiRect box, float top, float width, float height, int title)
        {
            Space = box.Fill();
            Group = box.Object.Add<CanvasGroup>();
            var window = box.Box("window").Pin(0.5f, 1).At(0, -top).Sized(width, height).Window().Cover();
            window.Box("title").Pin(0, 1).At(Kit.Margin + 20, -24).Sized(600, 44).Text(title, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
            Content = window.Box("content").Fill(Kit.Margin, 0, Kit.Margin, TitleHeight);
            Mask = window.Box("mask").Fill().Window().Object.Get<Image>()!;
        }

        public UiRect Space { get; }
        public UiRect Content { get; }
        public CanvasGroup Group { get; }
        public Image Mask { get; }
    }
}
