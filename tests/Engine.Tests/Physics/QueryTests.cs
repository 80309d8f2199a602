/*
 * Checks the questions that code can ask of the physics world: closest points, rays and the
 * colliders within a ball. No test here runs a step itself, so the answers must fit the scene as
 * it stands at the moment of asking. Put places boxes of 1 m along the X axis, and Measure sends a
 * ray from the origin and turns a miss into infinity, so that hits and misses can be compared
 * alike. The last tests ask the same of convex hulls that are hard to build.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

public sealed class QueryTests : IDisposable
{
    private readonly Yard _yard = new();

    /// <summary>
    /// Shape, point asked about and point expected, all relative to the collider. Where the last
    /// two are equal, the point lies inside and must come back unchanged. The capsule reaches up to
    /// y = 2 since its height of 4 includes the round ends.
    /// </summary>
    public static readonly TheoryData<string, Vector3, Vector3> ClosestPoints = new()
    {
        { "box", new Vector3(3f, 0f, 0f), new Vector3(1f, 0f, 0f) },
        { "box", new Vector3(2f, 3f, 0.5f), new Vector3(1f, 1f, 0.5f) },
        { "box", new Vector3(0.3f, -0.2f, 0.9f), new Vector3(0.3f, -0.2f, 0.9f) },
        { "sphere", new Vector3(0f, 5f, 0f), new Vector3(0f, 1f, 0f) },
        { "sphere", new Vector3(0.1f, 0.2f, 0.3f), new Vector3(0.1f, 0.2f, 0.3f) },
        { "capsule", new Vector3(0f, 5f, 0f), new Vector3(0f, 2f, 0f) },
        { "capsule", new Vector3(4f, 0.5f, 0f), new Vector3(1f, 0.5f, 0f) },
        { "hull", new Vector3(0f, -7f, 0.25f), new Vector3(0f, -1f, 0.25f) },
        { "hull", new Vector3(0.5f, 0.5f, 0.5f), new Vector3(0.5f, 0.5f, 0.5f) },
        { "triangles", new Vector3(0.4f, 0.2f, 6f), new Vector3(0.4f, 0.2f, 1f) },
    };

    [Theory]
    [MemberData(nameof(ClosestPoints))]
    public void TheClosestPointLiesOnTheSurfaceOrIsThePointItself(string shape, Vector3 point, Vector3 expected)
    {
        Collider collider = Create(shape);
        // Away from the origin, an answer in local instead of world space would be wrong.
        var place = new Vector3(10f, 0f, -4f);
        _yard.Add(shape, place, collider);
        Vector3 closest = collider.GetClosestPoint(place + point);
        // Points inside are compared exactly, those on the surface to within a millimetre.
        if (point == expected) Assert.Equal(place + point, closest);
        else Assert.True(Vector3.Distance(place + expected, closest) < 1e-3f, $"{closest - place} for {point}");
    }

    [Fact]
    public void RaysAnswerTheNearestOrAllInOrder()
    {
        Put("near", 2f);
        Put("far", 6f).Layer = 5;
        Put("zone", 4f).Get<Collider>()!.IsTrigger = true;
        Put("hidden", 1f).Layer = LayerMask.HiddenFromRays;

        // The direction has length 3, yet the distance must come out in metres: the box at 2
        // begins at 1.5. The nearer hidden box must not be seen.
        Assert.True(_yard.Physics.RayCast(Vector3.Zero, 3f * Vector3.UnitX, 100f, out RayHit hit));
        Assert.Equal(("near", 1.5f, -Vector3.UnitX), (hit.Collider.Object.Name, hit.Distance, hit.Normal));
        // The ray ends 0.1 m before the face of the box.
        Assert.False(_yard.Physics.RayCast(Vector3.Zero, Vector3.UnitX, 1.4f, out _));
        Assert.True(_yard.Physics.RayCast(Vector3.Zero, Vector3.UnitX, 100f, out hit, LayerMask.Of(5)));
        Assert.Equal("far", hit.Collider.Object.Name);

        var hits = new RayHit[8];
        // With all layers and triggers the four boxes begin at 0.5, 1.5, 3.5 and 5.5. The array
        // has room to spare, so only the first count entries are read.
        int count = _yard.Physics.RayCastAll(Vector3.Zero, Vector3.UnitX, 100f, hits, LayerMask.All, seesTriggers: true);
        Assert.Equal("hidden near zone far", string.Join(' ', hits.Take(count).Select(static each => each.Collider.Object.Name)));

        // From within a solid only what lies beyond it is seen.
        Assert.True(_yard.Physics.RayCast(new Vector3(2f, 0f, 0f), Vector3.UnitX, 100f, out hit));
        // The ray starts in the middle of "near", and "zone" is a trigger, which is not seen
        // unless asked for.
        Assert.Equal("far", hit.Collider.Object.Name);
    }

    [Fact]
    public void QuestionsSeeWhatWasChangedJustBefore()
    {
        SceneObject root = _yard.Add("root", Vector3.Zero);
        SceneObject wall = Yard.Thing("wall", new Vector3(0f, 0f, 5f), new BoxCollider { Size = new Vector3(2f, 2f, 1f) });
        root.Children.Add(wall);
        Assert.Equal(4.5f, Measure(Vector3.UnitZ));

        // A quarter turn about Y takes the wall from +Z to +X, though only its parent was changed.
        root.Transform.Rotation = Rotations.FromEuler(new Vector3(0f, 90f, 0f));
        Assert.Equal(float.PositiveInfinity, Measure(Vector3.UnitZ));
        Assert.Equal(4.5f, Measure(Vector3.UnitX), 1e-4f);

        root.Transform.LocalScale = new Vector3(2f);
        // The centre moves out to 10 and half the thickness grows to 1, so the face is at 9.
        Assert.Equal(9f, Measure(Vector3.UnitX), 1e-4f);
        // The turn lays the width of 2 along Z, and the scale doubles it.
        Assert.Equal(4f, wall.Get<Collider>()!.WorldBounds.Size.Z, 1e-3f);

        wall.IsActiveItself = false;
        Assert.Equal(float.PositiveInfinity, Measure(Vector3.UnitX));
    }

    [Fact]
    public void MeshesAreFeltFromOutsideOnlyEvenWithTrianglesOfNoArea()
    {
        Mesh mesh = Shapes.Box(new Vector3(2f));
        // Both added triangles name one corner twice, so they have no area and no normal of their
        // own.
        mesh.Triangles.AddRange([0, 0, 1, 4, 5, 4]);
        mesh.Apply();
        _yard.Add("mesh", new Vector3(5f, 0f, 0f), new MeshCollider { Mesh = mesh });
        Assert.Equal(4f, Measure(Vector3.UnitX), 1e-4f);
        // From the middle of the box the ray meets only the backs of triangles, which do not
        // count.
        Assert.False(_yard.Physics.RayCast(new Vector3(5f, 0f, 0f), Vector3.UnitX, 100f, out _));
    }

    [Fact]
    public void ABallFindsEachColliderOnce()
    {
        Put("solid", 2f);
        Put("zone", 2.2f).Get<Collider>()!.IsTrigger = true;
        _yard.Add("mesh", new Vector3(2f, 0f, 0f), new MeshCollider { Mesh = Shapes.Ball(0.5f) });
        Put("beyond", 6f);
        var found = new List<Collider>();
        // The mesh lies wholly within this ball, so many of its triangles are touched, but its
        // collider may be listed only once. Triggers are found too.
        _yard.Physics.CollectTouched(new Vector3(2f, 0f, 0f), 0.8f, found);
        Assert.Equal(["mesh", "solid", "zone"], found.Select(static each => each.Object.Name).Order());
    }

    /// <summary>A log whose ends were sawn a tenth of a millimetre off: once it had no hull at all.</summary>
    [Fact]
    public void SolidsKeepTheirHullWhereManyCornersAreNearlyInOnePlane()
    {
        var log = new Mesh();
        for (int i = 0; i < 96; i++)
        {
            (float up, float ahead) = MathF.SinCos(i / 2 * MathF.Tau / 48f);
            log.Vertices.Add(new Vector3((i % 2 == 0 ? 1.5f : -1.5f) + 1e-4f * MathF.Sin(i * 7f), 0.3f * up, 5f + 0.3f * ahead));
        }

        _yard.Add("log", Vector3.Zero, new MeshCollider { Mesh = log, IsConvex = true });
        // The log lies at z = 5 with a radius of 0.3, so its near side is at 4.7.
        Assert.Equal(4.7f, Measure(Vector3.UnitZ), 0.001f);
        Assert.True(_yard.Physics.RayCast(new Vector3(4f, 0f, 5f), -Vector3.UnitX, 100f, out RayHit end));
        Assert.Equal(2.5f, end.Distance, 0.001f);
    }

    /// <summary>A stretch of a river, far from the middle of its land: once it had no hull at all.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SolidsKeepTheirHullFarFromTheirOrigin(bool isMoving)
    {
        Mesh water = Shapes.Box(new Vector3(2f, 0.1f, 2f));
        Quaternion turn = Rotations.FromEuler(new Vector3(33f, 33f, 0f)), back = Quaternion.Conjugate(turn);
        var way = new Vector3(990f);
        // Turns the box and shifts it by 990 along each axis, some 1700 m from its origin. The
        // pose of the land undoes both and doubles the size, which leaves a slab of 4 by 0.2 by 4
        // m about the origin.
        for (int i = 0; i < water.Vertices.Count; i++) water.Vertices[i] = Vector3.Transform(water.Vertices[i], turn) + way;
        SceneObject land = _yard.Add("land", -2f * Vector3.Transform(way, back), new MeshCollider { Mesh = water, IsConvex = true });
        if (isMoving) land.Components.Add(new RigidBody { IsKinematic = true });
        (land.Transform.LocalRotation, land.Transform.LocalScale) = (back, new Vector3(2f));
        Assert.True(_yard.Physics.RayCast(new Vector3(1.9f, 5f, 1.9f), -Vector3.UnitY, 100f, out RayHit top));
        // The top of the slab is at 0.1, so 5 - 0.1 = 4.9.
        Assert.Equal(4.9f, top.Distance, 0.002f);
        // The slab ends at x = 2. A ray at 2.1 must miss, which a hull that was made too large
        // would not allow.
        Assert.False(_yard.Physics.RayCast(new Vector3(2.1f, 5f, 1.9f), -Vector3.UnitY, 100f, out _));
    }

    public void Dispose() => _yard.Dispose();

    /// <summary>
    /// Each box, hull and triangle mesh spans -1 to 1, so the expected points agree between them.
    /// Any name other than the first three gives a mesh, which is convex only for "hull".
    /// </summary>
    private static Collider Create(string shape) => shape switch
    {
        "box" => new BoxCollider { Size = new Vector3(2f) },
        "sphere" => new SphereCollider { Radius = 1f },
        "capsule" => new CapsuleCollider { Radius = 1f, Height = 4f },
        _ => new MeshCollider { Mesh = Shapes.Box(new Vector3(2f)), IsConvex = shape == "hull" },
    };

    /// <summary>
    /// The box is 1 m wide, so its near face lies at x - 0.5.
    /// </summary>
    private SceneObject Put(string name, float x) => _yard.Add(name, new Vector3(x, 0f, 0f), new BoxCollider());

    private float Measure(Vector3 direction) =>
        _yard.Physics.RayCast(Vector3.Zero, direction, 100f, out RayHit hit) ? hit.Distance : float.PositiveInfinity;
}
