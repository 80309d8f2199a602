using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Tournaments;

/// <summary>
/// The day's two tournaments: one on a single level, one over three. Their levels take turns, and stay as they are until the game ends.
/// </summary>
public sealed partial class TournamentManager : Singleton<TournamentManager>
{
    public const int NumberOfSlotsPerRound = 10;
    public const int FINAL_ROUND_INDEX = 3;

    private const int RoundsWithHarderOnes = 6;
    private const int Rounds = 3;
    private const float RefreshPause = 2f;

    private static readonly int[] TournamentLevels = [1, 2, 3, 4, 25, 6, 10, 27, 7, 8, 0, 85];
    private static readonly int[] SecondTournamentLevels = [223, 227, 230, 231, 233, 237, 160, 154, 157];
    private static readonly DateTime TournamentsDayZero = new(2024, 2, 1, 0, 0, 0, DateTimeKind.Unspecified);

    /// <summary>By level, as far as that is known.</summary>
    private readonly Dictionary<int, int> _driveCounts = [];

    private int[] _secondTournamentIndexes = SecondTournamentLevels[..Rounds];
    private double _lastRefreshTime = double.NegativeInfinity;

    public event Action? OnInitialized;

    /// <summary>More is known of one of the day's levels.</summary>
    public event Action? Refreshed;

    public bool IsInitialized { get; private set; }

    public int DefaultTournamentLevelIndex { get; private set; } = TournamentLevels[0];

    public int TommorrowsDefaultTournamentLevelIndex { get; private set; } = TournamentLevels[1];

    /// <summary>Finds out which levels the day has. Once is enough.</summary>
    public void Initialize()
    {
        if (IsInitialized) return;
        SetLevelIndexes(DateTime.Now);
        CheckLevels(callback: null);
        IsInitialized = true;
        Callbacks.Raise(OnInitialized, this);
    }

    /// <summary>Looks again whether there are drives enough. Not more often than every other second.</summary>
    public void RefreshTournament()
    {
        if (World.Clock.Time < _lastRefreshTime + RefreshPause) return;
        _lastRefreshTime = World.Clock.Time;
        CheckLevels(() => Callbacks.Raise(Refreshed, this));
    }

    public int GetTournamentLevelId(int tournament, int round) => tournament == 0 ? DefaultTournamentLevelIndex : _secondTournamentIndexes[round];

    public LevelData[] GetAllTournamentLevelsByID(int tournament)
    {
        if (tournament is 0 or 1) return [.. GetLevels(tournament).Select(LevelDataManager.Instance!.GetLevelData)];
        D.LogError($"Tournament ID not supported! -- {tournament}");
        return [];
    }

    public string GetTournamentName(int tournamentId) =>
        tournamentId is 0 or 1 ? LevelDataManager.Instance!.GetTheme(GetTournamentLevelId(tournamentId, 0)).ToString() : "3rd";

    /// <summary>A level to ride alone while its tournament lacks drives.</summary>
    public int GetPractiseLevelId(int tournament)
    {
        if (tournament == 0) return DefaultTournamentLevelIndex;
        int[] empty = Array.FindAll(_secondTournamentIndexes, level => _driveCounts.GetValueOrDefault(level) == 0);
        return empty.Length > 0 ? empty[0] : _secondTournamentIndexes[Random.Shared.Next(Rounds)];
    }

    public bool IsTournamentAvailable(int tournamentIndex) => GetLevels(tournamentIndex).All(IsLevelAvailable);

    /// <summary>There is somebody to race against. A service may know levels that this game doesn't have.</summary>
    public bool IsLevelAvailable(int levelIndex) => _driveCounts.GetValueOrDefault(levelIndex) > 0 && IsLevelThere(levelIndex);

    /// <summary>All rounds of a tournament are ridden on this level, each against faster riders.</summary>
    public static bool HasRounds(int level) => TournamentLevels.Contains(level);

    public bool IsAnyTournamentAvailable() => IsTournamentAvailable(0) || IsTournamentAvailable(1);

    /// <summary>True, too, for a level of which nothing is known yet.</summary>
    public bool DoesTournamentNeedDrives(int level) => IsInitialized && _driveCounts.GetValueOrDefault(level) < GetNumberOfDrivesNeededForLevel(level);

    public int GetNumberOfDrivesNeededForLevel(int levelIndex) =>
        _secondTournamentIndexes.Contains(levelIndex) ? NumberOfSlotsPerRound : NumberOfSlotsPerRound * RoundsWithHarderOnes;

    internal void SetLevelIndexes(DateTime today)
    {
        int day = Math.Max(0, (today - TournamentsDayZero).Days);
        DefaultTournamentLevelIndex = TournamentLevels[day % TournamentLevels.Length];
        TommorrowsDefaultTournamentLevelIndex = TournamentLevels[(day + 1) % TournamentLevels.Length];
        int first = day * Rounds % SecondTournamentLevels.Length;
        _secondTournamentIndexes = SecondTournamentLevels[first..(first + Rounds)];
    }

    private static bool IsLevelThere(int level) =>
        LevelDataManager.Instance is { } levels && levels.DoesLevelExist(level) && !levels.GetLevelData(level).IsMissing;

    private int[] GetLevels(int tournament) => tournament switch
    {
        0 => [DefaultTournamentLevelIndex],
        1 => _secondTournamentIndexes,
        _ => [],
    };

    private void CheckLevels(Action? callback)
    {
        foreach (int level in (int[])[DefaultTournamentLevelIndex, TommorrowsDefaultTournamentLevelIndex, .. _secondTournamentIndexes]) CheckLevel(level, callback);
    }

    private void CheckLevel(int level, Action? callback) => FirebaseDb.GetTournamentChildCountForLevel(
        level,
        count =>
        {
            _driveCounts[level] = count;
            callback?.Invoke();
        },
        callback);
}
