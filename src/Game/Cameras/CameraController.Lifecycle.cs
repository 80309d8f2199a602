/*
 * Ties the camera to the engine's callbacks and the level's events. Waking publishes the instance
 * and hooks into the brain and the weather; starting makes the follow target, stores the bike
 * camera's usual offsets and listens for new bikes and the finish. Each frame then moves the
 * target first and the views that depend on it afterwards. Disabling and destroying undo this in
 * two stages, so the subscriptions last while it is merely disabled.
 */
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras;

/// <content>From its beginning to its end.</content>
public sealed partial class CameraController
{
    protected override void OnWake()
    {
        Instance = this;
        _brain = Object.Get<CameraBrain>()!;
        _originalBlendTime = _currentBlendTime = _brain.DefaultBlendTime;
        CameraEvents.WeatherChanged += OnWeatherChanged;
        _brain.Updated += KeepAboveTerrain;
        _brain.CameraActivated += OnCameraActivated;
    }

    protected override void OnStart()
    {
        _target = new SceneObject("CameraTarget") { IsGenerated = true };
        Object.Scene!.Add(_target);
        lastLerp = MinFov;
        if (BikeCam is { } bikeCam)
        {
            bikeCam.Object.MoveTo(null, keepWorldPose: true);
            SetCameraProperties(bikeCam);
            _originalOffset = _usualOffset = Body?.Offset ?? default;
            _usualAim = BikeCam.Aim?.Offset ?? default;
            _originalAimOffsetY = _usualAim.Y;
        }

        CreateWeatherParticles();
        if (Run is not { } run) return;
        // A bike that is already there gets its call by hand. This comes after the offsets are
        // stored, since ForgetSpeed builds on them.
        if (run.PlayerBike.IsAlive()) OnPlayerBikeSet();
        run.OnPlayerBikeSet += OnPlayerBikeSet;
        run.OnGameFinished += OnGameFinished;
    }

    protected override void OnEnabled() => BikeCam?.Object.IsActiveItself = true;

    /// <summary>Routines end with it, so it leaves everything as they would have.</summary>
    protected override void OnDisabled()
    {
        isResetting = false;
        SetBlendTime(_originalBlendTime);

        // They would outrank the cameras of the menu.
        SwitchExtraCamerasOff();
        if (BikeCam.OrNull() is not { } bikeCam) return;
        // A snap that was cut short would otherwise leave the bike's camera without lag.
        _dampings?.GiveTo(bikeCam);
        bikeCam.Object.IsActiveItself = false;
    }

    protected override void OnDestroyed()
    {
        CameraEvents.WeatherChanged -= OnWeatherChanged;
        _brain.Updated -= KeepAboveTerrain;
        _brain.CameraActivated -= OnCameraActivated;
        if (Run is { } run)
        {
            run.OnPlayerBikeSet -= OnPlayerBikeSet;
            run.OnGameFinished -= OnGameFinished;
        }

        if (Instance == this) Instance = null;
    }

    protected override void OnFrame()
    {
        if (Run is not { GameState: not Levels.GameState.Null }) return;
        MoveTarget();
        UpdateLensAndDistance();
        UpdateDeadTarget();
        UpdateWinner();
        // Runs after the offsets have moved, so a lift found here reaches them in the next frame.
        UpdateForceAboveTerrain();
        UpdateWeather();
    }
}
