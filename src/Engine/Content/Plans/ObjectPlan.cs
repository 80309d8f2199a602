using System.Numerics;

namespace Korvalo.Engine.Content.Plans;

/// <summary>What one file says of an object. Where it is silent, the object's template or the defaults hold.</summary>
internal sealed class ObjectPlan
{
    public required ContentPlace Place { get; init; }

    public string? Name { get; set; }

    /// <summary>The path of the template that it is made from.</summary>
    public string? Template { get; set; }

    public string? Tag { get; set; }

    public int? Layer { get; set; }

    public bool? IsActive { get; set; }

    public bool? IsStatic { get; set; }

    public Vector3? Position { get; set; }

    public Quaternion? Rotation { get; set; }

    public Vector3? Scale { get; set; }

    public List<ComponentPlan> Components { get; } = [];

    public List<ObjectPlan> Children { get; } = [];

    /// <summary>What becomes of objects that the template put below this one, by their path. None removes them.</summary>
    public List<(string Path, ObjectPlan? Plan)> Changes { get; } = [];

    /// <summary>What this file says of an object below, which it changes or adds.</summary>
    public ObjectPlan? Find(string path) => Changes.Find(change => change.Path == path).Plan ?? Children.Find(child => child.Name == path);

    /// <summary>All assets that it and everything below it names.</summary>
    public IEnumerable<AssetReference> GetNeeds()
    {
        IEnumerable<AssetReference> own = Components.SelectMany(static component => component.Values?.GetNeeds() ?? []);
        if (Template is not null) own = own.Prepend(new AssetReference(typeof(Template), Template));
        IEnumerable<ObjectPlan> below = Children.Concat(Changes.Select(static change => change.Plan).OfType<ObjectPlan>());
        return own.Concat(below.SelectMany(static plan => plan.GetNeeds()));
    }
}
