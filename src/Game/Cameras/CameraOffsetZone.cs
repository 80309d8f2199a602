using System.Collections;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras.Zones;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Game.Cameras;

/// <summary>While the player rides through it, the bike is seen from elsewhere. Needs a trigger.</summary>
public sealed class CameraOffsetZone : Component, ITriggerListener
{
    /// <summary>Metres farther to the side.</summary>
    public float FollowOffsetX = 5f;

    public float FollowOffsetY;
    public float FollowOffsetZ;

    /// <summary>Metres above the bike that the camera looks at, in place of what is usual.</summary>
    public float AimOffsetY;

    /// <summary>Metres farther ahead that it looks at.</summary>
    public float AimOffsetZ;

    /// <summary>Degrees that the lens opens.</summary>
    public float FovOffset;

    /// <summary>Seconds until all of this holds.</summary>
    public float EnterTime = 1.5f;

    public float ExitTime = 1.5f;

    public bool ShouldOverrideOffsetChangeSpeed;

    /// <summary>Metres per second at which the camera moves to its new place.</summary>
    public float OverridedOffsetChangeSpeed = 10f;

    private readonly Occupants _inside = new(countsLayersApart: false);
    private bool _isEnabled;
    private float _timer;

    /// <summary>How much of it holds.</summary>
    public float T01
    {
        get
        {
            float length = _isEnabled ? EnterTime : ExitTime;
            if (length <= 0.001f) return 1f;
            return _isEnabled ? _timer / length : (length - _timer) / length;
        }
    }

    public float GetFollowOffsetX => T01 * FollowOffsetX;

    public float GetFollowOffsetY => T01 * FollowOffsetY;

    public float GetFollowOffsetZ => T01 * FollowOffsetZ;

    public float GetAimOffsetY => T01 * AimOffsetY;

    public float GetAimOffsetZ => T01 * AimOffsetZ;

    public float GetFovOffset => T01 * FovOffset;

    public bool GetShouldOverrideOffsetChangeSpeed => ShouldOverrideOffsetChangeSpeed;

    public float GetOverridedOffsetChangeSpeed => OverridedOffsetChangeSpeed;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (RiddenBike.IsLiving(other) && _inside.Enter(own, other)) ToggleZone(true);
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (RiddenBike.IsLiving(other) && _inside.Leave(own, other)) ToggleZone(false);
    }

    protected override void OnStart() => LevelController.Instance?.OnPlayerBikeSet += ForgetBike;

    /// <summary>Its routines may have ended with its object, so it gives the camera back at once.</summary>
    protected override void OnDisabled()
    {
        StopAllRoutines();
        _inside.Clear();
        _isEnabled = false;
        CameraController.Instance?.SetCameraOffsetZoneExit(this);
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnPlayerBikeSet -= ForgetBike;

    /// <summary>A new bike hasn't come in yet, be it at a checkpoint or because a replay has turned to another rider.</summary>
    private void ForgetBike()
    {
        _inside.Clear();
        ToggleZone(false);
    }

    private void ToggleZone(bool isEnabled)
    {
        if (isEnabled == _isEnabled) return;
        if (isEnabled) CameraController.Instance?.SetCameraOffsetZoneEnter(this);
        StopAllRoutines();
        _isEnabled = isEnabled;
        if (IsRunning) StartRoutine(isEnabled ? Enter() : Exit());
    }

    private IEnumerator Enter()
    {
        for (_timer = 0f; _timer < EnterTime; _timer += World.Clock.FrameTime) yield return null;
        _timer = EnterTime;
    }

    private IEnumerator Exit()
    {
        for (_timer = 0f; _timer < ExitTime; _timer += World.Clock.FrameTime) yield return null;
        CameraController.Instance?.SetCameraOffsetZoneExit(this);
    }
}
