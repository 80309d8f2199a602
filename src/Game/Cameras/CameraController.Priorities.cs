using System.Collections;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Cameras;

/// <content>Gives the picture to other cameras and takes it back.</content>
public sealed partial class CameraController
{
    public const int CartCarCameraPriority = 16;
    public const int BaseCarCameraPriority = 15;
    public const int InsideCameraZonePriority = 20;
    public const int GoalCameraZonePriority = 45;

    private readonly List<VirtualCamera> _currentCameras = [];
    private CameraBrain _brain = null!;
    private Routine? _temporaryTimeRoutine;
    private bool isResetting;
    private float _originalBlendTime;
    private float _currentBlendTime;

    /// <summary>All extra cameras have just been switched off, since there is a new bike: whoever has it inside may switch on again.</summary>
    public event Action? ZoneCamerasReset;

    public static int GetPriority(VirtualCameraType type)
    {
        switch (type)
        {
            case VirtualCameraType.Start: return CartCarCameraPriority;
            case VirtualCameraType.Car: return BaseCarCameraPriority;
            case VirtualCameraType.CameraZone: return InsideCameraZonePriority;
            case VirtualCameraType.Death or VirtualCameraType.Goal: return GoalCameraZonePriority;
            default:
                D.LogError("??");
                return BaseCarCameraPriority;
        }
    }

    /// <summary>Switches an extra camera on. It is shown if no other has a higher priority.</summary>
    /// <param name="customEnterTime">Seconds of the blend, if not the usual ones.</param>
    public void SetVirtualCamera(VirtualCamera camera, VirtualCameraType type, float? customEnterTime = null, int? customPriority = null)
    {
        if (_currentCameras.Contains(camera)) return;
        int priority = customPriority ?? GetPriority(type);
        if (!isResetting && customEnterTime is { } time && GetCurrentPriority() < priority) SetTemporaryTime(time);
        camera.Object.IsActiveItself = true;
        camera.Priority = priority;
        _currentCameras.Add(camera);
    }

    /// <summary>Switches an extra camera off, once it has left the picture.</summary>
    public void DisableVirtualCamera(VirtualCamera camera, float? customExitTime = null)
    {
        camera.Priority = 0;
        if (!_currentCameras.Remove(camera))
        {
            camera.Object.IsActiveItself = false;
            return;
        }

        if (!isResetting && customExitTime is { } time) SetTemporaryTime(time);
        if (Object.IsActive) StartRoutine(DisableCameraRoutine(camera, _currentBlendTime));
        else camera.Object.IsActiveItself = false;
    }

    /// <summary>Seconds of all blends from now on.</summary>
    public void SetBlendTime(float time) => _currentBlendTime = _brain.DefaultBlendTime = time;

    /// <summary>Lets blends take as long as they usually do, unless somebody else has just asked for another time.</summary>
    public void RestoreBlendTime() => _brain.DefaultBlendTime = _currentBlendTime;

    /// <summary>Sees to a camera that comes into the picture.</summary>
    public void OnCameraActivated(VirtualCamera cam1, VirtualCamera? cam2)
    {
        if (cam1 == cam2)
        {
            cam1.Object.IsActiveItself = false;
            cam1.Object.IsActiveItself = true;
        }

        SetCameraProperties(cam1);
        if (cam2.IsAlive()) SetCameraProperties(cam2);
    }

    private int GetCurrentPriority()
    {
        int highest = BaseCarCameraPriority;
        for (int i = _currentCameras.Count - 1; i >= 0; i--)
        {
            // Cameras go with their level.
            if (_currentCameras[i].IsDestroyed) _currentCameras.RemoveAt(i);
            else highest = Math.Max(highest, _currentCameras[i].Priority);
        }

        return highest;
    }

    private void SetCameraProperties(VirtualCamera camera)
    {
        camera.Lens.NearDistance = NearClipPlane;
        camera.Lens.FarDistance = FarClippingPlane;
    }

    private void SetTemporaryTime(float time)
    {
        if (isResetting)
        {
            D.LogError("don't do this!", this);
            return;
        }

        _temporaryTimeRoutine?.Stop();
        _temporaryTimeRoutine = Object.IsActive ? StartRoutine(SetTemporaryTimeRoutine(time)) : null;
    }

    private IEnumerator SetTemporaryTimeRoutine(float time)
    {
        SetBlendTime(time);
        yield return Wait.GameSeconds(time);
        SetBlendTime(_originalBlendTime);
    }

    private IEnumerator DisableCameraRoutine(VirtualCamera camera, float time)
    {
        yield return Wait.GameSeconds(time);
        if (camera.IsAlive() && !_currentCameras.Contains(camera)) camera.Object.IsActiveItself = false;
    }

    /// <summary>Leaves the picture to the bike's camera alone. What else is switched on in this frame cuts in.</summary>
    private void ResetZoneCameras()
    {
        StopAllRoutines();
        SwitchExtraCamerasOff();
        MoveTarget();
        if (Object.IsActive) StartRoutine(ResetRoutine());
        Callbacks.Raise(ZoneCamerasReset, this);
    }

    private void SwitchExtraCamerasOff()
    {
        foreach (VirtualCamera camera in _currentCameras)
        {
            if (camera.IsDestroyed) continue;
            camera.Priority = 0;
            camera.Object.IsActiveItself = false;
        }

        _currentCameras.Clear();
    }

    private IEnumerator ResetRoutine()
    {
        isResetting = true;
        SetBlendTime(0f);
        yield return null;
        yield return null;
        isResetting = false;
        SetBlendTime(_originalBlendTime);
    }
}
