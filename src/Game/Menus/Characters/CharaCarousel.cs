using System.Collections;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>The faces of all active characters as a ring that turns, a place at a time, until the wanted one is in the middle.</summary>
sealed class CharaCarousel : Component
{
    /// <summary>What a press on the face in the middle tells.</summary>
    public const int CHARA_ICON_SEL_WINDOW_BTN_GROUP = 13, CHARA_ICON_SEL_WINDOW_BTN_P = 0;

    const int CHARA_ICON_VIEW_LENGTH = 9, CHARA_ICON_CENTER = 4;
    const float CHARA_ICON_MOVE_TIME = 0.2f, Pitch = 104;

    readonly Image[] m_chara_icon_imgs = new Image[CHARA_ICON_VIEW_LENGTH];
    int[] m_chara_entry_ids = [];
    int m_chara_cursor_p;

    /// <summary>The steps that are still owed forward and backward.</summary>
    int m_chara_icon_proc_count_p, m_chara_icon_proc_count_m;
    bool m_chara_icon_proc_skip;
    Routine? m_chara_icon_routine;
    ButtonController _next = null!, _previous = null!;

    /// <summary>Told the character in the middle when the ring has come to rest.</summary>
    public required Action<int> Arrived { get; init; }

    /// <summary>The character in the middle.</summary>
    public int m_chara_select_id => m_chara_entry_ids[m_chara_cursor_p];

    int m_chara_entry_count => m_chara_entry_ids.Length;

    /// <summary>The face in the middle.</summary>
    public ButtonController Center { get; private set; } = null!;

    public static CharaCarousel AddTo(UiRect screen, Action<int> arrived)
    {
        var window = screen.Box("chara_icon_space");
        var carousel = window.Object.Add(new CharaCarousel { Arrived = arrived });
        carousel.Chara_Icon_Initialize(window);
        return carousel;
    }

    /// <summary>R1 and L1 stand for the arrows.</summary>
    public void KeyProc()
    {
        _next.PressIf(GamePadController.PUSH_R1_ONE());
        _previous.PressIf(GamePadController.PUSH_L1_ONE());
    }

    /// <summary>Turns one place further than it was going to: forward for +1, backward for -1.</summary>
    public void Turn(int sign) => Start(sign, -1);

    /// <summary>Turns the shorter way to a character.</summary>
    public void TurnTo(int character)
    {
        if (character != m_chara_select_id)
            Start(1, character);
    }

    /// <summary>Ends a running move at once, on the character that it was going to.</summary>
    public void Hurry() => m_chara_icon_proc_skip = true;

    /// <summary>Ends a running move where it is, for a page that is being left.</summary>
    public void Chara_Icon_KillRoutine()
    {
        m_chara_icon_routine?.Stop();
        Chara_Icon_SetSprite();
        Rest();
    }

    void Chara_Icon_Initialize(UiRect window)
    {
        var ids = new int[LoadDataManager.CHARA_MAX];
        m_chara_entry_ids = ids[..SaveDataManager.Instance.Chara_GetEntryAllIDs(ids, activeOnly: true)];
        var several = m_chara_entry_count > 1;

        // The outermost icons wait out of sight, so that a face slides in at one end as another slides out.
        var width = (several ? CHARA_ICON_VIEW_LENGTH - 2 : 1) * Pitch;
        window.Pin(0.5f, 1).At(0, -12).Sized(width + 2 * Kit.Gap, 108).DarkWindow();
        Center = window.Box("center").Sized(Pitch, 96).Highlight().Surface(CHARA_ICON_SEL_WINDOW_BTN_P);
        (Center.GroupIndex, Center.SeName) = (CHARA_ICON_SEL_WINDOW_BTN_GROUP, ConstantName.SE_CURSOR_CONFIRM);
        var view = window.Box("icons").Sized(width, 84);
        view.Object.Add<ClipMask>();
        for (var i = 0; i < m_chara_icon_imgs.Length; i++)
        {
            var icon = view.Box("chara").Sized(72, 63);
            m_chara_icon_imgs[i] = icon.Object.Add<Image>();
            icon.Object.Active = several || i == CHARA_ICON_CENTER;
        }
        (_previous, _next) = window.AddArrows(shown: several);
        Chara_Icon_SetSprite();
    }

    /// <summary>Puts every icon at its home and gives it the face that belongs there.</summary>
    void Chara_Icon_SetSprite()
    {
        for (var i = 0; i < m_chara_icon_imgs.Length; i++)
        {
            m_chara_icon_imgs[i].Sprite = Skin.Current[$"face_{m_chara_entry_ids[Around(i - CHARA_ICON_CENTER)]}"];
            m_chara_icon_imgs[i].Object.Rect.At(HomeOf(i), 0);
        }
    }

    void Start(int sign, int target)
    {
        m_chara_icon_routine?.Stop();
        m_chara_icon_proc_skip = false;
        m_chara_icon_routine = Run(Chara_Icon_MoveAsync(sign, CHARA_ICON_MOVE_TIME, target));
    }

    /// <param name="targetId">The character to turn to, or -1 for one more step in the direction of the sign.</param>
    IEnumerator Chara_Icon_MoveAsync(int sign, float time, int targetId)
    {
        var owed = (sign > 0 ? m_chara_icon_proc_count_p : m_chara_icon_proc_count_m) + 1;
        if (Array.IndexOf(m_chara_entry_ids, targetId) is >= 0 and var target)
        {
            var forward = (target - m_chara_cursor_p + m_chara_entry_count) % m_chara_entry_count;
            var backward = m_chara_entry_count - forward;
            (sign, owed) = forward <= backward ? (1, forward) : (-1, backward);
        }
        var (clock, stepTime) = (Engine.Current.Time, time / owed);
        for (; owed > 0; owed--)
        {
            (m_chara_icon_proc_count_p, m_chara_icon_proc_count_m) = sign > 0 ? (owed, 0) : (0, owed);
            // A move that was broken off goes on from where the icons are.
            var from = m_chara_icon_imgs[CHARA_ICON_CENTER].Object.Rect.AnchoredPosition.X;
            var span = stepTime * (1 - Math.Clamp(Math.Abs(from) / Pitch, 0, 1));
            for (var end = clock.Now + span; clock.Now < end && !m_chara_icon_proc_skip;)
            {
                Shift(float.Lerp(-sign * Pitch, from, Util.Remaining(end, clock.Now, span)));
                yield return null;
            }
            m_chara_cursor_p = Around(sign);
            Chara_Icon_SetSprite();
        }
        Rest();
    }

    void Shift(float offset)
    {
        for (var i = 0; i < m_chara_icon_imgs.Length; i++)
            m_chara_icon_imgs[i].Object.Rect.At(HomeOf(i) + offset, 0);
    }

    void Rest()
    {
        (m_chara_icon_proc_count_p, m_chara_icon_proc_count_m, m_chara_icon_proc_skip) = (0, 0, false);
        Arrived(m_chara_select_id);
    }

    /// <summary>The place in the list that lies so many places from the cursor, around its ends.</summary>
    int Around(int places) => ((m_chara_cursor_p + places) % m_chara_entry_count + m_chara_entry_count) % m_chara_entry_count;

    static float HomeOf(int icon) => (icon - CHARA_ICON_CENTER) * Pitch;
}
