using Korvalo.Common.Drives;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Tests.Replays;

public sealed class ReplayBankTests : IDisposable
{
    private readonly TestGame _game = new();

    public ReplayBankTests()
    {
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void DrivesOfFriendsAreFetchedOnce()
    {
        Send("PROD/../../drive", seconds: 30f);
        Assert.Equal("30", Get("PROD/../../drive"));
        Directory.Delete(DataFolder.Find("Drives/Sent"), recursive: true);
        Assert.Equal("30", Get("PROD/../../drive"));
        Assert.Equal("none", Get("PROD/other"));
    }

    [Fact]
    public void DrivesThatNobodyCanHaveRiddenAreRefused()
    {
        Send("quick", seconds: 9f);
        Assert.Equal("none", Get("quick"));
    }

    [Fact]
    public void TheOldestDriveMakesRoomForANewOne()
    {
        ReplayBank.SaveReplayToLocalData(Make(20f), "first");
        PlayerPrefsHelper.ReplayBankSaveIndex = ReplayBank.MAX_REPLAY_COUNT - 1;
        ReplayBank.SaveReplayToLocalData(Make(21f), "last");
        Assert.Equal("20", Get("first"));
        ReplayBank.SaveReplayToLocalData(Make(22f), "new");
        Assert.Equal("21 22 none", $"{Get("last")} {Get("new")} {Get("first")}");
    }

    private static TrackData Make(float seconds) => new() { Time = seconds, LevelId = 85, Data = [default] };

    private static void Send(string address, float seconds) => FirebaseDb.KeepChallengeDrive(address, Make(seconds).GetCompressed()!);

    private string Get(string address)
    {
        string answer = "";
        ReplayBank.GetReplay(address, drive => answer += drive.Time, () => answer += "none");
        _game.RunFrames(2);
        return answer;
    }
}
