/*
 * Keeps a virtual camera for one stretch of the route and turns it on and off by its priority. The
 * constructor builds the camera from the config, puts it in its place and gives it its targets;
 * LevelPath has to exist by then. After that, Update takes the bike's progress and position in
 * each frame, and SetTargets is called again whenever the bike is replaced.
 */
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>The camera of a stretch of the route.</summary>
internal sealed class ZoneRuntime
{
    private readonly ZoneConfig _zone;
    private readonly SceneObject _followed;
    private readonly TargetGroup? _group;

    /// <param name="followed">Goes where the bike goes.</param>
    public ZoneRuntime(ZoneConfig zone, SceneObject parent, SceneObject followed)
    {
        (_zone, _followed) = (zone, followed);
        VirtualCamera = new VirtualCamera
        {
            Priority = PathCameraZones.CameraOffPriority,
            Aim = new CameraAim { HorizontalDamping = 0.15f, VerticalDamping = 0.4f, Offset = zone.AimOffset },
            Body = zone.PositionMode == CameraPositionMode.DollyTrack
                ? new DollyBody { Track = zone.DollyPath }
                : new FollowBody { Frame = FollowFrame.TargetHeading, Damping = new Vector3(0.25f, 0.9f, 0.75f), Offset = zone.FollowOffset },
        };
        // An angle of the zone's own is set once, here; with UseMainCamera, Update copies the
        // whole lens instead.
        if (zone.FovMode == FOVMode.Override) VirtualCamera.Lens.FieldOfView = zone.FOV;
        VirtualCamera.Lens.FarDistance = CameraController.Instance?.FarClippingPlane ?? VirtualCamera.Lens.FarDistance;

        parent.Children.Add(new SceneObject("ZoneCamera") { IsGenerated = true, Components = { VirtualCamera } });
        Place();
        if (zone is { AimMode: CameraAimMode.TargetGroup, TargetGroup: not null })
        {
            _group = new TargetGroup();
            parent.Children.Add(new SceneObject("Group Composer") { IsGenerated = true, Components = { _group } });
        }

        SetTargets();
    }

    public VirtualCamera VirtualCamera { get; }

    public bool IsInside { get; private set; }

    /// <summary>There is another bike.</summary>
    public void SetTargets()
    {
        // In the other modes nothing is followed, so the camera stays where Place put it or runs
        // along its track.
        VirtualCamera.Follow = _zone.PositionMode == CameraPositionMode.FollowPlayer ? _followed : null;
        VirtualCamera.LookAt = _zone.AimMode switch
        {
            CameraAimMode.LookAtPlayer => _followed,
            CameraAimMode.Transform => _zone.AimTransform,
            CameraAimMode.TargetGroup => _group?.Object,
            _ => null,
        };
        if (_group is null) return;
        // A fresh list drops the previous bike and keeps the player's bike out of the config's own
        // list.
        _group.Members = [.. _zone.TargetGroup!.Targets];
        if (_zone.TargetGroup.AddPlayerToGroupComposer) _group.Members.Add(new GroupMember(LevelController.Instance?.PlayerBike?.Object));
    }

    /// <summary>Looks whether the bike is in it now.</summary>
    /// <returns>Seconds of the blend that begins, if it isn't to take the usual time.</returns>
    public float? Update(float progress, Vector3 position)
    {
        bool wasInside = IsInside;
        IsInside = _zone.Holds(progress, position.Y);
        // Copied in each frame inside, so it goes along with changes; after leaving, the last lens
        // stays for the blend out.
        if (IsInside && _zone.FovMode == FOVMode.UseMainCamera && CameraController.Instance is { } usual) VirtualCamera.Lens = usual.GetCameraLens();
        // Done outside the stretch too, so that the camera is already at the right point when it
        // takes over.
        if (VirtualCamera.Body is DollyBody { Track: not null } rail) rail.Position = rail.FindNearest(position);
        if (IsInside == wasInside) return null;
        // Zero counts as not set: 0 becomes 500, while 600 stays 600.
        int priority = _zone.Priority == 0 ? PathCameraZones.CameraOnPriority : _zone.Priority;
        VirtualCamera.Priority = IsInside ? priority : PathCameraZones.CameraOffPriority;
        return IsInside ? _zone.OwnEnterTime : _zone.OwnExitTime;
    }

    private void Place()
    {
        Transform camera = VirtualCamera.Transform;
        LevelPath route = LevelPath.Instance!;
        // Read once, so a FollowTransform that moves later doesn't take the camera along. One that
        // is gone falls to the last case, the start of the stretch; so does DollyTrack, until
        // Update moves it along its rail.
        camera.Position = _zone.PositionMode switch
        {
            CameraPositionMode.Fixed => _zone.CameraPosition,
            CameraPositionMode.LevelPathOffset => route.GetPathPosition(_zone.LevelPathPosition).Position + _zone.LevelPathOffset,
            CameraPositionMode.Transform when _zone.FollowTransform.IsAlive() => _zone.FollowTransform.Transform.Position,
            CameraPositionMode.FollowPlayer => route.GetPathPosition(_zone.Start).Position + _zone.FollowOffset,
            _ => route.GetPathPosition(_zone.Start).Position,
        };
        // Nothing turns it away again through a target, since SetTargets leaves LookAt null in
        // this mode.
        if (_zone.AimMode == CameraAimMode.Fixed) camera.Rotation = Rotations.FromEuler(_zone.CameraEulerAngles);
    }
}
