using Fernway.Frame;

namespace Fernway.Field;

/// <summary>
/// What stands lower on the map is drawn in front. Late in each frame every listed graphic gets an order from its height; what lies on
/// the ground or hangs above all heads keeps a fixed one.
/// </summary>
public sealed class CharaLayerManager : ManagerSingleton<CharaLayerManager>
{
    public enum eLayerType
    {
        Default,

        /// <summary>Above the characters.</summary>
        Overlay,

        /// <summary>Under them.</summary>
        Ground,
        None = 99,
    }

    /// <summary>Each step of priority counts as this much lower on the map.</summary>
    const float PRIORITY_ADD = 0.0024f;
    const float DEFAULT_ORDER_RANGE_MIN = -30000, DEFAULT_ORDER_RANGE_MAX = 30000;

    readonly record struct Entry(SceneObject Object, Renderer Renderer, int Priority);

    readonly List<Entry> _entries = [];

    protected override int LateStepOrder => 20;

    /// <summary>True when it will be sorted by height from now on; a fixed kind gets its layer and order once.</summary>
    public bool EntryList(SceneObject owner, Renderer renderer, eLayerType type, int order, int priority)
    {
        if (_entries.Exists(e => e.Object == owner))
            return true;
        renderer.Layer = type.GetSortingLayerID();
        if (type != eLayerType.Default)
        {
            renderer.Order = order;
            return false;
        }
        _entries.Add(new Entry(owner, renderer, priority));
        return true;
    }

    public void RemoveList(SceneObject owner) => _entries.RemoveAll(e => e.Object == owner);

    /// <summary>From -30,000 at the map's upper edge to 30,000 at the lower one.</summary>
    public static int OrderAt(float y, int priority, float mapHeight) => (int)(DEFAULT_ORDER_RANGE_MIN
        + (DEFAULT_ORDER_RANGE_MAX - DEFAULT_ORDER_RANGE_MIN) * MathF.Abs(y - priority * PRIORITY_ADD) / mapHeight);

    protected override void LateStep()
    {
        if (FieldTileMap.InstanceOrNull is not { IsLoaded: true, Grid: var grid })
            return;
        var height = grid.Height * grid.CellSize;
        foreach (var (owner, renderer, priority) in _entries)
            if (owner.Alive && renderer.Alive)
                renderer.Order = OrderAt(owner.WorldPosition.Y, priority, height);
    }
}

public static class eLayerTypeExtension
{
    public static int GetSortingLayerID(this CharaLayerManager.eLayerType type) => type switch
    {
        CharaLayerManager.eLayerType.Overlay => SortingLayers.MapOverlay,
        CharaLayerManager.eLayerType.Ground => SortingLayers.MapUnder,
        _ => SortingLayers.Default,
    };
}
