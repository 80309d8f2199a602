using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Shell;

/// <summary>Reports what the player achieves, by the names of the achievements. What comes in small parts is gathered first.</summary>
public static partial class AchievementManager
{
    private static IAchievementService? service;

    static AchievementManager() => GameWorld.Entered += Load;

    /// <summary>The player has achieved something. Tells its name in words.</summary>
    public static event Action<string>? Achieved;

    public static bool IsSignedIn => service is not null;

    public static void SignIn(IAchievementService answering) => service = answering;

    /// <summary>An achievement that comes at once.</summary>
    public static void AchievementProgressed(string id)
    {
        if (AtOnce.Contains(id)) service?.Unlock(id);
    }

    /// <summary>An achievement that comes by steps is so much nearer.</summary>
    /// <param name="forceSend">Reports it at once, however little it is.</param>
    public static void AchievementProgressed(string id, float delta, bool forceSend)
    {
        if (BySteps.TryGetValue(id, out IncrementAchievement? achievement)) achievement.AddProgress(delta, forceSend);
    }

    /// <summary>An achievement that comes by steps stands at so many now, or at more if it did before.</summary>
    public static void SetAchievementProgress(string id, float value)
    {
        if (BySteps.ContainsKey(id)) service?.SetStepsAtLeast(id, (int)value);
    }

    /// <summary>Keeps what has gathered so far, for achievements whose steps take more than a ride.</summary>
    public static void Flush()
    {
        foreach (IncrementAchievement achievement in BySteps.Values) achievement.Flush();
    }

    public static int GetTotalSteps(string id) => BySteps.TryGetValue(id, out IncrementAchievement? achievement) ? achievement.Total : 1;

    /// <summary>Lets everybody know, unless the player has known for long.</summary>
    internal static void Announce(string id)
    {
        string name = id["achievement_".Length..].Replace('_', ' ');
        Callbacks.Raise(Achieved, name == "bff" ? "BFF" : char.ToUpperInvariant(name[0]) + name[1..]);
    }

    private static void Load()
    {
        service = null;
        foreach (IncrementAchievement achievement in BySteps.Values) achievement.Load();
    }

    private sealed class IncrementAchievement(string id, int total, float deltaForSave, bool saveToLocalData)
    {
        private float _deltaSinceSave = saveToLocalData && GameWorld.IsEntered ? GameWorld.Current.Preferences.GetFloat(id) : 0f;
        private bool _needsLocalSave;

        public int Total => total;

        public void AddProgress(float delta, bool forceSend)
        {
            _deltaSinceSave += delta;
            _needsLocalSave = saveToLocalData;
            if (!forceSend && _deltaSinceSave < deltaForSave) return;

            // Whole steps are gone even if nobody takes them.
            int steps = (int)_deltaSinceSave;
            _deltaSinceSave -= steps;
            service?.Increment(id, steps);
            Flush();
        }

        public void Flush()
        {
            if (!_needsLocalSave) return;
            _needsLocalSave = false;
            GameWorld.Current.Preferences.Set(id, _deltaSinceSave);
        }

        public void Load() => (_deltaSinceSave, _needsLocalSave) = (saveToLocalData ? GameWorld.Current.Preferences.GetFloat(id) : 0f, false);
    }
}
