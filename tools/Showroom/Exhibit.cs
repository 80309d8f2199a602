using System.Diagnostics;
using Korvalo.Engine.Hosting;

namespace Korvalo.Showroom;

/// <summary>
/// A small scene that shows one thing alone. It is opened by its class name without "Exhibit", in small letters.
/// Steps lead it from state to state; they are named on the command line, or run in order in the window with the space key.
/// </summary>
public abstract class Exhibit
{
    /// <summary>Frames that an exhibit has for what it waits for: three minutes.</summary>
    private const int MostFrames = 10_800;

    /// <summary>Other threads may take longer on a busy machine.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    private readonly List<ExhibitStep> _steps = [];

    public string Name => GetType().Name.Replace("Exhibit", "", StringComparison.Ordinal).ToLowerInvariant();

    /// <summary>One line that says what there is to see.</summary>
    public abstract string Description { get; }

    /// <summary>It has a use for all keys, so that those of the showroom work only together with Ctrl.</summary>
    public virtual bool UsesKeyboard => false;

    public IReadOnlyList<ExhibitStep> Steps => _steps;

    /// <summary>Builds the scene and names its steps.</summary>
    public abstract void Open(Host host);

    /// <summary>All of them, by name.</summary>
    public static Exhibit[] FindAll() =>
    [
        .. typeof(Exhibit).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Exhibit)) && !type.IsAbstract)
            .Select(static type => (Exhibit)Activator.CreateInstance(type)!)
            .OrderBy(static exhibit => exhibit.Name, StringComparer.Ordinal),
    ];

    /// <summary>Runs frames until something has happened.</summary>
    /// <exception cref="TimeoutException">It doesn't happen.</exception>
    protected void Await(Func<bool> isSo, Action runFrame)
    {
        var watch = Stopwatch.StartNew();
        for (int left = MostFrames; !isSo(); left--)
        {
            if (left <= 0 && watch.Elapsed > Patience) throw new TimeoutException($"\"{Name}\" waits in vain.");
            runFrame();
        }
    }

    /// <param name="isShown">What has to be true some frames after the step. The tests lead through all exhibits, and ask.</param>
    protected void Step(string name, Action act, Func<bool>? isShown = null) => _steps.Add(new ExhibitStep(name, act, isShown ?? (static () => true)));
}
