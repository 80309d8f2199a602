using System.Collections;

namespace Korvalo.Engine.Scenes;

/// <summary>The components of an object, in the order in which they were added. On a living object a new one wakes at once.</summary>
public sealed class ComponentList(SceneObject owner) : IReadOnlyList<Component>
{
    private readonly List<Component> _components = [];

    public int Count => _components.Count;

    /// <summary>Grows when a component leaves, so that walks over the list notice.</summary>
    internal int RemovalCount { get; private set; }

    public Component this[int index] => _components[index];

    public void Add(Component? component)
    {
        if (component is null) return;
        _components.Add(component);
        component.JoinObject(owner);
        if (owner.IsActive) component.RefreshActivity();
    }

    public List<Component>.Enumerator GetEnumerator() => _components.GetEnumerator();

    IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => _components.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _components.GetEnumerator();

    internal void Remove(Component component)
    {
        if (_components.Remove(component)) RemovalCount++;
    }
}
