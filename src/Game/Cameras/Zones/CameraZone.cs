using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>While the player rides through its trigger, the ride is seen through a camera of the level.</summary>
public sealed partial class CameraZone : Component, ITriggerListener
{
    public bool ShouldFollowPlayer;

    public bool ShouldLookAtPlayer;

    /// <summary>An object below this one has it.</summary>
    public VirtualCamera? Cam;

    /// <summary>Metres from the bike to what is looked at, reached little by little.</summary>
    public Vector3 AimOffset;

    public Easing AimEasing = Easing.EaseInOutCubic;

    public SceneObject? FollowTarget;

    public SceneObject? AimTarget;

    /// <summary>Offsets go by the way that the bike rides, also round bends.</summary>
    public bool UseBikeCoordinates;

    /// <summary>The camera's own frame stays as the level has it.</summary>
    public bool KeepCameraBindingMode;

    public bool UseCustomEnterBlendTime;

    /// <summary>In seconds.</summary>
    public float CustomEnterTime = UsualTime;

    public bool UseCustomExitBlendTime;

    /// <summary>In seconds.</summary>
    public float CustomExitTime = UsualTime;

    public bool UseCustomPriority;

    public int CustomPriority = CameraController.InsideCameraZonePriority;

    /// <summary>The camera looks at several things at once, and the bike is one of them.</summary>
    public bool AddPlayerToGroupComposer;

    /// <summary>Metres that the camera is away from its place at first.</summary>
    public Vector3 SimpleDollyOffset;

    /// <summary>Seconds until it is there.</summary>
    public float SimpleDollyOffsetDuration;

    private const float UsualTime = 1.5f;

    /// <summary>Metres beyond the zone at which a bike that never left it is gone.</summary>
    private const float LostAfter = 10f;

    private readonly Occupants _inside = new(countsLayersApart: false);
    private Collider? _ownCollider;
    private TargetGroup? _group;
    private (SceneObject? Follow, SceneObject? LookAt) _ownTargets;
    private bool _playerHasEntered;
    private bool _isEnabled;
    private bool _isChangingOffset;
    private float _timer;
    private float _dollyTime;
    private float _untilCheck = 1f;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (RiddenBike.IsLiving(other) && _inside.Enter(own, other)) EnableCamera();
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (RiddenBike.IsLiving(other) && _inside.Leave(own, other)) DisableCamera();
    }

    protected override void OnStart()
    {
        _ownCollider = Object.Get<Collider>();
        FollowTarget = FollowTarget.OrNull() ?? AddPoint("FollowTarget");
        AimTarget = AimTarget.OrNull() ?? AddPoint("AimTarget");
        if (Cam.OrNull() is not { } camera) return;
        camera.Priority = 0;
        camera.Object.IsActiveItself = false;
        if (AddPlayerToGroupComposer) _group = Object.GetInChildren<TargetGroup>(includeInactive: true) ?? AddPoint("Group Composer").Add<TargetGroup>();
        if (UseBikeCoordinates && !KeepCameraBindingMode && camera.Body is FollowBody body) body.Frame = FollowFrame.TargetHeading;
        _ownTargets = (camera.Follow, camera.LookAt);
        camera.Lens.FarDistance = CameraController.Instance?.FarClippingPlane ?? camera.Lens.FarDistance;
        SetTargets();
        Subscribe();
        if (LevelController.Instance?.PlayerBike is not null) OnPlayerBikeSet();
    }

    /// <summary>Nobody can leave it any more.</summary>
    protected override void OnDisabled()
    {
        _inside.Clear();
        if (_playerHasEntered) DisableCamera();
    }

    protected override void OnDestroyed() => Unsubscribe();

    protected override void OnFrame()
    {
        _untilCheck -= World.Clock.FrameTime;
        if (_untilCheck > 0f) return;
        _untilCheck = 1f;
        ForgetLostBike();
    }

    /// <summary>The bikes have moved.</summary>
    protected override void OnLateFrame()
    {
        if (RiddenBike.Find() is not { } bike || !FollowTarget.IsAlive() || !AimTarget.IsAlive()) return;
        FollowTarget.Transform.Position = bike.Position + GetDollyOffset();
        AimTarget.Transform.Position = bike.Position + GetAimShare() * AimOffset;
        if (!UseBikeCoordinates) return;
        FollowTarget.Transform.Rotation = bike.Heading;
        if (!bike.IsShown) AimTarget.Transform.Rotation = bike.Heading;
    }

    private SceneObject AddPoint(string name)
    {
        var point = new SceneObject(name) { IsGenerated = true };
        Object.Children.Add(point);
        return point;
    }

    private void EnableCamera()
    {
        _playerHasEntered = true;
        if (_isEnabled || !Cam.IsAlive()) return;
        _timer = 0f;
        _isChangingOffset = _isEnabled = true;
        CameraController.Instance?.SetVirtualCamera(
            Cam, VirtualCameraType.CameraZone, UseCustomEnterBlendTime ? CustomEnterTime : null, UseCustomPriority ? CustomPriority : null);
        _dollyTime = SimpleDollyOffsetDuration;
    }

    private void DisableCamera()
    {
        _playerHasEntered = false;
        _timer = 0f;
        _isChangingOffset = true;
        _isEnabled = false;
        if (Cam.IsAlive()) CameraController.Instance?.DisableVirtualCamera(Cam, UseCustomExitBlendTime ? CustomExitTime : null);
    }

    /// <summary>A bike that came back elsewhere has never left the trigger.</summary>
    private void ForgetLostBike()
    {
        if (!_playerHasEntered || !_ownCollider.IsAlive() || LevelController.Instance?.PlayerBike is not { IsAlive: true } bike) return;
        Bounds room = _ownCollider.WorldBounds;
        float size = MathF.Max(room.Size.X, MathF.Max(room.Size.Y, room.Size.Z));
        if (Vector3.Distance(room.Centre, bike.Position) <= size + LostAfter) return;
        _inside.Clear();
        DisableCamera();
    }

    private Vector3 GetDollyOffset()
    {
        if (SimpleDollyOffsetDuration <= 0f || _dollyTime <= 0f) return Vector3.Zero;
        float left = Numbers.SmoothStep(_dollyTime / SimpleDollyOffsetDuration);
        _dollyTime -= World.Clock.FrameTime;
        return SimpleDollyOffset * left;
    }

    /// <summary>How much of the offset holds. Each call goes on by a frame.</summary>
    private float GetAimShare()
    {
        if (!_isChangingOffset) return _isEnabled ? 1f : 0f;
        _timer += World.Clock.FrameTime;
        float length = _isEnabled
            ? UseCustomEnterBlendTime ? CustomEnterTime : UsualTime
            : UseCustomExitBlendTime ? CustomExitTime : UsualTime;
        if (_timer > length) _isChangingOffset = false;
        float share = length > 0f ? MathF.Min(1f, _timer / length) : 1f;
        return AimEasing.At(_isEnabled ? share : 1f - share);
    }
}
