/*
 * Counts up a finished or abandoned climb, stores a new high score and shows the result until it
 * is confirmed. Register must come first: it fills the window, changes the music and opens it. The
 * caller then steps InputProc once a frame until it returns true. _seen separates waiting for the
 * button from waiting for the window to fade out.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a climb in the tower was worth. Whoever ends one registers it, and steps it until the player has seen it.</summary>
public sealed class RogueUIController : Dialog
{
    const float FADE_TIME = 0.2f, LineHeight = 84;
    const int PointsPerEnemy = 10;

    Label _title = null!, _floor = null!, _record = null!;
    /// <summary>
    /// Filled from top to bottom in Build. The names there and the scores in ShowScores must keep
    /// the same order: enemies, bosses, total, high score.
    /// </summary>
    readonly Label[] _values = new Label[4];
    BtnConnector m_hk = null!;
    bool _seen;

    static SaveDataManager Save => SaveDataManager.Instance;

    protected override int Order => 60;

    protected override void Build(UiRect screen)
    {
        screen.Box("back").Fill().Fill(Color.Black).Cover();
        var window = screen.Box("window").Sized(1000, 830).Window();
        _title = window.Box("title").Pin(0.5f, 1).At(0, -44).Sized(900, 70).Text("", Kit.TextBig, Kit.Orange);
        _floor = window.Box("level").Pin(0.5f, 1).At(0, -130).Sized(900, 60).Text("");
        int[] names = [RESULT_ROGUE_SCORE_ENEMY_ID, RESULT_ROGUE_SCORE_BOSS_ID, RESULT_ROGUE_SCORE_TOTAL_ID, RESULT_ROGUE_SCORE_HIGH_ID];
        for (var i = 0; i < names.Length; i++)
        {
            var line = window.Box($"score {i}").Pin(0.5f, 1).At(0, -230 - i * LineHeight).Sized(760, LineHeight - 12).Row();
            line.Box("name").Fill(left: Kit.Margin).Text(names[i], alignment: new(0, 0.5f));
            _values[i] = line.Box("value").Fill(right: Kit.Margin).Text("", alignment: new(1, 0.5f));
        }
        _record = window.Box("update").Pin(0.5f, 0).At(0, 166).Sized(760, 50).Text(RESULT_ROGUE_SCORE_UPDATE_ID, color: Kit.Red);
        var ok = window.Box("ok").Pin(0.5f, 0).At(0, 44).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        ok.Caption(RESULT_ROGUE_OK_ID);
        m_hk = screen.Cursor();
        m_hk.Links.AddRow(ok);
    }

    /// <param name="_success">The last warden is beaten; otherwise the floor on which the party stands was not finished.</param>
    public void Register(bool _success)
    {
        // Both flags are set together at the first success only; later successes and abandoned
        // climbs leave them alone.
        var flags = EventManager.Instance.Flags;
        if (_success && !flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR])
            flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR] = flags[ConstantName.FLAG_ROGUE_CLEAR_LOG] = true;

        _title.Text = GetLocaleText(_success ? RESULT_ROGUE_CLEAR_ID : RESULT_ROGUE_TITLE_ID);
        // An unfinished floor does not count: at level 7 a climb that is given up shows 6, a
        // success 7.
        _floor.Text = GetLocaleText(MAP_NAME_ROGUE_FORMAT_ID).Replace("【名前】", GetLocaleText(HELP_ROGUE_TITLE_ID))
            .Replace("【番号】", $"{Save.Rogue_GetLevel() - (_success ? 0 : 1)}");
        ShowScores(Save.Rogue_GetScoreEnemy() * PointsPerEnemy, Save.Rogue_GetScoreBoss());

        AudioManager.Instance.BGM_Stop();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(ConstantName.JINGLE_RESULT), -1, -1, true);
        FadeManager.Instance.FadeIn(0);
        // The component is used again for later climbs, so the mark from the last one has to go,
        // or InputProc would take the new window for one already confirmed.
        _seen = false;
        Open(FADE_TIME, wait: 0);
        m_hk.Initialize();
    }

    /// <summary>One frame; true when the window is gone.</summary>
    public bool InputProc()
    {
        // Taps during the fades are none.
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        // The answer to the button comes frames later: the press starts the fade, and true is
        // returned only when the window has become inactive.
        if (_seen)
            return !Group.Object.Active;
        if (!TakesInput)
            return false;
        m_hk.KeyProc();
        if (pressed == eButtonUniqueType.Menu_Common_Yes)
        {
            _seen = true;
            Close(FADE_TIME);
        }
        return false;
    }

    void ShowScores(int enemies, int bosses)
    {
        // The sum is made as long, so adding two large int values cannot wrap to a negative one
        // before the clamp. The enemy and boss lines are not clamped, so the total may be less
        // than their sum.
        var total = (int)Math.Clamp((long)enemies + bosses, 0, ConstantName.ROGUE_SCORE_TOTAL_MAX);
        // Only a higher total is a record; an equal one is not. It is saved before the scores are
        // gathered, so the last line already shows the new value.
        _record.Object.Active = total > Save.Sys_GetRogueHighScore();
        if (_record.Object.Active)
            Save.Sys_SetRogueHighScore(total);
        int[] scores = [enemies, bosses, total, Save.Sys_GetRogueHighScore()];
        for (var i = 0; i < scores.Length; i++)
            _values[i].Text = Util.ConvertSeparator_1000(scores[i]);
    }
}
