using System.Collections;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Effects;

/// <summary>Hands out the materials of the game's own shaders. All users of one shader share one material.</summary>
public sealed class ShaderBinderManager : ManagerSingleton<ShaderBinderManager>
{
    /// <summary>The blur is still in use by the battle transition when the next map loads.</summary>
    static readonly ShaderBinderID[] SKIP_IDS = [ShaderBinderID.NoiseBlur_Vertical];

    readonly Material?[] m_mat_list = new Material?[GameShaders.All.Count];

    /// <summary>Null for a number without a shader.</summary>
    public Material? GetMaterial(ShaderBinderID id) =>
        (uint)id < (uint)m_mat_list.Length ? m_mat_list[(int)id] ??= new Material(GameShaders.All[(int)id]) : null;

    /// <summary>A shader is compiled when it is first drawn with: by this routine, one a frame, and not in the middle of a fade.</summary>
    public static IEnumerator AllShaderWarmUp_Async()
    {
        var canvas = Kit.Screen(null, "Shaders", 0, static _ => { });
        // One pixel could be rounded away.
        var dot = canvas.Box("dot").Sized(2, 2).Object.Add<Image>();
        foreach (var shader in (Shader[])[Shader.Grey, Shader.Wipe, .. GameShaders.All])
        {
            dot.Material = new Material(shader);
            yield return null;
        }
        canvas.Object.Destroy();
    }

    /// <summary>The next request gets a fresh material, without the properties that the last map has set.</summary>
    public void AllMaterialDestroy(bool keepSkipped)
    {
        for (var i = 0; i < m_mat_list.Length; i++)
            if (!keepSkipped || !SKIP_IDS.Contains((ShaderBinderID)i))
                m_mat_list[i] = null;
    }
}
