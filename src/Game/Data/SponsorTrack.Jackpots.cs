/*
 * Decides whether a reward becomes a jackpot, from counters kept in the player's save.
 * CountLevelReward has to run before a level's rolls, since it makes a requested cheat current and
 * raises the count that RollJackpot compares with its thresholds. RollJackpot then tries the
 * cheat, the early levels without jackpots, the one forced coin jackpot, and last the chance with
 * its limit on misses.
 */
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <content>When a reward becomes several times as much. Nobody waits for ever, and everybody has one early on.</content>
public static partial class SponsorTrack
{
    /// <summary>
    /// Stored in place of a level once the forced jackpot is given, so that it isn't given twice.
    /// </summary>
    private const int FORCED_COIN_JACKPOT_GIVEN = -1;

    private static bool isCheatedNext;
    private static bool isCheatedNow;

    /// <summary>A finished level is about to pay.</summary>
    public static void CountLevelReward()
    {
        (isCheatedNow, isCheatedNext) = (isCheatedNext, false);
        if (LocalDataManager.Instance is { } save) save.LevelRewardsPaid++;
    }

    /// <summary>For developers.</summary>
    public static void CHEAT_ForceJackpotOnNextLevel() => isCheatedNext = true;

    public static bool RollJackpot(Currency currency)
    {
        if (Track is not { } track) return false;
        // Returns before the save is touched, so a cheat changes neither the misses nor the forced
        // jackpot.
        if (isCheatedNow) return true;
        if (LocalDataManager.Instance is not { } save || save.LevelRewardsPaid <= track.levelsBeforeJackpotCanHappen) return false;
        if (currency == Currency.Coins && save.ForcedCoinJackpotLevel != FORCED_COIN_JACKPOT_GIVEN && save.LevelRewardsPaid >= GetForcedCoinJackpotLevel(save, track))
        {
            save.ForcedCoinJackpotLevel = FORCED_COIN_JACKPOT_GIVEN;
            SetMisses(save, currency, 0);
            return true;
        }

        int chance = currency switch { Currency.BikeParts => BlueprintJackpotChance, Currency.Coins => CoinJackpotChance, _ => 0 };
        if (chance <= 0) return false;
        // Counts this roll too: with jackpotPityRolls at 25, the 25th roll after 24 misses hits
        // whatever the chance.
        int misses = GetMisses(save, currency) + 1;
        bool isHit = Random.Shared.Next(100) < chance || misses >= track.jackpotPityRolls;
        SetMisses(save, currency, isHit ? 0 : misses);
        return isHit;
    }

    private static int GetForcedCoinJackpotLevel(LocalDataManager save, SponsorTrackSO track)
    {
        if (save.ForcedCoinJackpotLevel > 0) return save.ForcedCoinJackpotLevel;
        int first = Math.Max(track.forcedCoinJackpotFirstLevel, track.levelsBeforeJackpotCanHappen + 1);
        // Drawn once and kept in the save, so later rolls compare with the same level. Next
        // excludes its upper bound, hence the + 1: 8 and 15 give 8 to 15. The inner Max keeps the
        // range valid if the last level lies below the first.
        return save.ForcedCoinJackpotLevel = Random.Shared.Next(first, Math.Max(track.forcedCoinJackpotLastLevel, first) + 1);
    }

    private static int GetMisses(LocalDataManager save, Currency currency) =>
        currency == Currency.BikeParts ? save.RollsSinceBlueprintJackpot : save.RollsSinceCoinJackpot;

    private static void SetMisses(LocalDataManager save, Currency currency, int misses)
    {
        if (currency == Currency.BikeParts) save.RollsSinceBlueprintJackpot = misses;
        else save.RollsSinceCoinJackpot = misses;
    }
}
