using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Online.Analytics;

/// <summary>Starts the services that the game talks to. Those of this machine are ready at once.</summary>
public static class FirebaseCommon
{
    /// <summary>Raised once, when they are ready.</summary>
    public static event Action? OnInitialized;

    public static bool IsInitialized { get; private set; }

    public static void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        Callbacks.Raise(OnInitialized);
    }
}
