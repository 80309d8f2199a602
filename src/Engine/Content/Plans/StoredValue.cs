using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>A value as a content file gives it, ready to be set on any number of new objects.</summary>
internal abstract class StoredValue
{
    /// <summary>Works out what it names: assets, and objects of the tree that it belongs to.</summary>
    public virtual StoredValue Settle(in Surroundings around) => this;

    /// <summary>This value over one that a template gave.</summary>
    public virtual StoredValue Over(StoredValue below) => this;

    /// <summary>The assets that it names.</summary>
    public virtual IEnumerable<AssetReference> GetNeeds() => [];

    /// <summary>Whether it names one of some objects of its tree, by their numbers.</summary>
    public virtual bool Names(Predicate<int> isMeant) => false;

    /// <summary>The value for one new object.</summary>
    /// <param name="present">What stands there so far, for records of which the file gives only some members.</param>
    /// <param name="built">All objects that are made with it.</param>
    public abstract object? Make(object? present, SceneObject[] built);
}
