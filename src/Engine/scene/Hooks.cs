/*
 * Finds by reflection which frame hooks a component's type overrides and keeps the answer per
 * type, so later calls with that type only cost a lookup.
 */
using System.Collections.Concurrent;

namespace engine.scene;

/// <summary>The frame hooks that a component type overrides. The others need not be called.</summary>
readonly record struct Hooks(bool FirstFrame, bool Update, bool LateUpdate)
{
    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Component component) => Known.GetOrAdd(component.GetType(), static type => new Hooks(
        Overrides(type, nameof(Component.OnFirstFrame)),
        Overrides(type, nameof(Component.OnUpdate)),
        Overrides(type, nameof(Component.OnLateUpdate))));

    /// <summary>
    /// An override in a class between the type and Component counts too, because GetMethod returns
    /// the most derived version.
    /// </summary>
    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .DeclaringType != typeof(Component);
}
