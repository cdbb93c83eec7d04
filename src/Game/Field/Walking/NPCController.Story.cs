using System.Numerics;

namespace Fernway.Field;

// What the story does with people.
public sealed partial class NPCController
{
    bool _activeTemp = true, _collidesTemp = true;

    /// <summary>A scene brought him, and he goes with it.</summary>
    public bool GoesWithScene { get; set; }

    /// <summary>Without, he walks through everything, and everybody through him.</summary>
    public bool Collides { get; set; } = true;

    /// <summary>World units a second.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Leaves the map to a scene of the story: hidden, until it calls him, and in nobody's way.</summary>
    public void SetActiveTemp()
    {
        (_activeTemp, _collidesTemp) = (_active, Collides);
        IsActive = Collides = false;
    }

    /// <summary>All is as it was before the scene.</summary>
    public void ActiveTempReverse() => (IsActive, Collides) = (_activeTemp, _collidesTemp);

    public void Move_SetPosition(Vector2 place)
    {
        Object.Position = new Vector3(place, Object.Position.Z);
        _previous = place;
    }

    /// <summary>Turns, and goes on with what he does.</summary>
    public void Anim_SetDirection(Vector2 direction)
    {
        if (!Data.m_anim_ctrl.m_action_fix)
            Graphic.SetAnimationFromDirection(direction, force: true);
    }

    /// <summary>Turns to a place. Who knows four directions prefers up and down.</summary>
    public void LookAt(Vector2 place)
    {
        var way = place - Place;
        if (Graphic.XmlType == eXmlType.Four_Dir)
            way = MathF.Abs(way.Y) >= MathF.Abs(way.X) ? new Vector2(0, way.Y) : new Vector2(way.X, 0);
        if (way != Vector2.Zero)
            Anim_SetDirection(Vector2.Normalize(way));
    }
}
