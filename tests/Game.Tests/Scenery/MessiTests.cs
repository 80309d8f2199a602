/*
 * Builds meshes with Messi, ring by ring or from BoxSegments, and checks their shape, texture
 * coordinates, normals and colliders. Some tests look at the raw lists of vertices and triangles,
 * others call CreateMesh first and then examine the mesh or the object it made. AddCollider and
 * AddMessiAfterCreation are called after CreateMesh, because they work with what it has created.
 * Colliders are tested with rays through the physics of the shared TestGame, and the solids have
 * simple sizes, so that expected values can be worked out by hand.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Terrain;

namespace Korvalo.Game.Tests.Scenery;

public sealed class MessiTests : IDisposable
{
    /// <summary>
    /// The outline is 2 m wide and 1 m high, and its corners go round in one direction. Their order
    /// decides which way the walls of a tube face.
    /// </summary>
    private static readonly Vector3[] Square = [new(-1f, -0.5f, 0f), new(-1f, 0.5f, 0f), new(1f, 0.5f, 0f), new(1f, -0.5f, 0f)];

    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Each solid measures 2 x 1 x 3 m, so that one expected volume of 6 fits them all. The post is
    /// the special case: its way and its height are parallel, so their cross product is zero and
    /// can't give its side.
    /// </summary>
    public static TheoryData<string, Action<Messi>> Solids => new()
    {
        { "smooth tube", static messi => AddTube(messi, makeSharp: false) },
        { "sharp tube", static messi => AddTube(messi, makeSharp: true) },
        { "wrapped box", static messi => (Beam(Vector3.UnitZ) with { WrapsTexture = true }).AddTo(messi) },
        { "measured box", static messi => Beam(Vector3.UnitZ).AddTo(messi) },
        { "post, whose height points along it", static messi => Beam(Vector3.UnitY).AddTo(messi) },
    };

    [Theory]
    [MemberData(nameof(Solids))]
    public void BodiesAreClosedAndFaceOutwards(string name, Action<Messi> build)
    {
        var messi = new Messi();
        build(messi);
        // The name is part of both values just so that a failure shows which solid it was.
        Assert.Equal((name, (6f, 0)), (name, Solid.Measure(messi)));
        Assert.Equal(messi.Vertices.Count, messi.UVs.Count);
    }

    [Fact]
    public void PicturesKeepTheirProportionsAndGoOnAfterASplit()
    {
        var messi = new Messi { UvScale = 2f };
        foreach (float z in (ReadOnlySpan<float>)[0f, 3f, 3f, 9f])
            messi.AddVertices([new Vector3(0f, 0f, z), new Vector3(1f, 0f, z), new Vector3(4f, 0f, z)]);

        // The ring is 4 m wide and UvScale is 2, so a picture spans 8 m: the points at 1 m and 4 m
        // get 1 / 8 and 4 / 8.
        Assert.Equal([0f, 0.125f, 0.5f], messi.UVs[..3].Select(static uv => uv.X));
        // Each ring has three vertices, so every third one begins a ring. Along the strip the same
        // 8 m count: 3 m give 0.375 and 9 m give 1.125. The repeated ring at 3 m adds no length
        // and gets the same value.
        Assert.Equal([0f, 0.375f, 0.375f, 1.125f], messi.UVs.Where(static (_, i) => i % 3 == 0).Select(static uv => uv.Y));

        messi.CreateSplit();
        messi.AddVertices([new Vector3(0f, 0f, 12f), new Vector3(1f, 0f, 12f), new Vector3(4f, 0f, 12f)], dontAddTris: true);
        // After the split the last ring comes first again with its old 1.125, and the new one at
        // 12 m continues with 12 / 8 = 1.5. Starting at 0 would make the picture jump.
        Assert.Equal([1.125f, 1.5f], messi.UVs.Where(static (_, i) => i % 3 == 0).Select(static uv => uv.Y));
        // Two rings of three vertices span two quads, which are four triangles or 12 indices.
        Assert.Equal((6, 12), (messi.Vertices.Count, messi.Tris.Count));
    }

    [Fact]
    public void RingsWithoutSizeDoNoHarm()
    {
        var messi = new Messi();
        // Filling the ends must also work before there is any ring.
        messi.FillEnds(makeSharp: true);
        for (int i = 0; i < 3; i++) messi.AddVertices([Vector3.One, Vector3.One]);
        messi.AddVertices([]);
        messi.FillEnds();
        Mesh mesh = messi.CreateMesh(null, "point", smooth: true);
        // These rings have no width or length to divide by, and the results must be zero and not
        // NaN.
        Assert.All(mesh.TextureCoordinates[0], static uv => Assert.Equal(Vector4.Zero, uv));
        Assert.All(mesh.Normals, static normal => Assert.Equal(Vector3.Zero, normal));
    }

    [Fact]
    public void SharpEdgesStaySharpAndBluntOnesTurnSoft()
    {
        // A strip that bends up by 30 degrees and then ends in an upright wall.
        var messi = new Messi();
        // X is the distance and y the height. The second part rises 1 m over 1.732 m, which is 30
        // degrees, and the third leans back at 120 degrees, at a right angle to the second.
        foreach (Vector2 point in (ReadOnlySpan<Vector2>)[new(0f, 0f), new(2f, 0f), new(3.732f, 1f), new(3.232f, 1.866f)])
            messi.AddVertices([new Vector3(-1f, point.Y, point.X), new Vector3(1f, point.Y, point.X)]);
        Mesh mesh = messi.CreateMesh(null, "bend", smooth: true);

        float[] slopes = [.. mesh.Normals.Select(static normal => MathF.Round(Vectors.AngleBetween(normal, Vector3.UnitY)))];
        // At the soft bend the normals of 0 and 30 degrees meet at 15. At the right angle the two
        // vertices are doubled, one pair keeping 30 and the other taking 120, which makes ten
        // vertices out of eight.
        Assert.Equal([0f, 0f, 15f, 15f, 30f, 30f, 120f, 120f, 120f, 120f], slopes);
    }

    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 7)]
    public void BoxesLieUnderTheStripFromEndToEnd(bool followLevelPath, int boxes)
    {
        var messi = new Messi();
        for (int z = 0; z < 10; z++) messi.AddVertices([new Vector3(-1f, HeightAt(z), z), new Vector3(1f, HeightAt(z), z)]);
        messi.CreateMesh(_game.Scene.Add(new SceneObject("ramp")), "strip", smooth: true);
        messi.AddCollider(2f, 0.1f, followLevelPath, null, modifyThickness: 15f);

        List<BoxCollider> built = messi.CreatedObject!.GetAllInChildren<BoxCollider>();
        Assert.Equal((boxes, 0.1f, 1.3f), (built.Count, built[0].Size.Y, MathF.Round(built[3].Size.Y, 4)));
        // The rays start just behind the second ring and end before ring boxes + 1, so with eight
        // boxes they run from 1 m to 9 m. They fall at x = 0.9, close to the edge, so boxes that
        // are too narrow are noticed.
        for (float z = 1.05f; z < boxes + 1f; z += 0.1f)
        {
            Assert.True(_game.World.Physics.RayCast(new Vector3(0.9f, 20f, z), -Vector3.UnitY, 40f, out RayHit hit));
            // The boxes are straight between the rings while the curve sags: at 2.5 m the height
            // is halfway between 0.2 and 0.45, which is 0.325.
            Assert.Equal(float.Lerp(HeightAt(MathF.Floor(z)), HeightAt(MathF.Floor(z) + 1f), z - MathF.Floor(z)), hit.Point.Y, 0.001f);
        }

        static float HeightAt(float z) => z * z * 0.05f;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LoopsAreHollow(bool followLevelPath)
    {
        const float radius = 8f;
        var messi = new Messi();
        // Zero degrees is the bottom of the loop. The rings start a step before it.
        for (int degrees = -10; degrees <= 350; degrees += 10)
        {
            (float sine, float cosine) = MathF.SinCos(degrees * Rotations.ToRadians);
            messi.AddVertices([new Vector3(-1f, -radius * cosine, radius * sine), new Vector3(1f, -radius * cosine, radius * sine)]);
        }

        messi.CreateMesh(_game.Scene.Add(new SceneObject("ramp")), "loop", smooth: true);
        messi.AddCollider(2f, 0.1f, followLevelPath, null, modifyThickness: 15f);
        // The rays go from the centre through the middle of each section, where two boxes can't
        // cover for each other.
        for (int degrees = 5; degrees < 330; degrees += 10)
        {
            (float sine, float cosine) = MathF.SinCos(degrees * Rotations.ToRadians);
            Assert.True(_game.World.Physics.RayCast(Vector3.Zero, new Vector3(0f, -cosine, sine), 2f * radius, out RayHit hit), $"a gap at {degrees}");
            // The middle of a section is nearer than its rings: 8 * cos 5° is about 7.97 m. A box
            // that reached into the loop would be hit sooner.
            Assert.InRange(hit.Distance, radius - 0.1f, radius);
        }
    }

    [Fact]
    public void MergedMeshesStayInTheirPlaces()
    {
        SceneObject parent = _game.Scene.Add(new SceneObject("parent") { Transform = { LocalPosition = new Vector3(5f, 0f, 0f) } });
        (Messi left, Messi right) = (new Messi(), new Messi());
        new BoxSegment(Vector3.Zero, Vector3.UnitZ, Vector3.UnitY, 1f).AddTo(left);
        new BoxSegment(new Vector3(3f, 0f, 0f), new Vector3(3f, 0f, 1f), Vector3.UnitY, 1f).AddTo(right);
        var meshes = new List<Mesh>();
        left.CreateMesh(parent, "left", smooth: true, destroyList: meshes);
        right.CreateMesh(parent, "right", smooth: true, new Vector3(3f, 0f, 0f), destroyList: meshes);
        left.AddMessiAfterCreation(right, meshes);

        // The boxes are given in world space and stay there, although their parent is moved by 5 m
        // and the right one has its own origin at x = 3.
        var room = new Bounds(new Vector3(-0.5f, -0.5f, 0f), new Vector3(3.5f, 0.5f, 1f));
        Assert.Equal(room, left.CreatedObject!.Get<MeshRenderer>()!.WorldBounds);
        // The list holds the two first meshes and the merged one, so whoever owns it can destroy
        // all three. The object that was merged in is switched off.
        Assert.Equal((false, 3), (right.CreatedObject!.IsActive, meshes.Count));
        // A Messi without a created mesh is reported as an error and doesn't throw.
        left.AddMessiAfterCreation(new Messi());
        Assert.Contains(_game.Errors, static error => error.Contains("must have a mesh"));
    }

    [Fact]
    public void SolidBoxesLieWhereTheirBeamsAre()
    {
        SceneObject parent = _game.Scene.Add(new SceneObject("parent") { Transform = { LocalPosition = new Vector3(5f, 0f, 0f) } });
        var plank = new BoxSegment(new Vector3(0f, 2f, 0f), new Vector3(0f, 2f, 3f), Vector3.UnitY, 2f, 1f);
        // The beam's line is the middle of the box: 2 m wide and 1 m high around y = 2 gives -1 to
        // 1 and 1.5 to 2.5, again in world space.
        Assert.Equal(new Bounds(new Vector3(-1f, 1.5f, 0f), new Vector3(1f, 2.5f, 3f)), plank.AddCollider(parent).WorldBounds);
    }

    /// <summary>The hole covers one corner of the first triangle, all of the second one, and cuts the third in its middle.</summary>
    [Theory]
    [InlineData(TerrainCreator.HoleParameters.TriangleDeletionMethod.AllPointsMustBeInsideCollider, "2")]
    [InlineData(TerrainCreator.HoleParameters.TriangleDeletionMethod.AtLeastOnePointIsInsideCollider, "0 2")]
    [InlineData(TerrainCreator.HoleParameters.TriangleDeletionMethod.TriangleIsTouchingCollider, "0 1")]
    public void HolesTakeTrianglesAway(TerrainCreator.HoleParameters.TriangleDeletionMethod method, string left)
    {
        var messi = new Messi();
        messi.Vertices.AddRange([
            new Vector3(0f, 0f, 0f), new Vector3(-5f, 0f, 0f), new Vector3(-5f, 0f, 3f),
            new Vector3(0f, 0f, 0f), new Vector3(0.5f, 0f, 0f), new Vector3(0f, 0f, 0.5f),
            new Vector3(-9f, 0f, -9f), new Vector3(9f, 0f, -9f), new Vector3(0f, 0f, 9f)]);
        messi.Tris.AddRange(Enumerable.Range(0, 9));
        BoxCollider hole = _game.Add(new BoxCollider { Size = new Vector3(2f) });
        // Empty entries in the list of colliders must do no harm.
        messi.RemoveTrianglesInsideColliders([null, hole], method);
        // The triangles share no vertices, so a first corner divided by 3 is the number of its
        // triangle. "0 2" means that the middle one is gone.
        Assert.Equal(left, string.Join(' ', messi.Tris.Where(static (_, i) => i % 3 == 0).Select(static corner => corner / 3)));
        // The collider serves just to cut, so it and its object are off afterwards.
        Assert.Equal((false, false), (hole.IsEnabled, hole.Object.IsActive));
    }

    private static BoxSegment Beam(Vector3 way) => new(Vector3.Zero, way * 3f, Vector3.UnitY, 2f, 1f) { DrawEnds = true };

    private static void AddTube(Messi messi, bool makeSharp)
    {
        // Four rings from z = 0 to z = 3 make a tube 3 m long. FillEnds must come after the last
        // one, since it closes the tube.
        for (int z = 0; z < 4; z++) messi.AddVertices([.. Square.Select(point => point with { Z = z })], closeLoop: true, makeSharp);
        messi.FillEnds(makeSharp);
    }
}
