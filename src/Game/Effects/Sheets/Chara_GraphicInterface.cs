using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// The looks of a character on the field. Its controller says where it turns and whether it walks; the kinds of graphic decide what
/// that looks like. What a kind cannot show, it ignores.
/// </summary>
public abstract class Chara_GraphicInterface : Component
{
    const string CHILD_NAME = "anim";

    /// <summary>How far the drawing stands above the character's own point.</summary>
    public const float CHILD_ADD_POS_Y = 0.09f;

    public ePlayDir Direction { get; protected set; }

    /// <summary>Seen, and not floating: the character throws a shadow.</summary>
    public virtual bool StandsOnGround => false;

    public abstract void SetViewActive(bool active);
    public abstract void SetAnimationNumber(int number, bool reset);
    public abstract void SetAnimationSpeed(float speed);
    public abstract Renderer GetMeshRenderer();

    public virtual eFixActionType GetAction() => eFixActionType.Idle;
    public virtual void SetAction(eFixActionType action) { }
    public virtual void SetAnimationFromDirection(Vector2 direction, eFixActionType action, bool force = false) { }
    public virtual bool CheckFourDirections() => false;

    /// <summary>Whether the drawing, without its shadow, covers a point of the world. An effect never does: it is light.</summary>
    public virtual bool IsSeenAt(Vector2 point) => false;

    /// <summary>A module of the sheet, for a canvas to show; no texture where there is no sheet.</summary>
    public virtual (Texture? Texture, Rect Uv) GetRawImageData(int module) => default;

    /// <summary>Turns, and goes on standing or walking.</summary>
    public void SetAnimationFromDirection(Vector2 direction, bool force = false)
    {
        if (direction != Vector2.Zero)
            SetAnimationFromDirection(direction, GetAction(), force);
    }

    /// <summary>Puts the drawing away from where the character stands.</summary>
    public void SetChildObjectPosition(float x, float y) => CreateChildObject().Position = new Vector3(x, CHILD_ADD_POS_Y + y, 0);

    public void DisplaceDrawingPosition(Vector2 shift) => CreateChildObject().Position += new Vector3(shift, 0);
    public void RestoreDrawingPosition() => SetChildObjectPosition(0, 0);

    protected SceneObject CreateChildObject() =>
        Object.FindChild(CHILD_NAME) ?? Object.Add(CHILD_NAME, static child => child.Position = new Vector3(0, CHILD_ADD_POS_Y, 0));
}
