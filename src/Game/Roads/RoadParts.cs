using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads;

/// <summary>Puts what a road consists of into its level.</summary>
internal static class RoadParts
{
    /// <summary>
    /// While a level loads, another thread does the work, and the parts join one after the other, so that loading goes on between them. It ends early
    /// when somebody takes the parent away.
    /// </summary>
    /// <param name="build">Makes parts that are seen and solid, and stand where they belong in the level's own space.</param>
    /// <param name="parent">Takes them in.</param>
    /// <param name="meshes">The owner's list of meshes, which it destroys with the road.</param>
    public static void Build(Component owner, Func<SceneObject[]> build, SceneObject parent, List<Mesh> meshes, Action? finish = null)
    {
        RunOrDefer(owner, build, parts =>
        {
            foreach (SceneObject part in parts) RunOrDefer(owner, () => part, shown => Join(shown, parent, meshes));
            RunOrDefer(owner, () => parent, kept =>
            {
                if (!kept.IsDestroyed) finish?.Invoke();
            });
        });
    }

    private static void RunOrDefer<T>(Component owner, Func<T> prepare, Action<T> finish)
    {
        if (MeshBuildQueue.IsBuilding && GameWorld.IsPlaying) MeshBuildQueue.Enqueue(new BuildStep<T>(owner, prepare, finish));
        else finish(prepare());
    }

    private static void Join(SceneObject part, SceneObject parent, List<Mesh> meshes)
    {
        if (parent.IsDestroyed) return;

        // Challenges tilt whole levels, some of them after their roads have been planned.
        if (parent.GetInParents<LevelMetaData>()?.Transform is { } level)
            part.Transform.SetLocalPose(level.ToWorldPoint(part.Transform.LocalPosition), level.Rotation * part.Transform.LocalRotation);
        part.MoveTo(parent, keepWorldPose: true);
        meshes.Add(part.Get<MeshRenderer>()!.Mesh!);

        // Measuring it takes it into the simulation now. All parts at once would take too long.
        _ = part.Get<MeshCollider>()!.WorldBounds;
    }
}
