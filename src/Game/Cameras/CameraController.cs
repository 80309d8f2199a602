using Korvalo.Engine.Cameras;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Cameras;

/// <summary>The camera that shows the ride. It outlives the levels.</summary>
public partial class CameraController : Component
{
    /// <summary>Shows the player's bike.</summary>
    public VirtualCamera? BikeCam;

    /// <summary>Goes where the bike goes, and never turns.</summary>
    private readonly SceneObject _target = new("CameraTarget");

    /// <summary>Those that levels have switched on.</summary>
    private readonly List<VirtualCamera> _currentCameras = [];

    private bool _isLeftBehind;

    public static CameraController? Instance { get; private set; }

    public Camera Camera => Object.Get<Camera>()!;

    public void SetGameCameraEnabled(bool isEnabled)
    {
        if (isEnabled) CameraProvider.OnCameraChanged(Camera);
        Object.IsActiveItself = isEnabled;
    }

    /// <summary>The player has crossed the finish: the camera stays where it is and lets the bike go.</summary>
    public void OnGoalReached() => _isLeftBehind = true;

    /// <summary>Follows a bike that rides a recorded drive.</summary>
    public void SetReplayBike(Transform target)
    {
    }

    /// <summary>Shows the world through another camera, if it matters more than the present one.</summary>
    /// <param name="customEnterTime">Seconds of the blend; the usual ones without it.</param>
    /// <param name="customPriority">In place of that of its type.</param>
    public void SetVirtualCamera(VirtualCamera camera, VirtualCameraType type, float? customEnterTime = null, int? customPriority = null)
    {
        if (_currentCameras.Contains(camera)) return;
        _currentCameras.Add(camera);
        camera.Priority = customPriority ?? GetPriority(type);
        camera.Object.IsActiveItself = true;
    }

    /// <param name="customExitTime">Seconds of the blend; the usual ones without it.</param>
    public void DisableVirtualCamera(VirtualCamera camera, float? customExitTime = null)
    {
        camera.Priority = 0;
        camera.Object.IsActiveItself = false;
        _currentCameras.Remove(camera);
    }

    protected override void OnWake()
    {
        Instance = this;
        Object.Scene!.Add(_target);
    }

    protected override void OnStart() => LevelController.Instance?.OnPlayerBikeSet += OnPlayerBikeSet;

    protected override void OnDestroyed()
    {
        LevelController.Instance?.OnPlayerBikeSet -= OnPlayerBikeSet;
        if (Instance == this) Instance = null;
    }

    protected override void OnLateFrame()
    {
        if (_isLeftBehind || LevelController.Instance is not { PlayerBike: { } bike }) return;
        _target.Transform.Position = bike.Transform.Position;
        BikeCam?.Follow = _target;
        BikeCam?.LookAt = _target;
    }

    private static int GetPriority(VirtualCameraType type) => type switch
    {
        VirtualCameraType.Start => 16,
        VirtualCameraType.CameraZone => 20,
        VirtualCameraType.Death or VirtualCameraType.Goal => 45,
        _ => 15,
    };

    private void OnPlayerBikeSet()
    {
        _isLeftBehind = false;
        foreach (VirtualCamera camera in _currentCameras.Where(static camera => !camera.IsDestroyed)) camera.Object.IsActiveItself = false;
        _currentCameras.Clear();
    }
}
