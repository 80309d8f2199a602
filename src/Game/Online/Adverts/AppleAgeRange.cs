using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <summary>Asks players for the range that their age lies in, on devices that can. Here nobody is asked.</summary>
public static class AppleAgeRange
{
    /// <summary>Whoever is younger is a child.</summary>
    public const int CHILD_AGE_GATE = 13;

    /// <summary>Whoever is younger is under age.</summary>
    public const int ADULT_AGE_GATE = 18;

    private static readonly List<Action<AppleAgeRangeResult>> pendingCallbacks = [];

    /// <summary>One answer lasts until the game is closed.</summary>
    private static AppleAgeRangeResult? sessionResult;

    static AppleAgeRange() => GameWorld.Entered += static () => sessionResult = null;

    public static bool IsRequestInProgress => pendingCallbacks.Count > 0;

    /// <param name="fakeResult">The answer, where there is nobody to give one.</param>
    public static void RequestAgeRange(Action<AppleAgeRangeResult>? onDone, AppleAgeRangeResult? fakeResult = null)
    {
        if (onDone is null)
        {
            Log.Error("AppleAgeRange: onDone is null");
        }
        else if (sessionResult is not null)
        {
            onDone(sessionResult);
        }
        else
        {
            pendingCallbacks.Add(onDone);
            if (pendingCallbacks.Count == 1) Complete(fakeResult ?? new AppleAgeRangeResult(AppleAgeRangeStatus.Unsupported));
        }
    }

    private static void Complete(AppleAgeRangeResult result)
    {
        if (result.Status != AppleAgeRangeStatus.Error) sessionResult = result;
        Action<AppleAgeRangeResult>[] callbacks = [.. pendingCallbacks];
        pendingCallbacks.Clear();
        foreach (Action<AppleAgeRangeResult> callback in callbacks)
        {
            try
            {
                callback(result);
            }
            catch (Exception exception)
            {
                Log.Error($"AppleAgeRange: callback threw: {exception}");
            }
        }
    }
}
