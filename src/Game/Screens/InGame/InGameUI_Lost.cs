using Korvalo.Engine.Input;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a crash, and of a level that was lost at its goal.</summary>
public sealed class InGameUI_Lost : InGameUI_Result
{
    /// <summary>Seconds in which all that drives is still meant for the bike that has just crashed: the word of the page stands by then.</summary>
    private const float RidingSeconds = 0.5f;

    /// <summary>Falls in one level after which a player is stuck.</summary>
    private const int FallsBeforeQuietOffer = 8;

    private LostView? _view;
    private InputAction? _gas;
    private int? _ridingId;
    private int _level;
    private int _falls;

    public override void Enter()
    {
        int level = LevelController.Instance?.LevelID ?? 0;
        (_level, _falls) = (level, level == _level ? _falls + 1 : 1);
        base.Enter();
        AdManager.AdLoaded += SetNavButtons;
        _ridingId = World.Tweens.Call(RidingSeconds, EndRiding).InRealTime().Id;
        controller.SetNavigationButtonsPressBlocked(true);
    }

    public override void Exit()
    {
        Leave();
        base.Exit();
    }

    protected override (Engine.UI.UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        LevelController run = LevelController.Instance!;
        _view = new LostView(GetHeadline(run), run.PlayerBike?.LevelProgress01 ?? 0f, run.IsGoalReached, controller.Goals);
        return (_view, MakeButtons(run));
    }

    /// <summary>Until the player is back, the run goes on.</summary>
    protected override void OnFrame()
    {
        LevelController? run = LevelController.Instance;
        _view?.ShowTime(run?.GameTime ?? 0f);
        if (run is { IsVersusLevel: true, Ghost: { } rival }) _view?.ShowRival(rival.PercentageOnPath);

        // This key drives nothing, so it is meant for the page from the beginning. This frame still shows the old level: a new one is without its
        // bike and its air until its parts have started.
        if (_ridingId is not null && InputManager.Instance?.WasKeyPressedThisFrame(Key.Enter) == true) World.Post(controller.OnQuickCheckpointInput);
    }

    protected override void OnDestroyed() => Leave();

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

    /// <summary>An advert skips a level that keeps the next one locked. Who only practises on one may be far from it.</summary>
    private bool GetShouldShowSkip(LevelController run)
    {
        if (AdManager.IsQuiet && _falls < FallsBeforeQuietOffer) return false;
        if (run.LevelID < 0 || run.IsVersusLevel || run.IsTournamentPractise || LevelDataManager.Instance is not { } levels) return false;
        int next = levels.GetNextMainLevelIDfromID(run.LevelID);
        return next > 0 && levels.IsLevelLocked(next) && AdManager.IsAdAvailable(AdManager.AdType.skip_level);
    }

    /// <summary>From now on the buttons can be pressed. Whoever wants to ride on gives gas, without a look for the right one.</summary>
    private void EndRiding()
    {
        _ridingId = null;
        controller.SetNavigationButtonsPressBlocked(false);

        // The keys that lean have led the focus elsewhere.
        controller.FocusMainButton();
        if (LevelController.Instance is not { IsGoalReached: false } || InputManager.Instance is not { } input) return;
        input.Accept += OnAccept;
        if ((_gas = input.CreateGasButton()) is null) return;
        _gas.Performed += _ => controller.OnQuickCheckpointInput();
        _gas.Enable();
    }

    /// <summary>The button of a gamepad that clicks gives gas as well, unless its cursor stands on something to click.</summary>
    private void OnAccept()
    {
        if (InputManager.Instance is { IsCursorDrivingUI: true } && !controller.IsPointedAt) controller.OnQuickCheckpointInput();
    }

    private void Leave()
    {
        AdManager.AdLoaded -= SetNavButtons;
        World.Tweens.Cancel(_ridingId);
        InputManager.Instance?.Accept -= OnAccept;
        _gas?.Dispose();
        (_view, _gas, _ridingId) = (null, null, null);
    }

    private void SetNavButtons()
    {
        if (LevelController.Instance is not { } run) return;
        controller.SetNavigationButtons(MakeButtons(run), 0f);
        controller.SetNavigationButtonsPressBlocked(_ridingId is not null);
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
