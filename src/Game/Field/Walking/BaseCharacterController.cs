using System.Numerics;

namespace Fernway.Field;

/// <summary>What the party looks like while it moves.</summary>
public enum ePlayerAnimationKind { Idle, Walk, Run }

/// <summary>
/// A member of the party on the field: where he stands, how he looks, who walks behind him. He stands on the middle of his chip's lower
/// edge, so the chip's centre lies half a chip above his place.
/// </summary>
public abstract class BaseCharacterController : Component
{
    bool _active = true;
    bool? _activeAfterScene;
    bool _facingFixed;

    protected BaseCharacterController() => Trail = new FollowController(this);

    public FollowController Trail { get; }

    /// <summary>Raises him in front of others who stand as high on the map.</summary>
    public int LayerPriority { get; set; }

    /// <summary>Size of the rectangle in which events, people and chests find him, in world units.</summary>
    public float ReachSize { get; set; } = Util_Game.ChipSize;

    public Chara_Xml Graphic { get; private set; } = null!;

    /// <summary>Where he wants to go; zero while he stands.</summary>
    protected Vector2 MoveDirection { get; set; }

    public Vector2 Place
    {
        get => Object.Position.AsVector2();
        protected set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    /// <summary>Shown, and in the way of others.</summary>
    public bool IsActive
    {
        get => _active;
        set
        {
            _active = value;
            Graphic.ViewActive = value;
        }
    }

    /// <summary>Leaves the map to a scene of the story, and takes his place again after it.</summary>
    public void SetActiveTemp()
    {
        _activeAfterScene = _active;
        IsActive = false;
    }

    public void ActiveTempReverse()
    {
        IsActive = _activeAfterScene ?? _active;
        _activeAfterScene = null;
    }

    /// <summary>Looks like somebody else from now on; null hides him.</summary>
    public void Wear(XmlAnim_Data? sheet)
    {
        if (sheet != null && sheet != Graphic.Ctrl?.Data)
        {
            Graphic.SetAnimCtrl_ToXml(sheet);
            Graphic.SetAnimationFromDirection(Graphic.Direction.GetVector(), Graphic.Action, force: true);
        }
        if (_activeAfterScene != null)
            _activeAfterScene = sheet != null;
        else
            IsActive = sheet != null;
    }

    public Rect ReachAt(Vector2 place) => _active ? Rect.Around(place + new Vector2(0, 0.12f), new Vector2(ReachSize)) : NPCController.Nowhere;
    public Rect Reach => ReachAt(Place);

    /// <summary>Puts him somewhere at once.</summary>
    public virtual void Move_SetPosition(Vector2 position) => Place = position;

    /// <summary>Turns to a point and stands.</summary>
    public void LookAt(Vector2 point)
    {
        if (point != Place)
            Graphic.SetAnimationFromDirection(Vector2.Normalize(point - Place), eFixActionType.Idle);
    }

    /// <summary>Looks one way, whatever he does, until released.</summary>
    public void AnimDirectionFixed(ePlayDir direction)
    {
        Graphic.SetAnimationFromDirection(direction.GetVector(), Graphic.Action);
        _facingFixed = true;
    }

    public void AnimDirectionFixedRelease() => _facingFixed = false;

    /// <summary>Turns him, and shows him walking when the direction is not zero.</summary>
    public void UpdateDirectionAnimation(Vector2 direction)
    {
        if (Graphic.IsPlaying && !_facingFixed)
            Graphic.SetAnimationFromDirection(direction, direction == Vector2.Zero ? eFixActionType.Idle : eFixActionType.Move);
    }

    protected void SetWalkSpeed(ePlayerAnimationKind kind)
    {
        if (kind != ePlayerAnimationKind.Idle)
            Graphic.AnimationSpeed = kind == ePlayerAnimationKind.Run ? 1 : 0.5f;
    }

    protected override void Created() => Graphic = Object.GetOrAdd<Chara_Xml>();

    protected override void Started() =>
        CharaLayerManager.Instance.EntryList(Object, Graphic.Renderer!, CharaLayerManager.eLayerType.Default, 0, LayerPriority);

    protected override void Destroyed() => CharaLayerManager.InstanceOrNull?.RemoveList(Object);
}
