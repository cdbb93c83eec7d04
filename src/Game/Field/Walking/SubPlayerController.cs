using System.Numerics;

namespace Fernway.Field;

/// <summary>A follower. Nobody steers him: he is carried along the path of the one before him, through whatever that one passed.</summary>
public sealed class SubPlayerController : BaseCharacterController
{
    /// <summary>Goes on to a place on the path, and takes those behind him along.</summary>
    public void Follow(Vector2 position, ePlayerAnimationKind kind)
    {
        if (position == Place)
            return;
        MoveDirection = kind == ePlayerAnimationKind.Idle ? Vector2.Zero : position - Place;
        SetWalkSpeed(kind);
        UpdateDirectionAnimation(MoveDirection);
        Place = position;
        Trail.UpdatePosition(position, kind);
    }

    public void StopFollowing()
    {
        MoveDirection = Vector2.Zero;
        UpdateDirectionAnimation(Vector2.Zero);
        Trail.StopMove();
    }
}
