using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Menus;

/// <summary>One of the up to three things that a quest gives.</summary>
public readonly record struct QuestReward(int Kind, int Value)
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public int Icon => Kind switch
    {
        QUEST_REWARD_KIND_ITEM => Tables.Item_GetIcon(Value),
        QUEST_REWARD_KIND_GOLD => ConstantName.SKILL_ICON_GOLD,
        QUEST_REWARD_KIND_GEM => ConstantName.SKILL_ICON_GEM,
        _ => Tables.m_psv_i[Value, PSV_I_ICON_ID],
    };

    public string Name => Kind switch
    {
        QUEST_REWARD_KIND_ITEM => Tables.Item_GetName(Value),
        QUEST_REWARD_KIND_PSV => Tables.Psv_GetName(Value),
        _ => $"{Value}",
    };

    /// <summary>Where it goes in the inventory; -1 for what needs no room there.</summary>
    int Pocket => Kind switch
    {
        QUEST_REWARD_KIND_ITEM when Value < MAT_ID_SUB => Item_GetKindAtID(Value),
        QUEST_REWARD_KIND_PSV => ITEM_KIND_SKILL,
        _ => -1,
    };

    public static QuestReward[] Of(int quest) =>
    [
        .. Enumerable.Range(0, QUEST_REWARD_LENGTH)
            .Select(i => new QuestReward(Tables.m_quest_reward[quest, i, QUEST_REWARD_KIND],
                Tables.m_quest_reward[quest, i, QUEST_REWARD_VALUE]))
            .Where(static reward => reward.Kind is >= QUEST_REWARD_KIND_ITEM and <= QUEST_REWARD_KIND_PSV),
    ];

    /// <summary>The kind of thing of which the party cannot carry more; -1 when there is room for everything.</summary>
    public static int FindFullPocket(QuestReward[] rewards)
    {
        Span<int> wanted = stackalloc int[ITEM_KIND_LENGTH];
        foreach (var reward in rewards)
            if (reward.Pocket is var kind and not -1
                && !Save.Item_CheckEquipFreeSpace(kind, ++wanted[kind], kind == ITEM_KIND_SKILL ? reward.Value : -1))
                return kind;
        return -1;
    }

    public void Give()
    {
        switch (Kind)
        {
            case QUEST_REWARD_KIND_ITEM when Value >= MAT_ID_SUB:
                Save.Item_NewAdd(ITEM_KIND_MATERIAL, Value - MAT_ID_SUB);
                break;
            case QUEST_REWARD_KIND_ITEM or QUEST_REWARD_KIND_PSV:
                Save.Item_NewAdd(Pocket, Value);
                break;
            case QUEST_REWARD_KIND_GOLD:
                Save.User_AddGold(Value);
                break;
            case QUEST_REWARD_KIND_GEM:
                Save.Sys_AddGem(Value);
                break;
        }
    }
}
