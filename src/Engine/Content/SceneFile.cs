using Korvalo.Engine.Content.Plans;

namespace Korvalo.Engine.Content;

/// <summary>The objects of a scene, as a file of the content lists them.</summary>
/// <param name="plans">None if the file can't be read at all.</param>
internal sealed class SceneFile(AssetStore assets, IReadOnlyList<ObjectPlan>? plans)
{
    private ObjectTree? _tree;

    public bool IsBroken => plans is null;

    public IEnumerable<AssetReference> Needs => plans?.SelectMany(static plan => plan.GetNeeds()) ?? [];

    /// <summary>Makes all its objects.</summary>
    public SceneContent Make()
    {
        if (plans is null) throw new InvalidDataException("The file of this scene can't be read.");
        _tree ??= new TreePlanner(assets).Plan(plans);
        return new SceneContent(_tree);
    }
}
