using Korvalo.Engine.Hosting;

namespace Korvalo.Showroom;

/// <summary>
/// A small scene that shows one thing alone. It is opened by its class name without "Exhibit", in small letters.
/// Steps lead it from state to state; they are named on the command line, or run in order in the window with the space key.
/// </summary>
public abstract class Exhibit
{
    private readonly List<(string Name, Action Act)> _steps = [];

    public string Name => GetType().Name.Replace("Exhibit", "", StringComparison.Ordinal).ToLowerInvariant();

    /// <summary>One line that says what there is to see.</summary>
    public abstract string Description { get; }

    /// <summary>It has a use for all keys, so that those of the showroom work only together with Ctrl.</summary>
    public virtual bool UsesKeyboard => false;

    public IReadOnlyList<(string Name, Action Act)> Steps => _steps;

    /// <summary>Builds the scene and names its steps.</summary>
    public abstract void Open(Host host);

    protected void Step(string name, Action act) => _steps.Add((name, act));
}
