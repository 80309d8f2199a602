using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>
/// A component of which there is one at a time, known to everybody. A second one takes its whole object away with it.
/// </summary>
/// <typeparam name="T">The deriving class itself.</typeparam>
public abstract class Singleton<T> : Component
    where T : Singleton<T>
{
    /// <summary>Raised whenever one wakes, a second one included: the first is the <see cref="Instance"/> then.</summary>
    public static event Action? OnSingletonCreated;

    /// <summary>From the moment it wakes until it is destroyed.</summary>
    public static T? Instance { get; private set; }

    /// <summary>Whoever overrides it calls this first, and leaves early where the <see cref="Instance"/> is another.</summary>
    protected override void OnWake()
    {
        ProcessSingleton();
        Callbacks.Raise(OnSingletonCreated, this);
    }

    /// <summary>Whoever overrides it calls this first.</summary>
    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    private void ProcessSingleton()
    {
        if (!World.IsPlaying) return;
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }

        Instance = this as T ?? throw new InvalidCastException($"Unable to cast {GetType().Name} to {typeof(T).Name}");
    }
}
