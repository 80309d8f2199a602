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

    public static CameraController? Instance { get; private set; }

    public Camera Camera => Object.Get<Camera>()!;

    public void SetGameCameraEnabled(bool isEnabled)
    {
        if (isEnabled) CameraProvider.OnCameraChanged(Camera);
        Object.IsActiveItself = isEnabled;
    }

    /// <summary>The player has crossed the finish.</summary>
    public void OnGoalReached()
    {
    }

    protected override void OnWake()
    {
        Instance = this;
        Object.Scene!.Add(_target);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnLateFrame()
    {
        if (LevelController.Instance is not { PlayerBike: { IsDestroyed: false } bike }) return;
        _target.Transform.Position = bike.Transform.Position;
        BikeCam?.Follow = _target;
        BikeCam?.LookAt = _target;
    }
}
