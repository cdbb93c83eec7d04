using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>
/// An area of a map where enemies are about. The party meets some after a number of chips that is drawn anew each time.
/// </summary>
/// <param name="table">The group of the battles that can happen.</param>
/// <param name="area">Where, in the world; null is the whole map.</param>
/// <param name="disableFlag">While this reference holds, no enemy is about; 0 for never.</param>
public sealed class EncounterController(int table, Rect? area, int disableFlag = 0, bool onSea = false)
{
    /// <summary>The group of the battles at sea, on every map.</summary>
    public const int UMI_TABLE_ID = 14;

    /// <summary>Chips between two battles by the kind of area, both ends included.</summary>
    static readonly (int From, int To)[] Chips =
    [
        (ConstNames.ENC_STEP_VERY_LOW_MIN, ConstNames.ENC_STEP_VERY_LOW_MAX),
        (ConstNames.ENC_STEP_LOW_MIN, ConstNames.ENC_STEP_LOW_MAX),
        (ConstNames.ENC_STEP_DEF_MIN, ConstNames.ENC_STEP_DEF_MAX),
        (20, 35),
        (15, 25),
    ];

    static LoadDataManager Tables => LoadDataManager.Instance;

    readonly int _firstRow = Tables.Enc_Tbl_GetFirstRow(table);

    /// <summary>Chips left; null before the next number is drawn.</summary>
    public int? m_step { get; set; }

    /// <summary>The picture behind the menu while the party is here.</summary>
    public int GetMenuBGID() => _firstRow == -1 ? -1 : Tables.m_enc_tbl_i[_firstRow, ENC_TBL_I_MENU_BG];

    /// <summary>Whether the party could meet enemies of this area where and how it travels.</summary>
    public bool CheckEncounterNeed(Rect reach, eRider rider) =>
        onSea == (rider == eRider.Umi)
        && (disableFlag == 0 || !EventManager.Instance.CheckFlag(disableFlag))
        && (area is not { } own || own.Overlaps(reach));

    /// <summary>The party has walked another chip here.</summary>
    /// <returns>True when it meets enemies.</returns>
    public bool CheckEncounter(IRandom random)
    {
        m_step = m_step is { } left ? left - 1 : GetStepCount(random);
        if (m_step != 0)
            return false;
        StepReset();
        return true;
    }

    public void StepReset() => m_step = null;

    /// <summary>A battle from here for its scenery alone, whether it can happen now or not.</summary>
    public int DrawScenery(IRandom random) => Tables.Enc_Tbl_GetEventBtlIndex(table, random);

    /// <summary>One of the battles that can happen now, -1 when there is none.</summary>
    public int GetTableIndex(IRandom random) => Tables.Enc_Tbl_GetEventBtlIndex(table, random, MayHappen);

    int GetStepCount(IRandom random)
    {
        var kind = _firstRow == -1 ? 0 : Tables.m_enc_tbl_i[_firstRow, ENC_TBL_I_RATE_KIND];
        var (from, to) = (uint)kind < (uint)Chips.Length ? Chips[kind] : (0, 0);
        return random.Range(from, to + 1);
    }

    static bool MayHappen(int row)
    {
        var (events, skip) = (EventManager.Instance, Tables.m_enc_tbl_i[row, ENC_TBL_I_SKIP_FLAG]);
        return events.CheckFlag(Tables.m_enc_tbl_i[row, ENC_TBL_I_FLAG]) && (skip == 0 || !events.CheckFlag(skip));
    }
}
