/*
 * Holds the two tables in which the class looks up every reported id; one that stands in neither
 * is passed over. GameCenterAchievements keeps the steps under a preference key made from the id,
 * so a changed id no longer finds its old steps. Each id has to begin with "achievement_" and go
 * on after it, because Announce cuts that many characters off and capitalises the next.
 */
namespace Korvalo.Game.Shell;

/// <content>All achievements. Those by steps say how many it takes, and how much gathers before any are reported.</content>
public static partial class AchievementManager
{
    /// <summary>
    /// These have no total, so GetPercent counts them as one step of one.
    /// </summary>
    private static readonly HashSet<string> AtOnce =
    [
        "achievement_getting_an_upgrade", "achievement_garage_expansion", "achievement_maxed_out", "achievement_new_gear_new_me",
        "achievement_fashion_star", "achievement_king_of_the_hill", "achievement_beyond_legendary", "achievement_champion", "achievement_bff",
        "achievement_master_of_challenges", "achievement_perfection", "achievement_stop_right_there", "achievement_fliptastic", "achievement_combo_master",
    ];

    /// <summary>
    /// An id listed twice would throw while the class is being set up. Where 100 must gather, 99.5
    /// reports nothing; 0.75 more makes 100.25, so 100 whole steps go out and 0.25 stays. Only
    /// entries marked true save that rest in the preferences.
    /// </summary>
    private static readonly Dictionary<string, IncrementAchievement> BySteps = new (string Id, int Total, float Delta, bool IsKept)[]
    {
        ("achievement_too_easy", 10, 1f, false),
        ("achievement_steep_learning_curve", 100, 1f, false),
        ("achievement_wanderer", 5000, 100f, false),
        ("achievement_traveller", 30, 1f, true),
        ("achievement_explorer", 100, 1f, true),
        ("achievement_around_the_world", 500, 1f, true),
        ("achievement_wheelie_rookie", 500, 10f, false),
        ("achievement_wheelie_novice", 1000, 10f, false),
        ("achievement_wheelie_master", 5000, 10f, false),
        ("achievement_wheelie_legend", 10000, 10f, false),
        ("achievement_flip_rookie", 50, 1f, false),
        ("achievement_flip_novice", 500, 1f, false),
        ("achievement_flip_master", 1500, 1f, false),
        ("achievement_flip_legend", 5000, 1f, false),
        ("achievement_rising_star", 30, 1f, false),
        ("achievement_starstruck", 100, 1f, false),
        ("achievement_startastic", 500, 1f, false),
        ("achievement_all_star", 1500, 1f, false),
        ("achievement_rags_to_riches", 10, 1f, false),
        ("achievement_gotta_find_them_all", 30, 1f, false),
        ("achievement_there_you_are", 100, 1f, false),
        ("achievement_no_stone_unturned", 1000, 1f, false),
        ("achievement_the_challenger", 10, 1f, false),
        ("achievement_getting_the_hang_of_this", 25, 1f, false),
        ("achievement_bring_it_on", 100, 1f, false),
        ("achievement_bronze", 10, 1f, false),
        ("achievement_golden", 33, 1f, false),
        ("achievement_grandmaster", 95, 1f, false),
        ("achievement_legendary", 132, 1f, false),
    }.ToDictionary(static entry => entry.Id, static entry => new IncrementAchievement(entry.Id, entry.Total, entry.Delta, entry.IsKept));
}
