using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

/// <summary>The object below a builder's own that shows what it has built, and lets bodies touch it. Its meshes go when new ones come.</summary>
internal sealed class BuiltChild(Component owner, string name)
{
    /// <summary>What is solid, unless that is what is seen.</summary>
    private readonly List<Mesh> _solids = [];

    /// <summary>Others on the same object, such as the rails on both sides of one way, have their own by the same name.</summary>
    private SceneObject? _child;

    public Mesh? Mesh { get; private set; }

    /// <param name="solids">Already prepared. Bodies touch them soon.</param>
    public SceneObject Show(Mesh mesh, IEnumerable<Material?> materials, List<Mesh> solids, bool isConvex = false)
    {
        Clear();
        if (_child.OrNull() is not { } child) owner.Object.Children.Add(_child = child = new SceneObject(name) { IsGenerated = true });
        (child.Layer, child.Tag, child.IsStatic) = (owner.Object.Layer, owner.Object.Tag, owner.Object.IsStatic);
        MeshRenderer holder = child.GetOrAdd<MeshRenderer>();
        Mesh = holder.Mesh = mesh;
        holder.Materials = [.. materials];
        _solids.AddRange(solids.Where(solid => solid != mesh));

        // Large ones join part by part, so that loading goes on between them.
        foreach (Mesh solid in solids) MeshBuildQueue.Enqueue(new BuildStep<Mesh>(owner, () => solid, part => Join(child, part, isConvex)));
        return child;
    }

    /// <summary>Takes away what is seen and what is solid.</summary>
    public void Clear()
    {
        if (_child.OrNull() is { } child)
        {
            for (int i = child.Components.Count - 1; i >= 0; i--)
            {
                if (child.Components[i] is Collider collider) collider.DestroyNow();
            }

            if (child.Get<MeshRenderer>() is { } holder) holder.Mesh = null;
        }

        Mesh?.Destroy();
        foreach (Mesh solid in _solids) solid.Destroy();
        _solids.Clear();
        Mesh = null;
    }

    private static void Join(SceneObject child, Mesh solid, bool isConvex)
    {
        // Something newer has come meanwhile.
        if (solid.IsDestroyed) return;
        var collider = new MeshCollider { Mesh = solid, IsConvex = isConvex, IsGenerated = true };
        child.Components.Add(collider);

        // Measuring it takes it into the simulation now.
        _ = collider.WorldBounds;
    }
}
