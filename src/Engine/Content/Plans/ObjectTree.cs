/*
 * Makes a group of scene objects from their nodes, as often as asked. The constructor numbers the
 * nodes and settles their components once, so that Make only has to create and fill. It does so in
 * two passes over an array indexed by node number: all objects with their components first, then
 * the members, because a member may name an object that comes later in the tree. MakeAgain
 * replaces some objects in such an array and mends the references of the others.
 */
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>Objects that are made together, as often as they are wanted.</summary>
internal sealed class ObjectTree
{
    private readonly List<ObjectNode> _nodes = [];
    private readonly IReadOnlyList<ObjectNode> _roots;

    public ObjectTree(AssetStore assets, IReadOnlyList<ObjectNode> roots)
    {
        _roots = roots;
        // All nodes need their numbers before the first component settles, since a settled
        // reference keeps the Index of its target, which is 0 until then.
        foreach (ObjectNode root in roots) Number(root);
        foreach (ObjectNode node in _nodes)
        {
            foreach (ComponentNode component in node.Components) component.Settle(assets, node);
        }
    }

    public IReadOnlyList<ObjectNode> Roots => _roots;

    /// <summary>Makes all objects with all components, then sets their members. Nothing wakes before it joins a scene.</summary>
    public SceneObject[] Make() => Make(out _);

    /// <inheritdoc cref="Make()"/>
    /// <param name="built">All of them, by the numbers of their nodes.</param>
    public SceneObject[] Make(out SceneObject[] built)
    {
        built = new SceneObject[_nodes.Count];
        var roots = new SceneObject[_roots.Count];
        for (int i = 0; i < roots.Length; i++) roots[i] = Make(_roots[i], built);
        foreach (ObjectNode node in _nodes) Fill(node, built);
        return roots;
    }

    /// <summary>Makes some objects once more, with all below them. They know those that are still there, and those know them.</summary>
    public void MakeAgain(IReadOnlyList<ObjectNode> nodes, SceneObject[] built)
    {
        // Make writes into the given array in place, so this copy is what IsNew compares with to
        // tell replaced objects.
        SceneObject[] before = [.. built];
        foreach (ObjectNode node in nodes) Make(node, built);
        // Filling waits until all are made, or an object could take up a neighbour that is about
        // to be replaced.
        foreach (ObjectNode node in nodes) FillAll(node, built);
        foreach (ObjectNode node in _nodes)
        {
            // New objects were filled in full above. Of those that stayed, only the ones whose
            // Known holds a replaced number need work.
            if (!IsNew(node.Index) && node.Known.Exists(IsNew)) Relink(node, IsNew, built);
        }

        bool IsNew(int place) => built[place] != before[place];
    }

    private static void Relink(ObjectNode node, Predicate<int> isNew, SceneObject[] built)
    {
        ComponentList components = built[node.Index].Components;
        // Components are matched to their nodes by position alone, so those made from the node
        // must still stand first and in the same order.
        for (int i = 0; i < node.Components.Count; i++) node.Components[i].Values.Relink(components[i], isNew, built);
    }

    private static void FillAll(ObjectNode node, SceneObject[] built)
    {
        Fill(node, built);
        foreach (ObjectNode child in node.Children) FillAll(child, built);
    }

    private static void Fill(ObjectNode node, SceneObject[] built)
    {
        ComponentList components = built[node.Index].Components;
        for (int i = 0; i < node.Components.Count; i++) node.Components[i].Values.Fill(components[i], built);
    }

    private static SceneObject Make(ObjectNode node, SceneObject[] built)
    {
        var made = new SceneObject(node.Name)
        {
            Tag = node.Tag,
            Layer = node.Layer,
            IsStatic = node.IsStatic,
            IsActiveItself = node.IsActive,
            Template = node.Template,
        };
        made.Transform.SetLocalPose(node.Position, node.Rotation);
        made.Transform.LocalScale = node.Scale;
        built[node.Index] = made;

        foreach (ComponentNode component in node.Components)
        {
            var part = (Component)component.Type.Create();
            part.Label = component.Label;
            made.Components.Add(part);
        }

        foreach (ObjectNode child in node.Children) made.Children.Add(Make(child, built));
        return made;
    }

    private void Number(ObjectNode node)
    {
        // A parent is numbered before its children, and each branch to its end: a root with
        // children A and B, where A has a child C, gives root 0, A 1, C 2, B 3.
        node.Index = _nodes.Count;
        _nodes.Add(node);
        foreach (ObjectNode child in node.Children) Number(child);
    }
}
