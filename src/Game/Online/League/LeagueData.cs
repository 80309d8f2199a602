using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.League;

/// <summary>The ladder of the league. Its steps are counted on through all divisions.</summary>
public sealed class LeagueData : DataAsset
{
    public List<LeagueDivision> leagueDivisions = [];

    public IReadOnlyList<LeagueDivision> LeagueDivisions => leagueDivisions;

    public LeagueDivision? GetDivisionByIndex(int index)
    {
        if (index >= 0 && index < leagueDivisions.Count) return leagueDivisions[index];
        D.LogError($"Index {index} is out of range for league divisions.");
        return null;
    }

    /// <exception cref="ArgumentOutOfRangeException">The ladder ends below it.</exception>
    public LeagueStep GetStepByIndex(int totalIndex) =>
        leagueDivisions.SelectMany(static division => division.leagueSteps).ElementAtOrDefault(totalIndex)
        ?? throw new ArgumentOutOfRangeException(nameof(totalIndex), "Index too large for all league steps");

    public int GetTotalStepsCount() => leagueDivisions.Sum(static division => division.leagueSteps.Count);

    public bool IsStepCheckpoint(int totalIndex) => totalIndex >= 0 && totalIndex < GetTotalStepsCount() && GetStepByIndex(totalIndex).checkpoint;

    /// <summary>0 if the first division has none.</summary>
    public int GetFirstCheckpointIndex() => leagueDivisions.Count == 0 ? 0 : Math.Max(0, leagueDivisions[0].leagueSteps.FindIndex(static step => step.checkpoint));

    /// <summary>The division that a step belongs to; the last one for steps beyond the ladder.</summary>
    public int GetDivisionIndex(int totalIndex)
    {
        int division = 0;
        for (; division < leagueDivisions.Count - 1 && totalIndex >= leagueDivisions[division].leagueSteps.Count; division++)
        {
            totalIndex -= leagueDivisions[division].leagueSteps.Count;
        }

        return division;
    }

    /// <summary>The division that so many wins lead to.</summary>
    public int GetRank(int wins) => GetDivisionIndex(wins);

    /// <summary>What a season has won and not taken. Chests are lost with it.</summary>
    public IEnumerable<RewardData> GetUnclaimedRewards(LeagueSaveData season) => leagueDivisions.SelectMany(static division => division.leagueSteps)
        .Take(season.CurrentWins + 1)
        .Where((_, index) => !season.RewardStepsClaimed.Contains(index))
        .SelectMany(static step => step.Rewards)
        .Where(static reward => reward.storeItemType != RewardData.Type.Box);

    public void ClaimReward(int totalIndex) => GetStepByIndex(totalIndex).OnRewardClaimed(totalIndex, multiplier: 1f);
}
