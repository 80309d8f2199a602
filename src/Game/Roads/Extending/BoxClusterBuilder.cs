using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Finds a few boxes that stand for a mesh in the simulation.</summary>
public static partial class BoxClusterBuilder
{
    /// <summary>In metres: each side of a box is at least as long when it becomes solid.</summary>
    public const float MIN_BOX_THICKNESS = 0.001f;

    /// <summary>In metres.</summary>
    public const float DEFAULT_WELD_TOLERANCE = 0.001f;

    private const float SmallestTolerance = 0.00001f;

    /// <summary>A key that places share which lie in the same cell of this size.</summary>
    public static (long X, long Y, long Z) Quantize(Vector3 p, float tolerance)
    {
        Vector3 cell = p * (1f / MathF.Max(tolerance, SmallestTolerance));
        return (Round(cell.X), Round(cell.Y), Round(cell.Z));

        static long Round(float value) => (long)MathF.Round(value, MidpointRounding.ToEven);
    }

    /// <summary>The parts of some meshes that hang together, in the order of their first triangles. Corners in one cell hang together.</summary>
    public static List<Shell> BuildShells(IEnumerable<Source> sources, float weldTolerance = DEFAULT_WELD_TOLERANCE)
    {
        var points = new List<Vector3>();
        var triangles = new List<int>();
        foreach (Source source in sources)
        {
            if (source.Mesh is not { } mesh) continue;
            int first = points.Count;
            points.AddRange(mesh.Vertices.Select(vertex => Vector3.Transform(vertex, source.ToTargetSpace)));
            triangles.AddRange(mesh.SubMeshes.SelectMany(static list => list).Select(corner => first + corner));
        }

        int[] welded = Weld(points, weldTolerance), parent = [.. welded];
        for (int i = 0; i + 2 < triangles.Count; i += 3)
        {
            Union(parent, triangles[i], triangles[i + 1]);
            Union(parent, triangles[i], triangles[i + 2]);
        }

        var shells = new OrderedDictionary<int, Shell>();
        var places = new Dictionary<int, int>();
        foreach (int corner in triangles)
        {
            int root = Find(parent, corner), point = welded[corner];
            if (!shells.TryGetValue(root, out Shell? shell)) shells.Add(root, shell = new Shell());
            if (!places.TryGetValue(point, out int place)) places.Add(point, place = shell.AddPoint(points[point]));
            shell.Triangles.Add(place);
        }

        return [.. shells.Values];
    }

    public static List<Bounds> ToBounds(IEnumerable<Shell> shells) => [.. shells.Select(static shell => shell.Bounds)];

    /// <summary>Joins two boxes at a time, those first that add the least empty room, until no more are left than wanted.</summary>
    public static void ClusterToCount(List<Bounds> boxes, int target)
    {
        while (boxes.Count > Math.Max(target, 1)) JoinCheapest(boxes);
    }

    public static void SortLargestFirst(List<Bounds> boxes) => boxes.Sort(static (a, b) => Volume(b).CompareTo(Volume(a)));

    public static float Volume(Bounds box) => box.Size.X * box.Size.Y * box.Size.Z;

    public static Vector3 ColliderSize(Bounds box) => ColliderSize(box.Size);

    public static Vector3 ColliderSize(Vector3 size) => Vector3.Max(size, new Vector3(MIN_BOX_THICKNESS));

    /// <returns>The box that became larger, and the one that went into it, which all later ones move up from.</returns>
    private static (int First, int Second) JoinCheapest(List<Bounds> boxes)
    {
        (int First, int Second) best = (0, 1);
        float lowest = float.PositiveInfinity;
        for (int i = 0; i < boxes.Count; i++)
        {
            for (int j = i + 1; j < boxes.Count; j++)
            {
                float cost = Volume(boxes[i].Include(boxes[j])) - Volume(boxes[i]) - Volume(boxes[j]);
                if (cost < lowest) (lowest, best) = (cost, (i, j));
            }
        }

        boxes[best.First] = boxes[best.First].Include(boxes[best.Second]);
        boxes.RemoveAt(best.Second);
        return best;
    }

    /// <returns>For each point the first one in its cell.</returns>
    private static int[] Weld(List<Vector3> points, float tolerance)
    {
        var firsts = new Dictionary<(long, long, long), int>(points.Count);
        var welded = new int[points.Count];
        for (int i = 0; i < welded.Length; i++)
        {
            ref int first = ref CollectionsMarshal.GetValueRefOrAddDefault(firsts, Quantize(points[i], tolerance), out bool isKnown);
            if (!isKnown) first = i;
            welded[i] = first;
        }

        return welded;
    }

    private static int Find(int[] parent, int i)
    {
        while (parent[i] != i) i = parent[i] = parent[parent[i]];
        return i;
    }

    private static void Union(int[] parent, int a, int b) => parent[Find(parent, b)] = Find(parent, a);

    /// <summary>A mesh, and the way from its own space into the one that boxes are wanted in.</summary>
    public readonly record struct Source(Mesh? Mesh, Matrix4x4 ToTargetSpace);

    /// <summary>Triangles that belong together.</summary>
    public sealed class Shell
    {
        public List<Vector3> Points { get; } = [];

        /// <summary>Three points for each.</summary>
        public List<int> Triangles { get; } = [];

        public Bounds Bounds { get; private set; } = Bounds.Empty;

        /// <returns>Its number.</returns>
        public int AddPoint(Vector3 point)
        {
            Bounds = Bounds.Include(point);
            Points.Add(point);
            return Points.Count - 1;
        }
    }
}
