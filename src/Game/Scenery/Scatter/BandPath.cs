using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>The way that a band lies along: the level's route, or a spline. Directions are level and of length 1.</summary>
internal sealed class BandPath
{
    private readonly LevelPath? _levelPath;
    private readonly SplineContainer? _container;

    private BandPath(LevelPath? levelPath, SplineContainer? container, float length)
    {
        (_levelPath, _container) = (levelPath, container);
        Length = MathF.Max(1f, length);
    }

    /// <summary>In metres.</summary>
    public float Length { get; }

    public bool IsClosed => _container?.Spline is { Closed: true };

    /// <summary>None of a spline that leads nowhere.</summary>
    public static BandPath? FromSpline(SplineContainer? container) =>
        container is { IsDestroyed: false, Spline.Count: >= 2 } ? new BandPath(null, container, container.WorldLength) : null;

    public static BandPath FromLevelPath(LevelPath levelPath) => new(levelPath, null, levelPath.LevelDistance);

    /// <summary>The place from 0 at the start to 1 at the end. Beyond both the way goes on straight, or round again if it is closed.</summary>
    public (Vector3 Position, Vector3 Forward) Sample01(float t)
    {
        if (IsClosed) t -= MathF.Floor(t);
        float inside = Numbers.Clamp01(t);
        (Vector3 position, Vector3 forward) = t == inside ? At(t) : GetEnd(atStart: t < 0f);
        return (position + forward * ((t - inside) * Length), forward);
    }

    /// <summary>The place that is nearest to a point of the world.</summary>
    public (Vector3 Position, Vector3 Forward) GetClosest(Vector3 point)
    {
        if (_levelPath is null) return At(_container!.Spline!.Nearest(_container.Transform.ToLocalPoint(point)).T);
        PathPosition place = _levelPath.GetClosestPathPosition(point);
        return (place.Position, place.Forward);
    }

    private (Vector3 Position, Vector3 Forward) At(float t)
    {
        if (_levelPath is null) return (_container!.WorldPosition(t), Flatten(_container.WorldTangent(t)));
        PathPosition place = _levelPath.GetPathPosition(t);
        return (place.Position, place.Forward);
    }

    private (Vector3 Position, Vector3 Forward) GetEnd(bool atStart)
    {
        if (_levelPath is null) return At(atStart ? 0f : 1f);
        return atStart
            ? (_levelPath.StartPosition, Flatten(_levelPath.StartForward))
            : (_levelPath.GoalPosition, Flatten(_levelPath.GoalForward));
    }

    private static Vector3 Flatten(Vector3 direction)
    {
        direction.Y = 0f;
        return direction.LengthSquared() <= 1e-6f ? Vector3.UnitZ : Vector3.Normalize(direction);
    }
}
