namespace Fernway.Frame;

/// <summary>The materials that several screens share: what wears the same one is drawn together.</summary>
public sealed class MaterialManager : ManagerSingleton<MaterialManager>
{
    public const int Picture = 0, GreyPicture = 1, Sheet = 2;

    readonly Material[] _materials = [new(Shader.Plain), new(Shader.Grey), new(Shader.Plain)];

    public Material GetMaterial(int id) => _materials[id];
}
