using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// Explains the first battle, and the first one that pays for blows: the screen gets dark but for one thing, an arrow points at it, and a
/// window says what it is good for.
/// </summary>
public sealed class BattleTutorial
{
    const int ScreenOrder = 3;
    const float TUTO_BACK_FADE_TIME = 0.15f, TUTO_BACK_FADE_MAX = 180 / 255f, TUTO_BTN_WAIT_TIME = 1.5f, TUTO_BTN_AFTER_WAIT = 0.15f,
        TUTO_END_TIME = 0.25f;

    /// <summary>The arrow swings three times before the window opens.</summary>
    const float TUTO_ARROW_SPEED = 110, TUTO_ARROW_RANGE = 25, TUTO_ARROW_MOVE_COUNT = 6;

    /// <summary>Something to explain; without a box it is the text alone. The arrow stands below it, or right of it.</summary>
    readonly record struct Lesson(int Text, UiRect? About = null, bool FromRight = false);

    enum Proc { BackFade, ArrowMove, BtnWait, Btn, BtnAfter, End }

    readonly BattleScene _scene;
    readonly Queue<Lesson> _lessons = new();
    readonly UiRect _screen;
    readonly CanvasGroup _dark;
    readonly UiRect[] _shades = new UiRect[4];
    UiRect m_tuto_arrow = null!, _window = null!;
    LineBreakText _text = null!;
    ButtonDownAnimation _ok = null!;
    BtnConnector m_tuto_hk = null!;
    Lesson _lesson;
    Proc m_tuto_proc;
    double _start;

    BattleTutorial(BattleScene scene, bool gold)
    {
        _scene = scene;
        if (gold)
            _lessons.Enqueue(new(TUTO_BTL_GOLD_ID));
        else
        {
            _lessons.Enqueue(new(TUTO_BTL_SITUATION_ID, scene.Options.SituationButton.Rect));
            _lessons.Enqueue(new(TUTO_BTL_ORDER_ID, scene.Order.Object.Rect, FromRight: true));
            _lessons.Enqueue(new(TUTO_BTL_SP_ID, scene.m_player_uis[0].SpGauge, FromRight: true));
        }
        _screen = Kit.Screen(scene.Object, "Tutorial", ScreenOrder, Build);
        _dark = _shades[0].Object.Parent!.Get<CanvasGroup>()!;
        Light(null);
        Begin(Proc.BackFade);
    }

    /// <summary>Null when there is nothing new.</summary>
    public static BattleTutorial? IfDue(BattleScene scene)
    {
        var flags = scene.Rules.Scripts.Flags;
        var gold = scene.Rules.Encounter.GoldSpecial && !flags[ConstantName.FLAG_TUTO_BTL_GOLD];
        return gold || !flags[ConstantName.FLAG_TUTO_BTL] ? new BattleTutorial(scene, gold) : null;
    }

