using Korvalo.Common.Players;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Rewards;

/// <summary>How far the player has come in the league.</summary>
public sealed partial class LeagueController : Singleton<LeagueController>
{
    public LeagueData leagueData = new();

    /// <summary>The player has taken the reward of a step.</summary>
    public event Action? RewardClaimed;

    private static LeagueSaveData Progress => LocalDataManager.Instance?.LeagueSaveData ?? new LeagueSaveData();

    public bool IsCheckpoint(int index) => leagueData.IsStepCheckpoint(index);

    /// <summary>The player is still below the first checkpoint, and this is it.</summary>
    public bool IsFirstCheckpointAndNoCpReached(int index) => index == leagueData.GetFirstCheckpointIndex() && Progress.CurrentWins < index;

    public void OnRewardClaimed() => Callbacks.Raise(RewardClaimed, this);

    public void OnMatchCompleted(bool won)
    {
    }
}
