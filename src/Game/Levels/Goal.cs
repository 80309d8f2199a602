using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels;

/// <summary>Where the route ends. Its collider is a trigger tagged as goal. It shows the finish through a camera of its own.</summary>
public sealed class Goal : Component, ITriggerListener
{
    private const float PushTime = 0.2f;

    /// <summary>m/s²</summary>
    private const float BannerPush = 200f;

    public VirtualCamera? _cam;

    /// <summary>Hangs across the way of those who finish.</summary>
    public Cloth? finishLineBanner;

    /// <summary>How hard the bike brakes behind it, 0 to 1.</summary>
    public float goalEntryBrakeModifier = 0.5f;

    private GhostBikeController? _ghost;

    /// <summary>The player has crossed it.</summary>
    public void SetGoalReached()
    {
        ShowCamera();
        if (finishLineBanner.IsAlive())
        {
            finishLineBanner.ExternalAcceleration = Transform.Forward * BannerPush;
            World.Tweens.Call(PushTime, LeaveBannerAlone);
        }

        SoundController.Instance?.PlayTrackFinishSound();
        if (LevelController.Instance is { GameResult: GameResult.Victory }) SoundController.Instance?.PlayWinPiece();
    }

    /// <summary>For a ghost that is followed: shows it at the finish, or lets the camera follow it again.</summary>
    public void ToggleGhostGoal(bool enabled, Transform? target)
    {
        if (enabled)
        {
            ShowCamera();
            CameraController.Instance?.OnGoalReached();
        }
        else if (_cam.IsAlive())
        {
            CameraController.Instance?.DisableVirtualCamera(_cam, customExitTime: 0f);
        }
    }

    /// <summary>From now on ghosts that cross it are told so; unlike the player's bike they don't notice by themselves.</summary>
    public void StartToListenGhostFinish(GhostBikeController ghost) => _ghost = ghost;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (!_ghost.IsAlive() || other.Object.Layer is not (Layers.GhostBikes or Layers.Bike)) return;
        other.Object.GetInParents<GhostBikeController>()?.SetGoalReached();
    }

    protected override void OnStart() => LevelController.Instance?.OnPlayerBikeSet += OnPlayerBikeSet;

    protected override void OnDestroyed() => LevelController.Instance?.OnPlayerBikeSet -= OnPlayerBikeSet;

    private void LeaveBannerAlone()
    {
        if (finishLineBanner.IsAlive()) finishLineBanner.ExternalAcceleration = Vector3.Zero;
    }

    private void OnPlayerBikeSet()
    {
        if (LevelController.Instance is not { IsReplay: false, PlayerBike: { } bike } || !finishLineBanner.IsAlive()) return;
        IReadOnlyList<Collider> parts = bike.Holder.GetAllInChildren<Collider>();
        if (parts.Count == 0) D.LogError("No bike colliders found", this);
        finishLineBanner.SetColliders(parts);
    }

    private void ShowCamera()
    {
        if (_cam.IsAlive()) CameraController.Instance?.SetVirtualCamera(_cam, VirtualCameraType.Goal);
    }
}
