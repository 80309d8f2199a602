using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Korvalo.Engine.Models;

/// <summary>Reads the nodes of a .glb file into the game's space.</summary>
internal sealed class ModelReader(AssetFile file)
{
    private readonly Dictionary<Node, ModelNode> _nodes = [];

    public Model Read()
    {
        using var stream = new MemoryStream(file.ReadBytes());
        ModelRoot source = ModelRoot.ReadGLB(stream, new ReadSettings { Validation = ValidationMode.Skip });
        ModelNode root = ReadRoot(source.DefaultScene);
        foreach ((Node from, ModelNode node) in _nodes)
        {
            if (from.Mesh is null) continue;
            node.Mesh = new MeshReader(from.Mesh, from.Skin).Read(node.Name);
            if (from.Skin is not null) node.Bones = [.. from.Skin.Joints.Select(bone => _nodes[bone])];
        }

        AnimationClip[] clips = [.. source.LogicalAnimations.Select(clip => ClipReader.Read(clip, _nodes))];
        return new Model(file.Store, file.Path, root, clips);
    }

    /// <summary>A part that stands alone at the origin is the model itself.</summary>
    private ModelNode ReadRoot(SharpGLTF.Schema2.Scene scene)
    {
        Node[] tops = [.. scene.VisualChildren];
        if (tops.Length == 1 && tops[0].LocalMatrix.IsIdentity) return Read(tops[0], file.Name);

        var root = new ModelNode(file.Name);
        foreach (Node top in tops) root.Add(Read(top, top.Name));
        return root;
    }

    private ModelNode Read(Node source, string name)
    {
        var place = source.LocalTransform.GetDecomposed();
        var node = new ModelNode(name)
        {
            Position = place.Translation.Mirrored(),
            Rotation = place.Rotation.Mirrored(),
            Scale = Tidy(place.Scale),
        };
        _nodes.Add(source, node);

        // Bones stand before the meshes that they bend, so that whoever counts children finds them first.
        foreach (Node child in source.VisualChildren.OrderBy(static child => child.Skin is null ? 0 : 1)) node.Add(Read(child, child.Name));
        return node;
    }

    /// <summary>Sizes come with small errors, which would make every bone below them slant.</summary>
    private static Vector3 Tidy(Vector3 scale) => Vector3.Distance(scale, Vector3.One) < 1e-4f ? Vector3.One : scale;
}
