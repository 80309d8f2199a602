/*
 * Plays sources in a world that is stepped by hand and judges the mix by numbers: loudness, peak,
 * balance and the largest leap between neighbouring samples. The constructor starts the recording
 * before the first frame, and Run then moves the world on in steps of 0.01 s, so the seconds given
 * to Measure count from the start of the test across the runs made so far. A run that is added or
 * lengthened therefore shifts the windows of the checks after it. Tone makes the clips, and Add
 * puts a source into the scene that the recorded world plays.
 */
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Audio;

/// <summary>Listens to what the mix records.</summary>
public sealed class SoundTests : IDisposable
{
    private const int Rate = 48000;

    /// <summary>Peak of the test tones: low enough that a few together stay below the limit of the mix.</summary>
    private const float Level = 0.4f;

    /// <summary>The largest leap between two samples of a test tone of 480 Hz.</summary>
    private const float SmoothLeap = Level * 2f * MathF.PI * 480f / Rate;

    private readonly World _world = new(isStepped: true);
    private readonly SoundRecording _recording;
    private readonly Scene _scene;

    public SoundTests()
    {
        _recording = _world.Sound.Record();
        _scene = _world.Scenes.Create("test");
        // The camera stays at the origin, so the places in the spatial test can be read as
        // distances from it.
        _scene.Add(new SceneObject("camera") { Components = { new Camera() } });
    }

    /// <summary>
    /// The clip ends at 0.5 s, between the checks at 0.4 and 0.6 s. Its peak should be 0.4 * 0.5 =
    /// 0.2, and from 0.55 s on there must be exact silence.
    /// </summary>
    [Fact]
    public void AClipSoundsAsLongAndAsLoudAsItIs()
    {
        SoundSource source = Add(new SoundSource { Clip = Tone(0.5f), Volume = 0.5f });
        source.Play();
        Run(0.4f);
        Assert.True(source.IsPlaying);
        Run(0.2f);
        Assert.False(source.IsPlaying);
        Assert.Equal(Level * 0.5f, _recording.Measure(0.1, 0.4).Peak, 0.01f);
        Assert.Equal(0f, _recording.Measure(0.55, 0.6).Peak);
    }

    /// <summary>
    /// Half the loudness at 250 and none at 501 fit a straight fall that reaches zero near 500.
    /// Silence has no side, hence the balance of 0 in the last row.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 1f)]
    [InlineData(-250f, -0.87f, 0.5f)]
    [InlineData(250f, 0.87f, 0.5f)]
    [InlineData(501f, 0f, 0f)]
    public void SoundsComeFromWhereTheyAreAndFadeEvenlyWithDistance(float x, float side, float share)
    {
        SoundSource source = Add(new SoundSource { Clip = Tone(1f), IsLooping = true, SpatialBlend = 1f });
        source.Transform.Position = new Vector3(x, 0f, 0.5f);
        source.Play();
        Run(0.3f);
        (float loudness, _, float balance) = _recording.Measure(0.1, 0.3);
        Assert.Equal(side, balance, 0.1f);

        // A second source, one unit away on the same side, gives the loudness to compare with, so
        // that what panning does to the level drops out of the ratio. For x = 0 the sign is 0 and
        // it stands at the origin.
        SoundSource near = Add(new SoundSource { Clip = source.Clip, IsLooping = true, SpatialBlend = 1f });
        near.Transform.Position = new Vector3(MathF.Sign(x), 0f, 0f);
        source.Stop();
        near.Play();
        Run(0.3f);
        Assert.Equal(share, loudness / _recording.Measure(0.4, 0.6).Loudness, 0.05f);
    }

    [Fact]
    public void OneShotsOverlapAndKeepTheirOwnPitch()
    {
        SoundSource source = Add(new SoundSource());
        source.PlayOneShot(Tone(0.5f));
        Run(0.1f);
        float alone = _recording.Measure(0.02, 0.1).Loudness;
        // The second shot lasts 0.5 / 1.5 = 0.33 s, from 0.1 to 0.43 s. If the new pitch reached
        // the first shot too, that would end at 0.1 + 0.4 / 1.5 = 0.37 s instead of 0.5 s, and the
        // loudness up to 0.4 s would fall below that of the first alone.
        source.Pitch = 1.5f;
        source.Volume = 0.1f;
        source.PlayOneShot(Tone(0.5f));
        Run(0.5f);
        Assert.InRange(_recording.Measure(0.15, 0.4).Loudness, alone, alone * 1.1f);
        Assert.Equal(0f, _recording.Measure(0.53, 0.6).Peak);
    }

