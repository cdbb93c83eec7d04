/*
 * Tells which numbers an operand of a given kind may hold, as far as the game's enums, constants
 * and fixed ranges decide it. All builds the sets of members, Drawn describes kinds that follow
 * from the names of drawings, and the Of that takes an owner picks the kind of an operand from the
 * value of another one. That Of only names a kind, a range such as "0..19" or a phrase such as
 * "element or none"; it checks no number itself, and the names it gives must be known to whoever
 * reads them.
 */
using Fernway.Effects;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Scenario;
using Fernway.Script;
using static Fernway.Script.ePsv_FlagType;
using static Fernway.Script.eSkillUseFlagType;
using static Fernway.Script.LoadDataManager;

namespace Fernway.ContentBuilder.Script;

/// <summary>The kinds that no table lists: their members are those of the game's code, or drawings by number.</summary>
static class CodeKinds
{
    /// <summary>
    /// Each call builds new sets, so a caller that changes one doesn't touch another's. Members are
    /// numbers written as text, as a source would hold them. Enumerable.Range takes a start and a
    /// count, not an end: "anchor" is 0 to 5, and "value of fighters" is 0 to 13, 50 to 54 and 100
    /// to 102. "element" starts from 0, which keeps a member -1 out, while the other enums let it
    /// in. The buffs with their groups are the enum's members and eight numbers in a row from
    /// BUFF_STRENGTH; what is in both counts once.
    /// </summary>
    public static Dictionary<string, HashSet<string>> All() => new()
    {
        ["element"] = Of<eElement>(from: 0),
        ["stage element"] = Numbers([MAP_ELEMENT_SIZEN, MAP_ELEMENT_KURAGARI, MAP_ELEMENT_MIZUBA, MAP_ELEMENT_SYAKUNETU, MAP_ELEMENT_SINSEI,
            MAP_ELEMENT_KANREI, MAP_ELEMENT_TOWER, MAP_ELEMENT_RIKU, MAP_ELEMENT_UMI, MAP_ELEMENT_FIELD]),
        ["type of map"] = Of<eMapType>(),
        ["type of gift"] = Of<eTreasureType>(),
        ["layer"] = Of<CharaLayerManager.eLayerType>(),
        ["shader"] = Of<ShaderBinderID>(),
        ["direction"] = Of<ePlayDir>(),
        ["colour"] = Of<eColorList>(),
        ["music"] = Numbers(AssetNames.BgmNames),
        ["sound"] = Numbers(AssetNames.SeNames),

        ["kind of skill"] = Of<eSkillType>(),
        ["calculation"] = Of<eSkillCalcType>(),
        ["range of skills"] = Of<eSkillRange>(),
        ["time in the turn"] = Numbers([SKILL_I_TIMING_DEFAULT, SKILL_I_TIMING_FIRST, SKILL_I_TIMING_LAST]),
        ["receiver of a skill"] = Of<eSkillTarget>(),
        ["effect of skills"] = Of<eSkillEff>(),
        ["effect of things"] = Of<eItemEff>(),
        ["state"] = Of<ePsv_FlagType>(),
        ["buff"] = Of<eBuff>(),
        ["buff or group of buffs"] = [.. Of<eBuff>(), .. Numbers(Enumerable.Range(eBuff_Ex.BUFF_STRENGTH, 8))],
        ["moment for a passive"] = Of<ePsv_Tim>(),
        ["subject of a passive"] = Of<ePsv_FlagTarget>(),
        ["moment for enemies"] = Of<eSkillUseFlagType>(),

        ["frame"] = Of<eFrameType>(),
        ["anchor"] = Numbers(Enumerable.Range(0, 6)),
        ["value of fighters"] = Numbers([.. Enumerable.Range(0, 14), .. Enumerable.Range(50, 5), .. Enumerable.Range(100, 3)]),
        ["feeling"] = Numbers(Enumerable.Range(0, 7)),
        ["sheet of moods"] = Numbers(Enumerable.Range(0, 6)),
    };

    /// <summary>Kinds whose members are drawings with a number between these words.</summary>
    public static readonly (string Kind, string Start, string End)[] Drawn =
    [
        ("icon", "icons.", ""),
        ("background of battles", "btlbg_", ""),
        ("background of menus", "menu_bg_", ""),
        ("picture of chests", "other_roguelike.", "_0"),
    ];

