/*
 * Works through a queue of lessons, one frame at a time, while the battle is in TURN_TUTORIAL.
 * IfDue decides whether an instance is needed; its constructor fills the queue and builds the
 * screen, and from then on BattleScene calls Tuto_Update, which acts on m_tuto_proc. Begin sets
 * that proc together with the timer they all share, _step. Each lesson goes from Tuto_CreateTarget
 * to OpenWindow and CloseWindow, and after the last one Finish records what was explained and asks
 * for TURN_COMMAND.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// Explains the first battle, and the first one that pays for blows: the screen gets dark but for one thing, an arrow points at it, and a
/// window says what it is good for.
/// </summary>
public sealed class BattleTutorial
{
    const float TUTO_BACK_FADE_TIME = 0.15f, TUTO_BACK_FADE_MAX = 180 / 255f, TUTO_BTN_WAIT_TIME = 1.5f, TUTO_BTN_AFTER_WAIT = 0.15f,
        TUTO_END_TIME = 0.25f, TUTO_SCROLL_SPEED = 15;

    /// <summary>The arrow swings three times before the window opens.</summary>
    const float TUTO_ARROW_SPEED = 110, TUTO_ARROW_RANGE = 25, TUTO_ARROW_MOVE_COUNT = 6;

    /// <summary>Something to explain; without a box it is the text alone. The arrow stands below it, or right of it.</summary>
    readonly record struct Lesson(int Text, UiRect? About = null, bool FromRight = false);

    /// <summary>
    /// The fade comes once. Each lesson then runs from ARROW_MOVE, or from BTN_WAIT if it has no
    /// box, to BTN; BTN_AFTER leads to the next lesson and END closes the tutorial.
    /// </summary>
    enum Proc { TUTO_PROC_BACK_FADE, TUTO_PROC_ARROW_MOVE, TUTO_PROC_BTN_WAIT, TUTO_PROC_BTN, TUTO_PROC_BTN_AFTER, TUTO_PROC_END }

    readonly BattleScene _scene;
    readonly Queue<Lesson> _lessons = new();
    readonly TimedStep _step = new();
    readonly UiRect _screen;
    readonly CanvasGroup _dark;
    readonly UiRect[] _shades = new UiRect[4];
    UiRect m_tuto_arrow = null!, _window = null!;
    ScrollText m_tuto_scroll = null!;
    ButtonDownAnimation _ok = null!;
    BtnConnector m_tuto_hk = null!;
    /// <summary>
    /// The lesson being shown, set by Tuto_CreateTarget; PointOut and OpenWindow read it.
    /// </summary>
    Lesson _lesson;
    Proc m_tuto_proc;

    BattleTutorial(BattleScene scene, bool gold)
    {
        _scene = scene;
        if (gold)
            _lessons.Enqueue(new(TUTO_BTL_GOLD_ID));
        else
        {
            // The first lesson points at a button of the options, so the fan has to be open for
            // it. CloseWindow asks the fan to hide again.
            scene.Options.Interactable = true;
            scene.Options.Fan.Open();
            _lessons.Enqueue(new(TUTO_BTL_SITUATION_ID, scene.Options.CMD_GetSituationBtn()));
            _lessons.Enqueue(new(TUTO_BTL_ORDER_ID, scene.m_order_ui_ctrl.GetFrame(), FromRight: true));
            _lessons.Enqueue(new(TUTO_BTL_SP_ID, scene.m_player_uis[0].Sp_GetUI(), FromRight: true));
        }
        _screen = Kit.Screen(scene.Object, "Tutorial", BattleLayout.TutorialOrder, Build);
        // Build has filled _shades by now. The group sits on their common parent, so one alpha
        // fades all four.
        _dark = _shades[0].Object.Parent!.Get<CanvasGroup>()!;
        Light(null);
        Begin(Proc.TUTO_PROC_BACK_FADE, TUTO_BACK_FADE_TIME);
    }

    /// <summary>Null when there is nothing new. When both are due, the gold lesson stands for both.</summary>
    public static BattleTutorial? IfDue(BattleScene scene) =>
        Tuto_CheckNeed_Gold(scene.Rules) is var gold && (gold || Tuto_CheckNeed_Default(scene.Rules)) ? new(scene, gold) : null;

    /// <summary>One frame.</summary>
    public void Tuto_Update()
    {
        // The text can be scrolled as soon as the window is open, even while OK is still locked.
        if (_window.Object.Active)
            m_tuto_scroll.HardkeyScroll(TUTO_SCROLL_SPEED);
        switch (m_tuto_proc)
        {
            case Proc.TUTO_PROC_BACK_FADE:
                _dark.Alpha = TUTO_BACK_FADE_MAX * _step.Progress;
                if (_step.Ended)
                    Tuto_CreateTarget();
                break;
            case Proc.TUTO_PROC_ARROW_MOVE:
                // Progress runs over 150 pixels, folded into a range of 25: at a sixth of the time
                // the arrow is farthest out, at a third it is back, and at the end it rests at 0.
                PointOut(Util.PingPong(_step.Progress * TUTO_ARROW_RANGE * TUTO_ARROW_MOVE_COUNT, TUTO_ARROW_RANGE));
                if (_step.Ended)
                    OpenWindow();
                break;
            // OK is locked for the first 1.5 seconds of each window. Until the time is up no case
            // matches, and nothing happens here.
            case Proc.TUTO_PROC_BTN_WAIT when _step.Ended:
                _ok.Get<Button>()!.Interactable = true;
                UIManager.Instance.ResetButtonData();
                Begin(Proc.TUTO_PROC_BTN, 0);
                break;
            case Proc.TUTO_PROC_BTN:
                m_tuto_hk.KeyProc();
                _ok.PressWithCross();
                if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Common_Yes)
                    CloseWindow();
                break;
            case Proc.TUTO_PROC_BTN_AFTER when _step.Ended:
                Tuto_CreateTarget();
                break;
            case Proc.TUTO_PROC_END:
                _dark.Alpha = TUTO_BACK_FADE_MAX * _step.GetProcTime();
                if (_step.Ended)
                    Finish();
                break;
        }
    }

    static bool Tuto_CheckNeed_Default(BattleRules battle) => !battle.Scripts.Flags[ConstantName.FLAG_TUTO_BTL];
    static bool Tuto_CheckNeed_Gold(BattleRules battle) =>
        battle.Encounter.GoldSpecial && !battle.Scripts.Flags[ConstantName.FLAG_TUTO_BTL_GOLD];

    /// <summary>
    /// Changes proc and timer together, so that Ended always speaks of the current proc. The switch
    /// in Tuto_Update has already chosen its case, so the new proc first acts in the next frame.
    /// </summary>
    void Begin(Proc proc, float seconds)
    {
        m_tuto_proc = proc;
        _step.SetProcTime(seconds);
    }

    /// <summary>
    /// Needs a lesson in the queue, as Dequeue throws on an empty one. The constructor queues at
    /// least one, and CloseWindow chooses BTN_AFTER only if some are left.
    /// </summary>
    void Tuto_CreateTarget()
    {
        _lesson = _lessons.Dequeue();
        // Without a box the arrow stays hidden and the whole screen stays dark, as Light(null)
        // left it.
        if (_lesson.About == null)
        {
            OpenWindow();
            return;
        }
        m_tuto_arrow.Object.Active = true;
        m_tuto_arrow.Object.Angle = _lesson.FromRight ? 90 : 0;
        PointOut(0);
        // Six ways of 25 pixels at 110 pixels a second take about 1.36 seconds.
        Begin(Proc.TUTO_PROC_ARROW_MOVE, TUTO_ARROW_RANGE * TUTO_ARROW_MOVE_COUNT / TUTO_ARROW_SPEED);
    }

    /// <summary>Lights what is explained, with the arrow beside it. For each frame of the swing: the fan may still be opening.</summary>
    void PointOut(float away)
    {
        // Only for lessons with a box. OnScreen counts pixels from the lower left corner, which is
        // also where Build anchors the arrow and the shades.
        var about = _scene.View.OnScreen(_lesson.About!);
        Light(about);
        // The arrow keeps 40 pixels from the box, and up to 65 at the far end of its swing.
        if (_lesson.FromRight)
            m_tuto_arrow.At(about.Right + 40 + away, about.Center.Y);
        else
            m_tuto_arrow.At(about.Center.X, about.Y - 40 - away);
    }

    void OpenWindow()
    {
        _window.Object.Active = true;
        _ok.Get<Button>()!.Interactable = false;
        m_tuto_scroll.SetText(GetLocaleText(_lesson.Text));
        m_tuto_hk.Initialize();
        Begin(Proc.TUTO_PROC_BTN_WAIT, TUTO_BTN_WAIT_TIME);
    }

    void CloseWindow()
    {
        _window.Object.Active = m_tuto_arrow.Object.Active = false;
        Light(null);
        _scene.Options.Fan.RequestButtonProcHide();
        if (_lessons.Count > 0)
            Begin(Proc.TUTO_PROC_BTN_AFTER, TUTO_BTN_AFTER_WAIT);
        else
            Begin(Proc.TUTO_PROC_END, TUTO_END_TIME);
    }

    void Finish()
    {
        var flags = _scene.Rules.Scripts.Flags;
        // Set after the gold lesson too, so the general lessons will not come in a later battle.
        // The gold flag is only ever added to: a battle that does not pay for blows leaves it as
        // it was.
        flags[ConstantName.FLAG_TUTO_BTL] = true;
        flags[ConstantName.FLAG_TUTO_BTL_GOLD] |= _scene.Rules.Encounter.GoldSpecial;
        _screen.Object.Destroy();
        // The back key may have pressed OK.
        _scene.m_backkey_repeat_cancel = true;
        // If this request has to wait, BattleScene runs no state until it goes through, so
        // Tuto_Update is not called again on the destroyed screen.
        _scene.RequestTurnChange(BattleState.TURN_COMMAND);
    }

    /// <summary>Leaves one part of the screen light: the dark lies around it in four pieces.</summary>
    void Light(Rect? part)
    {
        const float Rim = 8;
        // A part at (100, 200) of 300 by 50 gives a hole from (92, 192) to (408, 258). Null gives
        // an empty hole in the corner, and the second piece then covers the whole screen.
        var hole = part is { } p ? new Rect(p.X - Rim, p.Y - Rim, p.Width + 2 * Rim, p.Height + 2 * Rim) : default;
        var (width, height) = (Screen.Width, Screen.Height);
        ReadOnlySpan<Rect> pieces = [new(0, 0, width, hole.Y), new(0, hole.Top, width, height - hole.Top), new(0, hole.Y, hole.X, hole.Height),
            new(hole.Right, hole.Y, width - hole.Right, hole.Height)];
        for (var i = 0; i < pieces.Length; i++)
            _shades[i].At(pieces[i].X, pieces[i].Y).Size = pieces[i].Size;
    }

    void Build(UiRect screen)
    {
        screen.Cover();
        var dark = screen.Box("back_filter_non_btn").Fill();
        dark.Object.Add(new CanvasGroup { Alpha = 0.1f });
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
        m_tuto_scroll = new ScrollText(_window.Box("scroll_view").Fill(60, 160, 40, 50), Kit.TextNormal);
        var ok = _window.Box("ok").Sized(320, Kit.ButtonHeight);
        ok.Pin(0.5f, 0).At(0, 44);
        _ok = ok.Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(MENU_STR_RESULT_OK_ID);
        m_tuto_hk = screen.Cursor();
        m_tuto_hk.Links.Add(_ok);
        // Tuto_Update takes an active window as the sign that there is text to scroll.
        _window.Object.Active = false;
    }
}
