using System.Numerics;

namespace Fernway.Field;

/// <summary>The field's camera: glides after somebody, late in each frame, and never shows what lies outside the map.</summary>
public sealed class MoveCamera : Component
{
    /// <summary>Half the view's height at zoom 1.</summary>
    const float BaseSize = 4.8f;

    /// <summary>The dark that rooms and caves are drawn with, for maps that are smaller than the view.</summary>
    static readonly Color Dark = new(0x1d / 255f, 0x1b / 255f, 0x2a / 255f);

    Follow _follow;
    Camera _camera = null!;

    public SceneObject? TrackingTarget { get; set; }
    public bool TrackingEnabled { get; set; } = true;
    public bool KeepInside { get; set; } = true;

    /// <summary>How long it takes to catch up, in seconds.</summary>
    public float TrackingLateTime { get; set; } = 0.15f;

    /// <summary>Larger shows less.</summary>
    public float Zoom
    {
        get => BaseSize / _camera.Size;
        set => _camera.Size = BaseSize / value;
    }

    public Vector2 Place
    {
        get => Object.Position.AsVector2();
        private set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    protected override int LateStepOrder => -20;

    /// <summary>Jumps to where it would come to rest.</summary>
    public void SetTrackingPosition()
    {
        _follow = default;
        if (Target is { } target)
            Place = InsideMap(target);
    }

    /// <summary>Stands still over a place, as near to it as the map's edge allows.</summary>
    public void LookAt(Vector2 place) => _camera.Focus = Place = InsideMap(place);

    protected override void Created()
    {
        _camera = Object.GetOrAdd<Camera>();
        _camera.Background = Dark;
    }

    protected override void LateStep()
    {
        if (Target is not { } target)
            return;
        var wanted = _follow.Step(Place, target, TrackingLateTime, Engine.Current.Time.Delta);
        Place = InsideMap(wanted);
        // At the map's edge the view stands still, and the walker moves in it.
        _camera.Focus = new Vector2(
            Place.X == wanted.X ? target.X : Place.X, Place.Y == wanted.Y ? target.Y + Chara_GraphicInterface.CHILD_ADD_POS_Y : Place.Y);
    }

    Vector2? Target => TrackingEnabled ? TrackingTarget.Live()?.WorldPosition.AsVector2() : null;

    /// <summary>A map smaller than the view stands in its middle.</summary>
    Vector2 InsideMap(Vector2 place)
    {
        if (!KeepInside || FieldTileMap.InstanceOrNull is not { IsLoaded: true, Grid: var grid })
            return place;
        var half = _camera.View.Size / 2;
        var map = new Vector2(grid.Width, grid.Height) * grid.CellSize;
        return new Vector2(
            map.X <= 2 * half.X ? map.X / 2 : Math.Clamp(place.X, half.X, map.X - half.X),
            map.Y <= 2 * half.Y ? -map.Y / 2 : Math.Clamp(place.Y, half.Y - map.Y, -half.Y));
    }
}
