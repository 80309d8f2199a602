using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Shows the garage while it is switched on, and the ride while it isn't.</summary>
public sealed class GarageUI : Component
{
    public SceneObject? Garage;

    public void ToggleGarage(bool isEnabled)
    {
        Garage?.IsActiveItself = isEnabled;
        CameraController.Instance?.SetGameCameraEnabled(!isEnabled);
    }

    protected override void OnEnabled() => ToggleGarage(isEnabled: true);

    protected override void OnDisabled() => ToggleGarage(isEnabled: false);
}
