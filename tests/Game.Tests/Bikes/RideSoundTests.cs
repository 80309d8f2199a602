/*
 * Checks by ear what a ride sounds like apart from its engine: near misses, skids, landings and
 * cheers. The constructor records the mixed sound, turns the engine down and lets the bike settle;
 * each test then passes a piece of riding to IsHeard, which measures the loudness of just that
 * stretch.
 */
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Effects;
using Korvalo.Game.Bikes.Sound;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Tests.Bikes;

public sealed class RideSoundTests : IDisposable
{
    private const float Silence = 1e-4f;

    private readonly RideStage _stage = new();
    private readonly SoundRecording _recording;

    public RideSoundTests()
    {
        _recording = _stage.Game.World.Sound.Record();
        SoundController.Instance!.EngineSoundMixer!.Volume = -80f;
        SceneObject bike = _stage.Bike.Object;
        foreach (SoundClip? clip in bike.Get<Impacts>()!.LandingClips.Append(bike.Get<Skid>()!.Clip).Append(bike.Get<NearMiss>()!.Clip)) clip!.Load();
        _stage.Run.StartTheGame();
        // Lets the sounds of the bike's arrival pass before anything is measured.
        _stage.Game.RunSeconds(1f);
    }

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(0.4f, true)]
    [InlineData(30f, false)]
    public void WhatWhizzesPastOverheadIsHeardButATunnelIsNot(float length, bool isHeard)
    {
        // Both beams begin 6 units ahead, whatever their length. The time grows with the length,
        // as 50 km/h is about 14 units a second, so the bike comes out behind the long one too.
        _stage.Game.Scene.Add(new SceneObject("beam")
        {
            Components = { new BoxCollider { Size = new Vector3(4f, 0.4f, length) } },
            Transform = { LocalPosition = new Vector3(0f, 2.5f, 6f + length / 2f) },
        });
        Assert.Equal(isHeard, IsHeard(() => _stage.Roll(50f, 1.2f + length / 14f)));
    }

    [Fact]
    public void BrakedWheelsAndLandingsAreHeardAndAnEvenRideIsNot()
    {
        Assert.False(IsHeard(() => _stage.Roll(50f, 1f)));
        // The speed is forced on while the wheels are braked, so they have to slide.
        _stage.Hands.Move = -1f;
        Assert.True(IsHeard(() => _stage.Roll(50f, 0.5f)));
        _stage.Game.World.Clock.Scale = 0f;
        // Time stands still, but sound needs a moment to die away before silence can be expected.
        _stage.Game.RunSeconds(0.2f);
        Assert.False(IsHeard(() => _stage.Game.RunSeconds(0.5f)));
        _stage.Game.World.Clock.Scale = 1f;
        _stage.Hands.Move = 0f;
        _stage.Game.RunSeconds(1f);

        _stage.Bike.Body.Position += new Vector3(0f, 2f, 0f);
        Assert.True(IsHeard(() => _stage.Game.RunSeconds(1f)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void RidersCheerUnlessTheyHaveLost(bool isLost)
    {
        _stage.Bike.Object.Get<BikeSoundController>()!.YeehawClip!.Load();
        var zone = new SceneObject("cheer") { Components = { new BoxCollider { Size = new Vector3(4f), IsTrigger = true }, new DriverSfxZone() } };
        zone.Transform.LocalPosition = _stage.Bike.Position + new Vector3(0f, 0f, 8f);
        _stage.Game.Scene.Add(zone);
        // A soft fail leaves the bike whole, so it still rolls through the zone and only the cheer
        // may be missing.
        if (isLost) _stage.Bike.KillPlayer(new BikeController.DeathParameters { DeathMode = BikeController.PlayerDeathMode.SoftFail });
        Assert.Equal(!isLost, IsHeard(() => _stage.Roll(50f, 1f)));
    }

    private bool IsHeard(Action ride)
    {
        double before = _recording.Seconds;
        ride();
        // The end is read after the ride has run, so the measured span is exactly what the ride
        // recorded.
        return _recording.Measure(before, _recording.Seconds).Loudness > Silence;
    }
}
