/*
 * Holds the ride while its page is open and offers the ways on from there. Enter stops the clock,
 * raises GamePaused, fills the buttons and takes the input; Exit undoes this and raises
 * GameResumed. SubscribeInputs ties the keys to the page for just that time.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a ride that stands still.</summary>
public class InGameUI_Pause : InGameUI_Base
{
    private readonly PauseView _view = new();
    private readonly Canvas _canvas = new("pause") { SortingOrder = 10, IsActiveItself = false };

    public static event Action? GamePaused;

    /// <summary>May be raised when no game was paused.</summary>
    public static event Action? GameResumed;

    public override void Init(InGameUIController owner)
    {
        _canvas.Children.Add([new Shape(Surfaces.Dim) { Place = Place.Fill() }, new LayoutBox { Children = { new PageRoom { Children = { _view } } } }]);
        Object.Children.Add(_canvas);
        base.Init(owner);
    }

    public override void Enter()
    {
        LevelController? run = LevelController.Instance;
        if (run is not null)
        {
            // A race goes on behind the page, as the opponent doesn't wait; other rides stand
            // still at scale 0.
            World.Clock.Scale = run.IsVersusLevel ? 1f : 0f;
            Callbacks.Raise(GamePaused, this);
        }

        NavigationButtonArgs? checkpoint = run is { IsCheckpointReached: true } ? new("Checkpoint", controller.OnCheckpointButtonClicked) : null;
        controller.SetNavigationButtons(
        [
            new("Menu", controller.OnMenuButtonClicked),
            new("Restart", controller.OnRestartButtonClicked),
            checkpoint,
            new("Continue", () => controller.OnResumeButtonClicked(resetTricksUI: false)),
        ],
        0f);
        _canvas.IsActiveItself = true;
        _view.Show(run);
        SubscribeInputs(true);
    }

    public override void Exit()
    {
        SubscribeInputs(false);
        // Set back to 1 whichever way the page is left, or the next page would find the clock
        // standing.
        World.Clock.Scale = 1f;
        Callbacks.Raise(GameResumed, this);
        _canvas.IsActiveItself = false;
    }

    /// <summary>
    /// The input manager would otherwise keep calling a page that is gone.
    /// </summary>
    protected override void OnDestroyed() => SubscribeInputs(false);

    private void OnResumeInput()
    {
        // The ride page listens to the same pause key, so the press that opened this page must not
        // close it again.
        if (controller.HasJustSwitched || InGameUIController.IsBelowPopup) return;
        // Let go before resuming, so that a second press can't resume twice. Exit does it again,
        // which changes nothing.
        SubscribeInputs(false);
        controller.OnResumeButtonClicked(resetTricksUI: false);
    }

    private void SubscribeInputs(bool subscribe)
    {
        if (InputManager.Instance is not { } input) return;
        // Handlers are removed even when subscribing, so repeated calls leave one of each;
        // removing one that isn't there does nothing.
        input.Pause -= OnResumeInput;
        input.Decline -= OnResumeInput;
        input.UI_Restart -= controller.OnQuickRestartInput;
        input.UI_Checkpoint -= controller.OnQuickCheckpointInput;
        if (!subscribe) return;
        input.Pause += OnResumeInput;
        input.Decline += OnResumeInput;
        input.UI_Restart += controller.OnQuickRestartInput;
        input.UI_Checkpoint += controller.OnQuickCheckpointInput;
    }
}
