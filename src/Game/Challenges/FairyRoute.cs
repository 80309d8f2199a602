using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>Where a fairy flies: a smooth line through points at even distances, and what is to its right.</summary>
public sealed class FairyRoute
{
    /// <summary>Metres above and below the level's route where its ground is looked for.</summary>
    private const float GroundRange = 200f;

    /// <summary>Metres that she keeps from the ground, whatever else she does.</summary>
    private const float Clearance = 1f;

    /// <summary>Metres down for each metre ahead. She glides over pits and off cliffs as bikes do.</summary>
    private const float SteepestGlide = 0.45f;

    private readonly Vector3[] _points;
    private readonly Vector3[] _rights;

    private FairyRoute(float length, float interval, Func<float, (Vector3 Place, Vector3 Ahead)> locate)
    {
        Length = MathF.Max(length, 1f);
        int count = Math.Max(2, (int)MathF.Ceiling(Length / interval) + 1);
        _points = new Vector3[count];
        _rights = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            (Vector3 place, Vector3 ahead) = locate(i / (count - 1f));
            _points[i] = place;
            _rights[i] = Vector3.Cross(Vector3.UnitY, ahead).ToDirection();
        }
    }

    /// <summary>Metres.</summary>
    public float Length { get; }

    /// <summary>The way that a designer has drawn for her.</summary>
    /// <param name="interval">Metres between points.</param>
    public static FairyRoute Along(SplineContainer spline, float interval) =>
        new(spline.WorldLength, interval, t => (spline.WorldPosition(t), spline.WorldTangent(t)));

    /// <summary>The level's own way, over its ground as it is now.</summary>
    /// <param name="start">Where the bike stands. The ground goes on from there: what lies below a roof or a bridge stays there.</param>
    /// <inheritdoc cref="Along(SplineContainer, float)"/>
    public static FairyRoute Along(LevelPath path, float interval, Vector3 start, PhysicsWorld physics)
    {
        float ground = start.Y;
        var hits = new RayHit[16];
        var route = new FairyRoute(path.LevelDistance, interval, t =>
        {
            PathPosition place = path.GetPathPosition(t);
            int count = physics.RayCastAll(place.Position + new Vector3(0f, GroundRange, 0f), -Vector3.UnitY, 2f * GroundRange, hits, Layers.WheelMask);
            if (count > 0) ground = hits.Take(count).MinBy(hit => MathF.Abs(hit.Point.Y - ground)).Point.Y;
            return (place.Position with { Y = ground + Clearance }, place.Forward);
        });
        route.FillPits();
        return route;
    }

    /// <summary>The place at a share of the way, and the right-hand side there. It goes straight on beyond the end.</summary>
    public (Vector3 Place, Vector3 Right) At(float share)
    {
        int last = _points.Length - 1;
        float at = share * last;
        if (at >= last) return (_points[last] + (at - last) * (_points[last] - _points[last - 1]), _rights[last]);
        int i = Math.Clamp((int)at, 0, last - 1);
        float part = at - i;
        Vector3 place = Vectors.CatmullRom(_points[Math.Max(i - 1, 0)], _points[i], _points[i + 1], _points[Math.Min(i + 2, last)], part);
        return (place, Vector3.Lerp(_rights[i], _rights[i + 1], Numbers.Clamp01(part)).ToDirection());
    }

    private void FillPits()
    {
        float step = SteepestGlide * Length / (_points.Length - 1);
        for (int i = 1; i < _points.Length; i++) Raise(i, i - 1);
        for (int i = _points.Length - 2; i >= 0; i--) Raise(i, i + 1);

        void Raise(int at, int beside) => _points[at].Y = MathF.Max(_points[at].Y, _points[beside].Y - step);
    }
}
