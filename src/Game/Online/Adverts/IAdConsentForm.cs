namespace Korvalo.Game.Online.Adverts;

/// <summary>Asks players what adverts may know of them, where the law wants that. Answers may come on any thread.</summary>
public interface IAdConsentForm
{
    /// <summary>The player has answered before, or has nothing to be asked.</summary>
    bool CanRequestAds { get; }

    /// <summary>Finds out whether this player has to be asked.</summary>
    /// <param name="isUnderAgeOfConsent">He can't agree himself.</param>
    /// <param name="onDone">Gets what went wrong, if anything did.</param>
    void Update(bool isUnderAgeOfConsent, Action<string?> onDone);

    /// <inheritdoc cref="Update"/>
    void ShowIfRequired(Action<string?> onDone);
}
