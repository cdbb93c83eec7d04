using System.Numerics;
using Fernway.Field;
using Fernway.Frame;

namespace Fernway.Scenario;

/// <summary>Watches a person for whose walk a script waits, so that the script goes on when the walk gets nowhere.</summary>
sealed class WalkWait(NPCController person)
{
    const float CHARA_MOVE_CHECK_TIME = 10, CHARA_MOVE_CHECK_E_TIME = 5;

    double m_chara_move_wait_timer = Engine.Current.Time.Now;
    Vector2? _seenAt;

    public NPCController Person => person;

    /// <summary>Asked once a frame. Every so often the person's place is noted; the same place a little later means stuck.</summary>
    public bool IsStuck()
    {
        var now = Engine.Current.Time.Now;
        if (now - m_chara_move_wait_timer < (_seenAt == null ? CHARA_MOVE_CHECK_TIME : CHARA_MOVE_CHECK_E_TIME))
            return false;
        if (_seenAt is { } place && Util.ApproximatelyEqual(place, person.Place))
            return true;
        _seenAt = _seenAt == null ? person.Place : null;
        m_chara_move_wait_timer = now;
        return false;
    }
}
