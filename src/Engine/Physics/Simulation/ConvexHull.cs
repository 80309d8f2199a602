using System.Numerics;
using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Wraps points into the triangles of the tightest convex solid. It starts with four points that span a solid and lets each further
/// point outside replace all faces that it sees. Flat sets of points get a thin back, so that they are solids too.
/// </summary>
internal sealed class ConvexHull
{
    private const int MostPoints = 400;
    private const double Thinnest = 0.01;

    /// <summary>How far points may lie outside the hull, in shares of its size. Larger ones are for points that nearly lie in many planes at once, as those of a pile of poles.</summary>
    private static readonly double[] Tolerances = [1e-5, 1e-4, 1e-3];

    private readonly List<Face> _faces = [];
    private readonly Dictionary<(int, int), bool> _rim = [];
    private readonly Point[] _points;
    private readonly double _tolerance;
    private bool _isTorn;

    private ConvexHull(Point[] points, double tolerance)
    {
        _points = points;
        _tolerance = tolerance;
    }

    /// <summary>The outward triangles of the hull; none when there are too few points.</summary>
    public static List<JTriangle> Wrap(List<Vector3> corners)
    {
        Point[] points = Reduce(corners);
        if (points.Length < 3) return [];

        double reach = 0;
        foreach (Point point in points) reach = Math.Max(reach, (point - points[0]).Length);
        double tolerance = reach * Tolerances[0];
        if (!TryFindCore(points, tolerance, out int[] core))
        {
            points = Thicken(points, core, Math.Max(Thinnest, reach * 1e-3));
            if (!TryFindCore(points, tolerance, out core)) return [];
        }

        foreach (double share in Tolerances)
        {
            var hull = new ConvexHull(points, reach * share);
            if (hull.TryInclude(core)) return hull._faces.ConvertAll(hull.ToTriangle);
        }

        return [];
    }

    /// <summary>Drops doubles. Of very many points it keeps those that lie furthest out in evenly spread directions.</summary>
    private static Point[] Reduce(List<Vector3> corners)
    {
        var kept = new HashSet<Vector3>(corners);
        if (kept.Count > MostPoints)
        {
            Vector3[] all = [.. kept];
            kept.Clear();
            for (int i = 0; i < MostPoints; i++)
            {
                float height = 1f - 2f * (i + 0.5f) / MostPoints;
                (float x, float z) = MathF.SinCos(i * 2.3999632f);
                float across = MathF.Sqrt(1f - height * height);
                kept.Add(FurthestAlong(all, new Vector3(across * x, height, across * z)));
            }
        }

        return [.. kept.Select(corner => new Point(corner.X, corner.Y, corner.Z))];
    }

    private static Vector3 FurthestAlong(Vector3[] corners, Vector3 direction)
    {
        Vector3 best = corners[0];
        float furthest = float.NegativeInfinity;
        foreach (Vector3 corner in corners)
        {
            float distance = Vector3.Dot(corner, direction);
            if (distance <= furthest) continue;
            furthest = distance;
            best = corner;
        }

        return best;
    }

    /// <summary>Finds four points that are far apart and not in one plane. In a flat set it finds the first three.</summary>
    private static bool TryFindCore(Point[] points, double tolerance, out int[] core)
    {
        int a = 0;
        int b = IndexOfLargest(points, point => (point - points[a]).Length);
        Point along = (points[b] - points[a]).Normalised();
        int c = IndexOfLargest(points, point => (point - points[a]).Cross(along).Length);
        Point normal = (points[b] - points[a]).Cross(points[c] - points[a]).Normalised();
        int d = IndexOfLargest(points, point => Math.Abs((point - points[a]).Dot(normal)));
        core = [a, b, c, d];
        return Math.Abs((points[d] - points[a]).Dot(normal)) > tolerance;
    }

    private static int IndexOfLargest(Point[] points, Func<Point, double> measure)
    {
        int best = 0;
        double largest = double.NegativeInfinity;
        for (int i = 0; i < points.Length; i++)
        {
            double value = measure(points[i]);
            if (value <= largest) continue;
            largest = value;
            best = i;
        }

        return best;
    }

    private static Point[] Thicken(Point[] points, int[] core, double thickness)
    {
        Point normal = (points[core[1]] - points[core[0]]).Cross(points[core[2]] - points[core[0]]).Normalised();
        if (normal.Length == 0) normal = new Point(0, 1, 0);
        Point back = normal * thickness;
        return [.. points, .. points.Select(point => point - back)];
    }

    private bool TryInclude(int[] core)
    {
        Start(core);
        for (int i = 0; i < _points.Length && !_isTorn; i++) Include(i);
        return !_isTorn;
    }

    private void Start(int[] core)
    {
        (int a, int b, int c, int d) = (core[0], core[1], core[2], core[3]);
        bool isAbove = (_points[d] - _points[a]).Dot((_points[b] - _points[a]).Cross(_points[c] - _points[a])) > 0;
        if (isAbove) (b, c) = (c, b);
        AddFace(a, b, c);
        AddFace(a, d, b);
        AddFace(b, d, c);
        AddFace(c, d, a);
    }

    private void Include(int index)
    {
        _rim.Clear();
        for (int i = _faces.Count - 1; i >= 0; i--)
        {
            Face face = _faces[i];
            if ((_points[index] - _points[face.A]).Dot(face.Normal) <= _tolerance) continue;
            _faces.RemoveAt(i);
            AddToRim(face.A, face.B);
            AddToRim(face.B, face.C);
            AddToRim(face.C, face.A);
        }

        foreach ((int from, int to) in _rim.Keys) AddFace(from, to, index);
    }

    /// <summary>A side that two removed faces share lies inside the hole; the others are its rim. One that comes twice the same way round means that faces overlap.</summary>
    private void AddToRim(int from, int to)
    {
        if (!_rim.Remove((to, from)) && !_rim.TryAdd((from, to), true)) _isTorn = true;
    }

    private JTriangle ToTriangle(Face face) => new(_points[face.A].ToVector(), _points[face.B].ToVector(), _points[face.C].ToVector());

    private void AddFace(int a, int b, int c) =>
        _faces.Add(new Face(a, b, c, (_points[b] - _points[a]).Cross(_points[c] - _points[a]).Normalised()));

    private readonly record struct Face(int A, int B, int C, Point Normal);

    /// <summary>Double precision keeps nearly flat corners from turning faces inside out.</summary>
    private readonly record struct Point(double X, double Y, double Z)
    {
        public double Length => Math.Sqrt(Dot(this));

        public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

        public static Point operator *(Point a, double factor) => new(a.X * factor, a.Y * factor, a.Z * factor);

        public double Dot(Point other) => X * other.X + Y * other.Y + Z * other.Z;

        public Point Cross(Point other) => new(Y * other.Z - Z * other.Y, Z * other.X - X * other.Z, X * other.Y - Y * other.X);

        public Point Normalised() => Length > 1e-12 ? this * (1 / Length) : default;

        public JVector ToVector() => new((float)X, (float)Y, (float)Z);
    }
}
