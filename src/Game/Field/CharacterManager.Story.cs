using System.Numerics;

namespace Fernway.Field;

// What the story does with the party and with all people together. A single person is told himself: see NPC_Search.
public sealed partial class CharacterManager
{
    const float PLAYER_PARTY_CALL_HIDE_DIS = 0.024f;

    readonly List<NPCController> m_npc_removed = [];

    IEnumerable<BaseCharacterController> Everyone => m_sub_ctrls.Prepend<BaseCharacterController>(Leader!);

    /// <summary>The one with an id; below 0, all.</summary>
    public IEnumerable<NPCController> NPC_Select(int id) =>
        id < 0 ? m_npc_list.ToArray() : NPC_Search(id) is { } person ? [person] : [];

    /// <summary>Everybody leaves the map to a scene of the story, or returns as he was.</summary>
    public void CharacterAllSetActive(bool _active)
    {
        foreach (var member in Everyone)
            if (_active)
                member.ActiveTempReverse();
            else
                member.SetActiveTemp();
        foreach (var person in m_npc_list)
            if (_active)
                person.ActiveTempReverse();
            else
                person.SetActiveTemp();
    }

    /// <summary>Shows or hides the party. Nobody walks for an empty place.</summary>
    public void Player_AllSetActive(bool _active)
    {
        Leader!.IsActive = _active;
        for (var i = 0; i < m_sub_ctrls.Count; i++)
            m_sub_ctrls[i].IsActive = _active && FollowerWalks(i);
    }

    /// <summary>The party, or only the leader, stands where somebody stands, and looks the same way.</summary>
    public void Party_SetPositionToNpc(int _id, bool _main_only)
    {
        if (NPC_Search(_id) is not { } person)
            return;
        Party_SetPosition(person.Place, _main_only);
        foreach (var member in _main_only ? [Leader!] : Everyone)
            member.Graphic.SetAnimationFromDirection(person.Graphic.Direction.GetVector(), eFixActionType.Idle, force: true);
    }

    /// <summary>The party keeps looking one way while it walks, until it stops.</summary>
    public void Player_AnimDirectionFixed(ePlayDir _dir)
    {
        foreach (var member in Everyone)
            member.AnimDirectionFixed(_dir);
    }

    /// <summary>One frame in which the followers walk up to the leader. True when all stand where he stands.</summary>
    public bool Player_PartyCall()
    {
        var place = Leader!.Place;
        var (ahead, arrived) = (place, true);
        foreach (var follower in m_sub_ctrls)
        {
            var way = ahead - follower.Place;
            var step = Math.Min(Engine.Current.Time.Delta, way.Length());
            if (!follower.IsActive || way.Length() - step <= PLAYER_PARTY_CALL_HIDE_DIS)
            {
                follower.Move_SetPosition(place);
                follower.StopFollowing();
            }
            else
            {
                arrived = false;
                follower.Move_SetPosition(follower.Place + Vector2.Normalize(way) * step);
                follower.UpdateDirectionAnimation(way);
            }
            ahead = follower.Place;
        }
        if (arrived)
            Party_SetPosition(place);
        return arrived;
    }

    /// <summary>Whoever came for a scene only goes with it.</summary>
    public void NPC_EventAfter()
    {
        foreach (var person in m_npc_list)
            if (person.GoesWithScene && person.Alive)
            {
                m_npc_removed.Add(person);
                person.Object.Destroy();
            }
    }

    /// <summary>Whether some of them are still there.</summary>
    public bool NPC_DeletedUntilWait()
    {
        m_npc_removed.RemoveAll(person => !m_npc_list.Contains(person));
        return m_npc_removed.Count > 0;
    }
}
