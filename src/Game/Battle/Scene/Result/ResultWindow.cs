/*
 * Builds the result window from top to bottom and updates its numbers during the count-up. The
 * constructor stacks lines in one column through NextLine and Cells, so the order of the calls is
 * the order on the screen; only then can the height be measured and the scroll view made.
 * Afterwards the controller calls UpdateUIAtRate with a share from 0 to 1 and LevelUpStaging once
 * a frame, and both pass the work on to the character panels.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Battle.BattleLayout;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>What the result screen shows: gold, a panel for every character, the drops. It grows with them, and then scrolls.</summary>
public sealed class ResultWindow
{
    const float Width = 1560, ContentWidth = 1436, TitleHeight = 124, MostContentHeight = 860, Spacing = 12;
    const int ReserveColumns = 8;

    /// <summary>
    /// Two drops share a line: (1436 - 12) / 2 = 712 wide each.
    /// </summary>
    static readonly Vector2 DropSize = new(ContentWidth / 2 - Spacing / 2, 60);

    readonly UiRect _content;
    readonly Label m_gold_text;
    readonly Rewards _rewards;

    public ResultWindow(UiRect screen, BattleRules battle, Rewards rewards)
    {
        // Set first, because GoldLine and ItemUISetting read it during construction.
        _rewards = rewards;
        screen.Box("back").Fill().Fill(Kit.Shade).Cover();
        var window = screen.Box("window").Window();
        window.BoxBelowTop("title", 24, 600, 90).Text(BATTLE_WIN_TEXT_ID, 72).Gradient();
        m_gold_text = GoldLine(window.Box("gold").Sized(400, 64).Pin(1, 1).At(-(Width - ContentWidth) / 2, -40).Row());
        var view = window.Box("scroll").Fill((Width - ContentWidth) / 2, Kit.Margin, 28, TitleHeight);
        _content = view.BoxAt("content", 0, 0, ContentWidth, 0);
        var column = _content.Column(Spacing);
        if (battle.Encounter.GoldSpecial)
            NextLine("total_dmg_space", 48)
                .Text(GetLocaleText(RESULT_TOTAL_DMG_ID).Replace("【数値】", $"{battle.Encounter.GoldDamage}"));

        var party = Array.ConvertAll(battle.m_player_datas, static member => member.m_self_id);
        // The reserve is made up of the characters that may enter a party but are not in this one,
        // in order of id.
        int[] home = [.. Enumerable.Range(0, CHARA_MAX).Where(id => battle.Save.Party_CheckCanEntry(id) && !party.Contains(id))];
        // Passing the party's length as the number of columns keeps all its members on a single
        // line.
        m_main = [.. Cells(party.Length, ResultCharaMain.Size, party.Length).Select((box, i) => new ResultCharaMain(box, party[i]))];
        m_sub = [.. Cells(home.Length, ResultCharaSub.Size, ReserveColumns).Select((box, i) => new ResultCharaSub(box, home[i]))];
        ItemUISetting();

        // The column has to be laid out before _content.Size.Y is read below. The window then
        // follows the content up to 860 units, and the scroll view is made on the finished size.
        column.CalcProc();
        window.Sized(Width, Math.Min(_content.Size.Y, MostContentHeight) + TitleHeight + Kit.Margin);
        m_scroll = view.Scroll(_content);
        m_scroll.SetVerticalScrollBarActive();
    }

    public ResultCharaMain[] m_main { get; }
    public ResultCharaSub[] m_sub { get; }
    public ScrollViewCustom m_scroll { get; }

    /// <summary>Shows a share of the gold and the experience.</summary>
    public void UpdateUIAtRate(float rate)
    {
        // The cast drops fractions, so 999 gold at 0.5 shows 499; the clamp keeps the number
        // between 0 and the real sum.
        m_gold_text.Text = GoldText(Math.Clamp((int)(_rewards.Gold * rate), 0, _rewards.Gold));
        var rose = false;
        // |= does not short-circuit, so each panel is updated even after one has risen. Several
        // level-ups in the same frame share one sound.
        foreach (var member in m_main)
            rose |= member.UpdateUI(_rewards.Exp, rate);
        foreach (var member in m_sub)
            rose |= member.UpdateUI(_rewards.Exp, rate);
        if (rose)
            AudioManager.Instance.SE_Play(ConstantName.SE_LEVEL_UP);
    }

    public void LevelUpStaging()
    {
        foreach (var member in m_main)
            member.LevelUpStaging();
        foreach (var member in m_sub)
            member.LevelUpStaging();
    }

    static string GoldText(int gold) => GetLocaleText(UTIL_ADD_GOLD_ID).Replace("【金額】", $"{gold}");

    /// <summary>Icon and number are centred for the final sum, and stay there while it counts up.</summary>
    Label GoldLine(UiRect row)
    {
        const float IconSize = 48;
        var text = row.Box("text").Text("", 40, alignment: Left);
        var width = text.Measure(GoldText(_rewards.Gold)).X;
        // Icon, gap and text are centred as one block. With a text 200 wide, the text is centred
        // at 30 and covers -70 to 130, the icon is centred at -106 and covers -130 to -82, which
        // leaves the gap of 12.
        text.Object.Rect.Sized(width, IconSize).At((IconSize + Spacing) / 2, 0);
        new ItemIcon(row.Box("icon").Sized(IconSize, IconSize).At(-(width + Spacing) / 2, 0))
            .SetIconDataAtTexture(ConstantName.SKILL_ICON_GOLD);
        return text;
    }

    void ItemUISetting()
    {
        NextLine("item_title", 52).Text(RESULT_ITEM_TITLE_ID, Kit.TextNormal, Kit.Green);
        if (_rewards.Drops.Count == 0)
            NextLine("item_none", DropSize.Y).Text(UTIL_NOT_LIST_ID);
        // Cells returns exactly one box per drop, so Zip pairs them all in order; without drops
        // the loop does not run.
        foreach (var (row, drop) in Cells(_rewards.Drops.Count, DropSize, 2).Zip(_rewards.Drops))
        {
            new ItemIcon(row.Row().BoxAt("icon", 16, 6, 48, 48)).SetIconDataAtTexture(drop.Icon);
            row.Box("name").Fill(left: 80).Text(drop.Name, Kit.TextSmall, alignment: Left);
            row.Box("count").Fill(right: 24)
                .Text(GetLocaleText(UTIL_ITEM_COUNT_ID).Replace("【個数】", $"{drop.Count}"), Kit.TextSmall, alignment: Right);
        }
    }

    UiRect NextLine(string name, float height) => _content.Box(name).Sized(ContentWidth, height);

    /// <summary>Boxes in as many further lines as they need, each line centred.</summary>
    List<UiRect> Cells(int count, Vector2 size, int columns)
    {
        List<UiRect> cells = [];
        // Boxes stand size plus spacing apart, or closer if a full line would be wider than the
        // content. Eight reserve panels of 170 would need a pitch of 182, but (1436 - 170) / 7
        // gives about 180.9. A single column takes 0, which avoids dividing by zero.
        var pitch = Math.Min(size.X + Spacing, columns > 1 ? (ContentWidth - size.X) / (columns - 1) : 0);
        while (cells.Count < count)
        {
            var (line, inLine) = (NextLine("line", size.Y), Math.Min(columns, count - cells.Count));
            // The offsets are symmetrical around the middle: three boxes get -1, 0 and 1 times the
            // pitch, two get -0.5 and 0.5. The pitch comes from the full column count, so a
            // shorter last line keeps the same distances.
            for (var i = 0; i < inLine; i++)
                cells.Add(line.Box("slot").Sized(size.X, size.Y).At((i - (inLine - 1) / 2f) * pitch, 0));
        }
        return cells;
    }
}
