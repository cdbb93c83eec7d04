/*
 * Keeps an object's local position, scale and angle, and works out its world matrix and depth from
 * them on demand. Reading WorldPlace climbs through the parents, combines their places with the
 * local one and caches the result. Whoever changes a local value must then call PlaceChanged,
 * which drops the cache here and below. Once a rectangle exists, the stored position counts from
 * its anchor point, while Position still counts from the parent.
 */
using System.Numerics;

namespace Engine2D;

/// <summary>Where something stands and how it is turned and scaled; greater z lies farther back.</summary>
public readonly record struct Place(Matrix3x2 Matrix, float Z);

public sealed partial class SceneObject
{
    Vector3 _position;
    Vector2 _scale = Vector2.One;
    float _angle;
    Place _world;
    bool _worldKnown;
    UiRect? _rect;

    /// <summary>The object's rectangle, which it gets with the first question for it.</summary>
    public UiRect Rect
    {
        get
        {
            if (_rect == null)
            {
                _rect = new UiRect(this);
                // From here on _position is read as an offset from the anchors, so a place cached
                // before may no longer hold.
                PlaceChanged();
            }
            return _rect;
        }
    }

    internal UiRect? RectOrNull => _rect;

    /// <summary>Relative to the parent, in world units, y up.</summary>
    public Vector3 Position
    {
        get => _rect == null ? _position : _position + new Vector3(_rect.AnchorPoint, 0);
        set
        {
            _position = _rect == null ? value : value - new Vector3(_rect.AnchorPoint, 0);
            PlaceChanged();
        }
    }

    /// <summary>The part of the place that is stored: for a rectangle it counts from the anchors.</summary>
    internal Vector2 PlacedAt
    {
        get => new(_position.X, _position.Y);
        set
        {
            if (PlacedAt == value)
                return;
            _position = new Vector3(value, _position.Z);
            PlaceChanged();
        }
    }

    public Vector2 Scale
    {
        get => _scale;
        set { _scale = value; PlaceChanged(); }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => _angle;
        set { _angle = value; PlaceChanged(); }
    }

    public Place WorldPlace
    {
        get
        {
            if (_worldKnown)
                return _world;
            // The parent is asked first and so becomes known before this object does; PlaceChanged
            // relies on that order.
            var above = Parent?.WorldPlace;
            _rect?.WorkOutSize();
            var local = LocalMatrix();
            // Local comes first in the product because vectors are rows here. Depths simply add
            // up, untouched by scale: 2 under a parent at 5 gives 7.
            _world = above is { } parent
                ? new Place(local * parent.Matrix, _position.Z + parent.Z)
                : new Place(local, _position.Z);
            _worldKnown = true;
            return _world;
        }
        set
        {
            var above = Parent?.WorldPlace ?? new Place(Matrix3x2.Identity, 0);
            // A parent scaled to zero has no inverse; the assignment is then dropped and nothing
            // changes.
            if (!Matrix3x2.Invert(above.Matrix, out var back))
                return;
            var local = value.Matrix * back;
            Position = new Vector3(local.Translation, value.Z - above.Z);
            _angle = MathF.Atan2(local.M12, local.M11) * (180 / MathF.PI);
            var height = new Vector2(local.M21, local.M22).Length();
            // The angle comes from the x axis alone, so mirroring goes into the y scale. A scale
            // of (-1, 1) at angle 0 comes back as (1, -1) at 180 degrees, which is the same
            // matrix.
            _scale = new Vector2(new Vector2(local.M11, local.M12).Length(), local.GetDeterminant() < 0 ? -height : height);
            PlaceChanged();
        }
    }

    public Vector3 WorldPosition
    {
        get
        {
            var place = WorldPlace;
            return new Vector3(place.Matrix.Translation, place.Z);
        }
        set
        {
            var above = Parent?.WorldPlace ?? new Place(Matrix3x2.Identity, 0);
            if (Matrix3x2.Invert(above.Matrix, out var back))
                Position = new Vector3(Vector2.Transform(new Vector2(value.X, value.Y), back), value.Z - above.Z);
        }
    }

    Matrix3x2 LocalMatrix()
    {
        var position = Position;
        if (_angle == 0)
            return new Matrix3x2(_scale.X, 0, 0, _scale.Y, position.X, position.Y);
        var (sin, cos) = MathF.SinCos(_angle * (MathF.PI / 180));
        return new Matrix3x2(cos * _scale.X, sin * _scale.X, -sin * _scale.Y, cos * _scale.Y, position.X, position.Y);
    }

    internal void PlaceChanged()
    {
        // A known place implies known places above it, so below an unknown one nothing is known.
        if (!_worldKnown)
            return;
        _worldKnown = false;
        foreach (var child in _children)
            child.PlaceChanged();
    }
}
