using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>
/// The piece of a spline between two knots. Its parameter u runs from 0 to 1, unevenly;
/// what belongs to distances is measured when first asked for, and kept.
/// </summary>
internal sealed class BezierCurve(Vector3 start, Vector3 startHandle, Vector3 endHandle, Vector3 end)
{
    private const int Parts = 32;

    /// <summary>Below this a slope is too small to normalise well.</summary>
    private const float SmallestSlope = 1e-4f;

    private double[]? _distances;
    private float[]? _speeds;
    private Vector3[]? _ups;

    /// <summary>Which way is up at the start.</summary>
    public Vector3 StartUp { get; init; } = Vector3.UnitY;

    public Vector3 EndUp { get; init; } = Vector3.UnitY;

    public double Length => Distances[Parts];

    private double[] Distances => _distances ?? Measure();

    public Vector3 GetPosition(float u)
    {
        float rest = 1f - u;
        return start * (rest * rest * rest) + startHandle * (3f * rest * rest * u) + endHandle * (3f * rest * u * u) + end * (u * u * u);
    }

    /// <summary>
    /// The slope by u. Where handles of no length leave none, the direction to the next point that differs;
    /// zero only on a curve without length.
    /// </summary>
    public Vector3 GetTangent(float u)
    {
        Vector3 slope = GetSlope(u);
        if (slope.Length() > SmallestSlope) return slope;

        bool isFirstHalf = u <= 0.5f;
        Vector3 near = isFirstHalf ? startHandle - start : end - endHandle;
        if (near.Length() > SmallestSlope) return near;
        Vector3 far = isFirstHalf ? endHandle - start : end - startHandle;
        return far.Length() > SmallestSlope ? far : end - start;
    }

    /// <summary>The same curve seen through a change of space.</summary>
    public BezierCurve Through(in Matrix4x4 matrix) => new(
        Vector3.Transform(start, matrix),
        Vector3.Transform(startHandle, matrix),
        Vector3.Transform(endHandle, matrix),
        Vector3.Transform(end, matrix));

    /// <summary>The parameter at a distance along the curve: it only ever grows with it and fits both ends exactly.</summary>
    public float GetParameter(double distance)
    {
        double[] distances = Distances;
        if (!(distance > 0d)) return 0f;
        if (distance >= distances[Parts]) return 1f;

        int part = FindPart(distances, distance);
        (double first, double last) = GetSpeeds(part);
        double way = distance - distances[part];
        double fraction = 2d * way / (first + Math.Sqrt(Math.Max(0d, first * first + 2d * (last - first) * way)));
        return (float)((part + Math.Clamp(fraction, 0d, 1d)) / Parts);
    }

    /// <summary>The distance along the curve at a parameter.</summary>
    public double GetDistance(float u)
    {
        double place = Math.Clamp(u, 0f, 1f) * (double)Parts;
        int part = Math.Min((int)place, Parts - 1);
        double fraction = place - part;
        (double first, double last) = GetSpeeds(part);
        return Distances[part] + (first + (last - first) * 0.5d * fraction) * fraction;
    }

    /// <summary>Carries the direction at the start along without twist, and adds what is missing at the end evenly.</summary>
    public Vector3 GetUp(float u)
    {
        if (u <= 0f || Length <= 0d) return StartUp;
        if (u >= 1f) return EndUp;

        Vector3[] ups = _ups ??= CarryUp();
        int part = Math.Min((int)(u * Parts), Parts - 1);
        Vector3 carried = Vector3.Transform(ups[part], Rotations.Between(GetTangent((float)part / Parts), GetTangent(u)));
        Quaternion missing = Rotations.Between(ups[Parts], EndUp);
        return Vector3.Normalize(Vector3.Transform(carried, Quaternion.Slerp(Quaternion.Identity, missing, u)));
    }

    private Vector3 GetSlope(float u)
    {
        float rest = 1f - u;
        return ((startHandle - start) * (rest * rest) + (endHandle - startHandle) * (2f * rest * u) + (end - endHandle) * (u * u)) * 3f;
    }

    private double[] Measure()
    {
        var distances = new double[Parts + 1];
        var speeds = new float[Parts + 1];
        speeds[0] = GetSlope(0f).Length();
        for (int i = 1; i <= Parts; i++)
        {
            float middle = GetSlope((i - 0.5f) / Parts).Length();
            speeds[i] = GetSlope((float)i / Parts).Length();
            distances[i] = distances[i - 1] + (speeds[i - 1] + 4d * middle + speeds[i]) / (6d * Parts);
        }

        _speeds = speeds;
        return _distances = distances;
    }

    /// <summary>The speeds at both ends of a part, such that an even change between them covers just its distance.</summary>
    private (double First, double Last) GetSpeeds(int part)
    {
        double distance = Distances[part + 1] - Distances[part];
        double first = _speeds![part];
        double both = first + _speeds[part + 1];
        return both > 0d ? (2d * distance * first / both, 2d * distance * (both - first) / both) : (distance, distance);
    }

    private static int FindPart(double[] distances, double distance)
    {
        int low = 0;
        int high = Parts;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (distances[middle] <= distance) low = middle;
            else high = middle;
        }

        return low;
    }

    private Vector3[] CarryUp()
    {
        var ups = new Vector3[Parts + 1];
        ups[0] = StartUp;
        for (int i = 1; i <= Parts; i++)
        {
            Quaternion turn = Rotations.Between(GetTangent((i - 1f) / Parts), GetTangent((float)i / Parts));
            ups[i] = Vector3.Transform(ups[i - 1], turn);
        }

        return ups;
    }
}
