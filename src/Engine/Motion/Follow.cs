using System.Numerics;

namespace Engine2D;

/// <summary>Comes to rest at a moving target as quickly as it can without swinging past it. It remembers how fast it moves.</summary>
public struct Follow
{
    Vector2 _velocity;

    /// <summary>One step towards the target. Most of the way is done within <paramref name="time"/>; 0 jumps.</summary>
    public Vector2 Step(Vector2 from, Vector2 target, float time, float delta)
    {
        if (time <= 0)
        {
            _velocity = Vector2.Zero;
            return target;
        }
        // A critically damped spring has this exact solution, so the way does not depend on the frame rate.
        var stiffness = 2 / time;
        var decay = MathF.Exp(-stiffness * delta);
        var distance = from - target;
        var pull = (_velocity + stiffness * distance) * delta;
        _velocity = (_velocity - stiffness * pull) * decay;
        return target + (distance + pull) * decay;
    }
}
