using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Bikes.Sound;

/// <content>
/// An engine that is only played faster squeaks like a toy. So each of its states has clips from several revs, which hand over to
/// each other as the revs change. All turn with one crankshaft: what is heard together fires together.
/// </content>
public sealed partial class BikeSoundController
{
    /// <summary>What isn't heard at these revs still runs, this loud, and is in step when it is needed.</summary>
    private const float Whisper = 0.002f;

    /// <summary>How much faster or slower one that is out of step may turn.</summary>
    private const float LargestCorrection = 0.04f;

    private readonly List<Layer> _layers = [];

    private void CreateLayers(Func<SoundClip?, SoundSource> create)
    {
        AddLayers(_gasSource, SoundClips.GasRevs, SoundClips.GasLayers, create);
        AddLayers(_idleSource, SoundClips.IdleRevs, SoundClips.IdleLayers, create);
        AddLayers(_limiterSource, SoundClips.LimiterRevs, [], create);
    }

    private void AddLayers(SoundSource lead, float leadRevs, List<EngineLayer> others, Func<SoundClip?, SoundSource> create)
    {
        float[] steps = [.. others.Select(static layer => layer.Revs).Append(leadRevs).Order()];
        Add(lead, leadRevs);
        foreach (EngineLayer layer in others)
        {
            layer.Clip?.LoadInBackground();
            Add(create(layer.Clip), layer.Revs);
        }

        void Add(SoundSource source, float revs)
        {
            int place = Array.IndexOf(steps, revs);
            _layers.Add(new Layer(source, lead, revs, place == 0 ? 0f : steps[place - 1], place == steps.Length - 1 ? 0f : steps[place + 1]));
        }
    }

    private void UpdateLayers()
    {
        var time = (float)World.Clock.Time;
        float wander = 1f + 0.01f * MathF.Sin(time * 2.3f) + 0.007f * MathF.Sin(time * 5.9f);
        float revs = _gearBox.Revs * SoundClips.GasRevs * wander;
        Layer? leader = FindLayer(_currentAudioSource);
        foreach (Layer layer in _layers)
        {
            if (layer.Source != layer.Lead) FollowLead(layer);
            if (!layer.Source.IsPlaying) continue;
            float lag = leader is null ? 0f : leader.Turn - layer.Turn;
            float correction = Math.Clamp((lag - MathF.Round(lag)) * 0.2f, -LargestCorrection, LargestCorrection);
            layer.Source.Pitch = revs / layer.Revs * (1f + correction);
            layer.Source.FadeTo(MathF.Max(layer.GetShare(revs), Whisper), 0f);
        }
    }

    private Layer? FindLayer(SoundSource? source)
    {
        foreach (Layer layer in _layers)
        {
            if (layer.Source == source) return layer;
        }

        return null;
    }

    private void FollowLead(Layer layer)
    {
        layer.Source.Volume = layer.Lead.Volume;
        if (layer.Source.IsPlaying == layer.Lead.IsPlaying) return;
        if (layer.Source.IsPlaying) layer.Source.Stop();
        else if (layer.Source.Clip is { State: ClipState.Loaded }) PlayInStep(layer.Source);
    }

    /// <summary>Starts a source near the place that was chosen for it, where it fires together with what is heard.</summary>
    private void PlayInStep(SoundSource source)
    {
        if (FindLayer(source) is { } layer && FindLayer(_currentAudioSource) is { Source.IsPlaying: true } leader)
        {
            // What plays is a frame further by the time that this one begins.
            float turn = leader.Turn + World.Clock.FrameTime * leader.Source.Pitch * leader.RoundsPerSecond;
            source.Time = (Math.Floor(source.Time * layer.RoundsPerSecond) + turn) / layer.RoundsPerSecond % Math.Max(source.Clip?.Length ?? 0d, 1e-3);
        }

        source.Play();
    }

    /// <param name="Lead">Says how loud all that belong to one state are.</param>
    /// <param name="Below">Revs of the next lower one, 0 for the lowest.</param>
    /// <param name="Above">Revs of the next higher one, 0 for the highest.</param>
    private sealed record Layer(SoundSource Source, SoundSource Lead, float Revs, float Below, float Above)
    {
        public float RoundsPerSecond => Revs / 120f;

        /// <summary>How much of the present round is over.</summary>
        public float Turn => (float)(Source.Time * RoundsPerSecond % 1d);

        /// <summary>How much of it is heard at these revs.</summary>
        public float GetShare(float revs)
        {
            float next = revs < Revs ? Below : Above;
            return next == 0f ? 1f : Numbers.Clamp01(1f - MathF.Log(revs / Revs) / MathF.Log(next / Revs));
        }
    }
}
