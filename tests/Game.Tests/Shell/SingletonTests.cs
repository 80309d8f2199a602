/*
 * Checks that Singleton keeps one instance: the first stays, a second is destroyed, and the place
 * is free again once the first is gone.
 */
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Shell;

public sealed class SingletonTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheFirstStaysAndTheSecondGoes()
    {
        var told = new List<Manager?>();
        void Hear() => told.Add(Manager.Instance);
        Manager.OnSingletonCreated += Hear;

        Manager first = _game.Add(new Manager());
        Manager second = _game.Add(new Manager());
        _game.RunFrames();
        Assert.True(second.Object.IsDestroyed);
        Assert.Same(first, Manager.Instance);
        // Instance is already set whenever Hear is called, and it is first both times.
        Assert.Equal([first, first], told);

        first.Destroy();
        _game.RunFrames();
        Assert.Null(Manager.Instance);
        // The successor takes the place as it is added, without a frame.
        Assert.Same(_game.Add(new Manager()), Manager.Instance);
        Manager.OnSingletonCreated -= Hear;
    }

    [Fact]
    public void OneUnderTheNameOfAnotherIsRefused()
    {
        _game.Add(new Impostor());
        Assert.Null(Manager.Instance);
        Assert.Contains(_game.Errors, static error => error.EndsWith("Unable to cast Impostor to Manager", StringComparison.Ordinal));
    }

    private sealed class Manager : Singleton<Manager>;

    /// <summary>
    /// Its base names Manager as the type, so the cast fails; this is logged, not thrown, and
    /// Instance stays null.
    /// </summary>
    private sealed class Impostor : Singleton<Manager>;
}
