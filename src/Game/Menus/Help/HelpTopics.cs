using Fernway.Script;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What the help says: for each topic a title, a text and a header picture.</summary>
static class HelpTopics
{
    const int HELP_KIND_FIELD = 0, HELP_KIND_MENU = 1, HELP_KIND_BTL_1 = 3;

    /// <summary>In the order of the topic buttons' indices.</summary>
    static readonly (string Name, int Title, int Text)[] Topics =
    [
        ("help_field", HELP_FIELD_TITLE_ID, HELP_FIELD_TEXT_ID), ("help_menu", HELP_MENU_TITLE_ID, HELP_MENU_TEXT_ID),
        ("help_status", HELP_STA_TITLE_ID, HELP_STA_TEXT_ID), ("help_btl_1", HELP_BTL_1_TITLE_ID, HELP_BTL_1_TEXT_ID),
        ("help_btl_2", HELP_BTL_2_TITLE_ID, HELP_BTL_2_TEXT_ID), ("help_buff", HELP_BUFF_TITLE_ID, HELP_BUFF_TEXT_ID),
        ("help_equip", HELP_EQU_TITLE_ID, HELP_EQU_TEXT_ID), ("help_passive", HELP_PSV_TITLE_ID, HELP_PSV_TEXT_ID),
        ("help_material", HELP_ITEM_TITLE_ID, HELP_ITEM_TEXT_ID), ("help_gold", HELP_GOLD_TITLE_ID, HELP_GOLD_TEXT_ID),
        ("help_hint_1", HELP_HINT_1_TITLE_ID, HELP_HINT_1_TEXT_ID), ("help_hint_2", HELP_HINT_2_TITLE_ID, HELP_HINT_2_TEXT_ID),
        ("help_job", HELP_JOB_TITLE_ID, HELP_JOB_TEXT_ID), ("help_rogue", HELP_ROGUE_TITLE_ID, HELP_ROGUE_TEXT_ID),
    ];

    /// <summary>Paragraphs that have texts of their own, by topic. They hold placeholders for keys themselves.</summary>
    static readonly (int Kind, string Place, int Text)[] Paragraphs =
    [
        (HELP_KIND_FIELD, "【置換：パッド操作】", HELP_FIELD_PAD_MOVE_ID), (HELP_KIND_FIELD, "【置換：タッチ操作】", HELP_FIELD_TOUCH_MOVE_ID),
        (HELP_KIND_MENU, "【追加コンテンツ置換】", HELP_MENU_BONUS_ID),
        (HELP_KIND_BTL_1, "【置換：逃げる】", HELP_BTL_1_ESC_ID), (HELP_KIND_BTL_1, "【置換：オート戦闘】", HELP_BTL_1_AUTO_ID),
        (HELP_KIND_BTL_1, "【置換：倍速戦闘】", HELP_BTL_1_SPEED_ID), (HELP_KIND_BTL_1, "【置換：戦況】", HELP_BTL_1_SITUATION_ID),
    ];

    /// <summary>The texts for the names of keys are empty so far: the help names the keys in its own words.</summary>
    static readonly (string Place, int Text)[] Keys =
    [
        ("【置換：Aキー】", 758), ("【置換：Xキー】", 760), ("【置換：Yキー】", 761), ("【置換：L1キー】", 762), ("【置換：L2キー】", 763),
        ("【置換：R1キー】", 764), ("【置換：左キー】", 766),
    ];

    public static int Count => Topics.Length;

    public static string Help_GetMainTitle(int kind) => GetLocaleText(Topics[kind].Title);

    public static string GetText(int kind)
    {
        var text = GetLocaleText(Topics[kind].Text);
        foreach (var paragraph in Paragraphs)
            if (paragraph.Kind == kind)
                text = text.Replace(paragraph.Place, GetLocaleText(paragraph.Text));
        foreach (var (place, id) in Keys)
            text = text.Replace(place, Help_ReplaceKey(id));
        return text;
    }

    /// <summary>The picture for the language of the run; null for a topic without one.</summary>
    public static Texture? GetHeader(int kind) => Engine.Current.Assets.Get<Texture>(
        $"Texture/Help/{Topics[kind].Name}{(LocaleManager.Language == eLocaleLanguage.EN ? "_en" : "")}");

    static string Help_ReplaceKey(int id) => GetLocaleText(id) is { Length: > 0 } key ? "：" + key : "";
}
