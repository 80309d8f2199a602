using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Runs the level that is being played.</summary>
public partial class LevelController : Component
{
    /// <summary>For developers: a level is tried out, and nothing of it counts.</summary>
    public bool DEBUG_TESTAUSTILA;

    public static LevelController? Instance { get; private set; }

    public GameType GameType { get; private set; } = GameType.SinglePlayer;

    public bool IsTournament => GameType == GameType.Tournament;

    protected override void OnWake() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
