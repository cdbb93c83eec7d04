/*
 * Runs the result window of a tower climb as a small state machine. Created builds the window
 * hidden; Register arms it, and InputProc, called once a frame, then takes it through setup,
 * fade-in, waiting for the button and fade-out. ProcStart does the setup: it reads the scores from
 * the save, stores a new record and fills the labels that Build made. StartFade sets the state and
 * the end time from which InputProc derives the alpha.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// The end of a climb of the tower: how high the party came, its score, and whether that is a record. The battle shows it after a defeat
/// or the last boss, the field when the player gives up.
/// </summary>
public sealed class RogueUIController : Component
{
    const int PROC_SETUP = 0, PROC_FADE_IN = 1, PROC_INPUT = 2, PROC_FADE_OUT = 3, PROC_END = 4;
    const float FADE_TIME = 0.2f;
    const int Order = 20;

    /// <summary>
    /// By row: enemy points, boss points, total, high score. Build and ProcStart both rely on this
    /// order.
    /// </summary>
    readonly Label[] _scores = new Label[4];
    SceneObject _canvas = null!, _record = null!;
    CanvasGroup m_group = null!;
    Label _title = null!, _floor = null!;
    BtnConnector m_hk = null!;
    bool m_success;
    /// <summary>
    /// Starts as ended, so InputProc shows nothing until Register is called.
    /// </summary>
    int m_proc = PROC_END;
    double m_timer_end;

    static double Now => Engine.Current.Time.Now;

    public void SetEnable(bool enable) => _canvas.Active = enable;

    /// <summary>To be shown by the next <see cref="InputProc"/>.</summary>
    public void Register(bool success)
    {
        (m_proc, m_success) = (PROC_SETUP, success);
        var flags = EventManager.Instance.Flags;
        // Only the first success sets the two flags; later ones leave FLAG_ROGUE_CLEAR_LOG as it
        // is, even if it has been cleared since.
        if (success && !flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR])
            flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR] = flags[ConstantName.FLAG_ROGUE_CLEAR_LOG] = true;
    }

    /// <summary>One frame; true in the one in which the window has faded away.</summary>
    public bool InputProc()
    {
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        // The share of the fade still to go, from 1 down to 0.
        var left = Util.Remaining(m_timer_end, Now, FADE_TIME);
        switch (m_proc)
        {
            case PROC_SETUP:
                ProcStart();
                break;
            case PROC_FADE_IN:
                m_group.Alpha = 1 - left;
                if (left == 0)
                    (m_group.Interactable, m_proc) = (true, PROC_INPUT);
                break;
            case PROC_INPUT:
                m_hk.KeyProc();
                if (pressed == eButtonUniqueType.Menu_Common_Yes)
                    StartFade(PROC_FADE_OUT);
                break;
            case PROC_FADE_OUT:
                m_group.Alpha = left;
                // Moving to PROC_END at once makes the true a single one, as the next call matches
                // no case. The canvas stays active with its shade until SetEnable(false) is
                // called.
                if (left == 0)
                    m_proc = PROC_END;
                return left == 0;
        }
        return false;
    }

    protected override void Created()
    {
        _canvas = Kit.Screen(Object, "Rogue", Order, Build).Object;
        SetEnable(false);
    }

    void ProcStart()
    {
        SetEnable(true);
        FadeManager.Instance.FadeIn(0);
        UIManager.Instance.SetEventSystemEnable(true);
        m_hk.Initialize();
        StartFade(PROC_FADE_IN);
        // InputProc sets the alpha only from the next call on, so without this the panel could
        // show in full for a frame.
        m_group.Alpha = 0;
        AudioManager.Instance.BGM_Stop();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(ConstantName.JINGLE_RESULT), -1, -1, true);

        var save = SaveDataManager.Instance;
        var total = save.Rogue_GetScoreTotal();
        // A stored score outside the range is pulled into it before the comparison, so a negative
        // one counts as 0. A total that merely equals the best is no record.
        var best = Math.Clamp(save.Sys_GetRogueHighScore(), 0, ConstantName.ROGUE_SCORE_TOTAL_MAX);
        _record.Active = total > best;
        // Raising best along with the save makes the last row show the new record.
        if (total > best)
            save.Sys_SetRogueHighScore(best = total);

        _title.Text = GetLocaleText(m_success ? RESULT_ROGUE_CLEAR_ID : RESULT_ROGUE_TITLE_ID);
        // The floor on which the climb ended was not mastered.
        _floor.Text = $"{save.Rogue_GetLevel() - (m_success ? 0 : 1)}";
        int[] scores = [save.Rogue_GetScoreEnemy() * SaveDataManager.PointsPerEnemy, save.Rogue_GetScoreBoss(), total, best];
        for (var i = 0; i < scores.Length; i++)
            _scores[i].Text = Util.ConvertSeparator_1000(scores[i]);
    }

    /// <summary>
    /// Also switches input off. Only the end of the fade-in turns it on again, so the button is not
    /// interactable while the panel fades.
    /// </summary>
    void StartFade(int proc) => (m_proc, m_timer_end, m_group.Interactable) = (proc, Now + FADE_TIME, false);

    void Build(UiRect screen)
    {
        // The shade takes no part in the fades: the screen is black before and after them.
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        var panel = screen.Box("panel_rogue").Fill();
        m_group = panel.Object.Add<CanvasGroup>();
        var window = panel.Box("window").Sized(1000, 820).Window();
        _title = Line(40, 80).Text("", Kit.TextBig).Gradient();
        _floor = AddRow(Line(136, 96), RESULT_ROGUE_FLOOR_ID, 72);
        // The names use four consecutive text ids from RESULT_ROGUE_SCORE_ENEMY_ID on, which must
        // keep the order of _scores. The rows start 256, 348, 440 and 532 below the top.
        for (var i = 0; i < _scores.Length; i++)
            _scores[i] = AddRow(Line(256 + i * 92, 80).Row(), RESULT_ROGUE_SCORE_ENEMY_ID + i, Kit.TextNormal);
        // The label sits in the row's value box, so its parent is the row itself, and the record
        // mark spans the whole high score row.
        _record = _scores[^1].Object.Parent!.Rect.Box("update").Fill().Text(RESULT_ROGUE_SCORE_UPDATE_ID, Kit.TextSmall, Kit.Orange).Object;
        var ok = window.Box("ok").Pin(0.5f, 0).At(0, 48).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        ok.Caption(RESULT_ROGUE_OK_ID);
        m_hk = panel.Cursor();
        m_hk.Links.Add(ok);

        UiRect Line(float down, float height) => window.Box("line").Pin(0.5f, 1).At(0, -down).Sized(860, height);

        static Label AddRow(UiRect row, int name, float size)
        {
            row.Box("name").Fill(left: 32).Text(name, alignment: new(0, 0.5f));
            return row.Box("value").Fill(right: 32).Text("", size, alignment: new(1, 0.5f));
        }
    }
}
