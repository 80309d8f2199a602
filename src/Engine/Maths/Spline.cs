using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>
/// A smooth line through knots. t runs along all of it by distance, 0 to 1; u runs along one curve between two knots,
/// 0 to 1 but unevenly. With fewer than two knots there is no line: its length is 0, and every place is that of its knot.
/// </summary>
public sealed class Spline
{
    private readonly List<Knot> _knots = [];

    // Worked out when first asked for after a change.
    private BezierCurve[]? _curves;
    private double[]? _starts;

    public int Count => _knots.Count;

    /// <summary>All knots with the handles that they were given, as files store them.</summary>
    public IReadOnlyList<Knot> Knots
    {
        get => _knots;
        set
        {
            Knot[] knots = [.. value];
            _knots.Clear();
            _knots.AddRange(knots);
            Forget();
        }
    }

    /// <summary>Whether the line runs on from the last knot to the first.</summary>
    public bool Closed
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    /// <summary>Grows with every change, for those who keep what they worked out.</summary>
    internal int Version { get; private set; }

    /// <summary>How many curves there are between the knots.</summary>
    public int CurveCount => _knots.Count < 2 ? 0 : Closed ? _knots.Count : _knots.Count - 1;

    public float Length => (float)Starts[^1];

    /// <summary>The distance from the first knot to the start of each curve, and last the whole length.</summary>
    private double[] Starts => _starts ??= Measure();

    private BezierCurve[] Curves => _curves ??= Draw();

    /// <summary>A knot with the handles that it really has, whoever sets them.</summary>
    public Knot this[int index]
    {
        get => _knots[index] with { InTangent = GetHandle(index, -1), OutTangent = GetHandle(index, 1) };
        set
        {
            _knots[index] = value;
            Forget();
        }
    }

    public void Add(Knot knot) => Add(knot, knot.Mode);

    public void Add(Knot knot, TangentMode mode)
    {
        _knots.Add(knot with { Mode = mode });
        Forget();
    }

    public void Clear()
    {
        _knots.Clear();
        Forget();
    }

    /// <summary>Takes over all knots of another spline, and whether it is closed.</summary>
    public void CopyFrom(Spline other)
    {
        Knots = other.Knots;
        Closed = other.Closed;
    }

    /// <summary>Sets who is to set the handles of all knots.</summary>
    public void SetMode(TangentMode mode)
    {
        for (int i = 0; i < _knots.Count; i++) SetMode(i, mode);
    }

    public void SetMode(int knot, TangentMode mode)
    {
        _knots[knot] = _knots[knot] with { Mode = mode };
        Forget();
    }

    /// <summary>The length after a change of space, uneven scale included.</summary>
    public float LengthThrough(in Matrix4x4 matrix)
    {
        double length = 0d;
        foreach (BezierCurve curve in Curves) length += curve.Through(matrix).Length;
        return (float)length;
    }

    /// <summary>A spline of its own that looks the same in another space.</summary>
    public Spline Through(in Matrix4x4 matrix)
    {
        var copy = new Spline { Closed = Closed };
        for (int i = 0; i < Count; i++)
        {
            Knot knot = this[i];
            Vector3 up = Vector3.TransformNormal(GetUp(i), matrix);
            copy._knots.Add(new Knot(
                Vector3.Transform(knot.Position, matrix),
                Vector3.TransformNormal(knot.InTangent, matrix),
                Vector3.TransformNormal(knot.OutTangent, matrix),
                up.Length() > Rotations.SmallestLength ? Rotations.Between(Vector3.UnitY, up) : Quaternion.Identity));
        }

        return copy;
    }

    public float CurveLength(int curve) => CurveCount == 0 ? 0f : (float)Curves[curve].Length;

    /// <summary>Distances before the start and beyond the end count as these.</summary>
    public float DistanceToT(float distance) => Length > 0f ? Math.Clamp(distance / Length, 0f, 1f) : 0f;

    /// <summary>The place on one curve at a distance from that curve's start. Equal distances give exactly equal places.</summary>
    public float DistanceToU(int curve, float distance)
    {
        if (CurveCount == 0) return 0f;
        return distance >= CurveLength(curve) && distance > 0f ? 1f : Curves[curve].GetParameter(distance);
    }

    public Vector3 Position(float t)
    {
        (int curve, float u) = Find(t);
        return Position(curve, u);
    }

    /// <summary>The direction of travel, of any length but never zero on a line that has length.</summary>
    public Vector3 Tangent(float t)
    {
        (int curve, float u) = Find(t);
        return Tangent(curve, u);
    }

    /// <summary>Which way is up: at the knots as they say, between them carried along without needless twist.</summary>
    public Vector3 Up(float t)
    {
        (int curve, float u) = Find(t);
        return Up(curve, u);
    }

    public Vector3 Position(int curve, float u)
    {
        if (CurveCount == 0) return _knots.Count > 0 ? _knots[0].Position : Vector3.Zero;
        return Curves[curve].GetPosition(u);
    }

