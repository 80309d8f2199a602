using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Shades a mesh softly where its sides meet at blunt angles, and leaves its sharp edges sharp.</summary>
public static class SoftNormals
{
    /// <summary>In degrees. Six-sided tubes still look round, boxes don't.</summary>
    private const float SharpestSoftEdge = 65f;

    private static readonly float SmallestCosine = MathF.Cos(SharpestSoftEdge * Rotations.ToRadians);

    /// <summary>
    /// Gives each corner the mean direction of the sides around it, each by the angle that it takes there. A corner at a sharp edge becomes
    /// several: the first stays in its place, the others come behind all that the mesh had.
    /// </summary>
    public static void Apply(Mesh mesh)
    {
        int count = mesh.Vertices.Count;
        Span<int> triangles = CollectionsMarshal.AsSpan(mesh.Triangles);
        Vector3[] pulls = MeasurePulls(CollectionsMarshal.AsSpan(mesh.Vertices), triangles);
        (int[] firsts, int[] corners) = FindCorners(triangles, pulls, count);

        mesh.Normals.Clear();
        mesh.Normals.AddRange(Enumerable.Repeat(Vector3.Zero, count));
        for (int vertex = 0; vertex < count; vertex++)
        {
            Span<int> around = corners.AsSpan(firsts[vertex]..firsts[vertex + 1]);
            int taken = 0;
            while (taken < around.Length) taken += Group(mesh, triangles, pulls, vertex, around[taken..], isFirst: taken == 0);
        }
    }

    /// <summary>For each corner of each triangle its outward direction, as long as its angle is wide.</summary>
    private static Vector3[] MeasurePulls(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles)
    {
        var pulls = new Vector3[triangles.Length];
        for (int first = 0; first + 2 < triangles.Length; first += 3)
        {
            for (int i = 0; i < 3; i++)
            {
                Vector3 corner = vertices[triangles[first + i]];
                Vector3 ahead = vertices[triangles[first + (i + 1) % 3]] - corner;
                Vector3 back = vertices[triangles[first + (i + 2) % 3]] - corner;
                Vector3 outward = Vector3.Cross(ahead, back);
                float size = outward.Length();
                if (size > 1e-12f) pulls[first + i] = outward * (MathF.Atan2(size, Vector3.Dot(ahead, back)) / size);
            }
        }

        return pulls;
    }

    /// <summary>
    /// The places of each vertex in the list of triangles, one vertex after the other, and where those of each begin. Triangles without size
    /// don't count.
    /// </summary>
    private static (int[] Firsts, int[] Corners) FindCorners(ReadOnlySpan<int> triangles, Vector3[] pulls, int count)
    {
        var firsts = new int[count + 1];
        for (int i = 0; i < triangles.Length; i++) firsts[triangles[i] + 1] += pulls[i] == Vector3.Zero ? 0 : 1;
        for (int i = 0; i < count; i++) firsts[i + 1] += firsts[i];

        var corners = new int[firsts[count]];
        int[] next = firsts[..count];
        for (int i = 0; i < triangles.Length; i++)
        {
            if (pulls[i] != Vector3.Zero) corners[next[triangles[i]]++] = i;
        }

        return (firsts, corners);
    }

    /// <summary>Shades the first corner together with all that meet its side softly, and puts them first. Answers how many they are.</summary>
    private static int Group(Mesh mesh, Span<int> triangles, Vector3[] pulls, int vertex, Span<int> around, bool isFirst)
    {
        int own = isFirst ? vertex : Repeat(mesh, vertex);
        Vector3 lead = pulls[around[0]];
        Vector3 sum = Vector3.Zero;
        int count = 0;
        for (int i = 0; i < around.Length; i++)
        {
            Vector3 pull = pulls[around[i]];
            if (Vector3.Dot(pull, lead) < SmallestCosine * pull.Length() * lead.Length()) continue;
            sum += pull;
            triangles[around[i]] = own;
            (around[count], around[i]) = (around[i], around[count]);
            count++;
        }

        float length = sum.Length();
        mesh.Normals[own] = length > 1e-12f ? sum / length : Vector3.Zero;
        return count;
    }

    private static int Repeat(Mesh mesh, int vertex)
    {
        mesh.Vertices.Add(mesh.Vertices[vertex]);
        mesh.Normals.Add(Vector3.Zero);
        foreach (List<Vector4> channel in mesh.TextureCoordinates)
        {
            if (channel.Count > vertex) channel.Add(channel[vertex]);
        }

        return mesh.Vertices.Count - 1;
    }
}
