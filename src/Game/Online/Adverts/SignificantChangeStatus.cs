namespace Korvalo.Game.Online.Adverts;

/// <summary>Whether a player may see a large change of the game.</summary>
public enum SignificantChangeStatus
{
    Approved,
    Unknown,
    NeedsParentApproval,
    WaitingForParent,
    Denied,
    NeedsAcknowledgment,
}
