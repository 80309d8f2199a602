using System.Collections;
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Cameras;

/// <content>Keeps to the bike: the faster it goes, the more there is to see of what comes.</content>
public sealed partial class CameraController
{
    /// <summary>Degrees that the lens opens or closes at most in a frame.</summary>
    private const float FastestZoom = 0.5f;

    /// <summary>Seconds for which a camera keeps to a new bike without any lag.</summary>
    private const float SnapTime = 0.1f;

    /// <summary>Upright opening in degrees at a standstill.</summary>
    public float MinFov = 40f;

    public float MaxFov = 60f;

    /// <summary>In km/h: from there on lens and distance are at their widest.</summary>
    public float SpeedToReachMaxFovKMH = 100f;

    /// <summary>Metres beside the bike at a standstill.</summary>
    public float MinFollowOffsetX = 4.5f;

    public float MaxFollowOffsetX = 9f;

    /// <summary>Metres that it looks ahead at a standstill.</summary>
    public float MinAimOffsetZ = 1.6f;

    public float MaxAimOffsetZ = 4f;

    /// <summary>Metres per second at which it changes all of these.</summary>
    public float MaxOffsetChengeSpeedd = 1f;

    /// <summary>How quickly a replay's camera follows changes of speed; higher is quicker.</summary>
    public float ReplaySpeedSmoothingSharpness = 8f;

    private Vector3 _originalOffset;
    private Vector3 _usualOffset;
    private Vector3 _usualAim;
    private float _originalAimOffsetY;
    private float lastLerp;
    private float _smoothedFovT = -1f;
    private Dampings? _dampings;
    private CameraOffsetZone? _cameraOffsetZone;

    private FollowBody? Body => BikeCam?.Body as FollowBody;

    private CameraOffsetZone? OffsetZone => _cameraOffsetZone.OrNull();

    /// <summary>Where this zone says, the camera stands and looks elsewhere.</summary>
    public void SetCameraOffsetZoneEnter(CameraOffsetZone zone) => _cameraOffsetZone = zone;

    /// <summary>Does nothing if another zone has taken over by now.</summary>
    public void SetCameraOffsetZoneExit(CameraOffsetZone zone)
    {
        if (_cameraOffsetZone == zone) _cameraOffsetZone = null;
    }

    /// <summary>Follows the bike of a drive that is watched.</summary>
    public void SetReplayBike(Transform target)
    {
        _replayBike = target;
        FindLoops();
        PlaceAt(target);
        BikeCam?.Priority = BaseCarCameraPriority;
        StopAllRoutines();
        isResetting = false;
        _currentBlendTime = _originalBlendTime;
        EndDeadTarget();
        foreach (VirtualCamera? end in (ReadOnlySpan<VirtualCamera?>)[DeadCam, RaceGoalCam, UprightGoalCam])
        {
            if (end is not null) DisableVirtualCamera(end);
        }

        if (Object.IsActive) StartRoutine(SnapBlendRoutine(isReplay: true));
    }

    /// <summary>Follows something else, until there is a new bike.</summary>
    public void SetTarget(Transform target) => BikeCam?.Follow = BikeCam.LookAt = target.Object;

    /// <summary>Follows the player's bike again, but without turning with it.</summary>
    public void ClearTarget()
    {
        BikeCam?.Follow = _target;
        BikeCam?.LookAt = BikeToFollow?.BikeLevel;
    }

    /// <summary>Called for each new bike, at the start and at every respawn.</summary>
    private void OnPlayerBikeSet()
    {
        FindTerrain();
        FindLoops();
        BikeCam?.Priority = BaseCarCameraPriority;
        if (IsReplay || Run?.PlayerBike is not { } bike) return;

        BikeToFollow = bike;
        _replayBike = null;
        ForgetSpeed();
        PlaceAt(bike.BikeLevel?.Transform ?? bike.Transform);
        ResetZoneCameras();
        if (Object.IsActive) StartRoutine(SnapBlendRoutine(isReplay: false));
        EndDeadTarget();
    }

    /// <summary>New bikes stand still, however fast the last one was: nobody waits for the camera to come near again.</summary>
    private void ForgetSpeed()
    {
        lastLerp = MinFov;
        BikeCam?.Lens.FieldOfView = lastLerp;
        _usualOffset = new Vector3(MinFollowOffsetX, _originalOffset.Y + _offsetDeltaY, _originalOffset.Z);
        _usualAim = new Vector3(_usualAim.X, _originalAimOffsetY, MinAimOffsetZ);
    }

