/*
 * Turns the settings of a generator into a LandPlan, builds land from it and hands the result over
 * to be shown. PrepareLand reads the object and its settings first, then returns a function for
 * the heavy work, which in turn returns an action that changes the object. Numbers pass through
 * one SafeNumbers on their way into the plan, which keeps them in range and reports once at the
 * end. The helpers below collect roads, the level's route, painted paths, colours and chunk sizes,
 * and mostly give null where a feature is switched off. The heights of the last build are kept
 * under a key, to be used again while that key stays the same.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Land;

namespace Korvalo.Game.Terrain;

/// <summary>Gathers all that land is built from.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>Finer land would keep players waiting.</summary>
    private const float MostLandCells = 100_000f;

    /// <summary>
    /// Limits chunks by area: ToChunkPlan raises the chunk size until about this many cover the
    /// land.
    /// </summary>
    private const float MostChunks = 2500f;

    private const string FieldColour = "field";

    /// <summary>In metres: how far apart paths are looked up.</summary>
    private const float PathStep = 3f;

    /// <summary>
    /// One less than 512, because a line has one point more than it has steps.
    /// </summary>
    private const int MostRouteSteps = 511;

    /// <summary>The wild heights of the last build and what they came from: most changes leave them as they are.</summary>
    private (string Key, float[] Heights)? _landHeights;

    /// <summary>
    /// No wheel feels land on this layer. What falls off a road comes to rest where land still follows that road; tens of thousands of triangles
    /// beyond would only make loading longer.
    /// </summary>
    private bool IsOnlySeenFarOff => generateCollider && Object.Layer == Layers.Harmless && !followSpline;

    /// <summary>
    /// The work is split in three: this method reads the object, the function it returns builds
    /// from what was read, and the action returned by that one writes to the object. Reading live
    /// settings in the middle stage could mix two states of them in one build.
    /// </summary>
    private Func<Action> PrepareLand()
    {
        SyncSplineComponent();
        // WantsProfileSpline is false for other types than Profile, so here this removes spline
        // children left over from one.
        SyncProfileSplineComponent();
        var values = new SafeNumbers(this);
        LandPlan plan = ToLandPlan(values);
        int partCount = values.Keep(nameof(SplitIntoParts), SplitIntoParts, int.MinValue, MostParts);
        // Comes after the last Keep, so that the part count is reported together with the numbers
        // of the plan.
        values.Report();
        // The key comes from the HeightPlan alone, which is given grid, noise, height, scale and
        // seed. New paint or a moved road doesn't enter it, so the wild heights can be used again.
        string key = plan.Heights.Key;
        if (_landHeights is { } known && known.Key == key) plan = plan with { KnownHeights = known.Heights };
        Vector3 scale = Transform.Scale;
        bool needsCollider = generateCollider;
        return () =>
        {
            BuiltLand land = LandBuild.Run(plan);
            // Colliders are prepared here so that less is left for the showing. The choice between
            // strips and the whole mesh matches that of FeelLand, which asks the strips when there
            // are any.
            if (needsCollider) Parallel.ForEach(land.Strips.Length > 0 ? land.Strips : [land.Mesh], mesh => MeshCollider.Prepare(mesh, scale));
            PrepareRivers(land, scale);
            List<Mesh> parts = MeshParts.Cut(land.Mesh, partCount);
            return () =>
            {
                // Stored only when the land is shown, so a build whose result is dropped leaves
                // the former key and heights together.
                _landHeights = (key, land.Heights);
                ShowLand(land, parts, plan);
            };
        };
    }

    private LandPlan ToLandPlan(SafeNumbers values)
    {
        // The build gets its own copy of the path, as the spline can be edited while it runs. Null
        // means straight land.
        Spline? path = followSpline ? CopyPath(ResolvePathSpline(values)) : null;
        LandGrid grid = ToLandGrid(path, values);
        float seed = values.Keep(nameof(terrainNoiseSeed), terrainNoiseSeed, -1e6f, 1e6f);
        float height = values.Keep(nameof(terrainNoiseHeight), terrainNoiseHeight, -LargestSize, LargestSize);
        float scale = values.Keep(nameof(terrainNoiseScale), terrainNoiseScale, 0f, LargestSize);
        TerrainNoiseParameters noise = (terrainNoiseParams ?? new TerrainNoiseParameters()).ToSafe(values);
        TerrainEdgeFlattenSettings? edge = terrainEdgeFlatten is { Enabled: true } ? terrainEdgeFlatten : null;
        // Has to come before FitToGrid: after a save the float arrays are null, and land would be
        // built without its sculpting and paint.
        RestoreTerrainFromCompact();
        List<GroundLine> roads = GetRoadLines(grid, values);
        return new LandPlan
        {
            Heights = new HeightPlan(grid, noise, height, scale, seed),
            Path = path,
            Tiles = ToTiles(customData, values),
            ToWorld = Transform.LocalToWorld,
            ToLocal = Transform.WorldToLocal,
            Offsets = FitToGrid(terrainOffsets, grid, nameof(terrainOffsets)),
            Paints =
            [
                FitToGrid(terrainPaintGrass, grid, nameof(terrainPaintGrass)),
                FitToGrid(terrainPaintRock, grid, nameof(terrainPaintRock)),
                FitToGrid(terrainPaintDirt, grid, nameof(terrainPaintDirt)),
                FitToGrid(terrainPaintSnow, grid, nameof(terrainPaintSnow)),
            ],
            Roads = roads,
            Reach = IsOnlySeenFarOff && roads.Count > 0 ? new LandReach(roads, Transform.LocalToWorld) : null,
            Route = GetRouteLine(values),
            Rivers = GetRivers(values),
            EdgeDistance = edge is null ? null : values.Keep(nameof(edge.Distance), edge.Distance, 0f, LargestSize),
            EdgeCurve = values.Keep(nameof(edge.Curve), edge?.Curve),
            Layers = [.. (terrainBlend?.Layers ?? []).Select(layer => layer.ToSafe(values))],
            Bands = GetBands(values),
            Chunks = ToChunkPlan(grid, values),
            Facets = ToFacets(),
            Sight = terrainSeenFrom is null ? null : new LandSight(terrainSeenFrom),
        };
    }

    /// <summary>Pictures whose colour the level lacks get its first one.</summary>
    private LandFacets? ToFacets()
    {
        if (terrainColours is not { Colours: { Count: > 0 } colours }) return null;
        string usual = colours.ContainsKey(FieldColour) ? FieldColour : colours.Keys.First();
        IEnumerable<string?> wanted = terrainPresetsSO?.TextureLibrary?.Entries.Select(static picture => picture?.Colour) ?? [];
        // One colour for each picture, in the order of the library, so that an index into one fits
        // the other. DefaultIfEmpty leaves one colour even where there is no library.
        return new LandFacets(terrainColours, [.. wanted.Select(colour => colour is not null && colours.ContainsKey(colour) ? colour : usual).DefaultIfEmpty(usual)]);
    }

    /// <summary>What was raised here is written back, so that tools show the size that is built.</summary>
    private LandGrid ToLandGrid(Spline? path, SafeNumbers values)
    {
        terrainWidth = values.Keep(nameof(terrainWidth), terrainWidth, 0.01f, LargestSize);
        terrainDepth = values.Keep(nameof(terrainDepth), terrainDepth, 0.01f, LargestSize);
        // Along a path, its length takes the place of terrainDepth, which itself stays as it was
        // set.
        float length = path?.Length ?? terrainDepth;
        // The finest cell allowed, by total count and by rows along the longer side. For 1000 by
        // 1000 metres the count alone asks for sqrt(1,000,000 / 100,000), about 3.16 metres.
        float finest = MathF.Max(MathF.Sqrt(terrainWidth * length / MostLandCells), MathF.Max(terrainWidth, length) / MostRows);
        terrainCellSize = values.Keep(nameof(terrainCellSize), terrainCellSize, MathF.Max(0.01f, finest), float.MaxValue);
        return LandGrid.Fit(terrainWidth, length, terrainCellSize);
    }

    /// <summary>Sculpted and painted corners belong to one grid. On another one they are left out, but not lost.</summary>
    private float[]? FitToGrid(float[]? values, LandGrid grid, string name)
    {
        // Corners are matched by count only. Null passes through as "nothing sculpted or painted".
        if (values is null || values.Length == grid.Count) return values;
        string message = $"{name} has {values.Length} corners and the land {grid.Count}, so it is built without.";
        // The message goes into _toldOf, so the same mismatch is logged once and not at each
        // build. An empty array is dropped without a word.
        if (values.Length > 0 && _toldOf.Add(message)) D.LogError(message, this);
        return null;
    }

    private List<GroundLine> GetRoadLines(LandGrid grid, SafeNumbers values)
    {
        // A cell that a road touches with one corner must not rise above it.
        float cell = new Vector2(grid.CellWidth, grid.CellDepth).Length();
        var lines = new List<(GroundLine Ground, float Height)>();
        foreach (RoadBuilder? source in terrainRoadSnapSources ?? [])
        {
            if (source.OrNull() is not { SmoothTerrainEnabled: true } road) continue;
            if (road.GetRoadCenterlinePoints() is not { } points) continue;
            // One coordinate that is NaN or infinite makes the squared length so too, which lets a
            // single test cover all three.
            points.RemoveAll(static point => !float.IsFinite(point.LengthSquared()));
            if (points.Count < 2) continue;
            float width = values.Keep(nameof(road.SmoothTerrainWidth), road.SmoothTerrainWidth, 0f, LargestSize);
            var ground = new GroundLine([.. points], width, values.Keep(nameof(road.SmoothTerrainFalloff), road.SmoothTerrainFalloff))
            {
                // Half the road plus the diagonal of a cell. A road 8 metres wide on cells of 3 by
                // 4 metres gets 4 + 5 = 9 metres to each side.
                Own = values.Keep(nameof(road.roadParams.Width), road.roadParams.Width, 0f, LargestSize) / 2f + cell,
            };
            lines.Add((ground, road.groundSnapParams.AboveGroundAmount));
        }

        // Needs the finished list, because it compares roads with each other, and their heights
        // above ground, which are dropped right after.
        RoadEnds.Meet(lines);
        return [.. lines.Select(static line => line.Ground)];
    }

    private GroundLine? GetRouteLine(SafeNumbers values)
    {
        if (terrainPlayerPathSnap is not { Enabled: true } snap || FindRoute() is not { } route) return null;
        // A route of 300 metres gets 100 steps and 101 points. Beyond 1533 metres the count stays
        // at 511 and the steps grow longer than PathStep.
        int steps = Math.Clamp(Numbers.Round(route.LevelDistance / PathStep), 1, MostRouteSteps);
        float width = values.Keep(nameof(snap.SmoothWidth), snap.SmoothWidth, 0f, LargestSize);
        return new GroundLine(SampleRoute(route, steps), width, values.Keep(nameof(snap.Falloff), snap.Falloff));
    }

    private List<(int Slot, GroundLine Line)> GetBands(SafeNumbers values)
    {
        var bands = new List<(int, GroundLine)>();
        foreach (TerrainPathPaintSettings paint in terrainPathPaints ?? [])
        {
            if (paint is not { Enabled: true } || GetPathPaintPoints(paint) is not { } points) continue;
            // Bands are kept in the land's own space, while GetPathPaintPoints gives places in the
            // world. Writing into the array is fine, since it is made anew at each call.
            for (int i = 0; i < points.Length; i++) points[i] = Vector3.Transform(points[i], Transform.WorldToLocal);
            float width = values.Keep(nameof(paint.Width), paint.Width, 0f, LargestSize);
            // A stored channel outside the known slots lands on the nearest one instead of
            // indexing past the paints.
            int slot = Math.Clamp((int)paint.Channel, 0, LandPaint.SlotCount - 1);
            bands.Add((slot, new GroundLine(points, width, values.Keep(nameof(paint.Falloff), paint.Falloff))));
        }

        return bands;
    }

    /// <summary>In the world.</summary>
    private static Vector3[]? GetPathPaintPoints(TerrainPathPaintSettings paint)
    {
        if (paint.Source == TerrainPathPaintSource.LevelPath)
        {
            return FindRoute() is { } route ? SampleRoute(route, CountSteps(route.LevelDistance)) : null;
        }

        if (paint.SplineRef.OrNull() is not { } holder || !PathBend.IsUsable(holder.Spline)) return null;
        // CountSteps gives at least 1, so there are two points or more and the division below is
        // never by zero.
        var points = new Vector3[CountSteps(holder.Spline!.Length) + 1];
        for (int i = 0; i < points.Length; i++) points[i] = holder.WorldPosition(i / (points.Length - 1f));
        return points;
    }

    /// <summary>
    /// Limited while still a float, so a huge length can't overflow the cast. 300 metres give 100 -
    /// 1 = 99 steps; anything under about 3 metres gives 1.
    /// </summary>
    private static int CountSteps(float length) => (int)Math.Clamp(MathF.Round(length / PathStep) - 1f, 1f, MostRows);

    /// <summary>
    /// A route that isn't initialized, or is shorter than a millimetre, counts as none, so callers
    /// need only a null check.
    /// </summary>
    private static LevelPath? FindRoute() => LevelPath.Instance is { IsInitialized: true, LevelDistance: >= 0.001f } route ? route : null;

    private static Vector3[] SampleRoute(LevelPath route, int steps)
    {
        var points = new Vector3[steps + 1];
        // The cast keeps this from being a whole-number division, which would put every point but
        // the last at the start.
        for (int i = 0; i < points.Length; i++) points[i] = RouteStretch.SampleLevelPath01(route.LevelPathImpl, i / (float)steps);
        return points;
    }

    private ChunkPlan? ToChunkPlan(LandGrid grid, SafeNumbers values)
    {
        if (terrainLod is not { enabled: true } lod || lod.Thresholds is not { } thresholds || !AreLodThresholdsValid(thresholds)) return null;
        // Land of 1000 by 1000 metres gets chunks of at least sqrt(1,000,000 / 2500) = 20 metres.
        float smallest = MathF.Min(MathF.Sqrt(grid.Width * grid.Length / MostChunks), MathF.Max(grid.Width, grid.Length) / MathF.Sqrt(MostChunks));
        float size = values.Keep(nameof(lod.chunkSize), lod.chunkSize, smallest, float.MaxValue);
        return new ChunkPlan(size, thresholds, values.Keep(nameof(lod.skirtDepth), lod.skirtDepth, -LargestSize, LargestSize));
    }

    private bool AreLodThresholdsValid(float[] thresholds)
    {
        // Faulty thresholds are logged and the plan gets no chunks; the rest of the land is still
        // built.
        if (TerrainLodSettings.FindFault(thresholds) is not { } fault) return true;
        D.LogError($"MeshGenerator: Terrain Lod Distances on '{Object}' {fault}", this);
        return false;
    }
}
