/*
 * Builds one card for each seat in Seats and keeps it in _cards under the same index.
 * Top_Chara_Setup puts the cards over the figures and fills them from the save data; it must run
 * again when the party changes, since showing the cards reads nothing anew. Top_Chara_ProcStart
 * then plays a fade through the alpha of the one CanvasGroup they share, and Top_Chara_KillRoutine
 * ends it early.
 */
using System.Collections;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The levels of the party over its heads, seen for a moment when the player taps the camp.</summary>
sealed class CampCards : Component
{
    const float TOP_CHARA_FADE_IN_TIME = 0.25f, TOP_CHARA_SHOW_TIME = 1.8f, TOP_CHARA_FADE_OUT_TIME = 0.5f;

    /// <summary>From the middle of a figure to the middle of its plate, which leaves the head free.</summary>
    const float PlateLift = 180;

    static readonly int[] Seats = [Camp.EFF_HERO, Camp.EFF_HEROINE, Camp.EFF_MONSTER_R, Camp.EFF_MONSTER_L];
    static readonly Color LastLevel = new(1, 1, 0.5f);

    readonly (UiRect Card, Label Level, Image Exp)[] _cards = new (UiRect, Label, Image)[Seats.Length];
    CanvasGroup _group = null!;
    Routine? m_top_chara_routine;

    /// <summary>Places and fills the cards for the party as the camp shows it.</summary>
    public void Top_Chara_Setup()
    {
        var save = SaveDataManager.Instance;
        for (var i = 0; i < Seats.Length; i++)
        {
            var (card, label, gauge) = _cards[i];
            var id = Camp.MemberOf(Seats[i]);
            card.Object.Active = id != -1;
            if (id == -1)
                continue;
            // The card has no size and is pinned to the corner, so its position is simply the
            // figure's point on the screen; the plate hangs PlateLift from it.
            card.AnchoredPosition = Camp.ScreenPointOf(Seats[i]);
            var level = save.Chara_GetLevel(id);
            label.Text = GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", $"{level}");
            var last = level >= ConstantName.PLAYER_LEVEL_MAX;
            var exp = save.Characters.m_chara_i[id, SaveDataManager.CHARA_KIND_I_EXP];
            // The last level has a full gauge and asks for no next value. Below it, 30 of 120
            // points give 0.25.
            gauge.ShowShare(last ? 1 : (float)exp / LoadDataManager.Instance.Exp_GetNextNeedValue(level, id));
            gauge.Color = last ? LastLevel : Color.White;
        }
    }

    public void Top_Chara_ProcStart()
    {
        // A second tap begins the show anew; otherwise two routines would set the same alpha.
        Top_Chara_KillRoutine();
        m_top_chara_routine = Run(Top_Chara_ViewProc());
    }

    public void Top_Chara_KillRoutine()
    {
        m_top_chara_routine?.Stop();
        // A routine stopped halfway would leave the cards standing at the alpha it had reached.
        _group.Alpha = 0;
    }

    protected override void Created()
    {
        _group = Object.Add(new CanvasGroup { Alpha = 0, TakesHits = false });
        for (var i = 0; i < _cards.Length; i++)
        {
            var card = Object.Rect.Box($"chara_{i + 1}").Pin(0, 0).Sized(0, 0);
            var plate = card.Box("space").At(0, PlateLift).Sized(170, 92).DarkWindow();
            var level = plate.Box("level").Pin(0.5f, 1).At(0, -12).Sized(140, 36).Text("", Kit.TextSmall, Kit.Paper);
            _cards[i] = (card, level, plate.Box("exp_bg").Pin(0.5f, 0).At(0, 18).Sized(130, 24).Gauge("gauge_exp"));
        }
    }

    IEnumerator Top_Chara_ViewProc()
    {
        var time = Engine.Current.Time;
        // The condition sets the alpha and tests it at once, so the loop can't end before the
        // cards are fully visible.
        for (var end = time.Now + TOP_CHARA_FADE_IN_TIME; (_group.Alpha = 1 - Util.Remaining(end, time.Now, TOP_CHARA_FADE_IN_TIME)) < 1;)
            yield return null;
        for (var end = time.Now + TOP_CHARA_SHOW_TIME; time.Now < end;)
            yield return null;
        for (var end = time.Now + TOP_CHARA_FADE_OUT_TIME; (_group.Alpha = Util.Remaining(end, time.Now, TOP_CHARA_FADE_OUT_TIME)) > 0;)
            yield return null;
    }
}
