using System.Numerics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>Wheels half as large again, on soft springs.</summary>
public sealed class BigWheelsChallenge : BikeChallenge
{
    private const float RadiusMultiplier = 1.5f;
    private const float SuspensionTravelMultiplier = 1.5f;

    /// <summary>How far the springs go from their usual strength to the softest there is.</summary>
    private const float LooserSuspensionAmount = 0.18f;

    private const float LOOSER_SUSPENSION_MIN_SPRING_MULTIPLIER = 0.15f;
    private const float LOOSER_SUSPENSION_MIN_DAMPER_MULTIPLIER = 0.4f;

    /// <summary>Metres that the bike starts higher, so that its wheels aren't in the ground.</summary>
    private const float Lift = 0.5f;

    public override LevelChallengeType Type => LevelChallengeType.BigWheels;

    protected override void Change(BikeController bike)
    {
        float spring = float.Lerp(1f, LOOSER_SUSPENSION_MIN_SPRING_MULTIPLIER, LooserSuspensionAmount);
        float damper = float.Lerp(1f, LOOSER_SUSPENSION_MIN_DAMPER_MULTIPLIER, LooserSuspensionAmount);
        foreach (Wheel wheel in bike.Wheels)
        {
            wheel.Resize(RadiusMultiplier, SuspensionTravelMultiplier);
            wheel.SetLooserSuspension(spring, damper);
        }

        if (bike.Object.GetInChildren<FrontFork>() is { } fork) fork.Transform.LocalScale *= RadiusMultiplier;
        bike.Holder.Transform.Position += Vector3.UnitY * Lift;
        bike.SetBigWheels();
    }
}
