/*
 * Lists the vehicles as buttons in a space that is hidden until the ride command opens it. The
 * constructor settles names and usability from the event flags and the kind of map, so they hold
 * for as long as the list exists. While it is open, MapMenu_Rider_InputProc takes the frame from
 * the large map, closes on the back button and asks before it reports a vehicle through _board.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The four vehicles of the large map. One that the party has not met has no name, and one that cannot be used here is dark.
/// </summary>
sealed class RiderList
{
    const int MAP_MENU_RIDER_BTN_GROUP_P = 20;

    /// <summary>
    /// The order from top to bottom. A button carries (int)rider as its number, and a press uses
    /// that number as an index here, so each entry's position must equal its enum value.
    /// </summary>
    static readonly eRider[] Riders = [eRider.Dungeon, eRider.Riku, eRider.Sora, eRider.Umi];

    readonly SceneObject _space;
    readonly ButtonController _back;
    readonly BtnConnector m_map_menu_hk_rider;
    readonly Action<eRider> _board;
    /// <summary>
    /// False, for example, in the tower, where IsUsable refuses all four. The cursor is then off
    /// and its keys are skipped, but the back button still works.
    /// </summary>
    readonly bool _anyUsable;

    /// <param name="back">The large map's own back button, which closes the list while it is open.</param>
    /// <param name="startsOn">The line under the cursor.</param>
    public RiderList(UiRect box, ButtonController back, Action<eRider> board, int startsOn)
    {
        (_space, _back, _board) = (box.Group().Object, back, board);
        var buttons = Riders.Select((rider, line) =>
        {
            var button = box.Box($"{rider}_btn".ToLowerInvariant()).Pin(0.5f, 1).At(0, -line * (Kit.ButtonHeight + Kit.Gap))
                .Sized(0, Kit.ButtonHeight).WideByLanguage(LocaleRectNames.MAP_RIDER_BTN_ID)
                .WheelButton((int)rider, MAP_MENU_RIDER_BTN_GROUP_P);
            button.Caption(MapMenu_Rider_GetBtnName(rider, IsReleased(rider)));
            button.SetUsable(IsUsable(rider));
            return button;
        }).ToArray();
        _anyUsable = Riders.Any(IsUsable);
        m_map_menu_hk_rider = box.Cursor();
        m_map_menu_hk_rider.Links.AddColumn(buttons);
        // Only a starting value; the cursor itself is set when the list is opened.
        m_map_menu_hk_rider.m_btn_init_id = startsOn;
        _space.Active = false;
    }

    public bool m_map_menu_rider_ui_enable => _space.Active;

    /// <summary>Where the player has left the cursor.</summary>
    public int Line => m_map_menu_hk_rider.GetCursorP() is >= 0 and var line ? line : m_map_menu_hk_rider.m_btn_init_id;

    public void MapMenu_Rider_SetEnable(bool enable)
    {
        _space.Active = enable;
        if (!enable)
            return;
        // Line gives the cursor's last position, so closing and reopening the list returns to the
        // same vehicle. If the cursor has none yet, it gives startsOn.
        m_map_menu_hk_rider.Initialize(Line);
        m_map_menu_hk_rider.SetCursorEnable(_anyUsable);
    }

    /// <summary>One frame; false while the list is closed.</summary>
    public bool MapMenu_Rider_InputProc()
    {
        // The false tells the large map that the frame is still free for the warp list or the
        // commands.
        if (!m_map_menu_rider_ui_enable)
            return false;
        if (_anyUsable)
            m_map_menu_hk_rider.KeyProc();
        _back.PressWithCross();
        // This runs after the keys and the cross, so presses they cause are seen here.
        UIManager.Instance.GetButtonEventAll(out var index, out var pressed, out var group);
        // Closing hides the list but keeps it, and the method still returns true, so the large map
        // does not take this back press for its own.
        if (pressed == eButtonUniqueType.Menu_Back)
            MapMenu_Rider_SetEnable(false);
        else if (group == MAP_MENU_RIDER_BTN_GROUP_P && (uint)index < Riders.Length)
            Ask(Riders[index]);
        return true;
    }

    /// <summary>
    /// The list stays open behind the question. A no changes nothing here; a yes calls _board, and
    /// the large map closes with the list.
    /// </summary>
    void Ask(eRider rider) => MapMenu.Ask(
        GetLocaleText(MAP_MENU_RIDER_USE_TEXT_ID).Replace("【モンスター】", GetName(rider)),
        MAP_MENU_RIDER_USE_YES_ID, MAP_MENU_RIDER_USE_NO_ID, () => _board(rider), startsOnNo: false);

    /// <summary>
    /// The dungeon vehicle has no flag and counts as met from the start. The test before || also
    /// keeps it out of the switch, whose last arm would take it for Umi.
    /// </summary>
    static bool IsReleased(eRider rider) => rider == eRider.Dungeon || EventManager.Instance.Flags[rider switch
    {
        eRider.Riku => ConstantName.FLAG_RIDER_RIKU,
        eRider.Sora => ConstantName.FLAG_RIDER_SORA,
        _ => ConstantName.FLAG_RIDER_UMI,
    }];

    /// <summary>
    /// Having met a vehicle is not enough. In a dungeon only the dungeon one passes; on the world
    /// map Riku and Sora do, and Umi only if Rider_CheckUmiProc agrees; on other maps none does.
    /// </summary>
    static bool IsUsable(eRider rider) => IsReleased(rider) && UserCacheManager.Instance.m_map_type switch
    {
        eMapType.Dungeon => rider == eRider.Dungeon,
        eMapType.World => rider is eRider.Riku or eRider.Sora || rider == eRider.Umi && RiderController.Rider_CheckUmiProc(true),
        _ => false,
    };

    /// <summary>
    /// The order of the arms matters: the dungeon name comes before the test for release, and that
    /// test comes before the remaining names, so an unmet vehicle does not give its name away.
    /// </summary>
    static string MapMenu_Rider_GetBtnName(eRider type, bool release) => type switch
    {
        eRider.Dungeon => GetLocaleText(MAP_RIDER_BTN_DUNGEON_ID),
        _ when !release => GetLocaleText(MAP_RIDER_NON_RELEASE_BTN_ID),
        eRider.Riku => Named(MAP_RIDER_BTN_RIKU_ID, ConstantName.CHARA_ID_RIKU),
        eRider.Sora => GetLocaleText(MAP_RIDER_BTN_SORA_ID),
        _ => Named(MAP_RIDER_BTN_UMI_ID, ConstantName.CHARA_ID_UMI),
    };

    /// <summary>
    /// For vehicles that are characters the name is put into the text in place of the marker, so
    /// the list follows the character's name in the tables.
    /// </summary>
    static string Named(int text, int character) =>
        GetLocaleText(text).Replace("【名前】", LoadDataManager.Instance.Chara_GetName(character, true));

    /// <summary>As a sentence wants it: without the place that the list adds.</summary>
    static string GetName(eRider type) => type switch
    {
        eRider.Dungeon => GetLocaleText(MAP_RIDER_NAME_DUNGEON_ID),
        eRider.Sora => GetLocaleText(MAP_RIDER_NAME_SORA_ID),
        _ => LoadDataManager.Instance.Chara_GetName(type == eRider.Riku ? ConstantName.CHARA_ID_RIKU : ConstantName.CHARA_ID_UMI, true),
    };
}
