namespace Korvalo.Game.Online.Adverts;

/// <summary>How a device knows its user's age, and what a parent has said to the last large change of the game.</summary>
public enum AgeSignalsVerificationStatus
{
    Verified,
    Supervised,
    SupervisedApprovalPending,
    SupervisedApprovalDenied,
    Unknown,
    Declared,
}
