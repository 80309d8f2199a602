using Korvalo.Engine;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Shell;

/// <summary>
/// The world that the game runs in, for all that has no object in it to ask. The program enters it before the first
/// scene loads, and so does each test.
/// </summary>
public static class GameWorld
{
    private static World? _current;

    /// <summary>The game runs in another world: what static classes remember of the one before is forgotten.</summary>
    public static event Action? Entered;

    public static World Current => _current ?? throw new InvalidOperationException($"The game runs in no world yet: call {nameof(GameWorld)}.{nameof(Enter)} first.");

    public static bool IsEntered => _current is not null;

    /// <summary>False where a tool works on the game's scenes and nobody plays, and where no world runs at all.</summary>
    public static bool IsPlaying => _current is { IsPlaying: true };

    /// <summary>Makes it the world of the game. What the game remembered of an earlier one is forgotten.</summary>
    public static void Enter(World world)
    {
        if (_current == world) return;
        _current = world;
        Layers.Arrange(world.Physics.Layers);
        TimerManager.InsertTimerSystemIntoPlayerLoop();
        D.CacheLoggingEnabled();
        LogService.Init();
        Entered?.Invoke();
    }

    /// <summary>The world has ended, or is about to.</summary>
    public static void Leave() => _current = null;
}
