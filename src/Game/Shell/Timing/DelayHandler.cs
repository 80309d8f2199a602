using System.Numerics;

namespace Korvalo.Game.Shell.Timing;

/// <summary>
/// A delay that designers set, and the actions that wait for it. Each waits under a number; a new one takes the place of
/// the one that waits under the same. The owner disposes it with itself, and then nothing is called any more.
/// </summary>
public sealed class DelayHandler : IDisposable
{
    /// <summary>Takes a delay from the range instead of the fixed one.</summary>
    public bool randomizeDelay;

    /// <summary>Seconds; at 0 actions run at once.</summary>
    public float delay;

    /// <summary>The shortest and the longest delay in seconds.</summary>
    public Vector2 minMaxDelay = new(0f, 1f);

    private readonly Dictionary<int, int> _tweenIds = [];

    public bool HasPendingActions => _tweenIds.Count > 0;

    public void Invoke(Action? action, int tweenIdentifier = 0)
    {
        float seconds = randomizeDelay ? minMaxDelay.GetNextRandom() : delay;
        if (seconds <= 0f)
        {
            action?.Invoke();
            return;
        }

        Cancel(tweenIdentifier);
        _tweenIds[tweenIdentifier] = GameWorld.Current.Tweens.Call(seconds, Run).Id;

        void Run()
        {
            _tweenIds.Remove(tweenIdentifier);
            action?.Invoke();
        }
    }

    public void Cancel(int tweenIdentifier)
    {
        if (_tweenIds.Remove(tweenIdentifier, out int id)) GameWorld.Current.Tweens.Cancel(id);
    }

    /// <summary>Cancels all actions. True if any was waiting.</summary>
    public bool Reset()
    {
        bool hadActions = HasPendingActions;
        foreach (int id in _tweenIds.Values) GameWorld.Current.Tweens.Cancel(id);
        _tweenIds.Clear();
        return hadActions;
    }

    public void Dispose() => Reset();
}
