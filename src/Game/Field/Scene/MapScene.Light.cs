using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

// The lights of a map: taken from the light table at a load, and kept as they are over a battle.
public sealed partial class MapScene
{
    /// <summary>Daylight from now on.</summary>
    static void Light_Destroy() => PostEffectLight.Current?.Destroy();

    void Load_Light(bool comeBackBtl)
    {
        var tables = LoadDataManager.Instance;
        var rows = tables.Light_GetRows(UserCacheManager.Instance.m_map_id);
        if (rows.Length == 0)
        {
            Light_Destroy();
            return;
        }
        var light = PostEffectLight.Current;
        if (light == null || !comeBackBtl)
        {
            light ??= Engine.Current.Tree.Persistent.Add<PostEffectLight>();
            light.Light_Reset();
            var lights = tables.m_light_i;
            foreach (var row in rows)
                light.Light_Add(lights[row, LIGHT_I_ID], lights[row, LIGHT_I_POS_X], lights[row, LIGHT_I_POS_Y],
                    lights[row, LIGHT_I_RANGE] / 100f, lights[row, LIGHT_I_TRACKING]);
        }
        light.Light_TrackingTargetBind(_camera.CameraObject);
    }
}
