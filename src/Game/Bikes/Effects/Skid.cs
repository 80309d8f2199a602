using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Bikes.Effects;

/// <summary>Lets a braked wheel be heard as it slides over the ground.</summary>
public sealed class Skid : Component
{
    public SoundClip? Clip;

    /// <summary>Metres per second from which it is heard.</summary>
    public float SlowestSkid = 4f;

    /// <summary>Metres per second at which it is loudest.</summary>
    public float LoudestSkid = 18f;

    /// <summary>In seconds: how long it takes to die away.</summary>
    public float Fade = 0.15f;

    private BikeController? _bike;
    private SoundSource? _source;

    protected override void OnStart()
    {
        _bike = Object.Get<BikeController>();
        if (_bike is not null) _source = SoundController.Instance?.CreateAudioSource(Object, Clip, isLooping: true, is3dSound: true);
        _source?.Volume = 0f;
        Clip?.LoadInBackground();
    }

    protected override void OnFrame()
    {
        if (_source is null) return;
        float time = World.Clock.FrameTime;
        _source.Volume = Numbers.MoveTowards(_source.Volume, GetLoudness(_bike!), time / Fade);
        // Nothing slides while the game stands still.
        bool isHeard = _source.Volume > 0f && time > 0f;
        if (isHeard == _source.IsPlaying) return;
        if (isHeard) _source.Play();
        else _source.Stop();
    }

    private float GetLoudness(BikeController bike)
    {
        if (!bike.IsAlive || !bike.IsPressingBrake || !bike.IsAnyWheelOnGround || !bike.IsGoingForward) return 0f;
        return Numbers.Clamp01((bike.Velocity.Length() - SlowestSkid) / (LoudestSkid - SlowestSkid));
    }
}
