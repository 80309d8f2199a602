using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

/// <summary>Plays pulses on gamepads, while the player holds one.</summary>
internal static class GamepadHaptics
{
    /// <summary>Motors of gamepads take longer to turn at all than a phone takes for a whole tick.</summary>
    private const float ShortestPulse = 0.06f;

    /// <summary>And they need about twice the power to be felt.</summary>
    private const float FullStrength = 128f;

    public static bool IsThere => GameWorld.Current.Input.Devices.Any(static device => device is Gamepad);

    public static void Play(HapticStep step)
    {
        if (step.Delay > 0) GameWorld.Current.Tweens.Call(step.Delay / 1000f, () => Shake(step));
        else Shake(step);
    }

    private static void Shake(HapticStep step)
    {
        if (InputManager.Instance is not { CurrentScheme: InputManager.InputScheme.Gamepad } input) return;
        float strength = step.Strength / FullStrength;
        IReadOnlyList<InputDevice> devices = input.World.Input.Devices;
        for (int i = 0; i < devices.Count; i++)
        {
            if (devices[i] is Gamepad gamepad) gamepad.Rumble(strength, strength, MathF.Max(ShortestPulse, step.Duration / 1000f));
        }
    }
}
