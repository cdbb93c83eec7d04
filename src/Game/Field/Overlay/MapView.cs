using System.Numerics;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>One icon of the small and the large map.</summary>
/// <param name="Place">In world units.</param>
/// <param name="Cell">Of the icon sheet, row by row from the top; -1 shows nothing.</param>
/// <param name="Name">Shown on the large map only, moved by <paramref name="NameShift"/> from its place below the icon.</param>
readonly record struct cMinMap(int m_id, Vector2 Place, int Cell, string Name, Vector2 NameShift);

/// <summary>The picture of a whole map with the leader and the icons on it. The small map and the large one each have their own.</summary>
sealed class MapView
{
    const int MINIMAP_ICON_SIZE = 32;
    const float NameHeight = 44;

    readonly UiRect _leader, _icons, _names;
    readonly float _iconScale;

    /// <summary>The map's size in world units.</summary>
    Vector2 m_minimap_size;

    public MapView(UiRect parent, float iconScale, bool showsNames)
    {
        _iconScale = iconScale;
        Picture = parent.Box("map_image");
        Picture.Object.Add<RawImage>();
        _icons = Picture.Box("icons").Fill();
        _names = Picture.Box("names").Fill();
        _names.Object.Active = showsNames;
        _leader = Picture.Box("leader").Sign("leader");
        _leader.Object.Scale = new Vector2(iconScale);
    }

    public UiRect Picture { get; }

    /// <summary>Where on the picture the leader is, from its upper left corner.</summary>
    public Vector2 LeaderAt => _leader.AnchoredPosition;

    public void Show(TileGrid grid, Vector2 size, IReadOnlyList<cMinMap> icons)
    {
        m_minimap_size = new Vector2(grid.Width, grid.Height) * grid.CellSize;
        Picture.Object.Get<RawImage>()!.Texture = MapPicture.Of(grid);
        Picture.Size = size;
        ShowIcons(icons);
    }

    public void PlaceLeader(Vector2 place) => Put(_leader, PointOf(place));

    public void ShowIcons(IReadOnlyList<cMinMap> icons)
    {
        foreach (var layer in (ReadOnlySpan<SceneObject>)[_icons.Object, _names.Object])
            while (layer.ChildCount > 0)
                layer.Child(layer.ChildCount - 1).DestroyNow();
        foreach (var icon in icons)
        {
            AddIcon(icon);
            if (_names.Object.Active && icon.Name != "")
                AddName(icon);
        }
    }

    /// <summary>The part of the icon sheet that holds a cell.</summary>
    public static Rect IconUv(int cell, Vector2 sheetSize)
    {
        var (columns, rows) = ((int)sheetSize.X / MINIMAP_ICON_SIZE, (int)sheetSize.Y / MINIMAP_ICON_SIZE);
        return new Rect((float)(cell % columns) / columns, 1 - (float)(cell / columns + 1) / rows, 1f / columns, 1f / rows);
    }

    Vector2 PointOf(Vector2 place) => Picture.Size * place / m_minimap_size;

    static void Put(UiRect box, Vector2 point)
    {
        box.AnchorMin = box.AnchorMax = Vector2.UnitY;
        box.AnchoredPosition = point;
    }

    void AddIcon(cMinMap icon)
    {
        var mark = _icons.Box("icon").Sized(MINIMAP_ICON_SIZE, MINIMAP_ICON_SIZE);
        Put(mark, PointOf(icon.Place));
        mark.Object.Scale = new Vector2(_iconScale);
        if (icon.Cell != -1 && Engine.Current.Assets.Get<Texture>("Texture/map_icons") is { } sheet)
            mark.Object.Add(new RawImage { Texture = sheet, Uv = IconUv(icon.Cell, sheet.Size) });
    }

    /// <summary>A name near the edge is pushed into the picture, where the frame cannot cut it.</summary>
    void AddName(cMinMap icon)
    {
        var plate = _names.Box("name").DarkWindow();
        var label = plate.Box("text").Fill().Text(icon.Name, Kit.TextSmall, Kit.Paper);
        plate.Sized(label.Measure(icon.Name).X + 2 * Kit.Gap, NameHeight);
        var below = PointOf(icon.Place) + (icon.NameShift - new Vector2(0, MINIMAP_ICON_SIZE / 2)) * _iconScale
            - new Vector2(0, NameHeight / 2);
        var room = plate.Size / 2 + new Vector2(Kit.Gap);
        var inside = Vector2.Max(room, Vector2.Min(below with { Y = -below.Y }, Picture.Size - room));
        Put(plate, inside with { Y = -inside.Y });
    }
}
