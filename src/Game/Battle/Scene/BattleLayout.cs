using System.Numerics;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>What the screens of a battle share in their layouts.</summary>
static class BattleLayout
{
    /// <summary>The orders of the canvases that lie over the stage.</summary>
    public const int HudOrder = 0, WindowOrder = 1, EndingOrder = 2, TutorialOrder = 3;

    /// <summary>The order bar and the option buttons keep to a strip along the upper edge.</summary>
    public const float TopMargin = 8, TopHeight = 84;

    public static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f), UpperLeft = new(0, 1);

    /// <summary>The names of the skin's buff icons by icon index; made once, as pages of buffs turn in steady frames.</summary>
    static readonly string[] BuffPieces = [.. Enumerable.Range(0, (int)eBuff.None).Select(icon => $"buff_{icon}")];

    /// <summary>A box so far right of and below the upper left corner of its parent.</summary>
    public static UiRect BoxAt(this UiRect parent, string name, float x, float down, float width, float height) =>
        parent.Box(name).Sized(width, height).Pin(0, 1).At(x, -down);

    /// <summary>A box in the middle of its parent, so far below the upper edge.</summary>
    public static UiRect BoxBelowTop(this UiRect parent, string name, float down, float width, float height) =>
        parent.Box(name).Sized(width, height).Pin(0.5f, 1).At(0, -down);

    public static Image SignImage(this UiRect box, string piece) => box.Sign(piece).Object.Get<Image>()!;

    public static string LevelText(int level) => GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", $"{level}");

    public static Sprite? GetBuffSprite(eBuff buff) => Skin.Current[BuffPieces[buff.GetIconIndex()]];
}
