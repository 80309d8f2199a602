/*
 * Holds a quadratic curve by three points whose heights must not fall from Start to End, so that a
 * height leads to one time along it. Callers turn falling curves round with Turned, and Way keeps
 * the direction they had. Between relies on this: TimeAt finds where a height is met and Split
 * cuts there.
 */
using System.Numerics;

namespace Korvalo.Engine.UI.Painting;

/// <summary>A quadratic curve that climbs all the way.</summary>
/// <param name="Way">1, or -1 if the contour runs down along it.</param>
internal readonly record struct OutlineCurve(Vector2 Start, Vector2 Pull, Vector2 End, int Way)
{
    public bool IsStraight => (Start - 2f * Pull + End).LengthSquared() <= 1e-10f * (End - Start).LengthSquared();

    /// <summary>
    /// Taken from the three points, which enclose the curve, so it may lie further out than the
    /// curve itself but never cuts into it.
    /// </summary>
    public float Left => MathF.Min(Start.X, MathF.Min(Pull.X, End.X));

    public float Right => MathF.Max(Start.X, MathF.Max(Pull.X, End.X));

    public static OutlineCurve Line(Vector2 start, Vector2 end, int way) => new(start, (start + end) * 0.5f, end, way);

    public OutlineCurve Turned() => new(End, Pull, Start, -Way);

    public OutlineCurve MovedBy(Vector2 way) => this with { Start = Start + way, Pull = Pull + way, End = End + way };

    public Vector2 At(float time) => Vector2.Lerp(Vector2.Lerp(Start, Pull, time), Vector2.Lerp(Pull, End, time), time);

    public float XAt(float height) => At(TimeAt(height)).X;

    public (OutlineCurve Before, OutlineCurve After) Split(float time)
    {
        Vector2 a = Vector2.Lerp(Start, Pull, time);
        Vector2 b = Vector2.Lerp(Pull, End, time);
        Vector2 middle = Vector2.Lerp(a, b, time);
        return (this with { Pull = a, End = middle }, this with { Start = middle, Pull = b });
    }

    /// <summary>The part between two heights. It ends at these very numbers, so that parts above each other leave no gap.</summary>
    public OutlineCurve Between(float low, float high)
    {
        OutlineCurve part = this;
        if (part.Start.Y < low)
        {
            part = part.Split(part.TimeAt(low)).After;
            // Rounding may leave the cut slightly off, so its height is set exactly, and Pull is
            // lifted if needed to keep the part climbing.
            part = part with { Start = part.Start with { Y = low }, Pull = part.Pull with { Y = MathF.Max(part.Pull.Y, low) } };
        }

        if (part.End.Y > high)
        {
            part = part.Split(part.TimeAt(high)).Before;
            part = part with { End = part.End with { Y = high }, Pull = part.Pull with { Y = MathF.Min(part.Pull.Y, high) } };
        }

        return part;
    }

    private float TimeAt(float height)
    {
        float bend = Start.Y - 2f * Pull.Y + End.Y;
        float climb = Pull.Y - Start.Y;
        float root = MathF.Sqrt(MathF.Max(0f, climb * climb + bend * (height - Start.Y)));
        // Solves bend * t² + 2 * climb * t = height - Start.Y without dividing by bend, which is 0
        // for straight lines. Heights 0, 1 and 4 give bend 2 and climb 1; for height 1.5 the root
        // is 2 and the time 1.5 / 3 = 0.5.
        return Math.Clamp((height - Start.Y) / MathF.Max(climb + root, 1e-12f), 0f, 1f);
    }
}
