/*
 * Turns a direction and an action into an animation number, and has a sheet player on a child
 * object show it. Created builds that child and the shadow beside it, so it has to run before a
 * sheet is given. The facing, the last vector and the last action are remembered, and requests
 * that change nothing leave the animation alone. Emotions swap the sheet through the same
 * SetAnimCtrl_ToXml that Initialize uses.
 */
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Effects;

/// <summary>
/// A character drawn from a sprite sheet with four or eight directions. Unless its sheet floats, it has a soft shadow on the ground,
/// wherever the drawing is shifted to.
/// </summary>
public sealed partial class Chara_Xml : Chara_GraphicInterface
{
    /// <summary>Over the ground and all that lies on it.</summary>
    const int ShadowOrder = 1000;

    XmlAnim_Ctrl m_anim_ctrl = null!;
    SheetRenderer _renderer = null!;
    SpriteRenderer m_shadow = null!;
    /// <summary>
    /// The last vector asked for, zero included; Direction keeps the facing meanwhile.
    /// </summary>
    Vector2 m_prev_direction;
    eFixActionType m_prev_fix_action = eFixActionType.None;

    public eXmlType XmlType { get; private set; } = eXmlType.Other;
    public override bool StandsOnGround => m_shadow.Live;

    public XmlAnim_Ctrl GetCtrl() => m_anim_ctrl;
    public XmlAnim_Data? GetXmlData() => m_anim_ctrl.GetAnimData();
    public int GetPlayCount() => m_anim_ctrl.GetPlayCount();

    /// <summary>Whether somebody who waits for so many passes has to wait on.</summary>
    public bool PlaysOn(int passes) => m_anim_ctrl.GoesOn && GetPlayCount() < passes;
    public override eFixActionType GetAction() => m_prev_fix_action;
    public override Renderer GetMeshRenderer() => _renderer;
    public override bool CheckFourDirections() => XmlType == eXmlType.Four_Dir;
    public override bool IsSeenAt(Vector2 point) => m_anim_ctrl.IsSeenAt(point);
    public override (Texture? Texture, Rect Uv) GetRawImageData(int module) => m_anim_ctrl.GetRawImageData(module);

    /// <summary>Takes a sheet and shows one of its animations.</summary>
    public void Initialize(XmlAnim_Data data, int number = 0, float speed = 1)
    {
        // Must come first: it sets XmlType, which the lines below read, and restarts the player at
        // animation 0.
        SetAnimCtrl_ToXml(data);
        SetAnimationNumber(number, reset: true);
        SetAnimationSpeed(speed);
        // Number 6 on a four-way sheet gives 6 % 4 * 2 = 4, Up, and being over 3 it counts as
        // Move.
        Direction = eAnimDirExtension.ConvertActionNumberToDirection(number, XmlType);
        m_prev_direction = Direction.GetVector();
        m_prev_fix_action = XmlType switch
        {
            eXmlType.Other => eFixActionType.None,
            eXmlType.Four_Dir => number > 3 ? eFixActionType.Move : eFixActionType.Idle,
            _ => number > 7 ? eFixActionType.Move : eFixActionType.Idle,
        };
    }

    /// <summary>
    /// Leaves Direction and the remembered action as they are; the player is at animation 0
    /// afterwards, so callers choose the number next.
    /// </summary>
    public void SetAnimCtrl_ToXml(XmlAnim_Data data)
    {
        m_anim_ctrl.EntryData(data);
        XmlType = data.m_user_val_1;
        ShowShadow();
    }

    public override void SetViewActive(bool active)
    {
        m_anim_ctrl.SetViewActive(active);
        ShowShadow();
    }

    /// <summary>A zero direction keeps the facing.</summary>
    public override void SetAnimationFromDirection(Vector2 direction, eFixActionType action, bool force = false)
    {
        // Force overrides only the comparison with the last request, not the refusal of sheets of
        // type Other.
        if (XmlType == eXmlType.Other || !force && action == m_prev_fix_action && direction == m_prev_direction)
            return;
        if (direction == Vector2.Zero)
            SetAction(action);
        else
        {
            Direction = eAnimDirExtension.GetPlayDirFromDirection(direction, CheckFourDirections());
            // Vector (1, 0) is Right, 2: walking is 2 / 2 + 4 = 5 with four directions and 2 + 8 =
            // 10 with eight.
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

    /// <summary>
    /// Bypasses the remembered facing and action, so repeating the last direction and action
    /// without force does not bring their animation back.
    /// </summary>
    public override void SetAnimationNumber(int number, bool reset) => m_anim_ctrl.SetAnimationNumber(number, reset);
    public override void SetAnimationSpeed(float speed) => m_anim_ctrl.SetAnimationSpeed(speed);
    public void SetScale(float scale) => m_anim_ctrl.Object.Scale = m_shadow.Object.Scale = new Vector2(scale);

    protected override void Created()
    {
        // The player goes in before the renderer, which looks for one on its object and adds its
        // own if there is none.
        m_anim_ctrl = CreateChildObject().Add<XmlAnim_Ctrl>();
        _renderer = m_anim_ctrl.Object.Add<SheetRenderer>();
        m_shadow = Object.Add("shadow", static o => o.Position = new Vector3(0, CHILD_ADD_POS_Y, 0)).Add(new SpriteRenderer
        {
            Sprite = Engine.Current.Assets.Get<Texture>("Texture/drop_shadow") is { } picture ? new Sprite(picture) : null,
            Layer = SortingLayers.MapUnder,
            Order = ShadowOrder,
            Enabled = false,
        });
    }

    /// <summary>
    /// Frame 0 speaks for the whole sheet, whatever is playing; without a sheet the comparison with
    /// null is false and no shadow shows.
    /// </summary>
    void ShowShadow() => m_shadow.Enabled = m_anim_ctrl.IsDrawn && GetXmlData()?.GetFrameCY(0) == 0;
}
