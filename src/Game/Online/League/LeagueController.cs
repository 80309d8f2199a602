using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.League;

/// <summary>
/// The league: each match won is a step up its ladder, each lost one a step down, but not below a checkpoint. A season lasts a month.
/// </summary>
public sealed class LeagueController : Singleton<LeagueController>
{
    private const int MostShieldDays = 10;

    /// <summary>Nobody can have so many: the clock was set back.</summary>
    private const int ImpossibleShieldDays = 20;

    private static readonly string[] Achievements = ["achievement_bronze", "achievement_golden", "achievement_grandmaster", "achievement_legendary"];

    public LeagueData leagueData = new();

    /// <summary>The search for somebody to race against, while it goes on. Answers to an earlier one come too late.</summary>
    private object? _search;

    /// <summary>Somebody whom the player has met and not raced yet.</summary>
    private TrackData? _rival;

    private bool _wasShieldActiveOnStart;
    private bool _wasShieldUsed;

    /// <summary>The season's record has changed.</summary>
    public event Action? MatchCompleted;

    /// <summary>The player has taken the reward of a step.</summary>
    public event Action? RewardClaimed;

    public enum LeagueStepState
    {
        Locked = 0,
        Current = 1,
        Completed = 2,
    }

    public static bool IsLeagueUnlocked => LevelDataManager.Instance?.GetHighestOpenLevelNumber() > GameModeUnlock.LeagueUnlockLevel;

    public LeagueSaveData GetLeagueSaveData => LocalDataManager.Instance?.LeagueSaveData ?? new LeagueSaveData();

    private static DateTime Now => DateTimeProvider.GetCurrentTime();

    private static TimeSpan ShieldLeft => (LocalDataManager.Instance?.LeagueProtectionEnds ?? DateTime.MinValue) - Now;

    /// <summary>
    /// Looks for somebody to race against. Who leaves the game from now on has lost; who only leaves the screen meets the same rival again.
    /// </summary>
    /// <param name="onFound">The race can begin.</param>
    /// <param name="onMissing">There is nobody, or nobody answers. That costs nothing.</param>
    /// <returns>False while an earlier search goes on.</returns>
    public bool StartMatch(Action<TrackData> onFound, Action onMissing)
    {
        if (_search is not null || LeagueManager.Instance is not { } drives || LocalDataManager.Instance is not { } save) return false;
        CheckSeason();
        CheckShieldValidity();
        _wasShieldActiveOnStart = IsShieldActive();
        save.HasUnfinishedLeagueMatch = true;
        object search = _search = new object();
        if (_rival is not null) World.Post(() => Meet(_rival));
        else drives.GetLeagueDrive(Meet, Miss);
        return true;

        void Meet(TrackData rival)
        {
            if (_search != search) return;
            (_search, _rival) = (null, rival);
            LeagueManager.CurrentOpponentProfile = rival.Profile;
            onFound(rival);
        }

        void Miss()
        {
            if (_search != search) return;
            CancelSearch();
            D.LogWarning("[LeagueUI] Error fetching league opponent drive");
            onMissing();
        }
    }

    /// <summary>The player has turned back before there was anybody to race against.</summary>
    public void CancelSearch()
    {
        if (_search is null) return;
        _search = null;
        LocalDataManager.Instance?.HasUnfinishedLeagueMatch = _rival is not null;
    }

    /// <summary>The match couldn't begin. The next search finds somebody else.</summary>
    public void DropMatch()
    {
        _rival = null;
        LeagueManager.CurrentOpponentProfile = null;
        LocalDataManager.Instance?.HasUnfinishedLeagueMatch = false;
    }

    /// <summary>Books a match, in the season in which it ends.</summary>
    public void OnMatchCompleted(bool won)
    {
        if (LocalDataManager.Instance is not { } save) return;
        CheckSeason();
        _wasShieldUsed = false;
        _rival = null;
        if (save.HasUnfinishedLeagueMatch) LeagueManager.Instance?.SetLeagueWinLossData(won);
        save.HasUnfinishedLeagueMatch = false;
        CheckShieldValidity();

        LeagueSaveData season = save.LeagueSaveData;
        if (season is { TotalWins: 0, TotalLosses: 0 }) FirebaseAnalytics.SetRankReached((int)LeagueManager.LeagueRank.Rookie);
        bool isSafe = !won && (season.CurrentWins == 0 || IsCheckpoint(season.CurrentWins));
        if (won)
        {
            season.CurrentWins++;
            season.TotalWins++;
        }
        else
        {
            season.TotalLosses++;
            if (!isSafe) _wasShieldUsed = _wasShieldActiveOnStart || IsShieldActive();
            if (!isSafe && !_wasShieldUsed) season.CurrentWins--;
        }

        save.LeagueSaveData = season;
        _wasShieldActiveOnStart = false;
        if (isSafe) return;
        Callbacks.Raise(MatchCompleted, this);
        foreach (string achievement in Achievements) AchievementManager.SetAchievementProgress(achievement, season.CurrentWins);
    }

