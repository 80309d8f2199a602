using Korvalo.Engine.Physics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <content>What upgrades make of a bike's stats, and how they are shown.</content>
public sealed partial class BikeDataStorageSO
{
    /// <summary>A bike of this mass in kilograms shows its acceleration as it is; a heavier one shows less.</summary>
    public const float DISPLAY_REFERENCE_MASS = 250f;

    /// <summary>What the engine's force is at an acceleration of 1.</summary>
    public const float MAX_FORCE_AT_STAT_1 = 850f;

    /// <summary>How much it grows with each further 1 of acceleration.</summary>
    public const float MAX_FORCE_PER_STAT = 200f;

    private static readonly int StatCount = Enum.GetValues<BikeStats>().Length;

    private readonly Dictionary<Bike, float> _bikeMassCache = [];

    public float GetStatValueForLevel(Bike bike, BikeStats stat, int level)
    {
        BikeDataSO data = GetBikeDataForId(bike);
        if (!data.BaseStats.IsNotNullAndHasIndex((int)stat) || !data.MaxStats.IsNotNullAndHasIndex((int)stat))
        {
            D.LogError($"stat out of range for bike {bike}: {stat}");
            return 0f;
        }

        float progress = Math.Clamp(level / (float)BikeUpgradeLevel.MAX_STAT_LEVEL, 0f, 1f);
        return float.Lerp(data.BaseStats[(int)stat], data.MaxStats[(int)stat], Math.Clamp(UpgradeStatCurve.At(progress), 0f, 1f));
    }

    public float GetDisplayStatValueForLevel(Bike bike, BikeStats stat, int level) =>
        ToDisplayStatValue(bike, stat, GetStatValueForLevel(bike, stat, level));

    /// <summary>The best of each stat that any bike can reach.</summary>
    public float[] GetMaximumValueForEachStat() => FindBest(static (_, _, value) => value);

    /// <summary>A little less than the lowest of each stat, so that bars are never empty.</summary>
    public float[] GetMinimumValueForEachStat() => FindLowest(static (_, _, value) => value);

    /// <inheritdoc cref="GetMaximumValueForEachStat"/>
    public float[] GetDisplayMaximumValueForEachStat() => FindBest(ToDisplayStatValue);

    /// <inheritdoc cref="GetMinimumValueForEachStat"/>
    public float[] GetDisplayMinimumValueForEachStat() => FindLowest(ToDisplayStatValue);

    /// <summary>In kilograms.</summary>
    public float GetBikeMass(Bike bikeId)
    {
        if (_bikeMassCache.TryGetValue(bikeId, out float mass)) return mass;
        return _bikeMassCache[bikeId] = FindMass(bikeId);
    }

    /// <summary>What players see of a stat: acceleration counts the bike's mass in.</summary>
    public float ToDisplayStatValue(Bike bikeId, BikeStats stat, float rawValue)
    {
        if (stat != BikeStats.Acceleration) return rawValue;
        float mass = GetBikeMass(bikeId);
        if (mass <= 0f || MathF.Abs(DISPLAY_REFERENCE_MASS - mass) < 0.000001f * MathF.Max(mass, DISPLAY_REFERENCE_MASS)) return rawValue;

        float force = MAX_FORCE_AT_STAT_1 + MAX_FORCE_PER_STAT * (rawValue - 1f);
        return (force * DISPLAY_REFERENCE_MASS / mass - MAX_FORCE_AT_STAT_1) / MAX_FORCE_PER_STAT + 1f;
    }

    private float FindMass(Bike bikeId)
    {
        BikeDataSO? data = FindBike(bikeId);
        if (data?.BikePrefab?.Load().FindValue<float>("body", nameof(RigidBody), "mass") is { } mass and > 0f) return mass;
        if (data is not null)
        {
            D.LogError($"no bike body found for {data}, its acceleration bar will read as if it weighed {DISPLAY_REFERENCE_MASS}", data);
        }

        return DISPLAY_REFERENCE_MASS;
    }

    private float[] FindBest(Func<Bike, BikeStats, float, float> show)
    {
        var best = new float[StatCount];
        foreach (BikeDataSO bike in Bikes) Collect(bike, bike.MaxStats, show, best, MathF.Max);
        return best;
    }

    private float[] FindLowest(Func<Bike, BikeStats, float, float> show)
    {
        const float above = 10f;
        const float share = 0.9f;

        var lowest = new float[StatCount];
        Array.Fill(lowest, above);
        foreach (BikeDataSO bike in Bikes) Collect(bike, bike.BaseStats, show, lowest, MathF.Min);
        return Array.ConvertAll(lowest, static value => value * share);
    }

    private static void Collect(
        BikeDataSO bike,
        float[] stats,
        Func<Bike, BikeStats, float, float> show,
        float[] found,
        Func<float, float, float> choose)
    {
        for (int i = 0; i < Math.Min(stats.Length, found.Length); i++) found[i] = choose(found[i], show((Bike)bike.id, (BikeStats)i, stats[i]));
    }
}
