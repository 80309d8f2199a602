using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>Makes a copy of a template while it is enabled.</summary>
public sealed class InstantiateOnEnable : Component
{
    public Template? Prefab;

    /// <summary>Copies are used again instead of being made anew: for what comes and goes during the ride. They go along with this object.</summary>
    public bool UsePool;

    /// <summary>Shows the copy as far as it shows anything.</summary>
    public LevelOfDetailGroup? LodGroup;

    /// <summary>The coarsest of its levels that shows the copy, from 0 on.</summary>
    public int LastLodLevel;

    private List<Drawable> _lodRenderers = [];

    public SceneObject? Instance { get; private set; }

    /// <summary>Makes the copies that the loaded level will need, so that none is made during the ride.</summary>
    public static void PrewarmPools()
    {
        World world = GameWorld.Current;
        var waiting = world.Scenes.GetAll<InstantiateOnEnable>(includeInactive: true)
            .Where(static spawner => spawner is { UsePool: true, Prefab: not null, IsRunning: false })
            .CountBy(static spawner => spawner.Prefab!);
        foreach ((Template template, int count) in waiting) SpawnPool.Of(world).Prepare(template, count);
    }

    protected override void OnEnabled()
    {
        if (Prefab is null)
        {
            D.LogError($"InstantiateOnEnable: prefab is not set on {Object.Name}", this);
            return;
        }

        if (UsePool)
        {
            Instance = SpawnPool.Of(World).Take(Prefab);
            MatchLayer(Instance);
            PlaceAtSpawner();
            Instance.IsActiveItself = true;
        }
        else
        {
            Instance = Prefab.Instantiate(Object);
            Instance.IsGenerated = true;
            Instance.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            Instance.Transform.LocalScale = Vector3.One;
            MatchLayer(Instance);
        }

        AddToLodGroup(Instance);
    }

    protected override void OnDisabled()
    {
        if (Instance is null) return;
        RemoveFromLodGroup();
        if (UsePool) SpawnPool.Of(World).GiveBack(Prefab!, Instance);
        else Instance.Destroy();
        Instance = null;
    }

    protected override void OnLateFrame()
    {
        if (UsePool && Instance.IsAlive()) PlaceAtSpawner();
    }

    private void MatchLayer(SceneObject copy)
    {
        if (copy.Layer != Object.Layer) copy.SetLayerOfAll(Object.Layer);
    }

    private void PlaceAtSpawner()
    {
        Instance!.Transform.SetPose(Transform.Position, Transform.Rotation);
        Instance.Transform.LocalScale = Transform.Scale;
    }

    private void AddToLodGroup(SceneObject copy)
    {
        if (!LodGroup.IsAlive()) return;
        _lodRenderers = copy.GetAllInChildren<Drawable>(includeInactive: true);
        for (int i = 0; i < LodGroup.Levels.Count && i <= LastLodLevel; i++) LodGroup.Levels[i].Drawables.AddRange(_lodRenderers);
        LodGroup.RecalculateBounds();
    }

    private void RemoveFromLodGroup()
    {
        if (LodGroup.IsAlive())
        {
            foreach (DetailLevel level in LodGroup.Levels) level.Drawables.RemoveAll(_lodRenderers.Contains);
        }

        _lodRenderers = [];
    }
}
