using System.Numerics;

namespace Fernway.Field;

/// <summary>The leader: the one whom the player steers. This part walks; the others find room and follow routes.</summary>
public sealed partial class MainPlayerController : BaseCharacterController
{
    /// <summary>How fast the sky vehicle flies, however long the key is held.</summary>
    const float SkySpeed = 0.8f;

    bool _moving;
    float m_move_total_distance;

    public CharacterMoveCustom Speed { get; } = new();

    /// <summary>What he rides; it changes how fast he is and what stops him.</summary>
    public eRider Rider { get; set; } = eRider.None;

    public float DashSpeedRate { get; set; } = 2;

    /// <summary>He keeps to the eight directions in which he can look.</summary>
    public bool IsMoveDirectionEight { get; set; } = true;

    /// <summary>Without, he walks through everything.</summary>
    public bool Collides { get; set; } = true;

    /// <summary>Where he holds his lamp.</summary>
    public Vector2 Hand => Place + Graphic.Direction.GetVector() * 0.2f + new Vector2(0, 0.12f);

    /// <summary>One frame of walking: turns, goes, and takes the party along.</summary>
    public void Move(Vector2 direction, bool dash)
    {
        MoveDirection = OnRoute ? DirectionToRoutePoint() : direction;
        UpdateDirectionAnimation(MoveDirection);
        SetWalkSpeed(_moving && !dash ? ePlayerAnimationKind.Walk : ePlayerAnimationKind.Run);
        Go(dash);
    }

    /// <summary>Stops at once, with all who follow.</summary>
    public void Move_Stop()
    {
        _moving = false;
        MoveDirection = Vector2.Zero;
        AnimStop();
        Trail.StopMove();
    }

    public override void Move_SetPosition(Vector2 position)
    {
        base.Move_SetPosition(position);
        m_move_prev_pos = position;
    }

    /// <summary>True once for each chip that he has walked.</summary>
    public bool CheckMoveDistanceOverOneChipSize()
    {
        if (m_move_total_distance < Util_Game.ChipSize)
            return false;
        m_move_total_distance %= Util_Game.ChipSize;
        return true;
    }

    void Go(bool dash)
    {
        if (MoveDirection != Vector2.Zero)
        {
            _moving = true;
            Speed.SetMoveSpeed(true);
        }
        else if (_moving)
        {
            Speed.SetMoveSpeed(false);
            if (Speed.AtMinSpeed)
            {
                _moving = false;
                Trail.StopMove();
            }
        }
        if (!_moving)
            return;

        var speed = (Rider == eRider.Sora ? SkySpeed : Speed.MoveSpeed) * (dash ? DashSpeedRate : 1) * Rider.GetSpeedRate();
        var before = Place;
        if (OnRoute)
            Place = NextOnRoute(speed);
        else if (MoveDirection != Vector2.Zero)
            Place = IsMoveDirectionEight ? StepInEight(speed) : before + Step(Vector2.Normalize(MoveDirection), speed);
        if (Collides)
            SlideAlong();
        if (OnRoute)
            WatchProgress(before);
        Trail.UpdatePosition(Place, Graphic.Action == eFixActionType.Idle ? ePlayerAnimationKind.Idle
            : dash ? ePlayerAnimationKind.Run : ePlayerAnimationKind.Walk);
        m_move_total_distance += Vector2.Distance(before, Place);
    }

    Vector2 StepInEight(float speed)
    {
        var direction = eAnimDirExtension.ToPlayDir(MoveDirection, four: false).GetVector();
        var target = Place + Step(direction, speed);
        return Collides ? AroundCorners(target, direction, speed) : target;
    }

    static Vector2 Step(Vector2 direction, float speed) => direction * speed * Engine.Current.Time.Delta;

    void AnimStop()
    {
        AnimDirectionFixedRelease();
        UpdateDirectionAnimation(MoveDirection);
    }
}
