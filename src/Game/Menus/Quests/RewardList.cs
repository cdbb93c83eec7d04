/*
 * Builds a fixed set of lines once and reuses them for each quest, hiding those it does not need.
 */
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>What a quest gives: each reward with its icon, centred on a line of its own.</summary>
sealed class RewardList
{
    public const float Height = LoadDataManager.QUEST_REWARD_LENGTH * Pitch;
    const float Pitch = 72, IconSize = 64, NameLeft = IconSize + Kit.Gap;

    readonly (UiRect Line, ItemIcon Icon, Label Name)[] _lines = new (UiRect, ItemIcon, Label)[LoadDataManager.QUEST_REWARD_LENGTH];

    public RewardList(UiRect box)
    {
        for (var i = 0; i < _lines.Length; i++)
        {
            var line = box.Box($"icon_{i + 1}");
            _lines[i] = (line, new ItemIcon(line.Box("icon").Pin(0, 0.5f).Sized(IconSize, IconSize)),
                line.Box("name").Fill(left: NameLeft).Text("", alignment: new(0, 0.5f)));
        }
    }

    public void Quest_SetRewardIcon(int quest)
    {
        // Entries without a valid kind are already left out, so the rewards fill the lines from
        // the first without gaps.
        var rewards = QuestReward.Of(quest);
        for (var i = 0; i < _lines.Length; i++)
        {
            var (line, icon, name) = _lines[i];
            line.Object.Active = i < rewards.Length;
            if (i >= rewards.Length)
                continue;
            icon.SetIconDataAtTexture(rewards[i].Icon);
            name.Text = rewards[i].Name;
            // The line is as wide as its icon and name, which centres both together. Three rewards
            // stand at 72, 0 and -72, two at 36 and -36.
            line.Sized(NameLeft + name.GetTextWidth(name.Text), Pitch).At(0, ((rewards.Length - 1) / 2f - i) * Pitch);
        }
    }
}
