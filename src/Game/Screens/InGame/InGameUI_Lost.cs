using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a crash, and of a level that was lost at its goal.</summary>
public sealed class InGameUI_Lost : InGameUI_Result
{
    public override void Enter()
    {
        base.Enter();
        AdManager.AdLoaded += SetNavButtons;
    }

    public override void Exit()
    {
        AdManager.AdLoaded -= SetNavButtons;
        base.Exit();
    }

    protected override (Engine.UI.UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        LevelController run = LevelController.Instance!;
        return (new LostView(GetHeadline(run), run.GameTime, run.PlayerBike?.LevelProgress01 ?? 0f), MakeButtons(run));
    }

    protected override void OnDestroyed() => AdManager.AdLoaded -= SetNavButtons;

    private static string GetHeadline(LevelController run)
    {
        if (run.IsGoalReached && run.IsSecondRoundLevel) return "Missions failed";
        return run.LatestDeathParameters?.FailReason switch
        {
            FailReason.Killzone => "Out of track",
            FailReason.Explosion => "Boom!",
            FailReason.Hazard => "Ouch!",
            FailReason.Custom => run.CustomDeathMessage ?? "",
            FailReason.TooSlowForTiltedRamp => "Too slow!",
            _ => "Crash",
        };
    }

    /// <summary>An advert skips a level that keeps the next one locked.</summary>
    private static bool GetShouldShowSkip(LevelController run)
    {
        if (run.LevelID < 0 || run.IsVersusLevel || LevelDataManager.Instance is not { } levels) return false;
        int next = levels.GetNextMainLevelIDfromID(run.LevelID);
        return next > 0 && levels.IsLevelLocked(next) && AdManager.IsAdAvailable(AdManager.AdType.skip_level);
    }

    private void SetNavButtons()
    {
        if (LevelController.Instance is { } run) controller.SetNavigationButtons(MakeButtons(run), 0f);
    }

    private NavigationButtonArgs?[] MakeButtons(LevelController run)
    {
        bool hasCheckpoint = run.IsCheckpointReached && !(run.IsSecondRoundLevel && run.IsGoalReached);
        var restart = new NavigationButtonArgs("Restart", controller.OnRestartButtonClicked) { Icon = "Restart" };
        return
        [
            new("Menu", controller.OnMenuButtonClicked),
            hasCheckpoint && (run.IsSecondRoundLevel || !run.IsVersusLevel) ? restart : null,
            GetShouldShowSkip(run) ? new("Skip Level", controller.OnSkipLevelClicked) { IsAd = true } : null,
            hasCheckpoint ? new("Checkpoint", controller.OnCheckpointButtonClicked) { Icon = "Checkpoint" } : restart,
        ];
    }
}
