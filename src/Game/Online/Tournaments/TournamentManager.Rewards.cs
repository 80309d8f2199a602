using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Tournaments;

/// <content>What tournaments pay.</content>
public sealed partial class TournamentManager
{
    private static readonly int[] PlacementRewards = [200, 400, 700, 1000];

    /// <summary>The player has had the day's reward of a tournament.</summary>
    public event Action? DailyRewardClaimed;

    public static bool IsTournamentUnlocked => GameModeUnlock.IsGameModeOpen(GameType.Tournament);

    /// <summary>The coins for who got so far, with what the sponsors add.</summary>
    public static int GetPlacementReward(int roundIndex) =>
        SponsorTrack.GetBoostedAmount(PlacementRewards[Math.Clamp(roundIndex, 0, FINAL_ROUND_INDEX)], Currency.Coins);

    /// <summary>
    /// Once a day of the player's own calendar. A clock that was set back brings no second one, unless it stood so wrong before that the player
    /// would wait for months.
    /// </summary>
    public static bool IsDailyTournamentWinRewardAvailable(int tournamentIndex)
    {
        DateTime today = DateTime.Now.Date, received = GetDailyRewardReceived(tournamentIndex).Date;
        return received < today || received > today.AddMonths(1);
    }

    public static bool HasClaimedTournamentRewardToday() => !IsDailyTournamentWinRewardAvailable(0) || !IsDailyTournamentWinRewardAvailable(1);

    /// <summary>Whoever pays it calls this first.</summary>
    public void ClaimDailyTournamentReward(int tournament)
    {
        if (LocalDataManager.Instance is not { } save) return;
        DateTime[] received = save.DailyTournamentRewardsReceived;
        if (received.Length <= tournament) received = [.. received, .. new DateTime[tournament + 1 - received.Length]];
        received[tournament] = DateTime.Now;
        save.DailyTournamentRewardsReceived = received;
        Callbacks.Raise(DailyRewardClaimed, this);
    }

    private static DateTime GetDailyRewardReceived(int tournamentIndex) =>
        LocalDataManager.Instance?.DailyTournamentRewardsReceived.ElementAtOrDefault(tournamentIndex) ?? DateTime.MinValue;
}
