namespace Fernway.Frame;

/// <summary>Base of the managers. There is one of each kind, reached through <see cref="Instance"/>.</summary>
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
        if (CheckInstance())
            Initialize();
    }

    /// <summary>Registers this manager, or destroys it when another of its kind is there already.</summary>
    bool CheckInstance()
    {
        if (InstanceOrNull is { } first && first != this)
        {
            Destroy();
            return false;
        }
        Engine.Current.Set((T)this);
        return true;
    }

    /// <summary>Set-up of the one that stays.</summary>
    protected virtual void Initialize() { }
}
