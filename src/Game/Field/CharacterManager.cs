using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// Knows everybody who stands on the map, and moves them once a frame. The lists keep the order in which people came: whoever is
/// looked for first is found first.
/// </summary>
public sealed partial class CharacterManager : ManagerSingleton<CharacterManager>
{
    readonly List<NPCController> m_npc_list = [];
    readonly List<SubPlayerController> m_sub_ctrls = [];
    Vector2 m_player_move_vector;
    bool m_player_dash_enable;

    /// <summary>
    /// What stands on the map besides party and tiles. It outlives the scene: hidden while the party fights, it is as it was when they
    /// come back.
    /// </summary>
    public SceneObject Space { get; private set; } = null!;

    protected override void Initialize() => Space = Object.Add("On the map");

    /// <summary>Takes the people, triggers, chests and image effects of a map away at once, so that no list holds them any longer.</summary>
    public void DestroyMapObjects()
    {
        while (Space.ChildCount > 0)
            Space.Child(Space.ChildCount - 1).DestroyNow();
    }

    /// <summary>The game ends: its warps and encounter counts go too.</summary>
    public void AllDestroyRootObject()
    {
        DestroyMapObjects();
        (m_warpList, m_enc_list) = ([], []);
    }

    /// <summary>The leader, once there is one.</summary>
    public MainPlayerController? Leader { get; private set; }
    public IReadOnlyList<SubPlayerController> Followers => m_sub_ctrls;
    public IReadOnlyList<NPCController> People => m_npc_list;

    public void Player_Entry(MainPlayerController leader, IEnumerable<SubPlayerController> followers)
    {
        Leader = leader;
        m_sub_ctrls.Clear();
        m_sub_ctrls.AddRange(followers);
    }

    /// <summary>On this map the leader stands for the whole party.</summary>
    public bool m_sub_show_cancel { get; set; }

    /// <summary>Dresses the party as it is now. Followers without a member stay away; who carries them all is seen in their place.</summary>
    public void Player_AllAnimSetting()
    {
        var cache = UserCacheManager.Instance;
        Leader!.Wear(cache.Rider_GetXml(SaveDataManager.Instance.User_GetRiderType()) ?? cache.PartyXmls_Get(0));
        for (var i = 0; i < m_sub_ctrls.Count; i++)
            m_sub_ctrls[i].Wear(FollowerWalks(i) ? cache.PartyXmls_Get(i + 1) : null);
    }

    bool FollowerWalks(int index) =>
        !m_sub_show_cancel && !SaveDataManager.Instance.User_GetRiderEnable() && UserCacheManager.Instance.PartyXmls_Get(index + 1) != null;

    /// <summary>Puts the whole party, or only the leader, on one place, where their path begins anew.</summary>
    public void Party_SetPosition(Vector2 place, bool leaderOnly = false)
    {
        var leader = Leader!;
        leader.Tgt_Stop();
        leader.Move_SetPosition(place);
        if (!leaderOnly)
            foreach (var follower in m_sub_ctrls)
                follower.Move_SetPosition(place);
        leader.Move_Stop();
        leader.CheckStartContain();
        leader.Trail.Initialize();
        foreach (var follower in m_sub_ctrls)
            follower.Trail.Initialize();
    }

    /// <summary>The party stops where it is, whatever it was about to do.</summary>
    public void Player_Stop()
    {
        SetMainPlayerMoveDirection(Vector2.Zero, _isDash: false);
        if (Leader.Live() is not { } leader)
            return;
        leader.Tgt_Stop();
        leader.Move_Stop();
    }

    public void NPC_Entry(NPCController person) => m_npc_list.Add(person);
    public void NPC_Remove(NPCController person) => m_npc_list.Remove(person);
    public NPCController? NPC_Search(int id) => m_npc_list.Find(person => person.Data.m_self_id == id);

    /// <summary>Where the player wants the leader to go in this frame.</summary>
    public void SetMainPlayerMoveDirection(Vector2 _dir, bool _isDash) => (m_player_move_vector, m_player_dash_enable) = (_dir, _isDash);

    /// <summary>One frame of the field: the leader goes first, with his party, then everybody else.</summary>
    public void DoUpdate(bool _player_stop, bool _npc_stop)
    {
        if (!_player_stop && Leader.Live() is { } leader)
            leader.Move(m_player_move_vector, m_player_dash_enable || leader.OnRoute);
        if (!_npc_stop)
            for (var i = 0; i < m_npc_list.Count; i++)
                m_npc_list[i].Move_Update();
    }

    /// <summary>Whether one of the people stands in a box.</summary>
    public bool PeopleOverlap(Rect box, NPCController? except = null, bool hiddenToo = false)
    {
        foreach (var person in m_npc_list)
            if (person != except && person.Overlaps(box, hiddenToo))
                return true;
        return false;
    }

    /// <summary>The same, with party and chests.</summary>
    public bool AnybodyOverlaps(Rect box, NPCController except)
    {
        if (Leader.Live() is { } leader && box.Overlaps(leader.Reach))
            return true;
        foreach (var follower in m_sub_ctrls)
            if (follower.Alive && box.Overlaps(follower.Reach))
                return true;
        return PeopleOverlap(box, except) || Treasure_CheckCollision(box);
    }

    /// <summary>Tells the way search where people and chests stand. Nobody runs through a door on his way to something else, either.</summary>
    public void CreateObjColls(AStar _astar, (int X, int Y) goal)
    {
        _astar.ResetObjectColls();
        foreach (var person in m_npc_list)
            if (person.BlocksParty)
                Take(person.Rectangle);
        foreach (var chest in m_treasureList)
            if (chest.Blocks)
                Take(chest.Area);
        foreach (var warp in m_warpList)
            if (warp != _usedWarp && !warp.m_coll_rect.Contains(goal.X, goal.Y) && EventManager.Instance.CheckFlag(warp.m_enable_flag))
                Take(warp.m_coll_rect.ToWorld());

        void Take(Rect box) => _astar.SetObjectColl(new Vector2(box.X, box.Top), Chips(box.Width), Chips(box.Height));
        static int Chips(float length) => (int)((length - 0.1f) / 0.24f) + 1;
    }
}
