/*
 * Checks how model files become meshes, bones and scene objects, and what can be done with them
 * afterwards. Several tests load shipped models through the assets of the world and instantiate
 * them in the scene that the constructor makes. Two others write files into a temporary folder and
 * read them through an asset store of their own, which lets them control the bytes or the scene
 * file. Expected places follow the engine's axes: x to the right, y up and z forwards.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Models;

public sealed class ModelTests
{
    private readonly World _world = new(isStepped: true);
    private readonly Scene _scene;

    public ModelTests() => _scene = _world.Scenes.Create("models");

    [Fact]
    public void ABikeStandsInTheGamesSpaceWithItsPartsOnTheirPivots()
    {
        SceneObject bike = _world.Assets.Load<Model>("models/bike_ember.glb").Instantiate(_scene);
        Transform front = bike.FindChild("wheel_front")!.Transform;
        Assert.True(Vector3.Distance(new Vector3(0f, 0.33f, 0.675f), front.Position) < 1e-3f, $"{front.Position}");

        Mesh body = bike.FindChild("body")!.Get<MeshRenderer>()!.Mesh!;
        // If the importer mirrored the places without turning the triangles round, nearly all of
        // them would face inwards and the share would drop towards 0.
        Assert.InRange(MeasureOutwardShare(body), 0.97f, 1f);
        Assert.True(body.Bounds.Min.Z < -0.8f, "The tail points backwards.");
        Assert.Single(body.SubMeshes);
    }

    [Fact]
    public void ARidersRightHandIsOnTheRightAndItsMeshRestsOnItsBones()
    {
        SceneObject rider = _world.Assets.Load<Model>("models/rider_man.glb").Instantiate(_scene);
        SkinnedMeshRenderer skin = rider.GetInChildren<SkinnedMeshRenderer>()!;
        Assert.True(skin.Bones.Find(bone => bone!.Object.Name == "R.Hand")!.Position.X > 0.2f);

        for (int i = 0; i < skin.Bones.Count; i++)
        {
            // The left matrix applies first: the bind pose takes a point into the space of the
            // bone, and the bone takes it back to the world. At rest the two cancel out. The point
            // (1, 1, 1) is used because the origin would not show a wrong rotation or scale.
            Vector3 place = Vector3.Transform(Vector3.One, skin.Mesh!.BindPoses[i] * skin.Bones[i]!.LocalToWorld);
            Assert.True(Vector3.Distance(Vector3.One, place) < 1e-3f, $"{skin.Bones[i]!.Object} moves a rider at rest to {place}.");
        }

        Bounds atRest = skin.Mesh!.Bounds;
        Assert.True(skin.WorldBounds.Grow(0.01f).Contains(atRest.Min) && skin.WorldBounds.Grow(0.01f).Contains(atRest.Max));
    }

    [Fact]
    public void ClothesTakeTheFormOfAnotherBody()
    {
        Mesh shirt = _world.Assets.Load<Mesh>("models/rider_man.glb#torso");
        MeshForm woman = Assert.Single(shirt.Forms);
        Assert.Equal("woman", woman.Name);
        // A form stores one offset per corner, which is added to the corner's place.
        Vector3[] moved = [.. shirt.Vertices.Zip(woman.Moves, static (corner, move) => corner + move)];
        Assert.InRange(Bounds.Of(moved).Size.X, shirt.Bounds.Size.X * 0.9f, shirt.Bounds.Size.X * 0.99f);
    }

    [Theory]
    [InlineData("models/bike_ember.glb")]
    [InlineData("models/pine.glb")]
    public void ObjectsMadeFromModelsTakeTheirSimplerMeshesAlong(string model)
    {
        SceneObject thing = _world.Assets.Load<Template>(model).Instantiate(_scene);
        // The simpler mesh may have at most half the triangles. Both lists hold three entries per
        // triangle, so their lengths compare directly.
        Assert.All(thing.GetAllInChildren<MeshRenderer>(), static part =>
            Assert.InRange(part.Mesh!.Far!.Triangles.Count, 1, part.Mesh.Triangles.Count / 2));
    }

    /// <summary>The same triangle as other programs write it, and in whole numbers on a node of their own.</summary>
    [Theory]
    [InlineData(5126, 12, "", """{ "name": "flag", "translation": [0, 5, 0], "mesh": 0 }""")]
    [InlineData(5123, 8, ", \"byteStride\": 8", """{ "name": "flag", "translation": [0, 5, 0], "children": [1] }, { "mesh": 0, "scale": [0.5, 0.5, 0.5], "translation": [-1, 0, 0] }""")]
    public void CornersAreReadFromFloatsAndFromWholeNumbers(int kind, int size, string stride, string nodes)
    {
        Vector3[] places = [new(-1f, 0f, 0f), new(1f, 0f, 0f), new(0f, 1.5f, 0f)];
        using var numbers = new MemoryStream();
        using var writer = new BinaryWriter(numbers);
        foreach (Vector3 place in places)
        {
            // Whole numbers cannot hold -1 or 1.5, so they are stored shifted and doubled: x -1
            // becomes 0, x 1 becomes 4 and y 1.5 becomes 3. The child node undoes that with its
            // scale of 0.5 and its move by -1. The fourth number only fills the corner up to the
            // stride of 8 bytes.
            if (kind == 5126) (new float[] { place.X, place.Y, place.Z }).ToList().ForEach(writer.Write);
            else (new[] { (place.X + 1f) * 2f, place.Y * 2f, place.Z, 0f }).ToList().ForEach(number => writer.Write((ushort)number));
        }

        // Three corners make the triangle; the fourth entry pads the data to a multiple of four
        // bytes and is not covered by the count of 3 below.
        foreach (ushort corner in new ushort[] { 0, 1, 2, 0 }) writer.Write(corner);
        // Values go into the double braces, so that single ones can stand for themselves in the
        // JSON. The indices start after three corners, at byte 36 or 24. Normals simply reuse the
        // places, as they are not checked.
        string description = $$"""
            {
              "scenes": [{ "nodes": [0] }], "nodes": [{{nodes}}],
              "meshes": [{ "primitives": [{ "attributes": { "POSITION": 0, "NORMAL": 0 }, "indices": 1 }] }],
              "accessors": [{ "bufferView": 0, "componentType": {{kind}}, "count": 3 }, { "bufferView": 1, "componentType": 5123, "count": 3 }],
              "bufferViews": [{ "buffer": 0{{stride}} }, { "buffer": 0, "byteOffset": {{size * 3}} }]
            }
            """;
        using var folder = new TemporaryFolder();
        // The block closes the file before the store opens it.
        using (var file = new BinaryWriter(File.Create(Path.Combine(folder.Path, "flag.glb"))))
        {
            file.Write("glTF"u8);
            // After the version comes the length of the whole file, given as 0 here, so the reader
            // has to manage without it. The text is plain ASCII, so its length in characters is
            // also its length in bytes.
            foreach (int number in new[] { 2, 0, description.Length, 0x4E4F534A }) file.Write(number);
            file.Write(System.Text.Encoding.ASCII.GetBytes(description));
            file.Write(numbers.Length); // eight bytes, the last four of which nobody reads
            file.Write(numbers.ToArray());
        }

        ModelNode flag = new AssetStore(folder.Path, ContentTypes.OfProgram).Load<Model>("flag.glb").Root.Children[0];
        // In the second case the nameless child is folded into its parent, with its scale and move
        // worked into the corners of the mesh.
        Assert.Empty(flag.Children);
        Assert.Equal(new Vector3(0f, 5f, 0f), flag.Position);
        Assert.Equal(places.Select(static place => place with { X = -place.X }), flag.Mesh!.Vertices);
        // Mirroring x turns a triangle inside out, so two of its corners are swapped to make it
        // face outwards again.
        Assert.Equal([0, 2, 1], flag.Mesh.Triangles);
    }

    [Fact]
    public void SceneFilesBuildOnModelsAndTakePartsOfThem()
    {
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(Path.Combine(folder.Path, "models"));
        File.Copy(ContentFolder.Find("models/bike_ember.glb"), Path.Combine(folder.Path, "models/bike.glb"));
        // A change names a part of the model: an object adds to that part, and null removes it.
        folder.Write("templates/bike.json", """
            {
              "template": "models/bike.glb", "name": "Mine",
              "changes": { "wheel_front": { "SphereCollider": { "radius": 0.33 } }, "swing_arm": null },
              "children": [{ "name": "spare", "MeshRenderer": { "mesh": "models/bike.glb#wheel_rear" } }]
            }
            """);
        var assets = new AssetStore(folder.Path, ContentTypes.OfProgram);
        SceneObject bike = assets.Load<Template>("templates/bike.json").Instantiate(_scene);

        Assert.Equal("Mine", bike.Name);
        Assert.Null(bike.FindChild("swing_arm"));
        Assert.NotNull(bike.FindChild("wheel_front")!.Get<Korvalo.Engine.Physics.SphereCollider>());
        // A mesh named by its part is the very same object as the one in the instantiated model,
        // not a second copy.
        Assert.Same(bike.FindChild("wheel_rear")!.Get<MeshRenderer>()!.Mesh, bike.FindChild("spare")!.Get<MeshRenderer>()!.Mesh);

        // The listener only hears what is logged from now on, so it has to exist before the load.
        // The single entry must mention wheel_rear, a part that the model does have.
        using var log = new LogListener("bike.glb#tail");
        assets.Load<Mesh>("models/bike.glb#tail");
        Assert.Contains("wheel_rear", Assert.Single(log.Entries).ToString());
    }

    [Fact]
    public void PaintKeepsTheShadeOfCornersAndCanBeChangedAgain()
    {
        SceneObject bike = _world.Assets.Load<Model>("models/bike_ember.glb").Instantiate(_scene);
        MeshRenderer body = bike.FindChild("body")!.Get<MeshRenderer>()!;
        Mesh original = body.Mesh!;
        MeshSurface paint = original.Surfaces.Find(surface => surface.Name == "paint");
        // The colour of a corner is the paint's colour times a shade, so dividing one by the other
        // gives the shade back.
        float shade = original.Colours[paint.FirstCorner].X / paint.Colour.X;

        var blue = new ColourScheme { Colours = { ["paint"] = Colour.FromHex("#0000FF") } };
        blue.Paint(bike);
        Assert.Equal(new Vector4(0f, 0f, shade, 1f), body.Mesh!.Colours[paint.FirstCorner]);
        Assert.NotNull(body.Mesh.Far);
        Mesh first = body.Mesh;

        new ColourScheme { Colours = { ["paint"] = Colour.White } }.Paint(bike);
        // Blue left nothing in the red and green channels, so these values can only come out right
        // if the shade is taken from the original mesh and not from the blue one.
        Assert.Equal(new Vector4(shade, shade, shade, 1f), body.Mesh.Colours[paint.FirstCorner]);
        blue.Paint(bike);
        // Painting in the same colours again gives back the mesh made the first time.
        Assert.Same(first, body.Mesh);
    }

    /// <summary>The share of triangles whose outward side agrees with the light that their corners take.</summary>
    private static float MeasureOutwardShare(Mesh mesh)
    {
        int good = 0;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            (int a, int b, int c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            Vector3 outward = Vector3.Cross(mesh.Vertices[b] - mesh.Vertices[a], mesh.Vertices[c] - mesh.Vertices[a]);
            // A triangle without area gives 0 and counts as good.
            if (Vector3.Dot(outward, mesh.Normals[a] + mesh.Normals[b] + mesh.Normals[c]) >= 0f) good++;
        }

        // Three entries make a triangle: 98 good ones out of 300 entries give 294 / 300 = 0.98. An
        // empty mesh gives NaN.
        return good * 3f / mesh.Triangles.Count;
    }
}
