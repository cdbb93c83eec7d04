namespace Fernway.Frame;

/// <summary>Base of the managers: there is one of each, everybody reaches it through <see cref="Instance"/>, a second one destroys itself.</summary>
public abstract class ManagerSingleton<T> : Component where T : ManagerSingleton<T>
{
    public static T Instance => InstanceOrNull
        ?? throw new InvalidOperationException($"{typeof(T).Name} is not there yet: it joins the managers during the start.");

    public static T? InstanceOrNull
    {
        get
        {
            var engine = Engine.Current;
            if (engine.Get<T>().Live() is { } known)
                return known;
            var found = engine.Tree.First<T>();
            engine.Set(found);
            return found;
        }
    }

    protected override void Created()
    {
        if (InstanceOrNull is { } first && first != this)
        {
            Destroy();
            return;
        }
        Engine.Current.Set((T)this);
        Initialize();
    }

    /// <summary>Set-up of the one that stays.</summary>
    protected virtual void Initialize() { }
}
