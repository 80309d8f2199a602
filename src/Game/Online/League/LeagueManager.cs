using Korvalo.Common.Drives;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.League;

/// <summary>The drives that players of the league race against, by rank and level.</summary>
public sealed partial class LeagueManager : Singleton<LeagueManager>
{
    private const string RecentKey = "previouslyDrivenLevelsForRange";
    private const float MostBehindThreeStars = 180f;

    /// <summary>With no more than these, the same ones would come again and again.</summary>
    private const int FewLevels = 5;

    private static readonly LeagueRank[] Ranks = Enum.GetValues<LeagueRank>();

    /// <summary>How many drives each level has. A rank is missing until that is known.</summary>
    private readonly Dictionary<LeagueRank, Dictionary<int, int>> _numberOfLevels = [];

    private bool _isReading;

    public event Action? OnInitialized;

    public bool IsInitialized { get; private set; }

    /// <summary>Nothing of this player is offered to others.</summary>
    public bool IsShadowBanned { get; private set; }

    public void SetShadowBanned() => IsShadowBanned = true;

    /// <summary>The rank that so many wins lead to.</summary>
    public static LeagueRank GetRank(int wins) => (LeagueRank)(LeagueController.Instance?.leagueData.GetRank(wins) ?? 0);

    /// <summary>As places and messages name it.</summary>
    public static string GetRangeName(LeagueRank range) => range.ToString();

    /// <summary>The rank that so many wins lead to, or now and then a lower one.</summary>
    public static LeagueRank GetWeightedRange(int wins)
    {
        LeagueRank range = GetRank(wins);
        while (range > 0 && !Helpers.RandomBool) range--;
        return range;
    }

    public static int GetNumberOfDrivesPerLevelInRange(LeagueRank range) => range is LeagueRank.Rookie or LeagueRank.Legend ? 3 : 1;

    /// <summary>Learns how many drives there are. What couldn't be learned is asked again the next time.</summary>
    public void Initialize()
    {
        if (IsInitialized || _isReading) return;
        _isReading = true;
        int missing = Ranks.Length;
        foreach (LeagueRank range in Ranks) RefreshRange(range, Finish);

        void Finish()
        {
            if (--missing > 0) return;
            _isReading = false;
            IsInitialized = _numberOfLevels.Count == Ranks.Length;
            if (IsInitialized) Callbacks.Raise(OnInitialized, this);
        }
    }

    /// <summary>Offers a drive that the player has just raced in the league.</summary>
    public void SaveLeagueDriveIfNeeded(TrackData drive)
    {
        if (IsDriveGoodForFirebase(drive)) Offer(drive);
    }

    /// <summary>Offers a drive for a level that has too few.</summary>
    public void SaveSinglePlayerDriveForLeagueIdNeeded(TrackData drive)
    {
        if (!IsDriveGoodForFirebase(drive)) return;
        drive.Trophies = LocalDataManager.Instance?.LeagueSaveData.CurrentWins ?? 0;
        if (!HasLevelEnoughDrives(GetRank(drive.Trophies), drive.LevelId)) Offer(drive);
    }

    /// <summary>Quick enough to be worth a race, and not too quick for the rank that it is from.</summary>
    public static bool IsDriveGoodForFirebase(TrackData data)
    {
        if (LevelController.Instance is not { } run || LevelDataManager.Instance is not { } levels) return false;
        if (levels.GetIsBonusLevel(run.LevelID) || !levels.IsMainLevel(run.LevelID)) return false;
        float threeStars = levels.GetTargetTimeFor3Stars(run.LevelID);
        float margin = GetRank(data.Trophies) switch { LeagueRank.Rookie => 0f, LeagueRank.Bronze => -5f, _ => -15f };
        return data.Time > threeStars + margin && data.Time < threeStars + MostBehindThreeStars;
    }

    /// <summary>True, too, where that isn't known.</summary>
    public bool HasLevelEnoughDrives(LeagueRank range, int level) =>
        !_numberOfLevels.TryGetValue(range, out Dictionary<int, int>? counts) || counts.GetValueOrDefault(level) >= GetNumberOfDrivesPerLevelInRange(range);

