using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>Watches flights through the game's camera, and tells afterwards for how long their landing place wasn't in the picture.</summary>
internal sealed class FlightSight(RiddenLevel level, Camera camera)
{
    /// <summary>Seconds from which on a leap is a flight.</summary>
    public const float ShortestFlight = 0.8f;

    /// <summary>The share of the picture at each side that doesn't count, since things there are seen too late.</summary>
    private const float Margin = 0.02f;

    /// <summary>Metres from a bike's middle to the ground and to the top of its rider's helmet.</summary>
    private const float Feet = 0.785f;

    private const float Head = 1.1f;

    /// <summary>What the camera saw in each frame since the bike left the ground.</summary>
    private readonly List<Matrix4x4> _views = [];

    private float _takeOff;
    private float _smallest = 1f;

    /// <summary>One for each flight that ended on its wheels.</summary>
    public List<Flight> Flights { get; } = [];

    /// <summary>The share of the picture's height that the bike took when it was smallest.</summary>
    public float SmallestBike { get; private set; } = 1f;

    /// <summary>Call after each frame.</summary>
    public void Watch(float frameTime)
    {
        BikeController bike = level.Bike;
        if (!bike.IsAlive)
        {
            Begin();
            return;
        }

        Matrix4x4 view = camera.View * camera.Projection;
        float size = MathF.Abs(Place(view, bike.Position + new Vector3(0f, Head, 0f)).Y - Place(view, bike.Position - new Vector3(0f, Feet, 0f)).Y);
        _smallest = MathF.Min(_smallest, size);
        SmallestBike = MathF.Min(SmallestBike, size);
        if (!bike.IsAnyWheelOnGround)
        {
            _views.Add(view);
            return;
        }

        if (_views.Count * frameTime >= ShortestFlight)
        {
            Wheel first = bike.RearWheel.IsOnGround ? bike.RearWheel : bike.FrontWheel;
            Vector3 landing = first.Position - new Vector3(0f, first.Radius, 0f);
            int blind = _views.Count(each => !IsInPicture(each, landing));
            int late = _views.FindIndex(each => IsInPicture(each, landing));
            Flights.Add(new Flight(_takeOff, level.BikePlace.Z, _views.Count * frameTime, blind * frameTime, (late < 0 ? _views.Count : late) * frameTime, _smallest));
        }

        Begin();
    }

    private static Vector2 Place(Matrix4x4 view, Vector3 point)
    {
        Vector4 seen = Vector4.Transform(new Vector4(point, 1f), view);
        return seen.W <= 0f ? new Vector2(-1f) : new Vector2(seen.X, seen.Y) / seen.W * 0.5f + new Vector2(0.5f);
    }

    private static bool IsInPicture(Matrix4x4 view, Vector3 point)
    {
        Vector2 place = Place(view, point);
        return place is { X: > Margin and < 1f - Margin, Y: > Margin and < 1f - Margin };
    }

    private void Begin()
    {
        _views.Clear();
        _smallest = 1f;
        _takeOff = level.BikePlace.Z;
    }

    /// <param name="From">Metres from the start, as <paramref name="To"/>.</param>
    /// <param name="Time">Seconds in the air.</param>
    /// <param name="Blind">Of those, without the landing place in the picture.</param>
    /// <param name="Late">Seconds until it was there first.</param>
    /// <param name="Smallest">The share of the picture's height that the bike took at least.</param>
    public readonly record struct Flight(float From, float To, float Time, float Blind, float Late, float Smallest);
}
