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
    private readonly TemporaryFolder _cloud = new();
    private TestGame _game = new();
    private SaveSync _sync = null!;

    public SaveSyncTests() => Begin();

    private static LocalDataManager Save => LocalDataManager.Instance!;

    public void Dispose()
    {
        _game.Dispose();
        _cloud.Dispose();
    }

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
        _sync.ChoiceNeeded -= SaveChoiceUI.Open;
        _sync.ChoiceNeeded += (saves, recommended, choose) =>
        {
            Assert.Equal((SaveSource.PlatformCloud, SaveSource.Playfab, 1), (saves[0].Source, saves[1].Source, recommended));
            asked++;
            choose(0);
            choose(1);
        };
        Save.UsePlayfabData = true;
        var account = new PlayfabDataSnapshot { LvlStars = [3, 3, 3, 3], Bikes = [1], Items = new int[6][], Gems = 9 };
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
        _sync.Pull();
        _game.RunUntil(static () => !PlatformCloudSave.IsBusy);
        _game.RunSeconds(1f);
        Assert.Empty(Save.LevelStars);

        MainMenuUI.Instance.SetMainMenuState(MainMenuState.UpgradeBike);
        Sync();
        Assert.Equal(8, Save.LevelStars.Sum());
    }

    [Fact]
    public void WhatCannotBeReadIsNeitherTakenNorOverwritten()
    {
        string path = _cloud.Find("korvalo_progress.json");
        File.WriteAllText(path, """{ "Format": 2, "CompressedData": "?" }""");
        _sync.Pull();
        _game.RunUntil(static () => !PlatformCloudSave.IsBusy);
        _sync.Push(force: true);
        _game.RunSeconds(1f);
        Assert.Contains("\"Format\": 2", File.ReadAllText(path), StringComparison.Ordinal);
        Assert.False(_sync.HasResolvedPlatform);
    }

    private void Begin()
    {
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        _sync = _game.Add(new SaveSync());
        _game.Add(new MainMenuUI());
        _game.RunFrames(2);

        // The menu has looked there already, and found no folder.
        PlatformCloudSave.Folder = _cloud.Path;
    }

    private void BeginAnew()
    {
        _game.Dispose();
        _game = new TestGame();
        Begin();
    }

    private void Sync()
    {
        _sync.Pull();
        _game.RunUntil(() => _sync.HasResolvedPlatform && !PlatformCloudSave.IsBusy);
        _sync.Push(force: true);
        _game.RunUntil(static () => !PlatformCloudSave.IsBusy);
    }
}
