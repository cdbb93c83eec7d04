/*
 * Keeps the battle passives in parallel tables that share the passive id as first index, and
 * answers questions about them. Psv_Load hands Psv_Create to the stream reader to allocate the
 * tables, then fills them row by row, so the queries have nothing to read before that. They index
 * straight into the tables, and an id outside the rows throws. Names and effects also depend on
 * who carries the passive: PassiveStars joins id and user, and its Raise and Change turn the base
 * columns into those for the user's star level.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

/// <summary>What an effect of a passive does, to whom, how likely, how long, how much. The second target is always that of effect 1.</summary>
public readonly record struct PassiveEffect(
    eSkillEff Kind, ePsv_FlagTarget Target, ePsv_FlagTarget SecondTarget, int Rate, int Turns, int Value);

// PASSIVE: skills that act by themselves in battle. The passive id is the row; each has two effects.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// The two EV columns belong to the two effects and have to stay side by side, because the
    /// loader reaches them as PSV_S_EV_0 + e.
    /// </summary>
    public const int PSV_S_NAME = 0, PSV_S_EV_0 = 1, PSV_S_EV_1 = 2, PSV_S_TEXT = 3, PSV_S_LENGTH = 4;
    /// <summary>
    /// These are places in memory, not the order in the stream, which Psv_Load alone lays down. The
    /// three SORT columns must stay consecutive, as Psv_GetSort adds its key to the first.
    /// </summary>
    public const int
        PSV_I_ALBUM_ID = 0, PSV_I_TIMING = 1, PSV_I_VALUE = 2, PSV_I_FLG_TARGET = 3, PSV_I_FLG_KIND = 4, PSV_I_FLG_VALUE = 5,
        PSV_I_ICON_ID = 6, PSV_I_STAGE = 7, PSV_I_NEED_SP = 8, PSV_I_SORT_1 = 9, PSV_I_SORT_2 = 10, PSV_I_SORT_3 = 11,
        PSV_I_LENGTH = 12;
    public const int PSV_B_VIEW_ONCE = 0, PSV_B_STOP_PROC = 1, PSV_B_SEAL = 2, PSV_B_SITUATION_SHOW = 3, PSV_B_LENGTH = 4;

    /// <summary>
    /// Sizes the effect tables and bounds the loader's loops. With 3, PSV_S_EV_0 + 2 would land on
    /// PSV_S_TEXT, so the EV columns would have to move too.
    /// </summary>
    public const int PSB_DATA_LENGTH = 2;
    /// <summary>
    /// The ADD columns raise a base column from star level 2 on; the CHANGE columns replace one,
    /// unless they are negative.
    /// </summary>
    public const int
        PSV_I_EFF_KIND = 0, PSV_I_EFF_TARGET = 1, PSV_I_EFF_RATE = 2, PSV_I_EFF_TURN = 3, PSV_I_EFF_VALUE = 4, PSV_I_EFF_COUNT = 5,
        PSV_I_EFF_ID = 6, PSV_I_DELAY = 7, PSV_I_EFF_CHANGE_TYPE = 8, PSV_I_EFF_CHANGE_TARGET = 9, PSV_I_EFF_ADD_RATE = 10,
        PSV_I_EFF_ADD_TURN = 11, PSV_I_EFF_CHANGE_VALUE = 12, PSV_I_EFF_POWER_STA = 13, PSV_I_EFF_POWER_STA_VALUE = 14,
        PSV_I_EFF_LENGTH = 15;
    public const int PSV_EFF_B_DUPLICATE = 0, PSV_EFF_B_REMOVE = 1, PSV_EFF_B_EFF_ONCE = 2, PSV_EFF_B_LENGTH = 3;

    /// <summary>Categories of the menus' sort and filter dialog.</summary>
    public const int PSV_SORT_OTHER = 0, PSV_SORT_STATUS_UP = 1, PSV_SORT_STATUS_DOWN = 2, PSV_SORT_HP = 3, PSV_SORT_SP = 4,
        PSV_SORT_REVIVAL = 5, PSV_SORT_BUF_STR = 6, PSV_SORT_BUF_WEAK = 7, PSV_SORT_BUD_SUP = 8, PSV_SORT_BUF_BAD = 9,
        PSV_SORT_DMG = 10, PSV_SORT_MAP_ELEMENT = 11, PSV_SORT_LENGTH = 12;

    public string[,] m_psv_s = new string[0, PSV_S_LENGTH];
    public int[,] m_psv_i = new int[0, PSV_I_LENGTH];
    public bool[,] m_psv_b = new bool[0, PSV_B_LENGTH];
    /// <summary>[row, effect, column]</summary>
    public int[,,] m_psv_eff_i = new int[0, PSB_DATA_LENGTH, PSV_I_EFF_LENGTH];
    public bool[,,] m_psv_eff_b = new bool[0, PSB_DATA_LENGTH, PSV_EFF_B_LENGTH];

    /// <summary>
    /// Replaces the five tables together, so that one id fits them all; earlier rows are lost, and
    /// a reference to an old array no longer sees the current data. New numbers are 0, which in a
    /// CHANGE column counts as a replacement: whoever fills rows without the loader must write -1
    /// there to keep the base value.
    /// </summary>
    public void Psv_Create(int rows)
    {
        m_psv_s = Texts(rows, PSV_S_LENGTH);
        m_psv_i = new int[rows, PSV_I_LENGTH];
        m_psv_b = new bool[rows, PSV_B_LENGTH];
        m_psv_eff_i = new int[rows, PSB_DATA_LENGTH, PSV_I_EFF_LENGTH];
        m_psv_eff_b = new bool[rows, PSB_DATA_LENGTH, PSV_EFF_B_LENGTH];
    }

    /// <summary>
    /// The calls follow the order of the stream, so moving one shifts what the later ones read. The
    /// row callback looks the fields up anew and thus writes into the arrays that Psv_Create has
    /// just made.
    /// </summary>
    void Psv_Load(TableStream s) => s.Rows(RowForm.ByKey().Of("passive"), Psv_Create, r =>
    {
        s.Short(m_psv_i, r, "0.. or none", [PSV_I_ALBUM_ID]);
        s.Text(m_psv_s, r, "words", [PSV_S_NAME]);
        s.Short(m_psv_i, r, "moment for a passive", [PSV_I_TIMING]);
        s.Short(m_psv_i, r, "number", [PSV_I_VALUE]);
        s.Short(m_psv_i, r, "subject of a passive", [PSV_I_FLG_TARGET]);
        s.Short(m_psv_i, r, "state", [PSV_I_FLG_KIND]);
        s.Short(m_psv_i, r, "FLG_KIND's value", [PSV_I_FLG_VALUE]);
        s.Short(m_psv_i, r, "stage element or none", [PSV_I_STAGE]);
        for (var e = 0; e < PSB_DATA_LENGTH; e++)
        {
            s.Group("EFF", e);
            s.Short(m_psv_eff_i, r, e, "effect of skills", [PSV_I_EFF_KIND]);
            s.Short(m_psv_eff_i, r, e, "subject of a passive", [PSV_I_EFF_TARGET]);
            s.Short(m_psv_eff_i, r, e, "number", [PSV_I_EFF_RATE, PSV_I_EFF_TURN]);
            s.Int(ref m_psv_eff_i[r, e, PSV_I_EFF_VALUE], "EFF_KIND's amount", "EFF_VALUE");
            s.Short(m_psv_eff_i, r, e, "0..11", [PSV_I_EFF_POWER_STA]);
            s.Short(m_psv_eff_i, r, e, "number", [PSV_I_EFF_POWER_STA_VALUE]);
            // The event name lies among the effect's columns in the stream but is kept in the text
            // table of the row: effect 0 fills column 1, effect 1 column 2.
            s.Text(ref m_psv_s[r, PSV_S_EV_0 + e], "eventer of battles or none", "EV");
            s.Short(m_psv_eff_i, r, e, "number", [PSV_I_EFF_COUNT]);
            s.Bool(ref m_psv_eff_b[r, e, PSV_EFF_B_DUPLICATE], "DUPLICATE");
            s.Bool(ref m_psv_eff_b[r, e, PSV_EFF_B_REMOVE], "REMOVE");
            s.Short(m_psv_eff_i, r, e, "effect or none", [PSV_I_EFF_ID]);
            s.Bool(ref m_psv_eff_b[r, e, PSV_EFF_B_EFF_ONCE], "EFF_ONCE");
            s.Short(m_psv_eff_i, r, e, "0..", [PSV_I_DELAY]);
        }
        // A second pass, since the star columns of both effects come after the base columns of
        // both; joining the loops would read them in the wrong order.
        for (var e = 0; e < PSB_DATA_LENGTH; e++)
        {
            s.Group("EFF", e);
            s.Short(m_psv_eff_i, r, e, "effect of skills", [PSV_I_EFF_CHANGE_TYPE]);
            s.Short(m_psv_eff_i, r, e, "subject of a passive", [PSV_I_EFF_CHANGE_TARGET]);
            s.Short(m_psv_eff_i, r, e, "number", [PSV_I_EFF_ADD_RATE, PSV_I_EFF_ADD_TURN, PSV_I_EFF_CHANGE_VALUE]);
        }
        s.Group();
        s.Text(m_psv_s, r, "words", [PSV_S_TEXT]);
        s.Short(m_psv_i, r, "icon", [PSV_I_ICON_ID]);
        s.Bool(m_psv_b, r, [PSV_B_VIEW_ONCE, PSV_B_STOP_PROC, PSV_B_SEAL, PSV_B_SITUATION_SHOW]);
        s.Short(m_psv_i, r, "0..", [PSV_I_NEED_SP]);
        // 0..11 are the PSV_SORT categories, so a new category needs a wider range here as well.
        s.Short(m_psv_i, r, "0..11 or none", [PSV_I_SORT_1, PSV_I_SORT_2, PSV_I_SORT_3]);
    });

    /// <summary>The description; in front of a "$" stands only what kind of passive it is.</summary>
    public string Psv_GetText(int id)
    {
        var text = m_psv_s[id, PSV_S_TEXT].Replace("%r", "\n");
        // Without a "$" IndexOf gives -1, the start becomes 0 and the whole text is kept. "ab$cd"
        // gives index 2 and thus "cd"; a later "$" stays in the text.
        return text[(text.IndexOf('$') + 1)..];
    }

    /// <summary>Such a passive answers its holder's own fall, so it is looked at although the holder is down.</summary>
    public bool Psv_CheckUseDead(int id) =>
        m_psv_i[id, PSV_I_FLG_KIND] == (int)ePsv_FlagType.Dead && m_psv_i[id, PSV_I_FLG_TARGET] == (int)ePsv_FlagTarget.Self;

    public bool Psv_CheckUseStopBuff(int id) => m_psv_b[id, PSV_B_STOP_PROC];
    public bool Psv_CheckSealEnable(int id) => m_psv_b[id, PSV_B_SEAL];

    /// <summary>
    /// Needs the locale ids of the categories to be consecutive and in the order of the constants:
    /// category 3 takes PSV_SORT_OTHER_ID + 3. Anything outside 0..11 asks for text -1.
    /// </summary>
    public static string Psv_GetSortName(int category) =>
        GetLocaleText(category is >= 0 and < PSV_SORT_LENGTH ? PSV_SORT_OTHER_ID + category : -1);

    /// <summary>
    /// The key is 0, 1 or 2. Key 1 reads column 10, while key 3 would ask for column 12, past the
    /// end of the row, and throw.
    /// </summary>
    public int Psv_GetSort(int id, int key) => m_psv_i[id, PSV_I_SORT_1 + key];

    /// <summary>The name, with the star level of a party member who knows it better than others.</summary>
    public string Psv_GetName(int id, SkillUser user = default) => NameWithStars(m_psv_s[id, PSV_S_NAME], PassiveStars(id, user).Level);

    /// <summary>One of the two effects, as strong as the one who carries the passive knows it.</summary>
    public PassiveEffect Psv_GetEff(int id, SkillUser user, int effect)
    {
        // Holds just the id and the user; the star level is looked up when a column has a star
        // value to apply.
        var stars = PassiveStars(id, user);
        // Takes the effect as a parameter because the second target is read from effect 1 even
        // when effect 0 is asked for.
        int Column(int e, int column) => m_psv_eff_i[id, e, column];
        return new PassiveEffect(
            (eSkillEff)stars.Change(Column(effect, PSV_I_EFF_KIND), Column(effect, PSV_I_EFF_CHANGE_TYPE)),
            (ePsv_FlagTarget)stars.Change(Column(effect, PSV_I_EFF_TARGET), Column(effect, PSV_I_EFF_CHANGE_TARGET)),
            (ePsv_FlagTarget)stars.Change(Column(1, PSV_I_EFF_TARGET), Column(1, PSV_I_EFF_CHANGE_TARGET)),
            stars.Raise(Column(effect, PSV_I_EFF_RATE), Column(effect, PSV_I_EFF_ADD_RATE)),
            stars.Raise(Column(effect, PSV_I_EFF_TURN), Column(effect, PSV_I_EFF_ADD_TURN)),
            stars.Change(Column(effect, PSV_I_EFF_VALUE), Column(effect, PSV_I_EFF_CHANGE_VALUE)));
    }

    /// <summary>
    /// The passive flag makes Stars ask for the star level of a passive instead of a skill, whose
    /// ids are a separate series.
    /// </summary>
    Stars PassiveStars(int id, SkillUser user) => new(this, passive: true, id, user);
}
