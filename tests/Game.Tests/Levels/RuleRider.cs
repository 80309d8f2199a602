using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Tests.Levels;

/// <summary>Rides with the controls on the screen, by three rules: gas up to a pace, brake above it, and land level.</summary>
internal sealed class RuleRider
{
    private const float Pace = 44f;

    private static InGameUI_On Display => InGameUIController.Instance!.GetUI<InGameUI_On>()!;

    /// <summary>Once a frame.</summary>
    public void Act()
    {
        if (LevelController.Instance!.PlayerBike is not { } bike) return;
        float speed = bike.Velocity.Length() * 3.6f;
        float noseUp = MathF.Asin(Math.Clamp(bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees - bike.PitchRate * 15f;
        bool mustLean = !bike.IsAnyWheelOnGround && MathF.Abs(noseUp) > 8f;
        Display.IsGasDown = speed < Pace;
        Display.IsBrakeDown = speed > Pace + 10f;
        Display.IsFlipForwardDown = mustLean && noseUp > 0f;
        Display.IsFlipBackwardDown = mustLean && noseUp < 0f;
    }
}
