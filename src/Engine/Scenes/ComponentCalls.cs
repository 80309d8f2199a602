/*
 * Finds by reflection which of the repeated calls a component type overrides, and caches the
 * answer per type.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Korvalo.Engine.Scenes;

/// <summary>Which of the repeated calls a kind of component overrides.</summary>
internal sealed record ComponentCalls(bool Start, bool PhysicsStep, bool Frame, bool LateFrame)
{
    private static readonly ConcurrentDictionary<Type, ComponentCalls> Known = [];

    /// <summary>
    /// Threads that race here may each build a record, but all get the one that was stored.
    /// </summary>
    public static ComponentCalls Of(Type type) => Known.GetOrAdd(type, static kind => new ComponentCalls(
        Overrides(kind, nameof(Component.OnStart)),
        Overrides(kind, nameof(Component.OnPhysicsStep)),
        Overrides(kind, nameof(Component.OnFrame)),
        Overrides(kind, nameof(Component.OnLateFrame))));

    private static bool Overrides(Type type, string name)
    {
        // The most derived version is found, so an override inherited from a class in between
        // counts too. The empty parameter list passes over overloads that take arguments.
        MethodInfo method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!;
        return method.DeclaringType != typeof(Component);
    }
}
