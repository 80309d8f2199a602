using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>One triangle of a collider's mesh.</summary>
internal sealed class TriangleFace(Collider collider, TriangleMesh mesh, int index) : TriangleShape(mesh, index)
{
    public Collider Collider { get; } = collider;

    /// <summary>The library's own test lets rays slip through that meet an edge exactly.</summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        ref readonly TriangleMesh.Triangle corners = ref Mesh.Indices[Index];
        var facet = new Facet(Mesh.Vertices[corners.IndexA], Mesh.Vertices[corners.IndexB], Mesh.Vertices[corners.IndexC]);
        lambda = facet.GetDistance(origin, direction);
        normal = (Vector3)facet.Normal;
        return lambda < float.PositiveInfinity;
    }
}
