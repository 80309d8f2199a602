using Korvalo.Engine.Cameras;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>Knows through which camera the player looks. Whoever takes over the view says so here.</summary>
public static class CameraProvider
{
    private static Camera? _currentCamera;

    public static event Action<Camera>? CameraChanged;

    /// <summary>The camera that was named last; while there is none, the first that draws to the screen.</summary>
    public static Camera? CurrentCamera
    {
        get => _currentCamera.OrNull() ?? FindMainCamera();
        set => _currentCamera = value;
    }

    public static void OnCameraChanged(Camera newCam)
    {
        _currentCamera = newCam;
        Callbacks.Raise(CameraChanged, newCam);
        ForcePerspective(newCam);
    }

    /// <summary>Lets the virtual camera that a camera shows insist on perspective, unless it insists on something already.</summary>
    public static void ForcePerspective(Camera camera)
    {
        if (camera.Object.Get<CameraBrain>()?.LiveCamera is not { } live) return;
        if (live.Lens.ProjectionOverride == ProjectionOverride.None) live.Lens.ProjectionOverride = ProjectionOverride.Perspective;
    }

    public static Transform? GetMainCameraTransform() => CurrentCamera?.Transform;

    private static Camera? FindMainCamera()
    {
        if (!GameWorld.IsEntered) return null;
        IReadOnlyList<Camera> cameras = GameWorld.Current.Picture.Cameras;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].Target is null) return cameras[i];
        }

        return null;
    }
}
