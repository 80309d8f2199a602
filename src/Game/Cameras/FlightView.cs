using System.Numerics;

namespace Korvalo.Game.Cameras;

/// <summary>What a camera beside a bike adds to its usual place and look, so that bike and landing are both in the picture.</summary>
/// <param name="Back">Metres that it stays behind.</param>
/// <param name="Away">Metres that it draws back to the side.</param>
/// <param name="Turn">Radians that it looks farther ahead.</param>
/// <param name="Dip">How much higher it looks, as a slope; below 0 for lower.</param>
internal readonly record struct FlightView(float Back, float Away, float Turn, float Dip)
{
    private const float MostBack = 9f;

    /// <summary>The share of the picture's height that a bike keeps, and its own height with its rider.</summary>
    private const float SmallestBike = 0.14f;

    private const float BikeHeight = 1.9f;

    /// <summary>The share of the picture's half that bike and landing may be away from its middle, each on its own side.</summary>
    private const float Behind = 0.7f;

    private const float Ahead = 0.86f;
    private const float Above = 0.62f;
    private const float Below = 0.84f;

    /// <param name="eye">The camera's usual place, from the bike: x to its side, z ahead.</param>
    /// <param name="aim">The point that it usually looks at, from the bike.</param>
    /// <param name="landing">From the bike, too.</param>
    /// <param name="half">The tangents of half the picture's width and height.</param>
    public static FlightView Find(Vector3 eye, Vector3 aim, Vector3 landing, Vector2 half)
    {
        const float precision = 0.25f;
        float mostBefore = MathF.Atan(Behind * half.X), mostAfter = MathF.Atan(Ahead * half.X);
        float usualTurn = MathF.Atan2(aim.Z - eye.Z, eye.X), usualSlope = GetSlope(eye, aim);
        float farthest = BikeHeight / (2f * half.Y * SmallestBike);
        Vector3 place = eye;
        while (true)
        {
            float toBike = AngleTo(place, default), toLanding = AngleTo(place, landing);
            if (toLanding - toBike > mostBefore + mostAfter && eye.Z - place.Z < MostBack)
            {
                place.Z -= precision;
                continue;
            }

            float turn = Math.Clamp(toLanding - mostAfter, usualTurn, MathF.Max(usualTurn, toBike + mostBefore));
            float bike = SlopeTo(place, default, turn, out float distance), end = SlopeTo(place, landing, turn, out _);
            float lowest = MathF.Max(bike, end) - Above * half.Y, highest = MathF.Min(bike, end) + Below * half.Y;
            if (lowest > highest && distance < farthest)
            {
                place.X += precision;
                continue;
            }

            // Where both don't fit, the bike does.
            float slope = lowest < highest ? Math.Clamp(usualSlope, lowest, highest) : bike - Above * half.Y;
            return new FlightView(eye.Z - place.Z, place.X - eye.X, turn - usualTurn, slope - usualSlope);
        }
    }

    /// <summary>Goes a frame's way towards another view, without any jerk.</summary>
    /// <param name="speed">What the last call answered, per second.</param>
    /// <param name="durations">Seconds until nearly all of the way is made up, for each number.</param>
    public (FlightView View, Vector4 Speed) Glide(FlightView target, Vector4 speed, Vector4 durations, float seconds)
    {
        const float pace = 4.7f;
        Vector4 rate = new Vector4(pace) / durations, goal = target.AsVector(), lag = AsVector() - goal;
        Vector4 step = (speed + lag * rate) * seconds;
        Vector4 kept = Vector4.Exp(-rate * seconds);
        Vector4 next = goal + (lag + step) * kept;
        return (new FlightView(next.X, next.Y, next.Z, next.W), (speed - step * rate) * kept);
    }

    /// <summary>Where the camera stands, and the point that it looks at.</summary>
    public (Vector3 Eye, Vector3 Aim) Apply(Vector3 eye, Vector3 aim)
    {
        const float mostTurn = 1.3f;
        float turn = MathF.Min(mostTurn, MathF.Atan2(aim.Z - eye.Z, eye.X) + Turn);
        Vector3 place = eye + new Vector3(Away, 0f, -Back);
        float slope = GetSlope(eye, aim) + Dip;
        return (place, new Vector3(aim.X, place.Y + slope * place.X / MathF.Cos(turn), place.Z + place.X * MathF.Tan(turn)));
    }

    private static float GetSlope(Vector3 eye, Vector3 aim) => (aim.Y - eye.Y) / new Vector2(eye.X, aim.Z - eye.Z).Length();

    /// <summary>0 is right across the way, more is ahead.</summary>
    private static float AngleTo(Vector3 eye, Vector3 point) => MathF.Atan2(point.Z - eye.Z, eye.X - point.X);

    private static float SlopeTo(Vector3 eye, Vector3 point, float turn, out float distance)
    {
        float far = new Vector2(eye.X - point.X, point.Z - eye.Z).Length();
        distance = MathF.Max(1f, far * MathF.Cos(AngleTo(eye, point) - turn));
        return (point.Y - eye.Y) / distance;
    }

    private Vector4 AsVector() => new(Back, Away, Turn, Dip);
}
