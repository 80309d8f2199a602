using Korvalo.Engine.Cameras;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Cameras.Zones;

/// <content>Bikes come and go while the zone stays.</content>
public sealed partial class CameraZone
{
    private void Subscribe()
    {
        LevelController.OnPlayerBikeOverridden += OnPlayerBikeOverridden;
        LevelController.Instance?.OnPlayerBikeSet += OnPlayerBikeSet;
        CameraController.Instance?.OnNewTargetSet += OnNewTargetSet;
        CameraController.Instance?.ZoneCamerasReset += OnZoneCamerasReset;
    }

    private void Unsubscribe()
    {
        LevelController.OnPlayerBikeOverridden -= OnPlayerBikeOverridden;
        LevelController.Instance?.OnPlayerBikeSet -= OnPlayerBikeSet;
        CameraController.Instance?.OnNewTargetSet -= OnNewTargetSet;
        CameraController.Instance?.ZoneCamerasReset -= OnZoneCamerasReset;
    }

    private void SetTargets()
    {
        if (!Cam.IsAlive()) return;
        Cam.Follow = ShouldFollowPlayer ? FollowTarget : _ownTargets.Follow;
        if (_group.IsAlive()) Cam.LookAt = _group.Object;
        else Cam.LookAt = ShouldLookAtPlayer ? AimTarget : _ownTargets.LookAt;
    }

    private void OnPlayerBikeSet()
    {
        SetTargets();
        if (LevelController.Instance?.PlayerBike is not { } bike) return;
        _isEnabled = false;
        if (_ownCollider is null || !_ownCollider.WorldBounds.Contains(bike.Position)) _isChangingOffset = false;
        if (_group is null || !AddPlayerToGroupComposer) return;

        // A bike that was destroyed before the next one came was never overridden.
        _group.Members.RemoveAll(static member => !member.Object.IsAlive());
        _group.Members.Add(new GroupMember(bike.Object));
    }

    private void OnPlayerBikeOverridden(BikeController previous) => _group?.Members.RemoveAll(member => member.Object == previous.Object);

    /// <summary>All extra cameras are off, since there is a new bike. It may stand in this very zone.</summary>
    private void OnZoneCamerasReset()
    {
        if (LevelController.Instance?.PlayerBike is not { IsAlive: true } bike || !_ownCollider.IsAlive() || !_ownCollider.IsPointInside(bike.Position)) return;
        _isEnabled = false;
        EnableCamera();
    }

    /// <summary>The rider has crashed: the camera stays where it is.</summary>
    private void OnNewTargetSet(Transform target)
    {
        if (Cam.IsAlive()) Cam.Follow = Cam.LookAt = null;
    }
}
