using System.Numerics;

namespace Fernway.Field;

/// <summary>A follower. It is not steered and tests no collision: it is carried along the path of the member before it.</summary>
public sealed class SubPlayerController : BaseCharacterController
{
    /// <summary>Goes on to a place on the path, and takes the followers behind along.</summary>
    public void Follow_UpdatePosition(Vector2 position, ePlayerAnimationKind kind)
    {
        if (position == Place)
            return;
        m_move_dir = kind == ePlayerAnimationKind.Idle ? Vector2.Zero : position - Place;
        UpdateAnimationSpeedSetWalk(kind);
        UpdateDirectionAnimation(m_move_dir);
        Place = position;
        Follow_GetCtrl().UpdatePosition(position, kind);
    }

    public void Follow_UpdateStop()
    {
        m_move_dir = Vector2.Zero;
        UpdateDirectionAnimation(Vector2.Zero);
        Follow_GetCtrl().StopMove();
    }
}
