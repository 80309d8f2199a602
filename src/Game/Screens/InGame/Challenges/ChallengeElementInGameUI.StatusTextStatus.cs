namespace Korvalo.Game.Screens.InGame.Challenges;

public sealed partial class ChallengeElementInGameUI
{
    public enum StatusTextStatus
    {
        Inactive = 0,

        /// <summary>It has cost the rider his life.</summary>
        Failed = 1,
        Completed = 2,
    }
}
