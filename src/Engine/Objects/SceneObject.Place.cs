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

    /// <summary>Relative to the parent, in world units, y up.</summary>
    public Vector3 Position
    {
        get => _position;
        set { _position = value; PlaceChanged(); }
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
            var local = LocalMatrix();
            _world = Parent is { } parent && parent.WorldPlace is var above
                ? new Place(local * above.Matrix, _position.Z + above.Z)
                : new Place(local, _position.Z);
            _worldKnown = true;
            return _world;
        }
        set
        {
            var above = Parent?.WorldPlace ?? new Place(Matrix3x2.Identity, 0);
            if (!Matrix3x2.Invert(above.Matrix, out var back))
                return;
            var local = value.Matrix * back;
            _position = new Vector3(local.Translation, value.Z - above.Z);
            _angle = MathF.Atan2(local.M12, local.M11) * (180 / MathF.PI);
            var height = new Vector2(local.M21, local.M22).Length();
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
        if (_angle == 0)
            return new Matrix3x2(_scale.X, 0, 0, _scale.Y, _position.X, _position.Y);
        var (sin, cos) = MathF.SinCos(_angle * (MathF.PI / 180));
        return new Matrix3x2(cos * _scale.X, sin * _scale.X, -sin * _scale.Y, cos * _scale.Y, _position.X, _position.Y);
    }

    void PlaceChanged()
    {
        // A known place implies known places above it, so below an unknown one nothing is known.
        if (!_worldKnown)
            return;
        _worldKnown = false;
        foreach (var child in _children)
            child.PlaceChanged();
    }
}
