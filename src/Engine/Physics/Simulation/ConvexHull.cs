using System.Numerics;
using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Wraps points into the triangles of the tightest convex solid. It starts with four points that span a solid and lets each further
/// point outside replace all faces that it sees. Flat sets of points get a thin back, so that they are solids too.
/// <para>
/// Points move to the nearest crossing of a fine grid first, and count in its steps: in whole numbers there is no doubt on which side of a face
/// a point lies, also where many of them are nearly in one plane. Such sets would end in a torn hull otherwise.
/// </para>
/// </summary>
internal sealed class ConvexHull
{
    private const int MostPoints = 400;
    private const float Thinnest = 0.01f;

    /// <summary>Steps of the grid across the whole set, at least.</summary>
    private const int Steps = 1 << 14;

    private readonly List<Face> _faces = [];
    private readonly HashSet<(int, int)> _rim = [];
    private readonly Vector3 _start;
    private readonly float _step;
    private readonly Point[] _points;

    private ConvexHull(Vector3[] points, float step)
    {
        _step = step;
        _start = Vector3.Round(points[0] / step);
        _points = Array.ConvertAll(points, point => Point.From(Vector3.Round(point / step) - _start));
    }

    /// <summary>The outward triangles of the hull; none when there are too few points.</summary>
    public static List<JTriangle> Wrap(List<Vector3> corners)
    {
        Vector3[] points = Reduce(corners);
        if (points.Length < 3) return [];

        float reach = points.Max(point => Vector3.Distance(point, points[0]));

        // With steps of halves of halves of a metre, places are exact in floats, too.
        float step = MathF.ScaleB(1f, MathF.ILogB(reach / Steps));
        var hull = new ConvexHull(points, step);
        if (!hull.TryFindCore(out int[] core))
        {
            hull = new ConvexHull(Thicken(points, core, MathF.Max(Thinnest, reach * 1e-3f)), step);
            if (!hull.TryFindCore(out core)) return [];
        }

        hull.Start(core);
        for (int i = 0; i < hull._points.Length; i++) hull.Include(i);
        return hull._faces.ConvertAll(hull.ToTriangle);
    }

    /// <summary>Drops doubles. Of very many points it keeps those that lie furthest out in evenly spread directions.</summary>
    private static Vector3[] Reduce(List<Vector3> corners)
    {
        var kept = new HashSet<Vector3>(corners);
        if (kept.Count <= MostPoints) return [.. kept];

        Vector3[] all = [.. kept];
        kept.Clear();
        for (int i = 0; i < MostPoints; i++)
        {
            float height = 1f - 2f * (i + 0.5f) / MostPoints;
            (float x, float z) = MathF.SinCos(i * 2.3999632f);
            float across = MathF.Sqrt(1f - height * height);
            kept.Add(FurthestAlong(all, new Vector3(across * x, height, across * z)));
        }

        return [.. kept];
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
    private bool TryFindCore(out int[] core)
    {
        const int a = 0;
        int b = IndexOfLargest(point => (point - _points[a]).Length);
        int c = IndexOfLargest(point => (point - _points[a]).Cross(_points[b] - _points[a]).Length);
        Point normal = (_points[b] - _points[a]).Cross(_points[c] - _points[a]);
        int d = IndexOfLargest(point => Math.Abs((point - _points[a]).Dot(normal)));
        core = [a, b, c, d];

        // What is no thicker than the grid's own steps is flat.
        return Math.Abs((_points[d] - _points[a]).Dot(normal)) > normal.Length;
    }

    private int IndexOfLargest(Func<Point, double> measure)
    {
        int best = 0;
        double largest = double.NegativeInfinity;
        for (int i = 0; i < _points.Length; i++)
        {
            double value = measure(_points[i]);
            if (value <= largest) continue;
            largest = value;
            best = i;
        }

        return best;
    }

    private static Vector3[] Thicken(Vector3[] points, int[] core, float thickness)
    {
        Vector3 normal = Vector3.Cross(points[core[1]] - points[core[0]], points[core[2]] - points[core[0]]);
        Vector3 back = (normal.Length() > 1e-12f ? Vector3.Normalize(normal) : Vector3.UnitY) * thickness;
        return [.. points, .. points.Select(point => point - back)];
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
            if ((_points[index] - _points[face.A]).Dot(face.Normal) <= 0) continue;
            _faces.RemoveAt(i);
            AddToRim(face.A, face.B);
            AddToRim(face.B, face.C);
            AddToRim(face.C, face.A);
        }

        foreach ((int from, int to) in _rim) AddFace(from, to, index);
    }

    /// <summary>A side that two removed faces share lies inside the hole; the others are its rim.</summary>
    private void AddToRim(int from, int to)
    {
        if (!_rim.Remove((to, from))) _rim.Add((from, to));
    }

    private JTriangle ToTriangle(Face face) => new(GetPlace(face.A), GetPlace(face.B), GetPlace(face.C));

    private JVector GetPlace(int index) => (_start + _points[index].ToVector()) * _step;

    private void AddFace(int a, int b, int c) => _faces.Add(new Face(a, b, c, (_points[b] - _points[a]).Cross(_points[c] - _points[a])));

    private readonly record struct Face(int A, int B, int C, Point Normal);

    private readonly record struct Point(long X, long Y, long Z)
    {
        public double Length => Math.Sqrt((double)X * X + (double)Y * Y + (double)Z * Z);

        public static Point From(Vector3 steps) => new((long)steps.X, (long)steps.Y, (long)steps.Z);

        public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

        public long Dot(Point other) => X * other.X + Y * other.Y + Z * other.Z;

        public Point Cross(Point other) => new(Y * other.Z - Z * other.Y, Z * other.X - X * other.Z, X * other.Y - Y * other.X);

        public Vector3 ToVector() => new(X, Y, Z);
    }
}
