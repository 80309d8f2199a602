namespace Korvalo.Engine.Input;

/// <summary>Actions that belong together, such as all of driving.</summary>
public sealed class InputActionMap
{
    private readonly List<InputAction> _actions = [];

    internal InputActionMap(InputActionSet set, string name, string id, IReadOnlyList<InputBinding> bindings)
    {
        Set = set;
        Name = name;
        Id = id;
        Bindings = bindings;
    }

    public InputActionSet Set { get; }

    public string Name { get; }

    public string Id { get; }

    public IReadOnlyList<InputAction> Actions => _actions;

    /// <summary>Of all its actions, in the order of the definition.</summary>
    public IReadOnlyList<InputBinding> Bindings { get; }

    /// <summary>At least one of its actions is enabled.</summary>
    public bool IsEnabled => _actions.Exists(action => action.IsEnabled);

    public void Enable()
    {
        foreach (InputAction action in _actions) action.Enable();
    }

    public void Disable()
    {
        foreach (InputAction action in _actions) action.Disable();
    }

    /// <summary>By name or identifier.</summary>
    public InputAction? FindAction(string nameOrId) =>
        _actions.Find(action => Means(nameOrId, action.Name, action.Id));

    public override string ToString() => Name;

    internal static bool Means(string text, string name, string id) =>
        text.Equals(name, StringComparison.OrdinalIgnoreCase) || text.Equals(id, StringComparison.OrdinalIgnoreCase);

    internal void Add(InputAction action) => _actions.Add(action);
}
