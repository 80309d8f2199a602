using Korvalo.Engine.Cameras;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Shows the menu's stage from where the open screen wants it seen. The picture glides from one view to the next.</summary>
public partial class MainMenuCameraHandler : Singleton<MainMenuCameraHandler>
{
    /// <summary>Those of the views; some share one. A view without one leaves the picture as it is.</summary>
    public Dictionary<MainMenuCameraState, VirtualCamera> Cameras = [];

    /// <summary>The real camera, which shows them.</summary>
    public Camera? mainCamera;

    public static MainMenuCameraState GetCameraStateAccordingToMenuState(MainMenuState state) => MainMenuFrame.Of(state).Camera;

    /// <param name="camera">Where it is to be seen from; Null leaves that to the state.</param>
    public void SetCameraAccordingToState(MainMenuState state, MainMenuCameraState camera) =>
        SetAllCameras(camera == MainMenuCameraState.Null ? GetCameraStateAccordingToMenuState(state) : camera);

    public void SetAllCameras(MainMenuCameraState camera)
    {
        VirtualCamera? chosen = Cameras.GetValueOrDefault(camera);
        foreach (VirtualCamera view in Cameras.Values) view.Object.IsActiveItself = view == chosen;
    }

    /// <summary>The player looks through the menu's camera from now on.</summary>
    public void OnCameraChanged()
    {
        if (mainCamera is not null) CameraProvider.OnCameraChanged(mainCamera);
    }
}
