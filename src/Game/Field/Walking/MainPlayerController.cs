using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;

namespace Fernway.Field;

/// <summary>The leader, whom the player steers. This part walks; the other two find room and follow routes.</summary>
public sealed partial class MainPlayerController : BaseCharacterController
{
    /// <summary>How fast the sky vehicle flies, however long the key is held.</summary>
    const float SkySpeed = 0.8f;

    /// <summary>How far before the middle of its chip the leader holds the lamp.</summary>
    const float HandReach = 0.2f;

    bool m_move_enable, m_coll_enable = true;
    float m_move_total_distance;

    public CharacterMoveCustom m_move_ctrl { get; } = new();

    static eRider Rider => SaveDataManager.Instance.User_GetRiderType();

    /// <summary>Off, the leader walks through everything.</summary>
    public bool GetIsCollision() => m_coll_enable;
    public void SetIsCollision(bool on) => m_coll_enable = on;

    /// <summary>The point of the world that a carried light goes with.</summary>
    public Vector2 GetHand() => Place + GetAnimDirection() * HandReach + ToCentre;

    /// <summary>The first half of a frame: turns the way of the input, or of the route while there is one.</summary>
    public void UpdateDirectionUseDash(Vector2 direction)
    {
        m_move_dir = direction;
        if (Tgt_CheckEnable())
            Tgt_CheckDirection();
        UpdateDirectionAnimation(m_move_dir);
        UpdateAnimationSpeedSetWalk(m_move_enable && !Actors.GetNowDash() ? ePlayerAnimationKind.Walk : ePlayerAnimationKind.Run);
    }

    /// <summary>The second half: gathers or loses speed, goes, and takes the followers along.</summary>
    public void Move_Update()
    {
        if (m_move_dir != Vector2.Zero)
        {
            m_move_enable = true;
            m_move_ctrl.SetMoveSpeed(true);
        }
        else if (m_move_enable)
        {
            m_move_ctrl.SetMoveSpeed(false);
            if (m_move_ctrl.CheckMinSpeed())
            {
                m_move_enable = false;
                Follow_GetCtrl().StopMove();
            }
        }
        if (!m_move_enable)
            return;

        var speed = Actors.CalcDashMove(Rider == eRider.Sora ? SkySpeed : m_move_ctrl.GetMoveSpeed()) * Rider.GetSpeedRate();
        var before = Place;
        if (Tgt_CheckEnable())
            Place = Tgt_Update(speed);
        else if (m_move_dir != Vector2.Zero)
            Place = Actors.GetSelfData().IsMoveDirectionEight ? StepInEight(speed) : before + Step(Vector2.Normalize(m_move_dir), speed);
        if (m_coll_enable)
            Move_DoCollision();
        m_move_prev_pos = Place;
        if (Tgt_CheckEnable())
            WatchProgress(before);
        Follow_GetCtrl().UpdatePosition(Place, GetPlayerAnimationKind());
        m_move_total_distance += Vector2.Distance(before, Place);
    }

    /// <summary>Stops at once, with all followers.</summary>
    public void Move_Stop()
    {
        m_move_enable = false;
        m_move_dir = Vector2.Zero;
        AnimStop();
        Follow_GetCtrl().StopMove();
    }

    public override void Move_SetPosition(Vector2 position)
    {
        base.Move_SetPosition(position);
        m_move_prev_pos = position;
    }

    /// <summary>True once for each chip that the leader has walked.</summary>
    public bool CheckMoveDistanceOverOneChipSize()
    {
        if (m_move_total_distance < Util_Game.MAP_CHIP_SIZE_UNIT)
            return false;
        m_move_total_distance %= Util_Game.MAP_CHIP_SIZE_UNIT;
        return true;
    }

    ePlayerAnimationKind GetPlayerAnimationKind() => GetAnimController().GetAction() == eFixActionType.Idle ? ePlayerAnimationKind.Idle
        : Actors.GetNowDash() ? ePlayerAnimationKind.Run : ePlayerAnimationKind.Walk;

    Vector2 EightDirection => eAnimDirExtension.GetPlayDirFromDirection(m_move_dir, four: false).GetVector();

    Vector2 StepInEight(float speed)
    {
        var target = Place + Step(EightDirection, speed);
        return m_coll_enable ? Move_EightDirMoveByDestHitCheck(target, EightDirection, speed) : target;
    }

    static Vector2 Step(Vector2 direction, float speed) => direction * speed * Engine.Current.Time.Delta;
}
