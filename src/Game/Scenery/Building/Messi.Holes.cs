/*
 * Cuts holes into the gathered triangles before CreateMesh copies them into a mesh. Both ways in
 * switch the colliders on, question them and leave them off, while RemoveTriangles rebuilds Tris
 * from a test on three corner numbers. One way asks which vertices lie inside, the other whether
 * edges of the bounding boxes pierce a triangle.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Method = Korvalo.Game.Terrain.TerrainCreator.HoleParameters.TriangleDeletionMethod;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Holes, cut where colliders stand.</summary>
public sealed partial class Messi
{
    /// <summary>The corners of a box that its edges join. From corner 0, corner 1 lies along x, 2 along y and 4 along z.</summary>
    private static readonly (int, int)[] BoxEdges =
        [(0, 1), (0, 2), (1, 3), (2, 3), (4, 5), (4, 6), (5, 7), (6, 7), (0, 4), (1, 5), (2, 6), (3, 7)];

    /// <summary>Takes away the triangles where colliders stand. The colliders and their objects are off afterwards.</summary>
    public void RemoveTrianglesInsideColliders(Collider?[]? colliders, Method triangleDeletionMethod)
    {
        if (triangleDeletionMethod == Method.TriangleIsTouchingCollider)
        {
            RemoveTrianglesTouchingColliders(colliders);
            return;
        }

        List<Collider> holes = SwitchOn(colliders);
        if (holes.Count == 0) return;
        // Each vertex is asked once, however many triangles share it, and the answers are stored
        // because the colliders are off by the time triangles are removed.
        bool[] isInside = [.. Vertices.Select(IsInAny)];
        SwitchOff(holes);

        int needed = triangleDeletionMethod == Method.AllPointsMustBeInsideCollider ? 1 : 3;
        RemoveTriangles((a, b, c) => (isInside[a] ? 1 : 0) + (isInside[b] ? 1 : 0) + (isInside[c] ? 1 : 0) >= needed);

        // The slightly grown box rules out distant vertices; the shape itself has the last word.
        bool IsInAny(Vector3 vertex) => holes.Exists(hole => hole.WorldBounds.Grow(0.001f).Contains(vertex) && hole.IsPointInside(vertex));
    }

    /// <summary>Takes away the triangles that an edge of the box around a collider runs through.</summary>
    public void RemoveTrianglesTouchingColliders(Collider?[]? colliders)
    {
        List<Collider> holes = SwitchOn(colliders);
        if (holes.Count == 0) return;
        // This test reads the colliders while triangles are being removed, so they may go off only
        // afterwards.
        RemoveTriangles((a, b, c) => holes.Exists(hole => IsTriangleIntersectingCollider(Vertices[a], Vertices[b], Vertices[c], hole)));
        SwitchOff(holes);
    }

    public static bool IsTriangleIntersectingCollider(Vector3 a, Vector3 b, Vector3 c, Collider targetCollider) =>
        IsBoundingBoxEdgesIntersectingTriangle(targetCollider.WorldBounds, a, b, c);

    public static bool IsBoundingBoxEdgesIntersectingTriangle(Bounds bounds, Vector3 a, Vector3 b, Vector3 c)
    {
        if (!bounds.Overlaps(Bounds.Of([a, b, c]))) return false;
        foreach ((int from, int to) in BoxEdges)
        {
            if (IsLineSegmentIntersectingTriangle(GetCorner(bounds, from), GetCorner(bounds, to), a, b, c)) return true;
        }

        return false;
    }

    /// <summary>
    /// The direction is the whole segment, so t is 1 at p2: from height 2 to -2, a triangle at -1
    /// gives 0.75, one at -3 gives 1.25 and is missed.
    /// </summary>
    public static bool IsLineSegmentIntersectingTriangle(Vector3 p1, Vector3 p2, Vector3 a, Vector3 b, Vector3 c) =>
        IntersectRayTriangle(p1, p2 - p1, a, b, c, out float t) && t <= 1f;

    /// <param name="t">Where the ray meets the triangle, in lengths of its direction.</param>
    public static bool IntersectRayTriangle(Vector3 rayOrigin, Vector3 rayDir, Vector3 v0, Vector3 v1, Vector3 v2, out float t)
    {
        t = 0f;
        Vector3 edge1 = v1 - v0;
        Vector3 edge2 = v2 - v0;
        Vector3 across = Vector3.Cross(rayDir, edge2);
        float determinant = Vector3.Dot(edge1, across);
        // It is 0 where the ray runs parallel to the triangle or the triangle has no area, and
        // can't be divided by.
        if (MathF.Abs(determinant) < float.Epsilon) return false;

        Vector3 way = rayOrigin - v0;
        float u = Vector3.Dot(way, across) / determinant;
        if (u is < 0f or > 1f) return false;
        Vector3 beyond = Vector3.Cross(way, edge1);
        float v = Vector3.Dot(rayDir, beyond) / determinant;
        // u and v are the weights of v1 and v2: 0.7 and 0.5 make 1.2, which lies outside.
        if (v < 0f || u + v > 1f) return false;

        t = Vector3.Dot(edge2, beyond) / determinant;
        return t > 0f;
    }

    private static Vector3 GetCorner(Bounds bounds, int number) => new(
        (number & 1) == 0 ? bounds.Min.X : bounds.Max.X,
        (number & 2) == 0 ? bounds.Min.Y : bounds.Max.Y,
        (number & 4) == 0 ? bounds.Min.Z : bounds.Max.Z);

    /// <summary>Those that can be asked then; below a switched off object they can't.</summary>
    private static List<Collider> SwitchOn(Collider?[]? colliders)
    {
        var holes = new List<Collider>();
        foreach (Collider? collider in colliders ?? [])
        {
            if (!collider.IsAlive()) continue;
            collider.Object.IsActiveItself = true;
            collider.IsEnabled = true;
            // Below a switched off parent a collider doesn't run despite both switches; it is
            // turned off again and cuts nothing.
            if (collider.IsRunning) holes.Add(collider);
            else SwitchOff([collider]);
        }

        return holes;
    }

    private static void SwitchOff(List<Collider> holes)
    {
        foreach (Collider hole in holes)
        {
            hole.IsEnabled = false;
            hole.Object.IsActiveItself = false;
        }
    }

    private void RemoveTriangles(Func<int, int, int, bool> isGone)
    {
        // Smooth rings reach for the next one in advance, and those corner numbers would overrun
        // the vertices in the tests. A smooth ring added after this is no longer joined to the
        // last, so cut when the strip is complete.
        CheckVertices();
        var kept = new List<int>(Tris.Count);
        for (int i = 0; i + 2 < Tris.Count; i += 3)
        {
            if (!isGone(Tris[i], Tris[i + 1], Tris[i + 2])) kept.AddRange([Tris[i], Tris[i + 1], Tris[i + 2]]);
        }

        // Vertices without triangles stay, so corner numbers and texture coordinates still match.
        Tris = kept;
    }
}