    private void PlaceAt(Transform bike)
    {
        MoveTarget();
        ForgetFlight();
        if (BikeCam is not { } bikeCam) return;
        bikeCam.Transform.Position = bike.ToWorldPoint(Body?.Offset ?? default);
        bikeCam.Transform.LookAt(bike.Position, Vector3.UnitY);
        bikeCam.Follow = bikeCam.LookAt = bike.Object;
    }

    private void ClearTargets() => BikeCam?.Follow = BikeCam.LookAt = null;

    private void MoveTarget()
    {
        if (_replayBike is { Object.IsDestroyed: false } replayed) _target.Transform.Position = replayed.Position;
        else if (BikeToFollow is { } bike) _target.Transform.Position = bike.Position;
    }

    private void UpdateLensAndDistance()
    {
        if ((IsReplay && Run!.Ghost is null) || Run!.PlayerBike.OrNull() is null || !IsAlive || BikeCam is not { } bikeCam) return;
        float time = World.Clock.FrameTime;
        float t = GetSpeedFactor(time);

        float fov = MinFov + t * (MaxFov - MinFov) + (OffsetZone?.GetFovOffset ?? 0f);
        lastLerp = Numbers.MoveTowards(lastLerp, fov, FastestZoom);
        bikeCam.Lens.FieldOfView = lastLerp;
        MoveOffsets(bikeCam, t, time);
    }

    private float GetSpeedFactor(float time)
    {
        float t = Numbers.Clamp01(Velocity.Length() * BikeController.KmhPerMetrePerSecond / SpeedToReachMaxFovKMH);
        if (!IsReplay) return t;
        if (_smoothedFovT < 0f) _smoothedFovT = t;
        return _smoothedFovT += (t - _smoothedFovT) * ShareAfter(ReplaySpeedSmoothingSharpness, time);
    }

    private void MoveOffsets(VirtualCamera bikeCam, float t, float time)
    {
        CameraOffsetZone? zone = OffsetZone;
        float step = time * (zone is { GetShouldOverrideOffsetChangeSpeed: true } ? zone.GetOverridedOffsetChangeSpeed : MaxOffsetChengeSpeedd);
        var target = new Vector3(float.Lerp(MinFollowOffsetX, MaxFollowOffsetX, t), _originalOffset.Y + _offsetDeltaY, _originalOffset.Z);
        if (zone is not null) target += new Vector3(zone.GetFollowOffsetX, zone.GetFollowOffsetY, zone.GetFollowOffsetZ);
        _usualOffset = Vectors.MoveTowards(_usualOffset, target, step);

        float ahead = float.Lerp(MinAimOffsetZ, MaxAimOffsetZ, t) + (zone?.GetAimOffsetZ ?? 0f);
        _usualAim = Vectors.MoveTowards(_usualAim, new Vector3(_usualAim.X, zone?.GetAimOffsetY ?? _originalAimOffsetY, ahead), step);

        UpdateFlightView(time);
        (Vector3 eye, Vector3 aim) = _flightView.Apply(_usualOffset, _usualAim);
        Vector3 lift = Vector3.UnitY * GetLoopLift(time);
        Body?.Offset = eye + lift;
        bikeCam.Aim?.Offset = aim + lift;
    }

    /// <summary>The share of a way that is made up in some time, however that is cut into frames.</summary>
    private static float ShareAfter(float sharpness, float time) => Numbers.Clamp01(1f - MathF.Exp(-sharpness * time));

    /// <summary>Lets the camera be with a new bike at once, and only then trail behind it as usual.</summary>
    private IEnumerator SnapBlendRoutine(bool isReplay)
    {
        if (BikeCam is not { } bikeCam) yield break;
        _dampings ??= Dampings.Of(bikeCam);
        default(Dampings).GiveTo(bikeCam);
        _brain.DefaultBlendTime = 0f;
        _brain.Cut();
        yield return null;
        yield return Wait.GameSeconds(SnapTime);
        _dampings.Value.GiveTo(bikeCam);
        if (isReplay) _brain.DefaultBlendTime = _originalBlendTime;
    }
}
