/*
 * Tables of box geometry, one lookup for each property, all keyed by the same ids. Rows that
 * differ by language go through Pick, which reads the language at each call. A caller cannot tell
 * a missing row from a real zero, so an id must only be used with a lookup that names it.
 */
using System.Numerics;
using Fernway.Script;

namespace Fernway.Ui;

/// <summary>Places and sizes of boxes that depend on the language. What a row does not name is (0, 0).</summary>
public static class LocaleRectNames
{
    public const int MENU_CHARA_EQU_HEADER_ID = 0, UTIL_BACK_BTN_ID = 1, MENU_TOP_SYS_SEL_BTN_ID = 2, MENU_MONSTER_PLACE_ID = 3;
    public const int MENU_MONSTER_SPLIT_1_ID = 4, MENU_MONSTER_PLACE_ROOT_ID = 5, MENU_STR_HEADER_ID = 6, MAP_RIDER_BTN_ID = 7;
    public const int MAP_JOB_CONFIRM_BTN_ID = 8;

    public static Vector2 GetLocaleRect_Pos(int id) => id switch
    {
        UTIL_BACK_BTN_ID => new(-10, -10),
        MENU_MONSTER_PLACE_ID => Pick(new(239.1f, 0), new(275, 0)),
        MENU_MONSTER_SPLIT_1_ID => Pick(new(0, 63), new(0, 43)),
        MENU_MONSTER_PLACE_ROOT_ID => Pick(new(0, 14), new(0, 4)),
        _ => default,
    };

    /// <summary>
    /// Some rows carry a width only and leave the height 0: MENU_STR_HEADER_ID gives 800 or 900 by
    /// 0. Such an id should be used for the width alone, or the height becomes 0.
    /// </summary>
    public static Vector2 GetLocaleRect_Size(int id) => id switch
    {
        UTIL_BACK_BTN_ID => new(170, 170),
        MENU_TOP_SYS_SEL_BTN_ID => Pick(new(320, 110), new(400, 110)),
        MENU_STR_HEADER_ID => Pick(new(800, 0), new(900, 0)),
        MAP_RIDER_BTN_ID => Pick(new(570, 0), new(675, 0)),
        MAP_JOB_CONFIRM_BTN_ID => Pick(new(320, 0), new(370, 0)),
        _ => default,
    };

    public static Vector2 GetLocaleRect_AnchorMin(int id) => id == MENU_CHARA_EQU_HEADER_ID ? Pick(new(1, 0), new(0, 0.21f)) : default;
    public static Vector2 GetLocaleRect_AnchorMax(int id) =>
        id == MENU_CHARA_EQU_HEADER_ID ? Pick(new(0, -0.21f), new(-0.24f, 0)) : default;
    public static Vector2 GetLocaleRect_Pivot(int id) => id == MENU_CHARA_EQU_HEADER_ID ? Pick(new(0.13f, 0), new(0, 0.31f)) : default;

    static Vector2 Pick(Vector2 japanese, Vector2 english) => LocaleManager.Language == eLocaleLanguage.JP ? japanese : english;
}
