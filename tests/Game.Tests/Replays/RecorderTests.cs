/*
 * Checks what is recorded of the player's runs and which drives are kept as files. Finish is the
 * short cut to a drive of a given length: it starts a plain run, sets its clock and sends the bike
 * into the goal without riding there. GetKeptTime then reads back the drive that is kept for the
 * level.
 */
using Korvalo.Common.Drives;
using Korvalo.Engine.Storage;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Tests.Replays;

public sealed class RecorderTests : IDisposable
{
    private readonly GhostLevel _level = new();

    private LevelController Run => _level.Run;

    private static string KeptDrive => DataFolder.Find($"Drives/0_549/{GhostLevel.Id}");

    public void Dispose() => _level.Dispose();

    [Fact]
    public void NoJumpIsLostBetweenTwoSamples()
    {
        var hands = new BikeHands();
        Run.PlayerBike!.Controls = hands;
        Run.StartTheGame();
        for (int jump = 0; jump < 6; jump++)
        {
            // An odd number of physics steps.
            hands.PressJump();
            // With an odd number, the presses don't all fall on the same side of the samples, so
            // one that was noted only at a sample would be missed.
            for (int step = 0; step < 7; step++) _level.Game.World.RunFrame(0.02f);
        }

        TrackData drive = _level.Drives.GetReplayForced()!;
        Assert.Equal(6, drive.Data!.Count(static sample => sample.Jump));
        // Half a second more adds a single sample to a drive that has already been asked for.
        _level.Game.RunSeconds(0.5f);
        Assert.Equal(drive.Data!.Length + 1, _level.Drives.GetReplayForced()!.Data!.Length);
    }

    [Theory]
    [InlineData(-0.1f, true)]
    [InlineData(0.1f, false)]
    public void DrivesAreNotKeptBeyondTwiceTheTimeForThreeStars(float late, bool isKept)
    {
        // A tenth of a second to either side of the limit. The drive in memory and the file must
        // agree on it.
        Finish(2f * LevelDataManager.Instance!.GetTargetTimeFor3Stars(GhostLevel.Id) + late);
        Assert.Equal(isKept, _level.Drives.TrackData is not null);
        Assert.Equal(isKept, TrackDataManager.GetExistingReplayFileIdSet().Contains(GhostLevel.Id));
    }

    [Fact]
    public void TheBestDriveOfALevelIsKept()
    {
        Finish(30f);
        Assert.Equal(30f, GetKeptTime(), 0.1f);
        Finish(35f);
        Assert.Equal(30f, GetKeptTime(), 0.1f);
        Finish(25f);
        Assert.Equal(25f, GetKeptTime(), 0.1f);

        // Half a file is none, and neither is one that was never finished.
        File.WriteAllText(KeptDrive, File.ReadAllText(KeptDrive)[..200]);
        File.WriteAllText(DataFolder.Find("Drives/0_549/12.tmp"), "");
        Assert.Null(_level.Drives.GetLevelReplay(GhostLevel.Id));
        Assert.Equal([GhostLevel.Id], TrackDataManager.GetExistingReplayFileIdSet());
        // Slower than the 25 before, but kept, since the broken file holds no time to beat.
        Finish(40f);
        Assert.Equal(40f, GetKeptTime(), 0.1f);
    }

    private float GetKeptTime() => _level.Drives.GetLevelReplay(GhostLevel.Id)!.Time;

    /// <summary>Crosses the goal at a time.</summary>
    private void Finish(float time)
    {
        _level.StartAgain(static () => { });
        _level.Game.RunFrames(2);
        Run.StartTheGame();
        _level.Game.RunSeconds(0.2f);
        Run.ForceSetGameTime(time);
        Run.PlayerBike!.EnterGoal(null);
        _level.Game.RunFrames(3);
    }
}
