using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Building;

/// <summary>What a builder has made below an object. Others may build there as well, and people put things there: all of that stays.</summary>
internal sealed class BuiltParts
{
    private readonly List<SceneObject> _parts = [];

    public IReadOnlyList<SceneObject> All => _parts;

    /// <summary>The builder adds those that it makes.</summary>
    public List<Mesh> Meshes { get; } = [];

    /// <summary>Takes away what there was, and remembers what is built in its place, also where that fails half way.</summary>
    public void Renew(SceneObject root, Action build)
    {
        Clear();
        SceneObject[] others = [.. root.Children];
        try
        {
            build();
        }
        finally
        {
            _parts.AddRange(root.Children.Except(others));
        }
    }

    /// <summary>Destroys all within this call.</summary>
    public void Clear()
    {
        foreach (SceneObject part in _parts) part.DestroyNow();
        _parts.Clear();
        DestroyMeshes();
    }

    /// <summary>Goes with its builder.</summary>
    public void Destroy()
    {
        foreach (SceneObject part in _parts) part.Destroy();
        DestroyMeshes();
    }

    private void DestroyMeshes()
    {
        foreach (Mesh mesh in Meshes) mesh.Destroy();
        Meshes.Clear();
    }
}
