namespace Korvalo.Game.Online.Adverts;

public static partial class AdManager
{
    /// <summary>What an advert is watched for. Its names name the places of adverts.</summary>
    public enum AdType
    {
        skip_level = 1,
        testdrive = 2,
        item_reward = 3,
        tournament_ticket = 4,
        bike_upgrade_reward = 5,
        level_end_reward = 6,
        event_continue = 7,
        league_keep_rank = 8,
        league_double_reward = 9,
        event_double_reward = 10,
        bike_part_upgrade_initial = 11,
        end_level_double_reward = 12,
        bike_part_upgrade_no_resources = 13,
        challenge_double_reward = 14,
    }
}
