/*
 * On waking it subscribes to one event of its object, and each use then leads through Triggered
 * and the delay handler to Play. The cool-down is checked when Play runs, not when the trigger
 * comes.
 */
using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell.Sound;

/// <summary>Sounds when the button, slider or toggle that it belongs to is used, or when it appears.</summary>
public sealed class SFXUI : SFXBase
{
    public UISoundType type;
    public bool playOnEnable;

    public void Triggered() => delayHandler.Invoke(Play);

    public void Play()
    {
        double now = World.Clock.Time;
        // With a coolDown of 0.5 and a last sound at 10, a call at 10.3 is dropped and one at 10.5
        // plays. The initial negative infinity lets the first through.
        if (now - lastPlayTime < coolDown) return;
        SoundControllerWrapper.PlayUISFX(type, volume, GetPitch());
        lastPlayTime = now;
    }

    public void ButtonCallBack() => Triggered();

    public void SliderCallBack(float value) => Triggered();

    public void ToggleCallback(bool isOn) => Triggered();

    protected override void OnWake()
    {
        if (Object is Slider slider) slider.Changed += SliderCallBack;
        else if (Object is Toggle toggle) toggle.Changed += ToggleCallback;
        else if (Object is Control button) button.Clicked += ButtonCallBack;
        else if (!playOnEnable) D.LogError("SFXUI attached to unsupported component. Supported components are Button, Slider, Toggle, or use Play On Enable.", this);
    }

    protected override void OnEnabled()
    {
        if (playOnEnable) Triggered();
    }
}
