/*
 * Splits a mesh into several smaller ones, each made of triangles that lie near each other. Cut
 * caps the number of parts and decides whether cutting is possible; BuildMeshParts then finds a
 * centre for each triangle, and PartitionTriangles sorts and halves one shared array of triangle
 * numbers until each range stands for a part. Extract turns a range into a mesh of its own, so a
 * corner used by two parts exists in both. The whole mesh is only read.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Cuts a mesh into parts that lie beside each other, so that those out of view need not be drawn.</summary>
public static class MeshParts
{
    /// <returns>None where the mesh is to stay whole, or can't be cut.</returns>
    public static List<Mesh> Cut(Mesh? whole, int parts)
    {
        // A missing mesh counts as 0 triangles, so the test for more than one part also keeps null
        // out of the next line.
        parts = Math.Min(parts, (whole?.Triangles.Count ?? 0) / 3);
        return parts > 1 && whole!.SubMeshes.Count == 1 ? BuildMeshParts(whole, parts) : [];
    }

    /// <param name="parts">At most as many as the mesh has triangles.</param>
    public static List<Mesh> BuildMeshParts(Mesh whole, int parts)
    {
        List<int> triangles = whole.Triangles;
        var centroids = new Vector3[triangles.Count / 3];
        for (int i = 0; i < triangles.Count; i++) centroids[i / 3] += whole.Vertices[triangles[i]] / 3f;

        int[] order = [.. Enumerable.Range(0, centroids.Length)];
        var ranges = new List<Range>();
        PartitionTriangles(order, centroids, 0, order.Length, parts, ranges);
        return [.. ranges.Select((range, i) => Extract(whole, order.AsSpan(range), $"{whole.Name}_Part{i}"))];
    }

    /// <summary>Halves the triangles across their longest side until there are enough parts.</summary>
    private static void PartitionTriangles(int[] order, Vector3[] centroids, int start, int count, int parts, List<Range> ranges)
    {
        if (parts <= 1)
        {
            ranges.Add(start..(start + count));
            return;
        }

        // Sorting stays within this slice, so ranges that are already finished keep their
        // triangles.
        Span<int> slice = order.AsSpan(start, count);
        int axis = FindLongestAxis(slice, centroids);
        slice.Sort((a, b) => centroids[a][axis].CompareTo(centroids[b][axis]));
        int left = parts / 2;
        int right = parts - left;
        // Triangles are shared out in proportion, but each half keeps at least one per part. This
        // needs parts <= count, or Clamp throws. Of 10 triangles for 3 parts, 3 go left and 7
        // right, which then split into 4 and 3.
        int taken = Math.Clamp((int)MathF.Round(count * (float)left / parts), left, count - right);
        PartitionTriangles(order, centroids, start, taken, left, ranges);
        PartitionTriangles(order, centroids, start + taken, count - taken, right, ranges);
    }

    private static int FindLongestAxis(ReadOnlySpan<int> triangles, Vector3[] centroids)
    {
        Vector3 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
        foreach (int triangle in triangles) (low, high) = (Vector3.Min(low, centroids[triangle]), Vector3.Max(high, centroids[triangle]));
        Vector3 size = high - low;
        return size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
    }

    private static Mesh Extract(Mesh whole, ReadOnlySpan<int> triangles, string name)
    {
        var part = new Mesh(name);
        // Leads from corner numbers of the whole mesh to those of the part, so that triangles
        // sharing a corner there still share it here.
        var copies = new Dictionary<int, int>();
        List<Vector4> uvs = whole.TextureCoordinates[0];
        foreach (int triangle in triangles)
        {
            for (int i = 0; i < 3; i++) part.Triangles.Add(Copy(whole.Triangles[3 * triangle + i]));
        }

        part.Apply();
        return part;

        int Copy(int corner)
        {
            if (copies.TryGetValue(corner, out int copy)) return copy;
            part.Vertices.Add(whole.Vertices[corner]);
            // A list without exactly one entry per corner is left out, since corner numbers would
            // not fit it.
            if (whole.Normals.Count == whole.Vertices.Count) part.Normals.Add(whole.Normals[corner]);
            if (whole.Colours.Count == whole.Vertices.Count) part.Colours.Add(whole.Colours[corner]);
            if (uvs.Count == whole.Vertices.Count) part.TextureCoordinates[0].Add(uvs[corner]);
            return copies[corner] = part.Vertices.Count - 1;
        }
    }
}
