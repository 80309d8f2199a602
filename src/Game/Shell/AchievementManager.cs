using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Shell;

/// <summary>Reports what the player achieves, by the names of the achievements. What comes in small parts is gathered first.</summary>
public static partial class AchievementManager
{
    /// <summary>What was achieved before is being taken over.</summary>
    private static bool isReviewing;

    static AchievementManager() => GameWorld.Entered += Load;

    /// <summary>The player has achieved something. Tells its name in words.</summary>
    public static event Action<string>? Achieved;

    public static bool IsSignedIn { get; private set; }

    /// <summary>How many steps each achievement takes that comes by steps.</summary>
    internal static Dictionary<string, int> GetTotalSteps() => BySteps.ToDictionary(static entry => entry.Key, static entry => entry.Value.Total);

    /// <param name="review">Reports what the player has achieved before, which is no news.</param>
    public static void SignIn(Action review)
    {
        (IsSignedIn, isReviewing) = (true, true);
        try
        {
            review();
        }
        finally
        {
            isReviewing = false;
        }
    }

    /// <summary>An achievement that comes at once.</summary>
    public static void AchievementProgressed(string id)
    {
        if (IsSignedIn && AtOnce.Contains(id)) GameCenterAchievements.Unlock(id);
    }

    /// <summary>An achievement that comes by steps is so much nearer. Where tools ride, nobody achieves anything.</summary>
    /// <param name="forceSend">Reports it at once, however little it is.</param>
    public static void AchievementProgressed(string id, float delta, bool forceSend)
    {
        if (GameWorld.IsPlaying && BySteps.TryGetValue(id, out IncrementAchievement? achievement)) achievement.AddProgress(delta, forceSend);
    }

    /// <summary>An achievement that comes by steps stands at so many now, or at more if it did before.</summary>
    public static void SetAchievementProgress(string id, float value)
    {
        if (IsSignedIn && BySteps.ContainsKey(id)) GameCenterAchievements.SetStepsAtLeast(id, (int)value);
    }

    /// <summary>Keeps what has gathered so far, for achievements whose steps take more than a ride, and tells what has waited for its end.</summary>
    public static void Flush()
    {
        foreach (IncrementAchievement achievement in BySteps.Values) achievement.Flush();
        GameCenterAchievements.FlushPendingReports();
    }

    /// <summary>Lets everybody know, unless the player has known for long.</summary>
    internal static void Announce(string id)
    {
        if (isReviewing) return;
        string name = id["achievement_".Length..].Replace('_', ' ');
        Callbacks.Raise(Achieved, name == "bff" ? "BFF" : char.ToUpperInvariant(name[0]) + name[1..]);
    }

    private static void Load()
    {
        IsSignedIn = false;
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
            if (IsSignedIn) GameCenterAchievements.IncrementSteps(id, steps);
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
