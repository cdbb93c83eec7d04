namespace Fernway.Effects;

/// <summary>Hands out the materials of the game's own shaders. Whoever uses the same shader shares one material.</summary>
public sealed class ShaderBinderManager : ManagerSingleton<ShaderBinderManager>
{
    readonly Material?[] _materials = new Material?[GameShaders.All.Count];

    /// <summary>Null for a number without a shader.</summary>
    public Material? GetMaterial(ShaderBinderID id) =>
        (uint)id < (uint)_materials.Length ? _materials[(int)id] ??= new Material(GameShaders.All[(int)id]) : null;
}
