using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Tournaments;

/// <content>What tournaments pay.</content>
public sealed partial class TournamentManager
{
    /// <summary>The head that a tournament may give besides.</summary>
    private const int ItemReward = 29;

    private static readonly int[] PlacementRewards = [200, 400, 700, 1000];

    /// <summary>The player has had the day's reward of a tournament.</summary>
    public event Action? DailyRewardClaimed;

    public static bool IsTournamentUnlocked => GameModeUnlock.IsGameModeOpen(GameType.Tournament);

    /// <summary>The coins for who got so far, with what the sponsors add.</summary>
    public static int GetPlacementReward(int roundIndex) =>
        SponsorTrack.GetBoostedAmount(PlacementRewards[Math.Clamp(roundIndex, 0, FINAL_ROUND_INDEX)], Currency.Coins);

    public static bool IsDailyTournamentWinRewardAvailable(int tournamentIndex) => IsNewDay(GetDailyRewardReceived(tournamentIndex));

    public static bool IsFreeTicketAvailable() => LocalDataManager.Instance is { } save && IsNewDay(save.LastFreeTicketReceivedTime);

    /// <summary>Whether it is due is for the caller to ask.</summary>
    public static void GetFreeTicket()
    {
        if (LocalDataManager.Instance is not { } save) return;
        save.LastFreeTicketReceivedTime = DateTime.Now;
        save.ModifyCurrency(1, Currency.Tickets);
    }

    public static int GetDailyGemReward(int tournamentId) => tournamentId == 0 ? 10 : 20;

    /// <summary>None of today's tournaments gives a thing to wear.</summary>
    public static bool HasTournamentItemRewardAvailable(int tournament) => false;

    /// <summary>The rider wears it at once.</summary>
    public static void ClaimTournamentItemReward(int tournament)
    {
        if (ItemDataManager.Instance is not { } items) return;
        items.OnItemAddedToInventory(ItemReward, ItemEquipmentSlot.Head);
        items.SetWornItemToSlot(ItemReward, ItemEquipmentSlot.Head);
        items.SaveWornItems();
    }

    public static bool HasClaimedTournamentRewardToday() => !IsDailyTournamentWinRewardAvailable(0) || !IsDailyTournamentWinRewardAvailable(1);

    /// <summary>Whoever pays it calls this first.</summary>
    public void ClaimDailyTournamentReward(int tournament)
    {
        SetDailyRewardReceived(tournament, DateTime.Now);
        Callbacks.Raise(DailyRewardClaimed, this);
    }

    public static void SetDailyRewardReceived(int tournamentIndex, DateTime dateTime)
    {
        if (LocalDataManager.Instance is not { } save) return;
        DateTime[] received = save.DailyTournamentRewardsReceived;
        if (received.Length <= tournamentIndex) received = [.. received, .. new DateTime[tournamentIndex + 1 - received.Length]];
        received[tournamentIndex] = dateTime;
        save.DailyTournamentRewardsReceived = received;
    }

    /// <summary>When the player has had the day's reward; the least time if that never was.</summary>
    public static DateTime GetDailyRewardReceived(int tournamentIndex) =>
        LocalDataManager.Instance?.DailyTournamentRewardsReceived.ElementAtOrDefault(tournamentIndex) ?? DateTime.MinValue;

    /// <summary>
    /// Once a day of the player's own calendar. A clock that was set back brings no second one, unless it stood so wrong before that the player
    /// would wait for months.
    /// </summary>
    private static bool IsNewDay(DateTime received)
    {
        DateTime today = DateTime.Now.Date;
        return received.Date < today || received.Date > today.AddMonths(1);
    }
}
