using System.Numerics;
using System.Text.Json;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Models;

/// <summary>Reads the nodes of a .glb file into the game's space.</summary>
internal sealed class ModelReader(AssetFile file)
{
    private readonly GlbFile _source = new(file.ReadBytes());
    private readonly Dictionary<int, ModelNode> _nodes = [];

    public Model Read()
    {
        ModelNode root = ReadRoot();
        foreach ((int number, ModelNode node) in _nodes) node.Mesh = ReadMesh(_source.List("nodes")[number], node);

        AnimationClip[] clips = [.. _source.List("animations").Select(clip => new ClipReader(_source, clip, _nodes).Read())];
        return new Model(file.Store, file.Path, root, clips);
    }

    private Mesh? ReadMesh(JsonElement from, ModelNode node)
    {
        if (from.FindNumbers("children").FirstOrDefault(IsCarrier, -1) is >= 0 and var number)
        {
            JsonElement carrier = _source.List("nodes")[number];
            return new MeshReader(_source, GetMesh(carrier), null)
            {
                Step = carrier.FindVector("scale", Vector3.One).X,
                Start = carrier.FindVector("translation", Vector3.Zero),
            }.Read(node.Name);
        }

        if (from.FindNumber("mesh") is null) return null;
        JsonElement? skin = from.FindNumber("skin") is { } place ? _source.List("skins")[place] : null;
        if (skin is { } bones) node.Bones = [.. bones.FindNumbers("joints").Select(bone => _nodes[bone])];
        return new MeshReader(_source, GetMesh(from), skin).Read(node.Name);
    }

    private JsonElement GetMesh(JsonElement node) => _source.List("meshes")[node.GetProperty("mesh").GetInt32()];

    /// <summary>A part that stands alone at the origin is the model itself.</summary>
    private ModelNode ReadRoot()
    {
        ModelNode[] tops = [.. _source.List("scenes")[_source.Scene].FindNumbers("nodes").Select(Read)];
        if (tops.Length == 1 && tops[0] is { } only && only.Position == Vector3.Zero && only.Rotation.IsIdentity && only.Scale == Vector3.One)
        {
            only.Name = file.Name;
            return only;
        }

        var root = new ModelNode(file.Name);
        foreach (ModelNode top in tops) root.Add(top);
        return root;
    }

    private ModelNode Read(int number)
    {
        JsonElement source = _source.List("nodes")[number];
        Vector4 turn = source.FindVector("rotation", Vector4.UnitW);
        var node = new ModelNode(source.FindText("name"))
        {
            Position = source.FindVector("translation", Vector3.Zero).Mirrored(),
            Rotation = new Quaternion(turn.X, turn.Y, turn.Z, turn.W).Mirrored(),
            Scale = Tidy(source.FindVector("scale", Vector3.One)),
        };
        _nodes.Add(number, node);

        // Bones stand before the meshes that they bend, so that whoever counts children finds them first.
        foreach (int child in source.FindNumbers("children").Where(child => !IsCarrier(child)).OrderBy(IsBent)) node.Add(Read(child));
        return node;
    }

    /// <summary>Meshes whose places are whole numbers hang on a node without a name, which says how large a step is and where they begin.</summary>
    private bool IsCarrier(int node) => _source.List("nodes")[node] is var found && found.Find("name") is null && found.Find("mesh") is not null;

    private bool IsBent(int node) => _source.List("nodes")[node].FindNumber("skin") is not null;

    /// <summary>Sizes come with small errors, which would make every bone below them slant.</summary>
    private static Vector3 Tidy(Vector3 scale) => Vector3.Distance(scale, Vector3.One) < 1e-4f ? Vector3.One : scale;
}
