/*
 * Lays one card over each seat of the camp and fades them all together. Show reads the seats and
 * levels once and notes the time; Step, called each frame, derives the opacity from the time
 * passed since. A change in the party therefore reaches the cards only with the next Show.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The levels of the party over its heads, seen for a moment when the player touches the camp.</summary>
sealed class CampCards
{
    const float TOP_CHARA_FADE_IN_TIME = 0.25f, TOP_CHARA_SHOW_TIME = 1.8f, TOP_CHARA_FADE_OUT_TIME = 0.5f;

    readonly Camp _camp;
    readonly CanvasGroup _group;
    readonly (SceneObject Card, Label Level, Image Exp)[] _cards = new (SceneObject, Label, Image)[SaveDataManager.PARTY_MAX];
    /// <summary>
    /// With minus infinity the time passed is infinite, the fade-out term falls below zero and the
    /// cards stay invisible until the first Show.
    /// </summary>
    double _shownAt = double.NegativeInfinity;

    public CampCards(UiRect screen, Camp camp)
    {
        _camp = camp;
        var space = screen.Box("chara_data_space").Fill();
        // The group spans the whole screen even while invisible, so it must let touches through.
        _group = space.Object.Add(new CanvasGroup { Alpha = 0, TakesHits = false });
        for (var seat = 0; seat < _cards.Length; seat++)
        {
            var card = space.Box($"chara_{seat + 1}").Sized(170, 88).DarkWindow();
            card.Pin(0, 0).Pivot = new(0.5f);
            card.AnchoredPosition = Camp.ScreenPointOver(seat);
            var level = card.Box("level").Pin(0.5f, 1).At(0, -12).Sized(140, 36).Text("", Kit.TextSmall, Kit.Paper);
            _cards[seat] = (card.Object, level, card.Box("exp_bg").Pin(0.5f, 0).At(0, 16).Sized(130, 24).Gauge("gauge_exp"));
        }
    }

    public void Show()
    {
        Fill();
        _shownAt = Engine.Current.Time.Now;
    }

    void Fill()
    {
        var save = SaveDataManager.Instance;
        for (var seat = 0; seat < _cards.Length; seat++)
        {
            var (card, level, exp) = _cards[seat];
            var id = _camp.MemberAt(seat);
            card.Active = id != -1;
            if (id == -1)
                continue;
            level.Text = GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", $"{save.Chara_GetLevel(id)}");
            exp.Filled = ExpShare(id);
        }
    }

    public void Step()
    {
        var shown = (float)(Engine.Current.Time.Now - _shownAt);
        // The smaller of a rising and a falling ramp, cut to 0 to 1. Half is reached at 0.125 s,
        // full from 0.25 to 2.05 s, half again at 2.3 s, and nothing is left after 2.55 s.
        _group.Alpha = Math.Clamp(Math.Min(shown / TOP_CHARA_FADE_IN_TIME,
            (TOP_CHARA_FADE_IN_TIME + TOP_CHARA_SHOW_TIME + TOP_CHARA_FADE_OUT_TIME - shown) / TOP_CHARA_FADE_OUT_TIME), 0, 1);
    }

    /// <summary>How far a character has come towards the next level. Nothing lies behind the last one.</summary>
    public static float ExpShare(int id)
    {
        var level = SaveDataManager.Instance.Chara_GetLevel(id);
        // Returns before the table is asked for a next level. Below the last level, 30 points of
        // 120 needed give 0.25.
        if (level >= ConstantName.PLAYER_LEVEL_MAX)
            return 1;
        var exp = SaveDataManager.Instance.Characters.m_chara_i[id, SaveDataManager.CHARA_KIND_I_EXP];
        return Math.Clamp((float)exp / LoadDataManager.Instance.Exp_GetNextNeedValue(level, id), 0, 1);
    }
}
