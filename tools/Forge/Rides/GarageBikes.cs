/*
 * Reads the garage's bikes from the content store once, on first use, and offers each of them
 * twice: with its base stats and with its highest ones. Create hands out trial bikes whose objects
 * are built only when a ride asks for one, from a template that all rides share. Each is stripped
 * to what acts on the ride before the tweaks are applied. GetStats looks up the same list.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Forge.Rides;

/// <summary>The bikes that players ride, new and fully upgraded: without rider, looks and sounds, which don't act on the ride.</summary>
public static class GarageBikes
{
    /// <summary>
    /// Lazy runs Read only once, even if several threads ask first at the same time.
    /// </summary>
    private static readonly Lazy<(Bike Model, string Name, BikeStatValues New, BikeStatValues Upgraded, Template Template)[]> Bikes = new(Read);

    /// <summary>
    /// The query runs anew on each enumeration, and the function inside makes a new object on each
    /// call, so tweaks on one ride's bike don't reach another's.
    /// </summary>
    public static IEnumerable<TrialBike> Create(BikeTweaks tweaks) =>
        from bike in Bikes.Value
        from isNew in (bool[])[true, false]
        select new TrialBike(
            isNew ? bike.Name : $"{bike.Name} upgraded", isNew ? bike.New : bike.Upgraded, () => tweaks.Apply(CreateBare(bike.Template)), GroundKind.Mesh) { IsNew = isNew };

    /// <summary>What the upgrades of one of them are worth.</summary>
    public static BikeStatValues GetStats(Bike model, bool isNew)
    {
        var bike = Array.Find(Bikes.Value, bike => bike.Model == model);
        return isNew ? bike.New : bike.Upgraded;
    }

    private static (Bike, string, BikeStatValues, BikeStatValues, Template)[] Read()
    {
        var assets = new AssetStore();
        var garage = assets.Load<BikeDataStorageSO>("data/bikes.json");
        float slowest = garage.GetMinimumValueForEachStat()[(int)BikeStats.TopSpeed];
        float fastest = garage.GetMaximumValueForEachStat()[(int)BikeStats.TopSpeed];
        // Top speed becomes a share of the garage's range, while the other stats go in unchanged.
        // With a slowest of 80 and a fastest of 120, a bike of 100 gets 0.5.
        BikeStatValues Values(float[] stats) => new(
            stats[(int)BikeStats.Acceleration], stats[(int)BikeStats.Rotation], (stats[(int)BikeStats.TopSpeed] - slowest) / (fastest - slowest), stats[(int)BikeStats.Jump]);

        return [.. garage.BikeDataSOsOrdered.OfType<BikeDataSO>().Select(bike =>
        {
            Template template = bike.BikePrefab!.Load();
            _ = template.Model; // read before many rides begin at the same time
            return (bike.BikeType, bike.Name, Values(bike.BaseStats), Values(bike.MaxStats), template);
        })];
    }

    private static SceneObject CreateBare(Template template)
    {
        SceneObject thing = template.Create();
        SceneObject body = thing.GetInChildren<BikeController>(includeInactive: true)!.Object;
        // Walks a copy, so that destroying parts can't disturb the loop. Only the body's own
        // components are sifted; those of its children stay, apart from the children removed by
        // name below.
        foreach (Component part in body.Components.ToArray())
        {
            if (part is not (Collider or RigidBody or BikeController or TrickController)) part.DestroyNow();
        }

        foreach (string name in (string[])["looks", "rider", "weight", "exhaust"]) body.FindChild(name)?.DestroyNow();
        foreach (Wheel wheel in body.GetAllInChildren<Wheel>(includeInactive: true)) wheel.VisualTransform = null;
        return thing;
    }
}
