/*
 * Grows land with the game's MeshGenerator and rides over it, to find hops, snags and places where
 * a bike sinks in. Every trial goes through Start, which builds a yard, lets the trial set up the
 * land, adds it to the scene while a route exists, and puts the bike on it at z = 5. The
 * smoothness checks are shared with SmoothnessTrials. The hill trial also rides a plain track of
 * the same heights for comparison, and the road trial brings a road that the land has to fit.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Forge.Rides;

/// <summary>Rides over land that levels grow, strips, cells and all.</summary>
public static class LandTrials
{
    private const float Width = 90f;
    /// <summary>
    /// With StartZ the land reaches from z = -20 to 490. The fastest ride, 10 s at 120 km/h from z
    /// = 5, covers about 333 m and so stays on it.
    /// </summary>
    private const float Length = 510f;
    private const float StartZ = -20f;

    private static readonly TerrainMeshPresets Presets = new AssetStore().Load<TerrainMeshPresets>("data/presets/terrain.json");

    /// <summary>Builders ask for the one route there is.</summary>
    private static readonly Lock Route = new();

    public static readonly Trial[] All =
    [
        new("level land, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("land levelled across a slope, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseAlongSlope),
        new("wild land of all presets at 30 to 120 km/h", "never through it, no snag", CrossHills),
        new("from land onto a road and off at 90 km/h", "no hop over 1 cm", CrossRoad),
    ];

    private static Outcome Cruise(TrialBike bike)
    {
        using TrialRide ride = Start(bike, out _, static _ => { });
        return SmoothnessTrials.Cruise(ride);
    }

    /// <summary>The hill falls by a quarter of its width, from left to right.</summary>
    private static Outcome CruiseAlongSlope(TrialBike bike)
    {
        using TrialRide ride = Start(bike, out _, static land =>
        {
            land.terrainPlayerPathSnap!.Enabled = true;
            // Slope reads the land's size, which Start has set before it calls this.
            land.terrainOffsets = Slope(land);
        });
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CrossHills(TrialBike bike)
    {
        (float deepest, float furthest) = (0f, 0f);
        foreach (TerrainMeshPresets.Entry preset in Presets.Presets)
        {
            // Four rides for each preset, at 30, 60, 90 and 120 km/h. Only the worst depth and the
            // worst difference of them all are judged.
            for (float speed = 30f; speed <= 120f; speed += 30f)
            {
                (float depth, float difference) = CrossHills(bike, preset, speed);
                (deepest, furthest) = (MathF.Max(deepest, depth), MathF.Max(furthest, difference));
            }
        }

        return new Outcome(deepest < 0.2f && furthest < 0.1f,
            $"bike at most {deepest:F2} m below the land, {furthest * 100f:F1} % from a plain track");
    }

    /// <summary>Rides over hills, and over a plain track with the same side view: whatever holds a bike back on one of them shows.</summary>
    private static (float Depth, float Difference) CrossHills(TrialBike bike, TerrainMeshPresets.Entry preset, float speed)
    {
        using TrialRide ride = Start(bike, out MeshGenerator land, land =>
        {
            (land.terrainNoiseHeightRange, land.terrainNoiseScaleRange, land.terrainNoiseSeed) = (preset.NoiseHeightRange, preset.NoiseScaleRange, 2f);
            land.terrainNoiseParams!.CopyFrom(preset.Noise);
            land.terrainPlayerPathSnap!.Enabled = true;
        });
        // Samples the land along x = 0, one height per cell, and makes a track of them. The copy
        // of the bike that rides it has no OnRideEnded, so only the ride over the land is reported
        // through that.
        TrackProfile sideView = TrackProfile.From(StartZ, HeightAt(land, StartZ));
        for (float z = StartZ + land.terrainCellSize; z < StartZ + Length; z += land.terrainCellSize) sideView.To(z, HeightAt(land, z));
        using TrialRide plain = TrialRide.Start(bike with { Ground = GroundKind.Mesh, OnRideEnded = null }, sideView, startHeight: sideView.HeightAt(5f));

        ride.SetSpeed(speed);
        plain.SetSpeed(speed);
        float depth = 0f;
        while (ride.Time < 10f && ride.Bike.IsAlive && plain.Bike.IsAlive)
        {
            // Both rides take their steps in turn, so the time of one holds for both and their
            // places can be compared at the end.
            foreach (TrialRide each in (ReadOnlySpan<TrialRide>)[ride, plain])
            {
                // Gas is given only below the wanted speed, and nobody brakes, so downhill a bike
                // may get faster than that. Both rides follow the same rule.
                each.Press(each.SpeedKMH < speed ? 1f : 0f);
                each.Step();
            }

            // Above the land this is negative and the depth stays 0. It only grows once the bike's
            // position itself is below the surface, not when a wheel dips in.
            depth = MathF.Max(depth, HeightAt(land, ride.Bike.Position.Z) - ride.Bike.Position.Y);
        }

        // Compares how far both came: 290 m against 300 m gives 0.033, or 3.3 %, which is within
        // the limit of 10 %. Getting ahead of the plain ride counts just as much as falling
        // behind.
        return (depth, MathF.Abs(ride.Bike.Position.Z / plain.Bike.Position.Z - 1f));
    }

    /// <summary>The road lies 5 cm above land that would fall to its right.</summary>
    private static Outcome CrossRoad(TrialBike bike)
    {
        var way = new SplineContainer();
        // The road runs from z = 60 to 260, so the bike meets both of its ends. The knots' height
        // of 0.05 is the same as AboveGroundAmount below; change both together.
        foreach (float z in (ReadOnlySpan<float>)[60f, 160f, 260f]) way.Spline!.Add(new Knot(new Vector3(0f, 0.05f, z)), TangentMode.AutoSmooth);
        var path = new SplineHelper();
        _ = new SceneObject("way") { Components = { way, path } };
        var road = new RoadBuilder { pathSource = path, groundSnapParams = { SmoothTerrain = true, AboveGroundAmount = 0.05f }, bankParams = { DrawRoadBanks = false } };
        using TrialRide ride = Start(bike, out _, land =>
        {
            // The land must know the road before it is added to the scene. The road itself goes to
            // Start as the object to add first.
            land.terrainRoadSnapSources!.Add(road);
            land.terrainOffsets = Slope(land);
        }, new SceneObject("road") { Components = { road } });

        ride.SetSpeed(90f);
        (float highest, float onRoad) = (float.MinValue, 0f);
        // At 90 km/h the 295 m take about 12 s; the 20 s only end a ride that got stuck.
        while (ride.Bike.Position.Z < 300f && ride.Time < 20f)
        {
            SmoothnessTrials.StepAt90(ride);
            highest = MathF.Max(highest, ride.Bike.Position.Y);
            // Keeps the last height before the road's middle, far from both ends, as the measure
            // for a quiet ride. The highest point of the whole ride is held against it, so a hop
            // at either end shows, while the drop off the road doesn't count.
            if (ride.Bike.Position.Z < 160f) onRoad = ride.Bike.Position.Y;
        }

        return new Outcome(highest - onRoad < 0.01f, $"hop {(highest - onRoad) * 100f:F2} cm, {ride.SpeedKMH:F0} km/h");
    }

    /// <summary>
    /// The height in the middle of the land, where the bikes ride.
    /// </summary>
    private static float HeightAt(MeshGenerator land, float z) => land.GetTerrainHeightAtWorld(new Vector3(0f, 0f, z));

    /// <summary>For each corner of the land, metres that it lies above the middle.</summary>
    private static float[] Slope(MeshGenerator land)
    {
        (int columns, int rows) = ((int)(land.terrainWidth / land.terrainCellSize) + 1, (int)(land.terrainDepth / land.terrainCellSize) + 1);
        // Corners go row by row, so i % columns is the column, and each row gets the same heights.
        // With cells of 1 m there are 91 columns: the first lies 45 / 4 = 11.25 m above the middle
        // and the last as much below, 22.5 m in all, a quarter of 90.
        return [.. Enumerable.Range(0, columns * rows).Select(i => (columns / 2 - i % columns) * land.terrainCellSize / 4f)];
    }

    /// <summary>
    /// Builds the yard, the land and the ride, in an order that matters. The set function gets the
    /// land after its size is known and before it joins the scene; what is passed as before is in
    /// the scene earlier than the land.
    /// </summary>
    private static TrialRide Start(TrialBike bike, out MeshGenerator land, Action<MeshGenerator> set, SceneObject? before = null)
    {
        TrialYard yard = bike.CreateYard();
        if (before is not null) yard.Scene.Add(before);
        land = new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Terrain, terrainWidth = Width, terrainDepth = Length };
        set(land);
        // Moved by half its width, so that the land's middle lies at x = 0, where the bike starts
        // and heights are read.
        var holder = new SceneObject("land") { Components = { land }, Transform = { LocalPosition = new Vector3(Width / 2f, 0f, StartZ) } };
        lock (Route)
        {
            // LevelPath.Instance is shared by all yards, so the route is set up, used by the land
            // and destroyed within one lock. Otherwise rides at the same time could take each
            // other's route. The level has to be in the scene before InitializePath, and must stay
            // until the land has been added.
            var route = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = Length }] };
            var level = new SceneObject("level") { Components = { new LevelMetaData(), new LevelPath() }, Children = { new SceneObject("route") { Components = { route } } } };
            yard.Scene.Add(level);
            LevelPath.Instance!.InitializePath();
            yard.Scene.Add(holder);
            level.DestroyNow();
        }

        // The height can only be asked now that the land is in the scene; hills and offsets may
        // put it well away from 0.
        var start = new Vector3(0f, HeightAt(land, 5f), 5f);
        return TrialRide.Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), yard, start);
    }
}
