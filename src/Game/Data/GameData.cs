using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Data;

/// <summary>Holds the assets that many parts of the game share. There from the start of the game to its end.</summary>
public partial class GameData : Component
{
    /// <summary>Every bike that there is.</summary>
    public BikeDataStorageSO BikeDataStorageSO = new();

    public UIColorsSO UIColorsSO = new();
    public LevelChallengePropLibrary LevelChallengePropLibrary = new();

    /// <summary>Has <see cref="RampData"/> on it.</summary>
    public Template? RampDataPrefab;

    /// <summary>Lets the player's own ghost be seen through.</summary>
    public Material? GhostMaterial;

    /// <summary>Named by the codes of their countries, in small letters.</summary>
    public List<Texture> FlagSprites = [];

    /// <summary>Only for players from there.</summary>
    public Texture? RussianFlag;

    /// <summary>For the message that there is no connection.</summary>
    public Texture? offlineIllustration;

    /// <summary>None leaves the cursor as it is.</summary>
    public Texture? virtualCursor;

    /// <summary>Each at the place of its weather's number; empty where nothing falls or flies.</summary>
    public List<Template?> weatherPrefabs = [];

    public DustEffectSO DustEffect = new();
    public RoadMaterialSO RoadMaterialSO = new();

    /// <summary>Knows what to tell players who fail because of a challenge.</summary>
    public LevelChallengeAssetLibraryUI LevelChallengeAssetLibrary = new();

    public CurrencySpriteProvider CurrencySprites = new();

    /// <summary>What the sponsors of bikes bring.</summary>
    public SponsorTrackSO? SponsorTrackSO;

    /// <summary>By <see cref="BoxRarity"/>.</summary>
    public List<ChestRarityData> Chests = [];

    /// <summary>The rewards on the way through the levels.</summary>
    public LevelProgressUnlocksSO LevelProgressUnlocks = new();

    public CurrencyExchange CurrencyExchange = new();

    /// <summary>A season that developers want to see, whatever the date.</summary>
    [NotStored]
    public GlobalSettings.SeasonalEventData ForcedSeasonalEvent = new();

    public static GameData? Instance { get; private set; }

    public RampData? RampData => RampDataPrefab?.Model.GetInChildren<RampData>(includeInactive: true);

    public UIColorsSO UIColors => UIColorsSO;

    public LevelChallengePropLibrary LevelChallengeProps => LevelChallengePropLibrary;

    public Texture? OfflineIllustration => offlineIllustration;

    public Material? GetGhostMaterial() => GhostMaterial;

    public List<Template?> GetWeatherParticlePrefabs() => weatherPrefabs;

    /// <summary>What a bike of this model is made from.</summary>
    public Template GetBikePrefab(Bike bike) =>
        BikeDataStorageSO.GetBikeDataForId(bike).BikePrefab?.Load()
        ?? throw new InvalidOperationException($"Nobody has built the bike {bike} yet.");

    public ChestRarityData? GetChest(BoxRarity rarity) => Chests.ElementAtOrDefault((int)rarity);

    public (Material? Road, Material? Bank) GetRoadMaterials(RoadStyle roadStyle) => RoadMaterialSO.GetMaterials(roadStyle);

    public DustEffectSO.DustEffectParameters GetDustParameters(Theme theme) => DustEffect.GetDustParameters(theme);

    protected override void OnWake()
    {
        if (Instance.IsAlive()) return;
        Instance = this;
        World.Scenes.Keep(Object);
    }

    protected override void OnStart()
    {
        if (virtualCursor is not null) VirtualCursorController.SetCursorSprite(virtualCursor);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>Heaps of coins, gems and bike parts, by how many there are.</summary>
    public sealed class CurrencySpriteProvider
    {
        public Texture? smallGemStack;
        public Texture? mediumGemStack;
        public Texture? bigGemStack;
        public Texture? smallCoinStack;
        public Texture? mediumCoinStack;
        public Texture? bigCoinStack;
        public Texture? smallPartStack;
        public Texture? bigPartStack;

        public Texture? GetCurrencySprite(int amount, Currency currency) => currency switch
        {
            Currency.Coins => amount < 100 ? smallCoinStack : amount < 1000 ? mediumCoinStack : bigCoinStack,
            Currency.Gems => amount < 3 ? smallGemStack : amount < 6 ? mediumGemStack : bigGemStack,
            Currency.BikeParts when bigPartStack is not null => amount < 100 ? smallPartStack : bigPartStack,
            _ => smallCoinStack,
        };
    }
}
