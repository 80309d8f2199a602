using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Accounts;

namespace Korvalo.Game.Online.Saves;

/// <summary>What a player needs to tell one save from another.</summary>
public sealed class SaveSummary
{
    public SaveSource Source;
    public SaveProgress Progress;
    public int Gems;
    public int Coins;

    /// <summary>Known of files only.</summary>
    public DateTime? SavedAtUtc;

    /// <summary>The secret of the account that it belongs to.</summary>
    public string? PlayfabCustomId;

    public static int MaxStars => LevelDataManager.Instance?.GetTotalCountOfStars() ?? 0;

    public static SaveSummary FromSnapshot(PlayfabDataSnapshot snapshot, SaveSource source, string? playfabCustomId) => new()
    {
        Source = source,
        Progress = new SaveProgress
        {
            Stars = CountStars(snapshot.LvlStars) + CountStars(snapshot.LvlStars2),
            ChallengesCompleted = (snapshot.LevelChallengesCompleted ?? []).Values.Sum(static done => done?.Count ?? 0),
            Experience = snapshot.XP,
            BikesOwned = Math.Max(1, snapshot.Bikes?.Length ?? 0),
        },
        Gems = snapshot.Gems,
        Coins = snapshot.Coins,
        PlayfabCustomId = playfabCustomId,
    };

    public static PlayfabDataSnapshot SnapshotOfLocal()
    {
        var snapshot = new PlayfabDataSnapshot();
        snapshot.InitializeFromLocalData();
        return snapshot;
    }

    /// <summary>Above 0 if the first one has come further. What differs first decides.</summary>
    public static int CompareProgress(SaveSummary a, SaveSummary b) => GetOrder(a).CompareTo(GetOrder(b));

    public override string ToString() => $"{Source}: {Progress}, gems {Gems}, coins {Coins}";

    /// <summary>A level has three at most, whatever a damaged save says.</summary>
    private static int CountStars(int[]? levels) => (levels ?? []).Sum(static stars => Math.Clamp(stars, 0, 3));

    private static (int, int, int, int, int, int) GetOrder(SaveSummary save) =>
        (save.Progress.Stars, save.Progress.ChallengesCompleted, save.Progress.BikesOwned, save.Progress.Experience, save.Gems, save.Coins);
}
