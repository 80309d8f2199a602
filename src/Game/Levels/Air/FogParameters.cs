using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

/// <summary>
/// A scene's own air and lens, for scenes without a theme: the theme of a level replaces the air as soon as the level is loaded.
/// Its light can be switched by things in the level.
/// </summary>
public sealed class FogParameters : Component
{
    /// <summary>Sets everything again each time it is switched on.</summary>
    public bool runOnEnable;

    public Colour fogColor = Colour.White;

    /// <summary>In metres, where the bike is 5 to 8 m away: no fog before.</summary>
    public float startDistance = 1f;

    /// <summary>In metres: hardly anything is seen beyond.</summary>
    public float endDistance = 200f;

    /// <summary>In degrees, for a bike that stands.</summary>
    public float maincamera_minFOV = 40f;

    /// <summary>In degrees, for a fast ride.</summary>
    public float maincamera_maxFOV = 60f;

    /// <summary>In km/h: how fast that is.</summary>
    public float maincamera_maxFOV_speed = 100f;

    public Colour ambientSkyColor = Colour.White;
    public Colour ambientEquatorColor = Colour.White;
    public Colour ambientGroundColor = Colour.White;

    /// <summary>The light on this object or below it obeys the level's light switches.</summary>
    public bool IsLightTogglable = true;

    private Light? childLight;

    protected override void OnEnabled()
    {
        if (runOnEnable) setTheParameters();
    }

    protected override void OnStart()
    {
        setTheParameters();
        childLight = Object.GetInChildren<Light>();
        if (IsLightTogglable) LevelController.Instance?.OnLightToggled += OnLightToggled;
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnLightToggled -= OnLightToggled;

    private void setTheParameters()
    {
        FogController.SetCurrentDefaultFog(new FogController.FogData(
            fogColor: fogColor,
            affectAmbient: true,
            skyColor: ambientSkyColor,
            equatorColor: ambientEquatorColor,
            groundColor: ambientGroundColor,
            lerpTime: 0f,
            startDistance: startDistance,
            endDistance: endDistance,
            affectFogColor: true));

        Camera? camera = LevelController.Instance is { } run ? run.MainCamera : CameraProvider.CurrentCamera;
        if (!camera.IsAlive()) return;
        camera.Background = fogColor;
        if (camera.Object.Get<CameraController>() is not { } controller) return;
        (controller.MinFov, controller.MaxFov, controller.SpeedToReachMaxFovKMH) = (maincamera_minFOV, maincamera_maxFOV, maincamera_maxFOV_speed);
    }

    private void OnLightToggled(bool toggle)
    {
        if (IsLightTogglable) childLight.OrNull()?.IsEnabled = toggle;
    }
}
