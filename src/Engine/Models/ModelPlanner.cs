/*
 * Turns a tree of model nodes into a matching tree of object plans, from which Model makes its
 * Template. Plan calls itself for the children, so the plans keep the order of the nodes, and
 * calls PlanRenderer where a node has a mesh. All the plans share one place, and all the renderers
 * the one material.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Models;

/// <summary>Says of a model's nodes what a template file would say of objects, so that scenes can build on models.</summary>
internal sealed class ModelPlanner(string path, Material material)
{
    private readonly ContentPlace _place = new(path, 0);

    public ObjectPlan Plan(ModelNode node)
    {
        var plan = new ObjectPlan
        {
            Place = _place,
            Name = node.Name,
            Position = node.Position,
            Rotation = node.Rotation,
            Scale = node.Scale,
        };
        if (node.Mesh is not null) plan.Components.Add(PlanRenderer(node, node.Mesh));
        plan.Children.AddRange(node.Children.Select(Plan));
        return plan;
    }

    private ComponentPlan PlanRenderer(ModelNode node, Mesh mesh)
    {
        var type = StoredType.Of(node.Bones.Count > 0 ? typeof(SkinnedMeshRenderer) : typeof(MeshRenderer));
        var members = new List<(StoredMember, StoredValue)>
        {
            (type.Find("mesh")!, new ConstantValue(mesh)),
            (type.Find("materials")!, new ListValue(typeof(List<Material>), typeof(Material), [new ConstantValue(material)])),
        };
        if (node.Bones.Count > 0)
        {
            // ModelNode.Path leaves out the root, so a bone "hand" below "arm" becomes
            // "/arm/hand". The order must stay that of node.Bones, by which the mesh counts them.
            StoredValue[] bones = [.. node.Bones.Select(bone => new ReferenceValue($"/{bone.Path}", typeof(Transform), _place))];
            members.Add((type.Find("bones")!, new ListValue(typeof(List<Transform>), typeof(Transform), bones)));
        }

        return new ComponentPlan(type.Type.Name, new RecordValue(type, members), _place);
    }
}
