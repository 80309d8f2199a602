using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>The copies themselves.</summary>
public sealed partial class PrefabScatter
{
    /// <summary>
    /// Makes one beside this object, whose own size doesn't count. It draws whatever it wants to by a seed of its own, so that it can be made again alone.
    /// </summary>
    private (SceneObject Copy, int Seed) Spawn(int template)
    {
        int seed = DrawSeed();
        float size = Numbers.AreClose(randomizedScale.X, 1f) && Numbers.AreClose(randomizedScale.Y, 1f)
            ? 1f
            : RandomSource.Shared.Between(randomizedScale.X, randomizedScale.Y);
        SceneObject copy = ScatterTheseList[template].Create();
        copy.Transform.LocalScale *= size;
        Awaken(copy, Object.Parent, seed);
        return (copy, seed);
    }

    private void Awaken(SceneObject copy, SceneObject? parent, int seed)
    {
        copy.IsGenerated = true;
        colours?.Paint(copy);
        RandomSource random = RandomSource.Shared;
        ulong state = random.State;
        random.Seed(seed);
        try
        {
            copy.Get<IScatterable>()?.OnScatter();
            if (parent is null) Object.Scene!.Add(copy);
            else copy.Parent = parent;

            // How it is to stand depends on its shape.
            foreach (IDeferredMeshBuilder part in copy.GetAllInChildren<IDeferredMeshBuilder>()) MeshBuildQueue.BuildNow(part);
        }
        finally
        {
            random.State = state;
        }

        _hasLoose |= ISteady.IsLoose(copy);
    }

    /// <summary>Takes a copy in that has found its place, unless it has come too close to the route.</summary>
    private bool Keep(SceneObject copy, int template, int seed, LevelPath? route)
    {
        copy.Transform.LocalPosition += positionOffset;
        if (IsTooCloseToLevelPath(route, copy.Transform.Position))
        {
            copy.DestroyNow();
            return false;
        }

        copy.MoveTo(Object, keepWorldPose: true);
        _scattered.Add(copy);
        if (!World.IsPlaying && !scatterAtStart)
        {
            placements.Add(new Placement
            {
                Template = template,
                Seed = seed,
                Position = copy.Transform.LocalPosition,
                Rotation = copy.Transform.LocalEulerAngles,
                Scale = copy.Transform.LocalScale,
            });
        }

        return true;
    }

    /// <summary>Makes those again that the level keeps.</summary>
    private IEnumerator<bool> PutBack()
    {
        foreach (Placement placement in placements)
        {
            if (placement.Template < 0 || placement.Template >= ScatterTheseList.Count) continue;
            SceneObject copy = ScatterTheseList[placement.Template].Create();
            copy.Transform.SetLocalPose(placement.Position, Rotations.FromEuler(placement.Rotation));
            copy.Transform.LocalScale = placement.Scale;
            Awaken(copy, Object, placement.Seed);
            _scattered.Add(copy);
            yield return true;
        }
    }

    private void DestroyScattered()
    {
        foreach (SceneObject copy in _scattered) copy.DestroyNow();
        _scattered.Clear();
        _hasLoose = false;
    }
}
