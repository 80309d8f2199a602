using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Bikes;

/// <summary>What the player's upgrades make of the bike.</summary>
public sealed partial class BikeController
{
    private const float MIN_TOP_SPEED_KMH = 120f;
    private const float MAX_TOP_SPEED_KMH = 140f;

    private float _authoredJumpForce = -1f;

    /// <summary>Takes the stats of the bike that the player has picked, whichever model this one shows.</summary>
    public void GetStatsForCurrentUpgradeLevel()
    {
        if (BikeDataManager.Instance is not { } garage)
        {
            ApplyStats(BikeStatValues.Stock);
            return;
        }

        Bike bike = garage.CurrentBike;
        ApplyStats(new BikeStatValues(
            garage.GetStatValueForBike(bike, BikeStats.Acceleration),
            garage.GetStatValueForBike(bike, BikeStats.Rotation),
            garage.GetStatValue01ForBike(bike, BikeStats.TopSpeed),
            garage.GetStatValueForBike(bike, BikeStats.Jump)));
    }

    /// <summary>Sets what the bike's upgrades decide.</summary>
    public void ApplyStats(BikeStatValues stats)
    {
        float u = stats.Acceleration - 1f;
        float w = stats.Rotation - 1f;
        Force.MaxForce = 850f + 200f * u;
        Force.MaxSpeedKMH = MIN_TOP_SPEED_KMH + (MAX_TOP_SPEED_KMH - MIN_TOP_SPEED_KMH) * Numbers.Clamp01(stats.TopSpeed01);
        Force.BrakingSpeed = 30f + 30f * u;
        Torque.FlipTorqueOnAir = 710f + 290f * w;
        Torque.FlipForwardTorqueOnGround = Torque.FlipBackwardTorqueOnGround = 1200f + 200f * w;
        Torque.BrakingTorque = 2000f + 1000f * u;
        ApplyJumpStat(stats.Jump);
    }

    /// <summary>How it gets on along the flat with these stats: its top speed in km/h, and the seconds from rest to 90 km/h.</summary>
    /// <param name="mass">In kilograms.</param>
    /// <param name="drag">Share of the speed that is lost in a second.</param>
    public (float TopSpeed, float Seconds) GetPace(float mass, float drag)
    {
        const float step = 0.02f, longest = 20f, goal = 90f;
        float speed = 0f, seconds = 0f;
        for (float time = 0f; time < longest; time += step)
        {
            float push = GetForceShare(speed, GetCurveTime(speed, isGas: true)) * Force.MaxForce * step * 1000f / mass;
            float next = (speed + push * KmhPerMetrePerSecond * step) * (1f - drag * step);
            if (speed < goal && next >= goal) seconds = time + step * (goal - speed) / (next - speed);
            speed = next;
        }

        return (speed, seconds);
    }

    public void ApplyJumpStat(Bike bike) => ApplyJumpStat(BikeDataManager.Instance?.GetStatValueForBike(bike, BikeStats.Jump) ?? 1f);

    /// <summary>Starts from the authored force each time, so that it never adds up.</summary>
    private void ApplyJumpStat(float jump)
    {
        if (_authoredJumpForce < 0f) _authoredJumpForce = Force.JumpForce;
        Force.JumpForce = _authoredJumpForce * jump;
    }
}
