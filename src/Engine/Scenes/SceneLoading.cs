using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Scenes;

/// <summary>A scene on its way in. With activation held back it waits, filled, at 0.9.</summary>
public sealed class SceneLoading : IOperation
{
    private readonly IEnumerator<float> _filling;
    private readonly Action<Scene> _activate;

    internal SceneLoading(Scene scene, IEnumerable<float> filling, Action<Scene> activate)
    {
        Scene = scene;
        _filling = filling.GetEnumerator();
        _activate = activate;
    }

    public Scene Scene { get; }

    /// <summary>From 0 to 1: 0.9 once everything is there, 1 when it is awake.</summary>
    public float Progress { get; private set; }

    /// <summary>Set it to false to keep the finished scene asleep.</summary>
    public bool MayActivate { get; set; } = true;

    public bool IsDone { get; private set; }

    /// <summary>Why it failed, or null. A failed loading is done and leaves no scene behind.</summary>
    public Exception? Failure { get; private set; }

    internal void Advance()
    {
        if (Scene.IsDestroyed)
        {
            Failure = new OperationCanceledException("It was unloaded before it was there.");
            IsDone = true;
            return;
        }

        try
        {
            if (Progress < 0.9f)
            {
                // A source can find more to do on its way; a loading bar never goes back.
                Progress = _filling.MoveNext() ? Math.Max(Progress, Math.Clamp(_filling.Current, 0f, 0.999f) * 0.9f) : 0.9f;
                return;
            }

            if (!MayActivate) return;
            _activate(Scene);
            Progress = 1f;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Scene, "Could not be loaded.");
            Failure = exception;
            Scene.Unload();
        }

        IsDone = true;
    }
}
