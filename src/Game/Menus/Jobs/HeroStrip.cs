using System.Collections;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>The faces of the one or two heroes at the top of the job dialog, with a frame that glides to the chosen one.</summary>
sealed class HeroStrip : Component
{
    const float MAIN_CHARA_SEL_WIN_SIZE_DEF_W = 315, MAIN_CHARA_SEL_WIN_SIZE_SINGLE_W = 225, MAIN_CHARA_SEL_MOVE_TIME = 0.1f;
    const float Pitch = 130;

    int[] m_main_chara_p = [];
    int m_main_chara_sel_index;
    Routine? m_main_chara_sel_routine;
    UiRect _cursor = null!;
    ButtonController _next = null!, _previous = null!;

    public int Chosen => m_main_chara_p[m_main_chara_sel_index];

    bool m_main_chara_sel_enable => m_main_chara_p.Length > 1;

    public static HeroStrip AddTo(UiRect screen, int[] heroes)
    {
        var window = screen.Box("chara_icon_space");
        var strip = window.Object.Add(new HeroStrip { m_main_chara_p = heroes });
        var width = strip.m_main_chara_sel_enable ? MAIN_CHARA_SEL_WIN_SIZE_DEF_W : MAIN_CHARA_SEL_WIN_SIZE_SINGLE_W;
        window.Pin(0.5f, 1).At(0, -12).Sized(width, 108).DarkWindow();
        strip._cursor = window.Box("cursor_root").At(strip.PlaceOf(0), 0).Sized(104, 96).Highlight();
        for (var i = 0; i < heroes.Length; i++)
            window.Box($"chara_icon_{i + 1}").At(strip.PlaceOf(i), 0).Sized(72, 63)
                .Object.Add(new Image { Sprite = Skin.Current[$"face_{heroes[i]}"] });
        (strip._previous, strip._next) = window.AddArrows(shown: strip.m_main_chara_sel_enable);
        return strip;
    }

    /// <summary>R1 and L1 stand for the arrows.</summary>
    public void KeyProc()
    {
        _next.PressIf(GamePadController.PUSH_R1_ONE());
        _previous.PressIf(GamePadController.PUSH_L1_ONE());
    }

    /// <summary>Chooses the other hero, whichever arrow was pressed.</summary>
    public void ChooseNext()
    {
        m_main_chara_sel_index = (m_main_chara_sel_index + 1) % m_main_chara_p.Length;
        m_main_chara_sel_routine?.Stop();
        m_main_chara_sel_routine = Run(Main_MoveCursor(m_main_chara_sel_index, MAIN_CHARA_SEL_MOVE_TIME));
    }

    /// <summary>Hiding ends the glide, so the frame is put where it was going.</summary>
    protected override void Hidden() => _cursor.At(PlaceOf(m_main_chara_sel_index), 0);

    IEnumerator Main_MoveCursor(int index, float time)
    {
        var (clock, from) = (Engine.Current.Time, _cursor.AnchoredPosition.X);
        for (var end = clock.Now + time; clock.Now < end;)
        {
            _cursor.At(float.Lerp(PlaceOf(index), from, Util.Remaining(end, clock.Now, time)), 0);
            yield return null;
        }
        _cursor.At(PlaceOf(index), 0);
    }

    float PlaceOf(int index) => (index - (m_main_chara_p.Length - 1) / 2f) * Pitch;
}