    public void OnRewardClaimed() => Callbacks.Raise(RewardClaimed, this);

    /// <summary>Ends the season if its month is over. A phone may keep the game open for weeks, and progress from elsewhere may be older.</summary>
    public void CheckSeason()
    {
        if (LocalDataManager.Instance is { } save && IsSeasonOver(save.LeagueSaveData.TimeStarted)) ResetData();
    }

    /// <summary>Ends the season now, for developers.</summary>
    public void ResetLeague()
    {
        ResetData();
        Callbacks.Raise(MatchCompleted, this);
    }

    public static bool IsShieldActive() => ShieldLeft > TimeSpan.Zero;

    /// <summary>There is no use in getting more of it.</summary>
    public static bool IsShieldAtMax() => ShieldLeft.Days > MostShieldDays;

    /// <summary>None without a shield.</summary>
    public static CountdownTimer? GetShieldTimer() => IsShieldActive() ? MakeTimer(ShieldLeft) : null;

    public CountdownTimer GetSeasonTimeLeft() => MakeTimer(GetLeagueSaveData.TimeStarted.AddMonths(1) - Now);

    /// <summary>The last loss has cost no step. Asked once.</summary>
    public bool GetWasShieldUsed() => _wasShieldUsed && !(_wasShieldUsed = false);

    public LeagueStepState GetStepState(int index)
    {
        int current = Math.Min(GetLeagueSaveData.CurrentWins, leagueData.GetTotalStepsCount() - 1);
        return index == current ? LeagueStepState.Current : index < current ? LeagueStepState.Completed : LeagueStepState.Locked;
    }

    public bool IsCheckpoint(int index) => leagueData.IsStepCheckpoint(index);

    /// <summary>The player is still below the first checkpoint, and this is it.</summary>
    public bool IsFirstCheckpointAndNoCpReached(int index) => index == leagueData.GetFirstCheckpointIndex() && GetLeagueSaveData.CurrentWins < index;

    /// <summary>The season of May 2025 is number 0.</summary>
    public int GetSeasonNumber() => (GetLeagueSaveData.TimeStarted.Year - 2025) * 12 + GetLeagueSaveData.TimeStarted.Month - 5;

    /// <summary>Wins beyond the last step.</summary>
    /// <param name="wins">Those of the player without it.</param>
    public int GetWinDifferenceFromLegend(int wins = 0) => Math.Max(0, (wins > 0 ? wins : GetLeagueSaveData.CurrentWins) - leagueData.GetTotalStepsCount() + 1);

    protected override void OnStart()
    {
        if (LocalDataManager.Instance is not { } save) return;
        CheckSeason();
        CheckShieldValidity();

        // Who leaves in the middle of a match has lost it.
        if (save.HasUnfinishedLeagueMatch) OnMatchCompleted(won: false);
    }

    /// <summary>A clock that was set back ends no season, unless it stood so wrong before that the player would wait for months.</summary>
    private static bool IsSeasonOver(DateTime started) => Now >= started.AddMonths(1) || (!DateTimeProvider.IsTimeLost && started > Now.AddMonths(1));

    private static CountdownTimer MakeTimer(TimeSpan left) => new(left, TimeSpan.FromSeconds(1), new TimerFormatter_DynamicDdHhMmSs());

    private static void CheckShieldValidity()
    {
        if (!DateTimeProvider.IsTimeLost && ShieldLeft.Days > ImpossibleShieldDays) LocalDataManager.Instance?.LeagueProtectionEnds = Now.AddDays(-1);
    }

    /// <summary>Ends the season: what was reached goes into the history, what was won and not taken to the player.</summary>
    private void ResetData()
    {
        if (LocalDataManager.Instance is not { } save) return;
        LeagueSaveData old = save.LeagueSaveData;
        save.LeagueSaveData = new LeagueSaveData { TimeStarted = new DateTime(Now.Year, Now.Month, 1) };
        if (old.CurrentWins == 0) return;

        LeagueHistoryData history = save.LeagueHistoryData;
        history.RanksAchieved[Math.Min(leagueData.GetDivisionIndex(old.CurrentWins), history.RanksAchieved.Length - 1)]++;
        history.HighestWins = Math.Max(history.HighestWins, old.CurrentWins);
        save.LeagueHistoryData = history;
        foreach (RewardData reward in leagueData.GetUnclaimedRewards(old))
        {
            reward.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: true, reward.GetSponsorMultiplier());
        }

        LocalDataManager.RaiseResetContainers();
    }
}
