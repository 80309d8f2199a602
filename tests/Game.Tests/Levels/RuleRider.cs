using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Tests.Levels;

/// <summary>Rides with the controls on the screen, by three rules: gas up to a pace, brake above it, and land level.</summary>
internal sealed class RuleRider : Component
{
    private const float Pace = 44f;

    protected override void OnFrame()
    {
        if (LevelController.Instance?.PlayerBike is not { } bike) return;
        float speed = bike.Velocity.Length() * 3.6f;
        float noseUp = MathF.Asin(Math.Clamp(bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees - bike.PitchRate * 15f;
        bool mustLean = !bike.IsAnyWheelOnGround && MathF.Abs(noseUp) > 8f;

        InGameUI_On display = InGameUIController.Instance!.GetUI<InGameUI_On>()!;
        display.IsGasDown = speed < Pace;
        display.IsBrakeDown = speed > Pace + 10f;
        display.IsFlipForwardDown = mustLean && noseUp > 0f;
        display.IsFlipBackwardDown = mustLean && noseUp < 0f;
    }
}
