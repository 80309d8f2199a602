using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>The objects of a scene, and what they were made from: so they can be made once more.</summary>
internal sealed class SceneContent
{
    private readonly ObjectTree _tree;
    private readonly SceneObject[] _built;

    public SceneContent(ObjectTree tree)
    {
        _tree = tree;
        Roots = tree.Make(out _built);
    }

    /// <summary>At the top of the scene when it was loaded.</summary>
    public IReadOnlyList<SceneObject> Roots { get; }

    /// <inheritdoc cref="Scene.TryRenew"/>
    public void Renew(Scene scene, Predicate<SceneObject> stays)
    {
        var staying = new HashSet<SceneObject>();
        var lost = new List<ObjectNode>();
        foreach (ObjectNode root in _tree.Roots) Judge(root, null);
        ClearAway(scene.Roots);

        _tree.MakeAgain(lost, _built);

        // As when a scene is loaded, all are in their places before the first one wakes.
        foreach (ObjectNode node in lost) _built[node.Index].IsActiveItself = false;
        Place(_tree.Roots, null);
        foreach (ObjectNode node in lost) _built[node.Index].IsActiveItself = node.IsActive;

        void Judge(ObjectNode node, SceneObject? parent)
        {
            SceneObject thing = _built[node.Index];
            if (thing.IsDestroyed || !node.IsWhole(thing) || IsGoing(thing) || !stays(thing))
            {
                lost.Add(node);
                return;
            }

            // Somebody may have taken it along, or switched it off.
            staying.Add(thing);
            if (parent is null) scene.Add(thing);
            else thing.Parent = parent;
            thing.Transform.SetLocalPose(node.Position, node.Rotation);
            thing.Transform.LocalScale = node.Scale;
            thing.IsActiveItself = node.IsActive;
            foreach (ObjectNode child in node.Children) Judge(child, thing);
        }

        bool IsGoing(SceneObject thing) => scene.World.IsDoomed(thing) || thing.Components.Any(scene.World.IsDoomed);

        // What was made last goes first.
        void ClearAway(IReadOnlyList<SceneObject> things)
        {
            foreach (SceneObject thing in things.Reverse().ToArray())
            {
                if (!staying.Contains(thing)) thing.DestroyNow();
                else ClearAway([.. thing.Children.Where(static child => !child.IsGenerated)]);
            }
        }

        void Place(IReadOnlyList<ObjectNode> nodes, SceneObject? parent)
        {
            for (int i = 0; i < nodes.Count; i++)
            {
                SceneObject thing = _built[nodes[i].Index];
                if (parent is null) scene.Add(thing);
                else thing.Parent = parent;
                if (thing.SiblingIndex != i) thing.SiblingIndex = i;
                if (staying.Contains(thing)) Place(nodes[i].Children, thing);
            }
        }
    }
}
