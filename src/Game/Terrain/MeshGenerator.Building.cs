/*
 * Builds a mesh in three stages, so that the slow one can leave the scene's thread. Prepare reads
 * fields and scene objects, passes numbers through one SafeNumbers and hands back a function; that
 * function computes meshes and collision data and returns an action, which shows them. For flat,
 * solid and disc shapes, ToShape gathers a SurfaceShape and then coarsens it until its estimated
 * cells come near MostCells. Those limits build on each other, so their order matters. Tunnels,
 * profiles, webs and land branch off to methods of their own.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Terrain;

/// <summary>Turns its numbers into a shape and has that built.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>In metres.</summary>
    private const float LargestSize = 20000f;

    /// <summary>A surface of more cells takes seconds to build.</summary>
    private const float MostCells = 100000f;

    private const float MostRows = 10000f;
    private const int MostParts = 256;
    /// <summary>
    /// Applied with a plain clamp in ToNumbers, so a value cut here does not go through
    /// SafeNumbers.
    /// </summary>
    private const int MostEdgeSegments = 16;

    /// <summary>Kinds that it has told of, so that each level's log tells once.</summary>
    private readonly HashSet<string> _toldOf = [];

    private bool IsTerrain => generatorType == GeneratorType.Terrain;

    private bool IsDisc => generatorType == GeneratorType.Cylinder;

    private bool RoundEdgesActive => roundEdges && generatorType == GeneratorType.Box && SizeY > 0f;

    /// <summary>
    /// A missing list gives null, which "is true" turns into false; missing entries fail the
    /// comparison in the same way.
    /// </summary>
    private bool VolumesActive => VolumesSupported && volumes?.Exists(static volume => volume?.Radius > 0.0001f) is true;

    private bool VolumesSupported => generatorType is GeneratorType.Box or GeneratorType.Cylinder;

    /// <summary>
    /// Without a path the curve needs a body with height, except for profiles. A flat box on no
    /// path therefore gets no curve, even if one is set.
    /// </summary>
    private bool SizeCurveActive => useSizeCurve && sizeCurve is { Keys.Count: > 0 } && (FollowsPath || SizeY > 0f || generatorType == GeneratorType.Profile);

    /// <summary>Builds everything anew by the present numbers.</summary>
    public void Generate()
    {
        // The first call computes the meshes and the second shows them, here both at once on the
        // calling thread. Null means that there is nothing to build.
        if (Prepare() is { } build) build()();
    }

    /// <summary>
    /// Clears away the old and gathers all numbers. The work that is left needs no scene, so that any thread can do it; what it answers then
    /// shows the result.
    /// </summary>
    private Func<Action>? Prepare()
    {
        _buildCount++;
        // Returning early without a material also protects later steps: ToTiles and ToColours read
        // customData without checking it for null.
        _lacksMaterial = !IsTerrain && customData?.Material is null;
        // Land leaves before ClearResult and before any spline is touched; the steps below don't
        // run for it.
        if (IsTerrain) return PrepareLand();
        ClearResult();
        if (_lacksMaterial)
        {
            if (_isStarted) ReportMissingMaterial();
            return null;
        }

        // This has to come before the path is resolved: it may add the very spline component that
        // ResolvePathSpline then looks for.
        SyncSplineComponent();
        SyncProfileSplineComponent();
        // Reset before PrepareShape and read after it, so that a ribbon from an earlier build
        // can't decide how this one collides.
        _isRibbon = false;
        var values = new SafeNumbers(this);
        Spline? path = FollowsPath ? CopyPath(ResolvePathSpline(values)) : null;
        Func<Mesh?> build = PrepareShape(path, values);
        // Has an upper limit alone; zero and negative counts reach MeshParts.Cut as they are.
        int partCount = values.Keep(nameof(SplitIntoParts), SplitIntoParts, int.MinValue, MostParts);
        // Comes after the last Keep, since a number limited later would be missing from the
        // report.
        values.Report();
        // Scale, ribbon and collider choices are copied into locals here, because the function
        // below may run on another thread while the scene and these fields change.
        Vector3 scale = Transform.Scale;
        bool isRibbon = _isRibbon;
        bool needsMeshCollider = generateCollider && !IsBoxEnough(), isConvex = IsHullEnough();
        return () =>
        {
            Mesh? mesh = build();
            // A ribbon collides with its upper side alone, while the whole mesh is still shown.
            // For other shapes both are the same mesh object.
            Mesh? solid = isRibbon && mesh is not null ? TakeUpperSide(mesh) : mesh;
            if (solid is not null && needsMeshCollider) MeshCollider.Prepare(solid, scale, isConvex);
            List<Mesh> parts = MeshParts.Cut(mesh, partCount);
            return () => Show(mesh, solid, parts);
        };
    }

    /// <summary>
    /// All limits are applied before this returns; for the plain shapes the function holds just the
    /// finished SurfaceShape and the copied path.
    /// </summary>
    private Func<Mesh?> PrepareShape(Spline? path, SafeNumbers values)
    {
        if (generatorType == GeneratorType.Tunnel) return PrepareTunnel(path, values);
        if (generatorType == GeneratorType.Profile) return PrepareProfile(path, values);
        if (generatorType == GeneratorType.Web) return PrepareWeb(values);
        SurfaceShape shape = ToShape(path, values);
        return () => SurfaceBuild.Run(shape, path);
    }

    /// <summary>Whoever owns a spline may look things up in it meanwhile, which two threads can't do at once.</summary>
    private static Spline? CopyPath(Spline? path)
    {
        // An unusable path becomes null, and the surface is then built straight, with SizeZ as its
        // length.
        if (!PathBend.IsUsable(path)) return null;
        var copy = new Spline();
        copy.CopyFrom(path);
        return copy;
    }

    /// <summary>All its numbers for a flat or solid surface, brought within their limits.</summary>
    private SurfaceShape ToShape(Spline? path, SafeNumbers values)
    {
        SurfaceShape shape = ToNumbers(path, values);
        // Cells are limited before stations are found, because FindStations spaces its rows by the
        // density that is left.
        shape = LimitCells(shape with { EdgeRadius = FindEdgeRadius(shape, values) }, values);
        if (path is not null && useSmartTriDensity) shape = shape with { Stations = FindStations(path, shape) };
        return shape.IsTube ? LimitTube(shape, values) : LimitVolumes(shape, values);
    }

    /// <summary>What all shapes have in common.</summary>
    private SurfaceShape ToNumbers(Spline? path, SafeNumbers values)
    {
        float sizeX = values.Keep(nameof(SizeX), SizeX, 0f, LargestSize);
        float sizeZ = path?.Length ?? values.Keep(nameof(SizeZ), SizeZ, 0f, LargestSize);
        // With SizeX 8, the right corner gives -8 for both PivotOffset and AnchorShift, and the
        // bottom centre gives -4 and 0. Center leaves both at 0 and sets IsCentred instead. Discs
        // ignore the pivot.
        bool isLeft = !IsDisc && boxPivot == BoxPivot.CornerLowerRight;
        int segments = values.Keep(nameof(sizeCurveSegments), sizeCurveSegments, 0, 1000);
        return new SurfaceShape
        {
            IsDisc = IsDisc,
            SizeX = MathF.Max(0.01f, sizeX),
            SizeZ = MathF.Max(0.01f, sizeZ),
            SizeY = MathF.Max(0f, values.Keep(nameof(SizeY), SizeY, -LargestSize, LargestSize)),
            SizeXBottomDif = values.Keep(nameof(SizeXBottomDif), SizeXBottomDif, -LargestSize, LargestSize),
            SizeZBottomDif = values.Keep(nameof(SizeZBottomDif), SizeZBottomDif, -LargestSize, LargestSize),
            PivotOffset = isLeft ? -sizeX : !IsDisc && boxPivot == BoxPivot.BottomCenter ? -sizeX / 2f : 0f,
            AnchorShift = isLeft ? -sizeX : 0f,
            IsCentred = !IsDisc && boxPivot == BoxPivot.Center,
            SizeCurve = SizeCurveActive ? sizeCurve : null,
            SizeCurveSegments = segments,
            SlopeAngle = values.Keep(nameof(slopeAngle), slopeAngle, 0f, 89f),
            SlopeDirection = values.Keep(nameof(slopeDirection), slopeDirection, -36000f, 36000f),
            Density = values.Keep(nameof(triangleDensityModifier), triangleDensityModifier, 0, 64),
            CircleSegments = values.Keep(nameof(circleSegments), circleSegments, 3, 1000),
            EdgeSegments = Math.Clamp(edgeSegments, 1, MostEdgeSegments),
            Noise = noiseParams.ToSafe(values),
            Colours = ToColours(values),
            Sides = GetSides(),
            Volumes = GetVolumes(values),
            Tiles = ToTiles(customData, values),
            FollowsPath = path is not null,
        };
    }

    private float FindEdgeRadius(SurfaceShape shape, SafeNumbers values)
    {
        if (!RoundEdgesActive) return 0f;
        // Half the smallest side, as roundings from opposite sides would otherwise overlap: a
        // block of 10 by 4 and 2 high gets at most 1.
        float most = MathF.Min(shape.SizeY, MathF.Min(shape.SizeX, shape.SizeZ)) / 2f;
        return MathF.Min(most, values.Keep(nameof(edgeRadius), edgeRadius, 0f, LargestSize));
    }

    private List<VolumeBody> GetVolumes(SafeNumbers values)
    {
        if (!VolumesSupported) return [];
        List<VolumeBody> bodies = [.. (volumes ?? []).Select(volume => volume?.ToSafe(values)).OfType<VolumeBody>()];

        // Those that hover are bodies of their own: the more of them there are, the coarser they have to be.
        List<VolumeBody> separate = bodies.FindAll(static body => body.IsDetached);
        // Besides saving work, this keeps Max below from running on an empty list, which would
        // throw.
        if (separate.Count == 0) return bodies;
        // Shares MostCells as if each body took twice its accuracy squared: 5 bodies may have an
        // accuracy of 100, 20 bodies one of 50. It never falls below 3.
        int most = Math.Max(3, (int)MathF.Sqrt(MostCells / (2f * separate.Count)));
        int finest = values.Keep("accuracy of separate volumes", separate.Max(static body => body.Accuracy), int.MinValue, most);
        return bodies.ConvertAll(body => body.IsDetached ? body with { Accuracy = Math.Min(body.Accuracy, finest) } : body);
    }

    /// <summary>Rows where the path turns, and where the size curve is looked up.</summary>
    private static List<float> FindStations(Spline path, SurfaceShape shape)
    {
        List<float> stations = PathBend.BuildStationDistances(path, shape.Density);
        return shape.SizeCurve is null ? stations : BreakLists.MergeSizeCurveStations(stations, shape.SizeZ, shape.SizeCurveSegments);
    }

    /// <summary>Coarser pictures and fewer rows for what would take forever.</summary>
    private static SurfaceShape LimitCells(SurfaceShape shape, SafeNumbers values)
    {
        if (!shape.NeedsGrid || shape.IsDisc) return shape;
        SurfaceTiles tiles = shape.Tiles;
        // First bounds each direction to about MostRows tiles, so that a long, narrow strip can't
        // slip through on its total alone.
        float width = MathF.Max(tiles.Width, shape.SizeX / MostRows);
        float depth = MathF.Max(tiles.Depth, shape.SizeZ / MostRows);
        // How much both tile sides must grow to fit. For 2000 by 2000 metres with tiles of 2, 1001
        // times 1001 cells are about ten times too many; the root gives 3.17, so tiles become
        // about 6.3 metres.
        float excess = MathF.Max(1f, MathF.Sqrt((shape.SizeX / width + 1f) * (shape.SizeZ / depth + 1f) / MostCells));
        width = values.Keep(nameof(customData.TileWidth), tiles.Width, width * excess, float.MaxValue);
        depth = values.Keep(nameof(customData.TileDepth), tiles.Depth, depth * excess, float.MaxValue);
        // Density divides a tile both ways, so the room that is left is rooted again. At 100 by
        // 100 metres with tiles of 2 there are 2601 cells, which allows a density of 6.
        int most = Math.Max(1, (int)MathF.Sqrt(MostCells / ((shape.SizeX / width + 1f) * (shape.SizeZ / depth + 1f))));
        int density = values.Keep(nameof(triangleDensityModifier), shape.Density, 0, most);
        return shape with { Tiles = tiles with { Width = width, Depth = depth }, Density = density };
    }

    /// <summary>Fewer corners around tubes that are long or wind a lot.</summary>
    private static SurfaceShape LimitTube(SurfaceShape shape, SafeNumbers values)
    {
        shape = LimitTileDepth(shape, values);
        List<float> stations = LengthRows.Find(shape);
        // Rows times corners stay near MostCells: 2000 rows leave 50 corners. The rows counted
        // here are stored as Stations, so the build uses the same ones.
        int most = Math.Max(3, (int)(MostCells / stations.Count));
        return shape with { Stations = stations, CircleSegments = values.Keep(nameof(circleSegments), shape.CircleSegments, 3, most) };
    }

    private static SurfaceShape LimitTileDepth(SurfaceShape shape, SafeNumbers values)
    {
        float depth = values.Keep(nameof(customData.TileDepth), shape.Tiles.Depth, shape.SizeZ / MostRows, float.MaxValue);
        return shape with { Tiles = shape.Tiles with { Depth = depth } };
    }

    /// <summary>Larger cells where volumes would need too many.</summary>
    private static SurfaceShape LimitVolumes(SurfaceShape shape, SafeNumbers values)
    {
        if (!shape.VolumesActive || shape.IsDisc) return shape;
        SurfaceShape limited = shape;
        float step = VolumeBody.VOLUME_MIN_STEP;
        // Tries coarser steps, each 1.5 times the last, until the count is at most a quarter above
        // MostCells or the step reaches LargestSize. The list is filled at once, so each try holds
        // the step of its own round.
        for (; step < LargestSize && TopSurface.CountCells(limited) > 1.25f * MostCells; step *= 1.5f)
            limited = shape with { Volumes = [.. shape.Volumes.Select(volume => volume with { LeastStep = step })] };
        // The result is dropped on purpose: the call just lets SafeNumbers note that the step was
        // raised. After the loop has run, all volumes share one step, so the first speaks for
        // them.
        values.Keep("cells under volumes", VolumeBody.VOLUME_MIN_STEP, limited.Volumes[0].LeastStep, float.MaxValue);
        return limited;
    }

    private SurfaceTiles ToTiles(MeshGeneratorPresets.PresetData surface, SafeNumbers values)
    {
        // Limited first, because the last valid atlasIndex is one less than this.
        int columns = values.Keep(nameof(surface.AtlasColumns), surface.AtlasColumns, 1, 1000);
        return new SurfaceTiles
        {
            Width = values.Keep(nameof(surface.TileWidth), surface.TileWidth, 0.01f, LargestSize),
            Depth = values.Keep(nameof(surface.TileDepth), surface.TileDepth, 0.01f, LargestSize),
            Columns = columns,
            Column = values.Keep(nameof(atlasIndex), atlasIndex, 0, columns - 1),
            UsageX = SurfaceTiles.NormalizeTextureUsage(surface.xAxisTextureUsage.X, surface.xAxisTextureUsage.Y),
            UsageY = SurfaceTiles.NormalizeTextureUsage(surface.yAxisTextureUsage.X, surface.yAxisTextureUsage.Y),
            Turn = rotateUV - 360f * MathF.Floor(rotateUV / 360f),
        };
    }

    private CornerColours ToColours(SafeNumbers values) => new()
    {
        ReceivesVertexLight = receivesVertexLight,
        Default = customData.DefaultVertexColor,
        SpotSize = HasSpots ? values.Keep(nameof(vertexColorNoiseSize), vertexColorNoiseSize, 0f, LargestSize) : 0f,
        SpotAmount = values.Keep(nameof(vertexColorNoiseAmount), vertexColorNoiseAmount, 0f, 1f),
        SpotBalance = values.Keep(nameof(vertexColorNoiseBalance), vertexColorNoiseBalance, 0f, 1f),
        SpotSeed = values.Keep(nameof(vertexColorNoiseSeed), vertexColorNoiseSeed, -1e4f, 1e4f),
    };

    private BoxSides GetSides() =>
        (Top ? BoxSides.Top : 0) | (Bottom ? BoxSides.Bottom : 0) | (WallNorth ? BoxSides.North : 0)
        | (WallSouth ? BoxSides.South : 0) | (WallEast ? BoxSides.East : 0) | (WallWest ? BoxSides.West : 0);
}
