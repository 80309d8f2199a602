/*
 * Keeps the triangles and hulls cooked from a mesh by scale, and cooks again only for a new scale
 * or a new mesh version.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>What colliders have made of one mesh, for each size that it is used at.</summary>
internal sealed class CookedMesh
{
    private readonly Dictionary<Vector3, TriangleMesh> _triangles = [];
    private readonly Dictionary<Vector3, (ConvexHullShape? Hull, Vector3 Centre)> _hulls = [];
    private int _version = -1;

    public TriangleMesh GetTriangles(Mesh mesh, Vector3 scale)
    {
        // Cooking stays inside the lock, so a second thread waits for the result instead of
        // repeating the work.
        lock (this)
        {
            ForgetOldVersion(mesh);
            if (_triangles.TryGetValue(scale, out TriangleMesh? triangles)) return triangles;
            return _triangles[scale] = MeshCooker.CookTriangles(mesh, scale);
        }
    }

    public (ConvexHullShape? Hull, Vector3 Centre) GetHull(Mesh mesh, Vector3 scale)
    {
        lock (this)
        {
            ForgetOldVersion(mesh);
            // A null hull is kept as well, so it isn't cooked again.
            if (_hulls.TryGetValue(scale, out (ConvexHullShape?, Vector3) hull)) return hull;
            return _hulls[scale] = MeshCooker.CookHull(mesh, scale);
        }
    }

    private void ForgetOldVersion(Mesh mesh)
    {
        // Only the number is compared, so callers must keep passing the same mesh.
        if (_version == mesh.Version) return;
        _version = mesh.Version;
        _triangles.Clear();
        _hulls.Clear();
    }
}
