using System.Numerics;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>The band along a way that they are strewn over.</summary>
public sealed partial class PrefabScatter
{
    /// <summary>In metres: so far beyond its edges a place still belongs to the band.</summary>
    private const float LEVEL_PATH_BAND_TOLERANCE = 0.25f;

    private bool FollowsPath => (followSpline || followLevelPath) && algorithm != ScatterAlgorithm.PoissonThreeD;

    private float LevelPathFrom => MathF.Min(levelPathRange.X, levelPathRange.Y);

    private float LevelPathTo => MathF.Max(levelPathRange.X, levelPathRange.Y);

    private float LevelPathOffsetOut => MathF.Min(levelPathZOffset.X, levelPathZOffset.Y);

    private float LevelPathOffsetIn => MathF.Max(levelPathZOffset.X, levelPathZOffset.Y);

    private BandPath? ResolveBandPath()
    {
        if (followSpline) return BandPath.FromSpline(followSplineContainer);
        return LevelPath.Find(World) is { } route ? BandPath.FromLevelPath(route) : null;
    }

    private LevelPath? ResolveLevelPathForDistanceCheck()
    {
        if (!(minimumDistanceFromLevelPath > 0f)) return null;
        LevelPath? route = LevelPath.Find(World);
        if (route is null)
            D.LogWarning($"{nameof(PrefabScatter)}: no initialized LevelPath found, so Minimum Distance From Level Path is ignored.", this);
        return route;
    }

    /// <summary>Across and along the way, in metres.</summary>
    private Vector2 GetLevelPathBandSize(BandPath path) =>
        new(LevelPathOffsetIn - LevelPathOffsetOut, (LevelPathTo - LevelPathFrom) * path.Length);

    /// <summary>Lays a point of the flat band along the way.</summary>
    /// <param name="place">High above the ground.</param>
    /// <param name="yaw">The heading of the way there, in degrees.</param>
    /// <returns>False inside of bends, where another stretch of the way is nearer and has its own things.</returns>
    private bool TryGetLevelPathBandPoint(BandPath path, Vector2 point, out Vector3 place, ref float yaw)
    {
        float t = LevelPathFrom + point.Y / path.Length;
        (Vector3 onPath, Vector3 forward) = path.Sample01(t);
        Vector3 beside = onPath + SideOf(forward) * point.X;
        place = beside + Vector3.UnitY * levelPathRayHeight;
        yaw = PathPosition.GetAngle(forward);
        if (!path.IsClosed && t is < 0f or > 1f) return true;

        (Vector3 closest, Vector3 heading) = path.GetClosest(beside);
        float lateral = Vector3.Dot(beside - closest, SideOf(heading));
        return lateral >= LevelPathOffsetOut - LEVEL_PATH_BAND_TOLERANCE && lateral <= LevelPathOffsetIn + LEVEL_PATH_BAND_TOLERANCE;

        // Towards the camera.
        static Vector3 SideOf(Vector3 forward) => new(forward.Z, 0f, -forward.X);
    }
}
