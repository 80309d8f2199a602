namespace Korvalo.Game.Online.Adverts;

/// <summary>What became of asking a player for the range that his age lies in.</summary>
public enum AppleAgeRangeStatus
{
    Sharing,
    Declined,
    NotEligible,
    Unsupported,
    Error,
}
