using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Makes meshes fit for collisions. What one collider has made of a mesh serves all others that use it at the same size.
/// </summary>
internal static class MeshCooker
{
    /// <summary>Corners nearer than this are one, or the simulation would not know that their triangles are neighbours.</summary>
    private const float WeldDistance = 1e-4f;

    private static readonly ConditionalWeakTable<Mesh, CookedMesh> Cooked = [];

    public static RigidBodyShape[] CreateTriangles(Collider collider, Mesh mesh, Vector3 scale)
    {
        TriangleMesh triangles = Cooked.GetOrCreateValue(mesh).GetTriangles(mesh, scale);
        var parts = new RigidBodyShape[triangles.Indices.Length];
        for (int i = 0; i < parts.Length; i++) parts[i] = new TriangleFace(collider, triangles, i);
        return parts;
    }

    /// <param name="centre">Where the shape's own centre lies in the mesh.</param>
    public static RigidBodyShape[] CreateHull(Collider collider, Mesh mesh, Vector3 scale, out Vector3 centre)
    {
        (ConvexHullShape? hull, centre) = Cooked.GetOrCreateValue(mesh).GetHull(mesh, scale);
        return hull is null ? [] : [new PlacedShape(collider, hull.Clone())];
    }

    /// <summary>Keeps what colliders of this mesh will ask for.</summary>
    public static void Prepare(Mesh mesh, Vector3 scale, bool isConvex)
    {
        CookedMesh cooked = Cooked.GetOrCreateValue(mesh);
        if (isConvex) cooked.GetHull(mesh, scale);
        else cooked.GetTriangles(mesh, scale);
    }

    internal static TriangleMesh CookTriangles(Mesh mesh, Vector3 scale)
    {
        var places = new Dictionary<Vector3, int>(mesh.Vertices.Count);
        var corners = new List<JVector>(mesh.Vertices.Count);
        int[] welded = new int[mesh.Vertices.Count];
        for (int i = 0; i < welded.Length; i++)
        {
            Vector3 corner = mesh.Vertices[i] * scale;
            Vector3 cell = Vector3.Round(corner / WeldDistance);
            if (!places.TryGetValue(cell, out welded[i]))
            {
                places.Add(cell, welded[i] = corners.Count);
                corners.Add(corner);
            }
        }

        bool isMirrored = scale.X * scale.Y * scale.Z < 0f;
        var indices = new List<int>();
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                (int a, int b, int c) = (welded[triangles[i]], welded[triangles[i + 1]], welded[triangles[i + 2]]);
                if (a == b || b == c || c == a) continue;
                indices.AddRange(isMirrored ? [a, c, b] : [a, b, c]);
            }
        }

        return new TriangleMesh(CollectionsMarshal.AsSpan(corners), CollectionsMarshal.AsSpan(indices), ignoreDegenerated: true);
    }

    internal static (ConvexHullShape? Hull, Vector3 Centre) CookHull(Mesh mesh, Vector3 scale)
    {
        // Many times its own size away from its centre, rounding would leave a hull without volume, and the simulation refuses those.
        var room = Bounds.Of(CollectionsMarshal.AsSpan(mesh.Vertices));
        Vector3 centre = room.IsEmpty || room.Grow(4f * room.Size.Length()).Contains(Vector3.Zero) ? Vector3.Zero : room.Centre;
        var points = new List<Vector3>(mesh.Vertices.Count);
        foreach (Vector3 corner in mesh.Vertices) points.Add((corner - centre) * scale);
        List<JTriangle> triangles = ConvexHull.Wrap(points);
        return (triangles.Count == 0 ? null : new ConvexHullShape(triangles), centre);
    }
}
