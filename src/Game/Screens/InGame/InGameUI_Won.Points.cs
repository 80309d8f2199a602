using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <content>Once there is a way on, the page counts what the tricks and stars were worth. All of that is the player's already.</content>
public sealed partial class InGameUI_Won
{
    /// <summary>For looking at stars and time before the page turns.</summary>
    private const float PointsDelay = 1.2f;

    private const float StarFallSeconds = 0.3f;
    private const float StarGap = 0.4f;

    /// <summary>For looking at the bar before it turns back.</summary>
    private const float RestSeconds = 1.5f;

    /// <summary>For seeing a new level that somebody in a hurry has called up.</summary>
    private const float NewLevelSeconds = 0.8f;

    private RunResult? _counted;
    private LevelExperienceManager.ExperienceData _experience;
    private Routine? _count;
    private bool _isCounted;

    /// <summary>There is nothing left to hurry.</summary>
    private bool IsTold => _age >= WonView.End && (_isCounted || _count is null);

    private int StarPoints => _counted is null ? 0 : _counted.Stars * LevelExperienceManager.ExperiencePerStar;

    /// <summary>Challenges and levels that are only tried out bring none.</summary>
    private void SetPoints(WonView view, LevelController run, RunResult result)
    {
        _counted = null;
        view.Level.IsActiveItself = false;
        if (LevelExperienceManager.Instance is not { } levels) return;
        _experience = levels.GetBaseExperienceData();
        view.Level.IsActiveItself = true;
        view.Level.Show(_experience);
        if (_experience.expGot <= 0) return;
        _counted = result;
        view.SetPoints(result.Tricks, result.TrickFactor, _experience.expGot);
    }

    private void BeginWithoutPoints()
    {
        _count?.Stop();
        _count = null;
        _isCounted = false;
    }

    /// <summary>Without tricks there is little to count: all rows stand there at once, and the player's level rises beside the reward.</summary>
    private void ShowPointsWithoutTricks()
    {
        if (_counted is null || _isCounted || HasTricks(_counted) || _view is not { } view) return;
        view.ShowPoints();
        _count = StartRoutine(RaiseLevel(view));
    }

    private void CountPoints()
    {
        if (_counted is not null && !_isCounted && HasTricks(_counted) && _view is { } view) _count = StartRoutine(CountPoints(view, _counted));
    }

    private static bool HasTricks(RunResult result) => result.Tricks.Any(static trick => trick.Points > 0);

    private IEnumerator RaiseLevel(WonView view)
    {
        view.Level.StarCalculateExp(_experience);
        yield return Wait.Until(() => !view.Level.IsRunning);
        _isCounted = true;
    }

    private IEnumerator CountPoints(WonView view, RunResult result)
    {
        yield return Wait.RealSeconds(PointsDelay);
        view.TurnTo(showsPoints: true);
        bool areTricksCounted = false;
        view.Points.StartCountingTricks(result.Tricks, result.TrickFactor, _experience.expGot - StarPoints, () => areTricksCounted = true);
        yield return Wait.Until(() => areTricksCounted);
        for (int i = 0; i < result.Stars; i++)
        {
            view.Points.ShowStar(i);
            yield return Wait.RealSeconds(StarFallSeconds);
            view.Points.AddExpToTotalExp(LevelExperienceManager.ExperiencePerStar);
            yield return Wait.RealSeconds(StarGap);
        }

        yield return RaiseLevel(view);
        yield return Wait.RealSeconds(RestSeconds);
        view.TurnTo(showsPoints: false);
    }

    /// <summary>For players in a hurry.</summary>
    private void ShowAllPoints(WonView view)
    {
        _count?.Stop();
        if (_counted is null || _isCounted) return;
        _isCounted = true;
        view.TurnTo(showsPoints: false, isAtOnce: true);
        bool isHigher = view.Level.IsRiseToCome;
        view.Level.Finish();

        // The press that brings the news must not lead away from it.
        if (isHigher && _age >= WonView.End) controller.HoldNavigationButtons(NewLevelSeconds);
    }
}
