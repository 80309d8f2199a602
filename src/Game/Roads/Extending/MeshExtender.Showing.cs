using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Puts the finished run into the level, in place of its source.</summary>
public sealed partial class MeshExtender
{
    private void Show(RunResult result, int number)
    {
        if (number != _buildCount) return;
        foreach (string error in result.Notes.Errors) D.LogError(error, this);
        foreach (string warning in result.Notes.Warnings) D.LogWarning(warning, this);
        if (showDiagnostics) D.Log(result.Notes.ToString(), this);
        if (result.Shown is not { } mesh) return;

        MeshRenderer holder = EnsureGeneratedChild();
        DestroyLiveMeshes(holder.Object);
        _generatedMesh = holder.Mesh = mesh;
        _generatedColliderMeshes.AddRange(result.Solids.Where(solid => solid != mesh));
        FindSource(out MeshRenderer? source);
        holder.Materials = sourceMaterials.Count > 0 ? [.. sourceMaterials] : source is not null ? [.. source.Materials] : [new Material()];
        HideSourceRenderer(source);
        foreach (Bounds box in result.Boxes)
        {
            holder.Object.Components.Add(new BoxCollider { Centre = box.Centre, Size = BoxClusterBuilder.ColliderSize(box), IsGenerated = true });
        }

        // Large runs join part by part, so that loading goes on between them.
        foreach (Mesh solid in result.Solids)
        {
            MeshBuildQueue.Enqueue(new BuildStep<Mesh>(this, () => solid, part => Join(holder.Object, part, number)));
        }
    }

    private void Join(SceneObject child, Mesh solid, int number)
    {
        if (number != _buildCount) return;
        var collider = new MeshCollider { Mesh = solid, IsConvex = colliderSettings.mode == ColliderMode.ConvexHull, IsGenerated = true };
        child.Components.Add(collider);

        // Measuring it takes it into the simulation now.
        _ = collider.WorldBounds;
    }

    private MeshRenderer EnsureGeneratedChild()
    {
        SceneObject? child = Object.FindChild(GENERATED_CHILD_NAME);
        if (child is null) Object.Children.Add(child = new SceneObject(GENERATED_CHILD_NAME) { IsGenerated = true });
        (child.Layer, child.Tag, child.IsStatic) = (Object.Layer, Object.Tag, Object.IsStatic);
        return child.GetOrAdd<MeshRenderer>();
    }

    /// <summary>The first copy stands just where the source does.</summary>
    private void HideSourceRenderer(MeshRenderer? source)
    {
        if (source == _hiddenSourceRenderer) return;
        RestoreSourceRenderer();
        if (source is not { IsEnabled: true }) return;
        source.IsEnabled = false;
        _hiddenSourceRenderer = source;
    }

    private void RestoreSourceRenderer()
    {
        if (_hiddenSourceRenderer.IsAlive()) _hiddenSourceRenderer.IsEnabled = true;
        _hiddenSourceRenderer = null;
    }

    /// <summary>Takes away what is seen and what is solid, and shows the source again.</summary>
    private void ClearResult()
    {
        RestoreSourceRenderer();
        if (Object.FindChild(GENERATED_CHILD_NAME) is { } child) DestroyLiveMeshes(child);
    }

    private void DestroyLiveMeshes(SceneObject child)
    {
        for (int i = child.Components.Count - 1; i >= 0; i--)
        {
            if (child.Components[i] is Collider collider) collider.DestroyNow();
        }

        if (child.Get<MeshRenderer>() is { } holder) holder.Mesh = null;
        _generatedMesh?.Destroy();
        foreach (Mesh solid in _generatedColliderMeshes) solid.Destroy();
        _generatedColliderMeshes.Clear();
        _generatedMesh = null;
    }
}
