/*
 * Pairs triangles that share an edge into four-cornered faces for MeshSlicer to cut. JoinQuads
 * maps directed edges to their triangles, then walks the list once and gives each free triangle
 * the first neighbour that CanJoinQuad accepts, so the result depends on the order of the
 * triangles. CanJoinQuad only reads the mesh: it asks for a flat, convex outline whose fourth
 * corner carries the values that the other three predict.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Joins pairs of triangles to flat quads, so that cuts run straight across them and leave no slivers.</summary>
public static class QuadJoiner
{
    private const float SmallestDirection = 1e-10f;

    /// <summary>How far a value at the fourth corner may be from what the other three make of it.</summary>
    private const float ValueTolerance = 0.001f;

    private const float SmallestCosine = 0.9999f;

    /// <summary>The faces of one list of triangles: quads where two of them may be joined, and triangles.</summary>
    public static List<int[]> JoinQuads(Mesh source, List<int> triangles, int axisIndex)
    {
        int count = triangles.Count / 3;
        Dictionary<(int, int), int> owners = FindOwners(CollectionsMarshal.AsSpan(triangles)[..(3 * count)]);
        var faces = new List<int[]>(count);
        var isUsed = new bool[count];
        for (int i = 0; i < count; i++)
        {
            if (isUsed[i]) continue;
            // Marked before FindQuad runs, so that a triangle can't be paired with itself, nor be
            // taken by a later one.
            isUsed[i] = true;
            faces.Add(FindQuad(i) ?? [triangles[3 * i], triangles[3 * i + 1], triangles[3 * i + 2]]);
        }

        return faces;

        int[]? FindQuad(int triangle)
        {
            for (int k = 0; k < 3; k++)
            {
                (int a, int b, int c) = (triangles[3 * triangle + k], triangles[3 * triangle + (k + 1) % 3], triangles[3 * triangle + (k + 2) % 3]);
                // Neighbours that wind the same way run along the shared edge backwards, so a to b
                // here is b to a there. -1 stands for an open edge or one with several owners.
                int neighbour = owners.GetValueOrDefault((b, a), -1);
                if (neighbour < 0 || isUsed[neighbour]) continue;
                int far = triangles.FindLastIndex(3 * neighbour + 2, 3, corner => corner != a && corner != b);
                if (far < 0 || !CanJoinQuad(source, a, triangles[far], b, c, axisIndex)) continue;
                isUsed[neighbour] = true;
                // With far as d, fanning from a yields a, d, b and a, b, c: the two triangles
                // again, facing as before.
                return [a, triangles[far], b, c];
            }

            return null;
        }
    }

    /// <summary>Whether the quad a, d, b, c looks just like the triangles a, b, c and b, a, d.</summary>
    public static bool CanJoinQuad(Mesh source, int a, int d, int b, int c, int axisIndex)
    {
        List<Vector3> places = source.Vertices;
        Vector4 along = new(places[a][axisIndex], places[b][axisIndex], places[c][axisIndex], places[d][axisIndex]);
        float low = MathF.Min(MathF.Min(along.X, along.Y), MathF.Min(along.Z, along.W));
        float high = MathF.Max(MathF.Max(along.X, along.Y), MathF.Max(along.Z, along.W));
        // A plane cuts only faces with corners beyond the tolerance on both sides. A quad as thin
        // as this along the axis can't be cut, so joining would gain nothing.
        if (high - low <= MeshSlicer.PlaneTolerance) return false;

        (Vector3 ab, Vector3 ac, Vector3 ad) = (places[b] - places[a], places[c] - places[a], places[d] - places[a]);
        Vector3 normal = Vector3.Cross(ab, ac);
        float size = normal.Length();
        if (!(size > SmallestDirection)) return false;
        normal /= size;
        return MathF.Abs(Vector3.Dot(ad, normal)) <= MeshSlicer.PlaneTolerance
            && IsConvex([places[a], places[d], places[b], places[c]], normal)
            && TryGetWeights(ab, ac, ad, out Vector3 weights)
            && Follows(source, (a, b, c), weights, d);
    }

    /// <summary>The triangle that each directed edge belongs to, or -1 for edges of several.</summary>
    private static Dictionary<(int, int), int> FindOwners(ReadOnlySpan<int> triangles)
    {
        var owners = new Dictionary<(int, int), int>(triangles.Length);
        for (int i = 0; i < triangles.Length; i++)
        {
            (int, int) edge = (triangles[i], triangles[i % 3 == 2 ? i - 2 : i + 1]);
            if (!owners.TryAdd(edge, i / 3)) owners[edge] = -1;
        }

        return owners;
    }

    /// <summary>
    /// Each turn must go round the normal, so straight corners fail as well as inward ones.
    /// MeshSlicer.Cut makes one piece for each side, which fits convex outlines only.
    /// </summary>
    private static bool IsConvex(ReadOnlySpan<Vector3> outline, Vector3 normal)
    {
        for (int i = 0; i < outline.Length; i++)
        {
            Vector3 next = outline[(i + 1) % outline.Length];
            Vector3 turn = Vector3.Cross(next - outline[i], outline[(i + 2) % outline.Length] - next);
            if (!(Vector3.Dot(turn, normal) > SmallestDirection)) return false;
        }

        return true;
    }

    /// <summary>How much each corner of a triangle counts at a place in its plane.</summary>
    private static bool TryGetWeights(Vector3 ab, Vector3 ac, Vector3 place, out Vector3 weights)
    {
        (float bb, float cc, float bc) = (ab.LengthSquared(), ac.LengthSquared(), Vector3.Dot(ab, ac));
        float size = bb * cc - bc * bc;
        (float b, float c) = (Vector3.Dot(place, ab), Vector3.Dot(place, ac));
        // Example: ab (1, 1), ac (0, 1) and place (1, 0) give bb 2, cc 1, bc 1 and size 1, so the
        // weights are 1, 1 and -1: the place is a + b - c. Beyond the edge ab, c counts negative.
        weights = new Vector3(0f, (cc * b - bc * c) / size, (bb * c - bc * b) / size);
        weights.X = 1f - weights.Y - weights.Z;
        // For a triangle without area the divisions above give infinity or NaN, so the weights
        // hold only where this is true.
        return MathF.Abs(size) > 1e-12f;
    }

    /// <summary>
    /// A cut through a quad interpolates along its outline and no longer along the diagonal. That
    /// looks the same only if d continues the values of a, b and c linearly. Lists whose length
    /// differs from the corner count are passed over.
    /// </summary>
    private static bool Follows(Mesh source, (int A, int B, int C) corners, Vector3 weights, int d)
    {
        int count = source.Vertices.Count;
        foreach (List<Vector4> channel in source.TextureCoordinates)
        {
            if (channel.Count == count && (Predict(channel) - channel[d]).LengthSquared() > ValueTolerance * ValueTolerance) return false;
        }

        if (!FollowsInEachPart(source.Colours) || !FollowsInEachPart(source.Finishes)) return false;
        if (source.Normals.Count == count)
        {
            List<Vector3> normals = source.Normals;
            Vector3 predicted = normals[corners.A] * weights.X + normals[corners.B] * weights.Y + normals[corners.C] * weights.Z;
            if (!HaveSameDirection(predicted, normals[d])) return false;
        }

        if (source.Tangents.Count != count) return true;
        return source.Tangents[corners.A].W.Equals(source.Tangents[d].W)
            && HaveSameDirection(Predict(source.Tangents).AsVector3(), source.Tangents[d].AsVector3());

        Vector4 Predict(List<Vector4> values) => values[corners.A] * weights.X + values[corners.B] * weights.Y + values[corners.C] * weights.Z;

        bool FollowsInEachPart(List<Vector4> values)
        {
            if (values.Count != count) return true;
            Vector4 difference = Vector4.Abs(Predict(values) - values[d]);
            // Judges each component alone, while texture coordinates above go by the length of the
            // whole difference.
            return Vector4.Min(difference, new Vector4(ValueTolerance)) == difference;
        }
    }

    private static bool HaveSameDirection(Vector3 a, Vector3 b) => Vector3.Dot(a.ToDirection(), b.ToDirection()) >= SmallestCosine;
}
