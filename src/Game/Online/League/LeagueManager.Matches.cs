using Korvalo.Common.Players;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.League;

/// <content>How the player's matches ended, and what they brought.</content>
public sealed partial class LeagueManager
{
    private const string OpponentKey = "rageQuitProfile";
    private const int LongestHistory = 100;

    public int _trophiesFromWin = 30;

    public int _trophiesFromDefeat = -20;

    /// <summary>Where the wins and losses stand among those against friends.</summary>
    public static string GetLeagueDataKey => "League1v1";

    /// <summary>The newest first. Saves of older games may hold something else there.</summary>
    public static List<MatchHistoryData> MatchHistory => Unpack<List<MatchHistoryData>>(LocalDataManager.Instance?.RankedMatchHistory) ?? [];

    /// <summary>What the last match has brought; below 0 for what it has cost.</summary>
    public static int TrophiesFromLastMatch => MatchHistory is [var last, ..] ? last.deltaTrophies : 0;

    /// <summary>Against whom a match is open. It outlasts the game, so that a match that was left has an opponent, too.</summary>
    internal static PlayerProfileSimple? CurrentOpponentProfile
    {
        get => Unpack<PlayerProfileSimple>(GameWorld.Current.Preferences.GetText(OpponentKey));
        set
        {
            if (value is null) GameWorld.Current.Preferences.Delete(OpponentKey);
            else GameWorld.Current.Preferences.Set(OpponentKey, StringCompression.Compress(value));
        }
    }

    /// <summary>Books the open match, if there is one: trophies, wins and losses, and the history.</summary>
    public void SetLeagueWinLossData(bool wasVictory)
    {
        if (LocalDataManager.Instance is not { } save || CurrentOpponentProfile is not { } opponent) return;
        CurrentOpponentProfile = null;
        int before = save.Trophies;
        save.Trophies = Math.Max(0, before + (wasVictory ? _trophiesFromWin : _trophiesFromDefeat));
        SetLeagueWinLoss(wasVictory);
        AddMatchToMatchHistory(new MatchHistoryData
        {
            ID = Opponents.GetLastLevel(RecentKey),
            name = opponent.Name ?? "",
            flag = opponent.Flag ?? "",
            won = wasVictory,
            deltaTrophies = save.Trophies - before,
            timeStamp = DateTimeProvider.GetCurrentTime().ToLocalTime(),
        });
    }

    public static void SetLeagueWinLoss(bool won) => WinLossRecords.Add(GetLeagueDataKey, won);

    public static void AddMatchToMatchHistory(MatchHistoryData match)
    {
        MatchHistoryData[] history = [match, .. MatchHistory.Take(LongestHistory - 1)];
        LocalDataManager.Instance?.RankedMatchHistory = StringCompression.Compress(history);
    }

    /// <param name="win">False for the losses.</param>
    public static int GetLeagueWins(bool win = true) => win ? WinLossRecords.Get(GetLeagueDataKey).Wins : WinLossRecords.Get(GetLeagueDataKey).Losses;

    public static int GetLeagueLosses() => GetLeagueWins(win: false);

    private static T? Unpack<T>(string? packed)
        where T : class
    {
        try
        {
            return StringCompression.Decompress<T?>(packed, null);
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException)
        {
            D.LogError($"This can't be read: {exception.Message}");
            return null;
        }
    }
}
