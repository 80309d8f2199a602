/*
 * Turns the plans that were read from files into trees of nodes, from which objects are made. A
 * plan starts as an empty node or, if it names a template, as the node planned from that template;
 * Apply then lays the plan's own words over it, so the outer file wins. Templates within templates
 * and children both lead back to Plan. The chain of open templates is shared by all these calls,
 * and Template and SceneFile use a new planner for each tree.
 */
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Content.Plans;

/// <summary>Puts together what files and their templates say.</summary>
internal sealed class TreePlanner(AssetStore assets)
{
    private readonly List<string> _chain = [];

    /// <summary>A tree with many objects at the top, as scenes have.</summary>
    public ObjectTree Plan(IReadOnlyList<ObjectPlan> roots)
    {
        var top = new ObjectNode();
        foreach (ObjectPlan root in roots) top.Add(Plan(root, top));
        return new ObjectTree(assets, top.Children);
    }

    /// <summary>A tree below one object, as templates have.</summary>
    public ObjectTree Plan(string path, ObjectPlan root)
    {
        _chain.Add(path);
        return new ObjectTree(assets, [Plan(root, null)]);
    }

    private ObjectNode Plan(ObjectPlan plan, ObjectNode? top)
    {
        ObjectNode node = plan.Template is null ? new ObjectNode() : PlanTemplate(plan.Template, plan.Place);
        // The root of a template comes with no top and becomes its own. So "/" in a template's
        // file starts at the template's root, while the plan that uses it resolves "/" from its
        // own file's top.
        Apply(plan, node, top ?? node);
        return node;
    }

    private ObjectNode PlanTemplate(string path, ContentPlace place)
    {
        if (_chain.Contains(path))
        {
            Log.Error($"This template is built on itself: {string.Join(", ", _chain)}, {path}.", place);
            return new ObjectNode();
        }

        if (!assets.Has(path))
        {
            Log.Error($"There is no template \"{path}\".", place);
            return new ObjectNode();
        }

        Template template = assets.Load<Template>(path);
        // The path is in the chain only while its template is planned. So two siblings can use the
        // same one, but A within B within A is caught.
        _chain.Add(path);
        ObjectNode node = Plan(template.Plan, null);
        _chain.RemoveAt(_chain.Count - 1);
        // Set after the inner plan, so if B is built on A, the node ends up naming B.
        node.Template = template;
        return node;
    }

    private void Apply(ObjectPlan plan, ObjectNode node, ObjectNode top)
    {
        // Null means that the plan says nothing: a template's layer 3 stays 3, but a given 0
        // replaces it.
        node.Name = plan.Name ?? node.Name;
        node.Tag = plan.Tag ?? node.Tag;
        node.Layer = plan.Layer ?? node.Layer;
        node.IsActive = plan.IsActive ?? node.IsActive;
        node.IsStatic = plan.IsStatic ?? node.IsStatic;
        node.Position = plan.Position ?? node.Position;
        node.Rotation = plan.Rotation ?? node.Rotation;
        node.Scale = plan.Scale ?? node.Scale;

        foreach (ComponentPlan component in plan.Components) Apply(component, node, top);
        // Changes come before the plan's new children are added, so their paths meet only what the
        // template gave.
        foreach ((ObjectNode target, ObjectPlan? change) in FindChanged(node, plan))
        {
            if (change is not null) Apply(change, target, top);
            else target.Parent?.Children.Remove(target);
        }

        foreach (ObjectPlan child in plan.Children) node.Add(Plan(child, top));
    }

    private static void Apply(ComponentPlan plan, ObjectNode node, ObjectNode top)
    {
        int place = node.Components.FindIndex(component => component.Key == plan.Key);
        if (plan.Values is null)
        {
            if (place >= 0) node.Components.RemoveAt(place);
            else Log.Error($"\"{node.Name}\" has no {plan.Key} that could be removed.", plan.Place);
            return;
        }

        if (place < 0)
        {
            place = node.Components.Count;
            node.Components.Add(new ComponentNode(plan.Key, plan.Values.Type));
        }

        // Layers lie in order, the template's below the plan's. Each keeps its own top, since its
        // paths belong to the file that wrote them.
        node.Components[place].Layers.Add((plan.Values, top));
    }

    /// <summary>Finds all that are to change before any does, since a path can count children.</summary>
    private static List<(ObjectNode Target, ObjectPlan? Change)> FindChanged(ObjectNode node, ObjectPlan plan)
    {
        var found = new List<(ObjectNode, ObjectPlan?)>();
        foreach ((string path, ObjectPlan? change) in plan.Changes)
        {
            try
            {
                found.Add((node.Find(path, null), change));
            }
            catch (FormatException exception)
            {
                Log.Error($"{exception.Message} The change of \"{path}\" is left out.", change?.Place ?? plan.Place);
            }
        }

        return found;
    }
}
