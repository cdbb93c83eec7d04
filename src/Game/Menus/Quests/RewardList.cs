namespace Fernway.Menus;

/// <summary>What a quest gives, each with its picture.</summary>
sealed class RewardList
{
    const float Pitch = 72;

    readonly (SceneObject Line, Image Icon, Label Name)[] _lines = new (SceneObject, Image, Label)[LoadDataManager.QUEST_REWARD_LENGTH];

    public static float Height => LoadDataManager.QUEST_REWARD_LENGTH * Pitch;

    public RewardList(UiRect box)
    {
        for (var i = 0; i < _lines.Length; i++)
        {
            var line = box.Box($"icon_{i + 1}").Pin(0, 1).At(0, -i * Pitch).Sized(box.Size.X, Pitch);
            _lines[i] = (line.Object,
                line.Box("icon").Pin(0, 0.5f).Sized(64, 64).Object.Add<Image>(),
                line.Box("name").Fill(left: 80).Text("", Kit.TextSmall, alignment: new(0, 0.5f)));
        }
    }

    public void Show(ReadOnlySpan<QuestReward> rewards)
    {
        for (var i = 0; i < _lines.Length; i++)
        {
            _lines[i].Line.Active = i < rewards.Length;
            if (i >= rewards.Length)
                continue;
            _lines[i].Icon.Sprite = ItemIcons.Current[rewards[i].Icon];
            _lines[i].Name.Text = rewards[i].Name;
        }
    }
}
