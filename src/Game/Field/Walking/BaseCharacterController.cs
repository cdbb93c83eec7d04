using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>What the party looks like while it moves.</summary>
public enum ePlayerAnimationKind { Idle, Walk, Run }

/// <summary>
/// A member of the party on the field: its place, its looks, and the follower behind it. A member stands on the middle of its chip's
/// lower edge, so the chip's centre lies half a chip above <see cref="Place"/>.
/// </summary>
public abstract class BaseCharacterController : Component
{
    /// <summary>From the place of a character to the centre of its chip.</summary>
    public static readonly Vector2 ToCentre = new(0, Util_Game.MAP_CHIP_SIZE_UNIT_HALF);

    /// <summary>The value of the settings' animation speeds at which a sheet plays as it was drawn.</summary>
    const float FullAnimSpeed = 12;

    readonly FollowController m_follow_ctrl = new();
    Chara_Xml m_anim_ctrl = null!;
    float _reachSize = Util_Game.MAP_CHIP_SIZE_UNIT;
    Presence _presence = new(inStory: true);
    bool m_self_active = true, m_is_anim_change_skip;

    /// <summary>Raises the member in front of others that stand as high on the map.</summary>
    public int m_layer_priority { get; set; }

    public Vector2 Place
    {
        get => Object.Position.AsVector2();
        protected set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    /// <summary>The way that the member wants to go; zero while it stands.</summary>
    protected Vector2 m_move_dir { get; set; }

    protected static CharacterManager Actors => CharacterManager.Instance;

    public FollowController Follow_GetCtrl() => m_follow_ctrl;
    public Chara_Xml GetAnimController() => m_anim_ctrl;
    public Vector2 GetAnimDirection() => m_anim_ctrl.Direction.GetVector();

    /// <summary>Shown, and in the way of people.</summary>
    public bool CheckActive() => m_self_active;

    /// <summary>A staged scene decides whether the member is seen.</summary>
    public bool IsOnStage => _presence.IsOnStage;

    /// <summary>Shows or hides the member.</summary>
    /// <param name="stageOnly">For the staged scene that runs, and no longer.</param>
    public void SetActive(bool active, bool stageOnly = false)
    {
        _presence.Set(active, stageOnly);
        ShowPresence();
    }

    /// <summary>Shows or hides the member at once, or at the end of the staged scene that runs.</summary>
    public void SetActiveInStory(bool active)
    {
        _presence.InStory = active;
        ShowPresence();
    }

    /// <summary>The member leaves the map to a staged scene, or returns to it.</summary>
    public void Stage(bool begins)
    {
        _presence.Stage(begins);
        ShowPresence();
    }

    /// <summary>While a script hides the party, no member is seen but those whom a scene puts up.</summary>
    public void ShowPresence()
    {
        m_self_active = _presence.Now && (_presence.IsOnStage || !Actors.PartyIsHidden);
        m_anim_ctrl.SetViewActive(m_self_active);
    }

    /// <summary>Another sheet from now on, with the facing of the old one. It ends an emotion.</summary>
    public void Anim_SetXml(XmlAnim_Data sheet)
    {
        m_anim_ctrl.Anim_RevertPrevXml();
        if (sheet == m_anim_ctrl.GetXmlData())
            return;
        m_anim_ctrl.SetAnimCtrl_ToXml(sheet);
        m_anim_ctrl.SetAnimationFromDirection(GetAnimDirection(), force: true);
    }

    /// <summary>The rectangle in which triggers, people and chests find the member.</summary>
    public Rect Coll_GetRect() => m_self_active ? Rect.Around(Place + ToCentre, new Vector2(_reachSize)) : NPCController.Nowhere;
    public void Coll_SetRectRate(float rate) => _reachSize = Util_Game.MAP_CHIP_SIZE_UNIT * rate;

    public virtual void Move_SetPosition(Vector2 position) => Place = position;

    /// <summary>Turns and stands; a zero direction keeps the facing.</summary>
    public void Face(Vector2 direction) => m_anim_ctrl.SetAnimationFromDirection(direction, eFixActionType.Idle, force: true);

    /// <summary>Walks looking one way until released.</summary>
    public void AnimDirectionFixed(ePlayDir direction)
    {
        m_anim_ctrl.SetAnimationFromDirection(direction.GetVector(), eFixActionType.Move);
        m_is_anim_change_skip = true;
    }

    public void AnimDirectionFixedRelease() => m_is_anim_change_skip = false;

    /// <summary>Turns the graphic, and shows it walking when the direction is not zero.</summary>
    public void UpdateDirectionAnimation(Vector2 direction)
    {
        if (!m_is_anim_change_skip)
            m_anim_ctrl.SetAnimationFromDirection(direction, direction == Vector2.Zero ? eFixActionType.Idle : eFixActionType.Move);
    }

    protected void AnimStop()
    {
        if (m_is_anim_change_skip)
            Actors.Player_AnimDirectionFixedRelease();
        AnimDirectionFixedRelease();
        UpdateDirectionAnimation(m_move_dir);
    }

    protected void UpdateAnimationSpeedSetWalk(ePlayerAnimationKind kind)
    {
        var settings = Actors.GetSelfData();
        if (kind != ePlayerAnimationKind.Idle)
            m_anim_ctrl.SetAnimationSpeed(
                (kind == ePlayerAnimationKind.Run ? settings.DashAnimSpeed : settings.NormalAnimSpeed) / FullAnimSpeed);
    }

    protected override void Created() => m_anim_ctrl = Object.GetOrAdd<Chara_Xml>();

    protected override void Started() => CharaLayerManager.Instance.EntryList(
        Object, m_anim_ctrl.GetMeshRenderer(), CharaLayerManager.eLayerType.Default, 0, m_layer_priority);

    protected override void Destroyed() => CharaLayerManager.InstanceOrNull?.RemoveList(Object);
}
