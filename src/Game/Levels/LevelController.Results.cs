using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels;

/// <content>
/// How a run ends. A death has a result, too, but only the goal ends the run. The page with the result opens before anything is saved, so that
/// it can compare with what was.
/// </content>
public partial class LevelController
{
    /// <summary>What the run has come to at the goal. None before.</summary>
    public RunResult? Result => Ride.Result;

    /// <summary>A developer has ended the run, or taken a short cut: it brings no best time, and nobody races against it.</summary>
    public bool WasFinishedByDebug => Ride.WasFinishedByDebug;

    /// <summary>The bike has crossed the finish. With a rule of a challenge still open, that is a death.</summary>
    public void SetGoalReached(bool wasFinishedByDebug)
    {
        Ride.WasFinishedByDebug |= wasFinishedByDebug || CHEAT_IS_TEST_LEVEL;
        if (!LevelChallengeController.AreActiveChallengesCompletedAtFinishLine())
        {
            FailAtFinishLine();
            return;
        }

        if (GameState != GameState.Running) return;
        RunResult result = Ride.Result = MakeResult();
        Action? payGems = null;
        Attempt(() => payGems = Progress(result));
        Ride.IsGoalReached = true;
        if (IsVersusLevel) Attempt(() => LevelExperienceManager.Instance?.VersusLevelFinished(result.IsWon));
        if (result.IsWon && !IsTriedOut) Attempt(ReportVictory);
        SetGameOver(result.IsWon ? GameResult.Victory : GameResult.Defeat, payGems);
    }

    /// <summary>
    /// Gives the run a result and shows it. At the goal that is the end of the run. Whatever fails on the way, what the player has won is saved.
    /// </summary>
    /// <param name="onUiSet">Called last.</param>
    public void SetGameOver(GameResult gameResult, Action? onUiSet = null)
    {
        if (IsGoalReached)
        {
            GameState = GameState.GameOver;
            if (Mode is { } mode && Result is { } result) Attempt(() => mode.OnFinished(this, result));
        }

        Ride.Outcome = LatestGameResult = gameResult;
        Callbacks.Raise(OnGameFinished, this);
        Attempt(AchievementManager.Flush);
        Attempt(() => GameStatsManager.ReportTrackEnded(IsGoalReached));
        Attempt(GameStatsManager.Flush);
        bool isShown = false;
        Attempt(() =>
        {
            IRidePages.Current?.ShowResult(this);
            isShown = true;
        });
        if (!IsTriedOut) Attempt(SaveGameData);
        Attempt(onUiSet);

        // Half a page may have no way on.
        if (!isShown) CoroutineRunner.WaitOneFrame(static () => IRidePages.Current?.GoToMenu(goToLevels: true));
    }

    /// <summary>For developers: the player wins now.</summary>
    public void ForceWinGame()
    {
        PlayerBike!.ForceReachGoal();
        SetGoalReached(wasFinishedByDebug: true);
    }

    /// <summary>For developers: the player loses now.</summary>
    public void ForceLoseGame()
    {
        const float TooLate = 1000f;
        if (!IsVersusLevel)
        {
            SetPlayerDead();
            return;
        }

        PlayerBike!.ForceReachGoal();
        Ghost?.SetGoalReached();
        ForceSetGameTime(TooLate);
        SetGoalReached(wasFinishedByDebug: true);
    }

    /// <summary>A step of the end that must not keep the next ones from being taken. Its failure is logged.</summary>
    private void Attempt(Action? step) => Callbacks.Raise(step, this);

    private RunResult MakeResult()
    {
        Tricks.Finish();
        float best = LevelDataManager.Instance?.GetBestLevelTime(LevelID) ?? float.PositiveInfinity;
        return new RunResult
        {
            LevelID = LevelID,
            Time = GameTime,
            IsWon = Mode?.HasWon(this) ?? AreRoundMissionsCompleted,
            Stars = GetStarsGot(),
            StarsBefore = LevelDataManager.Instance?.GetStarsFromLevel(LevelID) ?? 0,
            BestTimeBefore = best,
            IsBestTime = GameTime < best && !IsChallengeActive && !IsTournamentPractise,
            Tricks = [.. Tricks.Totals],
            TrickFactor = RunTricks.GetTimeModifier(GameTime, CurrentLevelData?.TargetTimeFor3Stars ?? 0f),
        };
    }

    /// <summary>There is no way back from here: the player starts anew or leaves.</summary>
    private void FailAtFinishLine()
    {
        List<LevelChallengeType> failed = LevelChallengeController.GetFailedChallengeTypes();
        Ride.Checkpoint.IsReached = false;
        PlayerBike?.KillPlayer(new BikeController.DeathParameters
        {
            CustomDeathMessage = failed.Select(LevelChallengeController.GetCustomDeathMessage).FirstOrDefault(),
            FailedChallenges = failed,
            FailReason = FailReason.Custom,
        });
    }

    private void ReportVictory()
    {
        if (LevelDataManager.Instance is not { } levels) return;
        string code = levels.GetAnalyticsLevelCode(LevelID);
        if (IsChallengeActive)
        {
            FirebaseAnalytics.SetChallengeFinished(code, LevelChallengeController.SelectedChallengeIndex);
        }
        else if (!IsVersusLevel)
        {
            FirebaseAnalytics.SetLevelFinished(code, IsSecondRoundLevel);
            if (!levels.IsLevelCompleted(LevelID)) FirebaseAnalytics.SetLevelFinishedFirstTime(code, IsSecondRoundLevel);
        }
    }
}
