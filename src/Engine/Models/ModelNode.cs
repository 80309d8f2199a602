using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Models;

/// <summary>A part of a model with its place within the part above, which is also the point that it turns about.</summary>
public sealed class ModelNode(string name)
{
    private readonly List<ModelNode> _children = [];

    public string Name { get; internal set; } = name;

    public Vector3 Position { get; internal set; }

    public Quaternion Rotation { get; internal set; } = Quaternion.Identity;

    public Vector3 Scale { get; internal set; } = Vector3.One;

    public Mesh? Mesh { get; internal set; }

    /// <summary>The nodes that bend its mesh, in the order that the mesh counts them. None for stiff ones.</summary>
    public IReadOnlyList<ModelNode> Bones { get; internal set; } = [];

    public ModelNode? Parent { get; private set; }

    public IReadOnlyList<ModelNode> Children => _children;

    /// <summary>The names from below the model's root down to this node, which find its object, too.</summary>
    public string Path => Parent is null ? "" : Parent.Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Itself and all below it, each before its children.</summary>
    public IEnumerable<ModelNode> All => _children.SelectMany(static child => child.All).Prepend(this);

    /// <summary>The first node of a name, here or below.</summary>
    public ModelNode? Find(string name) => All.FirstOrDefault(node => node.Name == name);

    public override string ToString() => Name;

    internal void Add(ModelNode child)
    {
        child.Parent = this;
        _children.Add(child);
    }
}
