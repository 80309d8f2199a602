using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Sound;

/// <summary>Is heard from where its object is, again and again, for as long as that is there.</summary>
public sealed class StandingSound : Component
{
    public SoundClip? Clip;

    /// <summary>0 to 1.</summary>
    public float Volume = 1f;

    /// <summary>Metres from the listener within which it is as loud as it gets.</summary>
    public float Near = 8f;

    /// <summary>Metres from the listener at which it can't be heard any more.</summary>
    public float Far = 60f;

    protected override void OnStart()
    {
        if (SoundController.Instance?.CreateAudioSource(Object, Clip, isLooping: true, is3dSound: true) is not { } source) return;
        (source.Volume, source.MinDistance, source.MaxDistance) = (Volume, Near, Far);
        source.Play();
    }
}
