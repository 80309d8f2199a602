/*
 * Checks that a drive is recorded where the bike really went, and that a ghost rides it back the
 * same way. One test moves the player's bike about on a path with hairpins and reads the samples,
 * one compares a ghost with the steps noted in a RecordedRide, and one feeds in nonsense and looks
 * for errors and for a player who was pushed aside.
 */
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Tests.Replays;

public sealed class FollowingTests
{
    /// <summary>The way comes by a second time, so that only the rider's past tells where on it he is.</summary>
    [Fact]
    public void LeapsAndWaysBackAreRecordedWhereTheyLead()
    {
        // Three legs of 60 metres and two half circles of radius 4 make about 205 metres, with
        // neighbouring legs 8 metres apart. The checkpoint 15 metres along is therefore at 15 /
        // 205 = 0.07.
        var leg = new PathPiece { Length = 60f };
        PathPiece[] serpentine =
            [leg, new() { Type = PathPiece.PieceType.Circle, Radius = 4f, Angle = 180f }, leg, new() { Type = PathPiece.PieceType.Circle, Radius = 4f, Angle = -180f }, leg];
        using var level = new GhostLevel(isCurved: true, serpentine);
        level.Run.SetCheckpointReached(new SceneObject("checkpoint") { Transform = { LocalPosition = new Vector3(0f, 0.8f, 15f) } }, isEditorDebug: true);
        level.Run.StartTheGame();
        level.Game.RunSeconds(0.5f);

        LevelPath path = LevelPath.Instance!;
        BikeController bike = level.Run.PlayerBike!;
        // Puts the bike straight onto the third leg, which begins at about 145 metres: 0.8 * 205 =
        // 164.
        bike.Body.Position = path.GetPathPosition(0.8f).Position + new Vector3(0f, 0.8f, 0f);
        level.Game.RunSeconds(0.5f);
        Assert.Equal(0.8f, bike.LevelProgress01, 0.03f);
        level.Run.SetCheckpointButtonClicked();
        level.Game.RunSeconds(0.5f);

        TrackDataPoint[] samples = level.Drives.GetReplayForced()!.Data!;
        // Sample 8 is from before the leap, sample 20 from between the leap and the return to the
        // checkpoint, and the last from after it.
        Assert.Equal([0f, 0.8f, 0.07f], [samples[8].Z, samples[20].Z, samples[^1].Z], static (expected, real) => MathF.Abs(expected - real) < 0.03f);
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(60, false)]
    [InlineData(60, true)]
    [InlineData(144, false)]
    public void GhostsRideAsItWasRecordedAtEveryFrameRate(int framesPerSecond, bool isCurved)
    {
        const int settling = 5;
        RecordedRide ride = isCurved ? RecordedRide.Winding : RecordedRide.Shared;
        using var level = new GhostLevel(isCurved);
        LevelController run = level.Run;
        Clock clock = level.Game.World.Clock;
        level.StartAgain(() => level.Drives.SetOpponentData(ride.Drive));
        run.StartTheGame();

        float worst = 0f, worstTurn = 0f;
        int compared = 0;
        for (float time = 0f; time < ride.Drive.Time; time += 1f / framesPerSecond)
        {
            level.Game.World.RunFrame(1f / framesPerSecond);
            int step = (int)MathF.Round(run.GhostGameTime / Clock.StepTime);
            // Left out are the frames in which the ghost settles, lies there or has finished, and
            // those for which At has no place because the recorded bike had crashed or was put
            // elsewhere.
            if (step < settling || run.Ghost is not { IsAlive: true, IsFinished: false } ghost || ride.At(step, clock.StepFraction) is not { } was) continue;

            compared++;
            worst = MathF.Max(worst, Vector3.Distance(ghost.Body.Transform.Position, was.Place));
            worstTurn = MathF.Max(worstTurn, Vectors.AngleBetween(ghost.Body.Transform.Forward, was.Nose));
        }

        // Keeps the checks below from passing on a handful of frames: at 60 frames a second and a
        // drive of 31 seconds, 0.8 * 60 * 30 = 1440 must have been compared.
        Assert.InRange(compared, 0.8f * framesPerSecond * (ride.Drive.Time - 1f), int.MaxValue);
        Assert.InRange(worst, 0f, 0.03f);
        Assert.InRange(worstTurn, 0f, 3f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DrivesThatLeadNowhereHarmNobody(bool isCurved)
    {
        var chance = new Random(2);
        // Up to 0.5 either way, times a power of ten from -2 to 8, so anything up to 50 million.
        // The fixed seed gives the same numbers in each run.
        float Throw() => (float)((chance.NextDouble() - 0.5d) * Math.Pow(10d, chance.Next(-2, 9)));

        TrackDataPoint[] samples =
        [
            .. Enumerable.Range(0, 300).Select(i => new TrackDataPoint { Time = i * 0.04f, Y = Throw(), Z = Throw(), AngleX = Throw(), Jump = i % 2 == 0 }),
        ];
        float[] deaths = [.. samples.Where(static (_, i) => i % 9 == 0).Select(static sample => sample.Time)];
        var drive = new TrackData { Bike = (Bike)9999, BikeSkin = -7, DeathData = deaths, Data = samples };

        using var level = new GhostLevel(isCurved);
        level.StartAgain(() => level.Drives.SetOpponentData(drive));
        level.Run.StartTheGame();
        level.Game.RunSeconds(6f);
        Assert.Empty(level.Game.Errors);
        // The player has pressed nothing, so he must still be at the start.
        Assert.InRange(Vector3.Distance(level.Run.PlayerBike!.Position, new Vector3(0f, 0.8f, 0f)), 0f, 0.5f);
    }
}
