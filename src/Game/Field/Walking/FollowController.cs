using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// Remembers the path that its owner walked and keeps the next member of the party 0.3 units behind on it. The leader's controller
/// moves the first follower, the first follower's the second, and so on.
/// </summary>
public sealed class FollowController
{
    const int SAVE_MAX_LENGTH = 180;

    /// <summary>Shorter moves shift the newest point instead of adding one.</summary>
    const float SKIP_DISTANCE = 0.00024f;
    const float FollowDistance = 0.3f;

    readonly Vector2[] m_pos_list = new Vector2[SAVE_MAX_LENGTH];
    SubPlayerController? m_follow_target;

    /// <summary>The slots of the ring that hold the newest point and the oldest one in use.</summary>
    int m_list_p, m_list_last_p;
    float m_total_dis;

    public void SetFollowTarget(SubPlayerController target) => m_follow_target = target;

    /// <summary>Forgets the path; it begins anew where the follower stands.</summary>
    public void Initialize()
    {
        if (m_follow_target == null)
            return;
        m_list_p = m_list_last_p = 0;
        m_pos_list[0] = m_follow_target.Place;
        // The way from there to the owner is counted with the owner's first step; counted twice, it would keep the follower too near.
        m_total_dis = 0;
    }

    /// <summary>The owner has moved.</summary>
    public void UpdatePosition(Vector2 position, ePlayerAnimationKind kind)
    {
        if (m_follow_target == null)
            return;
        var step = Vector2.Distance(m_pos_list[m_list_p], position);
        if (step >= SKIP_DISTANCE)
        {
            m_list_p = After(m_list_p);
            if (m_list_p == m_list_last_p)
                m_list_last_p = After(m_list_last_p);
        }
        m_pos_list[m_list_p] = position;
        m_total_dis += step;

        while (m_total_dis > FollowDistance && m_list_last_p != m_list_p)
        {
            var (from, to) = (m_pos_list[m_list_last_p], m_pos_list[After(m_list_last_p)]);
            var length = Vector2.Distance(from, to);
            var rest = m_total_dis - length;
            if (rest > FollowDistance)
            {
                m_list_last_p = After(m_list_last_p);
                m_total_dis = rest;
                continue;
            }
            m_follow_target.Follow_UpdatePosition(length > 0 ? to + (from - to) * ((FollowDistance - rest) / length) : to, kind);
            return;
        }
    }

    /// <summary>The members behind the owner stand still. The path stays, so walking on takes it up again.</summary>
    public void StopMove() => m_follow_target?.Follow_UpdateStop();

    static int After(int slot) => (slot + 1) % SAVE_MAX_LENGTH;
}
