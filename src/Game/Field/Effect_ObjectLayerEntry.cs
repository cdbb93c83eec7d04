using Fernway.Effects;

namespace Fernway.Field;

/// <summary>Keeps an effect in the depth sorting of the map for as long as the effect lives.</summary>
public sealed class Effect_ObjectLayerEntry : Component
{
    bool m_entryed;

    public void EntryList(CharaLayerManager.eLayerType layer, int order, int priority, Renderer renderer) =>
        m_entryed = m_entryed || CharaLayerManager.Instance.EntryList(Object, renderer, layer, order, priority);

    protected override void Destroyed()
    {
        if (m_entryed)
            CharaLayerManager.InstanceOrNull?.RemoveList(Object);
    }
}

/// <summary>The effect operation that needs the field, which the effects' own room may not know.</summary>
public static class EffectLayers
{
    /// <summary>From now on the effect is drawn in front of or behind the characters by its height on the map.</summary>
    public static void EntryLayerManager(this EffectViewCtrl effect) => effect.GetEffectObject().GetOrAdd<Effect_ObjectLayerEntry>()
        .EntryList(CharaLayerManager.eLayerType.Default, 0, 0, effect.GetMeshRenderer());
}
