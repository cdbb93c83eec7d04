namespace Fernway.Frame;

/// <summary>The materials that several screens share. Pictures with the same material can be drawn in one batch.</summary>
public sealed class MaterialManager : ManagerSingleton<MaterialManager>
{
    public const int Picture = 0, GreyPicture = 1;

    readonly Material[] _materials = [new(Shader.Plain), new(Shader.Grey)];

    public Material GetMaterial(int id) => _materials[id];
}
