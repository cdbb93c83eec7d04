namespace Engine2D;

public sealed partial class SceneObject
{
    /// <summary>The nearest component of a type on this object or above it.</summary>
    public T? Above<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of a type on this object or below it, in tree order.</summary>
    public T? Below<T>(bool withHidden = true) where T : class
    {
        if (!Alive || !withHidden && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
            if (child.Below<T>(withHidden) is { } found)
                return found;
        return null;
    }

    /// <summary>Collects every component of a type on this object and below it, in tree order.</summary>
    public void Below<T>(List<T> found, bool withHidden = true) where T : class
    {
        if (!Alive || !withHidden && !ActiveInTree)
            return;
        foreach (var component in _components)
            if (component is T { } match && component.Alive)
                found.Add(match);
        foreach (var child in _children)
            child.Below(found, withHidden);
    }

    public SceneObject? FindChild(string name)
    {
        foreach (var child in _children)
            if (child.Alive && child.Name == name)
                return child;
        return null;
    }
}
