using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

public static partial class SponsorTrack
{
    /// <summary>What became of an amount that the player earned.</summary>
    public struct RewardResult
    {
        /// <summary>Before the sponsors.</summary>
        public int BaseAmount;

        /// <summary>With what the sponsors add.</summary>
        public int BoostedAmount;

        /// <summary>What is paid: a jackpot included.</summary>
        public int Amount;

        public Currency Currency;
        public bool WasJackpot;

        /// <summary>1 without a jackpot.</summary>
        public int JackpotMultiplier;

        public readonly int SponsorBonus => Amount - BaseAmount;

        public readonly int JackpotBonus => Amount - BoostedAmount;
    }
}
