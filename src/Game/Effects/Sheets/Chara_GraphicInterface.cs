using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// The looks of whoever stands on the field. Controllers say where somebody turns and whether he walks; what that looks like is
/// decided here. The drawing itself sits on a child object.
/// </summary>
public abstract class Chara_GraphicInterface : Component
{
    const string CHILD_NAME = "anim";

    /// <summary>How far the drawing stands above the character's own point.</summary>
    public const float CHILD_ADD_POS_Y = 0.09f;

    public ePlayDir Direction { get; protected set; }
    public bool IsPlaying { get; set; } = true;

    public abstract bool ViewActive { get; set; }
    public abstract float AnimationSpeed { get; set; }
    public abstract eFixActionType Action { get; }
    public abstract Renderer? Renderer { get; }

    public abstract void SetAction(eFixActionType action);
    public abstract void SetAnimationFromDirection(Vector2 direction, eFixActionType action, bool force = false);
    public abstract void SetAnimationNumber(int number, bool reset);
    public abstract void SetScale(float scale);

    public void SetAnimationFromDirection(Vector2 direction, bool force = false)
    {
        if (direction != Vector2.Zero)
            SetAnimationFromDirection(direction, Action, force);
    }

    /// <summary>Moves the drawing away from where the character stands.</summary>
    public void SetChildObjectPosition(float x, float y) =>
        CreateChildObject().Position = new Vector3(x, CHILD_ADD_POS_Y + y, 0);

    protected SceneObject CreateChildObject()
    {
        if (Object.FindChild(CHILD_NAME) is { } child)
            return child;
        child = Object.Add(CHILD_NAME);
        child.Position = new Vector3(0, CHILD_ADD_POS_Y, 0);
        return child;
    }
}
