/*
 * Checks that several meshes can be joined into one object and that this object can be cut into
 * square parts. Each test builds small flat triangles with Show, which adds them to a fresh
 * TestGame, then hands them to MeshUtils and reads back meshes, materials and logged errors.
 * Cutting needs an object with a mesh, so the first test joins and then cuts.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads;

namespace Korvalo.Game.Tests.Roads;

public sealed class MeshUtilsTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void PutsMeshesTogetherAndCutsThemIntoSquares()
    {
        Material[] materials = [new("road"), new("bank")];
        MeshRenderer road = Show(materials[0], new Vector3(0f, 5f, 0f), (0f, 0f), (9f, 0f), (10f, 0f));
        MeshRenderer bank = Show(materials[1], new Vector3(-0.2f, 0f, 0f), (0f, 0f), (0f, 25f));

        SceneObject whole = MeshUtils.CombineMeshes([road, null, bank])!;
        Mesh mesh = whole.Get<MeshRenderer>()!.Mesh!;
        Assert.Equal([9, 6], mesh.SubMeshes.Select(static triangles => triangles.Count));
        Assert.Equal(5f, mesh.Vertices[0].Y);
        Assert.Equal(materials, whole.Get<MeshRenderer>()!.Materials);

        SceneObject[] parts = MeshUtils.SplitMesh(whole, 10f)!;
        // Each triangle goes by its middle, rounded down: x 9 lies in square 0, x 10 in square 1,
        // x -0.2 in square -1, and z 25 in square 2. A part keeps an empty list for a material it
        // does not use, so that lists and materials still match by index.
        Assert.Equal(
            ["Combined Mesh_chunk_0_0: 6 0", "Combined Mesh_chunk_1_0: 3 0", "Combined Mesh_chunk_-1_0: 0 3", "Combined Mesh_chunk_-1_2: 0 3"],
            parts.Select(static part => $"{part.Name}: {string.Join(' ', part.Get<MeshRenderer>()!.Mesh!.SubMeshes.Select(static list => list.Count))}"));
        Assert.All(parts, part => Assert.Equal(materials, part.Get<MeshRenderer>()!.Materials));
        Assert.All(parts, static part => Assert.All(part.Get<MeshRenderer>()!.Mesh!.Normals, static normal => Assert.Equal(Vector3.UnitY, normal)));
        Assert.False(whole.Get<MeshRenderer>()!.IsEnabled);
    }

    [Fact]
    public void LeavesAloneWhatItCannotCut()
    {
        MeshRenderer road = Show(new Material(), Vector3.Zero, (0f, 0f));
        Assert.Null(MeshUtils.CombineMeshes([]));
        Assert.Null(MeshUtils.SplitMesh(road.Object, 0f));
        Assert.Null(MeshUtils.SplitMesh(new SceneObject(), 10f));
        Assert.True(road.IsEnabled);
        Assert.Equal(2, _game.Errors.Count());
    }

    /// <summary>A triangle around each of the places.</summary>
    private MeshRenderer Show(Material material, Vector3 position, params (float X, float Z)[] middles)
    {
        var mesh = new Mesh();
        foreach ((float x, float z) in middles)
        {
            // Corners in this order face up, and their mean is the given place, so the squares can
            // be foretold from the middles.
            foreach (Vector3 corner in (ReadOnlySpan<Vector3>)[new(-1f, 0f, -1f), new(0f, 0f, 2f), new(1f, 0f, -1f)])
            {
                mesh.Triangles.Add(mesh.Vertices.Count);
                mesh.Vertices.Add(corner + new Vector3(x, 0f, z));
            }
        }

        MeshRenderer renderer = _game.Add(new MeshRenderer { Mesh = mesh, Material = material });
        renderer.Transform.Position = position;
        return renderer;
    }
}
