using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>How lands are built: piece by piece, each for good, since they ask for nothing again once they have begun.</summary>
internal static class LandBuilding
{
    /// <inheritdoc cref="BuildStep{T}"/>
    public static void BuildLater<T>(this Component land, Func<T> prepare, Action<T> finish) =>
        MeshBuildQueue.Enqueue(new BuildStep<T>(land, prepare, finish, isForGood: true));

    /// <param name="tag">Tells what can stand on it, though little is solid where nobody rides.</param>
    public static MeshRenderer Show(SceneObject land, Mesh mesh, Material material, string tag)
    {
        var renderer = new MeshRenderer { Mesh = mesh, Material = material };
        land.Children.Add(new SceneObject(mesh.Name) { IsGenerated = true, Tag = tag, Components = { renderer } });
        return renderer;
    }

    /// <summary>Makes a piece of land solid, for all who may touch that layer.</summary>
    public static void AddGround(SceneObject land, Mesh mesh, int layer) =>
        land.Children.Add(new SceneObject("ground") { IsGenerated = true, Tag = Tags.Terrain, Layer = layer, Components = { new MeshCollider { Mesh = mesh } } });
}