    [Fact]
    public void HitsOnTopOfEachOtherAreTurnedDownAndNotCutOff()
    {
        SoundSource source = Add(new SoundSource());
        Run(0.1f);
        // Eight tones in step add up to 8 * 0.4 = 3.2, far above 1. A whole sine with a peak of 1
        // moves at most SmoothLeap / Level = 0.063 a sample, while one cut off at 1 would cross
        // zero at about 0.2.
        for (int i = 0; i < 8; i++) source.PlayOneShot(Tone(0.3f));
        Run(0.5f);
        Assert.InRange(_recording.Measure(0d, 0.6).Peak, 0.8f, 1f);
        Assert.InRange(_recording.LargestLeap(0.15, 0.35), 0f, SmoothLeap / Level * 1.05f);
    }

    [Fact]
    public void GroupsTurnLoudnessPitchAndTreble()
    {
        Mixer mixer = _world.Sound.Mixer;
        MixerGroup effects = mixer.Add("Effects");
        // The source plays in the child group, so the volume set on the parent is heard only if it
        // is passed down.
        MixerGroup engines = mixer.Add("Engines", effects);
        mixer.Expose("Volume", effects, MixerValue.Volume);
        mixer.Expose("Pitch", engines, MixerValue.Pitch);
        mixer.Expose("LowPass", mixer.Master, MixerValue.LowPass);
        SoundSource source = Add(new SoundSource { Clip = Tone(0.5f, 9600f), IsLooping = true, Group = engines });
        source.Play();
        Run(0.2f);
        float full = _recording.Measure(0.1, 0.2).Loudness;

        // -6.02 dB is a factor of 10^(-6.02 / 20) = 0.5. The first half of the run is left out of
        // the window to let the change settle.
        mixer.Set("Volume", -6.02f);
        Run(0.2f);
        Assert.Equal(0.5f, _recording.Measure(0.3, 0.4).Loudness / full, 0.02f);

        mixer.Set("Volume", 0f);
        mixer.Set("LowPass", 1000f);
        Run(0.2f);
        Assert.InRange(_recording.Measure(0.5, 0.6).Loudness / full, 0f, 0.15f);

        mixer.Set("LowPass", MixerGroup.OpenFilter);
        mixer.Set("Pitch", 0.5f);
        Run(0.2f);
        Assert.Equal(full, _recording.Measure(0.7, 0.8).Loudness, 0.05f);
        // Half the pitch makes 4800 Hz, ten times 480, so the steps stay within ten times
        // SmoothLeap, or 0.25. At 9600 Hz they would reach about 0.47.
        Assert.InRange(_recording.LargestLeap(0.7, 0.8), 0f, SmoothLeap * 10f);

        mixer.Master.Volume = MixerGroup.Silence;
        // A source without a group must still pass through the master, which is silent now.
        source.Group = null;
        Run(0.2f);
        Assert.Equal(0f, _recording.Measure(0.9, 1.0).Peak);
    }

    [Fact]
    public void StoppingStartingAndFadingMakeNoClicks()
    {
        SoundSource source = Add(new SoundSource { Clip = Tone(1f), IsLooping = true });
        // This is 120.24 waves into the tone, close to a crest. A start without a ramp would leap
        // by almost 0.4, where the check at the end allows 0.028.
        source.Time = 0.2505d;
        source.Play();
        Run(0.21f);
        source.Volume = 0.3f;
        Run(0.1f);
        source.Pause();
        Run(0.1f);
        source.Resume();
        Run(0.1f);
        source.FadeTo(0f, 0.2f, stops: true);
        Run(0.25f);
        Assert.False(source.IsPlaying);
        source.Play();
        Run(0.1f);
        source.Stop();
        Run(0.1f);
        Assert.InRange(_recording.LargestLeap(0, _recording.Seconds), 0f, SmoothLeap * 1.1f);
    }

