using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Finds a few boxes that stand for a mesh in the simulation.</summary>
public static class BoxClusterBuilder
{
    /// <summary>In metres: each side of a box is at least as long when it becomes solid.</summary>
    public const float MIN_BOX_THICKNESS = 0.001f;

    private const float SmallestTolerance = 0.00001f;

    /// <summary>A key that places share which lie in the same cell of this size.</summary>
    public static (long X, long Y, long Z) Quantize(Vector3 p, float tolerance)
    {
        Vector3 cell = p * (1f / MathF.Max(tolerance, SmallestTolerance));
        return (Round(cell.X), Round(cell.Y), Round(cell.Z));

        static long Round(float value) => (long)MathF.Round(value, MidpointRounding.ToEven);
    }

    /// <summary>The room of each part of a mesh that hangs together, in the order of their first triangles. Corners in one cell hang together.</summary>
    public static List<Bounds> BuildShells(Mesh mesh, float weldTolerance)
    {
        var firsts = new Dictionary<(long, long, long), int>(mesh.Vertices.Count);
        var parent = new int[mesh.Vertices.Count];
        for (int i = 0; i < parent.Length; i++)
        {
            ref int first = ref CollectionsMarshal.GetValueRefOrAddDefault(firsts, Quantize(mesh.Vertices[i], weldTolerance), out bool isKnown);
            if (!isKnown) first = i;
            parent[i] = first;
        }

        foreach (List<int> triangles in mesh.SubMeshes)
        {
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                Union(parent, triangles[i], triangles[i + 1]);
                Union(parent, triangles[i], triangles[i + 2]);
            }
        }

        var places = new Dictionary<int, int>();
        var shells = new List<Bounds>();
        foreach (int corner in mesh.SubMeshes.SelectMany(static triangles => triangles))
        {
            int root = Find(parent, corner);
            if (places.TryAdd(root, shells.Count)) shells.Add(Bounds.Empty);
            shells[places[root]] = shells[places[root]].Include(mesh.Vertices[corner]);
        }

        return shells;
    }

    /// <summary>Joins two boxes at a time, those first that add the least empty room, until no more are left than wanted.</summary>
    public static void ClusterToCount(List<Bounds> boxes, int target)
    {
        while (boxes.Count > Math.Max(target, 1))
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
        }
    }

    public static void SortLargestFirst(List<Bounds> boxes) => boxes.Sort(static (a, b) => Volume(b).CompareTo(Volume(a)));

    public static float Volume(Bounds box) => box.Size.X * box.Size.Y * box.Size.Z;

    public static Vector3 ColliderSize(Bounds box) => Vector3.Max(box.Size, new Vector3(MIN_BOX_THICKNESS));

    private static int Find(int[] parent, int i)
    {
        while (parent[i] != i) i = parent[i] = parent[parent[i]];
        return i;
    }

    private static void Union(int[] parent, int a, int b) => parent[Find(parent, b)] = Find(parent, a);
}
