using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Shell;

/// <summary>Holds the assets that many parts of the game share. There from the start of the game to its end.</summary>
public partial class GameData : Component
{
    /// <summary>Every bike that there is.</summary>
    public BikeDataStorageSO BikeDataStorageSO = new();

    /// <summary>Lets the player's own ghost be seen through.</summary>
    public Material? GhostMaterial;

    /// <summary>A season that developers want to see, whatever the date.</summary>
    [NotStored]
    public GlobalSettings.SeasonalEventData ForcedSeasonalEvent = new();

    public static GameData? Instance { get; private set; }

    /// <summary>What a bike of this model is made from.</summary>
    public Template GetBikePrefab(Bike bike) =>
        BikeDataStorageSO.GetBikeDataForId(bike).BikePrefab ?? throw new InvalidOperationException($"Nobody has built the bike {bike} yet.");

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
