using System.Numerics;

namespace Korvalo.Engine.UI.Painting;

/// <summary>A quadratic curve that climbs all the way.</summary>
/// <param name="Way">1, or -1 if the contour runs down along it.</param>
internal readonly record struct OutlineCurve(Vector2 Start, Vector2 Pull, Vector2 End, float Way)
{
    public OutlineCurve Turned() => new(End, Pull, Start, -Way);

    public (OutlineCurve Before, OutlineCurve After) Split(float time)
    {
        Vector2 a = Vector2.Lerp(Start, Pull, time);
        Vector2 b = Vector2.Lerp(Pull, End, time);
        Vector2 middle = Vector2.Lerp(a, b, time);
        return (this with { Pull = a, End = middle }, this with { Start = middle, Pull = b });
    }

    /// <summary>Writes the part between two heights, as the shader reads it.</summary>
    public void WriteWithin(float low, float high, List<Vector4> numbers)
    {
        OutlineCurve part = this;
        if (part.End.Y <= low || part.Start.Y >= high) return;
        if (part.Start.Y < low) part = part.Split(part.TimeAt(low)).After.StartingAt(low);
        if (part.End.Y > high) part = part.Split(part.TimeAt(high)).Before.EndingAt(high);
        numbers.Add(new Vector4(part.Start, part.Pull.X, part.Pull.Y));
        numbers.Add(new Vector4(part.End, part.Way, 0f));
    }

    /// <summary>Ends at the very height where the next band goes on, so that no gap is left.</summary>
    private OutlineCurve StartingAt(float height) => this with { Start = Start with { Y = height }, Pull = Pull with { Y = MathF.Max(Pull.Y, height) } };

    private OutlineCurve EndingAt(float height) => this with { End = End with { Y = height }, Pull = Pull with { Y = MathF.Min(Pull.Y, height) } };

    private float TimeAt(float height)
    {
        float bend = Start.Y - 2f * Pull.Y + End.Y;
        float climb = Pull.Y - Start.Y;
        float root = MathF.Sqrt(MathF.Max(0f, climb * climb + bend * (height - Start.Y)));
        return Math.Clamp((height - Start.Y) / MathF.Max(climb + root, 1e-12f), 0f, 1f);
    }
}
