/*
 * Shows the result of a climb and keeps the high score up to date. Register only notes the outcome
 * and sets the clear flags; the next InputProc works out the score, stores a record and opens the
 * dialog. The caller goes on calling InputProc each frame until it returns true, which happens
 * once, after OK was pressed and the fade time has passed.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>The end of a climb: how high the party came, whom it has beaten, and whether that is a record.</summary>
public sealed class RogueUIController : Dialog
{
    const float FADE_TIME = 0.2f;
    const int PointsPerEnemy = 10;

    readonly Label[] _values = new Label[4];
    Label _title = null!, _floor = null!, _record = null!;
    BtnConnector m_hk = null!;
    bool _armed, m_success;
    /// <summary>
    /// Real time at which the closing is over; 0 while no closing is pending.
    /// </summary>
    double _closed;

    protected override int Order => 20;

    /// <summary>To be shown by the next <see cref="InputProc"/>.</summary>
    public void Register(bool _success)
    {
        (_armed, m_success) = (true, _success);
        var flags = EventManager.Instance.Flags;
        // Both flags are set together, and only by the first success; later ones leave them alone.
        if (_success && !flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR])
            flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR] = flags[ConstantName.FLAG_ROGUE_CLEAR_LOG] = true;
    }

    /// <summary>One frame; true once, when the player has seen enough.</summary>
    public bool InputProc()
    {
        if (_armed)
            ProcStart();
        if (!IsOpen)
        {
            // Resetting the time to 0 makes the answer true for a single frame.
            var gone = _closed > 0 && Engine.Current.Time.Real >= _closed;
            _closed = gone ? 0 : _closed;
            return gone;
        }
        // Keys are ignored until the fade-in of 0.2 seconds is over.
        if (!TakesInput)
            return false;
        m_hk.KeyProc();
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Common_Yes)
        {
            _closed = Engine.Current.Time.Real + FADE_TIME;
            Close(FADE_TIME);
        }
        return false;
    }

    void ProcStart()
    {
        // Cleared first, so that one Register leads to one start.
        _armed = false;
        FadeManager.Instance.FadeIn(0);
        AudioManager.Instance.BGM_Stop();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(ConstantName.JINGLE_RESULT), -1, -1, true);
        UIManager.Instance.SetEventSystemEnable(true);

        var save = SaveDataManager.Instance;
        var (enemies, bosses) = (save.Rogue_GetScoreEnemy() * PointsPerEnemy, save.Rogue_GetScoreBoss());
        // With 25 enemies and 300 points for bosses the total is 250 + 300 = 550, held between 0
        // and the maximum.
        var total = Math.Clamp(enemies + bosses, 0, ConstantName.ROGUE_SCORE_TOTAL_MAX);
        var best = save.Sys_GetRogueHighScore();
        _record.Object.Active = total > best;
        // Only a higher total is a record; an equal one is not. The assignment inside the call
        // also raises best, so the last row shows the new record.
        if (total > best)
            save.Sys_SetRogueHighScore(best = total);

        _title.Text = GetLocaleText(m_success ? RESULT_ROGUE_CLEAR_ID : RESULT_ROGUE_TITLE_ID);
        // The floor on which the party fell does not count.
        _floor.Text = $"{save.Rogue_GetLevel() - (m_success ? 0 : 1)}F";
        // In the order of the rows that Build lays out, whose captions are consecutive text
        // numbers starting with the enemy score.
        int[] values = [enemies, bosses, total, best];
        for (var i = 0; i < values.Length; i++)
            _values[i].Text = Util.ConvertSeparator_1000(values[i]);
        Open(FADE_TIME, 0);
        m_hk.Initialize();
    }

    protected override void Build(UiRect screen)
    {
        screen.Box("back").Fill().Fill(Color.Black).Cover();
        var window = screen.Box("window").Sized(1000, 820).Window();
        _title = Line(window, 40, 80).Text("", Kit.TextBig, Kit.Orange);
        _floor = Line(window, 130, 90).Text("", 72);
        for (var i = 0; i < _values.Length; i++)
        {
            // Rows start at 250, 342, 434 and 526 below the top edge, each 80 high with 12 between
            // them.
            var row = Line(window, 250 + i * 92, 80).Row();
            row.Box("name").Fill(left: 32).Text(RESULT_ROGUE_SCORE_ENEMY_ID + i, alignment: new(0, 0.5f));
            _values[i] = row.Box("value").Fill(right: 32).Text("", alignment: new(1, 0.5f));
        }
        // The record mark sits in the row of the last value, the best score, and ProcStart
        // switches it on or off.
        _record = _values[^1].Object.Parent!.Rect.Box("update").Fill(left: 300).Text(RESULT_ROGUE_SCORE_UPDATE_ID, Kit.TextSmall, Kit.Orange);
        var ok = window.Box("ok").Sized(320, Kit.ButtonHeight);
        var button = ok.Pin(0.5f, 0).At(0, 40).Button(eButtonUniqueType.Menu_Common_Yes);
        button.Caption(RESULT_ROGUE_OK_ID);
        m_hk = screen.Cursor();
        m_hk.Links.Add(button);
    }

    static UiRect Line(UiRect window, float down, float height)
    {
        // Takes the distance downward from the top edge and negates it, as positions count upward.
        var line = window.Box("line").Sized(860, height);
        return line.Pin(0.5f, 1).At(0, -down);
    }
}
