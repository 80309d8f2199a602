using Korvalo.Engine.Cameras;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Shows the menu's stage from where the open screen wants it seen. The picture glides from one view to the next.</summary>
public class MainMenuCameraHandler : Singleton<MainMenuCameraHandler>
{
    /// <summary>Those of the views; some share one. A view without one leaves the picture as it is.</summary>
    public Dictionary<MainMenuCameraState, VirtualCamera> Cameras = [];

    /// <summary>The real camera, which shows them.</summary>
    public Camera? mainCamera;

    /// <summary>Where the views are. Only the place of the present one is there, and none is left by a glide.</summary>
    public List<SceneObject> places = [];

    /// <summary>Sends the blows that make the view tremble; made when the first is needed.</summary>
    public ImpulseSource? punchImpulseSource;

    private const float GlideSeconds = 0.42f;

    private bool _cuts;

    internal MenuCameraPunch Punch { get; private set; } = null!;

    /// <summary>What the real camera shows.</summary>
    internal VirtualCamera? LiveCamera => mainCamera?.Object.Get<CameraBrain>()?.LiveCamera;

    public static MainMenuCameraState GetCameraStateAccordingToMenuState(MainMenuState state) => MainMenuFrame.Of(state).Camera;

    /// <param name="camera">Where it is to be seen from; Null leaves that to the state.</param>
    public void SetCameraAccordingToState(MainMenuState state, MainMenuCameraState camera) =>
        SetAllCameras(camera == MainMenuCameraState.Null ? GetCameraStateAccordingToMenuState(state) : camera);

    public void SetAllCameras(MainMenuCameraState camera)
    {
        VirtualCamera? chosen = Cameras.GetValueOrDefault(camera);
        foreach (VirtualCamera view in Cameras.Values) view.Object.IsActiveItself = view == chosen;
        if (chosen is null) return;
        foreach (SceneObject place in places) place.IsActiveItself = chosen.Object.IsWithin(place);
    }

    /// <summary>Shows another view at once.</summary>
    public void CutTo(MainMenuCameraState camera)
    {
        _cuts = true;
        SetAllCameras(camera);
    }

    /// <summary>The player looks through the menu's camera from now on.</summary>
    public void OnCameraChanged()
    {
        if (mainCamera is not null) CameraProvider.OnCameraChanged(mainCamera);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Punch = new MenuCameraPunch(this);
        mainCamera?.Object.Get<CameraBrain>()?.BlendOverride = GetBlendTime;
    }

    protected override void OnFrame() => Punch.Tick();

    protected override void OnDisabled() => Punch.Cancel();

    private float GetBlendTime(VirtualCamera from, VirtualCamera to, float seconds)
    {
        bool cuts = _cuts;
        _cuts = false;
        if (cuts || FindPlace(from) != FindPlace(to)) return 0f;
        return to.Object.Get<StandView>() is null ? seconds : GlideSeconds;
    }

    private SceneObject? FindPlace(VirtualCamera view) => places.Find(view.Object.IsWithin);
}
