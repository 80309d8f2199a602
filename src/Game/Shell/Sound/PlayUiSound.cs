using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Sound;

/// <summary>A sound that something in the interface can be told to play.</summary>
public sealed class PlayUiSound : Component
{
    public UISoundType SFX = UISoundType.Button;

    public void PlaySound() => SoundController.Instance?.PlayUiSound(SFX);
}
