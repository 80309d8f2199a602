namespace Korvalo.Game.Shell;

/// <content>For developers.</content>
public static partial class AchievementManager
{
    /// <summary>More steps than any achievement takes.</summary>
    private const float AllSteps = 999999f;

    /// <summary>Those that come at once, then those that come by steps.</summary>
    public static IEnumerable<(string Id, string Name)> GetAllAchievements() => AtOnce.Concat(BySteps.Keys).Select(static id => (id, id));

    public static void CHEAT_UnlockAchievement(string id)
    {
        if (AtOnce.Contains(id)) AchievementProgressed(id);
        else AchievementProgressed(id, AllSteps, forceSend: true);
    }

    public static void CHEAT_UnlockAll()
    {
        foreach ((string id, _) in GetAllAchievements()) CHEAT_UnlockAchievement(id);
    }
}
