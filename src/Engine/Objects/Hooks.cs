/*
 * Finds by reflection which hooks a component type overrides and keeps the answer per type, so the
 * lookup is not repeated for each component.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine2D;

/// <summary>Which per-frame hooks a component type overrides, so that nobody calls the empty ones.</summary>
sealed record Hooks(bool Step, bool LateStep, bool Resumed)
{
    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Type type) => Known.GetOrAdd(type, static t => new Hooks(
        Overrides(t, nameof(Component.Step)),
        Overrides(t, nameof(Component.LateStep)),
        Overrides(t, nameof(Component.Resumed))));

    /// <summary>
    /// GetMethod returns the most derived parameterless version, so a hook overridden in a class
    /// between Component and this type counts too.
    /// </summary>
    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, Type.EmptyTypes)!
            .DeclaringType != typeof(Component);
}
