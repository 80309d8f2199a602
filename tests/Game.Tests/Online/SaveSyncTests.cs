/*
 * Follows a save between machines that share one folder, and checks which side wins, when the
 * player is asked and when nothing may be written. A machine is a named folder under _machines,
 * and _cloud is the shared one. Begin starts a game on the current machine, BeginAnew moves to a
 * fresh one, and BeginAgain restarts or returns to an earlier one. Both replace _game and _sync,
 * so handlers have to be attached afterwards. Most tests set some progress, call Sync, change
 * machines, and compare what the save holds after the next Sync.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Online;

public sealed class SaveSyncTests : IDisposable
{
    private const string CopyName = "Korvalo/varnoks_progress.json";

    private readonly TemporaryFolder _cloud = new();
    private readonly TemporaryFolder _machines = new();
    /// <summary>
    /// The name picks the folder that Begin loads from, so keeping it lets a test come back to the
    /// same disk later.
    /// </summary>
    private string _machine = "first";
    private TestGame _game = new();
    private SaveSync _sync = null!;

    public SaveSyncTests() => Begin();

    private static LocalDataManager Save => LocalDataManager.Instance!;

    public void Dispose()
    {
        _game.Dispose();
        _cloud.Dispose();
        _machines.Dispose();
    }

    /// <summary>
    /// The new machine has no progress of its own, so it takes over the gems, the 3 + 3 + 2 = 8
    /// stars and also the login, and goes on as the same player.
    /// </summary>
    [Fact]
    public void ANewMachineGoesOnWithTheSaveOfTheFolder()
    {
        Save.LevelStars = [3, 3, 2];
        Save.SetCurrency(70, Currency.Gems);
        Sync();
        string login = Save.PlayfabCustomID;

        BeginAnew();
        Sync();
        Assert.Equal((70, 8, login), (Save.Gems, Save.LevelStars.Sum(), Save.PlayfabCustomID));
    }

    /// <summary>
    /// The folder holds 5 stars and the new machine 6, so the machine keeps its own save. The third
    /// machine starts empty and shows that the 6 stars also reached the folder.
    /// </summary>
    [Fact]
    public void WhoHasComeFurtherKeepsHisOwnSaveAndTheFolderGetsIt()
    {
        Save.LevelStars = [3, 2];
        Sync();
        BeginAnew();
        Save.LevelStars = [3, 3];
        Save.SetCurrency(5, Currency.Gems);
        Sync();
        Assert.Equal((5, 6), (Save.Gems, Save.LevelStars.Sum()));
        BeginAnew();
        Sync();
        Assert.Equal((5, 6), (Save.Gems, Save.LevelStars.Sum()));
    }

    [Fact]
    public void OnlyANewMachineWithTwoDifferentSavesAsks()
    {
        Save.LevelStars = [3, 3, 2];
        Sync();
        BeginAnew();
        int asked = 0;
        // The game's own dialog is taken off, so that the test alone answers the question.
        _sync.ChoiceNeeded -= SaveChoiceUI.Open;
        _sync.ChoiceNeeded += (saves, recommended, choose) =>
        {
            Assert.Equal((SaveSource.PlatformCloud, SaveSource.Playfab, 1), (saves[0].Source, saves[1].Source, recommended));
            asked++;
            // The second answer has to be ignored. The 8 stars at the end come from the folder,
            // while the account would have brought 12.
            choose(0);
            choose(1);
        };
        Save.UsePlayfabData = true;
        var account = new PlayfabDataSnapshot { LvlStars = [3, 3, 3, 3], Bikes = [1], Items = new int[6][], Gems = 9 };
        // Folder and account are both offered before either is taken. If the folder were settled
        // first, there would be no pair to choose from.
        _sync.Pull();
        _sync.OfferPlayfabSave(fetched: true, account, "other");
        Sync();
        Assert.Equal((1, 8, false), (asked, Save.LevelStars.Sum(), Save.UsePlayfabData));
    }

    [Fact]
    public void NoCeremonyIsInterruptedByOtherProgress()
    {
        Save.LevelStars = [3, 3, 2];
        Sync();
        BeginAnew();
        MainMenuUI.Instance!.SetMainMenuState(MainMenuState.UpgradeBikeCeremony);
        // Pull is used instead of Sync, because Sync waits until the folder is resolved and the
        // ceremony holds that back.
        Pull();
        _game.RunSeconds(1f);
        Assert.Empty(Save.LevelStars);

        // Leaving the ceremony is enough for the next Sync to take the 8 stars.
        MainMenuUI.Instance.SetMainMenuState(MainMenuState.UpgradeBike);
        Sync();
        Assert.Equal(8, Save.LevelStars.Sum());
    }

    [Theory]
    [InlineData("""{ "Format": 2, "CompressedData": "?" }""")]
    [InlineData("""{ "Format": 1, "CompressedData": "(packed)" }""")]
    public void WhatCannotBeReadIsNeitherTakenNorOverwritten(string copy)
    {
        // The text of this snapshot can be unpacked, but it holds a null where upgrade levels
        // belong, so the damage lies in the content and not in the packing. The other case has no
        // placeholder and stays as it is.
        PlayfabDataSnapshot damaged = new() { LvlStars = [3, 3], Bikes = [1], Items = new int[6][], NewBikeUpgradeLevels = new() { [1] = null! } };
        copy = copy.Replace("(packed)", damaged.GetJson());
        string path = _cloud.Write(CopyName, copy);
        Pull();
        // Even a forced push must leave the file alone. The second of play gives a wrong write
        // time to happen before the text is compared.
        _sync.Push(force: true);
        _game.RunSeconds(1f);
        Assert.Equal((copy, CopyState.Unreadable), (File.ReadAllText(path), _sync.CopyState));
    }

    [Fact]
    public void MoneyThatWasSpentSinceTheLastCopyStaysSpent()
    {
        Progress(stars: 8, coins: 500);
        Sync();
        // The stars are equal and the folder has more coins, yet the machine wins, because the
        // copy is its own earlier state. The restart comes before any push, so the 100 coins have
        // to survive on the machine's disk.
        Progress(stars: 8, coins: 100);
        BeginAgain();
        Sync();
        Assert.Equal(100, Save.Coins);
        BeginAnew();
        Sync();
        Assert.Equal(100, Save.Coins);
    }

    [Fact]
    public void WhoReturnsFromAnotherMachineGoesOnFromThere()
    {
        Progress(stars: 8, coins: 500);
        Sync();
        string first = _machine;
        BeginAnew();
        Sync();
        Progress(stars: 8, coins: 100);
        Sync();

        // The first machine still holds 500 coins but has done nothing since its last copy, so the
        // folder's 100 replace them without a question.
        BeginAgain(first);
        Sync();
        Assert.Equal(100, Save.Coins);
    }

    /// <summary>
    /// The first machine has 8 stars against 9 in the folder, but also something the folder lacks:
    /// 700 coins, or helmets 0 to 3. The last row shows that the question also comes if the first
    /// machine never wrote to the folder.
    /// </summary>
    [Theory]
    [InlineData(true, 700, 1)]
    [InlineData(true, 0, 4)]
    [InlineData(false, 700, 1)]
    public void WhereBothMachinesHaveEarnedSomethingThePlayerChooses(bool haveMet, int coins, int helmets)
    {
        Progress(stars: 8, coins: 0);
        if (haveMet) Sync();
        string first = _machine;
        BeginAnew();
        Sync();
        Progress(stars: 9, coins: 0);
        Sync();

        BeginAgain(first);
        Progress(stars: 8, coins);
        Save.PlayerOwnedHeadItems = [.. Enumerable.Range(0, helmets)];
        // This has to follow BeginAgain, which creates the SaveSync that the handler is attached
        // to.
        List<SaveSource> asked = AnswerWith(SaveSource.Device);
        Sync();
        Assert.Equal([SaveSource.Device, SaveSource.PlatformCloud], asked);
        Assert.Equal((8, coins), (Save.LevelStars.Sum(), Save.Coins));
    }

    [Fact]
    public void WhatTheAccountHasEarnedIsNotLostToTheFolder()
    {
        Progress(stars: 8, coins: 0);
        Sync();
        (string first, PlayfabDataSnapshot account) = (_machine, SaveSummary.SnapshotOfLocal());
        PlayfabManager.KnownProgress = "what both had";
        BeginAnew();
        Sync();
        Progress(stars: 12, coins: 0);
        Sync();

        // A third machine, which knows no folder, has been with the account.
        BeginAgain(first);
        // The folder is ahead with 12 stars and the account with 500 coins. Neither contains the
        // other, so the account must be among the choices.
        account.Coins = 500;
        List<SaveSource> asked = AnswerWith(SaveSource.Playfab);
        _sync.Pull();
        _sync.OfferPlayfabSave(fetched: true, account, Save.PlayfabCustomID);
        Sync();
        _game.RunUntil(() => asked.Count > 0 && Save.Coins == 500);
    }

    [Fact]
    public void WhatAnotherMachineHasWrittenMeanwhileIsReadBeforeAnythingIsWritten()
    {
        Progress(stars: 9, coins: 0);
        Sync();
        byte[] better = File.ReadAllBytes(_cloud.Find(CopyName));
        BeginAnew();
        // With the copy gone, the new machine sees an empty folder and writes its 5 stars there.
        // Putting the 9 stars back plays the part of another machine that wrote in between.
        File.Delete(_cloud.Find(CopyName));
        Progress(stars: 5, coins: 0);
        Sync();

        File.WriteAllBytes(_cloud.Find(CopyName), better);
        _sync.Push(force: true);
        _game.RunUntil(static () => !PlatformCloudSave.IsBusy);
        // The forced push found a copy it hadn't written and left it byte for byte. The Sync that
        // follows reads it and takes the 9 stars.
        Assert.Equal(better, File.ReadAllBytes(_cloud.Find(CopyName)));
        Sync();
        Assert.Equal(9, Save.LevelStars.Sum());
    }

    [Fact]
    public void AStickThatWasPulledOutGetsItsCopyWhenItIsBack()
    {
        Progress(stars: 5, coins: 0);
        Sync();
        string elsewhere = _machines.Find("pocket");
        Directory.Move(_cloud.Path, elsewhere);
        Progress(stars: 6, coins: 0);
        _sync.Push(force: true);
        _game.RunUntil(() => _sync.CopyState == CopyState.Unreachable);
        // A missing folder must not be created, or the copy would land where the stick is usually
        // mounted.
        Assert.False(Directory.Exists(_cloud.Path));

        Directory.Move(elsewhere, _cloud.Path);
        Sync();
        Assert.Equal(CopyState.Kept, _sync.CopyState);
        BeginAnew();
        Sync();
        Assert.Equal(6, Save.LevelStars.Sum());
    }

    [Fact]
    public void TheCopyBeforeStandsInForADamagedOne()
    {
        Progress(stars: 5, coins: 0);
        Sync();
        Progress(stars: 6, coins: 0);
        Sync();
        string path = _cloud.Find(CopyName);
        // Cutting off the last 100 bytes ruins the copy with 6 stars, so the one before it, with
        // 5, has to serve.
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..^100]);
        BeginAnew();
        Sync();
        Assert.Equal(5, Save.LevelStars.Sum());
    }

    [Fact]
    public void WhatWasAchievedLastIsCopiedWhenTheGameEnds()
    {
        Progress(stars: 5, coins: 0);
        _sync.Pull();
        // The folder must have been read before the game ends, since nothing is written to it
        // until then. The test never pushes, so the 7 stars can only arrive through Quit.
        _game.RunUntil(() => _sync.HasResolvedPlatform);
        Progress(stars: 7, coins: 0);
        _game.World.Application.Quit();
        BeginAnew();
        Sync();
        Assert.Equal(7, Save.LevelStars.Sum());
    }

    /// <summary>
    /// The answer is an index into the saves offered: 0 keeps the device with 5 stars, 1 takes the
    /// folder with 9.
    /// </summary>
    [Theory]
    [InlineData(1, 9)]
    [InlineData(0, 5)]
    public void WhoChoosesAFolderWithOtherProgressIsAskedWhichToKeep(int answer, int stars)
    {
        Progress(stars: 9, coins: 0);
        Sync();
        BeginAnew();
        Progress(stars: 5, coins: 0);
        _sync.ChoiceNeeded -= SaveChoiceUI.Open;
        _sync.ChoiceNeeded += (saves, _, choose) =>
        {
            Assert.Equal((SaveSource.Device, SaveSource.PlatformCloud), (saves[0].Source, saves[1].Source));
            choose(answer);
        };
        _sync.UseFolder(_cloud.Path);
        Sync();
        // A third machine shows that the choice has also reached the folder, and not just the
        // machine where it was made.
        BeginAnew();
        Sync();
        Assert.Equal(stars, Save.LevelStars.Sum());
    }

    [Fact]
    public void OneThingAtATimeIsDoneWithTheCopy()
    {
        var answers = new List<string>();
        GooglePlaySaveManager.SaveCompleted += isDone => answers.Add($"completed {isDone}");
        GooglePlaySaveManager.Load((isThere, text) => answers.Add($"load {isThere} {text}"));
        // The load is still running, so this save is refused at once and its answers come before
        // that of the load.
        GooglePlaySaveManager.Save("early", isDone => answers.Add($"save {isDone}"));
        _game.RunUntil(static () => !GooglePlaySaveManager.IsBusy);
        GooglePlaySaveManager.Save("text", isDone => answers.Add($"save {isDone}"));
        _game.RunUntil(static () => !GooglePlaySaveManager.IsBusy);
        GooglePlaySaveManager.Delete(isDone => answers.Add($"delete {isDone}"));
        _game.RunUntil(static () => !GooglePlaySaveManager.IsBusy);
        // The callback of a save comes before the SaveCompleted event, and deleting raises no such
        // event. Loading without a copy gives false and an empty text.
        Assert.Equal(["save False", "completed False", "load False ", "save True", "completed True", "delete True"], answers);
        Assert.Equal((false, DateTime.MinValue), (File.Exists(_cloud.Find(CopyName)), GooglePlaySaveManager.LastKnownSaveTimeUtc));
    }

    /// <summary>
    /// Experience tells whether the first machine has been ridden since its last copy at 100. At
    /// 130 the player is asked and keeps 3000 coins. At 100 the folder's 500 are taken unasked, for
    /// the answer prepared here would have kept 3000.
    /// </summary>
    [Theory]
    [InlineData(130, 3000)]
    [InlineData(100, 500)]
    public void MoneyFromRidesThatNobodyElseKnowsOfIsNotLostUnasked(int experience, int coins)
    {
        Progress(stars: 8, coins: 0);
        Save.PlayerExperience = 100;
        Sync();
        string first = _machine;
        BeginAnew();
        Sync();
        Progress(stars: 8, coins: 500);
        Save.PlayerExperience = 150;
        Sync();

        BeginAgain(first);
        Progress(stars: 8, coins: 3000);
        Save.PlayerExperience = experience;
        AnswerWith(SaveSource.Device);
        Sync();
        Assert.Equal(coins, Save.Coins);
    }

    /// <returns>Between which saves the player was asked to choose.</returns>
    private List<SaveSource> AnswerWith(SaveSource answer)
    {
        // Stays empty until a question comes, so a test can also see from it whether there was
        // one. The answer is looked up in this same list, which suits one question per test.
        List<SaveSource> asked = [];
        _sync.ChoiceNeeded -= SaveChoiceUI.Open;
        _sync.ChoiceNeeded += (saves, _, choose) =>
        {
            asked.AddRange(saves.Select(static save => save.Source));
            choose(asked.IndexOf(answer));
        };
        return asked;
    }

    private static void Progress(int stars, int coins)
    {
        // One star per level makes the sum of stars equal to the number given.
        Save.LevelStars = [.. Enumerable.Repeat(1, stars)];
        Save.SetCurrency(coins, Currency.Coins);
    }

    private void Begin()
    {
        _game.Add(new LocalDataManager { FolderPath = _machines.Find(_machine) }).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        _sync = _game.Add(new SaveSync());
        _game.Add(new MainMenuUI());
        _game.RunFrames(2);

        // The menu has looked there already, and found no folder.
        FolderSavedGames.Chosen = _cloud.Path;
    }

    /// <summary>On another machine.</summary>
    private void BeginAnew() => BeginAgain($"{Guid.NewGuid()}");

    private void BeginAgain(string? machine = null)
    {
        _machine = machine ?? _machine;
        // The old game must end before the next one starts, because both are reached through the
        // same static instances.
        _game.Dispose();
        _game = new TestGame();
        Begin();
    }

    private void Pull()
    {
        _sync.Pull();
        _game.RunUntil(static () => !PlatformCloudSave.IsBusy);
    }

    private void Sync()
    {
        // Reading comes first, as a push before the folder is resolved would not be carried out.
        // Waiting for both conditions matters: the folder may be idle and still undecided.
        _sync.Pull();
        _game.RunUntil(() => _sync.HasResolvedPlatform && !PlatformCloudSave.IsBusy);
        _sync.Push(force: true);
        _game.RunUntil(static () => !PlatformCloudSave.IsBusy);
    }
}
