using System.Numerics;

namespace Fernway.Field;

/// <summary>One frame on the straight way to a point, as people and the leader on a route walk it.</summary>
static class StraightWalk
{
    /// <summary>Each axis arrives for itself and then keeps the goal's value, so the last step ends exactly on the goal.</summary>
    public static Vector2 Advance(Vector2 from, Vector2 goal, float speed)
    {
        if (from == goal)
            return goal;
        var direction = Vector2.Normalize(goal - from);
        var next = from + direction * speed * Engine.Current.Time.Delta;
        return new Vector2(Axis(next.X, goal.X, direction.X), Axis(next.Y, goal.Y, direction.Y));
    }

    static float Axis(float at, float goal, float direction) => (direction > 0 ? at >= goal : direction == 0 || at <= goal) ? goal : at;
}
