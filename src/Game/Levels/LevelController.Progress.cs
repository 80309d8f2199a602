using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>What a finished run brings: stars, a best time, and the way to the next level.</content>
public partial class LevelController
{
    private const string PerfectedAchievement = "achievement_perfection";
    private const string BonusAchievement = "achievement_too_easy";

    /// <summary>The run was quicker than all before it.</summary>
    public bool WasNewRecord => Ride.WasNewRecord;

    /// <summary>From 1 to 3, by the run's time.</summary>
    public int GetStarsGot()
    {
        (float two, float three) = GetTargetTimes();
        return GameTime <= three ? 3 : GameTime <= two ? 2 : 1;
    }

    /// <summary>Nothing of what this round asks for is left undone.</summary>
    internal bool AreRoundMissionsCompleted => !IsSecondRoundLevel || AreMissionsCompleted();

    /// <summary>Everything that the second round of the level asks for is done.</summary>
    public bool AreMissionsCompleted() =>
        Missions is not { } missions
        || (NumberOfFrontflipsDone >= missions.FrontFlips
            && NumberOfBackflipsDone >= missions.BackFlips
            && NumberOfDoubleflipsDone >= missions.DoubleFlips
            && NumberOfTripleflipsDone >= missions.TripleFlips
            && WheelieDistance >= missions.WheelieDistance);

    /// <summary>Stores stars and best time of a victory that the player has had alone.</summary>
    public void SaveGameData()
    {
        bool counts = GameResult == GameResult.Victory && !IsVersusLevel && !IsTournamentPractise;
        if (!counts || Result is not { } result || LevelDataManager.Instance is not { } levels || LocalDataManager.Instance is null) return;

        levels.GiveStarProgressReward(LevelID, result.StarsBefore, result.Stars);
        if (result.StarsBefore < result.Stars) levels.SetStarsFromLevel(LevelID, result.Stars, payRewards: false);
        if (result.IsBestTime && !WasFinishedByDebug)
        {
            levels.SetNewBestLevelTime(LevelID, result.Time);
            Ride.WasNewRecord = true;
        }

        if (CurrentLevelData is not { } level) return;
        if (level.IsLevelPerfected()) AchievementManager.AchievementProgressed(PerfectedAchievement);
        if (level.IsBonusLevel && result.Stars == 3)
        {
            AchievementManager.SetAchievementProgress(BonusAchievement, levels.GetTotalCountOfBonusLevelsWith3Stars());
        }
    }

    /// <summary>Seconds for two stars, and for three.</summary>
    public (float Two, float Three) GetTargetTimes()
    {
        if (IsSecondRoundLevel && Missions is { } missions) return (missions.TwoStarTime, missions.ThreeStarTime);
        if (DEBUG_TESTAUSTILA) return (MetaData?.TargetTimeFor2Stars ?? 0f, MetaData?.TargetTimeFor3Stars ?? 0f);
        if (CurrentLevelData is { } level) return (level.TargetTimeFor2Stars, level.TargetTimeFor3Stars);
        return (0f, 0f);
    }

    /// <summary>Opens what follows the level. Answers what pays its gems, which waits until the result is shown.</summary>
    private Action? Progress(RunResult result)
    {
        bool counts = !DEBUG_TESTAUSTILA && !IsVersusLevel && !IsTournamentPractise && !IsChallengeActive;
        if (!counts || CurrentLevelData is not { } level) return null;

        int stars = result.Stars;
        if (result.IsWon && result.StarsBefore < stars) LevelSelectionEvents.RaiseLevelCompleted(LevelID, result.StarsBefore == 0);
        if (level.Pack == LevelPackManager.LevelPack.MainLevels) OpenNextLevel();
        else LevelPackManager.UpdateHighestLevelOpen(level.Pack, level.OrderNumber);

        // Who comes to the goal with missions left undone has the experience, and another try for the gems.
        bool hasGems = result.IsWon && (level.IsBonusLevel || stars == 3);
        Attempt(() => LevelExperienceManager.Instance?.LevelFinishedWithStars(stars));
        return hasGems ? () => LevelDataManager.Instance!.GiveLevelRewardToPlayer(LevelID, level.IsBonusLevel, stars) : null;
    }

    /// <summary>The player finds the next level chosen in the menu.</summary>
    private void OpenNextLevel()
    {
        int next = LevelDataManager.Instance!.GetNextMainLevelIDfromID(LevelID);
        if (next < 0 || !AreRoundMissionsCompleted) return;
        PlayerPrefsHelper.LastLevelOpened = next;
        if (IMenu.Current is not null) LevelSelectionEvents.RaiseLevelCompleted(LevelID, false);
    }
}
