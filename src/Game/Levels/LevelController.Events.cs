using Korvalo.Game.Bikes;

namespace Korvalo.Game.Levels;

/// <content>What the run tells of itself. Listeners that go with a level take themselves off the lists.</content>
public partial class LevelController
{
    /// <summary>Called by things in the level that switch its lights on or off.</summary>
    public Action<bool>? OnLightToggled;

    /// <summary>Another bike takes the place of one that is still there, which is told.</summary>
    public static event Action<BikeController>? OnPlayerBikeOverridden;

    /// <summary>Developers have started their test level anew.</summary>
    public static event Action? DebugLevelRespawned;

    /// <summary>Raised once in each run, when there is a bike and nothing has begun yet.</summary>
    public event Action? OnLevelLoaded;

    /// <summary>Raised when the run begins.</summary>
    public event Action? OnGameStarted;

    /// <summary>There is a new bike that the player rides.</summary>
    public event Action? OnPlayerBikeSet;

    public event Action? OnCheckpointReached;

    /// <summary>Raised when the player stands at the last checkpoint again, in a replay as well: things in the level go back to how they were.</summary>
    public event Action? OnCheckpointActivated;

    /// <summary>Whether it led backwards, and how many flips this jump has had.</summary>
    public event Action<bool, int>? OnFlip;

    /// <summary>Raised at each death, when the run already counts as lost.</summary>
    public event Action? OnPlayerDied;

    /// <summary>There is a result: at the goal, but also at each death.</summary>
    public event Action? OnGameFinished;

    public event Action? OnCountdownStarted;

    /// <summary>Raised as well when a run is forgotten that never had a countdown.</summary>
    public event Action? OnCountdownFinished;

    /// <summary>Raised while a run is being forgotten: its numbers are gone, but its level is still there.</summary>
    public event Action? OnDataReset;
}