    /// <summary>What a number is whose kind depends on another one; null when it is simply one of those that belong to its owner.</summary>
    public static string? Of(string owned, int owner) => owned switch
    {
        "gift" => (eTreasureType)owner switch
        {
            eTreasureType.Item => "item",
            eTreasureType.Skill => "passive",
            eTreasureType.Friend => "character",
            eTreasureType.Job => "job",
            _ => "number",
        },
        // Entries without a level are empty.
        "passive to learn" => owner == -1 ? "number" : "passive",
        "skill to learn" => owner == -1 ? "number" : "skill",
        "reward" => owner switch
        {
            QUEST_REWARD_KIND_ITEM => "item",
            QUEST_REWARD_KIND_PSV => "passive",
            QUEST_REWARD_KIND_FLAG => "flag",
            QUEST_REWARD_KIND_NONE => "0..",
            _ => "1..",
        },
        "first goal" => owner switch
        {
            QUEST_CLEAR_KIND_NONE => "0..",
            QUEST_CLEAR_KIND_FLAG => "condition",
            QUEST_CLEAR_KIND_ENEMY_KILL => "enemy with QUEST 1",
            _ => "1..",
        },
        "second goal" => owner switch
        {
            QUEST_CLEAR_KIND_FLAG => "condition",
            QUEST_CLEAR_KIND_USE_SKILL or QUEST_CLEAR_KIND_USE_PSV => "skill or passive + 1000",
            QUEST_CLEAR_KIND_ENEMY_KILL => "1..",
            _ => "0..",
        },
        "stage or job" => owner switch
        {
            MAT_FLAG_ELEMENT => "stage element",
            MAT_FLAG_JOB => "job",
            _ => "number",
        },
        "object" => (eItemEff)owner switch
        {
            >= eItemEff.Buf_AT_Self and <= eItemEff.Buf_Dmg_Enemy_2 => "buff",
            eItemEff.Dmg_Plus_Element => "element",
            _ => "number",
        },
        "amount" => (eSkillEff)owner switch
        {
            >= eSkillEff.A_Stack_Add_1 and <= eSkillEff.A_Stack_Add_5 or eSkillEff.B_Stack_Lost => "0..19",
            eSkillEff.B_ElementChange => "element or none",
            _ => "number",
        },
        "value" => (ePsv_FlagType)owner switch
        {
            Hp_Up or Hp_Down or ePsv_FlagType.Rate => "0..100",
            Status or Status_Other => "buff or group of buffs",
            Element or ElementSkill_Use or Element_Get or Element_Get_Other => "element",
            ePsv_FlagType.Flag => "condition",
            Stage => "stage element or none",
            Chara or Chara_Alive => "character",
            Job or Job_Alive => "job",
            ePsv_FlagType.Enemy_Alive => "page of the monster book",
            Status_Strong or Status_Weak => "0..6",
            >= Stack_Enable_1 and <= Stack_Enable_5 => "0..19",
            Equip => "0..9",
            Boss => "0..1",
            _ => "number",
        },
        "limit" => (eSkillUseFlagType)owner switch
        {
            HpOver or HpUnder or Friend_HpOver or Friend_HpUnder => "0..100",
            Buff or Buff_Not or Enemy_Buff or Enemy_Buff_Not => "buff",
            eSkillUseFlagType.Flag => "condition",
            Player_Alive => "character",
            eSkillUseFlagType.Enemy_Alive => "page of the monster book",
            _ => "number",
        },
        // In battle scripts: who is meant, and what is done to them.
        "fighter" => owner == 0 ? "character" : "0..",
        "speaker" => owner switch { 0 => "character", 3 => "enemy", _ => "0.." },
        "followed" => owner == 1 ? "npc" : "number",
        "mode" => owner switch { 12 => "element or none", 50 or >= 100 => "0..2", _ => "number" },
        "change" => owner switch { 53 => "effect", >= 100 => "anything", _ => "number" },
        _ => null,
    };

    /// <summary>
    /// Written plainly, without leading zeros: 7 is "7", and a lookup of "07" in the set finds
    /// nothing. Numbers that come twice fall together, so the size of the set may be less than that
    /// of the list.
    /// </summary>
    public static HashSet<string> Numbers(IEnumerable<int> numbers) => [.. numbers.Select(static number => $"{number}")];

    /// <summary>
    /// Reads the members from the enum itself, so one added to the game's code belongs to the kind
    /// without a change here. Unless told otherwise it keeps -1 and drops what lies below: of -2,
    /// -1, 0 and 1 the set holds "-1", "0" and "1", and with from: 0 just "0" and "1". Two names
    /// for the same value give one entry. A value too large for an int makes Convert throw.
    /// </summary>
    static HashSet<string> Of<T>(int from = -1) where T : struct, Enum =>
        Numbers(Enum.GetValues<T>().Select(static member => Convert.ToInt32(member)).Where(member => member >= from));
}
