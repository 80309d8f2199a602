using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Tests;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Engine.Content;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Tests.Online;

public sealed class AccountTests : IDisposable
{
    private readonly LocalService _service = new();
    private CutLine _line = null!;

    public void Dispose() => _service.Dispose();

    [Fact]
    public void ANewDeviceGetsTheProgressOfTheAccount()
    {
        string login;
        using (TestGame old = Open())
        {
            LocalDataManager.Instance!.SetCurrency(1234, Currency.Coins);
            foreach (LevelData level in LevelDataManager.Instance!.NormalLevels.Take(2)) LevelDataManager.Instance.SetStarsFromLevel(level.ID, 3, payRewards: false);
            login = PlayfabLoginManager.GetCusomID();
            Assert.Equal("in", LogIn(old));
            Assert.Matches("^[A-F0-9]{10,30}$", PlayfabLoginManager.PlayfabID);
            string other = "";
            PlayfabManager.CheckIfPlayfabIdExists("ABCDEF0123456789", exists => other += exists);
            PlayfabManager.CheckIfPlayfabIdExists(PlayfabLoginManager.PlayfabID, exists => other += exists);
            old.RunUntil(() => other.Length >= 9);
            Assert.Contains("True", other, StringComparison.Ordinal);
            WaitForSave(old);
        }

        using TestGame device = Open();
        string told = "";
        PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false, noAccountCallBack: () => told = "none");
        device.RunUntil(() => told.Length > 0);
        Assert.Equal(("none", false), (told, PlayfabLoginManager.HasPendingCloudRestore));

