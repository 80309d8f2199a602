/*
 * Checks that hidden money boxes are found, paid and saved once, and that replays find none. The
 * tests drive a RunningGame and reach its managers through their static instances, so they share
 * state within a test; xUnit builds a new class instance for each test and disposes it afterwards.
 * Ride loads the level, notes which boxes are active when it reports being loaded, and then lets
 * the run go on so that a box at the start can be collected.
 */
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Levels;

public sealed class SecretTests : IDisposable
{
    private const int Level = 85;

    private readonly RunningGame _running = new();

    private TestGame Game => _running.Game;

    public void Dispose() => _running.Dispose();

    [Fact]
    public void AMoneyBoxIsFoundPaidAndKeptOnce()
    {
        LevelDataManager.Instance!.GetLevelData(Level).NumberOfSecretCollectibles = 3;
        LocalDataManager save = LocalDataManager.Instance!;
        SecretCollectibleManager secrets = SecretCollectibleManager.Instance!;
        // The saved text holds one digit for each box by index, and may be shorter than the number
        // of boxes: "1" counts as "100", and becomes "101" once the third is found.
        save.LevelSecretCollectibles = new Dictionary<int, string> { [Level] = "1" };
        secrets.LoadFromSave();
        int coins = save.GetCurrencyAmount(Currency.Coins);

        // The first was found long ago, the second is out of the way, and the third stands where bikes start.
        _running.Levels["85"] = MakeLevel;
        Assert.Equal([false, true, true], Ride());
        Assert.Equal(2, SecretCollectibleManager.GetAmountOfSecretCollectiblesCollectedInLevel(Level));
        InGameUIController.Instance!.GoToMenu(goToLevels: true);
        // Leaving for the menu comes first, and saving once more must not pay again: the coins
        // rise by 500 for the one new box.
        secrets.SaveSecretCollectibleData();
        Assert.Equal(("101", coins + 500), (save.LevelSecretCollectibles[Level], save.GetCurrencyAmount(Currency.Coins)));

        Assert.Equal([false, true, false], Ride());
        Assert.Equal([false, false, false], Ride(static run => run.SetLeague(new TrackData())));
    }

    [Fact]
    public void WhatWasFoundIsKeptByWhoLeavesInTheMiddleAndGoesWithAllProgress()
    {
        LevelDataManager.Instance!.GetLevelData(Level).NumberOfSecretCollectibles = 3;
        LocalDataManager save = LocalDataManager.Instance!;
        SecretCollectibleManager.Instance!.OnSecretCollectibleCollected(Level, 1);
        // Nothing here asks for a save, so quitting itself must write the box with index 1 as
        // "010".
        Game.World.Application.Quit();
        Assert.Equal("010", save.LevelSecretCollectibles?[Level]);

        save.ClearData(true);
        Assert.Equal(0, SecretCollectibleManager.GetAmountOfSecretCollectiblesCollectedInLevel(Level));
    }

    [Fact]
    public void WatchingADriveFindsNothing()
    {
        LevelController run = LevelController.Instance!;
        SecretCollectible secret = Game.Add(new SecretCollectible());
        run.SetReplay(new TrackData(), null);
        secret.CollectCollectible();
        Assert.False(secret.GetIsCollected());
        // The same box that ignored the replay can be collected now, so the refusal must come from
        // the mode and leave no mark on the box.
        run.SetLeague(new TrackData());
        secret.CollectCollectible();
        Assert.True(secret.GetIsCollected());
    }

    /// <summary>Answers which of the boxes are there at the start of a run.</summary>
    private List<bool> Ride(Action<LevelController>? setMode = null)
    {
        LevelController run = LevelController.Instance!;
        List<bool> areThere = [];
        run.OnLevelLoaded += Look;
        _running.Flow.LoadLevel(Level);
        // The mode is set after loading was asked for but before frames run, so that it already
        // holds when Look sees the boxes.
        setMode?.Invoke(run);
        Game.RunUntil(() => _running.Flow.IsReady);
        Game.RunSeconds(1f);
        run.OnLevelLoaded -= Look;
        return areThere;

        void Look() => areThere = [.. run.GetSecretCollectibles().Select(static secret => secret.Object.IsActive)];
    }

    private SceneObject MakeLevel()
    {
        SceneObject level = RunningGame.MakeLevel();
        for (int i = 0; i < 3; i++)
        {
            SceneObject box = Game.World.Assets.Load<Template>("templates/props/money_box.json").Create();
            // The index ties a box to its digit in the save. The second one stands 30 along z, out
            // of reach of a bike at the start.
            box.Get<SecretCollectible>()!.Index = i;
            box.Transform.LocalPosition = new Vector3(0f, 0f, i == 1 ? 30f : 0f);
            level.Children.Add(box);
        }

        return level;
    }
}
