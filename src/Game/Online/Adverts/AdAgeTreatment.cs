namespace Korvalo.Game.Online.Adverts;

/// <summary>How a player may be advertised to, by what is known of his age.</summary>
/// <param name="IsUnder13">He is known to be a child.</param>
/// <param name="IsMinor">He is known to be under age, or is supervised as if he were.</param>
/// <param name="PersonalizedAdsAllowed">Adverts may be chosen for him.</param>
public readonly record struct AdAgeTreatment(bool IsUnder13, bool IsMinor, bool PersonalizedAdsAllowed)
{
    /// <summary>For a player of whom nothing is known.</summary>
    public static AdAgeTreatment Fallback() => new(false, false, AdConsentSignals.HasPersonalizedAdConsent);

    public static AdAgeTreatment From(AgeSignalsResult? signals)
    {
        if (signals is null or { UserStatus: null, AgeUpper: null }) return Fallback();
        bool isSupervised = signals.UserStatus
            is AgeSignalsVerificationStatus.Supervised or AgeSignalsVerificationStatus.SupervisedApprovalPending or AgeSignalsVerificationStatus.SupervisedApprovalDenied;
        return From(signals.AgeUpper, isSupervised);
    }

    public static AdAgeTreatment From(AppleAgeRangeResult? range) => range switch
    {
        { Status: AppleAgeRangeStatus.Sharing } => From(range.AgeUpper, range.ParentalControlsActive),
        { Status: AppleAgeRangeStatus.Declined, RequiresParentalConsent: true } => new AdAgeTreatment(false, true, false),
        _ => Fallback(),
    };

    /// <summary>As the player has agreed by now. Nobody can agree who is under age.</summary>
    public AdAgeTreatment WithCurrentConsent() => this with { PersonalizedAdsAllowed = !IsMinor && AdConsentSignals.HasPersonalizedAdConsent };

    public AdAgeTreatment WithoutPersonalizedAds() => this with { PersonalizedAdsAllowed = false };

    private static AdAgeTreatment From(int? ageUpper, bool isSupervised) =>
        new AdAgeTreatment(ageUpper < AppleAgeRange.CHILD_AGE_GATE, isSupervised || ageUpper < AppleAgeRange.ADULT_AGE_GATE, false).WithCurrentConsent();
}
