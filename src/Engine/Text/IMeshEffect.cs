namespace Engine2D;

/// <summary>
/// Changes the corners of a text each time they are made anew: six for each letter, top left, top right, bottom right, bottom right,
/// bottom left, top left. It may add letters, six corners each.
/// </summary>
public interface IMeshEffect
{
    void ModifyMesh(List<Vertex> corners);
}
