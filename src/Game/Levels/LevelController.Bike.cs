using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>Who rides: the player's bike, and the ghosts beside it.</content>
public partial class LevelController
{
    /// <summary>The bike that the player rides, or that is followed in a replay.</summary>
    public BikeController? PlayerBike { get => field.OrNull(); private set; }

    /// <summary>The opponent, or the player's own best drive.</summary>
    public GhostBikeController? Ghost => Ride.Ghost.OrNull();

    /// <summary>Rides the drive that is being watched.</summary>
    public GhostBikeController? ReplayGhost { get => field.OrNull(); private set; }

    /// <summary>For developers: everybody rides this model.</summary>
    public Bike overrideBike { get; set; }

    public BikeController.DeathParameters? LatestDeathParameters
    {
        get => Ride.LatestDeath;
        set => Ride.LatestDeath = value;
    }

    /// <summary>What the player reads after a death, in place of the usual words.</summary>
    public string? CustomDeathMessage { get; set; } = "";

    /// <summary>What is done on the player's bikes in this run.</summary>
    public RunTricks Tricks => Ride.Tricks;

    /// <summary>Metres on the rear wheel in this run, over all its bikes.</summary>
    public float WheelieDistance => Ride.EarlierWheelies + (PlayerBike?.TrickController?.TotalWheelieDistance ?? 0f);

    /// <summary>Puts a bike into the level. The first one of a run makes it ready to begin.</summary>
    /// <param name="bike">None of them means the one that the player rides.</param>
    public SceneObject SpawnBike(Vector3 position, Quaternion rotation, SceneObject parent, Bike bike)
    {
        if (overrideBike != Bike.Null) bike = overrideBike;
        else if (bike == Bike.Null) bike = BikeDataManager.Instance?.CurrentBike ?? Bike.Motocross;

        SceneObject holder = GameData.Instance!.GetBikePrefab(bike).Create();
        holder.Transform.SetPose(position, rotation);
        holder.MoveTo(parent, keepWorldPose: true);
        BikeController made = holder.GetInChildren<BikeController>()!;
        made.SetBikeType(bike);
        made.Controls = new PlayerControls();
        holder.Get<BikeVisualController>()?.SetAllWornItems();
        foreach (Animator animator in holder.GetAllInChildren<Animator>()) animator.Rebind();

        if (GameState == GameState.Null) BecomeReady();
        else if (DEBUG_TESTAUSTILA && GameTime < 0.1f) Callbacks.Raise(OnLevelLoaded, this);
        return holder;
    }

    /// <summary>Called by each bike that starts, and by ghosts that are followed in its place.</summary>
    public void SetPlayer(BikeController bike)
    {
        if (PlayerBike is { } previous) Callbacks.Raise(OnPlayerBikeOverridden, previous, this);
        PlayerBike = bike;
        Tricks.Follow(bike.TrickController);
        if (Mode is { HasCheckpointAtStart: true }) SetStartAsCheckpoint();
        Callbacks.Raise(OnPlayerBikeSet, this);
    }

    public void SetGhost(GhostBikeController ghost) => Ride.Ghost = ghost;

    /// <summary>Puts the drives to watch into the level.</summary>
    public void SpawnReplayBike(Vector3 position, Quaternion rotation)
    {
        if (GameState != GameState.Null || Ride.Replays is not ({ } main, var secondary) || TrackDataManager.Instance is not { } drives) return;

        // The ghosts bring bikes, and the first bike of a run would make it ready before all are there.
        GameState = GameState.NotStarted;
        ReplayGhost = drives.SpawnReplayGhost(main, position, rotation, shouldFollow: true);
        ReplayGhost.SetReplayGhost();
        if (secondary is not null) drives.SpawnReplayGhost(secondary, position, rotation, shouldFollow: false);
        Callbacks.Raise(OnLevelLoaded, this);
        StartCountdown();
    }

    /// <summary>Follows the other one of two replayed bikes.</summary>
    public void ToggleReplayBike()
    {
        if (!IsReplay || Ghost is not { } other || ReplayGhost is not { } followed) return;
        other.RevertIsReplayBike();
        followed.RevertIsReplayBike();
        (Ride.Ghost, ReplayGhost) = (followed, other);
    }

    /// <summary>A replayed rider is back at a checkpoint, and so is everything in the level.</summary>
    public void SetReplayCheckpoint() => Callbacks.Raise(OnCheckpointActivated, this);

    /// <summary>Whether a collider is part of a bike that is ridden.</summary>
    public bool IsPlayer(Collider collider) => Helpers.IsBike(collider);

    /// <summary>Takes the whole bike away at once, so that a new one finds its place free.</summary>
    public void DestroyPlayerBike() => PlayerBike?.Holder.DestroyNow();

    /// <summary>For developers: stops the bike where it is, or lets it go on as it went.</summary>
    public void FreezePlayer() => PlayerBike!.FreezePlayer();

    /// <summary>Keeps what the bike has earned in this run, for it is about to go.</summary>
    public void TransferDataFromOldBike()
    {
        if (PlayerBike?.TrickController is not { } tricks) return;
        Ride.EarlierWheelies += tricks.TotalWheelieDistance;
        tricks.TotalWheelieDistance = 0f;
    }

    /// <summary>Some bikes take hard hits less softly and get out of the ground with more force.</summary>
    public bool UseNewPhysics() => BikeDataManager.Instance?.CurrentBike is Bike.Monkey or Bike.Cruiser or Bike.Rumbler;

    private void BecomeReady()
    {
        GameState = GameState.NotStarted;
        Callbacks.Raise(OnLevelLoaded, this);
        if (ShouldUseCountdown) StartCountdown();
        else IRidePages.Current?.AwaitStart(isImmediate: IsEditUIModeOn || IsRestart);
    }
}
