/*
 * Holds the states that a ladder step's GetRewardStatus and GetFrameStatus answer with.
 */
namespace Korvalo.Game.Data.Rewards;

public abstract partial class RewardStepData
{
    public enum ElementStatus
    {
        Locked = 0,
        Unclaimed = 1,
        Claimed = 2,
    }

    public enum FrameStatus
    {
        Empty = 0,
        Half = 1,
        Filled = 2,
    }
}
