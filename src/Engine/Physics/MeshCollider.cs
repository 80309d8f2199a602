using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics.Simulation;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Physics;

/// <summary>
/// The triangles of a mesh, felt from their outward side only, or the tightest convex shape around it.
/// Moving bodies other than kinematic ones always get the convex shape.
/// </summary>
public sealed class MeshCollider : Collider
{
    /// <summary>What its present shape is built around.</summary>
    private Vector3 _centre;

    /// <summary>Setting it again, even to the same mesh, takes over what has changed in it.</summary>
    [Stored]
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            MarkShapeStale();
        }
    }

    /// <summary>Wraps the mesh into one convex solid. Needed for triggers that things can be wholly inside of.</summary>
    [Stored]
    public bool IsConvex { get; set => Reshape(ref field, value); }

    internal override bool IsHollow => !IsConvex && AttachedBody is null or { IsKinematic: true };

    /// <summary>
    /// Does most of the work for a fixed collider of a large mesh ahead, on any thread. Nobody may change the mesh meanwhile.
    /// </summary>
    /// <param name="scale">The size of the object that will carry it.</param>
    public static void Prepare(Mesh mesh, Vector3 scale, bool isConvex = false) => MeshCooker.Prepare(mesh, scale, isConvex);

    public override Vector3 GetFarthestPoint(Vector3 direction) =>
        Mesh?.GetFarthestPoint(Transform.LocalToWorld, direction) ?? Transform.Position;

    internal override RigidBodyShape[] CreateParts(Vector3 scale)
    {
        _centre = Vector3.Zero;
        if (Mesh is null or { IsDestroyed: true }) return [];
        return IsHollow ? MeshCooker.CreateTriangles(this, Mesh, scale) : MeshCooker.CreateHull(this, Mesh, scale, out _centre);
    }

    internal override void NoticeBodyKind()
    {
        if (!IsConvex) MarkShapeStale();
    }

    internal override (Vector3 Centre, Quaternion Turn) GetPlaceInObject() => (_centre, Quaternion.Identity);
}
