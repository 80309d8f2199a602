using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Garage;

/// <summary>Leads a camera along its track while a bike reaches a new stage, and tells the menu when that is over.</summary>
public sealed class DollyCartCamera : Component
{
    public float secondsUntilCameraPathFinished = 1f;

    /// <summary>Stands on a track, and may tremble.</summary>
    public VirtualCamera? vcam;

    /// <summary>How much of the track lies behind it, over the time that it has, both from 0 to 1.</summary>
    public Curve dollyTrackFollowCurve = Curve.EaseInOut();

    private float _secondsSinceStart;
    private bool _isFinished;
    private int? _shake;

    public void StartCameraShakeWithIntensityFor(float shakeIntensity, float shakeTime)
    {
        Noise(shakeIntensity);
        World.Tweens.Cancel(_shake);
        _shake = World.Tweens.Call(shakeTime, () => Noise(0f)).Id;
    }

    public void Noise(float amplitudeGain) => vcam?.Noise?.Gain = amplitudeGain;

    protected override void OnEnabled()
    {
        (_isFinished, _secondsSinceStart) = (false, 0f);
        Follow(0f);
    }

    protected override void OnFrame()
    {
        if (_isFinished) return;
        _secondsSinceStart += World.Clock.FrameTime;
        Follow(dollyTrackFollowCurve.At(_secondsSinceStart / secondsUntilCameraPathFinished));
        if (_secondsSinceStart < secondsUntilCameraPathFinished) return;
        _isFinished = true;
        MainMenuUI.Instance?.OnBikeUpgradeCeremonyPathFinished();
    }

    private void Follow(float part)
    {
        if (vcam?.Body is DollyBody dolly) dolly.Position = dolly.Length * part;
    }
}
