using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>Knows all glowing lights and what they shine on, in the order in which they came.</summary>
public static class VertexLightRegistry
{
    /// <summary>Something has come, gone or changed its shape, so everything needs to be lit anew.</summary>
    public static event Action? LightChanged;

    public static List<VertexLight> Lights { get; } = [];

    public static List<VertexLightTarget> Targets { get; } = [];

    public static void RegisterLight(VertexLight light) => Register(Lights, light);

    public static void UnRegisterLight(VertexLight light) => Unregister(Lights, light);

    public static void RegisterTarget(VertexLightTarget target) => Register(Targets, target);

    public static void UnRegisterTarget(VertexLightTarget target) => Unregister(Targets, target);

    /// <summary>To be called whenever many things may have changed.</summary>
    public static void LevelLoaded() => Callbacks.Raise(LightChanged);

    private static void Register<T>(List<T> list, T thing)
    {
        if (list.Contains(thing)) return;
        list.Add(thing);
        Callbacks.Raise(LightChanged);
    }

    private static void Unregister<T>(List<T> list, T thing)
    {
        list.Remove(thing);
        Callbacks.Raise(LightChanged);
    }
}
