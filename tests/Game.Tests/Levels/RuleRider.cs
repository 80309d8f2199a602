/*
 * Steers the living bike in each frame: a RiderRule decides through a BikeHands, and the outcome
 * is copied to the buttons of the in-game display.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Tests.Levels;

/// <summary>Rides by rule, with the controls on the screen.</summary>
internal sealed class RuleRider : Component
{
    private const float Pace = 44f;

    private readonly BikeHands _hands = new();
    private BikeController? _bike;
    private RiderRule? _rule;

    protected override void OnFrame()
    {
        if (LevelController.Instance?.PlayerBike is not { IsAlive: true } bike) return;
        // After a respawn the bike is another object, so it needs a rule of its own. The hands are
        // reused.
        if (bike != _bike) (_bike, _rule) = (bike, new RiderRule(bike, _hands) { WantedSpeed = Pace });
        // Has to come before the copying below, or the display would get the decisions of the
        // frame before.
        _rule!.Act();

        InGameUI_On display = InGameUIController.Instance!.GetUI<InGameUI_On>()!;
        display.IsGasDown = _hands.IsPressingGas;
        display.IsBrakeDown = _hands.IsPressingBrake;
        display.IsFlipForwardDown = _hands.IsPressingFlipForward;
        display.IsFlipBackwardDown = _hands.IsPressingFlipBackward;
    }
}
