using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;

namespace Fernway.Field;

// The leader and the followers, and what scripts and vehicles do with them.
public sealed partial class CharacterManager
{
    const float PLAYER_PARTY_CALL_HIDE_DIS = 0.024f;

    MainPlayerController? m_main_ctrl;
    SubPlayerController[] m_sub_ctrls = [];

    /// <summary>The leader, then the followers.</summary>
    BaseCharacterController[] _party = [];

    /// <summary>A script has hidden the party.</summary>
    public bool PartyIsHidden { get; private set; }

    /// <summary>On this map the leader stands for the whole party.</summary>
    bool m_sub_show_cancel;

    public IReadOnlyList<SubPlayerController> Followers => m_sub_ctrls;

    /// <summary>For operations that only run on a loaded map.</summary>
    MainPlayerController Leader => m_main_ctrl!;

    /// <summary>The leader; null outside the field.</summary>
    public MainPlayerController? MainPlayer_GetCtrl() => m_main_ctrl.Live();

    /// <summary>Takes the party of a map scene, and has each member follow the one before.</summary>
    public void MainPlayer_Entry(MainPlayerController leader, IEnumerable<SubPlayerController> followers)
    {
        (m_main_ctrl, m_sub_ctrls) = (leader, [.. followers]);
        _party = [leader, .. m_sub_ctrls];
        for (var i = 0; i < m_sub_ctrls.Length; i++)
            _party[i].Follow_GetCtrl().SetFollowTarget(m_sub_ctrls[i]);
    }

    /// <summary>The object of the leader for kind 0, else that of a person; null when there is none.</summary>
    public SceneObject? GetCharacterObject(int kind, int id) => kind == 0 ? MainPlayer_GetCtrl()?.Object : NPC_GetCtrl(id)?.Object;

    /// <summary>Dresses the party as it is now. Followers of empty places stay away; a vehicle is seen in the place of all.</summary>
    public void Player_AllAnimSetting(bool overwriteSubsShow = false, bool subsShowCancel = false)
    {
        if (overwriteSubsShow)
            m_sub_show_cancel = subsShowCancel;
        if (MainPlayer_GetCtrl() == null)
            return;
        var cache = UserCacheManager.Instance;
        for (var place = 0; place < _party.Length; place++)
        {
            var sheet = place == 0 ? cache.Rider_GetXml(SaveDataManager.Instance.User_GetRiderType()) ?? cache.PartyXmls_Get(0)
                : FollowerWalks(place) ? cache.PartyXmls_Get(place) : null;
            if (sheet != null)
                _party[place].Anim_SetXml(sheet);
            _party[place].SetActiveInStory(sheet != null);
        }
    }

    /// <summary>Shows or hides the party on the stage. No follower is shown for an empty place, beside a vehicle, or on the world map.</summary>
    public void Player_AllSetActive(bool active)
    {
        for (var place = 0; place < _party.Length; place++)
            _party[place].SetActive(active && (place == 0 || FollowerWalks(place)), stageOnly: true);
    }

    /// <summary>Hides all who would be seen, until they are wanted again.</summary>
    public void Player_SetHidden(bool hidden)
    {
        if (PartyIsHidden == hidden)
            return;
        PartyIsHidden = hidden;
        foreach (var member in _party)
            member.Live()?.ShowPresence();
    }

    /// <summary>Whether a follower is shown.</summary>
    public bool Player_CheckPartyExist() => Array.Exists(m_sub_ctrls, static follower => follower.CheckActive());

    /// <summary>The party stops where it is, whatever it was about to do.</summary>
    public void Player_Stop()
    {
        SetMainPlayerMoveDirection(Vector2.Zero, dash: false);
        if (MainPlayer_GetCtrl() is not { } leader)
            return;
        leader.Move_Stop();
        leader.Tgt_Stop();
    }

