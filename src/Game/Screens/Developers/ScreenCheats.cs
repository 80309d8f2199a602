/*
 * Supplies the buttons that ContextBasedCheatMenu shows for a state of the main menu. For builds
 * the list, and the work happens only on a press, when the managers and the shown bike are looked
 * up afresh. Cheats whose result the screen has to display go through Then, which makes the change
 * and re-enters the state. The upgrade cheats all rest on UpgradeOnce, which takes a single step
 * and reports whether there was one to take.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Notifications;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;
using static Korvalo.Game.Screens.Developers.ContextBasedCheatMenu;

namespace Korvalo.Game.Screens.Developers;

/// <summary>The cheats of each screen of the menu. They stand here, so that the screens know nothing of them.</summary>
internal static class ScreenCheats
{
    private const int Coins = 500;
    private const int Gems = 5;
    /// <summary>
    /// An upper bound on the steps of UpgradeMax, which usually has its end from UpgradeOnce
    /// returning false.
    /// </summary>
    private const int MostUpgrades = 85;
    private const LevelPackManager.LevelPack Pack = LevelPackManager.LevelPack.Brasshaven;

    /// <summary>
    /// Looked up at each use rather than kept, so a button reaches the manager of the moment; with
    /// none, calls through it are skipped. Levels and Menu work alike.
    /// </summary>
    private static BikeDataManager? Bikes => BikeDataManager.Instance;

    private static LevelDataManager? Levels => LevelDataManager.Instance;

    private static MainMenuUI? Menu => MainMenuUI.Instance;

    /// <summary>
    /// Falls back to Motocross when the menu or its bike screen is absent, so the bike cheats have
    /// a bike to name in any case.
    /// </summary>
    private static Bike Shown => Menu?.CustomizeBikeUI?.CurrentBike ?? Bike.Motocross;

    /// <summary>
    /// The state is captured by the buttons that need Then, so each returns to the screen it was
    /// made for. A state without cheats gets an empty list, which leaves the strip bare.
    /// </summary>
    public static IReadOnlyList<ContextCheat> For(MainMenuState state) => state switch
    {
        MainMenuState.CustomizeBike or MainMenuState.Garage =>
        [
            new("Unlock bike", () => Bikes?.UnlockBike(Shown, shouldEquip: true)),
            new("Remove Bike", () => Then(state, RemoveBike)),
            new($"Reward Coin {Coins}", static () => LocalDataManager.Instance?.ModifyCurrency(Coins, Currency.Coins)),
            new($"Reward Gem {Gems}", static () => LocalDataManager.Instance?.ModifyCurrency(Gems, Currency.Gems)),
            new("Tutorial", static () => Menu?.CustomizeBikeUI?.ShowUpgradeTutorial()),
        ],
        MainMenuState.UpgradeBike =>
        [
            new("Upgrade", () => Then(state, static () => UpgradeOnce())),
            new("Upgrade stage", () => Then(state, UpgradeStage)),
            new("Upgrade max", () => Then(state, UpgradeMax)),
            new("Reset", () => Then(state, static () => Bikes?.SetBikeLevelToZero(Shown))),
            new("Free offer", () => Then(state, static () => BikeUpgradeAdOffers.CHEAT_Reroll(Shown))),
        ],
        MainMenuState.CustomizeCharacter => [new("Remove all", () => Then(state, static () => ItemDataManager.Instance?.RemoveAllCharacterItems()))],
        MainMenuState.Shop => [new("Get 100 Gems", static () => Pay(100, Currency.Gems)), new("Get 10000 Coins", static () => Pay(10000, Currency.Coins))],
        MainMenuState.Levels =>
        [
            new("Complete challenges", () => Then(state, static () => ChallengeProgress.CHEAT_CompleteChallengesInLevel(PlayerPrefsHelper.LastLevelOpened))),
            new("Complete Selected", () => Then(state, CompleteLevel)),
            new("Skip Selected", () => Then(state, static () => Levels?.SkipLevelWithID(PlayerPrefsHelper.LastLevelOpened))),
            new("Unlock All", () => Then(state, UnlockLevels)),
            new("Lock All", () => Then(state, static () => Levels?.ResetHighestUnlockedLevels())),
            new("Challenges", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.LevelChallengeCheat)),
            new("Jackpot next level", ForceJackpot),
        ],
        MainMenuState.BrasshavenLevels =>
        [
            new("Unlock All", () => Then(state, static () => LevelPackManager.UnlockAllLevels(Pack))),
            new("Lock All", () => Then(state, static () => LevelPackManager.LockAllLevels(Pack))),
            new("Jackpot next level", ForceJackpot),
        ],
        MainMenuState.GameModeSelection => [new("Set name", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.NameChange))],
        MainMenuState.Friends => [new("Add friend", FriendListManager.CHEAT_AddFriend)],
        MainMenuState.Events =>
        [
            new("Win", static () => EventDataManager.Instance?.OnEventRaceWon()),
            new("Lose", static () => EventDataManager.Instance?.OnEventRaceLost()),
            new("Reset", static () => EventDataManager.Instance?.ResetEvent()),
            new("Next Event", () => Then(state, static () => EventDataManager.Instance?.CheatNewEvent(addDays: true))),
        ],
        MainMenuState.League =>
        [
            new("Win", static () => LeagueController.Instance?.OnMatchCompleted(won: true)),
            new("Lose", static () => LeagueController.Instance?.OnMatchCompleted(won: false)),
            new("Reset", static () => LeagueController.Instance?.ResetLeague()),
            new("Reset Shield", static () => LocalDataManager.Instance?.LeagueProtectionEnds = DateTime.MinValue),
            new("Easy rival", static () => Meet(isEasy: true)),
            new("Hard rival", static () => Meet(isEasy: false)),
        ],
        _ => [],
    };

    /// <summary>Does it, and lets the screen come in anew with what has changed.</summary>
    private static void Then(MainMenuState state, Action change)
    {
        change();
        // The stop in between must differ from the state returned to, or the screen would not be
        // left at all. UpgradeBike goes by way of CustomizeBike, while CustomizeBike itself goes
        // by way of Levels.
        Menu?.SetMainMenuState(state == MainMenuState.CustomizeBike ? MainMenuState.Levels : MainMenuState.CustomizeBike);
        Menu?.SetMainMenuState(state);
    }

    /// <summary>
    /// Takes the way of a reward, with its effect on screen, whereas the coin and gem buttons of
    /// the garage change the balance directly through LocalDataManager.
    /// </summary>
    private static void Pay(int amount, Currency currency) =>
        new RewardData { storeItemType = RewardData.Type.Currency, currency = currency, amount = amount }.GiveReward(equip: false, showRewardEffect: true, giveReplacementReward: false, multiplier: 1f);

    private static void RemoveBike()
    {
        Bikes?.RemoveBike(Shown);
        // The shown bike has just been taken away, so another is made current before Then brings
        // the screen back.
        Bikes?.SetCurrentBike(Bike.Motocross);
    }

    /// <summary>Raises the lowest stat, or else the stage. False if there is nothing to raise.</summary>
    private static bool UpgradeOnce()
    {
        if (Bikes is not { } bikes) return false;
        BikeUpgradeLevel now = bikes.GetOrCreateUpgradeLevel(Shown);
        // Stats that can't rise within the present stage are left out, so an empty array means
        // that only the stage itself may still go up.
        BikeStats[] open = [.. Enum.GetValues<BikeStats>().Where(now.CanUpgradeStat)];
        // With open stats at levels 3, 1 and 2, the one at 1 is raised. On a tie MinBy takes the
        // first in the order of the enum.
        if (open.Length > 0) bikes.OnUpgradeBought(Shown, open.MinBy(now.GetLevelForStat));
        else if (now.CanUpgradeStage()) bikes.OnStageUpgradeBought(Shown);
        else return false;
        return true;
    }

    private static void UpgradeStage()
    {
        // Remembered before the first step, as the mark that the loop compares with.
        int? stage = Bikes?.GetOrCreateUpgradeLevel(Shown).Stage;
        // Raises stats until none is open, then the stage, and stops once the stage reads
        // differently or no step is left. Without a manager both sides are null and equal, and
        // UpgradeOnce ends the loop by returning false.
        while (Bikes?.GetOrCreateUpgradeLevel(Shown).Stage == stage && UpgradeOnce())
        {
        }
    }

    private static void UpgradeMax()
    {
        // The work is done in the condition. The count keeps the loop finite even if UpgradeOnce
        // went on returning true.
        for (int i = 0; i < MostUpgrades && UpgradeOnce(); i++)
        {
        }
    }

    private static void CompleteLevel()
    {
        if (Levels is not { } levels) return;
        int level = PlayerPrefsHelper.LastLevelOpened;
        // Gives three stars but asks for no rewards to be paid.
        levels.SetStarsFromLevel(level, stars: 3, payRewards: false);
        // Moves the selection on, so pressing again completes the following level. A negative
        // number leaves the selection where it is.
        if (levels.GetNextMainLevelIDfromID(level) is >= 0 and var next) PlayerPrefsHelper.LastLevelOpened = next;
    }

    private static void UnlockLevels()
    {
        Levels?.UnlockAllLevels();
        // Follows the unlocking, so that it runs when the levels already stand open.
        GameData.Instance?.LevelProgressUnlocks.ClaimAllRewardsThatAreUnClaimed(claim: false);
    }

    /// <summary>Its race moves the player on the ladder, and counts for nothing else.</summary>
    private static void Meet(bool isEasy) => LeagueManager.Instance?.DEBUG_GetDrive(
        isEasy,
        static rival => PVPUI.Instance?.Greet(rival, GameType.League),
        static () => NotificationCenterUI.Instance?.AddGeneralTextNotification("Nobody is there"));

    /// <summary>
    /// Both level screens use this without Then. Nothing is redrawn, so the notification is the
    /// sign that the press was taken.
    /// </summary>
    private static void ForceJackpot()
    {
        SponsorTrack.CHEAT_ForceJackpotOnNextLevel();
        NotificationCenterUI.Instance?.AddGeneralTextNotification("Next level will hit a jackpot");
    }
}
