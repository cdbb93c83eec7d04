using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Menus;

/// <summary>One of the up to three things that a quest gives.</summary>
public readonly record struct QuestReward(int Kind, int Value)
{
    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>What of it goes into the inventory.</summary>
    Goods? AsGoods => Kind switch
    {
        QUEST_REWARD_KIND_ITEM => Goods.Item(Value),
        QUEST_REWARD_KIND_PSV => Goods.Passive(Value),
        _ => null,
    };

    public int Icon => AsGoods?.Icon ?? (Kind == QUEST_REWARD_KIND_GOLD ? ConstantName.SKILL_ICON_GOLD : ConstantName.SKILL_ICON_GEM);
    public string Name => AsGoods?.Name ?? $"{Value}";

    public static QuestReward[] Of(int quest) =>
    [
        .. Enumerable.Range(0, QUEST_REWARD_LENGTH)
            .Select(i => new QuestReward(Tables.m_quest_reward[quest, i, QUEST_REWARD_KIND],
                Tables.m_quest_reward[quest, i, QUEST_REWARD_VALUE]))
            .Where(static reward => reward.Kind is >= QUEST_REWARD_KIND_ITEM and <= QUEST_REWARD_KIND_PSV),
    ];

    /// <summary>What to tell the player when there is no room for all of them together; else null.</summary>
    public static string? Refusal(QuestReward[] rewards)
    {
        Span<int> wanted = stackalloc int[SaveDataManager.ITEM_KIND_LENGTH];
        foreach (var reward in rewards)
            if (reward.AsGoods is { } goods && (goods with { Count = ++wanted[goods.Kind] }).Refusal is { } reason)
                return reason;
        return null;
    }

    public void Give()
    {
        AsGoods?.Give();
        if (Kind == QUEST_REWARD_KIND_GOLD)
            SaveDataManager.Instance.User_AddGold(Value);
        else if (Kind == QUEST_REWARD_KIND_GEM)
            SaveDataManager.Instance.Sys_AddGem(Value);
    }
}