    /// <summary>Puts the whole party, or only the leader, on one place, where their path begins anew.</summary>
    public void Party_SetPosition(Vector2 place, ePlayDir? facing = null, bool mainOnly = false)
    {
        Leader.Move_Stop();
        Leader.Tgt_Stop();
        foreach (var member in _party.AsSpan(0, mainOnly ? 1 : _party.Length))
        {
            member.Move_SetPosition(place);
            member.Face(facing?.GetVector() ?? Vector2.Zero);
        }
        Leader.CheckStartContain();
        foreach (var member in _party)
            member.Follow_GetCtrl().Initialize();
    }

    /// <summary>The followers stand where the leader stands.</summary>
    public void Player_PartyFollowInitialize() => Party_SetPosition(Leader.Place);

    public void Party_SetPositionToNpc(int id, bool mainOnly)
    {
        if (NPC_GetCtrl(id) is { } person)
            Party_SetPosition(person.Place, person.Anim_GetCtrl().Direction, mainOnly);
    }

    /// <summary>Only the leader moves; the followers come after it with its next step.</summary>
    public void Player_SetPosition(int x, int y)
    {
        Leader.Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(x, y));
        Leader.CheckStartContain();
    }

    /// <summary>The leader walks to a chip; with a facing, the party looks that way until it stops.</summary>
    public void MainPlayer_GotoMapIndex(int x, int y, ePlayDir? facing) => SendLeader(Util_Game.ConvertGridToMapCoordinate(x, y), facing);

    public void MainPlayer_GotoDirection(ePlayDir direction, int chips, ePlayDir? facing) =>
        SendLeader(Leader.Place + direction.GetVector() * chips * Util_Game.MAP_CHIP_SIZE_UNIT, facing);

    public bool MainPlayer_MoveWait() => Leader.Tgt_CheckEnable();
    public void MainPlayer_SetDirection(ePlayDir direction) => Leader.Face(direction.GetVector());

    public void MainPlayer_SetDirectionToNPC(int id)
    {
        if (NPC_GetCtrl(id) is { } person)
            Leader.Face(person.Place - Leader.Place);
    }

    public void MainPlayer_SetEmoXml(int sheet, int emotion) =>
        Leader.GetAnimController().Anim_SetEmoXml(UserCacheManager.Instance.EmoXml_GetXml(sheet), emotion);

    public void Player_AnimDirectionFixedRelease()
    {
        foreach (var follower in m_sub_ctrls)
            follower.AnimDirectionFixedRelease();
    }

    /// <summary>One frame in which the followers walk up to the leader, a world unit a second. True when all have arrived.</summary>
    /// <param name="evt">They stay in sight, as a script wants them; without, each is hidden on arrival, as if it got on a vehicle.</param>
    public bool Player_PartyCall(bool evt)
    {
        var (ahead, arrived) = (Leader.Place, true);
        foreach (var follower in m_sub_ctrls)
        {
            var way = ahead - follower.Place;
            var step = Math.Min(Engine.Current.Time.Delta, way.Length());
            if (!follower.CheckActive() || way.Length() - step <= PLAYER_PARTY_CALL_HIDE_DIS)
            {
                if (!evt)
                    follower.SetActive(false);
                follower.Move_SetPosition(Leader.Place);
                follower.Face(way);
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
            Player_PartyFollowInitialize();
        return arrived;
    }

    /// <summary>Party and people leave the map to a staged scene, or return to it.</summary>
    public void CharacterAllSetActive(bool active)
    {
        foreach (var member in _party)
            member.Live()?.Stage(begins: !active);
        foreach (var person in m_npc_list)
            person.Stage(begins: !active);
    }

    void SendLeader(Vector2 place, ePlayDir? facing)
    {
        Leader.Tgt_Register(place);
        if (facing is { } fixedFacing)
            foreach (var member in _party)
                member.AnimDirectionFixed(fixedFacing);
    }

    bool FollowerWalks(int place) =>
        !m_sub_show_cancel && !SaveDataManager.Instance.User_GetRiderEnable() && UserCacheManager.Instance.PartyXmls_Get(place) != null;
}
