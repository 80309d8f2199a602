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
        Vector3[] moved = [.. shirt.Vertices.Zip(woman.Moves, static (corner, move) => corner + move)];
        Assert.InRange(Bounds.Of(moved).Size.X, shirt.Bounds.Size.X * 0.9f, shirt.Bounds.Size.X * 0.99f);
    }

    [Theory]
    [InlineData("models/bike_ember.glb")]
    [InlineData("models/pine.glb")]
    public void ObjectsMadeFromModelsTakeTheirSimplerMeshesAlong(string model)
    {
        SceneObject thing = _world.Assets.Load<Template>(model).Instantiate(_scene);
        Assert.All(thing.GetAllInChildren<MeshRenderer>(), static part =>
            Assert.InRange(part.Mesh!.Far!.Triangles.Count, 1, part.Mesh.Triangles.Count / 2));
    }

    [Fact]
    public void SceneFilesBuildOnModelsAndTakePartsOfThem()
    {
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(Path.Combine(folder.Path, "models"));
        File.Copy(ContentFolder.Find("models/bike_ember.glb"), Path.Combine(folder.Path, "models/bike.glb"));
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
        Assert.Same(bike.FindChild("wheel_rear")!.Get<MeshRenderer>()!.Mesh, bike.FindChild("spare")!.Get<MeshRenderer>()!.Mesh);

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
        float shade = original.Colours[paint.FirstCorner].X / paint.Colour.X;

        var blue = new ColourScheme { Colours = { ["paint"] = Colour.FromHex("#0000FF") } };
        blue.Paint(bike);
        Assert.Equal(new Vector4(0f, 0f, shade, 1f), body.Mesh!.Colours[paint.FirstCorner]);
        Assert.NotNull(body.Mesh.Far);
        Mesh first = body.Mesh;

        new ColourScheme { Colours = { ["paint"] = Colour.White } }.Paint(bike);
        Assert.Equal(new Vector4(shade, shade, shade, 1f), body.Mesh.Colours[paint.FirstCorner]);
        blue.Paint(bike);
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
            if (Vector3.Dot(outward, mesh.Normals[a] + mesh.Normals[b] + mesh.Normals[c]) >= 0f) good++;
        }

        return good * 3f / mesh.Triangles.Count;
    }
}