    /// <inheritdoc cref="Tangent(float)"/>
    public Vector3 Tangent(int curve, float u)
    {
        if (CurveCount == 0) return Vector3.Zero;
        Vector3 tangent = Curves[curve].GetTangent(u);

        // Knots upon each other leave a curve without direction: it takes that of the next one that has any.
        for (int i = curve + 1; IsNone(tangent) && i < CurveCount; i++) tangent = Curves[i].GetTangent(0f);
        for (int i = curve - 1; IsNone(tangent) && i >= 0; i--) tangent = Curves[i].GetTangent(1f);
        return tangent;

        static bool IsNone(Vector3 direction) => direction.Length() <= Rotations.SmallestLength;
    }

    /// <inheritdoc cref="Up(float)"/>
    public Vector3 Up(int curve, float u)
    {
        if (CurveCount == 0) return _knots.Count > 0 ? GetUp(0) : Vector3.UnitY;
        return Curves[curve].GetUp(u);
    }

    /// <summary>The nearest point to another one, the first of equals.</summary>
    /// <param name="resolution">Places on each curve that are compared at first.</param>
    /// <param name="iterations">How often the surroundings of the best place are searched again, more finely each time.</param>
    public (Vector3 Point, float T, float Distance) Nearest(Vector3 point, int resolution = 4, int iterations = 2)
    {
        if (CurveCount == 0) return (Position(0, 0f), 0f, Vector3.Distance(Position(0, 0f), point));
        (int curve, float u) = NearestSearch.Run(Curves, Closed, point, resolution, iterations);
        Vector3 nearest = Position(curve, u);
        return (nearest, DistanceToT((float)(Starts[curve] + Curves[curve].GetDistance(u))), Vector3.Distance(nearest, point));
    }

    private (int Curve, float U) Find(float t)
    {
        if (CurveCount == 0 || !(t > 0f)) return (0, 0f);
        if (t >= 1f) return (CurveCount - 1, 1f);

        double distance = t * Starts[^1];
        int curve = Array.BinarySearch(Starts, distance);
        if (curve < 0) curve = ~curve - 1;
        curve = Math.Clamp(curve, 0, CurveCount - 1);
        return (curve, Curves[curve].GetParameter(distance - Starts[curve]));
    }

    private void Forget()
    {
        Version++;
        _curves = null;
        _starts = null;
    }

    private double[] Measure()
    {
        BezierCurve[] curves = Curves;
        var starts = new double[curves.Length + 1];
        for (int i = 0; i < curves.Length; i++) starts[i + 1] = starts[i] + curves[i].Length;
        return starts;
    }

    private BezierCurve[] Draw()
    {
        var curves = new BezierCurve[CurveCount];
        for (int i = 0; i < curves.Length; i++)
        {
            int next = (i + 1) % _knots.Count;
            Vector3 start = _knots[i].Position;
            Vector3 end = _knots[next].Position;
            curves[i] = new BezierCurve(start, start + GetHandle(i, 1), end + GetHandle(next, -1), end)
            {
                StartUp = GetUp(i),
                EndUp = GetUp(next),
            };
        }

        return curves;
    }

    private Vector3 GetUp(int knot) => Vector3.Transform(Vector3.UnitY, _knots[knot].Rotation);

    /// <summary>The handle towards the previous knot (side -1) or the next one (side 1), relative to its own knot.</summary>
    private Vector3 GetHandle(int knot, int side)
    {
        Knot at = _knots[knot];
        if (at.Mode == TangentMode.Free) return side < 0 ? at.InTangent : at.OutTangent;
        if (GetNeighbour(knot, side) is not { } neighbour) return Vector3.Zero;

        Vector3 way = neighbour.Position - at.Position;
        return at.Mode == TangentMode.Linear ? way / 3f : GetTravel(knot) * (side * way.Length() / 3f);
    }

    private Knot? GetNeighbour(int knot, int side)
    {
        int index = knot + side;
        if (index >= 0 && index < _knots.Count) return _knots[index];
        return Closed ? _knots[(index + _knots.Count) % _knots.Count] : null;
    }

    /// <summary>The direction of travel through a smooth knot: on evenly spaced knots of a circle, that of the circle.</summary>
    private Vector3 GetTravel(int knot)
    {
        Vector3 position = _knots[knot].Position;
        Knot? previous = GetNeighbour(knot, -1);
        Knot? next = GetNeighbour(knot, 1);
        if (previous is null || next is null) return GetTravelAtEnd(knot, previous is null ? 1 : -1);

        Vector3 before = position - previous.Value.Position;
        Vector3 after = next.Value.Position - position;
        float both = before.Length() + after.Length();
        if (before.Length() <= Rotations.SmallestLength) return after.ToDirection();
        if (after.Length() <= Rotations.SmallestLength) return before.ToDirection();
        return (before.ToDirection() * after.Length() + after.ToDirection() * before.Length()) / both;
    }

    /// <summary>An open end bends as much as its neighbour does.</summary>
    private Vector3 GetTravelAtEnd(int knot, int inward)
    {
        int neighbour = knot + inward;
        Vector3 chord = ((_knots[neighbour].Position - _knots[knot].Position) * inward).ToDirection();
        return _knots.Count == 2 ? chord : chord * 2f - GetTravel(neighbour);
    }
}
