/*
 * Runs ray casts, ball searches, overlap tests and nearest-point searches over the simulation's
 * dynamic tree. The tree hands candidate parts to a filter or a sink, which finds the owning
 * collider, drops those that do not count and, where boxes are too coarse, tests the exact shape.
 * What a question asks for lies in fields that the filters read, so a public method must set them
 * before it searches, and a second question must not start while one is running. Results are in
 * colliders, not parts, however many parts a collider has.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Answers questions about the colliders as the simulation has them. One question at a time.</summary>
internal sealed class PhysicsQueries
{
    /// <summary>Colliders of more parts than this are searched through the tree.</summary>
    private const int FewParts = 8;

    private readonly PhysicsWorld _physics;
    private readonly DynamicTree.RayCastFilterPre _isSeen;
    private readonly DynamicTree.RayCastFilterPre _isOnly;
    /// <summary>
    /// Passes over hits at distance zero or without a normal, so that they cannot hide a real hit
    /// further along the ray.
    /// </summary>
    private readonly DynamicTree.RayCastFilterPost _isOutside = static hit => hit.Lambda > 0f && hit.Normal != JVector.Zero;
    private readonly DynamicTree.FindNearestFilterPre _isOnlyNearest;
    private readonly List<RayHit> _hits = [];

    private int _layers;
    private bool _seesTriggers;
    private Collider? _only;

    public PhysicsQueries(PhysicsWorld physics)
    {
        _physics = physics;
        // The filters are made once and read the fields at call time, which spares a new closure
        // for every ray.
        _isSeen = part => IsSeen(ColliderParts.OwnerOf(part));
        _isOnly = part => ColliderParts.OwnerOf(part) == _only;
        _isOnlyNearest = part => ColliderParts.OwnerOf(part) == _only;
    }

    private DynamicTree Tree => _physics.Inner.DynamicTree;

    public bool RayCast(Vector3 origin, Vector3 direction, float length, int layers, bool seesTriggers, out RayHit hit)
    {
        (_layers, _seesTriggers) = (layers, seesTriggers);
        return RayCast(origin, direction, length, _isSeen, out hit);
    }

    public bool RayCast(Collider only, Vector3 origin, Vector3 direction, float length, out RayHit hit)
    {
        // The layers and the trigger setting play no part here: a collider asked for by name is
        // hit whatever its layer.
        _only = only;
        return RayCast(origin, direction, length, _isOnly, out hit);
    }

    /// <summary>
    /// Writes the hits nearest first, one for each collider, and returns how many were written. If
    /// five colliders are hit and there is room for three, the nearest three are written and the
    /// result is 3.
    /// </summary>
    public int RayCastAll(Vector3 origin, Vector3 direction, float length, int layers, bool seesTriggers, Span<RayHit> hits)
    {
        (_layers, _seesTriggers) = (layers, seesTriggers);
        _hits.Clear();
        Vector3 way = direction.ToDirection();
        if (way == Vector3.Zero) return 0;

        // The tree gets no length, so the sink itself drops what lies beyond it.
        var sink = new RaySink(this, origin, way, length);
        Tree.Query(ref sink, origin, way);
        // Equal distances are ordered by collider number, as the sort keeps no order among equals
        // and the tree's own order should not show.
        _hits.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id));
        int count = Math.Min(_hits.Count, hits.Length);
        for (int i = 0; i < count; i++) hits[i] = _hits[i];
        _hits.Clear();
        return count;
    }

    /// <summary>
    /// Adds to the list without clearing it; colliders already in it are not added again.
    /// </summary>
    public void CollectTouched(Vector3 centre, float radius, int layers, bool seesTriggers, List<Collider> found)
    {
        (_layers, _seesTriggers) = (layers, seesTriggers);
        var sink = new BallSink(this, centre, radius, found);
        // The box is only a first sieve: for a radius of 1 its corners lie about 1.73 from the
        // centre, so the sink tests the ball itself.
        Tree.Query(ref sink, new JBoundingBox(centre - new Vector3(radius), centre + new Vector3(radius)));
    }

    /// <summary>Adds all colliders whose boxes meet that of a collider, where one of the two is a trigger that heeds the other.</summary>
    public void CollectNear(Collider collider, List<Collider> found)
    {
        // GetBox starts from the first part and would fail without one.
        if (collider.Parts.Length == 0) return;
        var sink = new TriggerSink(_physics, collider, found);
        Tree.Query(ref sink, GetBox(collider));
    }

    public bool Overlap(Collider a, Collider b)
    {
        // Afterwards b has at least as many parts as a, so the loop runs over the smaller number.
        // A crate of one part against a mesh of 500 makes one tree search instead of up to 500
        // pair tests.
        if (a.Parts.Length > b.Parts.Length) (a, b) = (b, a);
        foreach (RigidBodyShape part in a.Parts)
        {
            if (b.Parts.Length > FewParts ? OverlapInTree(part, b) : OverlapAny(part, b)) return true;
        }

        return false;
    }

    /// <summary>
    /// Gives the point itself back if the collider has no parts, if nothing is found, or if the
    /// point lies inside a solid collider. Hollow ones are searched through the tree over all their
    /// parts, solid ones by their first part alone.
    /// </summary>
    public Vector3 GetClosestPoint(Collider collider, Vector3 point)
    {
        if (collider.Parts.Length == 0) return point;
        if (collider.IsHollow)
        {
            _only = collider;
            return Tree.FindNearestPoint(point, _isOnlyNearest, null, out _, out _, out JVector onMesh, out _, out _) ? onMesh : point;
        }

        RigidBodyShape part = collider.Parts[0];
        ref RigidBodyData body = ref part.RigidBody.Data;
        SupportPrimitives.Point support = SupportPrimitives.CreatePoint();
        bool isOutside = NarrowPhase.Distance(support, part, JQuaternion.Identity, body.Orientation, point, body.Position,
            out _, out JVector nearest, out _, out float distance);
        return isOutside && distance > 0f ? nearest : point;
    }

    private static JBoundingBox GetBox(Collider collider)
    {
        JBoundingBox box = collider.Parts[0].WorldBoundingBox;
        for (int i = 1; i < collider.Parts.Length; i++) box = JBoundingBox.CreateMerged(box, collider.Parts[i].WorldBoundingBox);
        return box;
    }

    private static bool OverlapAny(RigidBodyShape part, Collider other)
    {
        foreach (RigidBodyShape otherPart in other.Parts)
        {
            if (Overlap(part, otherPart)) return true;
        }

        return false;
    }

    private static bool Overlap(RigidBodyShape a, RigidBodyShape b)
    {
        // Comparing boxes is far cheaper than the exact test and settles most distant pairs.
        if (JBoundingBox.Disjoint(a.WorldBoundingBox, b.WorldBoundingBox)) return false;
        ref RigidBodyData first = ref a.RigidBody.Data;
        ref RigidBodyData second = ref b.RigidBody.Data;
        return NarrowPhase.Overlap(a, b, first.Orientation, second.Orientation, first.Position, second.Position);
    }

    private bool OverlapInTree(RigidBodyShape part, Collider other)
    {
        var sink = new OverlapSink(part, other);
        // Passed by reference, because the sink is a struct and the answer is written into it.
        Tree.Query(ref sink, part.WorldBoundingBox);
        return sink.IsFound;
    }

    private bool RayCast(Vector3 origin, Vector3 direction, float length, DynamicTree.RayCastFilterPre filter, out RayHit hit)
    {
        hit = default;
        Vector3 way = direction.ToDirection();
        if (way == Vector3.Zero) return false;
        // Turns an infinite length into the largest finite one.
        float furthest = MathF.Min(length, float.MaxValue);
        bool isHit = Tree.RayCast(origin, way, furthest, filter, _isOutside, out var part, out JVector normal, out float distance);
        if (isHit) hit = new RayHit(distance, origin + way * distance, normal, ColliderParts.OwnerOf(part!));
        return isHit;
    }

    private bool IsSeen(Collider collider) => (_seesTriggers || !collider.IsTrigger) && LayerMask.Contains(_layers, collider.Object.Layer);

    /// <summary>Keeps the nearest hit of each collider.</summary>
    private void Keep(in RayHit hit)
    {
        // A ray through a hollow mesh may meet its front at 2 and its back at 5; whichever comes
        // first, the hit at 2 stays.
        for (int i = 0; i < _hits.Count; i++)
        {
            if (_hits[i].Collider != hit.Collider) continue;
            if (hit.Distance < _hits[i].Distance) _hits[i] = hit;
            return;
        }

        _hits.Add(hit);
    }

    private readonly struct RaySink(PhysicsQueries queries, Vector3 origin, Vector3 direction, float length) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy part)
        {
            Collider collider = ColliderParts.OwnerOf(part);
            if (!queries.IsSeen(collider)) return;
            if (!((RigidBodyShape)part).RayCast(origin, direction, out JVector normal, out float distance)) return;
            if (distance > 0f && distance <= length) queries.Keep(new RayHit(distance, origin + direction * distance, normal, collider));
        }
    }

    private readonly struct BallSink(PhysicsQueries queries, Vector3 centre, float radius, List<Collider> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy part)
        {
            Collider collider = ColliderParts.OwnerOf(part);
            // The list is checked before the exact test, so a collider already found costs no more
            // shape tests.
            if (!queries.IsSeen(collider) || found.Contains(collider)) return;
            var shape = (RigidBodyShape)part;
            ref RigidBodyData body = ref shape.RigidBody.Data;
            SupportPrimitives.Sphere ball = SupportPrimitives.CreateSphere(radius);
            if (NarrowPhase.Overlap(ball, shape, JQuaternion.Identity, body.Orientation, centre, body.Position)) found.Add(collider);
        }
    }

    private readonly struct TriggerSink(PhysicsWorld physics, Collider collider, List<Collider> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy part)
        {
            Collider other = ColliderParts.OwnerOf(part);
            if (!other.IsTrigger && !collider.IsTrigger) return;
            // Parts of one body do not trigger each other. Two colliders without any body compare
            // as equal here as well, and are skipped.
            if (other.AttachedBody == collider.AttachedBody || !physics.Layers.AreHeeded(collider.Object.Layer, other.Object.Layer)) return;
            if (!found.Contains(other)) found.Add(other);
        }
    }

    private struct OverlapSink(RigidBodyShape part, Collider other) : ISink<IDynamicTreeProxy>
    {
        public bool IsFound { get; private set; }

        public void Add(in IDynamicTreeProxy candidate)
        {
            // The search cannot be stopped from here, but once something is found the remaining
            // candidates skip the costly test.
            IsFound = IsFound || (ColliderParts.OwnerOf(candidate) == other && Overlap(part, (RigidBodyShape)candidate));
        }
    }
}
