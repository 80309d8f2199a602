using Korvalo.Engine.Storage;

namespace Korvalo.Game.Shell;

/// <summary>
/// Keeps the steps of achievements on this device, and tells a service that knows no steps how much of each one is done. While a race runs it
/// tells nothing.
/// </summary>
public static class GameCenterAchievements
{
    private const string STEPS_KEY_PREFIX = "GameCenterSteps_";
    private const double Done = 100d;

    private static readonly Dictionary<string, int> TOTAL_STEPS = AchievementManager.GetTotalSteps();
    private static readonly Dictionary<string, double> reportedPercent = [];
    private static readonly Dictionary<string, double> pendingPercent = [];
    private static IAchievementService? service;

    static GameCenterAchievements() => GameWorld.Entered += static () =>
    {
        IsRaceRunning = false;
        Leave();
    };

    public static bool IsAuthenticated { get; private set; }

    public static bool IsRaceRunning { get; set; }

    private static Preferences Preferences => GameWorld.Current.Preferences;

    /// <summary>Takes over what a service knows of the player, and tells it what has been achieved here without it.</summary>
    public static void Authenticate(IAchievementService answering, Action? onAuthenticated = null)
    {
        Leave();
        service = answering;
        answering.Authenticate(known =>
        {
            if (service != answering) return;
            IsAuthenticated = true;
            foreach ((string id, double percent) in known) SyncFromServer(id, percent);
            foreach ((string id, _) in AchievementManager.GetAllAchievements())
                if (GetPercent(id) is var percent and > 0d) Report(id, percent);
            onAuthenticated?.Invoke();
        });
    }

    /// <summary>From now on achievements stay on this device.</summary>
    public static void Leave()
    {
        (service, IsAuthenticated) = (null, false);
        reportedPercent.Clear();
        pendingPercent.Clear();
    }

    /// <summary>An achievement that comes at once.</summary>
    public static void Unlock(string id)
    {
        if (GetSteps(id) == 0)
        {
            Preferences.Set(STEPS_KEY_PREFIX + id, 1);
            AchievementManager.Announce(id);
        }

        Report(id, Done);
    }

    public static void Report(string id, double percent)
    {
        if (!IsAuthenticated || reportedPercent.GetValueOrDefault(id) >= percent) return;
        if (IsRaceRunning) pendingPercent[id] = percent;
        else Send(id, percent);
    }

    public static int GetSteps(string id) => Preferences.GetInteger(STEPS_KEY_PREFIX + id);

    public static void SetSteps(string id, int steps)
    {
        if (!TryGetTotalSteps(id, out int total)) return;
        bool isNews = GetSteps(id) < total && steps >= total;
        Preferences.Set(STEPS_KEY_PREFIX + id, steps);
        if (isNews) AchievementManager.Announce(id);
        Report(id, GetPercent(id));
    }

    public static void IncrementSteps(string id, int steps)
    {
        if (steps > 0) SetSteps(id, (int)Math.Min(int.MaxValue, (long)GetSteps(id) + steps));
    }

    /// <summary>Never takes steps away.</summary>
    public static void SetStepsAtLeast(string id, int steps)
    {
        if (GetSteps(id) < steps) SetSteps(id, steps);
    }

    /// <summary>How much of an achievement there is on this device.</summary>
    public static double GetPercent(string id) =>
        Math.Min(Done, GetSteps(id) * Done / TOTAL_STEPS.GetValueOrDefault(id, 1));

    public static bool TryGetTotalSteps(string id, out int total)
    {
        if (TOTAL_STEPS.TryGetValue(id, out total)) return true;
        Engine.Diagnostics.Log.Error($"{nameof(GameCenterAchievements)}: no step total for incremental achievement {id}");
        return false;
    }

    /// <summary>What was achieved on another device is no news on this one.</summary>
    public static void SyncFromServer(string id, double percent)
    {
        reportedPercent[id] = percent;
        int steps = (int)(percent / Done * TOTAL_STEPS.GetValueOrDefault(id, 1) + 1e-6d);
        if (GetSteps(id) < steps) Preferences.Set(STEPS_KEY_PREFIX + id, steps);
    }

    public static void FlushPendingReports()
    {
        foreach ((string id, double percent) in pendingPercent) Send(id, percent);
        pendingPercent.Clear();
    }

    private static void Send(string id, double percent)
    {
        reportedPercent[id] = percent;
        service?.Send(id, percent);
    }
}
