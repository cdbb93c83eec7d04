/*
 * Shows one character's level and gauge for a given gain, in a large panel with figure, name and
 * experience, or a small one with just face, level and gauge. The constructor notes the level in
 * the save; each UpdateUI recalculates from that level with the whole gain so far, not with the
 * increase since the last call. When the level rises it stores a start time, from which
 * LevelUpStaging, called once a frame, works out the sign's height and opacity.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>One character on the result screen: the gauge fills, and at its end the next level begins. Those at home are shown small.</summary>
public sealed class ResultChara
{
    /// <summary>
    /// The pitches include the gap to the neighbour: the boxes themselves are 360 and 140 wide.
    /// </summary>
    public const float Pitch = 376, Height = 220, SmallPitch = 150, SmallHeight = 130;

    const float LEVEL_UP_STAGING_TIME = 0.6f, LEVEL_IMG_MOVE_DIS = 24;
    const int LevelMax = 99;
    const float FigureWidth = 124, FigureScale = 4;

    readonly SaveDataManager _save = SaveDataManager.Instance;
    readonly Label m_level, m_level_up_img;
    /// <summary>
    /// Null in a small panel, which has no room for the gained experience; UpdateUI then skips the
    /// text.
    /// </summary>
    readonly Label? m_exp;
    readonly Image m_bar;
    readonly float _levelUpY;
    /// <summary>
    /// Minus infinity makes the time passed infinite, so LevelUpStaging returns at once and the
    /// sign stays clear until the first level-up.
    /// </summary>
    double m_level_up_start_time = double.NegativeInfinity;

    public ResultChara(UiRect space, float x, int id, bool small)
    {
        m_id = id;
        m_level_prev = LevelBefore = _save.Chara_GetLevel(id);
        var box = space.Box("chara").Sized(small ? SmallPitch - 10 : Pitch - 16, small ? SmallHeight : Height).At(x, 0);
        box.Row();
        if (small)
        {
            var face = box.Box("chip");
            face.Pin(0.5f, 1).At(0, -6);
            face.Sign($"face_{id}");
            m_level = Line("level", 0, 70, 30).Text("", 24);
            m_bar = Line("exp_gauge", 6, 102, 20).Gauge("gauge_exp");
        }
        else
        {
            ShowFigure(box.Box("chip"));
            Line("name", FigureWidth, 20, 48).Text(LoadDataManager.Instance.Chara_GetName(id, true), Kit.TextNormal, alignment: new(0, 0.5f));
            m_level = Line("level", FigureWidth, 84, 48).Text("", 40, alignment: new(0, 0.5f));
            m_exp = Line("exp_value", FigureWidth, 84, 48).Text("", Kit.TextSmall, Kit.Green, new(1, 0.5f));
            m_bar = Line("exp_gauge", 20, 160, 36).Gauge("gauge_exp");
        }
        _levelUpY = small ? 44 : 88;
        m_level_up_img = box.Box("levelup").Sized(200, 40).Text("LEVEL UP!", small ? 24 : 38, Color.Clear).Outlined();

        // Makes a strip that stretches across the box between its side margins and hangs from the
        // upper edge. With both vertical anchors at the top, SizeDelta.Y is the height itself and
        // a negative position leads down.
        UiRect Line(string name, float left, float down, float height)
        {
            var line = box.Box(name).Fill(left: left, right: small ? 6 : 20);
            (line.AnchorMin, line.Pivot) = (new(0, 1), new(line.Pivot.X, 1));
            line.SizeDelta = line.SizeDelta with { Y = height };
            line.AnchoredPosition = line.AnchoredPosition with { Y = -down };
            return line;
        }
    }

    public int m_id { get; }
    public int LevelBefore { get; }

    /// <summary>The level that is shown now.</summary>
    public int m_level_prev { get; private set; }

    /// <summary>Walks on the spot.</summary>
    void ShowFigure(UiRect chip)
    {
        chip.Pin(0, 1).At(FigureWidth / 2, -144);
        chip.Object.Scale = new(FigureScale);
        var sheet = chip.Object.Add(new XmlAnim_Ctrl { AnimationSpeed = 0.6f });
        chip.Object.Add<SheetImage>();
        // Without the cached figure data the panel is still built, only with no animation set. The
        // data must be entered before the number is chosen, and the character's id serves as that
        // number.
        if (UserCacheManager.Instance.PartyUtilXml_GetXml() is not { } figures)
            return;
        sheet.EntryData(figures);
        sheet.SetAnimationNumber(m_id, reset: true);
    }

    /// <summary>Shows what a gain would do; true when that has brought another level.</summary>
    public bool UpdateUI(int gained)
    {
        var data = LoadDataManager.Instance;
        m_exp?.Text = GetLocaleText(UTIL_ADD_EXP_ID).Replace("【経験値】", $"{gained}");
        // The stored experience is read anew on each call while LevelBefore is fixed, so the gain
        // must not be written to the save while this panel is still being updated.
        var exp = _save.Characters.m_chara_i[m_id, SaveDataManager.CHARA_KIND_I_EXP];
        // A character already at level 99 skips the calculation and gets no remainder.
        var (level, rest) = LevelBefore >= LevelMax ? (LevelMax, 0) : data.Exp_CheckAddExp(LevelBefore, exp, gained, m_id);
        var need = data.Exp_GetNextNeedValue(level, m_id);
        // The gauge is full at the highest level, and also when no experience is needed, which
        // avoids dividing by zero. Otherwise the share goes through the hit point gauge's width
        // rule for a bar of 200 and is turned back into a fraction.
        m_bar.Filled = level >= LevelMax || need <= 0 ? 1 : HpGauge.HP_GetWidth(200, (float)rest / need) / 200;
        m_level.Text = GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", $"{level}");
        // Compared with the level shown last, so a jump from 4 to 6 in one call reports a single
        // rise, and repeating the same gain reports none.
        var rose = level > m_level_prev;
        m_level_prev = level;
        if (rose)
            m_level_up_start_time = Engine.Current.Time.Now;
        return rose;
    }

    /// <summary>"Level up!" rises and is gone.</summary>
    public void LevelUpStaging()
    {
        var passed = (float)(Engine.Current.Time.Now - m_level_up_start_time) / LEVEL_UP_STAGING_TIME;
        // Time is counted in units of 0.6 seconds. Between 1 and 2 the code still runs and writes
        // an opacity of 0, so the sign does not stay faintly visible after its last bright frame.
        if (passed > 2)
            return;
        // Opacity grows over the first fifth and shrinks over the last: 0.1 gives 0.5, 0.5 is
        // clamped to 1, and 0.9 gives 0.5 again.
        m_level_up_img.Color = Color.White.WithAlpha(Math.Clamp(Math.Min(passed * 5, (1 - passed) * 5), 0, 1));
        m_level_up_img.Object.Rect.At(0, _levelUpY + LEVEL_IMG_MOVE_DIS * Math.Clamp(passed, 0, 1));
    }
}
