using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content;

/// <summary>The objects of a scene, as a file of the content lists them.</summary>
internal sealed class SceneFile(AssetStore assets, IReadOnlyList<ObjectPlan> plans)
{
    private ObjectTree? _tree;

    public IEnumerable<AssetReference> Needs => plans.SelectMany(static plan => plan.GetNeeds());

    /// <summary>Makes all its objects.</summary>
    public SceneObject[] Make()
    {
        _tree ??= new TreePlanner(assets).Plan(plans);
        return _tree.Make();
    }
}
