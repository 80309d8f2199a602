using Korvalo.Engine.Content;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Rewards;

/// <summary>The rewards on the way through the levels, in their order.</summary>
public sealed class LevelProgressUnlocksSO : DataAsset
{
    public List<LevelProgressUnlock> LevelProgressUnlocks = [];

    private static int HighestOpen => LevelDataManager.Instance?.GetHighestOpenLevelNumber() ?? 0;

    private static bool IsReached(LevelProgressUnlock unlock) => LevelDataManager.Instance?.IsPassed(unlock.UnlocksAfterLevel) ?? unlock.UnlocksAfterLevel <= 0;

    public Dictionary<int, bool> GetCurrentClaimedList() => LocalDataManager.Instance?.LevelProgressRewardsClaimed ?? [];

    public bool IsRewardClaimed(LevelProgressUnlock data) => GetCurrentClaimedList().GetValueOrDefault(data.RewardID);

    public LevelProgressUnlock? GetRewardWithId(int id) => LevelProgressUnlocks.Find(unlock => unlock.RewardID == id);

    public LevelProgressUnlock? GetRewardAtIndex(int earlierLevel) => LevelProgressUnlocks.Find(unlock => unlock.UnlocksAfterLevel == earlierLevel);

    /// <summary>The first one that is still ahead.</summary>
    public LevelProgressUnlock? GetNextReward() => LevelProgressUnlocks.Find(static unlock => unlock.UnlocksAfterLevel > HighestOpen);

    /// <summary>The first one that waits. It is claimed by <see cref="ClaimReward"/>, once the map has shown it.</summary>
    public LevelProgressUnlock? GetAndClaimUnlockedRewardIfExists()
    {
        Dictionary<int, bool> claimed = GetCurrentClaimedList();
        return LevelProgressUnlocks.Find(unlock => IsReached(unlock) && !claimed.GetValueOrDefault(unlock.RewardID));
    }

    public void ClaimReward(LevelProgressUnlock data) => ClaimRewardWithID(data.RewardID);

    public void ClaimRewardWithID(int id)
    {
        Dictionary<int, bool> claimed = GetCurrentClaimedList();
        if (claimed.GetValueOrDefault(id))
        {
            D.LogError("ALREADY CLAIMED!");
            return;
        }

        if (GetRewardWithId(id) is not { } unlock || LocalDataManager.Instance is not { } save) return;
        claimed[id] = true;
        save.LevelProgressRewardsClaimed = claimed;
        unlock.Reward.GiveReward(equip: false, showRewardEffect: true, giveReplacementReward: true, multiplier: 1f);
    }

    /// <summary>Leaves nothing waiting behind levels that the player has long passed. The one at the newest level still waits for the map.</summary>
    /// <param name="claim">Gives them, too.</param>
    public void ClaimAllRewardsThatAreUnClaimed(bool claim)
    {
        if (LocalDataManager.Instance is not { } save) return;
        Dictionary<int, bool> claimed = GetCurrentClaimedList();
        LevelProgressUnlock[] waiting = [.. LevelProgressUnlocks.Where(unlock => unlock.UnlocksAfterLevel < HighestOpen && IsReached(unlock) && !claimed.GetValueOrDefault(unlock.RewardID))];
        if (waiting.Length == 0) return;
        foreach (LevelProgressUnlock unlock in waiting) claimed[unlock.RewardID] = true;
        save.LevelProgressRewardsClaimed = claimed;
        if (!claim) return;
        foreach (LevelProgressUnlock unlock in waiting) unlock.Reward.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: true, multiplier: 1f);
    }

    /// <summary>For progress that has taken the place of other one: what that had claimed further on still waits for this.</summary>
    public void ForgetClaimsAhead()
    {
        if (LocalDataManager.Instance is not { LevelProgressRewardsClaimed: { } claimed } save) return;
        save.LevelProgressRewardsClaimed = claimed.Where(claim => GetRewardWithId(claim.Key) is not { } unlock || IsReached(unlock)).ToDictionary();
    }

    public void ClearRewardData() => LocalDataManager.Instance?.LevelProgressRewardsClaimed = [];

    public LevelProgressUnlock? GetBikeUnlock() => LevelProgressUnlocks.Find(static unlock => unlock.Reward.storeItemType == RewardData.Type.Bike);

    /// <summary>The player has reached the bike on the way, claimed or not.</summary>
    public bool IsBikeUnlockClaimed() => GetBikeUnlock() is { } unlock && HighestOpen >= unlock.UnlocksAfterLevel;

    /// <summary>The room that all markers take on the map. Filtered lists have none.</summary>
    public int GetTotalAdditionOfScrollRectFromRewards(LevelSelectFilter filter = LevelSelectFilter.NoFilter) =>
        filter == LevelSelectFilter.NoFilter ? LevelProgressUnlocks.Sum(static unlock => unlock.RequiredPixelInLevelSelection) : 0;

    /// <summary>The room that the markers before a level take.</summary>
    public int GetTotalPixelsNeededUntilLevel(int levelNum, LevelSelectFilter filter = LevelSelectFilter.NoFilter) => filter == LevelSelectFilter.NoFilter
        ? LevelProgressUnlocks.TakeWhile(unlock => unlock.UnlocksAfterLevel < levelNum).Sum(static unlock => unlock.RequiredPixelInLevelSelection)
        : 0;

    public int GetAdditionalPixelsBetweenLevels(int earlierLevel) => GetRewardAtIndex(earlierLevel)?.RequiredPixelInLevelSelection ?? 0;
}
