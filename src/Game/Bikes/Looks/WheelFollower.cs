using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>A part of a bike, or of a ghost's, that keeps to a wheel until the rider crashes.</summary>
public abstract class WheelFollower : Component, IMovesOnShow
{
    /// <summary>None on a ghost's bike.</summary>
    private protected BikeController? Bike { get; private set; }

    private protected GhostBikeController? Ghost { get; private set; }

    /// <summary>The bike, if it only stands there to be looked at.</summary>
    private protected MenuBikeParts? OnShow { get; private set; }

    protected override void OnStart()
    {
        Ghost = Object.GetInParents<GhostBikeController>();
        Bike = Ghost is null ? Object.GetInParents<BikeController>() : null;
        if (Ghost is not null) Ghost.OnGhostDied += OnDied;
        else if (Bike is not null) Bike.OnPlayerDied += OnDied;
        else if (Object.GetInParents<MenuBikeParts>() is { } onShow) OnShow = onShow;
        else IsEnabled = false;
    }

    protected override void OnDestroyed()
    {
        Ghost?.OnGhostDied -= OnDied;
        Bike?.OnPlayerDied -= OnDied;
    }

    private void OnDied(BikeController.DeathParameters death)
    {
        if (death.DeathMode != BikeController.PlayerDeathMode.SoftFail) IsEnabled = false;
    }
}
