using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// A character drawn from a sprite sheet with four or eight directions. Who stands on the ground has a soft shadow there, whatever
/// his drawing does above it.
/// </summary>
public sealed partial class Chara_Xml : Chara_GraphicInterface
{
    /// <summary>Over the ground and all that lies on it.</summary>
    const int ShadowOrder = 1000;

    SpriteRenderer? m_shadow;
    Vector2 m_prev_direction;
    eFixActionType m_prev_fix_action = eFixActionType.None;

    public XmlAnim_Ctrl? Ctrl { get; private set; }
    public eXmlType XmlType { get; private set; } = eXmlType.Other;

    public override bool ViewActive
    {
        get => Ctrl?.ViewActive ?? true;
        set
        {
            if (Ctrl == null)
                return;
            Ctrl.ViewActive = value;
            CastShadow();
        }
    }

    public override float AnimationSpeed
    {
        get => Ctrl?.AnimationSpeed ?? 1;
        set { if (Ctrl != null) Ctrl.AnimationSpeed = value; }
    }

    public override eFixActionType Action => m_prev_fix_action;
    public override Renderer? Renderer => Ctrl?.Get<SheetRenderer>();

    /// <summary>Seen, and with his feet on the ground: he throws a shadow.</summary>
    public bool StandsOnGround => m_shadow is { Live: true };

    /// <summary>Takes a sheet and shows one of its animations.</summary>
    public void Initialize(XmlAnim_Data data, int number = 0, float speed = 1)
    {
        SetAnimCtrl_ToXml(data);
        SetAnimationNumber(number, reset: true);
        AnimationSpeed = speed;
        Direction = eAnimDirExtension.ConvertActionNumberToDirection(number, XmlType);
        m_prev_direction = Direction.GetVector();
        m_prev_fix_action = XmlType switch
        {
            eXmlType.Other => eFixActionType.None,
            eXmlType.Four_Dir => number > 3 ? eFixActionType.Move : eFixActionType.Idle,
            _ => number > 7 ? eFixActionType.Move : eFixActionType.Idle,
        };
    }

    public void SetAnimCtrl_ToXml(XmlAnim_Data data)
    {
        if (Ctrl == null)
        {
            Ctrl = CreateChildObject().GetOrAdd<XmlAnim_Ctrl>();
            Ctrl.Object.Add<SheetRenderer>();
        }
        Ctrl.EntryData(data);
        XmlType = data.m_user_val_1;
        CastShadow();
    }

    /// <summary>A zero direction keeps looking where he looks.</summary>
    public override void SetAnimationFromDirection(Vector2 direction, eFixActionType action, bool force = false)
    {
        if (XmlType == eXmlType.Other || !force && action == m_prev_fix_action && direction == m_prev_direction)
            return;
        if (direction == Vector2.Zero)
            SetAction(action);
        else
        {
            Direction = eAnimDirExtension.ToPlayDir(direction, four: XmlType == eXmlType.Four_Dir);
            SetAnimationNumber(eAnimDirExtension.ConvertToAnimationNumber(Direction, XmlType, action), reset: false);
        }
        (m_prev_direction, m_prev_fix_action) = (direction, action);
    }

    public override void SetAction(eFixActionType action)
    {
        if (action == m_prev_fix_action || XmlType == eXmlType.Other)
            return;
        SetAnimationNumber(eAnimDirExtension.ConvertToAnimationNumber(Direction, XmlType, action), reset: false);
        m_prev_fix_action = action;
    }

    public override void SetAnimationNumber(int number, bool reset) => Ctrl?.SetAnimationNumber(number, reset);

    public override void SetScale(float scale)
    {
        if (Ctrl != null && m_shadow != null)
            Ctrl.Object.Scale = m_shadow.Object.Scale = new Vector2(scale);
    }

    void CastShadow()
    {
        m_shadow ??= Object.Add("shadow", o => o.Position = new Vector3(0, CHILD_ADD_POS_Y, 0)).Add(new SpriteRenderer
        {
            Sprite = Engine.Current.Assets.Get<Texture>("Texture/drop_shadow") is { } picture ? new Sprite(picture) : null,
            Layer = SortingLayers.MapUnder,
            Order = ShadowOrder,
        });
        m_shadow.Enabled = Ctrl is { ViewActive: true, Data: { } data } && data.GetFrameCY(0) == 0;
    }
}
