using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a level that was won. It opens before anything is saved, so it can tell whether the run was the best one.</summary>
public sealed partial class InGameUI_Won : InGameUI_Result
{
    private static readonly TimerFormatter_DynamicMmSsAndThreeDecimal timeFormatter = new();

    /// <summary>Seconds in which the time is counted up.</summary>
    public float timeRollSpeed = 0.6f;

    private WonView? _view;
    private int _nextLevel = -1;
    private float finalTime;
    private int numberOfStars = 1;
    private bool wasPersonalBest;

    private static bool IsFromList => LevelChallengeController.HasActiveChallenges
        || (LevelController.Instance is { } run && LevelPackManager.GetLevelData(LevelPackManager.LevelPack.Brasshaven, run.LevelID) is not null);

    /// <summary>The way goes on, but not before everybody has said thank you.</summary>
    private bool IsEndOfFirstRound => _nextLevel >= LevelDataManager.SecondRoundLevelIndexOffset && LevelController.Instance is { IsSecondRoundLevel: false };

    public override void Enter()
    {
        base.Enter();
        SecretCollectibleManager.Instance?.SaveSecretCollectibleData();
        GameStatsManager.ReportProgress();
        GameStatsManager.Flush();
        BeginCeremony();
        OfferToFriends();
        OfferCheats();

        // What was just won is saved while this page is open. If that fails, nobody should ride on without knowing.
        PlayerNotices.Added += TellNotices;
        TellNotices();
    }

    public override void Exit()
    {
        Leave();
        _view?.Rewards.Hide();
        _view = null;
        BeginWithoutPoints();
        base.Exit();
    }

    /// <summary>The game may end while the page is open.</summary>
    protected override void OnDestroyed() => Leave();

    private static void TellNotices() => PopupController.Instance?.TellNotices();

    private void Leave()
    {
        PlayerNotices.Added -= TellNotices;
        LeaveFriends();
    }

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        _view = new WonView();
        _view.ReplayButton.OnClick = OnReplayPressed;
        if (LevelController.Instance is { Result: { } result } run) SetFields(_view, run, result);
        _nextLevel = FindNextLevel();

        // Where the way on leads into a level, the menu needs one of its own.
        NavigationButtonArgs? menu = _nextLevel < 0 ? null : new("Menu", controller.OnMenuButtonClicked);
        return (_view, [null, menu, new("Restart", controller.OnRestartButtonClicked), new("Continue", OnContinueClicked)]);
    }

    /// <summary>
    /// The level that winning this one opens, if the game has it; otherwise -1. Challenges and the levels of packs are chosen from their lists.
    /// </summary>
    private static int FindNextLevel()
    {
        if (IsFromList || LevelController.Instance is not { DEBUG_TESTAUSTILA: false, IsTournamentPractise: false } run) return -1;
        return LevelDataManager.Instance?.GetNextMainLevelIDfromID(run.LevelID) ?? -1;
    }

    private void OnContinueClicked()
    {
        if (_view is { Level.IsRiseToCome: true } view && _counted is not null && !_isCounted) ShowAllPoints(view);
        else if (_nextLevel >= 0 && !IsEndOfFirstRound) GoOn();
        else if (IsFromList) controller.OpenLevelSelection();
        else if (LevelController.Instance is { DEBUG_TESTAUSTILA: false, IsTournamentPractise: false }) controller.Switch<InGameUI_Ending>();
        else controller.OnMenuButtonClicked();
    }

    /// <summary>Rides on, unless there is something for the player that only the menu can give.</summary>
    private void GoOn()
    {
        if (LevelSelectionUI.IsNewUnlockAvailable) controller.OpenLevelSelection();
        else if (MainMenuUI.Instance?.CustomizeBikeUI is { IsUpgradeLessonDue: true }) controller.OnMenuButtonClicked();
        else controller.RideOn(_nextLevel);
    }

    private void SetFields(WonView view, LevelController run, RunResult result)
    {
        finalTime = result.Time;
        numberOfStars = result.Stars;
        (float two, float three) = run.GetTargetTimes();
        view.StarsParent.IsActiveItself = !run.IsChallengeActive;
        view.Stars[1].Text = FormatTarget(two);
        view.Stars[2].Text = FormatTarget(three);
        if (run.DEBUG_TESTAUSTILA) ShowTestLevel(view, run);
        else ShowLevel(view, run, result);
        SetPoints(view, run, result);
    }

    private void ShowLevel(WonView view, LevelController run, RunResult result)
    {
        if (run.CurrentLevelData is not { } level) return;
        view.Challenges.Show(level, run.IsChallengeActive ? LevelChallengeController.SelectedChallengeIndex : -1);
        view.LevelName.Text = level.GetTitle();
        bool isChallenge = LevelChallengeController.SelectedChallengeIndex != -1;
        wasPersonalBest = result.IsBestTime;
        ShowPersonalBest(
            view,
            isChallenge ? "Time not recorded in challenge" : run.IsTournamentPractise ? "Time not recorded in practice" : wasPersonalBest ? "New Personal Best!" : "Personal best: " + timeFormatter.Format(result.BestTimeBefore),
            isGood: wasPersonalBest);
    }

    /// <summary>A level that is played without the game around it has no place in any list.</summary>
    private void ShowTestLevel(WonView view, LevelController run)
    {
        view.LevelName.Text = $"999 - {run.MetaData?.Name}";
        ShowPersonalBest(view, "New Personal best: " + timeFormatter.Format(finalTime), isGood: true);
    }

    private static void ShowPersonalBest(WonView view, string text, bool isGood)
    {
        view.PersonalBestText.Text = text;
        if (GameData.Instance?.UIColors is { } colours) view.PersonalBestText.Colour = isGood ? colours.PositiveColor : colours.DisabledColor;
    }

    private static string FormatTarget(float seconds) => Helpers.FormatRaceTime(seconds, 0) + Helpers.GetStringInSmallerSizeByPercent(75, "s");
}
