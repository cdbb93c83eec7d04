using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.ContentBuilder.Script;

/// <summary>The kinds whose members the game's code lists itself: what enumerations name, and assets with numbers.</summary>
static class CodeKinds
{
    public static Dictionary<string, HashSet<string>> All() => new()
    {
        ["flag"] = Numbers(Enumerable.Range(1, EventFlags.Count - 1)),
        ["element"] = Of<eElement>(),
        ["stage element"] = Numbers([MAP_ELEMENT_SIZEN, MAP_ELEMENT_KURAGARI, MAP_ELEMENT_MIZUBA, MAP_ELEMENT_SYAKUNETU, MAP_ELEMENT_SINSEI,
            MAP_ELEMENT_KANREI, MAP_ELEMENT_TOWER, MAP_ELEMENT_RIKU, MAP_ELEMENT_UMI, MAP_ELEMENT_FIELD]),
        ["direction"] = Of<Fernway.Effects.ePlayDir>(),
        ["place of a balloon"] = Numbers(Enumerable.Range(0, 6)),
        ["balloon frame"] = Of<Fernway.Scenario.eFrameType>(),
        ["type of gift"] = Of<eTreasureType>(),
        ["feeling"] = Numbers(Enumerable.Range(0, 7)),
        ["sheet of moods"] = Numbers(Enumerable.Range(0, 6)),
        ["colour"] = Of<eColorList>(),
        ["kind of skill"] = Of<eSkillType>(),
        ["range of skills"] = Of<eSkillRange>(),
        ["time in the turn"] = Numbers([SKILL_I_TIMING_DEFAULT, SKILL_I_TIMING_FIRST, SKILL_I_TIMING_LAST]),
        ["music"] = Numbers(AssetNames.BgmNames),
        ["sound"] = Numbers(AssetNames.SeNames),
        ["icon"] = Numbers(Enumerable.Range(0, 192)),
    };

    static HashSet<string> Of<T>() where T : struct, Enum => Numbers(Enum.GetValues<T>().Select(static member => Convert.ToInt32(member)));
    static HashSet<string> Numbers(IEnumerable<int> numbers) => [.. numbers.Select(static number => $"{number}")];
}
