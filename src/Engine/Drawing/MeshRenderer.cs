namespace Engine2D;

/// <summary>Shows a mesh at its object's place.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }

    /// <summary>Called before the mesh is drawn, and only when it is in view: the moment to bring it up to date.</summary>
    public event Action? BeforeDraw;

    protected internal override void Draw(Painter painter)
    {
        var place = Object.WorldPlace.Matrix;
        if (Mesh is not { } mesh || !painter.Sees(mesh.Bounds, place))
            return;
        BeforeDraw?.Invoke();
        painter.Mesh(mesh, Material, place);
    }
}