    [Fact]
    public void LongFilesStreamAndLoopWithoutAGap()
    {
        var hum = new SoundClip(Path.Combine(AppContext.BaseDirectory, "Audio", "hum.ogg"));
        hum.Load();
        Assert.Equal(ClipState.Loaded, hum.State);
        Assert.Equal(16d, hum.Length, 2);

        SoundSource music = Add(new SoundSource { Clip = hum, IsLooping = true, IsImportant = true, Time = 15d });
        music.Play();
        Run(2f);
        Assert.Equal(1d, music.Time, 0.05d);
        float loudness = _recording.Measure(0.1, 0.9).Loudness;
        // The seam comes after 1 s, since playing began at 15 of 16 s. A silent stretch there
        // would show as a quieter window.
        for (double at = 0.1; at < 2; at += 0.1) Assert.Equal(loudness, _recording.Measure(at, at + 0.05).Loudness, loudness * 0.05f);
        Assert.InRange(_recording.LargestLeap(0.1, 2), 0f, SmoothLeap * 2f);

        // Play on a source that is already playing goes on from the time just set: 3 + 1 = 4.
        music.Time = 3d;
        music.Play();
        Run(1f);
        Assert.Equal(4d, music.Time, 0.05d);

        hum.Unload();
        Run(0.1f);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void OfTooManySoundsTheLoudestAreHeard()
    {
        SoundClip tone = Tone(1f);
        // With more loops than channels, the loud source arrives when none is free and has to
        // displace a quiet one. Alone it peaks at 0.4 * 0.5 = 0.2; the range of 0.16 to 0.28
        // leaves room for the quiet ones.
        for (int i = 0; i < SoundSystem.ChannelCount + 10; i++)
        {
            Add(new SoundSource { Clip = tone, IsLooping = true, Volume = 0.001f }).Play();
        }

        Run(0.1f);
        SoundSource loud = Add(new SoundSource { Clip = Tone(1f), Volume = 0.5f });
        loud.Play();
        Run(0.1f);
        Assert.InRange(_recording.Measure(0.15, 0.2).Peak, Level * 0.4f, Level * 0.7f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MissingAndBrokenFilesStaySilent(bool exists)
    {
        string path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        // The bytes begin like a wave file and break off before any sample. In the other case
        // there is no file, which File.Delete accepts without an exception.
        if (exists) File.WriteAllBytes(path, "RIFF\u0010\0\0\0WAVEdata"u8.ToArray());
        var clip = new SoundClip(path);
        SoundSource source = Add(new SoundSource { Clip = clip });
        source.Play();
        clip.Load();
        Run(0.1f);
        Assert.Equal(ClipState.Failed, clip.State);
        Assert.False(source.IsPlaying);
        File.Delete(path);
    }

    [Fact]
    public void WithoutADeviceEverythingGoesOnByTheClock()
    {
        // With neither a recording nor speakers opened, the clock has to move the source: 0.4 * 2
        // = 0.8, then 0.2 + 0.3 * 2 = 0.8. The last 0.15 s would take it to 1.1, past the end of
        // the clip.
        using var silent = new World(isStepped: true);
        var source = new SoundSource { Clip = Tone(1f), PlaysWhenEnabled = true, Pitch = 2f };
        silent.Scenes.Create("test").Add(new SceneObject { Components = { source } });
        Run(0.4f, silent);
        Assert.Equal(0.8d, source.Time, 0.05d);
        source.Time = 0.2d;
        source.Play();
        Run(0.3f, silent);
        Assert.Equal(0.8d, source.Time, 0.05d);
        Run(0.15f, silent);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void SteadySoundAllocatesNothing()
    {
        Add(new SoundSource { Clip = Tone(1f), IsLooping = true, SpatialBlend = 1f }).Play();
        _world.Sound.OpenSpeakers();
        Steady.AllocatesNothing(() => _world.RunFrame(0.01f));
    }

    public void Dispose() => _world.Dispose();

    private static SoundClip Tone(float seconds, float pitch = 480f)
    {
        // A wave of 480 Hz takes 48000 / 480 = 100 samples, so half a second holds 240 whole waves
        // and a loop joins smoothly. A length that cuts a wave short would make the leap checks
        // fail on looping clips.
        var samples = new short[(int)(seconds * Rate)];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(MathF.Sin(i * 2f * MathF.PI * pitch / Rate) * Level * short.MaxValue);
        return new SoundClip("tone", samples, 1, Rate);
    }

    private SoundSource Add(SoundSource source)
    {
        _scene.Add(new SceneObject { Components = { source } });
        return source;
    }

    private void Run(float seconds, World? world = null)
    {
        // Rounded, because a product just below a whole number would otherwise lose a frame.
        for (int i = (int)MathF.Round(seconds * 100f); i > 0; i--) (world ?? _world).RunFrame(0.01f);
    }
}
