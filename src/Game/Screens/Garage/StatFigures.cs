/*
 * Turns upgrade levels into short texts by building two BikeController objects, one before and one
 * after, and comparing what they yield. DescribeNext and DescribeStage differ in the levels they
 * hand to Describe, which has Make apply the stats and picks figure and wording by stat. Mass and
 * drag are read once per object and feed the pace calculations.
 */
using Korvalo.Engine.Physics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Screens.Garage;

/// <summary>What upgrades of a bike bring, in figures.</summary>
internal sealed class StatFigures(BikeDataManager bikes, Bike bike)
{
    private readonly float _mass = Find(bikes, bike, "mass", 250f);
    private readonly float _drag = Find(bikes, bike, "linearDrag", 0.55f);

    /// <summary>What another step of a stat brings, or what there is if none can be taken.</summary>
    public string DescribeNext(BikeUpgradeLevel levels, BikeStats stat)
    {
        // Without a step both bikes are equal: speed and acceleration then give a single figure,
        // rotation and jump an empty text.
        int step = levels.CanUpgradeStat(stat) ? 1 : 0;
        return Describe(stat, levels.GetLevelForStat, each => levels.GetLevelForStat(each) + (each == stat ? step : 0));
    }

    /// <summary>What all the steps to a stage have brought.</summary>
    public string DescribeStage(int stage)
    {
        return $"{Get(BikeStats.TopSpeed)}\n{Get(BikeStats.Acceleration)}";

        // Stage 3 compares all stats at the cap for 1 with all stats at the cap for 2.
        string Get(BikeStats stat) => Describe(stat, _ => BikeUpgradeLevel.GetStatCapForStage(stage - 2), _ => BikeUpgradeLevel.GetStatCapForStage(stage - 1));
    }

    private string Describe(BikeStats stat, Func<BikeStats, int> getLevelBefore, Func<BikeStats, int> getLevelAfter)
    {
        BikeController before = Make(getLevelBefore), after = Make(getLevelAfter);
        // Height grows with the square of the take-off speed, hence the square for jumps: a force
        // ratio of 1.1 gives 1.21, shown as 21.0 %.
        return stat switch
        {
            BikeStats.TopSpeed => $"{Join(before.GetPace(_mass, _drag).TopSpeed, after.GetPace(_mass, _drag).TopSpeed, "0.0")} km/h",
            BikeStats.Acceleration => $"{Join(before.GetPace(_mass, _drag).Seconds, after.GetPace(_mass, _drag).Seconds, "0.00")} s to 90 km/h",
            BikeStats.Rotation => Grow(after.Torque.FlipTorqueOnAir / before.Torque.FlipTorqueOnAir, "faster flips"),
            _ => Grow(MathF.Pow(after.Force.JumpForce / before.Force.JumpForce, 2f), "higher jumps"),
        };
    }

    private static string Join(float before, float after, string format) =>
        before == after ? before.ToString(format) : $"{before.ToString(format)} → {after.ToString(format)}";

    private static string Grow(float factor, string what) => factor > 1f ? $"{100f * (factor - 1f):0.0} % {what}" : "";

    /// <summary>
    /// A missing prefab, a missing field and a value of 0 or less all lead to the usual one.
    /// </summary>
    private static float Find(BikeDataManager bikes, Bike bike, string field, float usual) =>
        bikes.GetBikeDataForBike(bike).BikePrefab?.Load().FindValue<float>("body", nameof(RigidBody), field) is { } value and > 0f ? value : usual;

    private BikeController Make(Func<BikeStats, int> getLevel)
    {
        var made = new BikeController();
        // Top speed alone is converted through GetStatValue01; the others go in as stored.
        made.ApplyStats(new BikeStatValues(
            Get(BikeStats.Acceleration),
            Get(BikeStats.Rotation),
            bikes.GetStatValue01(BikeStats.TopSpeed, Get(BikeStats.TopSpeed)),
            Get(BikeStats.Jump)));
        return made;

        float Get(BikeStats stat) => bikes.BikeDataStorageSO.GetStatValueForLevel(bike, stat, getLevel(stat));
    }
}
