using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>A picture of the whole map, with the leader, the places that are known, and the chests that are still closed.</summary>
sealed class MapView
{
    const int IconSize = 32;

    readonly UiRect _leader;
    readonly SceneObject _marks;
    readonly float _iconScale;
    readonly bool _names;
    MapPicture _map = null!;

    /// <param name="names">The places are named.</param>
    public MapView(UiRect parent, float iconScale, bool names)
    {
        (_iconScale, _names) = (iconScale, names);
        Picture = parent.Box("map_image");
        Image = Picture.Object.Add<RawImage>();
        _marks = Picture.Box("marks").Fill().Object;
        _leader = Picture.Box("leader").Sign("leader");
        _leader.AnchorMin = _leader.AnchorMax = new Vector2(0, 1);
        _leader.Object.Scale = new Vector2(iconScale);
    }

    public UiRect Picture { get; }
    public RawImage Image { get; }

    /// <summary>Where on the picture the leader is, from its upper left corner.</summary>
    public Vector2 LeaderAt => _leader.AnchoredPosition;

    public void Show(MapPicture map, Vector2 size)
    {
        _map = map;
        Image.Texture = map.Texture;
        Picture.Size = size;
        ShowMarks();
        MoveLeader();
    }

    public void MoveLeader() => _leader.AnchoredPosition = PointOf(CharacterManager.Instance.Leader!.Place);

    public void ShowMarks()
    {
        for (var i = 0; i < _marks.ChildCount; i++)
            _marks.Child(i).Destroy();
        var tables = LoadDataManager.Instance;
        foreach (var row in tables.MapIcon_GetRows(UserCacheManager.Instance.m_map_id))
        {
            var chip = Util_Game.ConvertGridToMapCoordinate(tables.m_map_icon[row, MAP_ICON_X], tables.m_map_icon[row, MAP_ICON_Y]);
            var icon = Mark(tables.m_map_icon[row, MAP_ICON_IMG], chip + new Vector2(0, Util_Game.ChipSize / 2));
            if (_names)
                Name(icon, tables.m_map_icon_name[row], new Vector2(tables.m_map_icon[row, MAP_ICON_TEXT_X], tables.m_map_icon[row, MAP_ICON_TEXT_Y]));
        }
        foreach (var chest in CharacterManager.Instance.Chests)
            if (chest.MapIcon is { } icon)
                Mark(icon, chest.Area.Center);
    }

    Vector2 PointOf(Vector2 place) => Picture.Size * _map.PointOf(place);

    UiRect Mark(int icon, Vector2 place)
    {
        var mark = _marks.Rect.Box("mark").Sized(IconSize, IconSize);
        mark.AnchorMin = mark.AnchorMax = new Vector2(0, 1);
        mark.AnchoredPosition = PointOf(place);
        mark.Object.Scale = new Vector2(_iconScale);
        if (Engine.Current.Assets.Get<Texture>("Texture/map_icons") is { } icons)
            mark.Object.Add(new RawImage { Texture = icons, Uv = new Rect(icon * IconSize / icons.Size.X, 0, IconSize / icons.Size.X, 1) });
        return mark;
    }

    void Name(UiRect icon, string name, Vector2 shift)
    {
        var plate = icon.Box("name").DarkWindow();
        plate.Object.Scale = new Vector2(1 / _iconScale);
        plate.Pin(0.5f, 1).At(shift.X, shift.Y).AnchorMin = plate.AnchorMax = new Vector2(0.5f, 0);
        var label = plate.Box("text").Fill().Text(name, Kit.TextSmall, Kit.Paper);
        plate.Sized(label.Measure(name).X + 2 * Kit.Gap, 44);
    }
}
