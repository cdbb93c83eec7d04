namespace Engine2D;

/// <summary>Something that can be destroyed while others still hold a reference to it.</summary>
public interface IAlive
{
    bool Alive { get; }
}

public static class Alive
{
    /// <summary>The thing itself, or null once it is dead. Ask through this whenever a reference was kept for longer than a frame.</summary>
    public static T? Live<T>(this T? thing) where T : class, IAlive => thing is { Alive: true } ? thing : null;
}
