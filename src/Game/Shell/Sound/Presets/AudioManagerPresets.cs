/*
 * Looks up a sound by event type in its own dictionary and hands it to the shared AudioManager, to
 * play once or in a loop. While there is no manager, the lookup is skipped too.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>Sounds of a component's own, by what happens.</summary>
public sealed class AudioManagerPresets
{
    public SerializableDictionary<AudioPresetType, AudioDataSFX> presets = new();

    public void Play(AudioPresetType type, Vector3? position = null, SceneObject? parent = null) => AudioManager.Instance?.PlaySFX(presets[type], position, parent);

    public void PlayLooping(AudioPresetType type, Vector3? position = null, SceneObject? parent = null) =>
        AudioManager.Instance?.PlaySFXLoop(presets[type], position, parent);
}
