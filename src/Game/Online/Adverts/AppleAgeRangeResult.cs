namespace Korvalo.Game.Online.Adverts;

/// <summary>The range that a player's age lies in, as far as he shares it.</summary>
/// <param name="Declaration">Who says so.</param>
/// <param name="SignificantChangeApprovalRequired">A parent has to agree to large changes of the game.</param>
/// <param name="RequiresParentalConsent">The same, where the law says so.</param>
/// <param name="RequiresAdultNotification">An adult has to be told of such changes.</param>
public sealed record AppleAgeRangeResult(
    AppleAgeRangeStatus Status,
    int? AgeLower = null,
    int? AgeUpper = null,
    string Declaration = "",
    bool ParentalControlsActive = false,
    bool SignificantChangeApprovalRequired = false,
    bool? RequiresParentalConsent = null,
    bool? RequiresAdultNotification = null,
    string Error = "")
{
    public override string ToString() =>
        FormattableString.Invariant($"AppleAgeRangeResult(Status={Status}, AgeLower={AgeLower}, AgeUpper={AgeUpper}, Declaration={Declaration}, ")
        + $"ParentalControlsActive={ParentalControlsActive}, SignificantChangeApprovalRequired={SignificantChangeApprovalRequired}, "
        + $"RequiresParentalConsent={RequiresParentalConsent}, RequiresAdultNotification={RequiresAdultNotification}, Error={Error})";
}
