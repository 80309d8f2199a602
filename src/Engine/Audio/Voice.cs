using System.Numerics;
using Korvalo.Engine.Audio.Output;

namespace Korvalo.Engine.Audio;

/// <summary>
/// One playing of a clip. It goes on by the clock where it isn't heard: on a machine without sound, out of earshot, or
/// when louder ones need its channel.
/// </summary>
internal sealed class Voice(SoundSource source, SoundClip clip, bool isOneShot, float volume, float pitch, double delay, double position)
{
    private const float LowestPitch = 0.01f;

    /// <summary>Where something straight to the right is heard: just short of the speaker, so that no ear is left out.</summary>
    private const float SideReach = 0.53f;

    private double _delay = delay;
    private bool _hasBegun;

    public SoundSource Source { get; } = source;

    public SoundClip Clip { get; } = clip;

    /// <summary>Seconds into the clip.</summary>
    public double Position { get; private set; } = position;

    public bool IsOver { get; private set; }

    /// <summary>It was moved in this frame, which is not heard yet.</summary>
    public bool HasMoved { get; private set; }

    public bool IsPaused { get; set; }

    /// <summary>What it is heard on, if it is.</summary>
    public Channel? Channel { get; set; }

    /// <summary>How much it matters that it is heard.</summary>
    public float Importance { get; private set; }

    public ChannelSetting Setting { get; private set; }

    /// <summary>It could be heard now, if there were a channel.</summary>
    public bool IsReady => _hasBegun && !IsPaused && !IsOver;

    private bool IsLooping => !isOneShot && Source.IsLooping;

    /// <summary>Goes on by a frame. A loop ends on its channel only when the device is gone, and then starts again.</summary>
    public void Advance(float seconds)
    {
        if (HasMoved) Leave();
        if (IsPaused || IsOver) return;
        if (!_hasBegun)
        {
            Begin(seconds);
            return;
        }

        if (Clip.State != ClipState.Loaded) IsOver = true;
        else if (Channel is null) AdvanceSilently(seconds);
        else if (!Channel.HasEnded) Position = Channel.Position;
        else if (IsLooping) Leave();
        else IsOver = true;
    }

    /// <summary>Works out how it is heard from where the listener is.</summary>
    public void Refresh(in Matrix4x4 toListener, MixerGroup master, float fade)
    {
        MixerGroup group = Source.Group ?? master;
        float gain = (isOneShot ? volume : Source.Volume * fade) * group.TotalGain;
        float ownPitch = MathF.Max(LowestPitch, (isOneShot ? pitch : Source.Pitch) * group.TotalPitch);
        Vector3 direction = Vector3.Zero;
        if (Source.SpatialBlend > 0f)
        {
            Vector3 place = Vector3.Transform(Source.Transform.Position, toListener);
            float distance = place.Length();
            float range = MathF.Max(Source.MaxDistance - Source.MinDistance, 1e-3f);
            float nearness = 1f - Math.Clamp((distance - Source.MinDistance) / range, 0f, 1f);
            gain *= 1f + (nearness - 1f) * Source.SpatialBlend;
            direction = new Vector3(place.X / MathF.Max(distance, 1e-3f) * Source.SpatialBlend * SideReach, 0f, 1f);
        }

        Importance = Source.IsImportant ? float.MaxValue : gain;
        Setting = new ChannelSetting(MathF.Max(0f, gain), ownPitch, direction, group.TotalLowPass, IsLooping);
    }

    /// <summary>Moves it to another place in the clip.</summary>
    public void Seek(double position)
    {
        Position = position;
        HasMoved = true;
    }

    /// <summary>Ends it with this frame.</summary>
    public void End() => IsOver = true;

    /// <summary>Frees its channel; the voice itself goes on unheard.</summary>
    public void Leave()
    {
        HasMoved = false;
        Channel?.Stop();
        Channel = null;
    }

    private void Begin(float seconds)
    {
        if (_delay > 0d)
        {
            _delay -= seconds;
            if (_delay > 0d) return;
        }

        // Where frames are stepped, the disk has no say in when something sounds.
        if (Source.World.Clock.IsStepped) Clip.Load();
        else if (Clip.State == ClipState.Unloaded) Clip.LoadInBackground();
        _hasBegun = Clip.State == ClipState.Loaded;
        IsOver = Clip.State == ClipState.Failed;
    }

    private void AdvanceSilently(float seconds)
    {
        Position += seconds * Setting.Pitch;
        if (Position < Clip.Length) return;
        if (IsLooping && Clip.Length > 0d) Position %= Clip.Length;
        else IsOver = true;
    }
}
