using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A switch that shows one of the player's settings whenever it is seen, and keeps what the player makes of it.</summary>
public sealed class ToggleButtonUI : Toggle
{
    public ToggleButtonUI(ToggleButtonType type)
        : base($"{type}")
    {
        OwnType = type;
        Changed = SetToggleStatus;
    }

    public ToggleButtonType OwnType { get; }

    protected override void OnEnabled() => SetSilently(GetIsToggled());

    private bool GetIsToggled()
    {
        switch (OwnType)
        {
            // Without anything that plays sounds they stay as they are.
            case ToggleButtonType.SFX: return SoundController.Instance is null ? IsOn : !SoundController.GetSoundFxIsMutedFromPlayerPrefs();
            case ToggleButtonType.Music: return SoundController.Instance is null ? IsOn : !SoundController.GetMusicIsMutedFromPlayerPrefs();
            case ToggleButtonType.Ghost: return PlayerPrefsHelper.UseGhosts;
            case ToggleButtonType.Notification: return PlayerPrefsHelper.NotificationsEnabled;
            default:
                D.LogError($"This toggle type is not supported! {OwnType}", this);
                return IsOn;
        }
    }

    private void SetToggleStatus(bool isToggled)
    {
        switch (OwnType)
        {
            case ToggleButtonType.SFX: SoundController.Instance?.MuteSoundFx(!isToggled); break;
            case ToggleButtonType.Music: SoundController.Instance?.MuteMusic(!isToggled); break;
            case ToggleButtonType.Ghost: PlayerPrefsHelper.UseGhosts = isToggled; break;
            case ToggleButtonType.Notification: PlayerPrefsHelper.NotificationsEnabled = isToggled; break;
        }
    }
}
