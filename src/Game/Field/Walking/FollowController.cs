using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// Remembers the path that its owner walked and keeps the next member of the party 0.3 units behind him on it. The leader's moves the
/// first follower, his moves the second, and so on.
/// </summary>
public sealed class FollowController(BaseCharacterController owner)
{
    const int SAVE_MAX_LENGTH = 180;

    /// <summary>Shorter moves shift the newest point instead of adding one.</summary>
    const float SKIP_DISTANCE = 0.00024f;
    const float FollowDistance = 0.3f;

    readonly Vector2[] m_pos_list = new Vector2[SAVE_MAX_LENGTH];
    int _newest, _oldest;
    float m_total_dis;

    public SubPlayerController? Target { get; set; }

    /// <summary>Forgets the path; it begins anew where the follower stands.</summary>
    public void Initialize()
    {
        if (Target == null)
            return;
        _newest = _oldest = 0;
        m_pos_list[0] = Target.Place;
        m_total_dis = Vector2.Distance(owner.Place, Target.Place);
    }

    /// <summary>The owner has moved.</summary>
    public void UpdatePosition(Vector2 position, ePlayerAnimationKind kind)
    {
        if (Target == null)
            return;
        var step = Vector2.Distance(m_pos_list[_newest], position);
        if (step >= SKIP_DISTANCE)
        {
            _newest = After(_newest);
            if (_newest == _oldest)
                _oldest = After(_oldest);
        }
        m_pos_list[_newest] = position;
        m_total_dis += step;

        while (m_total_dis > FollowDistance && _oldest != _newest)
        {
            var (from, to) = (m_pos_list[_oldest], m_pos_list[After(_oldest)]);
            var length = Vector2.Distance(from, to);
            var rest = m_total_dis - length;
            if (rest > FollowDistance)
            {
                _oldest = After(_oldest);
                m_total_dis = rest;
                continue;
            }
            Target.Follow(length > 0 ? to + (from - to) * ((FollowDistance - rest) / length) : to, kind);
            return;
        }
    }

    /// <summary>Everybody behind the owner stands still. The path stays, so walking on takes it up again.</summary>
    public void StopMove() => Target?.StopFollowing();

    static int After(int slot) => (slot + 1) % SAVE_MAX_LENGTH;
}
