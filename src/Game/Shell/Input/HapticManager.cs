using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Shell.Input;

/// <summary>Lets the player feel what happens. One pulse at a time: what comes too soon after another is dropped.</summary>
public static class HapticManager
{
    /// <summary>Seconds of game time between two pulses.</summary>
    private const float HapticCooldownSeconds = 0.1f;

    private static readonly Dictionary<HapticPattern, HapticStep> Patterns = new()
    {
        [HapticPattern.TickHard] = new HapticStep(0, 10, 100),
        [HapticPattern.TickMedium] = new HapticStep(0, 10, 75),
        [HapticPattern.TickSoft] = new HapticStep(0, 10, 50),
        [HapticPattern.VibrateHard] = new HapticStep(0, 400, 50),
    };

    private static bool? _isHapticsEnabled;
    private static double _lastHapticTime = -1d;

    static HapticManager() => GameWorld.Entered += ResetStatics;

    /// <summary>There is something that can shake: nobody needs the setting without it.</summary>
    public static bool IsHapticsSupported => GamepadHaptics.IsThere;

    /// <summary>The player's choice, kept among the preferences.</summary>
    public static bool IsHapticsEnabled
    {
        get => _isHapticsEnabled ??= PlayerPrefsHelper.IsHapticsEnabled;
        set
        {
            _isHapticsEnabled = value;
            PlayerPrefsHelper.IsHapticsEnabled = value;
        }
    }

    public static void TickHard() => Play(HapticPattern.TickHard);

    public static void TickMedium() => Play(HapticPattern.TickMedium);

    public static void TickSoft() => Play(HapticPattern.TickSoft);

    public static void VibrateHard() => Play(HapticPattern.VibrateHard);

    public static void Play(HapticPattern pattern)
    {
        if (!IsHapticsEnabled || !Patterns.TryGetValue(pattern, out HapticStep step)) return;
        double now = GameWorld.Current.Clock.Time;
        if (now - _lastHapticTime < HapticCooldownSeconds) return;
        _lastHapticTime = now;
        GamepadHaptics.Play(step);
    }

    /// <summary>Plays pulses one after the other, as they are.</summary>
    internal static void Play(IReadOnlyList<HapticStep> steps)
    {
        long delay = 0;
        foreach (HapticStep step in steps)
        {
            delay += step.Delay;
            GamepadHaptics.Play(step with { Delay = delay });
            delay += step.Duration;
        }
    }

    /// <summary>For a game that begins anew.</summary>
    private static void ResetStatics()
    {
        _isHapticsEnabled = null;
        _lastHapticTime = -1d;
    }
}