        LocalDataManager.Instance!.PlayfabCustomID = login;
        PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
        device.RunUntil(static () => !PlayfabLoginManager.HasPendingCloudRestore);
        Assert.Equal((1234, LevelDataManager.Instance!.NormalLevels[2].ID), (LocalDataManager.Instance!.Coins, PlayerPrefsHelper.LastLevelOpened));
    }

    [Fact]
    public void FriendsSeeTheSameRiderWhenHeComesToANewDevice()
    {
        string login, player;
        using (TestGame old = Open())
        {
            (PlayerPrefsHelper.PlayerName, LocalDataManager.Instance!.CountryCode) = ("Robin", "se");
            login = PlayfabLoginManager.GetCusomID();
            Assert.Equal("in", LogIn(old));
            WaitForSave(old);
            player = PlayfabLoginManager.PlayfabID;
            old.RunUntil(() => FindRider(old) == "Robin se");
        }

        using (TestGame device = Open())
        {
            LocalDataManager.Instance!.PlayfabCustomID = login;
            PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
            device.RunUntil(static () => LocalDataManager.Instance!.CountryCode == "se");
            Assert.Equal("Robin se", FindRider(device));
        }

        // On another one he chooses a flag before it is known which one he had.
        using TestGame last = Open();
        LocalDataManager.Instance!.PlayfabCustomID = login;
        Assert.Equal("in", LogIn(last));
        LocalDataManager.Instance.CountryCode = "no";
        last.RunUntil(() => FindRider(last) != "Robin se");
        Assert.EndsWith(" no", FindRider(last), StringComparison.Ordinal);

        string FindRider(TestGame game)
        {
            string found = "";
            FriendListFirebaseFunctions.GetProfile(player, profile => found = $"{profile.Name} {profile.Flag}", () => found = "nobody");
            game.RunUntil(() => found.Length > 0);
            return found;
        }
    }

    [Fact]
    public async Task WhoPlaysOnTwoDevicesKeepsWhatHeHasEarnedOnEither()
    {
        using TestGame game = Open();
        game.Add(new SaveSync());
        game.Add(new MainMenuUI());
        game.RunFrames(2);
        Assert.Equal("in", LogIn(game));
        game.RunUntil(static () => PlayfabManager.KnownProgress.Length > 0);
        string first = PlayfabManager.KnownProgress;
        (IOnline device, _) = await _service.Join(PlayfabLoginManager.GetCusomID());
        PlayfabDataSnapshot earned = SaveSummary.SnapshotOfLocal();
        (earned.LvlStars, earned.Coins) = ([3, 3], 5000);
        await device.CallAsync("setData", JsonSerializer.SerializeToElement(new { json = earned.GetJson() }));
        PlayfabManager.ShareProgress();
        game.RunUntil(() => LocalDataManager.Instance!.Coins == 5000 && PlayfabManager.KnownProgress != first);

        // Where both have earned something since, the player chooses.
        earned.Gems = 30;
        await device.CallAsync("setData", JsonSerializer.SerializeToElement(new { json = earned.GetJson() }));
        LocalDataManager.Instance!.SetCurrency(5500, Currency.Coins);
        int asked = 0;
        SaveSync.Instance!.ChoiceNeeded -= SaveChoiceUI.Open;
        SaveSync.Instance.ChoiceNeeded += (saves, _, choose) =>
        {
            asked = saves[0].Coins - saves[1].Coins;
            choose(0);
        };
        PlayfabManager.ShareProgress();
        game.RunUntil(() => asked == 500 && !PlayfabManager.HasNews);
        Assert.Equal((5500, 0), (LocalDataManager.Instance.Coins, LocalDataManager.Instance.Gems));

        // And back again, as soon as the game ends here.
        LocalDataManager.Instance!.SetCurrency(6000, Currency.Coins);
        game.World.Application.Quit();
        JsonElement held = await device.CallAsync("getData", JsonSerializer.SerializeToElement(new { }));
        Assert.Equal(6000, PlayfabDataSnapshot.Parse(JsonElement.Parse(held.GetString()!).GetProperty("Value").GetString()!).Coins);
    }

    [Fact]
    public async Task MoneyFromRidesOnTwoDevicesIsNotLostUnasked()
    {
        using TestGame game = Open();
        game.Add(new SaveSync());
        game.Add(new MainMenuUI());
        game.RunFrames(2);
        LocalDataManager save = LocalDataManager.Instance!;
        save.LevelStars = [3, 3];
        save.PlayerExperience = 100;
        Assert.Equal("in", LogIn(game));
        game.RunUntil(static () => !PlayfabManager.HasNews);
        (IOnline device, _) = await _service.Join(PlayfabLoginManager.GetCusomID());
        PlayfabDataSnapshot earned = SaveSummary.SnapshotOfLocal();
        (earned.XP, earned.Coins) = (150, 500);
        await device.CallAsync("setData", JsonSerializer.SerializeToElement(new { json = earned.GetJson() }));

        save.PlayerExperience = 130;
        save.SetCurrency(3000, Currency.Coins);
        bool isAsked = false;
        SaveSync.Instance!.ChoiceNeeded -= SaveChoiceUI.Open;
        SaveSync.Instance.ChoiceNeeded += (_, _, choose) =>
        {
            isAsked = true;
            choose(0);
        };
        PlayfabManager.ShareProgress();
        game.RunUntil(() => isAsked || save.Coins != 3000);
        Assert.Equal((true, 3000), (isAsked, save.Coins));
    }

    [Fact]
    public void WhoseSaveIsLostGetsItBackFromTheAccountWhateverIsStillOnItsWay()
    {
        using TestGame game = Open();
        game.Add(new SaveSync());
        game.Add(new MainMenuUI());
        game.RunFrames(2);
        LocalDataManager.Instance!.SetCurrency(1234, Currency.Coins);
        var delay = new TaskCompletionSource();
        _line.Delay = delay.Task;
        Assert.Equal("in", LogIn(game));
        game.RunUntil(() => _service.HasSave(PlayfabLoginManager.PlayfabID));
        string login = PlayfabLoginManager.GetCusomID();
        LocalDataManager.Instance.Object.Destroy();
        game.RunFrames();

        game.Add(new LocalDataManager()).LoadImmediate();
        LocalDataManager.Instance!.PlayfabCustomID = login;
        delay.SetResult();
        string told = "";
        PlayfabManager.CheckIfPlayfabIdExists(PlayfabLoginManager.PlayfabID, _ => told = "answered");
        game.RunUntil(() => told.Length > 0);
        PlayfabManager.ShareProgress();
        game.RunUntil(static () => LocalDataManager.Instance.Coins == 1234);
    }

    [Fact]
    public void WhatIsSpentAfterALostAnswerStaysSpent()
    {
        using TestGame game = Open();
        var line = new BadLine(OnlineLink.Online!, only: "setData");
        OnlineLink.Use(line, DataFolder.Path);
        game.Add(new SaveSync());
        game.Add(new MainMenuUI());
        LocalDataManager.Instance!.LevelStars = [3, 3];
        LocalDataManager.Instance.SetCurrency(500, Currency.Coins);
        Assert.Equal("in", LogIn(game));
        game.RunUntil(() => game.Errors.Any(static error => error.Contains("setData", StringComparison.Ordinal)));
        LocalDataManager.Instance.SetCurrency(100, Currency.Coins);
        line.IsBroken = false;
        PlayfabManager.ShareProgress();
        game.RunUntil(static () => !PlayfabManager.HasNews);
        Assert.Equal(100, LocalDataManager.Instance.Coins);
    }

    [Fact]
    public void WhoComesBackToAnAccountDoesNotWriteTheOtherOneOverIt()
    {
        using TestGame game = Open();
        game.Add(new SaveSync());
        game.Add(new MainMenuUI());
        LocalDataManager save = LocalDataManager.Instance!;
        save.LevelStars = [3, 3, 3];
        save.SetCurrency(1234, Currency.Coins);
        Assert.Equal("in", LogIn(game));
        game.RunUntil(static () => !PlayfabManager.HasNews);
        string login = PlayfabLoginManager.GetCusomID();
        save.PlayfabCustomID = "other";
        save.LevelStars = [3, 3];
        save.SetCurrency(5, Currency.Coins);

        // The answer with the progress got lost when he came back, and the next start asks for it again.
        save.PlayfabCustomID = login;
        PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
        game.RunUntil(static () => !PlayfabLoginManager.HasPendingCloudRestore);
        Assert.Equal(1234, save.Coins);
    }

    [Fact]
    public void WithoutAnAnswerNothingIsKnownAndNothingLost()
    {
        using var game = new TestGame();
        game.Add(new LocalDataManager()).LoadImmediate();
        LocalDataManager.Instance!.UsePlayfabData = true;
        Assert.Equal("out", LogIn(game));
        Assert.True(PlayfabLoginManager.HasPendingCloudRestore);
        FirebaseDb.GetAllSettingsFromFireBase();
        game.RunUntil(static () => FirebaseDb.AreSettingsFetched);
    }

    [Fact]
    public void ABeginnerGetsNoAccountWithoutAskingForOne()
    {
        using TestGame game = Open();
        LocalDataManager.Instance!.UsePlayfabData = true;
        string told = "";
        PlayfabLoginManager.Login(forceLogin: false, () => told = "in", () => told = "none");
        game.RunUntil(() => told.Length > 0);
        Assert.Equal(("none", "", false), (told, PlayfabLoginManager.PlayfabID, PlayfabLoginManager.HasPendingCloudRestore));
    }

    [Fact]
    public void ProgressThatCannotBeReadIsNotOverwritten()
    {
        using TestGame game = Open();
        Assert.Equal("in", LogIn(game));
        WaitForSave(game);
        bool isKept = false;
        PlayfabManager.ExecuteCloudScript("setData", new { json = StringCompression.Compress(new { Coins = 5 }) }, _ => isKept = true, null);
        game.RunUntil(() => isKept);
        PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
        game.RunUntil(() => game.Errors.Any(static error => error.Contains("retrying", StringComparison.Ordinal)));
        Assert.True(PlayfabLoginManager.HasPendingCloudRestore);
    }

    [Fact]
    public void DrivesFindTheirPlaceAndAreCounted()
    {
        using TestGame game = Open();
        Assert.Equal("in", LogIn(game));
        string told = "";
        FirebaseDb.GetEventsDrive(85, 0, drive => told = "?", () => told = "none");
        game.RunUntil(() => told.Length > 0);
        FirebaseDb.SendEventsDrive(LocalService.MakeDrive(31.2f), 85, 0, () => told = "sent");
        game.RunUntil(() => told == "sent");
        FirebaseDb.GetEventsDrive(85, 0, drive => told = $"{drive.Time}", () => told = "lost");
        game.RunUntil(() => told != "sent");
        Assert.Equal("31.2", told);

        Dictionary<int, int>? counts = null;
        FirebaseDb.GetEventsLevelCount(found => counts = found ?? [], null);
        game.RunUntil(() => counts is not null);
        Assert.Equal(1, Assert.Single(counts!, static count => count.Key == 85).Value);
    }

    [Fact]
    public async Task ACodePaysOnceEvenIfTheFirstAnswerGetsLost()
    {
        await _service.AddCode("MUD", gems: 50);
        using TestGame game = Open();
        var line = new BadLine(OnlineLink.Online!);
        OnlineLink.Use(line, DataFolder.Path);
        List<string> told = [];
        for (int i = 0; i < 3; i++)
        {
            FirebaseDb.FetchReward("mud", (kind, amount) => told.Add($"{kind} {amount}"), told.Add);
            game.RunUntil(() => told.Count > i);
            line.IsBroken = false;
        }

        Assert.Equal(["Failed to get reward, check connection", "0 50", "Failed to get reward, reward already used"], told);
    }

    [Fact]
    public void ServersTakeDrivesOfThisVersion() => Assert.Contains(FirebaseDb.AppVersion, new SharedContent(ContentFolder.Find("online")).Versions);

    [Fact]
    public void TheDrivesThatShipCanBeRiddenAndGrowHarder()
    {
        var content = new SharedContent(ContentFolder.Find("online"));
        Assert.NotEmpty(content.Levels);
        Assert.All(content.Levels.Keys, level =>
        {
            TrackDataCompressed[] drives = PlainJson.Parse<TrackDataCompressed[]>(File.ReadAllText(ContentFolder.Find($"online/drives/{level}.json")))!;
            Assert.True(drives.Length >= 4, $"Level {level} has {drives.Length} drives.");
            float[] times = [.. drives.Select(drive => DriveCheck.Check(PlainJson.Serialize(drive), level, content).T / 1000f)];
            Assert.Equal(times.OrderDescending(), times);
        });
    }

    [Theory]
    [InlineData("1010", "0110", "1110")]
    [InlineData("", "01", "01")]
    [InlineData("1", "001", "101")]
    [InlineData("x1", "10", "11")]
    public void WhatWasFoundAnywhereIsFound(string here, string there, string both) => Assert.Equal(both, PlayfabDataSnapshot.MergeCollectedFlags(here, there));

    private TestGame Open()
    {
        var game = new TestGame();
        _line = _service.Serve();
        game.Add(new LocalDataManager()).LoadImmediate();
        game.Add(new LevelDataManager()).LoadImmediate();
        return game;
    }

    private static string LogIn(TestGame game)
    {
        string told = "";
        PlayfabLoginManager.Login(forceLogin: true, () => told = "in", () => told = "out");
        game.RunUntil(() => told.Length > 0);
        return told;
    }

    private static void WaitForSave(TestGame game)
    {
        PlayfabDataSnapshot? kept = null;
        for (int i = 0; i < 100 && kept is null; i++)
        {
            bool isAnswered = false;
            PlayfabManager.FetchPlayfabSave((_, progress) => (isAnswered, kept) = (true, progress));
            game.RunUntil(() => isAnswered);
        }
    }
}
