using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Battle.BattleLayout;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>A character's panel on the result screen: its gauge fills, and at the gauge's end the next level begins.</summary>
public abstract class ResultChara
{
    const float LEVEL_UP_STAGING_TIME = 0.2f, LEVEL_TEXT_MOVE_DIS = 6, LEVEL_IMG_MOVE_DIS = 12;
    const float LEVEL_UP_FAD_IN_RATE = 0.2f, LEVEL_UP_FAD_OUT_RATE = 0.9f;

    /// <summary>A gauge with a little in it shows so much, and one that is not full lacks so much.</summary>
    const float GaugeMargin = 5;

    readonly int _storedExp;
    Label m_level = null!;
    Image m_bar = null!, m_level_up_img = null!;
    float m_level_init_pos_y, m_level_up_init_pos_y;
    double m_level_up_start_time;
    bool m_proc, m_level_up_proc;

    protected ResultChara(int id)
    {
        var save = SaveDataManager.Instance;
        (m_id, _storedExp) = (id, save.Characters.m_chara_i[id, SaveDataManager.CHARA_KIND_I_EXP]);
        m_level_prev = StoredLevel = save.Chara_GetLevel(id);
    }

    public int m_id { get; }
    public int StoredLevel { get; }

    /// <summary>The level that is shown now.</summary>
    public int m_level_prev { get; private set; }

    /// <summary>Shows what a share of the gained experience would do; true when that has brought another level.</summary>
    public bool UpdateUI(int total, float rate)
    {
        if (!m_proc)
            return false;
        var (data, shown) = (LoadDataManager.Instance, Math.Clamp((int)(total * rate), 0, total));
        ShowGain(shown);
        var (level, rest) = data.Exp_CheckAddExp(StoredLevel, _storedExp, shown, m_id);
        if (level >= ConstantName.PLAYER_LEVEL_MAX)
            ShowHighestLevel();
        else
            ShowShare((float)rest / Math.Max(1, data.Exp_GetNextNeedValue(level, m_id)));
        if (level <= m_level_prev)
            return false;
        m_level.Text = LevelText(m_level_prev = level);
        (m_level_up_proc, m_level_up_start_time) = (true, Engine.Current.Time.Now);
        return true;
    }

    /// <summary>One frame after a level-up: the level hops, and the sign rises and is gone.</summary>
    public void LevelUpStaging()
    {
        if (!m_level_up_proc)
            return;
        var passed = Math.Min(1, (float)(Engine.Current.Time.Now - m_level_up_start_time) / LEVEL_UP_STAGING_TIME);
        m_level_up_proc = passed < 1;
        Lift(m_level.Object.Rect, m_level_init_pos_y + LEVEL_TEXT_MOVE_DIS * Util.PingPong(2 * passed, 1));
        Lift(m_level_up_img.Object.Rect, m_level_up_init_pos_y + LEVEL_IMG_MOVE_DIS * passed);
        m_level_up_img.Color = Color.White.WithAlpha(
            Math.Min(1, Math.Min(passed / LEVEL_UP_FAD_IN_RATE, (1 - passed) / (1 - LEVEL_UP_FAD_OUT_RATE))));
    }

    protected virtual void ShowGain(int exp) { }

    /// <summary>Binds the parts that every panel has.</summary>
    protected void Register(Label level, UiRect gauge, UiRect levelUp)
    {
        (m_level, m_bar, m_level_up_img) = (level, gauge.Gauge("gauge_plain"), levelUp.Object.Add<Image>());
        (m_level_init_pos_y, m_level_up_init_pos_y) = (level.Object.Rect.AnchoredPosition.Y, levelUp.AnchoredPosition.Y);
        m_level.Text = LevelText(StoredLevel);
        (m_level_up_img.Sprite, m_level_up_img.Color) = (Skin.Current["levelup"], Color.Clear);
        (m_proc, m_bar.Color) = (true, new Color32(240, 160, 64));
        ShowGain(0);
        if (StoredLevel >= ConstantName.PLAYER_LEVEL_MAX)
            ShowHighestLevel();
    }

    void ShowHighestLevel() => (m_proc, m_bar.Filled, m_bar.Color) = (false, 1, ConstantName.LevelMaxGaugeColor);

    void ShowShare(float share)
    {
        var margin = GaugeMargin / m_bar.Object.Rect.Size.X;
        m_bar.Filled = share is > 0 and < 1 ? Math.Clamp(share, margin, 1 - margin) : share;
    }

    static void Lift(UiRect box, float y) => box.At(box.AnchoredPosition.X, y);
}

/// <summary>The panel of a member that has fought. Its figure walks on the spot.</summary>
public sealed class ResultCharaMain : ResultChara
{
    const float SIZE_W = 350, SIZE_H = 180, FigureWidth = 112, FigureScale = 3.5f;

    public static readonly Vector2 Size = new(SIZE_W, SIZE_H);

    readonly Label m_exp;

    public ResultCharaMain(UiRect box, int id) : base(id)
    {
        PartyFigure.AddTo(box.Row().BoxAt("chip", FigureWidth / 2, 126, 0, 0), FigureScale).Show(id);
        box.BoxAt("element", FigureWidth, 14, 40, 40).Object.Add<Image>()
            .ShowElement((eElement)SaveDataManager.Instance.Chara_GetElement(id));
        box.BoxAt("name", FigureWidth + 46, 10, SIZE_W - FigureWidth - 58, 48).Text("", alignment: Left)
            .SetFitted(LoadDataManager.Instance.Chara_GetName(id, true), Kit.TextNormal);
        m_exp = box.BoxAt("exp_value", FigureWidth, 92, SIZE_W - FigureWidth - 16, 40).Text("", Kit.TextSmall, Kit.Green, Right);
        Register(box.BoxAt("level", FigureWidth, 88, 120, 44).Text("", alignment: Left), box.BoxAt("exp_bg", 16, 136, SIZE_W - 32, 32),
            box.BoxAt("levelup", FigureWidth, 64, 168, 27));
    }

    protected override void ShowGain(int exp) => m_exp.Text = GetLocaleText(UTIL_ADD_EXP_ID).Replace("【経験値】", $"{exp}");
}

/// <summary>The small panel of a character that stayed at home.</summary>
public sealed class ResultCharaSub : ResultChara
{
    public static readonly Vector2 Size = new(170, 96);

    public ResultCharaSub(UiRect box, int id) : base(id)
    {
        box.Row().BoxAt("chip", 4, 4, 72, 63).Object.Add(new Image { Sprite = Skin.Current[$"face_{id}"] });
        Register(box.BoxAt("level", 76, 30, 86, 34).Text("", Kit.TextSmall), box.BoxAt("exp_bg", 8, 68, Size.X - 16, 22),
            box.BoxAt("levelup", 56, 14, 112, 18));
    }
}
