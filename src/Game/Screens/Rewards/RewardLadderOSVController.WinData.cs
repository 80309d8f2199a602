namespace Korvalo.Game.Screens.Rewards;

public sealed partial class RewardLadderOSVController
{
    /// <summary>Wins before and after what the player is to see.</summary>
    public readonly record struct WinData(int currentWins, int lastWins);
}
