using System.Collections;

namespace Korvalo.Engine.Input;

/// <summary>All actions of a game in maps, read from a definition in JSON. Nothing is enabled at first.</summary>
public sealed class InputActionSet : IEnumerable<InputAction>, IDisposable
{
    private BindingMask? _bindingMask;
    private IReadOnlyList<InputDevice>? _devices;

    /// <exception cref="FormatException">The definition is broken; the message names the place.</exception>
    public InputActionSet(InputSystem input, string json)
    {
        InputActionFile file = InputActionFile.Read(json);
        Name = file.Name;
        ControlSchemes = [.. file.ControlSchemes.Select(scheme => new ControlScheme(scheme.Name, scheme.BindingGroup))];
        Maps = [.. file.Maps.Select(map => map.Build(this, input))];
        Bindings = [.. Maps.SelectMany(map => map.Bindings)];
    }

    public string Name { get; }

    public IReadOnlyList<InputActionMap> Maps { get; }

    public IReadOnlyList<ControlScheme> ControlSchemes { get; }

    public IReadOnlyList<InputBinding> Bindings { get; }

    /// <summary>Only bindings that match it work; with none all do.</summary>
    public BindingMask? BindingMask
    {
        get => _bindingMask;
        set
        {
            _bindingMask = value;
            Resolve();
        }
    }

    /// <summary>Only these devices count; null stands for all that are connected.</summary>
    public IReadOnlyList<InputDevice>? Devices
    {
        get => _devices;
        set
        {
            _devices = value;
            Resolve();
        }
    }

    public void Enable()
    {
        foreach (InputActionMap map in Maps) map.Enable();
    }

    public void Disable()
    {
        foreach (InputActionMap map in Maps) map.Disable();
    }

    public bool Contains(InputAction action) => action.Map?.Set == this;

    public InputActionMap? FindMap(string nameOrId) =>
        Maps.FirstOrDefault(map => InputActionMap.Means(nameOrId, map.Name, map.Id));

    /// <summary>By name, by "map/name" or by identifier.</summary>
    public InputAction? FindAction(string nameOrId)
    {
        int slash = nameOrId.IndexOf('/', StringComparison.Ordinal);
        if (slash >= 0) return FindMap(nameOrId[..slash])?.FindAction(nameOrId[(slash + 1)..]);
        return Maps.Select(map => map.FindAction(nameOrId)).FirstOrDefault(action => action is not null);
    }

    /// <summary>The first binding that matches, as its place among those of its action, or -1.</summary>
    public int FindBinding(BindingMask mask, out InputAction? action)
    {
        foreach (InputAction candidate in this)
        {
            for (int i = 0; i < candidate.Bindings.Count; i++)
            {
                if (!mask.Matches(candidate.Bindings[i])) continue;
                action = candidate;
                return i;
            }
        }

        action = null;
        return -1;
    }

    public IEnumerator<InputAction> GetEnumerator() => Maps.SelectMany(map => map.Actions).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Dispose()
    {
        foreach (InputAction action in this) action.Dispose();
    }

    private void Resolve()
    {
        foreach (InputAction action in this) action.Resolve();
    }
}
