using System.Numerics;
using Fernway.Effects;

namespace Fernway.Field;

/// <summary>The field's camera: glides after its target, late in each frame, and never shows what lies outside the map.</summary>
public sealed class MoveCamera : BaseCamera
{
    /// <summary>The dark that rooms and caves are drawn with, for maps that are smaller than the view.</summary>
    static readonly Color Dark = new(0x1d / 255f, 0x1b / 255f, 0x2a / 255f);

    Follow m_tracking_speed;

    public SceneObject? m_tracking_target { get; private set; }
    public bool m_tracking_enable { get; set; } = true;
    public bool m_tracking_keep_inside { get; set; } = true;

    /// <summary>How long the camera takes to catch up, in seconds.</summary>
    public float m_tracking_late_time { get; set; } = 0.15f;

    public Vector2 Place
    {
        get => Object.Position.AsVector2();
        private set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    protected override int LateStepOrder => -20;

    public void SetTrackingTarget(SceneObject? target) => m_tracking_target = target;

    /// <summary>Jumps to where the camera would come to rest.</summary>
    public void SetTrackingPosition()
    {
        m_tracking_speed = default;
        if (!IsTargetTrackingVector(out var target))
            return;
        Place = target;
        KeepInsideIfAsked();
    }

    /// <summary>Stands still over a place, as near to it as the map's edge allows.</summary>
    public void LookAt(Vector2 place)
    {
        Place = place;
        KeepInsideIfAsked();
        CameraObject.Focus = Place;
    }

    /// <summary>What the camera sees, in world units.</summary>
    public Rect GetCameraRect() => CameraObject.View;

    protected override void Created()
    {
        base.Created();
        CameraObject.Background = Dark;
    }

    protected override void LateStep() => RunTracking();

    void RunTracking()
    {
        if (!IsTargetTrackingVector(out var target))
            return;
        var wanted = Place = m_tracking_speed.Step(Place, target, m_tracking_late_time, Engine.Current.Time.Delta);
        KeepInsideIfAsked();
        // At the map's edge the view stands still, and the target moves in it.
        CameraObject.Focus = new Vector2(
            Place.X == wanted.X ? target.X : Place.X, Place.Y == wanted.Y ? target.Y + Chara_GraphicInterface.CHILD_ADD_POS_Y : Place.Y);
    }

    bool IsTargetTrackingVector(out Vector2 value)
    {
        var target = m_tracking_enable ? m_tracking_target.Live() : null;
        value = target?.WorldPosition.AsVector2() ?? default;
        return target != null;
    }

    void KeepInsideIfAsked()
    {
        if (m_tracking_keep_inside && FieldTileMap.InstanceOrNull is { IsLoaded: true, Grid: var grid })
            RequestKeepInside(new Vector2(grid.Width, grid.Height) * grid.CellSize);
    }

    /// <summary>A map smaller than the view stands in its middle.</summary>
    void RequestKeepInside(Vector2 map)
    {
        var half = GetCameraRect().Size / 2;
        Place = new Vector2(
            map.X <= 2 * half.X ? map.X / 2 : Math.Min(Math.Max(Place.X, half.X), map.X - half.X),
            map.Y <= 2 * half.Y ? -map.Y / 2 : Math.Min(Math.Max(Place.Y, half.Y - map.Y), -half.Y));
    }
}
