namespace Fernway.Field;

// What lies over a map and goes with somebody.
public sealed partial class CharacterManager
{
    SceneObject? _effectTarget;

    /// <summary>Whom they go with: the leader, or whoever takes his place in a scene of the story.</summary>
    public SceneObject? EffectTarget
    {
        get => _effectTarget.Live() ?? Leader.Live()?.Object;
        set => _effectTarget = value;
    }
}
