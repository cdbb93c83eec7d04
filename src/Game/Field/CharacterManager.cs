using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Field;

/// <summary>
/// Knows all that stands on the map, and moves it once a frame; a file for each kind. The lists keep the order of entry, and a search
/// finds the earliest.
/// </summary>
public sealed partial class CharacterManager : ManagerSingleton<CharacterManager>
{
    readonly CharacterManagerObject SelfData = new();
    Vector2 m_player_move_vector;
    bool m_player_dash_enable, m_player_front_check;

    /// <summary>
    /// The parent of all that stands on the map besides party and tiles. It outlives the scene: hidden while the party fights, it is as
    /// it was when they come back.
    /// </summary>
    public SceneObject Space { get; private set; } = null!;

    public CharacterManagerObject GetSelfData() => SelfData;

    /// <summary>Where the player wants the leader to go in this frame.</summary>
    public void SetMainPlayerMoveDirection(Vector2 direction, bool dash) =>
        (m_player_move_vector, m_player_dash_enable) = (direction, dash);

    /// <summary>The check button was pressed. It counts for one <see cref="DoUpdate"/>.</summary>
    public void MainPlayer_SetFrontCheck(bool active) => m_player_front_check = active;
    public bool GetMainPlayerFrontCheck() => m_player_front_check;

    public bool GetNowDash() => m_player_dash_enable;
    public float CalcDashMove(float speed) => m_player_dash_enable ? speed * SelfData.DashSpeedRate : speed;

    /// <summary>
    /// One frame of the field: party and people walk, and then the party may come upon something. At most one thing begins.
    /// </summary>
    public void DoUpdate(MapScene scene, bool playerStop, bool npcStop, bool encounterStop)
    {
        var rider = SaveDataManager.Instance.User_GetRiderType();
        if (!playerStop)
            MainPlayer_MoveProc();
        Leader.Emo_Update(scene, m_player_front_check);
        if (!npcStop)
            MovePeople();

        var begun = scene.Riding.m_rider_eff_enable;
        if (!begun && rider != eRider.Sora)
        {
            begun = scene.CheckMapFirstEventEnd() && (Event_MainProc() || Treasure_CheckGet());
            begun |= !npcStop && Warp_CollCheckPlayer(scene);
        }
        Effect_MainProc();
        if (!begun && !encounterStop && Encounter_CheckEncounter(rider))
            scene.Btl_StartProc(effSkip: false, effOnly: false);
        m_player_front_check = false;
    }

    /// <summary>The leader turns and goes, and takes the followers along. A route is always run.</summary>
    public void MainPlayer_MoveProc()
    {
        m_player_dash_enable |= Leader.Tgt_CheckEnable();
        Leader.UpdateDirectionUseDash(m_player_move_vector);
        Leader.Move_Update();
    }

    public void MovePeople()
    {
        for (var i = 0; i < m_npc_list.Count; i++)
            m_npc_list[i].Move_Update();
    }

    /// <summary>Shows the map's objects again, after the menu or a battle.</summary>
    public void AllCreateRootObject(bool playerInclude) => ShowRoots(true, playerInclude);

    /// <summary>Hides and freezes them while the menu or a battle has the screen.</summary>
    public void RequestAllCreateSpaceDisable(bool playerInclude) => ShowRoots(false, playerInclude);

    /// <summary>Nothing of the map is left, not even the chips counted towards the next battle: the game goes back to the title.</summary>
    public void AllDestroyRootObject()
    {
        DestroyMapObjects();
        m_enc_list = [];
    }

    /// <summary>Makes room for another map. All goes at once, so that no list holds the last map's objects for a frame.</summary>
    public void DestroyMapObjects()
    {
        EventManager.Instance.Map_Effect_Destroy(nonDestroyCancel: false);
        SpriteEffectManager.Instance.DataClear(SpriteEffectManager.TYPE_MAP);
        m_eff_list.Clear();
        Warp_Clear();
        Space.DestroyNow();
        Initialize();
    }

    /// <summary>Whether a box touches a person, or with <paramref name="playerCheck"/> a member of the party.</summary>
    /// <param name="self">The person who asks.</param>
    /// <param name="leaving">People that this box touches too do not count: the asker is walking out of them.</param>
    public bool CheckCollCharacter(Rect box, NPCController? self = null, bool playerCheck = false, Rect leaving = default)
    {
        if (playerCheck)
            foreach (var member in _party)
                if (member.Alive && box.Overlaps(member.Coll_GetRect()))
                    return true;
        foreach (var person in m_npc_list)
            if (person != self && person.Coll_CheckCollision(box) && !person.Coll_CheckCollision(leaving))
                return true;
        return false;
    }

    /// <summary>Marks people and chests in the route search, and all warps but the goal's: no route leads through a door.</summary>
    public void CreateObjColls(AStar search, (int X, int Y) goal)
    {
        search.ResetObjectColls();
        foreach (var person in m_npc_list)
            if (person.Coll_CheckPlayerEnable())
                Take(person.Coll_GetRect());
        foreach (var chest in m_treasureList)
            if (chest.Blocks)
                Take(chest.Area);
        var goalCentre = Util_Game.ConvertGridToMapCoordinate(goal.X, goal.Y) + BaseCharacterController.ToCentre;
        foreach (var warp in m_warpList)
            if (warp != _usedWarp && warp.IsOpen && !warp.m_coll_rect.Contains(goalCentre))
                Take(warp.m_coll_rect);

        // All chips on which the leader would touch the area.
        void Take(Rect area)
        {
            var box = MapBox.Within(area);
            var (left, top) = MapBox.ChipAt(new Vector2(box.X, box.Top));
            var (right, bottom) = MapBox.ChipAt(new Vector2(box.Right, box.Y));
            search.SetObjectColl(Util_Game.ConvertGridToMapCoordinate(left, top, centerCancel: true), right - left + 1, bottom - top + 1);
        }
    }

    protected override void Initialize()
    {
        Space = Object.Add("On the map");
        m_eff_root = Space.Add("Effects");
    }

    void ShowRoots(bool shown, bool playerInclude)
    {
        Space.Active = shown;
        if (playerInclude)
            foreach (var member in _party)
                member.Live()?.Object.Active = shown;
    }
}
