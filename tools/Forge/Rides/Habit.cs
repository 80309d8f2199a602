using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>What somebody does in each moment, whatever the level brings. No level should be won that way with three stars.</summary>
public sealed record Habit(string Name, Action<BikeController, BikeHands> Act)
{
    /// <summary>What those do who have never played.</summary>
    public static readonly Habit GasAlone = new("gas alone", static (_, hands) => hands.Move = 1f);

    /// <summary>A raised front wheel rolls over ledges, and into nearly everything else.</summary>
    public static readonly Habit NoseUp = new("gas with the nose up", KeepNoseUp);

    private static void KeepNoseUp(BikeController bike, BikeHands hands)
    {
        const float nose = 20f, foresight = 0.2f, patience = 2f;
        hands.Move = 1f;
        float now = MathF.Asin(Math.Clamp(bike.Forward.Y, -1f, 1f));
        float missing = nose - (now - bike.PitchRate * foresight) * Rotations.ToDegrees;
        hands.Lean = !bike.IsAnyWheelOnGround || MathF.Abs(missing) < patience ? 0f : missing > 0f ? -1f : 1f;
    }
}
