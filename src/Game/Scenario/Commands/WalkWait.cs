using System.Numerics;

namespace Fernway.Scenario;

/// <summary>Waits until somebody has come where a script sent him, but not for ever: something may stand in his way.</summary>
sealed class WalkWait(NPCController person)
{
    const float CHARA_MOVE_CHECK_TIME = 10, CHARA_MOVE_CHECK_E_TIME = 5;

    double _since = Engine.Current.Time.Now;
    Vector2? _seenAt;

    public NPCController Person => person;

    /// <summary>Asked once a frame. After a while he is looked at, and when he has not moved a little later, he is stuck.</summary>
    public bool StillWalks()
    {
        if (!person.Alive || !person.IsMoving)
            return false;
        var waited = Engine.Current.Time.Now - _since;
        if (waited < (_seenAt == null ? CHARA_MOVE_CHECK_TIME : CHARA_MOVE_CHECK_E_TIME))
            return true;
        if (_seenAt is { } place && Util.ApproximatelyEqual(place, person.Place))
            return false;
        _seenAt = _seenAt == null ? person.Place : null;
        _since = Engine.Current.Time.Now;
        return true;
    }
}
