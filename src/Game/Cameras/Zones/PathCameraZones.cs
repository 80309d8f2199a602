/*
 * Switches extra cameras by how far the player's bike has come along the route, raising and
 * lowering their priorities. Once a route and a bike exist, Begin makes a ZoneRuntime for each
 * config, and they share one object that MoveTarget keeps at the bike. OnFrame then lets the zones
 * test the bike; one that changes may return a blend time, which the camera brain keeps only until
 * that blend is over.
 */
using System.Collections;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>Cameras that take over on stretches of the route. They outrank all others.</summary>
public sealed class PathCameraZones : Component
{
    public const int CameraOnPriority = 500;
    public const int CameraOffPriority = -1;

    public List<ZoneConfig> ZoneConfigs = [];

    private readonly List<ZoneRuntime> _zones = [];
    private SceneObject? _followed;
    private Routine? _restoring;
    private bool _isBikeNew = true;

    protected override void OnDisabled()
    {
        // The routine that puts the usual time back ends here, so it has to be put back at once.
        if (_restoring is null) return;
        _restoring.Stop();
        RestoreBlendTime();
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnPlayerBikeSet -= OnPlayerBikeSet;

    protected override void OnFrame()
    {
        // A null _followed means that Begin hasn't succeeded yet, and it is tried again in each
        // frame.
        if (_followed is null && !Begin()) return;
        if (LevelController.Instance?.PlayerBike is not { IsAlive: true } bike || CameraController.Instance is null) return;
        // Update runs for a new bike too: priorities change, and only the returned time is
        // dropped. If two zones return times in one frame, the later in the list decides.
        foreach (ZoneRuntime zone in _zones)
        {
            // Who comes back elsewhere is seen there at once.
            if (zone.VirtualCamera.IsAlive() && zone.Update(bike.LevelProgress01, bike.Position) is { } time && !_isBikeNew) BlendOnceIn(time);
        }

        _isBikeNew = false;
    }

    /// <summary>The bikes have moved.</summary>
    protected override void OnLateFrame() => MoveTarget();

    /// <summary>There has to be a route and a bike.</summary>
    private bool Begin()
    {
        if (LevelPath.Instance is not { IsInitialized: true } || LevelController.Instance is not { PlayerBike: not null } run) return false;
        _followed = new SceneObject("FollowTarget") { IsGenerated = true };
        Object.Children.Add(_followed);
        MoveTarget();
        foreach (ZoneConfig zone in ZoneConfigs) _zones.Add(new ZoneRuntime(zone, Object, _followed));
        run.OnPlayerBikeSet += OnPlayerBikeSet;
        return true;
    }

    /// <summary>Where somebody crashed, it stays.</summary>
    private void MoveTarget()
    {
        if (_followed is not null && RiddenBike.Find() is { IsAlive: true } bike) _followed.Transform.SetPose(bike.Position, bike.Heading);
    }

    private void OnPlayerBikeSet()
    {
        _isBikeNew = true;
        MoveTarget();
        foreach (ZoneRuntime zone in _zones) zone.SetTargets();
    }

    private void BlendOnceIn(float time)
    {
        if (CameraController.Instance?.Object.Get<CameraBrain>() is not { } brain) return;
        // The older routine could put the usual time back before the new blend has begun.
        _restoring?.Stop();
        brain.DefaultBlendTime = time;
        _restoring = StartRoutine(RestoreAfterBlend(brain));
    }

    private IEnumerator RestoreAfterBlend(CameraBrain brain)
    {
        // The priority has only just changed, so the blend may not be running yet, and a check now
        // could end the wait too early.
        yield return null;
        while (brain.IsBlending) yield return null;
        RestoreBlendTime();
    }

    private void RestoreBlendTime()
    {
        _restoring = null;
        CameraController.Instance?.RestoreBlendTime();
    }
}
