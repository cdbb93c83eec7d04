namespace Fernway.Effects;

/// <summary>
/// All effects that play, by handle: fire and sparkles in battle, the enemies themselves, whatever scripts put on a map. Each belongs
/// to a kind of scene, which clears its own when it ends. A handle whose effect is gone finds nothing, until a new one takes it.
/// </summary>
public sealed class SpriteEffectManager : ManagerSingleton<SpriteEffectManager>
{
    public const int TYPE_ALL = 0, TYPE_MAP = 1, TYPE_BATTLE = 2, TYPE_MENU = 3, TYPE_TITLE = 4, TYPE_MONSTER_ALBUM = 5,
        TYPE_EVENT_MAP = 20, TYPE_EVENT_MAP_NON_DESTROY = 21, TYPE_ENCOUNTER = 30, TYPE_REWARD = 31, TYPE_DEBUG = 99;

    /// <summary>What effects tell on their way, as the number of a cue.</summary>
    public const int USER_DATA_DAMAGE = 0, USER_DATA_SE = 1, USER_DATA_SHAKE = 2, USER_DATA_ZOOM_ON = 3, USER_DATA_ZOOM_OFF = 4,
        USER_DATA_EFFECT = 5;

    readonly List<EffectViewCtrl?> _effects = [];

    /// <summary>An effect has reached one of its cues. Its sounds are played already.</summary>
    public event Action<EffectViewCtrl, KeyframeData.Cue>? Told;

    /// <summary>The effect of a handle; null when it is gone, or belongs to another kind of scene.</summary>
    public EffectViewCtrl? this[int handle, int type] =>
        (uint)handle < _effects.Count && _effects[handle] is { Alive: true } effect && Matches(type, effect.m_type) ? effect : null;

    /// <summary>Makes an effect that waits for its start. Who cannot keep it, as scripts, keeps its handle.</summary>
    public EffectViewCtrl Create(int type, KeyframeData data, SceneObject? parent, EffectPlay play)
    {
        var thing = SceneObject.Make(parent, "effect", made => made.Add(new KeyframePlayer { Data = data, PlaysAtStart = false }));
        thing.Scale = play.Scale;
        thing.WorldPosition = play.Position;

        var free = _effects.FindIndex(static x => x is not { Alive: true });
        if (free < 0)
        {
            free = _effects.Count;
            _effects.Add(null);
        }
        return _effects[free] = new EffectViewCtrl(thing.Get<KeyframePlayer>()!, free, type, play) { Told = Tell };
    }

    /// <summary>Destroys every effect of a kind. The map's kind takes along what scripts have put there.</summary>
    public void DataClear(int type)
    {
        for (var i = 0; i < _effects.Count; i++)
            if (_effects[i] is { } effect && Matches(type, effect.m_type))
            {
                if (effect.Alive)
                    effect.Object.Destroy();
                _effects[i] = null;
            }
        if (_effects.TrueForAll(static x => x == null))
            _effects.Clear();
    }

    /// <summary>Does something with every effect of a kind.</summary>
    public void ForAll(int type, Action<EffectViewCtrl> what)
    {
        for (var i = 0; i < _effects.Count; i++)
            if (this[i, type] is { } effect)
                what(effect);
    }

    /// <summary>After everybody has moved: effects follow whom they belong to.</summary>
    protected override void LateStep()
    {
        foreach (var effect in _effects)
            effect?.Follow();
    }

    static bool Matches(int asked, int type) =>
        asked == type || asked == TYPE_ALL || type == TYPE_ALL
        || asked == TYPE_MAP && type is (TYPE_EVENT_MAP or TYPE_EVENT_MAP_NON_DESTROY);

    void Tell(EffectViewCtrl effect, KeyframeData.Cue cue)
    {
        if (cue.Number == USER_DATA_SE)
            AudioManager.Instance.SE_Play(Value(cue));
        else
            Told?.Invoke(effect, cue);
    }

    /// <summary>The number that a cue carries as text; -1 without one.</summary>
    public static int Value(KeyframeData.Cue cue) => cue.Text == null ? -1 : int.TryParse(cue.Text, out var value) ? value : 0;
}
