using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Puts the finished run into the level, in place of its source.</summary>
public sealed partial class MeshExtender
{
    private void Show(BuiltRun result, int number)
    {
        if (number != _buildCount) return;
        foreach (string error in result.Notes.Errors) D.LogError(error, this);
        foreach (string warning in result.Notes.Warnings) D.LogWarning(warning, this);
        if (showDiagnostics) D.Log(result.Notes.ToString(), this);
        if (result.Shown is not { } mesh) return;

        FindSource(out MeshRenderer? source);
        List<Material?> materials = sourceMaterials.Count > 0 ? sourceMaterials : source?.Materials ?? [new Material()];
        SceneObject child = _built.Show(mesh, materials, result.Solids, colliderSettings.mode == ColliderMode.ConvexHull);
        HideSourceRenderer(source);
        foreach (Bounds box in result.Boxes)
        {
            child.Components.Add(new BoxCollider { Centre = box.Centre, Size = BoxClusterBuilder.ColliderSize(box), IsGenerated = true });
        }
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

    /// <summary>Others may repeat the same source: the last of them shows it again.</summary>
    private void RestoreSourceRenderer()
    {
        MeshRenderer? source = _hiddenSourceRenderer;
        _hiddenSourceRenderer = null;
        if (!source.IsAlive()) return;
        for (SceneObject? thing = source.Object; thing is not null; thing = thing.Parent)
        {
            foreach (Component part in thing.Components)
            {
                if (part is not MeshExtender { GeneratedMesh: not null } other || other == this) continue;
                other.FindSource(out MeshRenderer? others);
                if (others != source) continue;
                other._hiddenSourceRenderer = source;
                return;
            }
        }

        source.IsEnabled = true;
    }

    /// <summary>Takes away what is seen and what is solid, and shows the source again.</summary>
    private void ClearResult()
    {
        RestoreSourceRenderer();
        _built.Clear();
    }
}
