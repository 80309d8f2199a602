using System.Collections;

namespace Korvalo.Engine.Scenes;

/// <summary>The children of an object, in order. Adding one gives it this parent.</summary>
public sealed class ChildList(SceneObject owner) : IReadOnlyList<SceneObject>
{
    /// <summary>Stays empty, and stands for the lists of all who have no children: most haven't.</summary>
    private static readonly List<SceneObject> None = [];

    private List<SceneObject> _children = None;

    public int Count => _children.Count;

    /// <summary>Grows when a child leaves its place, so that walks over the list notice.</summary>
    internal int RemovalCount { get; private set; }

    public SceneObject this[int index] => _children[index];

    /// <summary>Makes the object a child that keeps its local place. None is passed over, for optional parts in initialisers.</summary>
    public void Add(SceneObject? child)
    {
        if (child is not null) child.Parent = owner;
    }

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (SceneObject child in children) Add(child);
    }

    public int IndexOf(SceneObject child) => _children.IndexOf(child);

    /// <summary>Moves a child to another place in the order; places beyond the end mean the last one.</summary>
    public void Move(SceneObject child, int index)
    {
        if (!_children.Remove(child)) return;
        RemovalCount++;
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        owner.OnChildrenChanged();
    }

    public List<SceneObject>.Enumerator GetEnumerator() => _children.GetEnumerator();

    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();

    internal void Attach(SceneObject child)
    {
        if (_children == None) _children = [];
        _children.Add(child);
        owner.OnChildrenChanged();
    }

    internal void Detach(SceneObject child)
    {
        if (!_children.Remove(child)) return;
        RemovalCount++;
        owner.OnChildrenChanged();
    }
}
