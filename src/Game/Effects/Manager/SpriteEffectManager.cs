using Fernway.Frame;

namespace Fernway.Effects;

/// <summary>
/// All effects that play: fire and sparkles in battle, the enemies themselves, the title, what scripts put on a map. Each belongs to a
/// kind of scene, which clears its own when it ends. Operations on a single effect are those of its <see cref="EffectViewCtrl"/>.
/// </summary>
public sealed class SpriteEffectManager : ManagerSingleton<SpriteEffectManager>
{
    public const int TYPE_ALL = 0, TYPE_MAP = 1, TYPE_BATTLE = 2, TYPE_MENU = 3, TYPE_TITLE = 4, TYPE_MONSTER_ALBUM = 5,
        TYPE_EVENT_MAP = 20, TYPE_EVENT_MAP_NON_DESTROY = 21, TYPE_ENCOUNTER = 30, TYPE_REWARD = 31, TYPE_DEBUG = 99;

    /// <summary>What effects tell on their way, as the number of a cue.</summary>
    public const int USER_DATA_DAMAGE = 0, USER_DATA_SE = 1, USER_DATA_SHAKE = 2, USER_DATA_ZOOM_ON = 3, USER_DATA_ZOOM_OFF = 4,
        USER_DATA_EFFECT = 5;

    /// <summary>Only effects of this kind follow their targets.</summary>
    const int TrackingSceneKind = TYPE_MAP;

    readonly List<EffectViewCtrl> m_view_list = [];

    /// <summary>An effect has reached one of its cues, other than a sound: the manager plays those itself.</summary>
    public event Action<EffectViewCtrl, KeyframeData.Cue>? Told;

    public static string GetLoadPath(string name) => "Effects_" + name;
    public static string GetLoadPath_AtEnemy(string name) => "Effects_Enemy_" + name;

    /// <summary>The number that a cue carries as text; -1 without one.</summary>
    public static int Value(KeyframeData.Cue cue) => cue.Text == null ? -1 : int.TryParse(cue.Text, out var value) ? value : 0;

    /// <summary>Makes an effect that waits for <see cref="EffectViewCtrl.PlayWaiting"/>.</summary>
    public EffectViewCtrl Create(int type, KeyframeData data, SceneObject? parent, EffectPlay play)
    {
        var thing = SceneObject.Make(parent, "effect", o => o.Add(new SpriteAnimRoot { Data = data, FlagAnimationStopInitial = true }));
        thing.Scale = play.Scale;
        thing.WorldPosition = play.Position;
        var effect = new EffectViewCtrl(this, thing.Get<SpriteAnimRoot>()!, type, play);
        if (m_view_list.FindIndex(static x => !x.Alive) is var free and >= 0)
            m_view_list[free] = effect;
        else
            m_view_list.Add(effect);
        return effect;
    }

    /// <summary>
    /// Loads an effect by name and makes it. Nothing is made or told when the load fails or the parent has gone meanwhile.
    /// </summary>
    public void CreateEffectAtResource(Action<EffectViewCtrl> created, int type, string name, SceneObject parent, EffectPlay play) =>
        CreateWhenLoaded(created, type, GetLoadPath(name), parent, play);

    public void CreateEffectAtResourceEnemy(Action<EffectViewCtrl> created, int type, string name, SceneObject parent, EffectPlay play) =>
        CreateWhenLoaded(created, type, GetLoadPath_AtEnemy(name), parent, play);

    /// <summary>Destroys every effect of a kind, whatever it is doing.</summary>
    public void DataClear(int type)
    {
        foreach (var effect in Matching(type))
            effect.GetEffectObject().Destroy();
        m_view_list.RemoveAll(static x => !x.Alive);
    }

    public void PauseOn(int type, bool replaySkip)
    {
        foreach (var effect in Matching(type))
            effect.PauseOn(replaySkip);
    }

    public void PauseOff(int type, bool replaySkip)
    {
        foreach (var effect in Matching(type))
            effect.PauseOff(replaySkip);
    }

    /// <summary>
    /// Every following effect keeps the distance that it has now. For the end of a map load, when all stands in its place.
    /// </summary>
    public void Tracking_PositionReset()
    {
        foreach (var effect in Matching(TrackingSceneKind))
            effect.Tracking_PositionReset();
    }

    /// <summary>The live effects of a kind, to do one thing with all of them. Not for use in every frame.</summary>
    public IEnumerable<EffectViewCtrl> Matching(int type) => m_view_list.Where(effect => effect.Alive && effect.IsCheckType(type));

    internal void GetUserData(EffectViewCtrl effect, KeyframeData.Cue cue)
    {
        if (cue.Number == USER_DATA_SE)
            AudioManager.Instance.SE_Play(Value(cue));
        else
            Told?.Invoke(effect, cue);
    }

    void CreateWhenLoaded(Action<EffectViewCtrl> created, int type, string key, SceneObject parent, EffectPlay play) =>
        Engine.Current.Assets.Load<KeyframeData>(key, data =>
        {
            if (data != null && parent.Alive)
                created(Create(type, data, parent, play));
        });

    /// <summary>Runs after all steps and the camera's own, so that effects see where their targets stand in this frame.</summary>
    protected override void LateStep()
    {
        foreach (var effect in m_view_list)
            if (effect.Alive && effect.IsCheckType(TrackingSceneKind))
                effect.Follow();
    }
}
