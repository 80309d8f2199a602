using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>
/// The solid colliders near a place, looked up once and then asked by many short rays, as a wheel does.
/// Rays that start inside a solid don't see it, and triangles are seen from their outward side only.
/// </summary>
public sealed class Surroundings(PhysicsWorld physics, int layers)
{
    private readonly List<(Facet Facet, Collider Collider)> _facets = new(64);
    private readonly List<PlacedShape> _solids = new(16);

    /// <summary>Looks up what lies within a cube around the centre.</summary>
    public void LookAround(Vector3 centre, float reach)
    {
        physics.TakeOverChanges();
        _facets.Clear();
        _solids.Clear();
        var box = new JBoundingBox(centre - new Vector3(reach), centre + new Vector3(reach));
        var sink = new PartSink(_facets, _solids, layers, box);
        physics.Inner.DynamicTree.Query(ref sink, box);
    }

    /// <summary>The nearest thing that a ray meets.</summary>
    /// <param name="direction">Of length 1.</param>
    public bool RayCast(Vector3 origin, Vector3 direction, float length, out RayHit hit)
    {
        Collider? nearest = null;
        Vector3 nearestNormal = default;
        float nearestDistance = length;

        foreach (ref readonly (Facet Facet, Collider Collider) each in CollectionsMarshal.AsSpan(_facets))
        {
            float distance = each.Facet.GetDistance(origin, direction);
            if (distance > nearestDistance || (distance == nearestDistance && nearest is not null)) continue;
            nearest = each.Collider;
            nearestNormal = each.Facet.Normal;
            nearestDistance = distance;
        }

        foreach (PlacedShape solid in _solids)
        {
            if (!solid.RayCast(origin, direction, out JVector normal, out float distance)) continue;
            if (distance <= 0f || distance > nearestDistance || (distance == nearestDistance && nearest is not null)) continue;
            nearest = solid.Collider;
            nearestNormal = normal;
            nearestDistance = distance;
        }

        hit = nearest is null ? default : new RayHit(nearestDistance, origin + direction * nearestDistance, nearestNormal, nearest);
        return nearest is not null;
    }

    private readonly struct PartSink(List<(Facet, Collider)> facets, List<PlacedShape> solids, int layers, JBoundingBox box)
        : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            Collider collider = ColliderParts.OwnerOf(proxy);
            if (collider.IsTrigger || !LayerMask.Contains(layers, collider.Object.Layer)) return;

            // The tree keeps its boxes wider than the shapes.
            if (JBoundingBox.Disjoint(((RigidBodyShape)proxy).WorldBoundingBox, box)) return;
            if (proxy is TriangleFace triangle)
            {
                triangle.GetWorldVertices(out JVector a, out JVector b, out JVector c);
                facets.Add((new Facet(a, b, c), collider));
            }
            else
            {
                solids.Add((PlacedShape)proxy);
            }
        }
    }
}
