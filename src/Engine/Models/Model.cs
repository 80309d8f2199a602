using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Models;

/// <summary>
/// A model file: a tree of nodes, some with meshes, and the clips that move them. Scenes and templates name the file
/// like any template of their own. Parts of it are assets, too: "models/bike.glb#fork" is a mesh, "models/rider.glb#sit" a clip.
/// </summary>
public sealed class Model
{
    internal Model(AssetStore assets, string path, ModelNode root, IReadOnlyList<AnimationClip> clips)
    {
        Assets = assets;
        Root = root;
        Clips = clips;
        Material = new Material { Name = root.Name };
        Template = new Template(assets, path, new ModelPlanner(path, Material).Plan(root));
    }

    /// <summary>Above all others; where a model is of one part, that part.</summary>
    public ModelNode Root { get; }

    public IReadOnlyList<AnimationClip> Clips { get; }

    /// <summary>Shared by all its meshes, whose corners hold the colours.</summary>
    public Material Material { get; }

    /// <summary>Makes an object for each node, with a renderer where there is a mesh.</summary>
    public Template Template { get; }

    internal AssetStore Assets { get; }

    /// <inheritdoc cref="Template.Instantiate(Scene, bool)"/>
    public SceneObject Instantiate(Scene scene, bool isActive = true) => Template.Instantiate(scene, isActive);

    /// <inheritdoc cref="Template.Instantiate(SceneObject, bool)"/>
    public SceneObject Instantiate(SceneObject parent, bool isActive = true) => Template.Instantiate(parent, isActive);

    public override string ToString() => Template.Path;
}
