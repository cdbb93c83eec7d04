/*
 * Maps text ids to a size or a colour. The ids share one run of numbers, but each lookup knows
 * only its own: 0 to 4 are colours, 5 to 9 sizes. An id given to the wrong lookup raises no error
 * and yields 32 or white.
 */
using Fernway.Script;

namespace Fernway.Ui;

/// <summary>The colours of texts, and the sizes of those that are set differently in Japanese and in English.</summary>
public static class LocaleFontNames
{
    public const int UTIL_UTIL_COLOR_ID = 0, UTIL_ORANGE_COLOR_ID = 1, UTIL_GREEN_COLOR_ID = 2;
    public const int MENU_RED_COLOR_ID = 3, MENU_BLUE_COLOR_ID = 4;
    public const int MENU_ITEM_TITLE_ID = 5, MENU_ITEM_TAG_TITLE_ID = 6, MENU_ITEM_TAB_ID = 7, MENU_ITEM_TAG_NAME_ID = 8, M_STS_NAME_ID = 9;

    public static float GetLocaleFont_Size(int id)
    {
        var (japanese, english) = id switch
        {
            MENU_ITEM_TITLE_ID => (32, 24),
            MENU_ITEM_TAG_TITLE_ID => (30, 28),
            MENU_ITEM_TAB_ID => (42, 28),
            MENU_ITEM_TAG_NAME_ID => (32, 28),
            M_STS_NAME_ID => (32, 30),
            _ => (32, 32),
        };
        // Read on each call, so a size fetched earlier does not follow a later change of language;
        // whatever is not JP gets the English size.
        return LocaleManager.Language == eLocaleLanguage.JP ? japanese : english;
    }

    public static Color GetLocaleFont_Color(int id) => id switch
    {
        UTIL_UTIL_COLOR_ID => new Color32(65, 35, 47),
        UTIL_ORANGE_COLOR_ID => new Color32(169, 53, 14),
        UTIL_GREEN_COLOR_ID => new Color32(20, 89, 88),
        MENU_RED_COLOR_ID => new Color32(226, 12, 37),
        MENU_BLUE_COLOR_ID => new Color32(13, 100, 226),
        _ => Color32.White,
    };
}
