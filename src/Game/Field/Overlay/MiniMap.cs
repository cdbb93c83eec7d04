using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>
/// The map in a corner of the screen, and the list of the map's icons. It scrolls with the leader; a press opens the large map.
/// </summary>
sealed class MiniMap
{
    /// <summary>The first icon ids of chests. The places of the icon table have their rows as ids.</summary>
    public const int MINIMAP_ID_TREASURE_DEF = 1000, MINIMAP_ID_TREASURE_ROGUE = 5000;

    const float MINIMAP_DEF_SIZE_W = 320, MINIMAP_DEF_SIZE_H = 180, MINIMAP_SMALL_RATE = 0.75f, MINIMAP_BIG_RATE = 1.5f;
    const float MINIMAP_FRAME_ADD_W = 13.8f, MINIMAP_FRAME_ADD_H = 13.8f;

    readonly List<cMinMap> m_minimap_list = [];
    readonly UiRect _area, _mask;
    readonly Image _frame;
    readonly CanvasGroup _group;
    readonly MapView _view;
    Vector2 m_minimap_player_prev_pos;

    public MiniMap(UiRect panel)
    {
        _area = panel.Box("minimap_area").Pin(1, 1).At(-24, -24);
        _mask = _area.Box("mask");
        _group = _mask.Object.Add<CanvasGroup>();
        _mask.Object.Add<ClipMask>();
        _view = new MapView(_mask, iconScale: 1, showsNames: false);
        _view.Picture.Pin(0, 1);
        _frame = _area.Box("frame").Fill().Frame("map_frame").Object.Get<Image>()!;
        Button.Add<Button>();
        Button.Add(new ButtonController { ActionType = eButtonActionType.Unique, UniqueType = eButtonUniqueType.Map_Minimap });
    }

    /// <summary>The picture, which is also the button that opens the large map.</summary>
    public SceneObject Button => _view.Picture.Object;

    public IReadOnlyList<cMinMap> Icons => m_minimap_list;

    /// <summary>
    /// Shows the map that was just loaded, with the places that are known now. One that gets known later waits for the next load.
    /// </summary>
    public void Minimap_Initialize()
    {
        m_minimap_list.Clear();
        Minimap_SetSystemSetting();
        MapIcon_Create(UserCacheManager.Instance.m_map_id);
    }

    void MapIcon_Create(int mapId)
    {
        var tables = LoadDataManager.Instance;
        var icons = tables.m_map_icon;
        foreach (var row in tables.MapIcon_GetRows(mapId))
        {
            var centre = new Vector2(icons[row, MAP_ICON_X] + 0.5f, -icons[row, MAP_ICON_Y] - 0.5f) * Util_Game.MAP_CHIP_SIZE_UNIT;
            Minimap_OtherIconCreate(row, centre, icons[row, MAP_ICON_IMG], tables.m_map_icon_name[row],
                icons[row, MAP_ICON_TEXT_X], icons[row, MAP_ICON_TEXT_Y]);
        }
    }

    public void Minimap_CheckSystemSettingChanged()
    {
        if (SaveDataManager.Instance.Sys_CheckMinimapSettingChanged())
            Minimap_SetSystemSetting();
    }

    /// <summary>Keeps the leader's icon in the middle, as far as the edges of the map allow.</summary>
    /// <param name="initialize">Also when the leader has not moved.</param>
    public void Minimap_SetPlayerPosition(bool initialize)
    {
        var place = CharacterManager.Instance.MainPlayer_GetCtrl()!.Place;
        if (!initialize && place == m_minimap_player_prev_pos)
            return;
        m_minimap_player_prev_pos = place;
        _view.PlaceLeader(place);
        var wanted = _mask.Size / 2 * new Vector2(1, -1) - _view.LeaderAt;
        // Not Math.Clamp: rounding can leave the picture a hair smaller than its window.
        var spare = _view.Picture.Size - _mask.Size;
        _view.Picture.At(Math.Max(Math.Min(wanted.X, 0), -spare.X), Math.Min(Math.Max(wanted.Y, 0), spare.Y));
    }

    /// <summary>Adds an icon, unless its id has one.</summary>
    public void Minimap_OtherIconCreate(int id, Vector2 pos, int iconType, string name = "", int nameX = 0, int nameY = 0)
    {
        if (Minimap_OtherIconSearchP(id) != -1)
            return;
        m_minimap_list.Add(new cMinMap(id, pos, iconType, name, new Vector2(nameX, nameY)));
        _view.ShowIcons(m_minimap_list);
    }

    public void Minimap_OtherIconDestroy(int id)
    {
        if (Minimap_OtherIconSearchP(id) is not (>= 0 and var index))
            return;
        m_minimap_list.RemoveAt(index);
        _view.ShowIcons(m_minimap_list);
    }

    int Minimap_OtherIconSearchP(int id) => m_minimap_list.FindIndex(icon => icon.m_id == id);

    static float Minimap_GetTargetSize() =>
        SaveDataManager.Instance.Sys_GetMinimapSize() switch { 0 => MINIMAP_SMALL_RATE, 2 => MINIMAP_BIG_RATE, _ => 1 };

    void Minimap_SetSystemSetting()
    {
        var window = _mask.Size = new Vector2(MINIMAP_DEF_SIZE_W, MINIMAP_DEF_SIZE_H) * Minimap_GetTargetSize();
        _area.Size = window + new Vector2(MINIMAP_FRAME_ADD_W, MINIMAP_FRAME_ADD_H);
        _group.Alpha = Math.Clamp(SaveDataManager.Instance.Sys_GetMinimapAlpha() / 100f, 0, 1);
        _frame.Color = Color.White.WithAlpha(Math.Min(1, 2 * _group.Alpha));

        // The picture covers the window, whatever the shape of the map.
        var grid = FieldTileMap.Instance.Grid;
        var chips = new Vector2(grid.Width, grid.Height);
        _view.Show(grid, chips * Math.Max(window.X / chips.X, window.Y / chips.Y), m_minimap_list);
        Minimap_SetPlayerPosition(initialize: true);
    }
}