    /// <summary>Finds somebody to race against: of the player's own rank, or now and then of a lower one.</summary>
    /// <param name="errorCallback">There is nobody, or nobody answers.</param>
    public void GetLeagueDrive(Action<TrackData> callback, Action? errorCallback)
    {
        LeagueRank own = GetRank(LocalDataManager.Instance?.LeagueSaveData.CurrentWins ?? 0);
        LeagueRank[] stocked = [.. Ranks.Where(range => range <= own && _numberOfLevels.GetValueOrDefault(range) is { Count: > 0 }).OrderDescending()];
        if (stocked.Length == 0)
        {
            // The next try may know more.
            Initialize();
            World.Post(() => errorCallback?.Invoke());
            return;
        }

        LeagueRank range = GetWeightedRankFromList(stocked);
        Dictionary<int, int> counts = _numberOfLevels[range];
        int level = Opponents.ChooseLevel(counts, RecentKey);
        FirebaseDb.GetLeagueDrive(range, level, Random.Shared.Next(counts[level]), drive => callback(Opponents.Introduce(drive)), errorCallback);
    }

    /// <summary>Finds a drive of beginners or of the best, for developers.</summary>
    /// <inheritdoc cref="GetLeagueDrive"/>
    public void DEBUG_GetDrive(bool getEasy, Action<TrackData> callback, Action? errorCallback)
    {
        const int EndOfLadder = 1111;
        LeagueRank range = GetRank(getEasy ? 0 : EndOfLadder);
        Dictionary<int, int> counts = Count(range), lower = Count(range - 1);
        if (counts.Count <= FewLevels && (counts.Count == 0 || lower.Count > counts.Count)) (range, counts) = (range - 1, lower);
        if (counts.Count == 0)
        {
            errorCallback?.Invoke();
            return;
        }

        (int level, int drives) = counts.ElementAt(Random.Shared.Next(counts.Count));
        FirebaseDb.GetLeagueDrive(range, level, Random.Shared.Next(drives), drive => callback(Opponents.Introduce(drive)), errorCallback);

        Dictionary<int, int> Count(LeagueRank rank) => _numberOfLevels.GetValueOrDefault(rank) ?? [];
    }

    /// <summary>The first one half of the time, the next one half of the rest, and so on.</summary>
    private static LeagueRank GetWeightedRankFromList(LeagueRank[] ranks)
    {
        int place = Array.FindIndex(ranks, static _ => Helpers.RandomBool);
        return ranks[Math.Max(place, 0)];
    }

    private void RefreshRange(LeagueRank range, Action? onAnswer) => FirebaseDb.GetLeagueLevelCountForTrophyRange(
        range,
        counts =>
        {
            _numberOfLevels[range] = KeepMainLevels(counts, GetNumberOfDrivesPerLevelInRange(range));
            onAnswer?.Invoke();
        },
        onAnswer);

    /// <summary>Nothing stands for all levels with all drives.</summary>
    internal static Dictionary<int, int> KeepMainLevels(Dictionary<int, int>? counts, int full)
    {
        if (LevelDataManager.Instance is not { } levels) return counts ?? [];
        counts ??= levels.GetNormalLevelIDs().ToDictionary(static level => level, _ => full);
        return counts.Where(entry => levels.IsMainLevel(entry.Key) && !levels.GetLevelData(entry.Key).IsMissing).ToDictionary();
    }

    /// <summary>Sends it to the first empty slot, or in place of another one.</summary>
    private void Offer(TrackData drive)
    {
        LeagueRank range = GetRank(drive.Trophies);
        if (IsShadowBanned || !_numberOfLevels.TryGetValue(range, out Dictionary<int, int>? counts)) return;
        bool isFull = HasLevelEnoughDrives(range, drive.LevelId);
        int slot = isFull ? Random.Shared.Next(GetNumberOfDrivesPerLevelInRange(range)) : counts.GetValueOrDefault(drive.LevelId);
        FirebaseDb.SendLeagueDrive(drive, range, drive.LevelId, slot, () => RefreshRange(range, onAnswer: null));
    }

    /// <summary>The ranks of the league, from the lowest up.</summary>
    public enum LeagueRank
    {
        Rookie = 0,
        Bronze = 1,
        Silver = 2,
        Gold = 3,
        Platinum = 4,
        Diamond = 5,
        Master = 6,
        Grandmaster = 7,
        Champion = 8,
        Legend = 9,
        Legend2 = 10,
    }
}
