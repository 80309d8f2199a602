/*
 * Turns the settings into copies that stand in the world. Scatter checks the templates and the
 * way, destroys the old copies, measures a flat ScatterArea and hands a lazy iterator to Work.
 * Nothing in that iterator runs until ScatterWork steps it, with RandomSource.Shared set to the
 * work's own state. ScatterSurface samples flat points first and then takes them one by one
 * through the checks, Spawn, Turn, PutDown and Keep; ScatterVolume does much the same with places
 * inside the box. The steps draw from one stream, so adding, dropping or reordering a draw changes
 * what later places get from the same seed.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Where they come to stand.</summary>
public sealed partial class PrefabScatter
{
    /// <summary>More would take longer to load than anybody waits, and to draw.</summary>
    private const int MostPoints = 4000;

    private const int PoissonTries = 30;

    /// <summary>In metres: an area without room for anything.</summary>
    private const float SmallestArea = 0.01f;

    /// <summary>Strews them anew. Where that can't be, those of the last time stay.</summary>
    /// <param name="rollSeed">Other woods and groves than the last time.</param>
    public void Scatter(bool rollSeed)
    {
        if (ScatterTheseList.Count == 0)
        {
            D.LogError("Scatter object is not set!", this);
            return;
        }

        // FollowsPath is false for PoissonThreeD, so a missing way stops only the flat algorithms.
        BandPath? band = FollowsPath ? ResolveBandPath() : null;
        if (FollowsPath && band is null)
        {
            D.LogError($"{nameof(PrefabScatter)}: " + (followSpline
                ? "Follow Spline is on but no spline with at least two knots is assigned."
                : "Follow Level Path is on but no initialized LevelPath was found."), this);
            return;
        }

        DestroyScattered();
        ScatterArea area = MeasureArea(band);
        // This comes after measuring, because RandomizeSeed fits groves to the size and distance
        // of the area. Algorithms that aren't seeded get a fresh seed and leave scatterSeed as it
        // is.
        if (IsSeeded && (rollSeed || RandomizesOnEveryScatter)) RandomizeSeed(area);
        int seed = IsSeeded ? scatterSeed : DrawSeed();
        Work(algorithm == ScatterAlgorithm.PoissonThreeD ? ScatterVolume(area) : ScatterSurface(area, band), seed);
    }

    private static int DrawSeed() => RandomSource.Shared.Whole(int.MinValue, int.MaxValue);

    private void RandomizeSeed(ScatterArea area)
    {
        scatterSeed = DrawSeed();
        if (algorithm != ScatterAlgorithm.PerlinNoise || !RandomizesOnEveryScatter) return;

        // Where there is little room, groves must be soft, or nothing may be left of them.
        float room = Numbers.Clamp01(area.Size.X * area.Size.Y / (area.Distance * area.Distance * PerlinNoiseSampling.PACKING_AREA_FACTOR) / 200f);
        // With room at 0, contrast is drawn between 0 and 0.6 and threshold between 0.3 and 0.5;
        // with room at 1, between 0.45 and 0.9 and between 0.4 and 0.6.
        noiseContrast = RandomSource.Shared.Between(0.45f * room, 0.6f + 0.3f * room);
        noiseThreshold = RandomSource.Shared.Between(0.3f + 0.1f * room, 0.5f + 0.1f * room);
    }

    private ScatterArea MeasureArea(BandPath? band)
    {
        var values = new SafeNumbers(this);
        // The getter of Box adds a collider where there is none, so it is left alone along a way.
        Vector3 box = band is null ? Box.Size : default;
        (Vector2 from, Vector2 size) = band is null
            ? (new Vector2(box.X, box.Z) * -0.5f, new Vector2(box.X, box.Z))
            : (new Vector2(LevelPathOffsetOut, 0f), GetLevelPathBandSize(band));
        // The least spacing grows with the area, to hold the count in the order of MostPoints: a
        // row of 8000 m gets at least 2 m, a flat area of 200 by 200 m about 3.16 m. If it isn't
        // finite, the distance becomes 0, at which ScatterSurface gives up with a warning.
        float least = algorithm switch
        {
            ScatterAlgorithm.EvenSplitZAxis => size.Y / MostPoints,
            ScatterAlgorithm.PoissonThreeD => MathF.Cbrt(box.X * box.Y * box.Z / MostPoints),
            _ => MathF.Sqrt(size.X * size.Y / MostPoints),
        };
        float distance = float.IsFinite(least) ? values.Keep(nameof(minimumDistance), minimumDistance, MathF.Max(0.01f, least), float.MaxValue) : 0f;
        values.Report();
        return new ScatterArea(from, size, distance);
    }

    /// <summary>In small steps, since many points take long to find.</summary>
    private IEnumerable<bool> Sample(List<Vector2> points, ScatterArea area) => algorithm switch
    {
        ScatterAlgorithm.EvenSplitZAxis => AddEvenSplitPositions(points, area.Distance, area.From, area.To, randomizeXAxis),
        ScatterAlgorithm.PerlinNoise => PerlinNoiseSampling.Sample(points, area.From, area.To, area.Distance,
            new PerlinNoiseSampling.Options(GetNoiseScale(area), noiseContrast, noiseThreshold, scatterSeed)),
        _ => PoissonDiskSampling.Sample(points, area.From, area.To, area.Distance, PoissonTries),
    };

    /// <summary>The size of groves: several have room in the area, and several things in each.</summary>
    private float GetNoiseScale(ScatterArea area)
    {
        // With a narrow side of 60 m and a distance of 2 m, low is 10 and the upper end 30. The
        // fraction comes from a source of its own, so the shared stream doesn't move and the same
        // scatterSeed gives the same scale.
        float narrow = MathF.Min(area.Size.X, area.Size.Y);
        float low = MathF.Max(narrow / 6f, 2f * area.Distance);
        return float.Lerp(low, MathF.Max(narrow / 2f, 1.5f * low), new RandomSource(scatterSeed).Fraction());
    }

    /// <summary>One point after the other along the second axis.</summary>
    private static bool[] AddEvenSplitPositions(List<Vector2> points, float distance, Vector2 from, Vector2 to, bool randomizeOtherAxis)
    {
        // Each y is worked out from the count and not summed up, so rounding errors don't pile up;
        // the list must therefore come in empty. From 0 to 10 with a distance of 4 gives 0, 4 and
        // 8. A distance of 0 would never end.
        for (float y = from.Y; y < to.Y; y = from.Y + points.Count * distance)
            points.Add(new Vector2(randomizeOtherAxis ? RandomSource.Shared.Between(from.X, to.X) : from.X, y));
        return [];
    }

    /// <summary>Puts them down on the ground below a flat area. Each step tries one place.</summary>
    private IEnumerator<bool> ScatterSurface(ScatterArea area, BandPath? band)
    {
        // Written as a negation so that NaN fails too. It must come before sampling, which relies
        // on a distance above 0.
        if (!(area.Size.X >= SmallestArea && area.Size.Y >= SmallestArea && area.Distance > 0f))
        {
            D.LogWarning($"{nameof(PrefabScatter)}: the scatter area is empty, nothing to scatter.", this);
            yield break;
        }

        LevelPath? route = ResolveLevelPathForDistanceCheck();
        var ground = new GroundFinder(World);

        // Inside bends a row draws together, but must not lose every other one.
        var grid = new WorldSpacingGrid(algorithm == ScatterAlgorithm.EvenSplitZAxis ? area.Distance * 0.5f : area.Distance);
        Vector3 down = band is null ? -Transform.Up : -Vector3.UnitY;
        int attempts = 0;
        var points = new List<Vector2>();
        foreach (bool step in Sample(points, area)) yield return step;
        foreach (Vector2 point in points)
        {
            if (maxAmount >= 0 && attempts > maxAmount) yield break;
            yield return true;

            (Vector3 place, float yaw) = (default, Transform.EulerAngles.Y);
            // Points over a box are already spaced by the sampler. Those along a way can crowd
            // together once it bends, so they are checked again in the world.
            if (band is null) place = ToBottom(point);
            else if (!TryGetLevelPathBandPoint(band, point, out place, ref yaw) || !grid.IsFree(place)) continue;
            // The search starts a little back against the direction of down, by LevelItem.Backing.
            if (IsTooCloseToLevelPath(route, place) || ground.MeetsFirst(ignoreTags, place - down * LevelItem.Backing, down)) continue;
            int template = RandomSource.Shared.Whole(0, ScatterTheseList.Count);
            // The template is drawn before the chance, so a place left empty uses up both draws.
            if (algorithm == ScatterAlgorithm.EvenSplitZAxis && !IsTaken()) continue;

            attempts++;
            (SceneObject copy, int seed) = Spawn(template);
            // Spawn has put the copy beside this object, so its pose is set in the world; Keep
            // makes it a child only at the end.
            copy.Transform.Position = place;
            Turn(copy.Transform, yaw);
            bool isDown = PutDown(copy, down, ground, usePlaneNormal);
            // Keep destroys what it refuses, so only a copy without ground is left to destroy
            // here. The grid gets the place before positionOffset, the same kind of place that
            // IsFree is asked about.
            if (isDown && Keep(copy, template, seed, route)) grid.Add(place);
            else if (!isDown) copy.DestroyNow();
        }

        // Only places where a copy was made count as attempts, so those ruled out beforehand don't
        // bring on this warning alone.
        if (attempts > 0 && _scattered.Count == 0) D.LogWarning("There is no ground below it. The lower side of its box must be above.", this);
    }

    /// <summary>Fills the box, each turned in any way. Each step tries one place.</summary>
    private IEnumerator<bool> ScatterVolume(ScatterArea area)
    {
        LevelPath? route = ResolveLevelPathForDistanceCheck();
        var ground = new GroundFinder(World);
        Vector3 down = -Transform.Up;
        var places = new List<Vector3>();
        foreach (bool step in FastPoissonDiskSampling3D.Sample(places, Box, area.Distance, PoissonTries)) yield return step;
        foreach (Vector3 place in places)
        {
            yield return true;
            // Here the chance is drawn first, so a place left empty costs no further draws.
            if (!IsTaken()) continue;
            if (maxAmount >= 0 && _scattered.Count > maxAmount) yield break;
            if (IsTooCloseToLevelPath(route, place)) continue;
            if (snapToPlane && ground.MeetsFirst(ignoreTags, place - down * LevelItem.Backing, down)) continue;

            int template = RandomSource.Shared.Whole(0, ScatterTheseList.Count);
            (SceneObject copy, int seed) = Spawn(template);
            copy.Transform.Position = place;
            RandomSource random = RandomSource.Shared;
            copy.Transform.LocalEulerAngles = new Vector3(random.Between(0f, 360f), random.Between(0f, 360f), random.Between(0f, 360f));

            // Where there is no ground, it stays in the air.
            if (snapToPlane) PutDown(copy, down, ground, leans: false);
            // The result isn't needed, since Keep has already destroyed a copy that it refuses.
            Keep(copy, template, seed, route);
        }
    }

    private static bool PutDown(SceneObject copy, Vector3 down, GroundFinder ground, bool leans) =>
        LevelItem.SnapToPlaneOriented(copy.Transform, down, float.PositiveInfinity, LayerMask.Default, leans, createCollider: true, ground: ground);

    /// <summary>
    /// At 1 or more nothing is drawn, so crossing that value also shifts the draws that follow.
    /// </summary>
    private bool IsTaken() => chanceToSpawn >= 1f || RandomSource.Shared.Fraction() <= chanceToSpawn;

    /// <summary>A place on the lower side of the box.</summary>
    private Vector3 ToBottom(Vector2 point) => Transform.ToWorldPoint(Box.Centre + new Vector3(point.X, Box.Size.Y * -0.5f, point.Y));

    /// <summary>
    /// Adds to the rotation that the template brings along. The random angle is rounded down to a
    /// multiple of rotationStep: with a step of 45, 100 becomes 90 and -10 becomes -45.
    /// </summary>
    private void Turn(Transform copy, float yaw)
    {
        copy.LocalEulerAngles += eulerAngleOffset;
        if (addTransformEulers) copy.EulerAngles += new Vector3(0f, yaw, 0f);
        if (randomizedYAngle == Vector2.Zero) return;
        float angle = RandomSource.Shared.Between(randomizedYAngle.X, randomizedYAngle.Y);
        if (rotationStep > 0f) angle = MathF.Floor(angle / rotationStep) * rotationStep;
        copy.LocalEulerAngles += new Vector3(0f, angle, 0f);
    }

    /// <summary>
    /// Heights don't count, and a place at exactly the minimum distance is still allowed. Places
    /// are tested before a copy is made, and Keep tests again because snapping and positionOffset
    /// can move it.
    /// </summary>
    private bool IsTooCloseToLevelPath(LevelPath? route, Vector3 place) =>
        route is not null && place.DistanceIgnoreY(route.GetClosestPathPosition(place).Position) < minimumDistanceFromLevelPath;
}
