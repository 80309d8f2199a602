/*
 * Lets each racer ride a level and keeps the replay of those who leave one. Make turns a racer's
 * garage figures into a rider through GetStats and gives it Open as the way to get a level. Open
 * also puts a recorder into the scene, and the last callback of Ride fetches the replay from it.
 */
using Korvalo.Common.Drives;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Replays;

namespace Korvalo.Forge.Drives;

/// <summary>Lets racers of all strengths ride a level, and records them as the game records players.</summary>
public sealed class DriveMaker(AssetStore assets)
{
    private readonly BikeDataStorageSO _garage = assets.Load<BikeDataStorageSO>("data/bikes.json");

    /// <summary>From the slowest to the fastest. Who never arrives leaves no drive.</summary>
    public List<TrackData> Make(int level)
    {
        List<TrackData> drives = [];
        foreach ((int i, Racer racer) in Racer.All.Index())
        {
            TrackData? drive = null;
            // The replay comes through the static Instance, so it depends on the recorder that
            // Open adds. If the callback never runs, drive stays null and the racer is skipped.
            racer.CreateRider(GetStats(racer)).Ride(stats => Open(level, stats, racer.Bike), notes: null, _ => drive = TrackDataManager.Instance!.GetReplayForced());
            if (drive is null) continue;
            (drive.LevelId, drive.Bike, drive.BikeSkin) = (level, racer.Bike, -1);
            // Goes by the place in Racer.All, not by the time ridden: 0 for the first, 135 for the
            // sixteenth.
            drive.Trophies = i * 9;
            drive.Profile = Racer.CreateProfile(assets, level * Racer.All.Length + i);
            drives.Add(drive);
        }

        return [.. drives.OrderByDescending(static drive => drive.Time)];
    }

    private RiddenLevel Open(int level, BikeStatValues stats, Bike bike)
    {
        var ridden = new RiddenLevel(assets, $"{level}", stats, bike);
        ridden.World.Scenes.Create("drives").Add(new SceneObject("recorder") { Components = { new TrackDataManager() } });
        return ridden;
    }

    private BikeStatValues GetStats(Racer racer)
    {
        float slowest = _garage.GetMinimumValueForEachStat()[(int)BikeStats.TopSpeed], fastest = _garage.GetMaximumValueForEachStat()[(int)BikeStats.TopSpeed];
        int level = (int)(racer.Upgrades * BikeUpgradeLevel.MAX_STAT_LEVEL);
        float Get(BikeStats stat) => _garage.GetStatValueForLevel(racer.Bike, stat, level);
        // Only top speed is rescaled, to its place between the garage's slowest and fastest: 0 is
        // the slowest, 1 the fastest.
        return new BikeStatValues(Get(BikeStats.Acceleration), Get(BikeStats.Rotation), (Get(BikeStats.TopSpeed) - slowest) / (fastest - slowest), Get(BikeStats.Jump));
    }
}
