/*
 * Tests chains of mesh pieces laid along a spline: how they fit its length, bend, mirror, share
 * materials, take bumps, pick variants and report bad settings. Tests other than the baking one go
 * through Lay, which sets up a chain, puts it on an object with a spline and adds it to the game,
 * where it is built at once unless MeshBuildQueue is collecting. Later changes need a call of
 * Rebuild to show. Results are read from GeneratedMesh, Status, the stored sequence and the logged
 * errors.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Roads.Chains;
using Korvalo.Game.Shell.LevelBuilding;
using static Korvalo.Game.Tests.Roads.RunMeasures;
using Axis = Korvalo.Game.Roads.Chains.SplineMeshChain.Axis;
using Piece = Korvalo.Game.Roads.Chains.SplineMeshChain.Piece;
using Variant = Korvalo.Game.Roads.Chains.SplineMeshChain.Variant;

namespace Korvalo.Game.Tests.Roads;

public sealed class SplineMeshChainTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Holds the length of a piece, the stretches expected on a spline of 10 m, and the settings.
    /// Pieces of 3 m need 10 / 3, rounded up to 4, and shrink to 2.5, or with SquashLast only the
    /// last gives way. With an overlap of 0.5 each further piece adds 1.5, so 7 reach 11 and shrink
    /// by 10/11: 1.82 long, 1.36 apart. An overlap of 9 acts as half a piece, 1 m. A length of 12
    /// runs on past the spline's end.
    /// </summary>
    public static TheoryData<float, string, Action<SplineMeshChain>> Fits => new()
    {
        { 2f, "0-2 2-4 4-6 6-8 8-10", static _ => { } },
        { 3f, "0-2.5 2.5-5 5-7.5 7.5-10", static _ => { } },
        { 3f, "0-3 3-6 6-9 9-10", static chain => chain.fit = SplineMeshChain.FitMode.SquashLast },
        { 2f, "0-1.82 1.36-3.18 2.73-4.55 4.09-5.91 5.45-7.27 6.82-8.64 8.18-10", static chain => chain.overlap = 0.5f },
        { 2f, "0-2 1-3 2-3.5", static chain => (chain.overlap, chain.fit, chain.useSplineLength, chain.length) = (9f, SplineMeshChain.FitMode.SquashLast, false, 3.5f) },
        { 4f, "0-4 4-8 8-12", static chain => (chain.useSplineLength, chain.length) = (false, 12f) },
    };

    /// <summary>Whichever way pieces were modelled, they lie along the spline, and end where they should.</summary>
    [Theory]
    [MemberData(nameof(Fits))]
    public void EndsJustWhereItShould(float length, string pieces, Action<SplineMeshChain> set)
    {
        foreach (Axis axis in Enum.GetValues<Axis>())
        {
            // The length goes along the axis under test, and the other sides are arranged so that
            // each piece comes out 1 wide and 0.5 high once turned.
            Vector3 size = axis switch { Axis.X => new(length, 0.5f, 1f), Axis.Y => new(1f, length, 0.5f), _ => new(1f, 0.5f, length) };
            SplineMeshChain chain = Lay(chain =>
            {
                (chain.pieceAxis, chain.offset) = (axis, 3f);
                set(chain);
            }, Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 10f)), Shapes.Box(size));
            // A box has 24 corners and the chain writes piece after piece, so each run of 24 is
            // one piece.
            Bounds[] rooms = [.. chain.GeneratedMesh!.Vertices.Chunk(24).Select(static corners => Bounds.Of(corners))];
            Assert.Equal(pieces, string.Join(' ', rooms.Select(static room => $"{room.Min.Z:0.##}-{room.Max.Z:0.##}")));

            float side = axis == Axis.X ? -3f : 3f;
            Assert.All(rooms, room => Assert.Equal((side, 1f, 0.5f), (MathF.Round(room.Centre.X, 3), MathF.Round(room.Size.X, 3), MathF.Round(room.Size.Y, 3))));
        }
    }

    /// <summary>Wedges that meet with their low ends, and are squashed: faces, shading and pictures must follow.</summary>
    [Fact]
    public void MirroredPiecesLookOutwards()
    {
        Mesh wedge = Shapes.Box(new Vector3(1f, 1f, 2f));
        // Lowers the top edge at the front from 0.5 to 0: the wedge is 1 high at the back and 0.5
        // at the front. Its normals no longer fit and are made anew.
        foreach (ref Vector3 corner in CollectionsMarshal.AsSpan(wedge.Vertices)) corner.Y *= corner is { Y: > 0f, Z: > 0f } ? 0f : 1f;
        wedge.RecalculateNormals();
        wedge.Tangents.Clear();
        wedge.Tangents.AddRange(wedge.Normals.Select(static normal => new Vector4(Vector3.Cross(Vector3.UnitX, normal), 1f)));
        Mesh mesh = Lay(static chain => chain.sequence = [new Piece(), new Piece { mirror = true }],
            Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 3.6f)), wedge).GeneratedMesh!;

        // Each wedge holds 2 × (1 + 0.5) / 2 = 1.5, two hold 3, and squashing 4 m into 3.6 leaves
        // 2.7. A mirrored piece whose triangles kept their order of corners would count as
        // negative.
        Assert.Equal(2.7f, MeasureVolume(mesh), 0.001f);
        Assert.Equal(0f, mesh.Vertices.Where(static corner => MathF.Abs(corner.Z - 1.8f) < 0.01f).Max(static corner => corner.Y), 0.001f);
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            (int a, int b, int c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            Vector3 outwards = Vector3.Cross(mesh.Vertices[b] - mesh.Vertices[a], mesh.Vertices[c] - mesh.Vertices[a]).ToDirection();
            Assert.Equal(1f, Vector3.Dot(outwards, mesh.Normals[a]), 0.001f);
            // The tangents were made so that normal × tangent points to +x. Mirroring along z
            // turns the sign of that product but leaves x alone, so W must turn too. Faces that
            // look along x are skipped, as their tangent is zero.
            if (MathF.Abs(outwards.X) > 0.5f) continue;
            Vector3 across = Vector3.Cross(mesh.Normals[a], mesh.Tangents[a].AsVector3()) * mesh.Tangents[a].W;
            Assert.Equal(1f, across.X, 0.001f);
        }
    }

    [Fact]
    public void FollowsBendsAndSlopes()
    {
        SplineContainer bend = Draw(TangentMode.AutoSmooth, Vector3.Zero, new Vector3(0f, 0f, 10f), new Vector3(10f, 0f, 10f));
        Mesh stone = Shapes.Box(new Vector3(0.4f, 0.4f, 0.25f));
        Mesh kerb = Lay(static chain => chain.offset = 3f, bend, stone).GeneratedMesh!;
        // Stones are 0.4 wide, so their corners lie about 2.8 to 3.2 from the line. Y is cleared
        // because the line is level and the height of a stone would add to the distance.
        Assert.All(kerb.Vertices, vertex => Assert.InRange(bend.Spline!.Nearest(vertex with { Y = 0f }, 32, 4).Distance, 2.75f, 3.25f));

        // Pieces lean with a slope, unless they are to stay upright. Straight up they go as well.
        foreach ((Vector3 end, bool isUpright, Vector3 front) in ((Vector3, bool, Vector3)[])
            [(new(0f, 5f, 5f), false, new(0f, 0.707f, 0.707f)), (new(0f, 5f, 5f), true, Vector3.UnitZ), (new(0f, 5f, 0f), false, Vector3.UnitY)])
        {
            Mesh slope = Lay(chain => chain.yRotationOnly = isUpright, Draw(TangentMode.Linear, Vector3.Zero, end), stone).GeneratedMesh!;
            // The first piece keeps its model's order of corners, so an index into the model finds
            // the same corner in the chain.
            int corner = stone.Normals.IndexOf(Vector3.UnitZ);
            Assert.Equal(front, Round(slope.Normals[corner]));
            Assert.Equal(end.Y, slope.Bounds.Size.Y, 0.5f);
        }
    }

    /// <summary>What is stored stays as it is, and what is missing is picked: for good when the level is saved, but never by a ride.</summary>
    [Fact]
    public void PicksWhatIsMissing()
    {
        SplineContainer line = Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 30f));
        SplineMeshChain chain = Lay(static chain =>
        {
            // Variant 0 gets no weight, 2 is excluded and 3 has no mesh. The sequence asks for 9,
            // which does not exist, for 3, and for 2, which is locked and gets laid although it is
            // excluded.
            chain.variants[0].weight = 0f;
            chain.variants[2].excluded = true;
            chain.variants.Add(new Variant());
            chain.sequence = [new Piece { variant = 9 }, new Piece { variant = 3 }, new Piece { variant = 2, locked = true }];
        }, line, Shapes.Box(Vector3.One), Shapes.Box(Vector3.One), Shapes.Box(Vector3.One));
        // 30 pieces of 1 m and the 2 entries that cannot be laid use up 32 entries, while the
        // stored sequence still has its 3.
        Assert.Equal((32, 3), (chain.UsedEntryCount, chain.sequence.Count));
        Assert.EndsWith("2 entries skipped (missing or unreadable variant). Some submeshes have no material — fill Materials.", chain.Status, StringComparison.Ordinal);

        chain.Bake();
        Assert.Equal(32, chain.sequence.Count);
        // A weight of 0 does not rule variant 0 out: it takes turns with variant 1.
        AssertAlternates(chain.sequence, 3);
        int[] before = [.. chain.sequence.Select(static piece => piece.variant)];

        // Others are picked before and after the one that is locked, and not the kinds that nobody should pick.
        chain.Randomize();
        Assert.Equal(2, chain.sequence[2].variant);
        AssertAlternates(chain.sequence, 3);
        AssertAlternates(chain.sequence[..2], 0);
        chain.sequence.Clear();
        (chain.avoidRepeats, chain.mirrorChance) = (false, 0.5f);
        chain.Bake();
        Assert.InRange(chain.sequence.Count(static piece => piece.variant == 0), 5, 25);
        // With a chance of 0.5 some 15 of 30 pieces are mirrored, and the wide range leaves room
        // for luck.
        Assert.InRange(chain.sequence.Count(static piece => piece.mirror), 5, 25);
        Assert.NotEqual(before, chain.sequence.Select(static piece => piece.variant));

        // Only a chain that stands knows what it has no room for.
        (chain.useSplineLength, chain.length) = (false, 7f);
        chain.Rebuild();
        chain.TrimUnused();
        Assert.Equal(7, chain.sequence.Count);
        // With no length no chain stands, and TrimUnused must not take that as room for no pieces
        // and empty the list.
        chain.length = 0f;
        chain.Rebuild();
        chain.TrimUnused();
        Assert.Equal(7, chain.sequence.Count);
    }

    /// <summary>Kerbs beside the route look the same for all players once the level was baked.</summary>
    [Fact]
    public void LevelsStoreWhatWasPicked()
    {
        using var content = new TemporaryFolder();
        Directory.CreateDirectory(content.Find("levels"));
        Directory.CreateDirectory(content.Find("models"));
        foreach (string model in (string[])["models/kerb_red.glb", "models/kerb_white.glb"]) File.Copy(new AssetStore().GetFullPath(model), content.Find(model));
        string file = content.Find("levels/7.json");
        const string level = """
            {
              "objects": [
                {
                  "name": "level",
                  "LevelMetaData": {},
                  "LevelPath": {},
                  "children": [{ "name": "way", "PiecePath": { "useAsPlayerPath": true, "pathPieces": [{ "length": 40 }] } }]
                },
                {
                  "name": "kerb",
                  "SplineMeshChain": {
                    "variants": [{ "mesh": "models/kerb_red.glb" }, { "mesh": "models/kerb_white.glb" }],
                    "pieceAxis": "Z",
                    "levelPathRange": [25, 35],
                    "sequence": [{ "variant": 1, "locked": true }]
                  }
                }
              ]
            }
            """;
        File.WriteAllText(file, level);
        // Two variants that may not repeat leave no choice: after 1 comes 0, then 1, then 0. That
        // is why random picks can be compared as text here. An entry for variant 0 is written as
        // {}, without its default values.
        string baked = level.Replace("true }]", "true }, {}, { \"variant\": 1 }, {}]", StringComparison.Ordinal);
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
            Assert.Equal(baked, File.ReadAllText(file));
        }

        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void PiecesShareTheirMaterials()
    {
        (Material stone, Material paint) = (new Material(), new Material());
        Mesh plain = Shapes.Box(Vector3.One), painted = Shapes.Box(Vector3.One);
        painted.Colours.AddRange(Enumerable.Repeat(new Vector4(0.5f), 24));
        // Moves one face, 6 indices, into a second submesh. Triangles is the first submesh and
        // keeps the other 30.
        painted.SubMeshes.Add(painted.Triangles[..6]);
        painted.Triangles.RemoveRange(0, 6);
        SplineMeshChain chain = Lay(chain =>
        {
            chain.materials = [stone];
            chain.variants[1].overrideMaterials = [paint, stone];
        }, Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 4f)), plain, painted);
        Mesh mesh = chain.GeneratedMesh!;
        MeshRenderer shown = chain.Object.FindChild("ChainMesh")!.Get<MeshRenderer>()!;
        Assert.Equal(new HashSet<Material?> { stone, paint }, [.. shown.Materials]);
        // Four pieces of 1 m take turns. Stone gets the whole plain boxes, 2 × 36, and the small
        // submesh of the painted ones, 2 × 6, while paint gets the rest. The pieces bring six
        // submeshes, which are merged into one for each material.
        Assert.Equal((2, 2 * 36 + 2 * 6), (mesh.SubMeshes.Count, mesh.SubMeshes[shown.Materials.IndexOf(stone)].Count));
        // Boxes without colours are filled up with 1 once another piece has some.
        Assert.Equal([0.5f, 1f], mesh.Colours.Select(static colour => colour.X).Distinct().Order());
    }

    /// <summary>The ends of neighbours move together: only both ends of the whole pipe are open.</summary>
    [Fact]
    public void BumpsOpenNoGaps()
    {
        SplineContainer line = Draw(TangentMode.AutoSmooth, Vector3.Zero, new Vector3(2f, 1f, 4f));
        Mesh pipe = Shapes.Box(new Vector3(2f));
        // Leaves out the two end faces, so that the box becomes a pipe open at both ends.
        List<int> sides = [.. pipe.Triangles.Where(corner => pipe.Normals[corner].Z == 0f)];
        pipe.Triangles.Clear();
        pipe.Triangles.AddRange(sides);
        SplineMeshChain pipes = Lay(static chain =>
        {
            (chain.noise.enabled, chain.noise.displaceX, chain.noise.displaceZ, chain.noise.subdivision) = (true, true, true, 4);
        }, line, pipe);
        Assert.StartsWith("3 pieces", pipes.Status, StringComparison.Ordinal);
        Assert.Contains("9 rows", pipes.Status, StringComparison.Ordinal);
        // Each open end is a ring of 4 sides with 4 edges each. A joint whose two rims were moved
        // differently would add open edges of its own.
        Assert.Equal(2 * 16, CountOpenEdges(pipes.GeneratedMesh!));
        Assert.InRange(pipes.GeneratedMesh!.Bounds.Size.X, 3f, 5f);
    }

    [Fact]
    public void IsThereAsLongAsItIsOn()
    {
        MeshBuildQueue.BeginCollecting();
        SplineMeshChain chain = Lay(static chain => chain.colliderMode = SplineMeshChain.ColliderMode.Mesh,
            Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 10f)), Shapes.Box(Vector3.One));
        Assert.False(chain.IsBuilt);
        MeshBuildQueue.StopCollecting();
        Assert.Equal(0.5f, FindHeight(), 0.001f);

        (Mesh old, chain.variants[0].mesh) = (chain.GeneratedMesh!, Shapes.Box(new Vector3(1f, 3f, 1f)));
        // The tuple reads its right side first, so old is the mesh from before the change. The new
        // box is 3 high around the line, which puts its top at 1.5.
        chain.Rebuild();
        Assert.Equal((true, 1.5f), (old.IsDestroyed, MathF.Round(FindHeight(), 3)));
        (chain.IsEnabled, old) = (false, chain.GeneratedMesh!);
        // Rebuild must not bring back a chain that is switched off: its mesh is destroyed and the
        // ray finds no collider.
        chain.Rebuild();
        Assert.Equal((true, false, float.NaN), (old.IsDestroyed, chain.IsBuilt, FindHeight()));
        Assert.Contains("disabled", chain.Status, StringComparison.Ordinal);
        Assert.Empty(_game.Errors);

        // Aims at z = 5.2 to stay clear of the joint between two boxes at z = 5.
        float FindHeight() => _game.World.Physics.RayCast(new Vector3(0f, 50f, 5.2f), -Vector3.UnitY, 99f, out RayHit hit) ? hit.Point.Y : float.NaN;
    }

    /// <summary>
    /// The first string is a piece of the message expected, and the action does the damage.
    /// </summary>
    public static TheoryData<string, Action<SplineMeshChain>> Nonsense => new()
    {
        { "no spline", static chain => chain.Object.Get<SplineContainer>()!.Splines.Clear() },
        { "two knots", static chain => chain.Object.Get<SplineContainer>()!.Spline!.Clear() },
        { "at least one mesh", static chain => chain.variants[0].mesh = null },
        { "missing or unreadable", static chain => chain.variants.Insert(0, new Variant { excluded = true }) },
        { "no length", static chain => (chain.useSplineLength, chain.length) = (false, 0f) },
        { "length", static chain => (chain.useSplineLength, chain.length) = (false, float.PositiveInfinity) },
        { "bumpSize", static chain => (chain.noise.enabled, chain.noise.bumpSize) = (true, 0f) },
        { "2,000,000 limit", static chain => chain.variants[0].mesh = Shapes.Ball(0.005f, 64) },
    };

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void NonsenseIsNamedOnceAndHarmsNothing(string name, Action<SplineMeshChain> set)
    {
        SplineMeshChain chain = Lay(static _ => { }, Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 10f)), Shapes.Box(Vector3.One));
        // Must run before the case inserts its own excluded variant at index 0, which moves this
        // one to index 1. After both steps no variant is left to pick.
        if (name.StartsWith("missing", StringComparison.Ordinal)) chain.variants[0].excluded = true;
        set(chain);
        chain.Rebuild();
        Assert.Contains(name, Assert.Single(_game.Errors), StringComparison.Ordinal);
        // A case may end without a mesh, which passes as an empty list. Where there is one, no
        // corner may be NaN or infinite.
        Assert.All(chain.GeneratedMesh?.Vertices ?? [], static vertex => Assert.True(float.IsFinite(vertex.LengthSquared())));
    }

    /// <summary>Lays pieces that were modelled along z.</summary>
    private SplineMeshChain Lay(Action<SplineMeshChain> set, SplineContainer line, params Mesh[] pieces)
    {
        // Settings are applied before the chain joins the scene, since that may build it at once.
        // The check for errors below means that settings which log one have to be made after Lay,
        // followed by Rebuild.
        var chain = new SplineMeshChain { pieceAxis = Axis.Z, variants = [.. pieces.Select(static mesh => new Variant { mesh = mesh })] };
        set(chain);
        _game.Scene.Add(new SceneObject("chain") { Components = { new SplineContainer { Splines = line.Splines }, chain } });
        Assert.Empty(_game.Errors);
        return chain;
    }

    /// <summary>
    /// Checks the entries from this index on, each against the one before it too, so the entry just
    /// before the range is used for comparison only.
    /// </summary>
    private static void AssertAlternates(List<Piece> pieces, int from)
    {
        for (int i = from; i < pieces.Count; i++)
        {
            Assert.InRange(pieces[i].variant, 0, 1);
            if (i > 0) Assert.NotEqual(pieces[i - 1].variant, pieces[i].variant);
        }
    }
}