    /// <summary>One frame.</summary>
    public void Tuto_Update()
    {
        switch (m_tuto_proc)
        {
            case Proc.BackFade:
                _dark.Alpha = TUTO_BACK_FADE_MAX * Passed(TUTO_BACK_FADE_TIME);
                if (Passed(TUTO_BACK_FADE_TIME) >= 1)
                    Tuto_CreateTarget();
                break;
            case Proc.ArrowMove:
                var way = (float)(Engine.Current.Time.Now - _start) * TUTO_ARROW_SPEED;
                PlaceArrow(Util.PingPong(way, TUTO_ARROW_RANGE));
                if (way >= TUTO_ARROW_RANGE * TUTO_ARROW_MOVE_COUNT)
                    OpenWindow();
                break;
            case Proc.BtnWait when Passed(TUTO_BTN_WAIT_TIME) >= 1:
                _ok.Get<Button>()!.Interactable = true;
                UIManager.Instance.ResetButtonData();
                Begin(Proc.Btn);
                break;
            case Proc.Btn:
                m_tuto_hk.KeyProc();
                if (GamePadController.PUSH_CROSS_ONE())
                    UIManager.RequestBtnClick(_ok.Object);
                if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Common_Yes)
                    CloseWindow();
                break;
            case Proc.BtnAfter when Passed(TUTO_BTN_AFTER_WAIT) >= 1:
                Tuto_CreateTarget();
                break;
            case Proc.End:
                _dark.Alpha = TUTO_BACK_FADE_MAX * (1 - Passed(TUTO_END_TIME));
                if (Passed(TUTO_END_TIME) >= 1)
                    Finish();
                break;
        }
    }

    void Begin(Proc proc) => (m_tuto_proc, _start) = (proc, Engine.Current.Time.Now);

    float Passed(float time) => Math.Clamp((float)(Engine.Current.Time.Now - _start) / time, 0, 1);

    void Tuto_CreateTarget()
    {
        _lesson = _lessons.Dequeue();
        if (_lesson.About == null)
        {
            OpenWindow();
            return;
        }
        Light(_scene.View.OnScreen(_lesson.About));
        m_tuto_arrow.Object.Active = true;
        m_tuto_arrow.Object.Angle = _lesson.FromRight ? 90 : 0;
        PlaceArrow(0);
        Begin(Proc.ArrowMove);
    }

    void PlaceArrow(float away)
    {
        var about = _scene.View.OnScreen(_lesson.About!);
        if (_lesson.FromRight)
            m_tuto_arrow.At(about.Right + 40 + away, about.Center.Y);
        else
            m_tuto_arrow.At(about.Center.X, about.Y - 40 - away);
    }

    void OpenWindow()
    {
        _window.Object.Active = true;
        _ok.Get<Button>()!.Interactable = false;
        _text.SetText(GetLocaleText(_lesson.Text));
        m_tuto_hk.Initialize();
        Begin(Proc.BtnWait);
    }

    void CloseWindow()
    {
        _window.Object.Active = m_tuto_arrow.Object.Active = false;
        Light(null);
        Begin(_lessons.Count > 0 ? Proc.BtnAfter : Proc.End);
    }

    void Finish()
    {
        var flags = _scene.Rules.Scripts.Flags;
        flags[ConstantName.FLAG_TUTO_BTL] = true;
        flags[ConstantName.FLAG_TUTO_BTL_GOLD] |= _scene.Rules.Encounter.GoldSpecial;
        _screen.Object.Destroy();
        _scene.RequestTurnChange(BattleState.TURN_COMMAND);
    }

    /// <summary>Leaves one part of the screen light: the dark lies around it in four pieces.</summary>
    void Light(Rect? part)
    {
        const float Rim = 8;
        var hole = part is { } p ? new Rect(p.X - Rim, p.Y - Rim, p.Width + 2 * Rim, p.Height + 2 * Rim) : default;
        var (width, height) = (Screen.Width, Screen.Height);
        Rect[] pieces = [new(0, 0, width, hole.Y), new(0, hole.Top, width, height - hole.Top), new(0, hole.Y, hole.X, hole.Height),
            new(hole.Right, hole.Y, width - hole.Right, hole.Height)];
        for (var i = 0; i < pieces.Length; i++)
            _shades[i].At(pieces[i].X, pieces[i].Y).Size = pieces[i].Size;
    }

    void Build(UiRect screen)
    {
        screen.Cover();
        var dark = screen.Box("back_filter_non_btn").Fill();
        dark.Object.Add(new CanvasGroup { Alpha = 0 });
        for (var i = 0; i < _shades.Length; i++)
        {
            _shades[i] = dark.Box("shade").Fill(Color.Black);
            _shades[i].Pin(0, 0);
        }
        m_tuto_arrow = screen.Box("arrow").Sign("arrow_up");
        m_tuto_arrow.AnchorMin = m_tuto_arrow.AnchorMax = new(0, 0);
        m_tuto_arrow.Object.Scale = new(1.5f);
        m_tuto_arrow.Object.Active = false;

        _window = screen.Box("window").Sized(1100, 560).Window();
        _text = _window.Box("text").Fill(60, 170, 60, 50).Text("", alignment: new(0, 1)).Object.Add<LineBreakText>();
        var ok = _window.Box("ok").Sized(320, Kit.ButtonHeight);
        ok.Pin(0.5f, 0).At(0, 44);
        _ok = ok.Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(MENU_STR_RESULT_OK_ID);
        m_tuto_hk = screen.Cursor();
        m_tuto_hk.Links.Add(_ok);
        _window.Object.Active = false;
    }
}
