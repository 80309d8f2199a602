/*
 * Binds a switch to one stored setting, chosen by the type given at construction. The base class
 * calls GetIsToggled whenever the switch is enabled, and hands SetToggleStatus to Changed as the
 * way to store a new state. Sound settings are kept as "muted", so both directions negate them;
 * the other two pass through as they are.
 */
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>The switch of a setting that has a place in <see cref="ToggleButtonType"/>.</summary>
public sealed class ToggleButtonUI(ToggleButtonType type)
    : SettingSwitch($"{type}", () => GetIsToggled(type), isToggled => SetToggleStatus(type, isToggled))
{
    public ToggleButtonType OwnType => type;

    private static bool? GetIsToggled(ToggleButtonType type)
    {
        switch (type)
        {
            // Null, where there is no sound controller, leaves the switch as it stands, since
            // SettingSwitch then falls back to IsOn.
            case ToggleButtonType.SFX: return SoundController.Instance is null ? null : !SoundController.GetSoundFxIsMutedFromPlayerPrefs();
            case ToggleButtonType.Music: return SoundController.Instance is null ? null : !SoundController.GetMusicIsMutedFromPlayerPrefs();
            case ToggleButtonType.Ghost: return PlayerPrefsHelper.UseGhosts;
            case ToggleButtonType.Notification: return PlayerPrefsHelper.NotificationsEnabled;
            default:
                D.LogError($"This toggle type is not supported! {type}");
                return null;
        }
    }

    private static void SetToggleStatus(ToggleButtonType type, bool isToggled)
    {
        switch (type)
        {
            case ToggleButtonType.SFX: SoundController.Instance?.MuteSoundFx(!isToggled); break;
            case ToggleButtonType.Music: SoundController.Instance?.MuteMusic(!isToggled); break;
            case ToggleButtonType.Ghost: PlayerPrefsHelper.UseGhosts = isToggled; break;
            case ToggleButtonType.Notification: PlayerPrefsHelper.NotificationsEnabled = isToggled; break;
        }
    }
}
