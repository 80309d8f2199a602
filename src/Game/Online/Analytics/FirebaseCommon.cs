using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Analytics;

/// <summary>Opens the way to the services that the game talks to.</summary>
public static class FirebaseCommon
{
    private static bool isOpening;

    static FirebaseCommon() => GameWorld.Entered += static () => isOpening = IsInitialized = false;

    /// <summary>Raised once, when they can be asked.</summary>
    public static event Action? OnInitialized;

    public static bool IsInitialized { get; private set; }

    public static void Initialize()
    {
        if (isOpening || IsInitialized) return;
        isOpening = true;
        OnlineLink.Open(static () =>
        {
            IsInitialized = true;
            Callbacks.Raise(OnInitialized);
        });
    }
}
