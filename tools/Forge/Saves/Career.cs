using System.Diagnostics;
using Korvalo.Common.Players;
using Korvalo.Engine;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Forge.Saves;

/// <summary>What players have reached after days and weeks, for all that begins there. Each call wants the game with its menu.</summary>
public static class Career
{
    private const float FrameTime = 1f / 60f;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private static LocalDataManager Save => LocalDataManager.Instance!;

    /// <summary>Lets a game without a window save progress into a folder, where the next game finds it.</summary>
    /// <param name="today">What the game's clock shows.</param>
    public static void Write(string folder, DateTime today, Action reach)
    {
        DataFolder.Path = folder;
        var world = new World();
        try
        {
            OpenMenu(world, today);
            reach();
            world.RunFrame(FrameTime);
        }
        finally
        {
            world.Dispose();
            GameWorld.Leave();
        }
    }

    /// <summary>Starts the game of somebody who has played before, up to its menu.</summary>
    /// <param name="today">What the game's clock shows; the machine's date if it is left out.</param>
    public static MainMenuUI OpenMenu(World world, DateTime? today = null)
    {
        GameStart.Begin(world);
        if (today is { } date) DateTimeProvider.OverrideCurrentTime(date);
        PlayerPrefsHelper.IsFirstStart = false;
        var watch = Stopwatch.StartNew();
        while (MainMenuUI.Instance is null || LoadingScreenUI.Instance is not { IsOn: false })
        {
            if (watch.Elapsed > Patience) throw new TimeoutException("The menu doesn't open.");
            world.RunFrame(FrameTime);
            Thread.Sleep(1);
        }

        return MainMenuUI.Instance;
    }

    public static void Earn(int coins, int gems, int parts)
    {
        Save.SetCurrency(coins, Currency.Coins);
        Save.SetCurrency(gems, Currency.Gems);
        Save.SetCurrency(parts, Currency.BikeParts);
    }

    /// <summary>Wins the first levels, some better than others, and fetches what stands on the way.</summary>
    /// <param name="leavesLastReward">What stands behind the last of them still waits, if there is something.</param>
    public static void WinLevels(int count, bool leavesLastReward = false)
    {
        LevelDataManager levels = LevelDataManager.Instance!;
        foreach (LevelData level in levels.NormalLevels.Where(static level => !level.IsMissing).Take(count))
        {
            int stars = 3 - level.OrderNumber % 5 / 3;
            levels.SetStarsFromLevel(level.ID, stars, payRewards: false);
            levels.SetNewBestLevelTime(level.ID, level.TargetTimeFor3Stars + 4f * (3 - stars));
        }

        if (levels.NormalLevels.Find(level => !level.IsMissing && !levels.IsLevelCompleted(level.ID)) is { } next) PlayerPrefsHelper.LastLevelOpened = next.ID;
        Save.LevelProgressRewardsClaimed = GameData.Instance!.LevelProgressUnlocks.LevelProgressUnlocks
            .Where(unlock => unlock.UnlocksAfterLevel <= levels.GetHighestOpenLevelNumber() - (leavesLastReward ? 1 : 0))
            .ToDictionary(static unlock => unlock.RewardID, static _ => true);

        // What there was to be told on the way has been told.
        PlayerPrefsHelper.IsLeagueModeUnlockedShown = PlayerPrefsHelper.IsTournamentModeUnlockedShown = true;
        PlayerPrefsHelper.EmailReminders = levels.GetAmountOfLevelsCompleted();
    }

    /// <summary>Owns four bikes. The first is a step away from its next stage.</summary>
    public static void FillGarage()
    {
        BikeDataManager bikes = BikeDataManager.Instance!;
        foreach (Bike bike in (ReadOnlySpan<Bike>)[Bike.Trial, Bike.Scrambler, Bike.Monkey]) bikes.UnlockBike(bike, shouldEquip: false);
        bikes.UpgradeBikeToStage(Bike.Motocross, 2);
        BikeUpgradeLevel levels = bikes.GetOrCreateUpgradeLevel(Bike.Motocross);
        (levels.TopSpeed, levels.Acceleration, levels.Rotation, levels.Jump) = (14, 15, 15, 15);
        bikes.SaveBikeUpgrades();
        bikes.SetCurrentBike(Bike.Motocross);
    }

    /// <param name="claimed">How many of the prizes have been taken.</param>
    public static void StandInEvent(int wins, int losses, int claimed)
    {
        EventProgressData progress = Save.EventProgressData;
        (progress.CurrentWins, progress.HighestWins, progress.CurrentLosses) = (wins, wins, losses);
        progress.PrizesClaimed = [.. Enumerable.Range(0, EventDataManager.Instance!.GetCurrentEvent()!.rewards.Count).Select(step => step < claimed ? 1 : 0)];
        Save.EventProgressData = progress;
    }

    /// <summary>On a step of the season's ladder, with all prizes up to there taken.</summary>
    public static void StandInLeague(int wins) => Save.LeagueSaveData = new LeagueSaveData
    {
        TimeStarted = new DateTime(DateTimeProvider.GetCurrentTime().Year, DateTimeProvider.GetCurrentTime().Month, 1),
        CurrentWins = wins,
        TotalWins = wins + 8,
        TotalLosses = 12,
        RewardStepsClaimed = [.. Enumerable.Range(0, Math.Max(0, wins - 1))],
    };
}
