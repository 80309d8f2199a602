/*
 * Checks the engine's sound through the volumes and playing positions of the bike's sound sources,
 * and the GearBox on its own. The constructor loads the clips and starts the run; tests then use
 * Hold to set the gas and let time pass, and find a source by the clip it plays.
 */
using Korvalo.Engine.Audio;
using Korvalo.Game.Bikes.Sound;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Tests.Bikes;

public sealed class BikeSoundTests : IDisposable
{
    private readonly RideStage _stage = new();
    private readonly BikeSoundClipsSO _clips;
    private readonly BikeSoundController _sound;

    public BikeSoundTests()
    {
        _sound = _stage.Bike.Object.Get<BikeSoundController>()!;
        _clips = _sound.SoundClips;
        IEnumerable<SoundClip?> layers = _clips.GasLayers.Concat(_clips.IdleLayers).Select(static layer => layer.Clip);
        // Loaded before the ride, so that the timings below don't include loading.
        foreach (SoundClip? clip in layers.Concat(_clips.GasClips).Append(_clips.IdleClip)) clip!.Load();
        _stage.Run.StartTheGame();
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void GasAndIdleFadeIntoEachOtherAndTurnBackFromWhereTheyAre()
    {
        Hold(1f, 0.5f);
        Assert.Equal((1f, 0f), (VolumeOf(isGas: true), VolumeOf(isGas: false)));
        Hold(0f, 0.3f);
        // Idle fades in over 0.8 seconds: 0.3 / 0.8 is 0.375, and the gas has the rest.
        Assert.Equal(0.375f, VolumeOf(isGas: false), 0.03f);
        Assert.Equal(0.625f, VolumeOf(isGas: true), 0.03f);
        Hold(1f, 0.05f);
        // The gas returns faster, in 0.25 seconds, and from where it was: 0.625 + 0.05 / 0.25 is
        // 0.825. Starting over would give 0.2.
        Assert.Equal(0.825f, VolumeOf(isGas: true), 0.07f);
        Hold(1f, 0.1f);
        Assert.Equal(1f, VolumeOf(isGas: true));
    }

    [Fact]
    public void GasInTheAirRunsIntoTheLimiterWhereThereIsOne()
    {
        Hold(1f, 0.3f);
        foreach (bool usesLimiter in new[] { true, false })
        {
            _sound.UseLimiter = usesLimiter;
            // High enough that the bike is still in the air when the volume is read; the longer
            // hold at the end of the round lets it land before the next.
            _stage.Bike.Body.Position += new System.Numerics.Vector3(0f, 8f, 0f);
            Hold(1f, 0.9f);
            Assert.Equal(usesLimiter ? 1f : 0f, SourceOf(_clips.LimiterClip!).Volume);
            Hold(1f, 1.5f);
        }
    }

    [Fact]
    public void RevsClimbThroughEachGearAndRaceWithNothingToPush()
    {
        var gearBox = new GearBox();
        int shifts = 0;
        for (float speed = 0f; speed < 140f; speed += 0.4f)
        {
            float before = gearBox.Revs;
            gearBox.Update(BikeSoundController.State.Acceleration, speed, TestGame.FrameTime);
            // Revs rise within a gear, so a clear drop from one frame to the next counts as a
            // shift.
            if (gearBox.Revs < before - 0.05f) shifts++;
        }

        Assert.InRange(shifts, 4, 25);
        float inGear = gearBox.Revs;
        // The speed stays the same, so only the change of state can raise the revs.
        for (int i = 0; i < 60; i++) gearBox.Update(BikeSoundController.State.Revving, 140f, TestGame.FrameTime);
        Assert.True(gearBox.Revs > inGear);
    }

    [Fact]
    public void AllThatIsHeardOfAnEngineFiresTogether()
    {
        _stage.Game.World.Sound.Record();
        Hold(1f, 1.2f);
        Hold(0f, 0.4f);
        // How far each engine is in its cycle, as a fraction: 0.05 seconds into a clip at 3000
        // revs is 1.25 cycles, which leaves 0.25.
        float[] turns = [.. Engines().Where(static engine => engine.Source.IsPlaying).Select(static engine => (float)(engine.Source.Time * engine.Revs / 120d % 1d))];
        Assert.True(turns.Length >= 6);
        // Fractions wrap around, so 0.98 and 0.01 are only 0.03 apart; the remainder measures to
        // the nearest whole.
        Assert.All(turns, turn => Assert.InRange(MathF.Abs(MathF.IEEERemainder(turn - turns[0], 1f)), 0f, 0.06f));
    }

    private void Hold(float move, float seconds)
    {
        _stage.Hands.Move = move;
        _stage.Game.RunSeconds(seconds);
    }

    /// <summary>
    /// Not every gas clip has to have a source, and those without count as silent.
    /// </summary>
    private float VolumeOf(bool isGas) => isGas ? _clips.GasClips.Max(clip => SourceOf(clip)?.Volume ?? 0f) : SourceOf(_clips.IdleClip!).Volume;

    private IEnumerable<(SoundSource Source, float Revs)> Engines()
    {
        yield return (SourceOf(_clips.IdleClip!), _clips.IdleRevs);
        yield return (_clips.GasClips.Select(SourceOf).First(static source => source is not null), _clips.GasRevs);
        foreach (EngineLayer layer in _clips.GasLayers.Concat(_clips.IdleLayers)) yield return (SourceOf(layer.Clip!), layer.Revs);
    }

    /// <summary>
    /// Gives null when no source plays the clip, despite the mark at the end; callers that go
    /// through the gas clips rely on that.
    /// </summary>
    private SoundSource SourceOf(SoundClip clip) => _stage.Bike.Object.Components.OfType<SoundSource>().FirstOrDefault(source => source.Clip == clip)!;
}
