using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Data.Garage;

/// <content>Bikes that are tried out before they are bought.</content>
public sealed partial class BikeDataManager
{
    private Bike _testDriveBike;

    /// <summary>The player has gone back to an own bike, and may still change his mind.</summary>
    private bool _isTestDriveWaiting;

    /// <summary>The player has earned a test drive, and can begin it.</summary>
    public event Action? OnTestDriveWatched;

    public event Action? OnTestDriveAdFailed;

    /// <summary>The player rides a bike that isn't owned, until the next visit to the menu.</summary>
    public bool IsTestDriveOn { get; private set; }

    public Bike GetCurrentTestDriveBike() => _testDriveBike;

    /// <summary>Lets challenges be ridden on a bike that isn't owned, until the next visit to the menu.</summary>
    public void SetTestDriveBike(Bike bike) => _testDriveBike = bike;

    /// <summary>Shows an advert, and lets the player ride a bike for it. Without one everything stays as it is.</summary>
    public void TryToShowTestDriveAd(Bike bike)
    {
        if (IsListed(bike)) AdManager.TryToShowRewarded(AdManager.AdType.testdrive, () => BeginTestDrive(bike), null);
    }

    public void OnRewardedAdFailed()
    {
        (IsTestDriveOn, _testDriveBike) = (false, Bike.Null);
        Callbacks.Raise(OnTestDriveAdFailed, this);
    }

    /// <summary>The player is back from the ride.</summary>
    public void EndTestDrive()
    {
        IsTestDriveOn = false;
        _testDriveBike = Bike.Null;
        _overridedBike = Bike.Null;
    }

    private void BeginTestDrive(Bike bike)
    {
        (IsTestDriveOn, _testDriveBike, _isTestDriveWaiting) = (true, bike, false);
        Callbacks.Raise(OnTestDriveWatched, this);
    }
}
