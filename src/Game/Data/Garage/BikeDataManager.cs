using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>The player's bikes: which there are, which one is ridden, and how far each is upgraded.</summary>
public sealed partial class BikeDataManager : Component
{
    /// <summary>Saves know which bikes have had a gem by one letter for each bike, at the place of its number.</summary>
    private const string Letters = "qwertyuiopasdfghjklzxcvbnmQWERTYUIOPASDFGHJKLZXCVBNM";

    public BikeDataStorageSO BikeDataStorageSO = new();

    private Bike _overridedBike;

    /// <summary>The player rides another bike.</summary>
    public event Action? OnNewBikeEquipped;

    public static BikeDataManager? Instance { get; private set; }

    /// <summary>Bikes have another size, because a challenge wants it.</summary>
    public bool HasBikeScaleOverride { get; private set; }

    public float BikeScaleOverride { get; private set; } = 1f;

    public int BikeCount => BikeDataStorageSO.BikeDataSOsOrdered.Count - 1;

    /// <summary>The bike that is ridden: one that a challenge asks for or one on a test drive comes before the player's own.</summary>
    public Bike CurrentBike
    {
        get
        {
            if (IsListed(_overridedBike)) return _overridedBike;
            if (IsTestDriveOn && !_isTestDriveWaiting && IsListed(_testDriveBike) && LevelController.Instance is not { IsTournament: true }) return _testDriveBike;
            var own = (Bike)PlayerPrefsHelper.CurrentBike;
            if (!IsListed(own)) PlayerPrefsHelper.CurrentBike = (int)(own = Bike.Motocross);

            // The choice outlives a save that is lost or can't be read now, the bike doesn't.
            return LocalDataManager.Instance is null || IsBikeOpen(own) ? own : Bike.Motocross;
        }
    }

    /// <summary>In the order in which the player got them. A save may also know bikes that only another version of the game has.</summary>
    public List<BikeDataSO> GetOwnedBikes() =>
        [.. (LocalDataManager.Instance?.PlayerBikes ?? []).Select(static bike => (Bike)bike).Where(IsListed).Select(GetBikeDataForBike)];

    /// <summary>Whether a bike is in the garage's list. Only those can be ridden, and so only those may be offered or given to players.</summary>
    public bool IsListed(Bike bike) => BikeDataStorageSO.GetBikeIndexFromId(bike) > 0;

    public bool IsBikeOpen(Bike bike) => LocalDataManager.Instance?.PlayerBikes.Contains((int)bike) == true;

    /// <summary>Lets the player ride another bike, if it is owned or on a test drive. The latter is never remembered as the player's choice.</summary>
    public void SetCurrentBike(Bike bike)
    {
        bool isTested = IsTestDriveOn && bike == _testDriveBike;
        if (!isTested && !IsBikeOpen(bike)) return;
        _isTestDriveWaiting = !isTested;
        if (!isTested) PlayerPrefsHelper.CurrentBike = (int)bike;
        Callbacks.Raise(OnNewBikeEquipped, this);
    }

    /// <summary>Has a bike ridden whatever the player has chosen; <see cref="Bike.Null"/> ends that.</summary>
    public void SetOverridedBike(Bike bike) => _overridedBike = bike;

    public void ToggleOverrideBikeScale(bool enabled, float scale) => (HasBikeScaleOverride, BikeScaleOverride) = (enabled, scale);

    public BikeDataSO GetBikeDataForBike(Bike bike) => BikeDataStorageSO.GetBikeDataForId(bike);

    public string GetBikeAnalyticsName(Bike bike) => GetBikeDataForBike(bike).Name;

    /// <summary>The letter of the bike that is ridden.</summary>
    public string GetCurrenBikeGemRewardIdentifier() => GetLetter(CurrentBike);

    /// <summary>Puts a bike on show below an object. Nothing is made for a bike that has no looks yet.</summary>
    public SceneObject? SpawnBikeUnderTransform(Transform parent, Bike id)
    {
        BikeDataSO data = GetBikeDataForBike(id);
        if (data.BikePrefab is null)
        {
            D.LogError($"BIKE IS MISSING MENUBIKEPARTS! {id}");
            return null;
        }

        SceneObject bike = data.BikePrefab.Load().Instantiate(parent.Object, isActive: false);
        bike.GetOrAdd<MenuBikeParts>().MakeIntoGarageBike(data.BikeType);
        bike.IsActiveItself = true;
        return bike;
    }

    protected override void OnWake()
    {
        if (Instance.IsAlive())
        {
            D.LogError("There are multiple bikedatamanagers!");
            Destroy();
            return;
        }

        Instance = this;
        LocalDataManager.Replaced += LoadUpgradeData;
    }

    protected override void OnStart()
    {
        LoadUpgradeData();

        // The menu stands it on its spot in a moment.
        GetBikeDataForBike(CurrentBike).BikePrefab?.LoadInBackground();
    }

    protected override void OnDestroyed()
    {
        LocalDataManager.Replaced -= LoadUpgradeData;
        if (Instance == this) Instance = null;
    }

    private string GetLetter(Bike bike)
    {
        int place = GetBikeDataForBike(bike).id;
        if (place < Letters.Length) return Letters[place].ToString();
        D.LogError("TOO MANY BIKES FOR IDENTIFIER STRING!");
        return Letters[0].ToString();
    }
}
