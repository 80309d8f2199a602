/*
 * Samples all curves at even steps, samples again around the best place with finer steps, then
 * halves what remains. Each stage works on one number that runs across the curves, and ToCurve
 * splits it into a curve and its u, so the search can cross knots. At least one curve is needed;
 * Spline.Nearest answers the empty case itself.
 */
using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>
/// Looks for the nearest point of a line of curves. Places are counted through: 2.5 is the middle of the third curve.
/// </summary>
internal readonly ref struct NearestSearch
{
    private readonly BezierCurve[] _curves;
    private readonly bool _isClosed;
    private readonly Vector3 _point;

    private NearestSearch(BezierCurve[] curves, bool isClosed, Vector3 point)
    {
        _curves = curves;
        _isClosed = isClosed;
        _point = point;
    }

    public static (int Curve, float U) Run(BezierCurve[] curves, bool isClosed, Vector3 point, int resolution, int iterations)
    {
        var search = new NearestSearch(curves, isClosed, point);
        // With 1 the step would never shrink from round to round.
        resolution = Math.Max(2, resolution);

        double step = 1d / resolution;
        double best = search.FindBest(0d, step, curves.Length * resolution);
        for (int i = 0; i < iterations; i++)
        {
            // Covers one old step to either side: at resolution 4, steps go 0.25, 0.0625,
            // 0.015625.
            double start = best - step;
            step /= resolution;
            best = search.FindBest(start, step, 2 * resolution);
        }

        return search.ToCurve(search.Settle(best, step));
    }

    private double FindBest(double start, double step, int steps)
    {
        double best = start;
        float smallest = float.PositiveInfinity;
        for (int i = 0; i <= steps; i++)
        {
            float distance = GetDistance(start + i * step);
            // Equal distances are skipped, so the first of equals stays.
            if (distance >= smallest) continue;
            smallest = distance;
            best = start + i * step;
        }

        return best;
    }

    /// <summary>Halves the surroundings of a place until the line runs square to the way to the point.</summary>
    private double Settle(double place, double step)
    {
        double low = place - step;
        double high = place + step;
        for (int i = 0; i < 24; i++)
        {
            double middle = (low + high) * 0.5d;
            if (IsPast(middle)) high = middle;
            else low = middle;
        }

        double settled = (low + high) * 0.5d;
        // Halving may end at a worse place, such as a border of the range, so the sampled one is
        // kept then.
        return GetDistance(settled) <= GetDistance(place) ? settled : place;
    }

    /// <summary>
    /// A positive product means that travel leads away from the point, so the nearest place lies
    /// earlier.
    /// </summary>
    private bool IsPast(double place)
    {
        (int curve, float u) = ToCurve(place);
        return Vector3.Dot(_curves[curve].GetPosition(u) - _point, _curves[curve].GetTangent(u)) > 0f;
    }

    private float GetDistance(double place)
    {
        (int curve, float u) = ToCurve(place);
        return Vector3.DistanceSquared(_curves[curve].GetPosition(u), _point);
    }

    private (int Curve, float U) ToCurve(double place)
    {
        // With 4 curves, -0.25 becomes 3.75 on a closed line; an open one clamps it to 0.
        if (_isClosed) place -= Math.Floor(place / _curves.Length) * _curves.Length;
        place = Math.Clamp(place, 0d, _curves.Length);
        // The end of an open line, place 4 of 4 curves, becomes curve 3 with u 1.
        int curve = Math.Min((int)place, _curves.Length - 1);
        return (curve, (float)(place - curve));
    }
}
