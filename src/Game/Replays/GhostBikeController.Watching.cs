using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Sound;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <content>While drives are watched, one of them has the player's part: camera, sound and level go by it.</content>
public sealed partial class GhostBikeController
{
    /// <summary>The parts have changed since the drives began.</summary>
    private bool _isReverted;

    private bool _isOriginalReplayBike;
    private BikeController? _player;

    /// <summary>The bike that is followed while a drive is watched.</summary>
    public bool IsReplayGhost { get; private set; }

    /// <summary>Gives it the player's part.</summary>
    public void SetReplayGhost()
    {
        if (!_isReverted) _isOriginalReplayBike = true;
        if (LevelPath.Instance is { IsInitialized: false } path) path.InitializePath();
        IsReplayGhost = true;
        BecomePlayer();
        FollowByCamera();
        _model!.GetInChildren<BikeSoundController>()?.Initialize();
    }

    /// <summary>Gives the player's part away, or takes it over.</summary>
    public void RevertIsReplayBike()
    {
        _isReverted = true;
        IsReplayGhost = !IsReplayGhost;
        if (!IsFinished)
        {
            ResetOnCheckpoint(Position, Body.Rotation);
        }
        else if (IsReplayGhost)
        {
            BecomePlayer();
            ShowAtGoal();
        }
        else
        {
            _player?.DestroyNow();
        }
    }

    /// <summary>Puts a new bike where it is.</summary>
    public void ResetBikePosition()
    {
        _model?.GetInChildren<Level>()?.ForceUpdateGhost();
        if (!IsFinished) ResetOnCheckpoint(Position, Body.Rotation);
    }

    /// <summary>Rides the drive from its beginning, or from where the clock has been set to.</summary>
    public void Resummon()
    {
        if (IsReplayGhost) LevelPath.Instance?.Goal?.ToggleGhostGoal(false, null);
        IsFinished = _isFrozen = false;
        IsAlive = true;
        _reset = true;
    }

    private void BecomePlayer()
    {
        _model!.SetLayerOfAll(Layers.Bike);
        _player?.DestroyNow();
        _player = new BikeController { Wheels = _wheels };
        Body.Object.Components.Add(_player);
        Run.SetPlayer(_player);
    }

    private void FollowByCamera()
    {
        Level? middle = _model!.GetInChildren<Level>();
        middle?.ForceUpdateGhost();
        CameraController.Instance?.SetReplayBike(middle?.Transform ?? Body.Transform);
        LevelPath.Instance?.Goal?.ToggleGhostGoal(false, null);
    }

    private void ShowAtGoal()
    {
        CameraController.Instance?.SetReplayBike(RagdollTarget ?? Body.Transform);
        LevelPath.Instance?.Goal?.ToggleGhostGoal(true, RagdollTarget);
    }
}
