using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras;

/// <content>Stays behind when the run is over, and lets others look after a rider who has won or crashed.</content>
public sealed partial class CameraController
{
    /// <summary>Degrees to each side of where the camera looked at the crash: nobody looks after the rider any farther.</summary>
    public float MaxDeadAngle = 50f;

    /// <summary>Degrees downwards that anybody looks after the rider: who falls off the track leaves the picture, which stays on the land.</summary>
    public float MaxDeadDip = 13f;

    /// <summary>Looks after the rider from where the bike's camera was at the crash.</summary>
    public VirtualCamera? DeadCam;

    /// <summary>Seconds until it has him in the middle of the picture.</summary>
    public float DeadCamEnterTime = 0.8f;

    /// <summary>Metres around the rider that it shows from top to bottom, however far he slides.</summary>
    public float DeadCamView = 5.5f;

    /// <summary>Shows the winner beside the page of results.</summary>
    public VirtualCamera? GoalCam;

    /// <summary>Shows him above the times of a race.</summary>
    public VirtualCamera? RaceGoalCam;

    /// <summary>Shows him above that page, on phones held upright.</summary>
    public VirtualCamera? UprightGoalCam;

    /// <summary>Degrees that its lens opens in a square picture. In narrower ones it opens less, so that he is always as tall.</summary>
    public float UprightGoalFov = 35.5f;

    /// <summary>Seconds until it has him there.</summary>
    public float GoalCamEnterTime = 1.1f;

    private VirtualCamera? _winnerCam;
    private Transform? _ragdoll;
    private SceneObject? _deadTarget;
    private bool _updateDead;
    private Vector3 _deadPosition;
    private Vector3 _deadForward;

    /// <summary>The rider has crashed. What is handed over goes where the rider goes.</summary>
    public event Action<Transform>? OnNewTargetSet;

    /// <summary>The one in whose picture he stands beside the page, and not behind it.</summary>
    private VirtualCamera? FittingGoalCam => Camera.Aspect < 1f ? UprightGoalCam : Run is { IsVersusLevel: true } ? RaceGoalCam : GoalCam;

    /// <summary>The player has crossed the finish.</summary>
    public void OnGoalReached()
    {
        ClearTargets();
        ShowWinner();
    }

    /// <summary>The rider has crashed, and this is the rider.</summary>
    public void SetNewTarget(Transform target)
    {
        EndDeadTarget();
        _ragdoll = target;
        _updateDead = true;
        _deadPosition = BikeCam?.Transform.Position ?? Transform.Position;
        _deadForward = BikeCam?.Transform.Forward ?? Transform.Forward;
        _deadTarget = new SceneObject("DeadTarget") { IsGenerated = true };
        _deadTarget.Transform.Position = target.Position;
        Object.Scene!.Add(_deadTarget);
        ClearTargets();
        LookAfter(_deadTarget);
        Callbacks.Raise(OnNewTargetSet, _deadTarget.Transform, this);
    }

    private void OnGameFinished()
    {
        ClearTargets();
        _forceCameraAboveTerrain = false;
        _terrainCamDirectYOffset = 0f;
    }

    private void ShowWinner()
    {
        if (FittingGoalCam is not { } goalCam) return;
        if (goalCam == UprightGoalCam) goalCam.Lens.FieldOfView = UprightGoalFov * Camera.Aspect;

        // Behind bends, too, it stands beside the way.
        if (BikeToFollow?.BikeLevel is { } level) _target.Transform.Rotation = level.Transform.Rotation;
        goalCam.Follow = goalCam.LookAt = _target;
        _winnerCam = goalCam;

        // The finish has a camera of its own, which doesn't know how far the bike rolls on.
        SetVirtualCamera(goalCam, VirtualCameraType.Goal, GoalCamEnterTime, GoalCameraZonePriority + 1);
    }

    /// <summary>When a phone is turned, the page of results moves to where the winner stood.</summary>
    private void UpdateWinner()
    {
        if (_winnerCam is not { } shown || shown == FittingGoalCam || !_currentCameras.Contains(shown)) return;
        DisableVirtualCamera(shown);
        ShowWinner();
    }

    private void LookAfter(SceneObject rider)
    {
        if (DeadCam is not { } deadCam || BikeCam is not { } bikeCam) return;
        deadCam.Transform.SetPose(bikeCam.Transform.Position, bikeCam.Transform.Rotation);
        deadCam.LookAt = rider;
        SetVirtualCamera(deadCam, VirtualCameraType.Death, DeadCamEnterTime);
    }

    private void UpdateDeadTarget()
    {
        if (!_updateDead || _deadTarget is not { } deadTarget || !(_ragdoll?.Object).IsAlive()) return;
        Vector3 way = _ragdoll!.Position - _deadPosition;
        float astray = Vectors.AngleBetween(_deadForward, way) - MaxDeadAngle;
        if (astray > 0f) way = Vector3.Transform(way, Rotations.About(Vector3.Cross(way, _deadForward), astray));
        float lowest = -MathF.Tan(MaxDeadDip * Rotations.ToRadians) * new Vector2(way.X, way.Z).Length();
        float lost = MathF.Max(0f, lowest - way.Y);
        way.Y += lost;
        deadTarget.Transform.Position = _deadPosition + way;

        // Once he has fallen out of the picture, it shows where, and not a patch of land.
        float view = 2f * MathF.Atan2(DeadCamView / 2f + lost, way.Length()) * Rotations.ToDegrees;
        DeadCam?.Lens.FieldOfView = MathF.Min(view, BikeCam?.Lens.FieldOfView ?? view);
    }

    private void EndDeadTarget()
    {
        _updateDead = false;
        _deadTarget?.Destroy();
        _deadTarget = null;
    }
}
