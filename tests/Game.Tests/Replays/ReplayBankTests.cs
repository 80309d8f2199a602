/*
 * Checks the store of friends' drives, which fetches a drive by its address and keeps a copy on
 * disk. SentDrives plays the online side from the dictionary _sent, so a test decides what can be
 * fetched, and clearing it shows whether an answer came from the disk. Send puts a packed drive
 * there, and Get asks the bank and runs frames until one of its two callbacks has answered, with
 * the drive's time or with "none".
 */
using System.Diagnostics;
using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Tests.Replays;

public sealed class ReplayBankTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Dictionary<string, string> _sent = [];

    public ReplayBankTests()
    {
        OnlineLink.Use(new SentDrives(_sent), DataFolder.Path);
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void DrivesOfFriendsAreFetchedOnce()
    {
        // An address with steps up through folders must work like another one: the copy lies under
        // a number and not under the address.
        Send("PROD/../../drive", seconds: 30f);
        Assert.Equal("30", Get("PROD/../../drive"));
        _sent.Clear();
        Assert.Equal("30", Get("PROD/../../drive"));
        Assert.Equal("none", Get("PROD/other"));
    }

    [Fact]
    public void ALostFileIsFetchedAgainOnce()
    {
        Send("lost", seconds: 30f);
        Get("lost");
        // The first drive that is stored gets the file 0. With that gone, the bank must ask online
        // again and store the drive anew, which the answer after clearing proves.
        File.Delete(DataFolder.Find(Path.Combine("Drives", "ReplayBank", "0")));
        Assert.Equal("30", Get("lost"));
        _sent.Clear();
        Assert.Equal("30", Get("lost"));
    }

    [Fact]
    public void DrivesThatNobodyCanHaveRiddenAreRefused()
    {
        // Nine seconds are too few for level 85, while the 30 of the other tests pass.
        Send("quick", seconds: 9f);
        Assert.Equal("none", Get("quick"));
    }

    [Fact]
    public void NobodyWaitsLongForADriveAndWhatComesTooLateIsDropped()
    {
        var late = new TaskCompletionSource<JsonElement>();
        OnlineLink.Use(new SentDrives(_sent) { Late = late }, DataFolder.Path);
        string answer = "";
        var watch = Stopwatch.StartNew();
        ReplayBank.GetReplay("late", drive => answer += drive.Time, () => answer += "none");
        // Frames run here as fast as they can, so a wait that counted frame time would be over far
        // too soon. The stopwatch shows that about five real seconds have passed.
        _game.RunUntil(() => answer.Length > 0);
        Assert.True(watch.Elapsed.TotalSeconds > 4.9, "Frames that follow each other quickly have used up the time.");

        // The answer is a good drive, but the request has already ended with "none". A second
        // callback would be added to the text and show up.
        late.SetResult(JsonSerializer.SerializeToElement(PackedText.PackValue(Make(30f).GetCompressed())));
        _game.RunFrames(2);
        Assert.Equal("none", answer);
    }

    [Fact]
    public void TheOldestDriveMakesRoomForANewOne()
    {
        ReplayBank.SaveReplayToLocalData(Make(20f), "first");
        // Leaps to the last place, so that it needn't be reached by filling the bank. "last" goes
        // there, and "new" begins again at place 0, where "first" was.
        PlayerPrefsHelper.ReplayBankSaveIndex = ReplayBank.MAX_REPLAY_COUNT - 1;
        ReplayBank.SaveReplayToLocalData(Make(21f), "last");
        Assert.Equal("20", Get("first"));
        ReplayBank.SaveReplayToLocalData(Make(22f), "new");
        // With its copy overwritten, "first" is looked for online, where nothing was sent, and so
        // ends in "none".
        Assert.Equal("21 22 none", $"{Get("last")} {Get("new")} {Get("first")}");
    }

    private static TrackData Make(float seconds) => new() { Time = seconds, LevelId = 85, Data = [default] };

    private void Send(string address, float seconds) => _sent[address] = PackedText.PackValue(Make(seconds).GetCompressed());

    private string Get(string address)
    {
        // Answers are added and not set, so a bank that called back twice at once would give
        // "3030" in place of "30".
        string answer = "";
        ReplayBank.GetReplay(address, drive => answer += drive.Time, () => answer += "none");
        _game.RunUntil(() => answer.Length > 0);
        return answer;
    }

    /// <summary>Answers with what friends have sent, and with nothing else.</summary>
    private sealed class SentDrives(Dictionary<string, string> drives) : IOnline
    {
        /// <summary>The answer for the place "late", whenever it comes.</summary>
        public TaskCompletionSource<JsonElement>? Late { get; init; }

        public Task CheckAsync(CancellationToken cancellation = default) => Task.CompletedTask;

        public Task<string> LogInAsync(string login, bool create, CancellationToken cancellation = default) => throw new NotSupportedException();

        public void LogOut()
        {
        }

        public Task<JsonElement> CallAsync(string function, JsonElement arguments, string? callId = null, CancellationToken cancellation = default) => throw new NotSupportedException();

        /// <summary>
        /// An address to which nothing was sent gives a JSON null, not an exception. The address
        /// "late" gives a task that stays open until the test completes it.
        /// </summary>
        public Task<JsonElement> ReadAsync(string path, CancellationToken cancellation = default) =>
            path == "late" && Late is not null ? Late.Task : Task.FromResult(JsonSerializer.SerializeToElement(drives.GetValueOrDefault(path)));

        public Task WriteAsync(string path, string json, CancellationToken cancellation = default) => throw new NotSupportedException();

        public IAsyncEnumerable<JsonElement> ListenAsync(CancellationToken cancellation) => throw new NotSupportedException();
    }
}
