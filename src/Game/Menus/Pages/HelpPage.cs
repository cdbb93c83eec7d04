/*
 * Lists the help topics and shows the text of the chosen one. Lines numbers the topics by their
 * place in the array, and ShowDetail gets that number back as the id. Before a text is shown,
 * Complete fills its placeholders from the locale texts.
 */
using System.Text.RegularExpressions;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>How the game is played, by topic.</summary>
sealed partial class HelpPage : LinePage
{
    /// <summary>
    /// The place in this array is both the order in the list and the id of the topic, so an entry
    /// can be moved without touching anything else, as long as title and text stay paired.
    /// </summary>
    static readonly (int Title, int Text)[] Topics =
    [
        (HELP_FIELD_TITLE_ID, HELP_FIELD_TEXT_ID), (HELP_MENU_TITLE_ID, HELP_MENU_TEXT_ID), (HELP_STA_TITLE_ID, HELP_STA_TEXT_ID),
        (HELP_BTL_1_TITLE_ID, HELP_BTL_1_TEXT_ID), (HELP_BTL_2_TITLE_ID, HELP_BTL_2_TEXT_ID), (HELP_BUFF_TITLE_ID, HELP_BUFF_TEXT_ID),
        (HELP_EQU_TITLE_ID, HELP_EQU_TEXT_ID), (HELP_PSV_TITLE_ID, HELP_PSV_TEXT_ID), (HELP_ITEM_TITLE_ID, HELP_ITEM_TEXT_ID),
        (HELP_GOLD_TITLE_ID, HELP_GOLD_TEXT_ID), (HELP_HINT_1_TITLE_ID, HELP_HINT_1_TEXT_ID), (HELP_HINT_2_TITLE_ID, HELP_HINT_2_TEXT_ID),
        (HELP_JOB_TITLE_ID, HELP_JOB_TEXT_ID), (HELP_ROGUE_TITLE_ID, HELP_ROGUE_TEXT_ID),
    ];

    /// <summary>Paragraphs that have texts of their own.</summary>
    static readonly (string Place, int Text)[] Paragraphs =
    [
        ("【置換：パッド操作】", HELP_FIELD_PAD_MOVE_ID), ("【置換：タッチ操作】", HELP_FIELD_TOUCH_MOVE_ID),
        ("【置換：逃げる】", HELP_BTL_1_ESC_ID), ("【置換：オート戦闘】", HELP_BTL_1_AUTO_ID),
        ("【追加コンテンツ置換】", HELP_MENU_BONUS_ID),
        ("【置換：倍速戦闘】", HELP_BTL_1_SPEED_ID), ("【置換：戦況】", HELP_BTL_1_SITUATION_ID),
    ];

    TextPane _text = null!;

    public override int Id => MenuScene.MENU_HELP;

    protected override string Title => GetLocaleText(MENU_TOP_BTN_HELP_ID);

    protected override IEnumerable<ListLine> Lines(int tab) =>
        Topics.Select(static (topic, number) => new ListLine(number, GetLocaleText(topic.Title)));

    protected override void BuildDetail(UiRect screen) => _text = new TextPane(screen.DetailPane());

    protected override void ShowDetail(int id) => _text.Show(GetLocaleText(Topics[id].Title), Complete(GetLocaleText(Topics[id].Text)));

    public override void Step()
    {
        _text.KeyProc();
        base.Step();
    }

    /// <summary>Puts in what a text leaves open. Keys have no names of their own here: the texts tell them.</summary>
    static string Complete(string text)
    {
        foreach (var (place, id) in Paragraphs)
            text = text.Replace(place, GetLocaleText(id));
        // Runs last, so that key placeholders within the inserted paragraphs disappear too.
        return KeyName().Replace(text, "");
    }

    /// <summary>
    /// Matches only placeholders that end in キー, and [^】]* keeps a match within one pair of
    /// brackets. 【置換：逃げる】, for one, is left alone and needs its entry in Paragraphs.
    /// </summary>
    [GeneratedRegex("【置換：[^】]*キー】")]
    private static partial Regex KeyName();
}
