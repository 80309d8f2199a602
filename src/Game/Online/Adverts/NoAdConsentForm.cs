namespace Korvalo.Game.Online.Adverts;

/// <summary>The game's own adverts learn nothing of anybody: there is nothing to agree to.</summary>
public sealed class NoAdConsentForm : IAdConsentForm
{
    public bool CanRequestAds => true;

    public void Update(bool isUnderAgeOfConsent, Action<string?> onDone) => onDone(null);

    public void ShowIfRequired(Action<string?> onDone) => onDone(null);
}
