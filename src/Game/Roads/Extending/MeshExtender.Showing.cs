using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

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
        _generatedColliderMesh = result.Solid == mesh ? null : result.Solid;
        FindSource(out MeshRenderer? source);
        holder.Materials = sourceMaterials.Count > 0 ? [.. sourceMaterials] : source is not null ? [.. source.Materials] : [new Material()];
        HideSourceRenderer(source);
        AddColliders(holder.Object, result);
    }

    private MeshRenderer EnsureGeneratedChild()
    {
        SceneObject? child = Object.FindChild(GENERATED_CHILD_NAME);
        if (child is null) Object.Children.Add(child = new SceneObject(GENERATED_CHILD_NAME) { IsGenerated = true });
        (child.Layer, child.Tag, child.IsStatic) = (Object.Layer, Object.Tag, Object.IsStatic);
        return child.GetOrAdd<MeshRenderer>();
    }

    private void AddColliders(SceneObject child, RunResult result)
    {
        foreach (Bounds box in result.Boxes)
        {
            child.Components.Add(new BoxCollider { Centre = box.Centre, Size = BoxClusterBuilder.ColliderSize(box), IsGenerated = true });
        }

        if (result.Solid is null) return;
        child.Components.Add(new MeshCollider { Mesh = result.Solid, IsConvex = colliderSettings.mode == ColliderMode.ConvexHull, IsGenerated = true });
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
        _generatedColliderMesh?.Destroy();
        (_generatedMesh, _generatedColliderMesh) = (null, null);
    }
}
