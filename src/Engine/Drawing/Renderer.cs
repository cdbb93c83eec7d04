namespace Engine2D;

/// <summary>
/// Something that has a place in the picture and draws itself in one go: a sprite, a mesh, an effect, a canvas. Behind others lies
/// what has the lower layer, then the lower order, then the greater z, then what is older.
/// </summary>
public abstract class Renderer : Component
{
    internal bool IsListed;

    /// <summary>0 is the default layer; greater ones lie in front, negative ones behind.</summary>
    public int Layer { get; set; }
    public int Order { get; set; }

    /// <summary>Over the camera's image and measured in pixels of the picture, instead of in it and measured in world units.</summary>
    protected internal virtual bool OnScreen => false;
    protected internal virtual float Depth => Object.WorldPlace.Z;

    /// <summary>Called once a frame while live. What lies outside <see cref="Painter.View"/> need not be drawn.</summary>
    protected internal abstract void Draw(Painter painter);

    internal override void Enlist(Engine engine)
    {
        base.Enlist(engine);
        engine.Picture.Add(this);
    }
}
