using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>Holds the assets that many parts of the game share. There from the start of the game to its end.</summary>
public partial class GameData : Component
{
    /// <summary>A season that developers want to see, whatever the date.</summary>
    [NotStored]
    public GlobalSettings.SeasonalEventData ForcedSeasonalEvent = new();

    public static GameData? Instance { get; private set; }

    protected override void OnWake()
    {
        if (Instance.IsAlive()) return;
        Instance = this;
        World.Scenes.Keep(Object);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
