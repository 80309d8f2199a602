using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Flow;

/// <summary>
/// Brings the game up, and levels in and out, behind the loading screen. There from the first frame to the last.
/// </summary>
public sealed partial class SceneController : Component, ILevels
{
    /// <summary>Developers find these in the log, and tools that measure wait for them.</summary>
    public const string LevelReadyNote = "The level is ready to ride.";

    /// <inheritdoc cref="LevelReadyNote"/>
    public const string FirstPictureNote = "The first picture is shown.";

    /// <inheritdoc cref="LevelReadyNote"/>
    public const string MenuReadyNote = "The menu is open.";

    /// <summary>The player has left a level.</summary>
    public event Action? LevelUnloaded;

    public static SceneController? Instance { get; private set; }

    /// <summary>The level that was asked for last is there. False before the first one.</summary>
    public bool IsReady { get; private set; }

    /// <summary>How far the loading bar is: from 0 to 1, or a little beyond.</summary>
    public float LoadinStatus01 { get; private set; }

    /// <summary>All parts of the level have built themselves, so that a bike can be put into it.</summary>
    public bool AreCreatablesCreated { get; private set; }

    /// <summary>This player had never played before this start of the game.</summary>
    public bool WasInitialFirstLaunch { get; private set; }

    protected override void OnWake()
    {
        if (Instance.IsAlive())
        {
            D.LogError("------ ERHE: N?IT? PIT?IS OLLA VAIN 1!!!!! ------");
            Object.Destroy();
            return;
        }

        Helpers.RestoreTargetFrameRate();
        Instance = this;
        ILevels.Current = this;
        World.Scenes.Keep(Object);
        PlayfabManager.ProgressReplaced += TakeOverAchievements;
        if (!FirebaseCommon.IsInitialized) FirebaseCommon.Initialize();
    }

    protected override void OnStart()
    {
        if (Instance == this) StartRoutine(StartGame());
    }

    protected override void OnDestroyed()
    {
        if (Instance != this) return;
        Instance = null;
        if (ILevels.Current == this) ILevels.Current = null;
        PlayfabManager.ProgressReplaced -= TakeOverAchievements;
    }
}
