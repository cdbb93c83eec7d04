using System.Numerics;

namespace Fernway.Field;

/// <summary>The map in a corner of the screen. It moves with the leader; a press opens the large one.</summary>
sealed class MiniMap
{
    const float Edge = 12;

    static readonly Vector2 UsualSize = new(320, 180);
    static readonly float[] SizeSettings = [0.75f, 1, 1.5f];

    readonly UiRect _frame;
    readonly CanvasGroup _group;
    readonly MapView _view;
    Vector2 _window, _leaderSeen;

    public MiniMap(UiRect panel)
    {
        _frame = panel.Box("minimap_area").Pin(1, 1).At(-24, -24).Frame("map_frame");
        var mask = _frame.Box("mask").Fill(Edge, Edge, Edge, Edge);
        _group = mask.Object.Add<CanvasGroup>();
        mask.Object.Add<ClipMask>();
        _view = new MapView(mask, iconScale: 1, names: false);
        _view.Picture.Pin(0, 1);
        Button.Add<Button>();
        Button.Add(new ButtonController { ActionType = eButtonActionType.Unique, UniqueType = eButtonUniqueType.Map_Minimap });
    }

    /// <summary>What opens the large map.</summary>
    public SceneObject Button => _view.Picture.Object;

    /// <summary>The picture of the present map.</summary>
    public MapPicture Picture { get; private set; } = null!;

    public void Show(MapPicture map)
    {
        Picture = map;
        var settings = SaveDataManager.Instance;
        _window = UsualSize * SizeSettings[settings.Sys_GetMinimapSize()];
        _frame.Size = _window + new Vector2(2 * Edge);
        _group.Alpha = settings.Sys_GetMinimapAlpha() / 100f;
        _frame.Object.Get<Image>()!.Color = Color.White.WithAlpha(Math.Min(1, 2 * _group.Alpha));
        // It fills the window, whatever the shape of the map.
        _view.Show(map, map.Size * Math.Max(_window.X / map.Width, _window.Y / map.Height));
        _leaderSeen = new Vector2(float.NaN);
        Follow();
    }

    /// <summary>The leader in the middle, unless an edge of the map is near.</summary>
    public void Follow()
    {
        if (SaveDataManager.Instance.Sys_CheckMinimapSettingChanged())
            Show(Picture);
        var place = CharacterManager.Instance.Leader!.Place;
        if (place == _leaderSeen)
            return;
        _leaderSeen = place;
        _view.MoveLeader();
        var wanted = _window / 2 * new Vector2(1, -1) - _view.LeaderAt;
        var size = _view.Picture.Size;
        _view.Picture.At(Math.Clamp(wanted.X, _window.X - size.X, 0), Math.Clamp(wanted.Y, 0, size.Y - _window.Y));
    }

    /// <summary>A chest was opened, or a place got known.</summary>
    public void ShowMarks() => _view.ShowMarks();
}
