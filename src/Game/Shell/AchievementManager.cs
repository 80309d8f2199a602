namespace Korvalo.Game.Shell;

/// <summary>Reports what the player achieves, by the names of the achievements.</summary>
public static partial class AchievementManager
{
    /// <summary>An achievement that comes at once.</summary>
    public static void AchievementProgressed(string id)
    {
    }

    /// <summary>An achievement that comes by steps is so much nearer.</summary>
    /// <param name="forceSend">Reports it at once, however little it is.</param>
    public static void AchievementProgressed(string id, float delta, bool forceSend)
    {
    }

    /// <summary>An achievement that comes by steps stands at so many now, or at more if it did before.</summary>
    public static void SetAchievementProgress(string id, float value)
    {
    }

    /// <summary>Reports what has gathered so far.</summary>
    public static void Flush()
    {
    }

    /// <summary>Reports what follows from the player's progress, for a service that has just got to know the player.</summary>
    public static void CheckForAchievementCompletionFromData()
    {
    }
}
