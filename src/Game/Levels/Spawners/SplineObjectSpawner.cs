/*
 * Sends copies of its templates along a spline, in gaps drawn anew each time from a range of
 * metres or seconds. Enabling measures the spline and the templates, refuses unusable settings and
 * builds a Traffic, which calls back to Place for the pose at a distance; disabling clears it.
 * Frames move the things first, then send the next one once the timer has run out.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Spawners;

/// <summary>Lets things pass along a spline for as long as it is enabled: traffic, tree trunks on a river, chairs of a lift.</summary>
public class SplineObjectSpawner : Component
{
    public SpawnMode SpawnMode;

    /// <summary>Metres from one to the next, at least and at most.</summary>
    public Vector2 SpawnDistanceRange = new(20f, 20f);

    /// <summary>Seconds from one to the next, at least and at most.</summary>
    public Vector2 SpawnIntervalRange = new(1.5f, 1.5f);

    /// <summary>Metres per second.</summary>
    public float MoveSpeed = 15f;

    /// <summary>The way is full from the first moment on.</summary>
    public bool Prewarm;

    public Template?[] ObjectPrefabs = [];

    public SplineContainer? Spline;

    private const float SmallestGap = 0.01f;

    private Traffic? _traffic;
    private float _length;
    private float _minSpawnGap;
    private float _untilNext;

    private bool IsDistanceMode => SpawnMode == SpawnMode.Distance;

    protected override void OnEnabled()
    {
        if (ObjectPrefabs.Length == 0) return;
        _length = Spline.OrNull()?.WorldLength ?? 0f;
        Template[] templates = [.. ObjectPrefabs.OfType<Template>()];
        if (FindFault(templates) is { } fault)
        {
            D.LogWarning($"'{Object.Name}': {fault} Spawning disabled.", this);
            return;
        }

        Vector3 scale = Vector3.Abs(Transform.Scale);
        // The largest template's extent on the ground, multiplied by the spawner's larger
        // horizontal scale, is the least room that a thing gets.
        _minSpawnGap = Traffic.Measure(templates) * MathF.Max(scale.X, scale.Z);
        // The smallest gap that can occur decides how many copies are needed: 100 m of spline at
        // 20 m gives 5 + 3 = 8.
        float least = MathF.Max(MathF.Max(SmallestGap, _minSpawnGap), IsDistanceMode ? SpawnDistanceRange.X : SpawnIntervalRange.X * MoveSpeed);
        _traffic = new Traffic(Object, templates, (int)MathF.Ceiling(_length / least) + 3, _length, Place);
        _untilNext = 0f;
        if (Prewarm) FillTheWay();
    }

    protected override void OnDisabled()
    {
        _traffic?.Clear();
        _traffic = null;
    }

    protected override void OnFrame()
    {
        if (_traffic is null) return;
        float seconds = World.Clock.FrameTime;
        _traffic.Move(MoveSpeed * seconds);
        _untilNext -= seconds;
        if (_untilNext > 0f) return;
        SpawnObject();
        // A thing 30 m long at 15 m/s holds the next one back for 2 s, even if 20 m were drawn,
        // which would be 1.33 s.
        _untilNext += MathF.Max(DrawDelay(), _minSpawnGap / MoveSpeed);
    }

    /// <summary>Frames come a little late: it is already on its way.</summary>
    protected virtual void SpawnObject() => _traffic?.Send(-_untilNext * MoveSpeed);

    /// <summary>
    /// Null means usable. A missing spline is told before the zero length that it would cause as
    /// well. Later divisions by speed and length rely on these checks.
    /// </summary>
    private string? FindFault(Template[] templates)
    {
        if (MoveSpeed <= 0f) return "moveSpeed must be greater than 0.";
        if (!IsDistanceMode && SpawnIntervalRange.X <= 0f) return "the spawn interval range minimum must be greater than 0 in Interval mode.";
        if (IsDistanceMode && SpawnDistanceRange.X <= 0f) return "the spawn distance range minimum must be greater than 0 in Distance mode.";
        if (!Spline.IsAlive()) return "no SplineContainer assigned.";
        if (_length <= 0f) return "the assigned spline has zero length.";
        return templates.Length == 0 ? "no non-null prefabs assigned." : null;
    }

    private float DrawDelay() => IsDistanceMode
        ? RandomSource.Shared.Between(SpawnDistanceRange.X, SpawnDistanceRange.Y) / MoveSpeed
        : MathF.Max(0f, RandomSource.Shared.Between(SpawnIntervalRange.X, SpawnIntervalRange.Y));

    private void FillTheWay()
    {
        // Even gaps from the middle of the range, not drawn ones: 1.5 s at 15 m/s gives 22.5 m.
        float usual = IsDistanceMode ? (SpawnDistanceRange.X + SpawnDistanceRange.Y) / 2f : MoveSpeed * (SpawnIntervalRange.X + SpawnIntervalRange.Y) / 2f;
        // The lower bound keeps the loop below advancing.
        float gap = MathF.Max(SmallestGap, MathF.Max(_minSpawnGap, usual));
        for (float distance = gap; distance <= _length; distance += gap) _traffic!.Add(distance);
    }

    private void Place(SceneObject thing, float distance)
    {
        float share = Math.Clamp(distance / _length, 0f, 1f);
        thing.Transform.Position = Spline!.WorldPosition(share);
        Vector3 ahead = Spline.WorldTangent(share);
        // Without a usable tangent the last rotation stays, as a vector of almost no length can't
        // be normalised.
        if (ahead.LengthSquared() > 1e-6f) thing.Transform.Rotation = Rotations.Look(Vector3.Normalize(ahead), Vector3.UnitY);
    }
}
