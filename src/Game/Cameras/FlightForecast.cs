using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Cameras;

/// <summary>
/// Works out where a bike that rides on like this will land, also before it has left the ground. It lets a point slide over the
/// ground ahead, through bends and loops too, until that flies off and comes down again.
/// </summary>
internal sealed class FlightForecast(PhysicsWorld physics)
{
    private const float Step = 0.05f;

    /// <summary>Seconds before a take-off from which on it is seen coming.</summary>
    private const float Foresight = 1.2f;

    /// <summary>Seconds in the air up to which a leap is only a hop.</summary>
    private const float LongestHop = 0.6f;

    /// <summary>After so many seconds it finds no landing: there may be none.</summary>
    private const float LongestFlight = 4f;

    /// <summary>Metres above the last ground from where the next is looked for.</summary>
    private const float EyeHeight = 0.5f;

    /// <summary>Ground that meets the wheels more squarely than this is a wall, and the ride ends there.</summary>
    private const float Wall = 0.75f;

    private Vector3 _place;
    private Vector3 _forward;
    private Vector3 _ground;
    private float _pace;
    private float _rise;

    /// <param name="place">Where the wheels are.</param>
    /// <param name="progress">How far along a route with bends that is; nothing on a straight one.</param>
    /// <param name="forward">The route's level direction there.</param>
    /// <param name="fall">Metres per second squared.</param>
    /// <param name="airTime">Seconds since the bike has left the ground.</param>
    /// <param name="landing">Where its next flight ends; stays as it is if there is none.</param>
    public bool Find(Vector3 place, float? progress, Vector3 forward, Vector3 velocity, float fall, float airTime, ref Vector3 landing)
    {
        (_place, _forward, _ground) = (place, forward, Vector3.UnitY);
        (_pace, _rise) = (Vector3.Dot(velocity, forward), velocity.Y);
        for (float time = 0f; time < Foresight || airTime > 0f; time += Step)
        {
            _rise -= fall * Step;
            Vector3 from = _place + _ground * EyeHeight;
            Vector3 to = _place + (_forward * _pace + Vector3.UnitY * _rise) * Step;
            if (progress is { } reached) (to, progress) = FollowRoute(to, reached);
            Vector3 way = to - from;
            if (!physics.RayCast(from, way, way.Length(), out RayHit hit, Layers.WheelMask))
            {
                (_place, _ground) = (to, Vector3.UnitY);
                airTime += Step;

                // Who falls backwards, as out of a loop, has other worries.
                if (airTime > LongestFlight || _pace < 0f) return false;
                continue;
            }

            if (airTime > LongestHop)
            {
                landing = hit.Point;
                return true;
            }

            if (!Slide(hit)) return false;
            airTime = 0f;
        }

        return false;
    }

    /// <summary>Bikes keep to the upright plane of their route, in the air too.</summary>
    private (Vector3 Place, float Progress) FollowRoute(Vector3 place, float progress)
    {
        LevelPath path = LevelPath.Instance!;
        progress += _pace * Step / path.LevelDistance;
        PathPosition next = path.GetPathPosition(Numbers.Clamp01(progress));
        _forward = next.Forward;
        return (next.Position with { Y = place.Y }, progress);
    }

    /// <summary>Turns the way along the ground, which costs no speed. False before a wall.</summary>
    private bool Slide(in RayHit hit)
    {
        var normal = new Vector2(Vector3.Dot(hit.Normal, _forward), hit.Normal.Y);
        var way = new Vector2(_pace, _rise);
        float speed = way.Length();
        if (normal.LengthSquared() < 0.01f || speed < 0.1f) return false;
        normal = Vector2.Normalize(normal);
        float into = Vector2.Dot(way, normal);
        if (into < -Wall * speed) return false;
        way -= normal * into;
        way *= speed / MathF.Max(0.1f, way.Length());
        (_place, _ground, _pace, _rise) = (hit.Point, hit.Normal, way.X, way.Y);
        return true;
    }
}
