namespace Korvalo.Game.Online.Adverts;

/// <summary>What a device knows of its user's age; nothing where it doesn't.</summary>
/// <param name="MostRecentApprovalDate">When a parent has last agreed to changes of the game, in UTC.</param>
public sealed record AgeSignalsResult(AgeSignalsVerificationStatus? UserStatus, int? AgeLower, int? AgeUpper, string? InstallId, DateTime? MostRecentApprovalDate)
{
    public override string ToString() =>
        FormattableString.Invariant($"AgeSignalsResult(UserStatus={UserStatus}, AgeLower={AgeLower}, AgeUpper={AgeUpper}, ")
        + FormattableString.Invariant($"InstallId={InstallId}, MostRecentApprovalDate={MostRecentApprovalDate})");
}
