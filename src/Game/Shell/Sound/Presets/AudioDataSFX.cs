using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>A sound as designers describe it: it may have several takes, and is a little different each time.</summary>
public sealed class AudioDataSFX : DataAsset
{
    private const float HighestPitch = 3f;

    public List<SoundClip> clips = [];

    public Data audioData = new();

    /// <summary>Any of its takes.</summary>
    public SoundClip? Clip => clips.GetRandomElement();

    public float Volume => Math.Clamp(Vary(audioData.Volume, audioData.VolumeVariance), 0f, 1f);

    public float Pitch => Math.Clamp(Vary(audioData.Pitch, audioData.PitchVariance), -HighestPitch, HighestPitch);

    public float MINInterval => audioData.MinInterval;

    public float Delay => audioData.Delay;

    /// <param name="position">Where it comes from; without one it is heard everywhere alike.</param>
    /// <param name="parent">What it moves with.</param>
    public void Play(Vector3? position = null, SceneObject? parent = null, Data? overrideData = null) =>
        AudioManager.Instance?.PlaySFX(this, position, parent, overrideData);

    /// <inheritdoc cref="Play"/>
    public void PlayLooping(Vector3? position = null, SceneObject? parent = null, Data? overrideData = null) =>
        AudioManager.Instance?.PlaySFXLoop(this, position, parent, overrideData);

    /// <summary>A copy to change for one time.</summary>
    public Data GetData() => audioData with { };

    private static float Vary(float value, float variance) => RandomSource.Shared.Between(value - variance, value + variance);

    /// <summary>How a sound is played.</summary>
    public sealed record Data
    {
        public float Volume = 1f;

        /// <summary>How much louder or softer it may be each time.</summary>
        public float VolumeVariance;

        public float Pitch = 1f;
        public float PitchVariance;

        /// <summary>Real seconds after which it may be heard again.</summary>
        public float MinInterval;

        /// <summary>Real seconds to wait before it.</summary>
        public float Delay;
    }
}
