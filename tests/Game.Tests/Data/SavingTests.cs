using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Tests.Data;

public sealed class SavingTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void WhatIsChangedIsThereInTheNextRun()
    {
        using (var game = new TestGame())
        {
            LocalDataManager save = Open(game);
            save.ModifyCurrency(70, Currency.Coins);
            save.LevelStars = [3, 0, 2];
            Assert.False(File.Exists(_folder.Find("dataDEV.dat")));
            game.RunFrames(2);
            Assert.True(File.Exists(_folder.Find("dataDEV.dat")));
        }

        using var again = new TestGame();
        Assert.Equal(70, Open(again).Coins);
        Assert.Equal([3, 0, 2], LocalDataManager.Instance!.LevelStars);
        Assert.Same(LocalDataManager.Instance.LevelStars, LocalDataManager.Instance.LevelStars);
        Assert.Empty(again.Errors);
    }

    private LocalDataManager Open(TestGame game)
    {
        LocalDataManager save = game.Add(new LocalDataManager { FolderPath = _folder.Path });
        save.LoadImmediate();
        return save;
    }
}
