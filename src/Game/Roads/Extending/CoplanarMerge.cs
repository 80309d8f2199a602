using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>
/// Draws flat stretches with as few triangles as their outlines need, wherever nothing changes that is seen: twenty floor tiles in a row become two
/// triangles. What can't be joined stays as it is.
/// </summary>
public sealed class CoplanarMerge
{
    private readonly Mesh _mesh;
    private readonly CoplanarRegion _region;

    /// <summary>For each corner the number of its place.</summary>
    private readonly int[] _places;

    private int _merged;
    private int _candidates;

    private CoplanarMerge(Mesh mesh, float weldTolerance, bool allowsRepeats)
    {
        _mesh = mesh;
        _places = new int[mesh.Vertices.Count];
        var known = new Dictionary<(long, long, long), int>(_places.Length);
        for (int i = 0; i < _places.Length; i++)
        {
            ref int place = ref CollectionsMarshal.GetValueRefOrAddDefault(known, BoxClusterBuilder.Quantize(mesh.Vertices[i], weldTolerance), out bool isKnown);
            if (!isKnown) place = known.Count - 1;
            _places[i] = place;
        }

        _region = new CoplanarRegion(mesh, _places, weldTolerance, allowsRepeats);
    }

    /// <param name="weldTolerance">Corners in one cell of this size are at the same place.</param>
    /// <param name="allowsRepeats">Pictures may go on over joins where each part shows all of them; otherwise joins that are seen in them stay.</param>
    /// <returns>What was done, for those who set the numbers.</returns>
    public static string SimplifyCoplanarRegions(Mesh mesh, float weldTolerance, bool allowsRepeats)
    {
        int[] before = CountTriangles(mesh);
        var merge = new CoplanarMerge(mesh, weldTolerance, allowsRepeats);
        foreach (List<int> triangles in mesh.SubMeshes) merge.SimplifySubMesh(triangles);
        if (merge._merged == 0)
        {
            return $"Nothing merged — {before.Sum()} tris, {merge._candidates} coplanar {Regions(merge._candidates)} considered. "
                + "A non-convex outline, per-copy shading, or UVs that are not whole repeats will each refuse one." + PerSubMesh(before, before);
        }

        MeshCompaction.DropUnreferencedVertices(mesh);
        int[] after = CountTriangles(mesh);
        int retiled = merge._region.Retiled;
        string repeats = retiled > 0 ? $" {retiled} carried UVs across the join — needs the texture set to Repeat." : "";
        return $"{before.Sum()} → {after.Sum()} tris across {merge._merged} merged {Regions(merge._merged)}.{repeats}{PerSubMesh(before, after)}";
    }

    private static int[] CountTriangles(Mesh mesh) => [.. mesh.SubMeshes.Select(static triangles => triangles.Count / 3)];

    private static string Regions(int count) => count == 1 ? "region" : "regions";

    private static string PerSubMesh(int[] before, int[] after) => before.Length < 2
        ? ""
        : $" Submeshes: {string.Join(", ", before.Select((count, i) => count == after[i] ? $"{i}) {count} unchanged" : $"{i}) {count}→{after[i]}"))}.";

    /// <summary>Sides along an axis are exactly so, however their corners were rounded.</summary>
    private static Vector3 SnapNormal(Vector3 normal)
    {
        for (int axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(normal[axis]) < 0.9995f) continue;
            Vector3 snapped = Vector3.Zero;
            snapped[axis] = Numbers.Sign(normal[axis]);
            return snapped;
        }

        return normal;
    }

    private static (long, long, long, long) PlaneKey(Vector3 normal, float planeOffset)
    {
        (long x, long y, long z) = BoxClusterBuilder.Quantize(normal, CoplanarRegion.SIMPLIFY_NORMAL_TOLERANCE);
        return (x, y, z, (long)MathF.Round(planeOffset / CoplanarRegion.SIMPLIFY_PLANE_TOLERANCE, MidpointRounding.ToEven));
    }

    private void SimplifySubMesh(List<int> list)
    {
        var normals = new Vector3[list.Count / 3];
        var groupOf = new Dictionary<(long, long, long, long), int>();
        var groups = new List<List<int>>();
        for (int i = 0; i < normals.Length; i++)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (_mesh.Vertices[list[3 * i]], _mesh.Vertices[list[3 * i + 1]], _mesh.Vertices[list[3 * i + 2]]);
            Vector3 outward = Vector3.Cross(b - a, c - a);
            if (!(outward.LengthSquared() >= 1e-12f)) continue;
            normals[i] = SnapNormal(Vector3.Normalize(outward));
            ref int group = ref CollectionsMarshal.GetValueRefOrAddDefault(groupOf, PlaneKey(normals[i], Vector3.Dot(normals[i], a)), out bool isKnown);
            if (!isKnown)
            {
                group = groups.Count;
                groups.Add([]);
            }

            groups[group].Add(i);
        }

        var replaced = new bool[normals.Length];
        var fans = new List<int>();
        foreach (List<int> group in groups.Where(static group => group.Count > 1)) MergePlaneGroup(group, list, normals, replaced, fans);
        if (fans.Count == 0) return;

        int kept = 0;
        for (int i = 0; i < replaced.Length; i++)
        {
            if (replaced[i]) continue;
            for (int k = 0; k < 3; k++) list[kept++] = list[3 * i + k];
        }

        list.RemoveRange(kept, list.Count - kept);
        list.AddRange(fans);
    }

    /// <summary>Finds the parts of a plane that hang together edge by edge, and joins those that can be.</summary>
    private void MergePlaneGroup(List<int> group, List<int> list, Vector3[] normals, bool[] replaced, List<int> fans)
    {
        var edges = new EdgeUsers(_places, list, group);
        foreach (List<int> region in edges.FindRegions(group))
        {
            if (region.Count < 2) continue;
            _candidates++;
            if (!_region.TryMerge(region, list, normals[region[0]], edges, fans)) continue;
            _merged++;
            foreach (int triangle in region) replaced[triangle] = true;
        }
    }
}
