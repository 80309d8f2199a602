/*
 * Fires the actions on its object once the level runs, through a delay handler, with no collider
 * and as an OnEnter.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>A sensor that fires the actions on its object when the run begins.</summary>
public sealed class TriggerableGameStart : Component
{
    public DelayHandler delayHandler = new();

    private TriggerActions? _actions;

    protected override void OnStart()
    {
        // Must exist before OnGameStarted can run, which may be just below.
        _actions = new TriggerActions(Object);
        if (LevelController.Instance is not { } controller) return;
        // If the run has already begun, it fires now instead of waiting for the event.
        if (controller.GameState == GameState.Running) OnGameStarted();
        else controller.OnGameStarted += OnGameStarted;
    }

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is { } controller) controller.OnGameStarted -= OnGameStarted;
        delayHandler.Dispose();
    }

    private void OnGameStarted() => delayHandler.Invoke(() => _actions?.Fire(null, Triggerable.ActivationType.OnEnter));
}
