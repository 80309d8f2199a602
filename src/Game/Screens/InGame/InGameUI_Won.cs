using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a level that was won. It opens before anything is saved, so it can tell whether the run was the best one.</summary>
public sealed partial class InGameUI_Won : InGameUI_Result
{
    private static readonly TimerFormatter_DynamicMmSsAndThreeDecimal timeFormatter = new();

    /// <summary>Seconds in which the time is counted up.</summary>
    public float timeRollSpeed = 0.6f;

    private WonView? _view;
    private float finalTime;
    private int numberOfStars = 1;
    private bool wasPersonalBest;

    public override void Enter()
    {
        base.Enter();
        BeginCeremony();
    }

    public override void Exit()
    {
        _view?.Rewards.View.Hide();
        _view = null;
        base.Exit();
    }

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        _view = new WonView();
        if (LevelController.Instance is { GameState: GameState.GameOver } run) SetFields(_view, run);
        return (_view, [null, null, new("Restart", controller.OnRestartButtonClicked), new("Continue", OnContinueClicked)]);
    }

    private static string Format(float seconds) =>
        timeFormatter.Format(TimeSpan.FromMilliseconds(Math.Round(seconds * 1000d, MidpointRounding.AwayFromZero)));

    private void OnContinueClicked()
    {
        bool isInSecondPack = LevelController.Instance is { } run
            && LevelPackManager.GetLevelData(LevelPackManager.LevelPack.Brasshaven, run.LevelID) is not null;
        if (LevelChallengeController.HasActiveChallenges || isInSecondPack) controller.OpenLevelSelection();
        else controller.OnMenuButtonClicked();
    }

    private void SetFields(WonView view, LevelController run)
    {
        finalTime = run.GameTime;
        view.TimeText.Text = "Time: " + Format(finalTime);
        view.StarsParent.IsActiveItself = !run.IsChallengeActive;
        (float two, float three) = run.DEBUG_TESTAUSTILA ? ShowTestLevel(view, run) : ShowLevel(view, run);
        numberOfStars = finalTime <= three ? 3 : finalTime <= two ? 2 : 1;
        view.Stars[1].Text = FormatTarget(two);
        view.Stars[2].Text = FormatTarget(three);
        ShowExperience(view, run);
    }

    private (float Two, float Three) ShowLevel(WonView view, LevelController run)
    {
        if (LevelDataManager.Instance is not { } levels || run.CurrentLevelData is not { } level) return (0f, 0f);
        view.LevelName.Text = $"{level.LevelCode} - {level.LevelName}";
        float best = levels.GetBestLevelTime(level.ID);
        wasPersonalBest = finalTime < best;
        bool isChallenge = LevelChallengeController.SelectedChallengeIndex != -1;
        ShowPersonalBest(
            view,
            isChallenge ? "Time not recorded in challenge" : wasPersonalBest ? "New Personal Best!" : "Personal best: " + Format(best),
            isGood: wasPersonalBest && !isChallenge);
        return run.IsSecondRoundLevel
            ? (levels.GetMissions(level.ID).TwoStarTime, levels.GetMissions(level.ID).ThreeStarTime)
            : (level.TargetTimeFor2Stars, level.TargetTimeFor3Stars);
    }

    /// <summary>A level that is played without the game around it has no place in any list.</summary>
    private (float Two, float Three) ShowTestLevel(WonView view, LevelController run)
    {
        view.LevelName.Text = $"999 - {run.MetaData?.Name}";
        ShowPersonalBest(view, "New Personal best: " + Format(finalTime), isGood: true);
        return (run.MetaData?.TargetTimeFor2Stars ?? 0f, run.MetaData?.TargetTimeFor3Stars ?? 0f);
    }

    private static void ShowPersonalBest(WonView view, string text, bool isGood)
    {
        view.PersonalBestText.Text = text;
        if (GameData.Instance?.UIColors is { } colours) view.PersonalBestText.Colour = isGood ? colours.PositiveColor : colours.DisabledColor;
    }

    private static string FormatTarget(float seconds) => Helpers.FormatRaceTime(seconds, 0) + Helpers.GetStringInSmallerSizeByPercent(75, "s");
}
