/*
 * Rewrites a mesh's triangles and corner lists in place. RemapAndCompact redirects the triangles,
 * numbers the corners still in use, points the triangles at those numbers and has Compact shift
 * the lists to match.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Lets corners of a mesh take the place of others, and drops those that no triangle needs.</summary>
public static class MeshCompaction
{
    public static void DropUnreferencedVertices(Mesh mesh) => RemapAndCompact(mesh, canonical: null);

    /// <param name="canonical">For each corner the one that takes its place; none where each keeps its own.</param>
    public static void RemapAndCompact(Mesh mesh, int[]? canonical)
    {
        var places = new int[mesh.Vertices.Count];
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            foreach (ref int corner in CollectionsMarshal.AsSpan(triangles))
            {
                // A single lookup: with 2 leading to 1 and 1 to 0, a triangle at corner 2 ends at
                // 1, not at 0.
                if (canonical is not null) corner = canonical[corner];
                places[corner] = 1;
            }
        }

        int kept = 0;
        // Marks become new numbers in the old order: 1, 0, 1, 0, 1 turns into 0, -1, 1, -1, 2, and
        // kept ends at 3.
        for (int i = 0; i < places.Length; i++) places[i] = places[i] == 0 ? -1 : kept++;
        if (kept == places.Length) return;
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            foreach (ref int corner in CollectionsMarshal.AsSpan(triangles)) corner = places[corner];
        }

        Compact(mesh.Normals, places, kept);
        Compact(mesh.Tangents, places, kept);
        Compact(mesh.Colours, places, kept);
        Compact(mesh.Finishes, places, kept);
        foreach (List<Vector4> channel in mesh.TextureCoordinates) Compact(channel, places, kept);
        Compact(mesh.Vertices, places, kept);
    }

    private static void Compact<T>(List<T> values, int[] places, int kept)
    {
        // A list without one value for each corner cannot be matched to the new numbers, so it
        // stays as it is.
        if (values.Count != places.Length) return;
        for (int i = 0; i < places.Length; i++)
        {
            // A new number is never above the old one, so going upwards overwrites no value that
            // is still to be moved.
            if (places[i] >= 0) values[places[i]] = values[i];
        }

        values.RemoveRange(kept, values.Count - kept);
    }
}
